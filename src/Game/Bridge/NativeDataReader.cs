/*
 * Walks through a byte array with one cursor: Take checks what is left, moves the cursor and hands
 * out the span, and the typed reads build on it. The overloads with a default look at Left first
 * and leave the cursor alone when too little remains.
 */
using System.Buffers.Binary;
using System.Text;

namespace Peekarium;

/// <summary>Unpacks what <see cref="NativeDataWriter"/> packs. A length beyond the end gives an empty value; a plain number beyond it is an error.</summary>
public sealed class NativeDataReader(byte[]? data)
{
    int at;

    public byte[]? Data => data;
    public bool Null => data is null;

    /// <summary>
    /// A null array counts as nothing left, so plain reads throw and those with a default return
    /// it.
    /// </summary>
    int Left => data is null ? 0 : data.Length - at;

    ReadOnlySpan<byte> Take(int count)
    {
        if (Left < count) throw new EndOfStreamException($"{count} bytes are wanted, {Left} are left.");
        at += count;
        return data.AsSpan(at - count, count);
    }

    public int ReadInt() => BinaryPrimitives.ReadInt32LittleEndian(Take(4));
    public long ReadLong() => BinaryPrimitives.ReadInt64LittleEndian(Take(8));
    public float ReadFloat() => BinaryPrimitives.ReadSingleLittleEndian(Take(4));
    public byte ReadByte() => Take(1)[0];
    public bool ReadBoolean() => ReadByte() != 0;

    public int ReadInt(int defaultVal) => Left < 4 ? defaultVal : ReadInt();
    public byte ReadByte(byte defaultVal) => Left < 1 ? defaultVal : ReadByte();
    public bool ReadBoolean(bool defaultVal) => Left < 1 ? defaultVal : ReadBoolean();

    public byte[]? ReadBytes()
    {
        var count = ReadInt(-1);
        // With a length of 10 and 4 bytes left the result is empty, and the cursor stays just
        // behind the length.
        return count < 0 ? null : count > Left ? [] : Take(count).ToArray();
    }

    public string? ReadString() => ReadBytes() is { } bytes ? Encoding.UTF8.GetString(bytes) : null;

    public int[]? ReadIntArray()
    {
        if (ReadBytes() is not { } bytes) return null;
        // The stored length counts bytes, so 12 gives 3 values; a rest of fewer than 4 bytes is
        // dropped.
        var values = new int[bytes.Length / 4];
        for (var i = 0; i < values.Length; i++) values[i] = BinaryPrimitives.ReadInt32LittleEndian(bytes.AsSpan(i * 4));
        return values;
    }

    public T? ReadNativeData<T>() where T : class, INativeData, new()
    {
        if (!ReadBoolean(false)) return null;
        var value = new T();
        value.Reader(this);
        return value;
    }

    public T?[]? ReadNativeDataArray<T>() where T : class, INativeData, new()
    {
        // Counts records, not bytes, and is checked before the array is allocated.
        var count = ReadInt(-1);
        if (count < 0) return null;
        if (count > Left) return [];   // each has its presence byte at least
        var values = new T?[count];
        for (var i = 0; i < values.Length; i++) values[i] = ReadNativeData<T>();
        return values;
    }
}
