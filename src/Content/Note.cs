using System.Globalization;

namespace Peekarium.Content;

/// <summary>One sound of an instrument: pitches in Hz, times in seconds. Its pitch glides from one to the other.</summary>
readonly record struct Note(string Voice, double From, double To, double Start, double Length, double Loudness)
{
    static readonly string[] names = ["C", "C#", "D", "D#", "E", "F", "F#", "G", "G#", "A", "A#", "B"];

    /// <summary>"C#5", "880", or "520>1180" for a glide.</summary>
    public static Note Of(string voice, string pitch, double start, double length, double loudness)
    {
        var ends = pitch.Split('>');
        return new(voice, Hertz(ends[0]), Hertz(ends[^1]), start, length, loudness);
    }

    /// <summary>By the number of its key: 60 is the middle C.</summary>
    public static Note Of(string voice, int key, double start, double length, double loudness)
    {
        var hertz = 440 * Math.Pow(2, (key - 69) / 12.0);
        return new(voice, hertz, hertz, start, length, loudness);
    }

    /// <summary>The key of "C4" is 60.</summary>
    public static int Key(string name)
    {
        var octave = name.AsSpan().IndexOfAnyInRange('0', '9');
        var step = octave < 1 ? -1 : Array.IndexOf(names, name[..octave]);
        return step >= 0 && int.TryParse(name.AsSpan(octave), out var number) ? 12 * (number + 1) + step : throw new FormatException($"'{name}' is no note.");
    }

    static double Hertz(string pitch) => char.IsDigit(pitch[0]) ? double.Parse(pitch, CultureInfo.InvariantCulture) : Of("", Key(pitch), 0, 0, 0).From;
}
