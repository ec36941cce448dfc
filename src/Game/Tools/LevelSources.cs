using System.Globalization;
using System.Text.RegularExpressions;

namespace Peekarium;

/// <summary>Takes a mended level back into the folder that its author keeps. Only the lines of what was changed become others.</summary>
public static class LevelSources
{
    const int LeastGoals = 3;
    const string ClipStart = "  {\"id\": ", CardStart = " \"card\": ", ScrollStart = " \"scroll\": ", GoalsStart = " \"tipsSort\": [";

    /// <param name="before">The level as the author opened it: what was written into the folder since then would be undone.</param>
    /// <exception cref="FormatException">Says what the folder can't hold; it stays as it was.</exception>
    public static void Write(string folder, LevelFile level, LevelFile before)
    {
        Check(folder, before);
        string scene = Path.Combine(folder, "scene.json"), script = Path.Combine(folder, "script.json");
        var mended = Mend(File.ReadAllText(scene), File.ReadAllText(script), level);
        var goals = level.pages.Sum(static page => page.clipInfos.Count(static clip => clip.triggerInfo is { goalItem: true }));
        if (goals < LeastGoals) throw new FormatException($"Three stars need {LeastGoals} goals; here are {goals}.");
        Replace(scene, mended.Scene);
        Replace(script, mended.Script);
        var rules = Path.Combine(folder, "../../../tables/PassLevelConfig.json");
        if (File.Exists(rules)) Replace(rules, Stars(File.ReadAllText(rules), Path.GetFileName(Path.TrimEndingDirectorySeparator(folder)), goals));
    }

    /// <exception cref="FormatException">The folder holds another level than this.</exception>
    public static void Check(string folder, LevelFile level)
    {
        var (scene, script) = (File.ReadAllText(Path.Combine(folder, "scene.json")), File.ReadAllText(Path.Combine(folder, "script.json")));
        if (Mend(scene, script, level) != (scene, script)) throw new FormatException("they hold a newer level than this one. Build, start the editor again, and mend that one.");
    }

    // With fewer goals, fewer may stay open for a star.
    static string Stars(string rules, string level, int goals) =>
        new Regex($"""(?<="levelID": "{level}", "oneValue": )(\d+), "twoValue": (\d+)""").Replace(rules, rule =>
        {
            var one = Math.Min(int.Parse(rule.Groups[1].Value, CultureInfo.InvariantCulture), goals - 1);
            return $"{one}, \"twoValue\": {Math.Min(int.Parse(rule.Groups[2].Value, CultureInfo.InvariantCulture), one - 1)}";
        }, 1);

    static void Replace(string file, string text)
    {
        if (File.ReadAllText(file) == text) return;
        File.WriteAllText(file + ".new", text);
        File.Move(file + ".new", file, overwrite: true);
    }

    /// <param name="twin">The line that it is a copy of, for a clip that was copied.</param>
    sealed class Line(string text, Line? twin = null)
    {
        public string Text = text;
        public readonly Line? Twin = twin;
        public readonly OrderedDictionary<string, object?> Members = (OrderedDictionary<string, object?>)ExactJson.Parse(text)!;
        public int Id => Number(this, "id");
        public string Clip => (string)Members["clip"]!;
    }

    public static (string Scene, string Script) Mend(string scene, string script, LevelFile level)
    {
        var lines = scene.Split('\n');
        var first = Array.FindIndex(lines, IsClip);
        List<Line> clips = [.. lines.Where(IsClip).Select(static line => new Line(line.TrimEnd(',')))];
        List<LevelClip> all = [.. level.pages.SelectMany(static page => page.clipInfos)];
        if (all.GroupBy(static clip => clip.triggerInfo?.id ?? 0).FirstOrDefault(static same => same.Key == 0 || same.Count() > 1) is { } same)
            throw new FormatException($"Each trigger needs a number of its own, but {same.Count()} have {same.Key}.");
        var before = InDepth(clips);
        var found = Match(before, all);
        var ids = new Dictionary<int, int>();
        foreach (var (clip, line) in all.Zip(found))
            if (line.Twin is null) ids[line.Id] = clip.triggerInfo!.id;
        foreach (var (clip, line) in all.Zip(found)) Take(line, clip);
        lines = [.. lines[..first], .. Ordered(clips, before, found).Select((line, i) => line.Text + (i < found.Count - 1 ? "," : "")), .. lines[(first + clips.Count)..]];
        Scene(lines, level);
        if (Array.FindIndex(lines, static line => line.StartsWith(CardStart, StringComparison.Ordinal)) is >= 0 and var card) lines[card] = Card(lines[card], ids);
        lines = Goals(lines, all);
        return (string.Join('\n', lines), Triggers(script, ids, all.ToDictionary(static clip => clip.triggerInfo!.id, static clip => clip.triggerInfo!)));

        static bool IsClip(string line) => line.StartsWith(ClipStart, StringComparison.Ordinal) && line.Contains("\"clip\": ");
    }

    /// <summary>The author's order, where the scene is the same in it.</summary>
    static List<Line> Ordered(List<Line> clips, List<Line> before, List<Line> found)
    {
        if (!before.Where(found.Contains).SequenceEqual(found.Where(static line => line.Twin is null))) return found;
        var order = clips.FindAll(found.Contains);
        foreach (var copy in found.Where(static line => line.Twin is not null)) order.Insert(order.IndexOf(copy.Twin!) + 1, copy);
        return InDepth(order).SequenceEqual(found) ? order : found;
    }

    /// <summary>The line of each clip. A clip is known by its number and its name, after a new numbering by its name and its place among those that share it. A copy begins with the line of its twin.</summary>
    static List<Line> Match(List<Line> lines, List<LevelClip> clips)
    {
        var left = lines.ToList();
        var known = lines.Select(static line => line.Id).ToHashSet();
        int[] now = [.. clips.Select(static clip => clip.triggerInfo!.id)];
        var numbered = known.IsSubsetOf(now) || known.IsSupersetOf(now);
        var found = new Line?[clips.Count];
        foreach (var same in (ReadOnlySpan<Func<Line, LevelClip, bool>>)
        [
            (line, clip) => numbered && line.Id == clip.triggerInfo!.id && line.Clip == clip.clipName,
            static (line, clip) => line.Clip == clip.clipName,
            static (line, clip) => line.Id == clip.triggerInfo!.id,
        ])
        {
            for (var i = 0; i < found.Length; i++)
                if (found[i] is null && left.Find(line => same(line, clips[i])) is { } line && left.Remove(line)) found[i] = line;
        }
        return [.. found.Select((line, i) => line ?? (lines.Find(other => other.Clip == clips[i].clipName) is { } twin ? new(twin.Text, twin)
            : throw new FormatException($"scene.json has no clip '{clips[i].clipName}'. Give a copy the clipName of its original; a new picture begins with a line there.")))];
    }

    /// <summary>The clips in the order in which an editor meets them: page by page, layer by layer, each followed by what lies on it.</summary>
    static List<Line> InDepth(List<Line> clips)
    {
        var order = new List<Line>();
        var known = clips.Select(static clip => clip.Id).ToHashSet();
        var on = clips.ToLookup(clip => known.Contains(Number(clip, "parent")) ? Number(clip, "parent") : 0);
        foreach (var clip in on[0].OrderBy(static clip => Number(clip, "page")).ThenBy(static clip => Number(clip, "layer"))) Add(clip);
        return order;

        void Add(Line clip)
        {
            order.Add(clip);
            foreach (var child in on[clip.Id].OrderBy(static clip => Number(clip, "layer"))) Add(child);
        }
    }

    static int Number(Line clip, string key) => (int)(long)(clip.Members.GetValueOrDefault(key) ?? 0L);

    static void Take(Line line, LevelClip clip)
    {
        var before = Spaced(line.Members);
        Set("id", (long)clip.triggerInfo!.id);
        Set("clip", clip.clipName);
        Set("x", (double)(clip.dx - (clip.pivot.X - 0.5f) * clip.width));
        Set("y", (double)(clip.dy - (clip.pivot.Y - 0.5f) * clip.height));
        Set("width", (double)clip.width);
        Set("height", (double)clip.height);
        Set("pivot", new List<object?> { (double)clip.pivot.X, (double)clip.pivot.Y });
        if (!Same((double)Turn((float)Convert.ToDouble(line.Members.GetValueOrDefault("rotate"))), (double)Turn(clip.startRotate.Z))) Set("rotate", (double)Turn(clip.startRotate.Z));
        // What lies on another must not come before it.
        if (clip.parentID == 0 || Number(line, "layer") < clip.layer) Set("layer", (long)clip.layer);
        Set("parent", (long)clip.parentID);
        Set("active", clip.enable);
        Set("tap", clip.rayTar);
        Set("color", $"{clip.startColor}");
        Set("scale", new List<object?> { (double)clip.startScale.X, (double)clip.startScale.Y }, usual: new List<object?> { 1.0, 1.0 });
        if (clip.objName is { Length: > 0 } own) Set("object", own, usual: clip.clipName);
        Set("clipAnimations", clip.clipAnimations.ConvertAll<object?>(JsonMembers.Write));
        if (Spaced(line.Members) != before) line.Text = "  " + Spaced(line.Members);

        void Set(string key, object value, object? usual = null)
        {
            if (!Same(line.Members.GetValueOrDefault(key) ?? usual, value)) line.Members[key] = value;
        }
    }

    // An author writes half a turn to either side.
    static float Turn(float degrees) => degrees - 360 * MathF.Ceiling(degrees / 360 - 0.5f);

    // The sources hold thousandths.
    const double Exact = 0.0006;

    static bool Same(object? old, object? now) => (old, now) switch
    {
        (double a, double b) => Math.Abs(a - b) < Exact,
        (long a, double b) => Math.Abs(a - b) < Exact,
        (List<object?> a, List<object?> b) => a.Count == b.Count && a.Zip(b).All(static pair => Same(pair.First, pair.Second)),
        (OrderedDictionary<string, object?> a, OrderedDictionary<string, object?> b) => b.All(member => Same(a.GetValueOrDefault(member.Key), member.Value)),
        // What an author leaves out is nothing.
        (null, _) => now is null or false or 0L or 0.0 or List<object?> { Count: 0 },
        _ => Equals(old, now),
    };

    static void Scene(string[] lines, LevelFile level)
    {
        var pages = lines.Index().Where(static line => line.Item.StartsWith(ClipStart, StringComparison.Ordinal) && !line.Item.Contains("\"clip\": ")).Select(static line => line.Index).ToArray();
        var infos = level.pages.ConvertAll(static page => page.pageInfo ?? new()).OrderBy(static info => info.id).ToList();
        if (pages.Length == 0 ? infos is not [{ oriPos: { X: 0, Y: 0 }, oriScale: 1, oriAlpha: 1, isActive: true }] : pages.Length != infos.Count)
            throw new FormatException("The sources have no place for these pages.");
        foreach (var (place, info) in pages.Zip(infos))
        {
            Change(ref lines[place], "  ", ("pos", new List<object?> { (double)info.oriPos.X, (double)info.oriPos.Y }),
                ("scale", (double)info.oriScale), ("alpha", (double)info.oriAlpha), ("active", info.isActive));
        }
        var scroll = Array.FindIndex(lines, static line => line.StartsWith(ScrollStart, StringComparison.Ordinal));
        if (scroll < 0 && level.scrollInfo is not null) throw new FormatException("The sources say nothing of scrolling.");
        if (scroll < 0) return;
        if (level.scrollInfo is not { } now) Change(ref lines[scroll], ScrollStart, ("active", false));
        else Change(ref lines[scroll], ScrollStart, ("pos", new List<object?> { (double)now.currentPos.X, (double)now.currentPos.Y }),
            ("size", new List<object?> { (double)now.size.X, (double)now.size.Y }), ("speed", (double)now.moveSpeed), ("active", true));
    }

    static void Change(ref string line, string start, params ReadOnlySpan<(string Key, object Value)> members)
    {
        var text = line[start.Length..];
        var (comma, changed) = (text.EndsWith(',') ? "," : "", false);
        var old = (OrderedDictionary<string, object?>)ExactJson.Parse(text.TrimEnd(','))!;
        foreach (var (key, value) in members)
        {
            if (Same(old.GetValueOrDefault(key), value)) continue;
            (old[key], changed) = (value, true);
        }
        if (changed) line = start + Spaced(old) + comma;
    }

    /// <summary>The order of the cards names each goal once. In a picture to mend goals are known by their objects, and it names none.</summary>
    static string[] Goals(string[] lines, List<LevelClip> clips)
    {
        var start = Array.IndexOf(lines, GoalsStart);
        if (start < 0) return lines;
        var end = Array.FindIndex(lines, start, static line => line.StartsWith(" ]", StringComparison.Ordinal));
        string[] before = [.. lines[(start + 1)..end].Select(static line => line.Trim(' ', ',', '"'))];
        var goals = clips.Where(static clip => clip.triggerInfo is { goalItem: true }).Select(static clip => clip.clipName).ToHashSet();
        if (goals.SetEquals(before)) return lines;
        string[] now = [.. before.Where(goals.Contains), .. goals.Except(before)];
        return [.. lines[..(start + 1)], .. now.Select((goal, i) => $"  \"{goal}\"{(i < now.Length - 1 ? "," : "")}"), .. lines[end..]];
    }

    // The card leaves clips out by their numbers.
    static string Card(string line, Dictionary<int, int> ids)
    {
        var card = (OrderedDictionary<string, object?>)ExactJson.Parse(line[CardStart.Length..].TrimEnd(','))!;
        if (card.GetValueOrDefault("without") is not List<object?> without) return line;
        List<object?> now = [.. without.Select(static id => (int)(long)id!).Where(ids.ContainsKey).Select(id => (object?)(long)ids[id])];
        if (Same(without, now)) return line;
        card["without"] = now;
        return CardStart + Spaced(card) + ",";
    }

    static string Triggers(string script, Dictionary<int, int> ids, Dictionary<int, TriggerInfo> triggers)
    {
        var parts = script[..script.LastIndexOf(']')].TrimEnd().Split("\n" + ClipStart);
        var texts = new List<string>();
        foreach (var part in parts.Skip(1))
        {
            var text = ClipStart + part.TrimEnd(',');
            var old = (OrderedDictionary<string, object?>)ExactJson.Parse(text)!;
            // The clip of one that isn't known is gone.
            if (!ids.TryGetValue((int)(long)old["id"]!, out var id) || !triggers.Remove(id, out var trigger)) continue;
            var now = JsonMembers.Write(trigger);
            texts.Add(Same(old, now) ? text : "  " + Lines(now));
        }
        texts.AddRange(triggers.Values.Select(static trigger => "  " + Lines(JsonMembers.Write(trigger))));
        return $"{parts[0]}\n{string.Join(",\n", texts)}\n]\n";
    }

    // A trigger stands on its own line, as does each of its clauses and each event.
    static string Lines(OrderedDictionary<string, object?> trigger)
    {
        var clauses = ((List<object?>)trigger["clauses"]!).ConvertAll(clause => (OrderedDictionary<string, object?>)clause!);
        if (clauses.Count == 0) return Spaced(trigger);
        trigger["clauses"] = null;
        return Spaced(trigger).Replace("\"clauses\": null}", "\"clauses\": [\n") + string.Join(",\n", clauses.Select(static clause =>
            $"   {{\"failBreak\": {Spaced(clause["failBreak"])}, \"events\": [\n{string.Join(",\n", ((List<object?>)clause["events"]!).Select(static happening => "    " + Spaced(happening)))}]}}")) + "]}";
    }

    /// <summary>The value on one line, with a space after each comma and colon.</summary>
    static string Spaced(object? value)
    {
        return value switch
        {
            OrderedDictionary<string, object?> members => $"{{{string.Join(", ", members.Select(static member => $"\"{member.Key}\": {Spaced(member.Value)}"))}}}",
            List<object?> list => $"[{string.Join(", ", list.Select(Spaced))}]",
            double real => Real((float)real),
            _ => ExactJson.Write(value),
        };

        static string Real(float real)
        {
            var digits = MathF.Round(real, 3).ToString(CultureInfo.InvariantCulture);
            return digits.AsSpan().IndexOfAny('.', 'E') < 0 ? digits + ".0" : digits;
        }
    }
}
