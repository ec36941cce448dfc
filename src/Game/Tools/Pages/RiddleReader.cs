using System.Text.RegularExpressions;

namespace Peekarium;

// How a page becomes a riddle. What can't be read is told with its line, and the rest is read all the same.
public sealed partial class Riddle
{
    [GeneratedRegex(@"^(card|end|scroll)$|^(level|paint|scene|figure) ")] private static partial Regex HeadLine();
    [GeneratedRegex("^[a-z0-9][a-z0-9_-]*$")] private static partial Regex PlainName();
    [GeneratedRegex(" and (?!back|scroll)")] private static partial Regex AndMore();

    readonly Dictionary<RiddleThing, List<PageLine>> told = [];
    PageLine line = new(0, 0, 0, "");

    public static Riddle Read(string page)
    {
        var riddle = new Riddle();
        riddle.Take(PageLine.Tree(page));
        return riddle;
    }

    void Wrong(string text)
    {
        if (!Mistakes.Contains((line.Number, text))) Mistakes.Add((line.Number, text));
    }

    /// <summary>Does it for each line; one that is wrong doesn't keep the others from being read.</summary>
    void Each(IEnumerable<PageLine> lines, Action<PageLine> read)
    {
        foreach (var each in lines)
        {
            line = each;
            try { read(each); }
            catch (FormatException e) { Wrong(e.Message); }
        }
    }

    void Take(List<PageLine> lines)
    {
        var heads = lines.ToLookup(static line => HeadLine().IsMatch(line.Head) ? 0 : line.Head == "one of" ? 1 : 2);
        Each(heads[2], Call);
        Each(heads[0], Begin);
        Each(heads[1], set => AsSet(Some(set.Rest)));
        foreach (var heading in heads[2]) Each([heading], _ => Look([.. Things.Where(thing => thing.Line == heading.Number)], heading));
        Picture();
        foreach (var thing in Things) Each(Told(thing).Where(static line => line.IsMotion), line => Named(thing, line));
        foreach (var thing in Things) Answer(thing);
        Finish();
        Mistakes.Sort();
    }

    // The page's head

    void Begin(PageLine head)
    {
        var parts = Parts(head.Rest);
        switch (head.Head.Split(' '))
        {
            case ["level", var name, ..]:
                (Name, ToMend) = (name, parts.Remove("to mend"));
                Take(Scenes[0], parts);
                break;
            case ["scene", var id, ..]:
                if (Scenes[0].Info is null) Scenes.Clear();
                var scene = new RiddleScene { Info = new() { id = Number(id) } };
                Scenes.Add(scene);
                if (parts.Remove("hidden")) (scene.Info.isActive, scene.Info.oriAlpha) = (false, 0);
                Take(scene, parts);
                Each(head.Under, line => scene.Things.Add(Paint(line)));
                break;
            case ["card"]:
                Card = Part(parts);
                break;
            case ["end"]:
                End = Part(parts);
                break;
            case ["scroll"]:
                Scroll = new() { active = true };
                Read(parts, "from", static (p, scroll) => p.Pair(ref scroll.currentPos.X, ref scroll.currentPos.Y), Scroll);
                Read(parts, "size", static (p, scroll) => p.Size(ref scroll.size.X, ref scroll.size.Y), Scroll);
                Read(parts, "speed", static (p, scroll) => p.Number(ref scroll.moveSpeed), Scroll);
                break;
            case ["paint", ..]:
                Scenes[0].Things.Add(Paint(head));
                return;
            case ["figure", var name, ..]:
                var motions = new Dictionary<string, SkeletonMotion>();
                Each(head.Under, line => motions[line.Head.Split(' ')[0]] = Act(line));
                Figures[name] = (Own(head.Rest), motions);
                return;
        }
        if (parts is [var more, ..]) throw new FormatException($"'{more}' has no meaning here.");
    }

    void Take(RiddleScene scene, List<string> parts)
    {
        Read(parts, "size", static (p, scene) => p.Size(ref scene.Width, ref scene.Height), scene);
        if (scene is not { Width: > 0, Height: > 0 }) throw new FormatException("A scene is larger than that: size 1080 x 1400.");
        if (parts is [var ground, ..])
        {
            scene.Background = Own(ground);
            parts.RemoveAt(0);
        }
        else if (scene.Info is not null) throw new FormatException("A scene has a background: scene 2: kitchen, size 1080 x 1400.");
    }

    RiddlePart Part(List<string> parts)
    {
        var part = new RiddlePart();
        Read(parts, "at", static (p, part) => p.Pair(ref part.X, ref part.Y), part);
        Read(parts, "width", static (p, part) => p.Number(ref part.Width), part);
        if (part.Width <= 0) throw new FormatException("A part of the picture has a width of more than 0.");
        Read(parts, "without", static (p, part) => p.All(ref part.Without), part, needed: false);
        return part;
    }

    /// <summary>Reads the part that begins with the word, and takes it away.</summary>
    void Read<T>(List<string> parts, string word, Action<Phrase, T> say, T into, bool needed = true)
    {
        if (parts.Find(part => part.StartsWith(word + " ", StringComparison.Ordinal)) is not { } text)
        {
            if (needed) throw new FormatException($"Here is missing: {word}.");
            return;
        }
        parts.Remove(text);
        var phrase = new Phrase(this, Nobody, text);
        say(phrase.Word(word), into);
        if (!phrase.Whole) throw new FormatException(phrase.Mistake);
    }

    RiddleThing Paint(PageLine line)
    {
        var thing = new RiddleThing("", 0, line.Number) { Drawing = Own(line.Head["paint ".Length..]) };
        foreach (var part in Parts(line.Rest)) Look(thing, part);
        return thing;
    }

    // "head in 1.4 s:", and below it a line a joint: "arm 0 0, 0.3 -150".
    static SkeletonMotion Act(PageLine line) => new()
    {
        Duration = line.Head.Split(' ') is [_, "in", var seconds, "s"] ? Real(seconds) : throw new FormatException("A figure's motion begins like this: wave in 1.4 s:"),
        Joints = line.Under.ToDictionary(static joint => joint.Text.Split(' ')[0],
            static joint => Parts(joint.Text[(joint.Text.IndexOf(' ') + 1)..]).Select(static frame => frame.Split(' ').Select(Real).ToArray()).ToArray()),
    };

    static float Real(string word) => Phrase.TryNumber(word, out var number) ? number : throw new FormatException($"'{word}' is no number.");
    static int Number(string word) => int.TryParse(word, out var number) ? number : throw new FormatException($"'{word}' is no whole number.");
    static List<string> Parts(string text) => [.. text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)];

    /// <summary>Drawings of the kit stand in a folder, the level's own beside its page.</summary>
    static string Own(string drawing) => drawing.Contains('/') ? drawing : drawing + ".svg";

    // Things

    void Call(PageLine heading)
    {
        if (!heading.HasColon) throw new FormatException($"After '{heading.Text}' a colon is missing.");
        foreach (var called in Parts(heading.Head))
        {
            var words = called.Split(' ');
            var (name, number) = (words[0], 0);
            if (words.Length == 1 && new Phrase(this, Nobody, called).Read(PageWords.Happenings, static type => new KWEvent { actionType = type }) is not null) throw new FormatException($"'{called}' happens to a thing: it stands below that one, further in.");
            if (words.Length != 2 || !int.TryParse(words[1], out number) || number <= 0) Wrong($"'{called}' needs a number by which saved games know it: '{name} {Free()}' is free.");
            else if (numbered.TryGetValue(number, out var other)) Wrong($"{other.Name} has the number {number}; {Free()} is free.");
            if (!PlainName().IsMatch(name)) Wrong($"A name is of small letters, digits and hyphens, not '{name}'.");
            else if (PageWords.Reserved.Contains(name)) Wrong($"'{name}' is a word of the language: nothing can be called so.");
            else if (named.ContainsKey(name)) Wrong($"Another thing is called '{name}'.");
            var thing = new RiddleThing(name, number, heading.Number);
            Put(thing);
            told[thing] = heading.Under;
        }

        int Free() => Enumerable.Range(1, 9999).First(number => !numbered.ContainsKey(number) && !Things.Exists(thing => thing.Number == number));
    }

    List<RiddleThing> Some(string text) => [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Where(static word => word != "and").Select(name => Find(name) ?? throw new FormatException($"There is no thing called '{name}'."))];

    static void AsSet(List<RiddleThing> things)
    {
        foreach (var thing in things) thing.Set ??= [.. things];
    }

    void Look(List<RiddleThing> called, PageLine heading)
    {
        var parts = Parts(heading.Rest);
        if (parts.Find(static part => part.StartsWith("only ", StringComparison.Ordinal)) is { } only)
        {
            parts.Remove(only);
            AsSet(called);
            var seen = Some(only["only ".Length..]);
            foreach (var thing in called) thing.Clip.enable = seen.Contains(thing);
        }
        foreach (var thing in called)
        {
            thing.Drawing = Own(thing.Name);
            thing.Scene = thing.UsualScene = Scenes[0].Id;
            foreach (var (i, part) in parts.Index()) Look(thing, part, maybeDrawing: i == 0);
            if (thing.Seen && !(parts.Exists(static part => part.StartsWith("at ", StringComparison.Ordinal)) && parts.Exists(static part => part.StartsWith("size ", StringComparison.Ordinal)))) Wrong("What is seen has a place and a size: at 0 -120, size 200.");
            if (ToMend) thing.Clip.objName ??= thing.Name;
            thing.Settle(thing.Clip.parentID == 0 ? null : Numbered(thing.Clip.parentID));
        }
    }

    void Look(RiddleThing thing, string part, bool maybeDrawing = false)
    {
        var phrase = new Phrase(this, thing, part);
        foreach (var (word, _, say) in PageWords.Looks)
        {
            if (!phrase.Again().Has(word)) continue;
            say(phrase, thing);
            if (phrase.Whole) return;
        }
        var words = part.Split(' ');
        if (!maybeDrawing || phrase.Began) throw new FormatException(phrase.Mistake);
        // "people/girl joy up", "props/owl brown>white", "lamp mirrored"
        thing.Drawing = Own(words[0]);
        var states = words.Skip(1).ToLookup(static word => word == "mirrored" ? 'm' : word.Contains('>') ? '>' : 's');
        thing.Mirrored = states['m'].Any();
        thing.Swap = states['>'].Any() ? string.Join(',', states['>']) : null;
        thing.State = states['s'].Any() ? string.Join(' ', states['s']) : null;
    }

    /// <summary>Things that look alike share a picture; a goal's has its own name.</summary>
    void Picture()
    {
        foreach (var alike in Things.GroupBy(static thing => (thing.Looks, thing.Clip.width, thing.Clip.height, Alone: thing.Seen ? null : thing.Name)))
        {
            var name = (alike.FirstOrDefault(static thing => thing.Trigger.goalItem) ?? alike.First()).Name;
            foreach (var thing in alike) thing.Clip.clipName = thing.Trigger.goalItem ? thing.Name : name;
        }
    }

    /// <summary>The lines that tell of a thing: its own, and those of one that it is as.</summary>
    List<PageLine> Told(RiddleThing thing)
    {
        var own = told[thing];
        if (own is not [{ HasColon: false } first, .. var rest] || !first.Text.StartsWith("as ", StringComparison.Ordinal)) return own;
        if (Find(first.Text["as ".Length..]) is not { } like || like.Line >= thing.Line)
        {
            line = first;
            Wrong("'as' names a thing further up.");
            return rest;
        }
        var kinds = rest.Select(static line => line.Kind).ToHashSet();
        return [.. Told(like).Where(line => !kinds.Contains(line.Kind)), .. rest];
    }

    // Motions

    void Named(RiddleThing thing, PageLine line)
    {
        if (line.Under.Count > 0) throw new FormatException("Nothing belongs to a motion: what stands below it stands too far in.");
        var (name, text) = line.Text.Split(" = ", 2) is [var before, var way] ? (before, way) : (null, line.Text);
        if (name is not null && (Find(name) is not null || PageWords.Reserved.Contains(name))) throw new FormatException($"'{name}' {(Find(name) is null ? "is a word of the language" : "is a thing")}: call the motion otherwise.");
        if (name is not null && thing.Motions.Exists(motion => motion.Name == name)) throw new FormatException($"{thing.Name} has another motion '{name}'.");
        var phrase = new Phrase(this, thing, text);
        Add(thing, name, text, Motion(phrase) ?? throw new FormatException(phrase.Mistake));
    }

    /// <param name="answer">What plays it, where it is told in an answer.</param>
    static BaseAnimation_Trigger? Motion(Phrase phrase, TriggerResult? answer = null)
    {
        foreach (var (type, say) in PageWords.Motions)
        {
            var motion = BaseAnimation_Trigger.Of(type)!;
            say(phrase.Again(answering: answer is not null), motion);
            if (answer is not null) phrase.Then(ref answer.callItemID);
            if (phrase.Whole) return motion;
        }
        return null;
    }

    // Saved games know those by their numbers that go on for ever.
    static BaseAnimation_Trigger Add(RiddleThing thing, string? name, string text, BaseAnimation_Trigger motion)
    {
        motion.animID = name switch
        {
            "home" => 90,
            "wiggle" => 91,
            _ => (motion.autoPlay ? 201 : 101) + thing.Motions.Count(other => other.Motion.animID > 100 && other.Motion.autoPlay == motion.autoPlay),
        };
        thing.Motions.Add((name, text, motion));
        return motion;
    }

    /// <summary>A thing's motion by its name. Everything knows its way home, and can wiggle.</summary>
    public BaseAnimation_Trigger? MotionOf(RiddleThing thing, string name)
    {
        if (thing.Motions.Find(motion => motion.Name == name).Motion is { } known) return known;
        var usual = name switch { "home" => "move back in 0.25 s braking", "wiggle" => FormattableString.Invariant($"turn by {thing.Wiggle} in 0.1 s and back 3 times"), _ => null };
        return usual is null ? null : Add(thing, name, usual, Motion(new(this, thing, usual))!);
    }

    /// <summary>A motion that is told where it plays. The same words are the same motion.</summary>
    TriggerResult? Inline(Phrase phrase)
    {
        var result = new TriggerResult { resultType = ResultType.Animation };
        if (Motion(phrase, result) is not { } motion) return null;
        var (owner, own) = (phrase.Owner, ExactJson.Write(JsonMembers.Write(motion)));
        var known = owner.Motions.Find(other => other.Name is null && other.Told == own).Motion ?? Add(owner, null, own, motion);
        (result.animItemID, result.animID) = (owner.Number, known.animID);
        return result;
    }
}
