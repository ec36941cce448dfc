using System.Text.RegularExpressions;

namespace Peekarium;

/// <summary>Takes a level that was mended in the editor back into its author's page. What hasn't changed stays letter by letter.</summary>
/// <remarks>The page is read again until it tells the level. A thing that still differs is written anew: first its heading, then what need be said, then all of it.</remarks>
public sealed partial class RiddleWriter
{
    const int Width = 110, Heading = 1, Brief = 2, All = 3;

    /// <summary>Lines of the page that belong together, with the comments above them.</summary>
    sealed record Part(PageLine Line, string[] Above, string[] Lines);

    readonly Riddle old, now;
    readonly List<Part> parts;
    readonly string[] last;
    readonly List<(RiddleThing Thing, RiddleThing Was)> things = [];
    readonly List<(Part Part, List<RiddleThing> Called)> order;
    readonly Dictionary<RiddleThing, int> anew = [];
    readonly Dictionary<RiddleThing, object?> meant;

    /// <param name="before">What the page told before the level was mended, with the names that pictures have there; as the page itself names them where none is given.</param>
    /// <exception cref="FormatException">Says what the page can't tell.</exception>
    public static string Mend(string page, LevelFile level, LevelFile? before = null) => Mend(page, level, before, out _);

    /// <param name="leftOut">What is other in the level and the game can do without: a thing and the members of its clip.</param>
    public static string Mend(string page, LevelFile level, LevelFile? before, out string[] leftOut)
    {
        var writer = new RiddleWriter(page, level, before);
        var mended = writer.Mended();
        leftOut = [.. writer.LeftOut(Riddle.Read(mended))];
        return mended;
    }

    RiddleWriter(string page, LevelFile level, LevelFile? before)
    {
        old = Riddle.Read(page);
        foreach (var clip in before?.pages.SelectMany(static page => page.clipInfos) ?? [])
            if (clip.triggerInfo is { } trigger && old.Numbered(trigger.id) is { Number: > 0 } thing) thing.Clip.clipName = clip.clipName;
        if (old.Mistakes is [var mistake, ..]) throw new FormatException($"line {mistake.Line} of the page has a mistake: {mistake.Text}");
        (parts, last) = Split(page);
        if (level.pages.Count != old.Scenes.Count || level.pages.Exists(page => page.pageInfo is { } info && !old.Scenes.Exists(scene => scene.Id == info.id && Same(JsonMembers.Write(scene.Info ?? new()), JsonMembers.Write(info)))))
            throw new FormatException("a page has no words for scenes that come, go or stand elsewhere.");
        now = new() { Name = old.Name, ToMend = old.ToMend, Scroll = level.scrollInfo };
        List<(LevelClip Clip, int Scene)> clips = [.. level.pages.SelectMany(static page => page.clipInfos.Select(clip => (clip, page.pageInfo?.id ?? 0)))];
        if (clips.GroupBy(static row => row.Clip.triggerInfo?.id ?? 0).FirstOrDefault(static same => same.Key == 0 || same.Count() > 1) is { } same)
            throw new FormatException($"Each trigger needs a number of its own, but {same.Count()} have {same.Key}.");
        foreach (var ((clip, scene), was) in clips.Zip(Match(old.Things, [.. clips.Select(static row => row.Clip)])))
        {
            // A copy stands behind its original, which may share the picture with others.
            var pictured = was?.Clip.clipName == clip.clipName ? was : things.FindLast(row => row.Was.Clip.clipName == clip.clipName).Was ?? old.Things.Find(thing => thing.Clip.clipName == clip.clipName)
                ?? throw new FormatException($"The page has no '{clip.clipName}'. Give a clip the clipName of another; a new picture begins in the page.");
            var like = was ?? pictured;
            var name = was?.Name ?? Enumerable.Range(2, 99).Select(n => $"{like.Name}-{n}").First(name => old.Find(name) is null && now.Find(name) is null);
            // The editor turns things by up to 360 degrees, a page by half a turn to either side.
            clip.startRotate.Z = MathF.IEEERemainder(clip.startRotate.Z - like.Clip.startRotate.Z, 360) is var by && MathF.Abs(by) < 0.001f ? like.Clip.startRotate.Z : MathF.IEEERemainder(clip.startRotate.Z, 360);
            // The editor names every clip, after its picture where nobody else does.
            if (!old.ToMend && (clip.objName == name || clip.objName == clip.clipName || clip.objName == like.Clip.clipName)) clip.objName = null;
            var thing = like.As(name, clip, scene);
            thing.Looks = pictured.Looks;
            if (!thing.Trigger.goalItem || old.ToMend) thing.Goal = 0;
            else if (was is null || thing.Goal == 0) thing.Goal = Math.Max(old.Goals.Count(), now.Goals.Count()) + 1;
            now.Put(thing);
            things.Add((thing, like));
            if (was is null || was.Number != thing.Number) anew[thing] = Heading;
        }
        order = InOrder();
        Follow(Riddle.Read(Page([], headings: true)));
        meant = now.Things.ToDictionary(static thing => thing, thing => Meaning(now, thing));
    }

    /// <summary>What goes by so much, or back, goes with its thing: motions that nobody has touched are as the page tells them below its new headings.</summary>
    void Follow(Riddle moved)
    {
        foreach (var (thing, was) in things)
        {
            foreach (var (i, (name, _, motion)) in thing.Motions.Index().ToArray())
            {
                if (Find(was) is not { } before || Find(moved.Numbered(thing.Number)) is not { } after || !Same(JsonMembers.Write(before), JsonMembers.Write(motion))) continue;
                thing.Motions[i] = (name, "", thing.Clip.clipAnimations[i] = after);

                BaseAnimation_Trigger? Find(RiddleThing other) => other.Clip.clipAnimations.Find(known => known.animID == motion.animID);
            }
        }
    }

    static (List<Part> Parts, string[] Last) Split(string page)
    {
        var (parts, lines, next, tree) = (new List<Part>(), page.TrimEnd('\n').Split('\n'), 0, PageLine.Tree(page));
        foreach (var (i, line) in tree.Index())
        {
            var end = i + 1 < tree.Count ? tree[i + 1].Number - 1 : lines.Length;
            while (end > line.Number && lines[end - 1].TrimStart() is "" or ['#', ..]) end--;
            parts.Add(new(line, lines[next..(line.Number - 1)], lines[(line.Number - 1)..end]));
            next = end;
        }
        return (parts, lines[next..]);
    }

    /// <summary>A clip is known by its number and its name, after a new numbering by its name and its place among those that share it.</summary>
    static RiddleThing?[] Match(List<RiddleThing> things, List<LevelClip> clips)
    {
        var left = things.ToList();
        var known = things.Select(static thing => thing.Number).ToHashSet();
        int[] now = [.. clips.Select(static clip => clip.triggerInfo!.id)];
        var numbered = known.IsSubsetOf(now) || known.IsSupersetOf(now);
        var found = new RiddleThing?[clips.Count];
        foreach (var like in (ReadOnlySpan<Func<RiddleThing, LevelClip, bool>>)
        [
            (thing, clip) => numbered && thing.Number == clip.triggerInfo!.id && thing.Clip.clipName == clip.clipName,
            // A goal may share its picture with others.
            static (thing, clip) => thing.Clip.clipName == clip.clipName && thing.Trigger.goalItem == clip.triggerInfo!.goalItem,
            static (thing, clip) => thing.Clip.clipName == clip.clipName,
            static (thing, clip) => thing.Number == clip.triggerInfo!.id,
        ])
        {
            for (var i = 0; i < found.Length; i++)
                if (found[i] is null && left.Find(thing => like(thing, clips[i])) is { } thing && left.Remove(thing)) found[i] = thing;
        }
        return found;
    }

    /// <summary>The parts with their things. Of those that lie side by side, as few as can be get another place, and leave their part for it.</summary>
    List<(Part Part, List<RiddleThing> Called)> InOrder()
    {
        List<(Part Part, RiddleThing? Thing)> rows = [.. parts.SelectMany(part => ToldIn(part)
            .SelectMany(was => things.Where(row => row.Was == was)).Select(row => (part, (RiddleThing?)row.Thing)).DefaultIfEmpty((part, null)))];
        int At(RiddleThing thing) => rows.FindIndex(row => row.Thing == thing);

        foreach (var beside in now.Things.GroupBy(static thing => (thing.Clip.parentID, thing.Scene, thing.Clip.layer)))
        {
            var before = now.Numbered(beside.Key.parentID);
            // The longest row that stands in order already stays.
            var rising = new List<RiddleThing[]>();
            foreach (var thing in beside.Where(thing => At(thing) > At(before)))
                rising.Add([.. rising.Where(row => At(row[^1]) < At(thing)).MaxBy(static row => row.Length) ?? [], thing]);
            var staying = rising.MaxBy(static row => row.Length) ?? [];
            foreach (var thing in beside)
            {
                if (!staying.Contains(thing))
                {
                    var row = rows[At(thing)];
                    rows.Remove(row);
                    rows.Insert(At(before) is >= 0 and var at ? at + 1 : At(staying[0]), row);
                }
                before = thing;
            }
        }

        var order = new List<(Part Part, List<RiddleThing> Called)>();
        foreach (var (part, thing) in rows)
        {
            if (order.Count == 0 || order[^1].Part != part) order.Add((part, []));
            if (thing is not null) order[^1].Called.Add(thing);
        }
        return order;
    }

    IEnumerable<RiddleThing> ToldIn(Part part) => old.Things.Where(thing => thing.Line == part.Line.Number);

    string Mended()
    {
        while (true)
        {
            var owners = new List<RiddleThing?>();
            var text = Page(owners);
            var read = Riddle.Read(text);
            var differ = things.Select(static row => row.Thing).Where(thing => !Same(meant[thing], Meaning(read, read.Numbered(thing.Number)))).ToHashSet();
            differ.UnionWith(read.Mistakes.Select(mistake => owners.ElementAtOrDefault(mistake.Line - 1)).OfType<RiddleThing>());
            if (differ.Count == 0 && read.Mistakes.Count == 0) return text;
            // What answers no touch may still take it.
            var barred = differ.Where(thing => read.Numbered(thing.Number).Clip.rayTar != thing.Clip.rayTar && thing.Touched != thing.Clip.rayTar).ToList();
            foreach (var thing in barred)
            {
                thing.Touched = thing.Clip.rayTar;
                anew[thing] = Math.Max(anew.GetValueOrDefault(thing), Heading);
            }
            if (barred.Count > 0) continue;
            // What it plays may be another's motion.
            if (differ.All(thing => anew.GetValueOrDefault(thing) == All))
                differ.UnionWith([.. differ.SelectMany(Results).Where(static result => result.resultType == ResultType.Animation).Select(result => now.Numbered(result.animItemID))]);
            if (differ.All(thing => anew.GetValueOrDefault(thing) == All))
            {
                string[] naming = [.. NamingGone(differ)];
                throw new FormatException(naming.Length > 0 ? $"what is gone is still named by {string.Join(", ", naming)}."
                    : read.Mistakes is [var mistake, ..] ? $"{text.Split('\n')[mistake.Line - 1].Trim()}: {mistake.Text}" : $"a page has no words for what {differ.First().Name} does.");
            }
            foreach (var thing in differ) anew[thing] = Math.Min(anew.GetValueOrDefault(thing) + 1, All);
        }
    }

    /// <summary>Who of these named what is gone, and what that was.</summary>
    IEnumerable<string> NamingGone(HashSet<RiddleThing> among)
    {
        foreach (var (thing, was) in things.Where(row => among.Contains(row.Thing)))
        {
            var gone = TriggerLinks.Named(was.Trigger).Distinct().Where(id => now.Numbered(id).Number != id).Select(id => $"{old.Numbered(id).Name} {id}").ToList();
            if (gone.Count > 0) yield return $"{thing.Name} {thing.Number} ({string.Join(", ", gone)})";
        }
    }

    string Page(List<RiddleThing?> owners, bool headings = false)
    {
        var lines = new List<string>();
        void Add(IEnumerable<string> more, RiddleThing? owner = null)
        {
            lines.AddRange(more);
            while (owners.Count < lines.Count) owners.Add(owner);
        }

        var begun = new HashSet<Part>();
        foreach (var (part, called) in order)
        {
            if (!ToldIn(part).Any())
            {
                Add([.. part.Above, .. Head(part)]);
                continue;
            }
            if (called.Count == 0) continue;
            var first = begun.Add(part);
            if (first) Add(part.Above);
            if (!headings && called.TrueForAll(thing => !anew.ContainsKey(thing)) && called.Select(static thing => thing.Name).SequenceEqual(ToldIn(part).Select(static thing => thing.Name)))
            {
                Add(part.Lines, called[0]);
                continue;
            }
            if (first && part.Line.Rest.Contains("only ") && things.FindAll(row => row.Was.Line == part.Line.Number) is { Count: > 1 } set)
                Add(Fill("", $"one of: {string.Join(' ', set.Select(static row => row.Thing.Name))}"));
            foreach (var thing in called)
            {
                thing.Wiggles &= anew.GetValueOrDefault(thing) < Brief;
                Add(Fill("", $"{thing.Name} {thing.Number}: {string.Join(", ", Looks(thing))}"), thing);
                Add(anew.GetValueOrDefault(thing) switch
                {
                    All => Told(thing),
                    Brief => Told(thing).Where(static line => !Understood().IsMatch(line)),
                    _ => part.Lines.Skip(1 + Array.FindIndex(part.Lines, static line => !PageLine.GoesOn(line.TrimEnd()))),
                }, thing);
            }
        }
        return string.Join('\n', [.. lines, .. last]) + "\n";
    }

    // A scene that scrolls otherwise, and things that are gone.
    IEnumerable<string> Head(Part part)
    {
        string[] scrolls = now.Scroll is not { } scroll ? [] : [FormattableString.Invariant($"scroll: from {scroll.currentPos.X} {scroll.currentPos.Y}, size {scroll.size.X} x {scroll.size.Y}, speed {scroll.moveSpeed}")];
        if (part.Line.Head == "scroll" && !Same(JsonMembers.Write(old.Scroll!), now.Scroll is null ? null : JsonMembers.Write(now.Scroll))) return scrolls;
        if (part.Line.Head.StartsWith("level ", StringComparison.Ordinal) && old.Scroll is null) return [.. part.Lines, .. scrolls];
        if (part.Line.Head is not ("one of" or "card" or "end")) return part.Lines;
        var gone = old.Things.Where(thing => now.Find(thing.Name) is null).Select(static thing => " " + thing.Name).ToHashSet();
        return part.Lines.Select(line => WithoutAny().Replace(Name().Replace(line, name => gone.Contains(name.Value) ? "" : name.Value), ""));
    }

    // What is carried does this by itself, unless it is told otherwise.
    [GeneratedRegex("^ +(home = |wiggle = |tap: play wiggle$|drag: stop home, reset wiggle, carry, sound lift$|else: play home, sound drop$)")] private static partial Regex Understood();

    [GeneratedRegex(@" [\w-]+")] private static partial Regex Name();
    [GeneratedRegex(", without(?=,|$)")] private static partial Regex WithoutAny();

    IEnumerable<string> Looks(RiddleThing thing)
    {
        var drawing = thing.Drawing?.Replace(".svg", "");
        if (thing.Seen && (drawing != thing.Name || thing.State is not null || thing.Swap is not null || thing.Mirrored))
            yield return string.Join(' ', new[] { drawing, thing.State, thing.Swap?.Replace(',', ' '), thing.Mirrored ? "mirrored" : null }.OfType<string>());
        thing.UsualLayer = thing.Clip.parentID > 0 ? now.Numbered(thing.Clip.parentID).Clip.layer : 1;
        foreach (var (word, told, say) in PageWords.Looks)
            if (told(thing)) yield return now.Said(thing, (phrase, thing) => say(phrase.Word(word), thing), thing);
    }

    /// <summary>The text in lines that are not too long.</summary>
    static IEnumerable<string> Fill(string indent, string text)
    {
        while (indent.Length + text.Length > Width && text.LastIndexOf(", ", Width - indent.Length, StringComparison.Ordinal) is > 0 and var cut)
        {
            yield return indent + text[..(cut + 1)];
            text = text[(cut + 2)..];
            if (!indent.EndsWith("    ", StringComparison.Ordinal)) indent += "    ";
        }
        yield return indent + text;
    }
}
