using Peekarium.Engine;

namespace Peekarium.Content;

/// <summary>Turns notes into samples: struck, plucked, blown and held instruments in a small room.</summary>
static class Synth
{
    const int Rate = SoundClip.Rate;

    // The loudest eighth of a second in dB: effects lie within six of each other, music below them.
    const double Softest = -13, Loudest = -7, Music = -14;

    // So much is left of each sound that music and four effects fit on top of each other.
    const double Share = 0.33;

    readonly record struct Partial(double Ratio, double Loudness, double Decay);

    // What is struck is a few partials that die away.
    static readonly Dictionary<string, Partial[]> struck = new()
    {
        ["marimba"] = [new(1, 1, 0.16), new(3.93, 0.28, 0.045), new(9.2, 0.07, 0.02)],
        ["bell"] = [new(1, 0.8, 0.42), new(2, 0.30, 0.30), new(3.01, 0.16, 0.18), new(5.4, 0.06, 0.08)],
        ["bass"] = [new(1, 1, 0.9), new(2, 0.30, 0.35), new(3, 0.08, 0.15)],
        ["wood"] = [new(1, 1, 0.038), new(2.4, 0.40, 0.020), new(4.6, 0.12, 0.010)],
        ["drum"] = [new(1, 1, 0.13), new(1.59, 0.45, 0.07), new(2.3, 0.20, 0.04)],
        ["pan"] = [new(1, 0.7, 0.24), new(1.007, 0.4, 0.24), new(2.76, 0.28, 0.10), new(5.4, 0.10, 0.04)],
        ["glass"] = [new(1, 0.9, 0.55), new(2.32, 0.16, 0.22), new(4.25, 0.07, 0.08)],
    };

    // Seconds that a voice sounds on after its note.
    static readonly Dictionary<string, double> tails = new()
    {
        ["marimba"] = 0.5,
        ["bell"] = 1.2,
        ["bass"] = 0.3,
        ["wood"] = 0.15,
        ["drum"] = 0.5,
        ["pan"] = 0.9,
        ["glass"] = 1.2,
        ["pluck"] = 0.6,
        ["pad"] = 1.4,
        ["flute"] = 0.05,
        ["reed"] = 0.05,
        ["noise"] = 0,
        ["roll"] = 0,
    };

    public static bool Knows(string voice) => tails.ContainsKey(voice);

    /// <summary>A short sound in one channel.</summary>
    public static byte[] Effect(IReadOnlyList<Note> notes, int seed)
    {
        var rest = notes.Any(note => tails[note.Voice] > 0.5) ? 0.7 : 0.25;
        var dry = new float[(int)((notes.Max(note => note.Start + note.Length) + rest) * Rate)];
        Play(notes, dry, seed, loop: false);
        var wet = Room(dry, 0.10f, 0, loop: false);
        var fade = (int)(rest * Rate / 2);
        for (var i = 0; i < fade; i++) wet[^(i + 1)] *= (float)i / fade;
        return Finish(Softest, Loudest, wet);
    }

    /// <summary>A tune in stereo whose end rings into its start. Its parts are made side by side.</summary>
    public static byte[] Tune(IReadOnlyList<IReadOnlyList<Note>> parts, double seconds)
    {
        var length = (int)(seconds * Rate);
        var voices = parts.AsParallel().AsOrdered().Select((notes, i) =>
        {
            var voice = new float[length];
            Play(notes, voice, i + 1, loop: true);
            return voice;
        }).ToArray();
        var dry = new float[length];
        foreach (var voice in voices)
            for (var i = 0; i < length; i++) dry[i] += voice[i];
        var sides = new float[2][];
        Parallel.For(0, 2, side => sides[side] = Room(dry, 0.22f, side, loop: true));
        return Finish(Music, Music, sides);
    }

    static void Play(IEnumerable<Note> notes, float[] samples, int seed, bool loop)
    {
        var random = new Random(seed);
        foreach (var note in notes)
        {
            var start = (int)(note.Start * Rate);
            var count = (int)((note.Length + tails[note.Voice]) * Rate);
            var voice = Voice(note, count, random);
            for (var i = 0; i < count; i++)
            {
                var at = start + i;
                if (loop) at %= samples.Length;
                else if (at >= samples.Length) break;
                samples[at] += (float)(voice(i) * note.Loudness);
            }
        }
    }

    /// <summary>Gives the samples of a note, asked one after another.</summary>
    static Func<int, double> Voice(Note note, int count, Random random) => note.Voice switch
    {
        "pluck" => Pluck(note, random),
        "noise" => Air(note, random),
        "roll" => Roll(note, random),
        "pad" => Held(note, 0.7, 1.4, phase => 0.4 * (Math.Sin(phase) + 0.5 * Math.Sin(phase * 1.004 + 1) + 0.5 * Math.Sin(phase * 0.996 + 2) + 0.22 * Math.Sin(2 * phase) + 0.08 * Math.Sin(3.003 * phase))),
        "flute" => Held(note, 0.03, 0.05, phase => Math.Sin(phase) + 0.18 * Math.Sin(2 * phase) + 0.08 * Math.Sin(3 * phase), vibrato: 0.25),
        "reed" => Held(note, 0.008, 0.05, phase => 0.6 * (Math.Sin(phase) + 0.45 * Math.Sin(2 * phase) + 0.33 * Math.Sin(3 * phase) + 0.2 * Math.Sin(4 * phase) + 0.12 * Math.Sin(5 * phase))),
        _ => Struck(note, count),
    };

    static double Glide(Note note, double time) => note.From + (note.To - note.From) * Math.Min(1, time / note.Length);

    static Func<int, double> Struck(Note note, int count)
    {
        var partials = struck[note.Voice].Where(partial => note.From * partial.Ratio < 16000).ToArray();
        double phase = 0;
        return i =>
        {
            var time = (double)i / Rate;
            phase += 2 * Math.PI * Glide(note, time) / Rate;
            double sum = 0;
            foreach (var (ratio, loudness, decay) in partials) sum += loudness * Math.Exp(-time / decay) * Math.Sin(phase * ratio);
            return sum * 0.6 * Math.Min(1, time / 0.0015) * Math.Min(1, (count - i) / (0.05 * Rate));
        };
    }

    static Func<int, double> Held(Note note, double attack, double release, Func<double, double> wave, double vibrato = 0)
    {
        double phase = 0;
        return i =>
        {
            var time = (double)i / Rate;
            phase += 2 * Math.PI * Glide(note, time) / Rate;
            var trembling = vibrato * Math.Sin(2 * Math.PI * 5.5 * time) * Math.Min(1, time / 0.2);
            var strength = Math.Min(1, time / attack) * (time < note.Length ? 1 : Math.Max(0, 1 - (time - note.Length) / release));
            return wave(phase + trembling) * strength;
        };
    }

    // A string is noise that goes round a delay line; a small filter keeps high notes in tune.
    static Func<int, double> Pluck(Note note, Random random)
    {
        var period = Rate / note.From - 0.5;
        var line = new double[Math.Max(2, (int)(period - 0.2))];
        var part = period - line.Length;
        var bend = (1 - part) / (1 + part);
        double soft = 0, last = 0, before = 0, out1 = 0;
        for (var i = 0; i < line.Length; i++) line[i] = soft += 0.45 * (random.NextDouble() * 2 - 1 - soft);
        var mean = line.Average();
        for (var i = 0; i < line.Length; i++) line[i] -= mean;
        return i =>
        {
            var value = line[i % line.Length];
            var damped = 0.9965 * 0.5 * (value + last);
            out1 = bend * damped + before - bend * out1;
            (last, before, line[i % line.Length]) = (value, damped, out1);
            var release = i < note.Length * Rate ? 1 : Math.Max(0, 1 - (i - note.Length * Rate) / (tails["pluck"] * Rate));
            return value * 1.5 * Math.Min(1, i / 130.0) * release;
        };
    }

    // Air is noise through a narrow band that moves; what hisses above it is taken off once more.
    static Func<int, double> Air(Note note, Random random)
    {
        double low = 0, band = 0, soft = 0;
        return i =>
        {
            var way = i / (note.Length * Rate);
            var width = 2 * Math.Sin(Math.PI * Math.Min(0.24, (note.From + (note.To - note.From) * way) / Rate));
            low += width * band;
            band += width * (random.NextDouble() * 2 - 1 - low - 0.7 * band);
            soft += 0.8 * width * (band - soft);
            return 1.4 * soft * Math.Sin(Math.PI * Math.Sqrt(way));
        };
    }

    // A cat, a ratchet, an alarm clock: small strokes, 24 a second.
    static Func<int, double> Roll(Note note, Random random)
    {
        const int stroke = Rate / 24;
        double phase = 0, strength = 0;
        return i =>
        {
            if (i % stroke == 0) (phase, strength) = (0, 0.6 + 0.4 * random.NextDouble());
            var time = (double)i / Rate;
            phase += 2 * Math.PI * Glide(note, time) / Rate;
            return strength * (Math.Sin(phase) + 0.4 * Math.Sin(2.4 * phase)) * Math.Exp(-(i % stroke) / (0.010 * Rate)) * Math.Sin(Math.PI * Math.Sqrt(Math.Min(1, time / note.Length)));
        };
    }

    static readonly int[][] echoes = [[1557, 1617, 1491, 1422], [1580, 1640, 1514, 1445]];

    /// <summary>The sound and its echo on one side. A loop goes through the room twice: the second time the echo of its end is there.</summary>
    static float[] Room(float[] dry, float wet, int side, bool loop)
    {
        var lines = echoes[side].Select(length => new float[length]).ToArray();
        float[][] smooth = [new float[225], new float[556]];
        var damp = new float[lines.Length];
        var result = new float[dry.Length];
        var at = 0;
        for (var pass = loop ? 2 : 1; pass > 0; pass--)
        {
            for (var i = 0; i < dry.Length; i++, at++)
            {
                float sum = 0;
                for (var k = 0; k < lines.Length; k++)
                {
                    ref var cell = ref lines[k][at % lines[k].Length];
                    sum += cell;
                    damp[k] = cell * 0.7f + damp[k] * 0.3f;
                    cell = dry[i] * 0.25f + damp[k] * 0.80f;
                }
                foreach (var line in smooth)
                {
                    ref var cell = ref line[at % line.Length];
                    var old = cell;
                    cell = sum + old * 0.5f;
                    sum = old - sum * 0.5f;
                }
                result[i] = dry[i] + wet * sum;
            }
        }
        return result;
    }

    static byte[] Finish(double softest, double loudest, params float[][] sides)
    {
        var loudness = Loudness(sides);
        var gain = Math.Pow(10, (Math.Clamp(loudness, softest, loudest) - loudness) / 20);
        var samples = new short[sides[0].Length * sides.Length];
        for (var side = 0; side < sides.Length; side++)
            for (var i = 0; i < sides[side].Length; i++) samples[i * sides.Length + side] = (short)(Math.Tanh(sides[side][i] * gain * Share) * 32000);
        return SoundClip.Write(samples, sides.Length);
    }

    /// <summary>Of the loudest eighth of a second, in dB. Deep tones count less, as in small speakers and in the ear.</summary>
    static double Loudness(float[][] sides)
    {
        const int window = Rate / 8;
        var power = new double[sides[0].Length + window];
        foreach (var side in sides)
        {
            double deep = 0;
            for (var i = 0; i < side.Length; i++)
            {
                deep += 0.02 * (side[i] - deep);
                power[i] += (side[i] - deep) * (side[i] - deep) * 2 / sides.Length;
            }
        }
        double sum = 0, most = 1e-9;
        for (var i = 0; i < power.Length; i++)
        {
            sum += power[i] - (i < window ? 0 : power[i - window]);
            most = Math.Max(most, sum);
        }
        return 10 * Math.Log10(most / window);
    }
}
