/*
 * Appends values to one growing buffer in the order of the calls, which is the order
 * NativeDataReader must follow. Pack uses a fresh writer for one record; Init lets a writer start
 * over with the same buffer.
 */
using System.Buffers;
using System.Buffers.Binary;
using System.Text;

namespace Peekarium;

/// <summary>Packs a record for the host: little-endian, without gaps. A missing text, list or record has the length -1 or the presence 0.</summary>
public sealed class NativeDataWriter
{
    readonly ArrayBufferWriter<byte> bytes = new();

    /// <summary>
    /// A copy, so later writes or Init don't change an array already handed out.
    /// </summary>
    public byte[] Data => bytes.WrittenSpan.ToArray();
    public void Init() => bytes.ResetWrittenCount();

    /// <summary>
    /// GetSpan only lends room; without Advance the next write would overwrite these bytes.
    /// </summary>
    public void Write(int value) { BinaryPrimitives.WriteInt32LittleEndian(bytes.GetSpan(4), value); bytes.Advance(4); }
    public void Write(long value) { BinaryPrimitives.WriteInt64LittleEndian(bytes.GetSpan(8), value); bytes.Advance(8); }
    public void Write(float value) { BinaryPrimitives.WriteSingleLittleEndian(bytes.GetSpan(4), value); bytes.Advance(4); }
    public void Write(byte value) { bytes.GetSpan(1)[0] = value; bytes.Advance(1); }
    public void Write(bool value) => Write(value ? (byte)1 : (byte)0);

    public void WriteString(string? value)
    {
        if (value is null) { Write(-1); return; }
        var text = Encoding.UTF8.GetBytes(value);
        // The length is in UTF-8 bytes, not characters: "é" writes 2.
        Write(text.Length);
        bytes.Write(text);
    }

    public void WriteIntArray(int[]? values)
    {
        if (values is null) { Write(-1); return; }
        // In bytes, as ReadIntArray divides by 4: three values write 12.
        Write(values.Length * 4);
        foreach (var value in values) Write(value);
    }

    public void WriteNativeData<T>(T? value) where T : class, INativeData
    {
        Write(value is not null);
        value?.Writer(this);
    }

    public void WriteNativeDataArray<T>(T?[]? values) where T : class, INativeData
    {
        if (values is null) { Write(-1); return; }
        // Counts records here, since their sizes may differ.
        Write(values.Length);
        foreach (var value in values) WriteNativeData(value);
    }

    /// <summary>The bytes of one record.</summary>
    public static byte[] Pack(INativeData value)
    {
        var writer = new NativeDataWriter();
        value.Writer(writer);
        return writer.Data;
    }
}
