using System.Globalization;

namespace Peekarium;

/// <summary>Words of a riddle's page and the values that they stand for. One description reads and writes them: what can be written can be read.</summary>
/// <remarks>Reading, a part takes its value from the next words; after the first that doesn't fit nothing is taken any more. Writing, it adds the words for its value.</remarks>
public sealed class Phrase
{
    const string Thing = "a thing";

    readonly Riddle riddle;
    readonly string[] words;
    readonly SortedSet<string> wanted = new(StringComparer.Ordinal);
    readonly List<string> said = [];
    int place, furthest;
    bool fits = true, answering;

    /// <summary>To write with.</summary>
    public Phrase(Riddle riddle, RiddleThing me) => (this.riddle, Me, Owner, words) = (riddle, me, me, []);

    /// <summary>To read a text.</summary>
    public Phrase(Riddle riddle, RiddleThing me, string text) : this(riddle, me) =>
        (words, Reading) = (text.Replace(";", " ;").Split(' ', StringSplitOptions.RemoveEmptyEntries), true);

    public bool Reading { get; }

    /// <summary>Whose line it is.</summary>
    public RiddleThing Me { get; }

    /// <summary>Whether at least the first word had a meaning.</summary>
    public bool Began => furthest > 0;

    /// <summary>The thing that a motion moves.</summary>
    public RiddleThing Owner { get; private set; }

    /// <summary>All words were taken.</summary>
    public bool Whole => fits && Fitting(place == words.Length, "nothing more");

    public override string ToString() => string.Join(' ', said).Replace(" ;", ";");

    /// <summary>Reads from the first word on, as another kind of phrase.</summary>
    /// <param name="answering">Whether a motion may say whose it is.</param>
    /// <param name="owner">Whose motion is to be written.</param>
    public Phrase Again(bool answering = false, RiddleThing? owner = null)
    {
        (place, fits, Owner, this.answering) = (0, true, owner ?? Me, answering);
        return this;
    }

    /// <summary>What the words mean by the first row that knows them all; null if none does.</summary>
    public T? Read<TType, T>((TType Type, Action<Phrase, T> Say)[] rows, Func<TType, T> make) where T : class
    {
        foreach (var (type, say) in rows)
        {
            var meant = make(type);
            say(Again(), meant);
            if (Whole) return meant;
        }
        return null;
    }

    /// <summary>Where most of the words had a meaning, and what would have had one there.</summary>
    public string Mistake
    {
        get
        {
            var list = wanted.Count > 1 ? $"{string.Join(", ", wanted.SkipLast(1))} or {wanted.Last()}" : wanted.FirstOrDefault();
            if (furthest >= words.Length) return $"After '{string.Join(' ', words)}' comes {list}.";
            var word = words[furthest];
            var known = wanted.Select(static word => word.Trim('\'')).Concat(wanted.Contains(Thing) ? riddle.Things.Select(static thing => thing.Name) : []);
            var like = known.Where(other => Apart(word, other) <= Math.Min(2, word.Length / 2)).MinBy(other => Apart(word, other));
            var meant = like is null ? "" : $" Is it '{like}'?";
            return wanted.SetEquals([Thing]) ? $"There is no thing called '{word}'.{meant}"
                : $"'{word}' has no meaning {(furthest > 0 ? $"after '{words[furthest - 1]}'" : "here")}.{meant} Here may stand {list}.";
        }
    }

    // How many letters are other.
    static int Apart(string a, string b)
    {
        int[] row = [.. Enumerable.Range(0, b.Length + 1)];
        for (var i = 0; i < a.Length; i++)
        {
            var corner = row[0]++;
            for (var k = 1; k <= b.Length; k++)
                (corner, row[k]) = (row[k], Math.Min(Math.Min(row[k], row[k - 1]) + 1, corner + (a[i] == b[k - 1] ? 0 : 1)));
        }
        return row[^1];
    }

    bool Fitting(bool there, string what)
    {
        if (there || !Reading) return true;
        if (place > furthest) wanted.Clear();
        if (place >= furthest) wanted.Add(what);
        furthest = Math.Max(furthest, place);
        return false;
    }

    Phrase Need(bool there, string what)
    {
        fits = fits && Fitting(there, what);
        return this;
    }

    string? Next => fits && place < words.Length ? words[place] : null;

    /// <summary>Whether these words come next. Writing, they are added where they are told.</summary>
    public bool Has(string text, bool told = true)
    {
        if (!Reading)
        {
            if (told) said.Add(text);
            return told;
        }
        string[] parts = text.Split(' ');
        if (!fits || !Fitting(words.AsSpan(place).StartsWith(parts), $"'{text}'")) return false;
        place += parts.Length;
        return true;
    }

    public Phrase Word(string text)
    {
        fits &= Has(text) || !Reading;
        return this;
    }

    public Phrase Flag(ref bool value, string text)
    {
        value = Has(text, value);
        return this;
    }

    /// <summary>One word of a table; the usual value needs none.</summary>
    public Phrase Choice<T>(ref T value, ReadOnlySpan<(string Word, T Value)> table, T? usual = null) where T : struct
    {
        var now = value;
        if (Reading && usual is { } unsaid) value = unsaid;
        foreach (var (word, choice) in table)
        {
            if (!Has(word, EqualityComparer<T>.Default.Equals(choice, now))) continue;
            value = choice;
            return this;
        }
        fits &= usual is not null;
        if (!Reading && !EqualityComparer<T?>.Default.Equals(now, usual)) throw new FormatException($"a page has no word for {now}.");
        return this;
    }

    Phrase Take<T>(ref T value, string what, Func<string, (bool, T)> read, Func<T, string> write)
    {
        if (!Reading)
        {
            said.Add(write(value));
            return this;
        }
        if (Next is not { } word || read(word) is not (true, var found)) return Need(false, what);
        (value, place) = (found, place + 1);
        return this;
    }

    public Phrase Number(ref float value) => Take(ref value, "a number", static word => (TryNumber(word, out var number), number), Real);

    public Phrase Number(ref int value) => Take(ref value, "a whole number",
        static word => (int.TryParse(word, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number), number), static number => $"{number}");

    public Phrase Pair(ref float x, ref float y) => Number(ref x).Number(ref y);

    /// <summary>One number for both, or two.</summary>
    public Phrase Scale(ref float x, ref float y)
    {
        if (Number(ref x).Numbers(x != y)) return Number(ref y);
        y = x;
        return this;
    }

    public Phrase Size(ref float width, ref float height)
    {
        if (Number(ref width).Has("x", width != height)) return Number(ref height);
        height = width;
        return this;
    }

    public Phrase Seconds(ref float value) => Number(ref value).Word("s");

    /// <summary>Any word.</summary>
    public Phrase Text(ref string value, string what) => Take(ref value, what, static word => (true, word), static word => word);

    /// <summary>Any words up to this one.</summary>
    public Phrase Texts(ref string[] values, string until)
    {
        said.AddRange(values);
        if (Reading) values = [.. words.Skip(place).TakeWhile(word => word != until)];
        place += Reading ? values.Length : 0;
        return Word(until);
    }

    public Phrase Colour(ref Color value) => Take(ref value, "'plain', 'clear' or a colour like #FF8800",
        static word => word switch { "plain" => (true, Color.White), "clear" => (true, Color.Clear), _ => (Color.TryParse(word, out var colour), colour) },
        static colour => colour == Color.White ? "plain" : colour == Color.Clear ? "clear" : $"{colour}");

    public static bool TryNumber(string word, out float number) => float.TryParse(word, NumberStyles.AllowLeadingSign | NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out number);

    // The smaller, the more exactly.
    static string Real(float value) => MathF.Round(value, MathF.Abs(value) < 20 ? 5 : 3).ToString("0.######", CultureInfo.InvariantCulture);

    /// <summary>Whether a number comes next. Writing, whether one is told.</summary>
    public bool Numbers(bool told) => Reading ? fits && Fitting(Next is { } word && TryNumber(word, out _), "a number") : told;

    /// <summary>The same for "3 times".</summary>
    public bool Counts(bool told) => Reading ? words.ElementAtOrDefault(place + 1) == "times" && Numbers(told) : told;

    // Things

    /// <summary>The thing of this number.</summary>
    public RiddleThing Named(int id) => riddle.Numbered(id);

    RiddleThing? Known(string? word) => word is null ? null : word == "it" ? Me : riddle.Find(word);

    string Called(RiddleThing thing) => thing == Me ? "it" : thing.Name;

    public Phrase One(ref int id) =>
        Take(ref id, Thing, word => Known(word) is { } thing ? (true, thing.Number) : default, id => Called(riddle.Numbered(id)));

    /// <summary>The thing itself, where none is named.</summary>
    public Phrase Own(ref int id)
    {
        if (Reading ? Fitting(Known(Next) is not null, Thing) : id != Me.Number) One(ref id);
        else id = Me.Number;
        Owner = Named(id);
        return this;
    }

    /// <summary>"a or b": one of them is enough.</summary>
    public Phrase Any(ref int[] ids)
    {
        for (var i = 0; i == 0 || Has("or", i < ids.Length); i++)
        {
            if (Reading) ids = [.. ids, 0];
            One(ref ids[i]);
        }
        return this;
    }

    public Phrase All(ref int[] ids, bool orMe = false)
    {
        if (Reading)
        {
            for (ids = []; Fitting(Known(Next) is not null, Thing); place++) ids = [.. ids, Known(Next)!.Number];
            if (ids.Length == 0 && orMe) ids = [Me.Number];
            return Need(ids.Length > 0, Thing);
        }
        if (!orMe || ids is not [var id] || id != Me.Number) said.AddRange(ids.Select(id => Called(riddle.Numbered(id))));
        return this;
    }

    /// <summary>"only a b": these, and no others of their sets.</summary>
    public Phrase Only(ref int[] shown, ref int[] hidden)
    {
        All(ref shown);
        if (!Reading || !fits) return this;
        var (seen, sets) = (shown, shown.Select(id => riddle.Numbered(id).Set).ToList());
        hidden = [.. sets.OfType<RiddleThing[]>().SelectMany(static set => set).Select(static thing => thing.Number).Where(id => !seen.Contains(id))];
        return Need(!sets.Contains(null), "a thing of which one is seen at a time ('one of: ...')");
    }

    /// <summary>Whose motion it is, where an answer tells one.</summary>
    public Phrase Whose()
    {
        var id = Owner.Number;
        return answering ? Own(ref id) : this;
    }

    /// <summary>A thing's motion by its name.</summary>
    public Phrase Move(ref int id, ref int motion)
    {
        var thing = Own(ref id).Owner;
        return Take(ref motion, $"a motion of {thing.Name}", word => riddle.MotionOf(thing, word) is { } known ? (true, known.animID) : default,
            number => thing.Motions.Find(known => known.Motion.animID == number).Name ?? "");
    }

    /// <summary>What comes into sight at a motion's end.</summary>
    public Phrase Then(ref int id) => Has("then show", id != 0) ? One(ref id) : this;

    /// <summary>What a level's own code gets: whole numbers, numbers, or texts.</summary>
    public Phrase Values(TriggerResult r)
    {
        said.AddRange([.. r.actParamsInt.Select(static value => $"{value}"), .. r.actParamsFloat.Select(static value => value.ToString("0.0###", CultureInfo.InvariantCulture)), .. r.actParamsString]);
        if (!Reading) return this;
        var values = words[Math.Min(place, words.Length)..];
        place = words.Length;
        if (Array.TrueForAll(values, static value => int.TryParse(value, CultureInfo.InvariantCulture, out _)))
            (r.paramType, r.actParamsInt) = (ActionParamType.@int, Array.ConvertAll(values, static value => int.Parse(value, CultureInfo.InvariantCulture)));
        else if (Array.TrueForAll(values, static value => TryNumber(value, out _)))
            (r.paramType, r.actParamsFloat) = (ActionParamType.@float, Array.ConvertAll(values, static value => float.Parse(value, CultureInfo.InvariantCulture)));
        else (r.paramType, r.actParamsString) = (ActionParamType.@string, values);
        return this;
    }

    // Places: a page counts from the middle of a thing, the level file from the point that it turns round.

    public Phrase Place(ref Vector3 value, RiddleThing thing)
    {
        var middle = new Vector2(value.X, value.Y) - thing.Pivot;
        Pair(ref middle.X, ref middle.Y);
        if (Reading) value = new(middle + thing.Pivot, 0);
        return this;
    }
}
