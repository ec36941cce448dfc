using System.Text;

namespace Peekarium;

/// <summary>A table of texts by key, as the build packs it.</summary>
public static class LanguageTextAsset
{
    /// <summary>Adds the table's texts to the map, a later one in place of an earlier. Tables of a newer form add nothing.</summary>
    public static void Reader(byte[] table, IDictionary<string, string?> map)
    {
        using var reader = new BinaryReader(new MemoryStream(table));
        var head = reader.ReadUInt32();
        var version = reader.ReadUInt32();
        if (head != 0x41544C51) throw new BadLanguageTextAsset();
        if (version >= 2) return;
        while (reader.BaseStream.Position < reader.BaseStream.Length)
        {
            var flag = reader.ReadByte();
            var keyLength = reader.ReadByte();
            var code = reader.ReadUInt16();
            if (flag != 0) continue;
            var key = Text(keyLength);
            map[key] = code == 0 ? null : Text(code - 1);
        }

        string Text(int length)
        {
            var bytes = reader.ReadBytes(length);
            return bytes.Length == length ? Encoding.UTF8.GetString(bytes) : throw new EndOfStreamException();
        }
    }
}

public sealed class BadLanguageTextAsset() : Exception("LanguageTextAsset not supported.");
