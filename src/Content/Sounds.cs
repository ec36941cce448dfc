using System.Globalization;

namespace Peekarium.Content;

/// <summary>The sounds, from their notes. Effects stand one a line in "effects.txt"; every other file is a tune.</summary>
static class Sounds
{
    const string Effects = "content/art/sound/effects.txt";

    public static IEnumerable<Job> Jobs(Sources sources)
    {
        Source[] code = [.. sources.Code("Sounds", "Synth", "Note"), sources["src/Engine/Sound/SoundClip.cs"]];
        var names = Names(sources["content/names.tsv"]);
        var effects = sources[Effects];
        for (var i = 0; i < effects.Lines.Length; i++)
        {
            var line = i + 1;
            if (effects.Lines[i].Split(':', 2) is not [var name, var notes] || name.StartsWith("//", StringComparison.Ordinal)) continue;
            yield return Sound(name, code, notes, () => Synth.Effect([.. notes.Split(',').Select(note => ReadNote(effects, line, note))], name.Sum(letter => letter)));
        }
        foreach (var tune in sources.In("content/art/sound", "*.txt").Where(file => file.Path != Effects))
            yield return Sound(tune.Name, [.. code, .. sources.Code("Tune"), tune], "", () => Tune.Read(tune).Play());

        // A sound lies there under its own name and under those that code gives it.
        Job Sound(string name, Source[] from, string recipe, Func<byte[]> make) => new($"sound {name}", from, () =>
        {
            var sound = make();
            return names[name].Append(name).Distinct(StringComparer.OrdinalIgnoreCase).Select(known => new Made($"AudioClip/{known}.snd", sound));
        })
        { Recipe = string.Join(' ', [recipe, .. names[name]]) };
    }

    /// <summary>All that can be played by name.</summary>
    public static IReadOnlySet<string> Known(Sources sources) => sources[Effects].Lines.Where(line => line.Contains(':')).Select(line => line.Split(':')[0])
        .Concat(sources.In("content/art/sound", "*.txt").Select(tune => tune.Name))
        .Concat(Names(sources["content/names.tsv"]).SelectMany(names => names)).ToHashSet(StringComparer.OrdinalIgnoreCase);

    static ILookup<string, string> Names(Source list) => list.Lines.Select(line => line.Split('\t'))
        .Where(cells => cells.Length > 1 && cells[1].StartsWith("sound/", StringComparison.Ordinal)).ToLookup(cells => cells[1]["sound/".Length..], cells => cells[0]);

    // Voice, pitch, start, length, loudness.
    static Note ReadNote(Source effects, int line, string text)
    {
        try
        {
            return text.Split(' ', StringSplitOptions.RemoveEmptyEntries) is [var voice, var pitch, var start, var length, var loudness] && Synth.Knows(voice)
                ? Note.Of(voice, pitch, Number(start), Number(length), Number(loudness))
                : throw new FormatException($"'{text.Trim()}' is no note: voice, pitch, start, length, loudness.");
        }
        catch (FormatException e)
        {
            throw effects.Wrong(line, e.Message);
        }

        static double Number(string number) => double.Parse(number, CultureInfo.InvariantCulture);
    }
}
