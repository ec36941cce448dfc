using System.Buffers.Binary;
using System.IO.Compression;

namespace Peekarium.Engine;

/// <summary>One sound of 16 bit samples, 44.1 kHz, mono or stereo. Read-only and shared by all stages.</summary>
public sealed class SoundClip
{
    public const int Rate = 44100;
    const int Longest = 10 * 60 * Rate, Head = 8;

    readonly short[] samples;

    SoundClip(string name, int channels, short[] samples) => (Name, Channels, this.samples) = (name, channels, samples);

    public string Name { get; }
    public int Channels { get; }

    /// <summary>How many samples each channel has.</summary>
    public int Length => samples.Length / Channels;

    public ReadOnlySpan<short> Samples => samples;

    /// <summary>The sound in a file's bytes, or null where they hold none that can be played.</summary>
    public static SoundClip? Read(string name, byte[] file)
    {
        if (file.Length <= Head || !file.AsSpan(0, 3).SequenceEqual("SND"u8) || file[3] is not (1 or 2)) return null;
        var (channels, length) = (file[3], BinaryPrimitives.ReadInt32LittleEndian(file.AsSpan(4)));
        if (length is <= 0 or > Longest) return null;
        var turns = new byte[2 * length * channels];
        try
        {
            using var packed = new DeflateStream(new MemoryStream(file, Head, file.Length - Head), CompressionMode.Decompress);
            packed.ReadExactly(turns);
        }
        catch (Exception e) when (e is InvalidDataException or EndOfStreamException)
        {
            return null;
        }
        var samples = new short[length * channels];
        for (var channel = 0; channel < channels; channel++)
        {
            var (last, slope) = (0, 0);
            for (var (i, at) = (channel * length, channel); at < samples.Length; i++, at += channels)
            {
                var turn = turns[i] << 8 | turns[i + samples.Length];
                slope += turn >> 1 ^ -(turn & 1);
                last += slope;
                samples[at] = (short)(channel == 0 ? last : last + samples[at - 1]);
            }
        }
        return new(name, channels, samples);
    }

    /// <summary>The bytes of the file that <see cref="Read"/> takes; the samples of the channels take turns.</summary>
    public static byte[] Write(ReadOnlySpan<short> samples, int channels)
    {
        // A wave goes on as it went: only how it turns is kept, of a second channel only how it differs. Nothing is lost, and it packs to less than half.
        var turns = new byte[2 * samples.Length];
        var length = samples.Length / channels;
        for (var channel = 0; channel < channels; channel++)
        {
            var (last, slope) = (0, 0);
            for (var (i, at) = (channel * length, channel); at < samples.Length; i++, at += channels)
            {
                var value = channel == 0 ? samples[at] : samples[at] - samples[at - 1];
                var turn = (short)(value - last - slope);
                (slope, last) = (value - last, value);
                var folded = turn << 1 ^ turn >> 15;   // small ones are small on either side of 0
                (turns[i], turns[i + samples.Length]) = ((byte)(folded >> 8), (byte)folded);
            }
        }
        using var file = new MemoryStream();
        file.Write([(byte)'S', (byte)'N', (byte)'D', (byte)channels, .. BitConverter.GetBytes(length)]);
        using (var packed = new DeflateStream(file, CompressionLevel.Optimal, leaveOpen: true)) packed.Write(turns);
        return file.ToArray();
    }
}
