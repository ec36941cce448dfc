using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace Peekarium.Engine;

/// <summary>One sound: a WAV file of 16 bit samples, 44.1 kHz, mono or stereo. Read-only and shared by all stages.</summary>
public sealed class SoundClip
{
    public const int Rate = 44100;

    readonly ReadOnlyMemory<byte> data;

    SoundClip(string name, int channels, ReadOnlyMemory<byte> data)
    {
        (Name, Channels, this.data) = (name, channels, data);
        Length = data.Length / (2 * channels);
    }

    public string Name { get; }
    public int Channels { get; }

    /// <summary>How many samples each channel has.</summary>
    public int Length { get; }

    public ReadOnlySpan<short> Samples => MemoryMarshal.Cast<byte, short>(data.Span);

    /// <summary>The sound in a file's bytes, or null where they hold none that can be played.</summary>
    public static SoundClip? Read(string name, byte[] wav)
    {
        if (wav.Length < 12 || !wav.AsSpan(0, 4).SequenceEqual("RIFF"u8) || !wav.AsSpan(8, 4).SequenceEqual("WAVE"u8)) return null;
        var channels = 0;
        for (var at = 12; at + 8 <= wav.Length;)
        {
            var kind = wav.AsSpan(at, 4);
            var body = wav.AsMemory(at + 8);
            var length = (int)Math.Min(BinaryPrimitives.ReadUInt32LittleEndian(wav.AsSpan(at + 4)), (uint)body.Length);
            if (kind.SequenceEqual("fmt "u8) && length >= 16)
            {
                var format = MemoryMarshal.Cast<byte, ushort>(body.Span);
                if (format is not [1, 1 or 2, Rate, 0, _, _, _, 16, ..]) return null;
                channels = format[1];
            }
            if (kind.SequenceEqual("data"u8) && channels > 0)
                return length >= 2 * channels ? new(name, channels, body[..(length - length % (2 * channels))]) : null;
            at += 8 + length + length % 2;
        }
        return null;
    }

    /// <summary>The bytes of the file that <see cref="Read"/> takes; the samples of the channels take turns.</summary>
    public static byte[] Write(ReadOnlySpan<short> samples, int channels)
    {
        var bytes = MemoryMarshal.AsBytes(samples);
        using var stream = new MemoryStream(44 + bytes.Length);
        using var writer = new BinaryWriter(stream);
        writer.Write("RIFF"u8);
        writer.Write(36 + bytes.Length);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)channels);
        writer.Write(Rate);
        writer.Write(Rate * 2 * channels);
        writer.Write((short)(2 * channels));
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(bytes.Length);
        writer.Write(bytes);
        return stream.ToArray();
    }
}
