using System.Globalization;

namespace Peekarium.Content;

/// <summary>
/// A tune that goes round: "tempo 84 lead bell", then a bar a line, its chord and eight half-beats of melody.
/// "-" holds a note, "." rests. The accompaniment follows from the chords.
/// </summary>
sealed class Tune(double tempo, string lead, IReadOnlyList<Tune.Bar> bars)
{
    public sealed record Bar(int Root, int[] Chord, string[] Melody);

    static readonly int[] up = [0, 2, 1, 3, 2, 1, 3, 2];

    // What is blown or held needs less to be heard than what dies away.
    static readonly Dictionary<string, double> leads = new() { ["bell"] = 0.31, ["marimba"] = 0.4, ["pluck"] = 0.35, ["flute"] = 0.10, ["reed"] = 0.07 };

    readonly double beat = 60 / tempo, half = 30 / tempo;
    readonly Random hand = new(7);

    public byte[] Play() => Synth.Tune([[.. Melody(lead, leads[lead])], [.. Melody("marimba", 0.12)], [.. Chords()], [.. Bass()], [.. Strings()], [.. Shaker()]], bars.Count * 4 * beat);

    public static Tune Read(Source file)
    {
        var tempo = 0.0;
        var lead = "bell";
        var bars = new List<Bar>();
        for (var i = 0; i < file.Lines.Length; i++)
        {
            var words = file.Lines[i].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0 || words[0] == "//") continue;
            try
            {
                if (words[0] != "tempo") bars.Add(ReadBar(words));
                else (tempo, lead) = (double.Parse(words[1], CultureInfo.InvariantCulture), words is [_, _, "lead", var voice] ? voice : lead);
            }
            catch (FormatException e)
            {
                throw file.Wrong(i + 1, e.Message);
            }
        }
        return tempo > 0 && bars.Count > 0 && leads.ContainsKey(lead) ? new(tempo, lead, bars) : throw file.Wrong(0, "A tune has a tempo, bars, and a lead that can sing.");
    }

    static Bar ReadBar(string[] words)
    {
        if (words.Length != 9) throw new FormatException("A bar is a chord and eight half-beats.");
        var name = words[0].Length > 1 && words[0][1] == '#' ? words[0][..2] : words[0][..1];
        var root = Note.Key(name + "3");
        foreach (var note in words[1..].Where(note => note is not ("-" or "."))) Note.Key(note);
        return new(root > 52 ? root - 12 : root, words[0][name.Length..] switch
        {
            "maj7" => [0, 4, 7, 11],
            "m7" => [0, 3, 7, 10],
            "m" => [0, 3, 7, 12],
            "6" => [0, 4, 7, 9],
            "7" => [0, 4, 7, 10],
            "" => [0, 4, 7, 12],
            var other => throw new FormatException($"'{other}' is no chord: maj7, m7, m, 6, 7 or none."),
        }, words[1..]);
    }

    IEnumerable<Note> Melody(string voice, double loudness)
    {
        foreach (var (start, bar) in Bars())
        {
            for (var i = 0; i < 8; i++)
            {
                if (bar.Melody[i] is "-" or ".") continue;
                var held = 1 + bar.Melody.Skip(i + 1).TakeWhile(next => next == "-").Count();
                yield return Note.Of(voice, bar.Melody[i], start + half * i + Late(), half * held, loudness);
            }
        }
    }

    IEnumerable<Note> Chords() => Bars().SelectMany(bar => bar.Bar.Chord, (bar, tone) => Note.Of("pad", bar.Bar.Root + 12 + tone, bar.Start, beat * 4, 0.052));

    IEnumerable<Note> Bass()
    {
        foreach (var (start, bar) in Bars())
        {
            yield return Note.Of("bass", bar.Root - 12, start, beat * 1.8, 0.24);
            yield return Note.Of("bass", bar.Root - 5, start + beat * 2, beat * 1.6, 0.16);
        }
    }

    IEnumerable<Note> Strings()
    {
        foreach (var (start, bar) in Bars())
            for (var i = 0; i < 8; i++) yield return Note.Of("pluck", bar.Root + 12 + bar.Chord[up[i]], start + half * i + Late(), half * 1.9, i == 0 ? 0.17 : 0.10 + 0.03 * hand.NextDouble());
    }

    IEnumerable<Note> Shaker()
    {
        foreach (var (start, _) in Bars())
            for (var i = 0; i < 8; i++) yield return Note.Of("noise", "6500>7500", start + half * (i % 2 == 1 ? i + 0.06 : i), 0.05, i % 2 == 1 ? 0.030 : 0.014);
    }

    IEnumerable<(double Start, Bar Bar)> Bars() => bars.Select((bar, i) => (i * beat * 4, bar));

    // Nobody plays quite on the beat.
    double Late() => hand.NextDouble() * 0.011;
}
