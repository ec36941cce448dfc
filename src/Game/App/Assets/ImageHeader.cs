/*
 * Recognises BMP, JPEG, PNG and WebP files by their leading bytes and reads the size without
 * decoding the picture. ParserImage sets Type through CheckTypes, then ReadInfo picks the format's
 * reader, which reports through Found; a stream is read block by block until finished is set or
 * the data runs out. Width and Height stay 0 where no size is found. Parser2Sprite and Decode use
 * the type check as a gate before Picture decodes the whole file.
 */
using System.Buffers.Binary;

namespace Peekarium;

public enum ImageTypes { BMP, JPEG, PNG, WEBP, Unknown }

/// <summary>What the first bytes of a picture's file tell: its kind and its size.</summary>
public sealed class ImageHeader
{
    const int Block = 1024, Shortest = 8;

    /// <summary>
    /// Ends the stream loop. Found sets it, and ReadWebpInfo does so even without a result.
    /// </summary>
    bool finished;

    public ImageTypes Type { get; set; } = ImageTypes.Unknown;
    public int Width { get; private set; }
    public int Height { get; private set; }

    public override string ToString() => $"Header[type: {Type}, width: {Width}, height: {Height}]";

    public static ImageHeader ParserImage(byte[] bytes)
    {
        if (bytes is null) throw new ArgumentException("Bitmap must be non-null");
        var header = new ImageHeader { Type = CheckTypes(bytes) };
        header.ReadInfo(bytes);
        return header;
    }

    public static ImageHeader ParserImage(string path)
    {
        if (path is null) throw new ArgumentException("File path must be non-null");
        using var stream = File.OpenRead(path);
        return ParserImage(stream);
    }

    /// <summary>Reads no further than it must.</summary>
    public static ImageHeader ParserImage(Stream stream)
    {
        if (stream is null) throw new ArgumentException("Stream must be non-null");
        var header = new ImageHeader();
        var block = new byte[Block];
        // ReadAtLeast fills the block unless the stream ends, so only the last one is short. A
        // stream of 2050 bytes gives 1024, 1024 and 2, and the 2 end the loop.
        while (!header.finished && stream.ReadAtLeast(block, Block, throwOnEndOfStream: false) is >= Shortest and var count)
        {
            // Only the first block holds the file's start; later ones keep the type found there.
            if (header.Type == ImageTypes.Unknown) header.Type = CheckTypes(block.AsSpan(0, count));
            if (header.Type == ImageTypes.Unknown) break;
            header.ReadInfo(block.AsSpan(0, count));
        }
        return header;
    }

    /// <summary>
    /// The patterns check the length too, so empty or short input ends as Unknown instead of
    /// throwing.
    /// </summary>
    static ImageTypes CheckTypes(ReadOnlySpan<byte> bytes) => bytes switch
    {
        [0xFF, 0xD8, ..] => ImageTypes.JPEG,
        [0x89, 0x50, 0x4E, 0x47, 0x0D, 0x0A, 0x1A, 0x0A, ..] => ImageTypes.PNG,
        [0x42, 0x4D, ..] => ImageTypes.BMP,
        [0x52, 0x49, 0x46, 0x46, _, _, _, _, 0x57, 0x45, 0x42, 0x50, ..] => ImageTypes.WEBP,
        _ => ImageTypes.Unknown,
    };

    void ReadInfo(ReadOnlySpan<byte> bytes)
    {
        // Where a length guard fails, no case runs and the size stays 0.
        switch (Type)
        {
            // The height is widened to long before Math.Abs, which throws for int.MinValue; Found
            // then caps 2147483648 to int.MaxValue.
            case ImageTypes.BMP when bytes.Length >= 27:
                // The height of a picture that begins at its top is negative.
                Found(BinaryPrimitives.ReadInt32LittleEndian(bytes[18..]), Math.Abs((long)BinaryPrimitives.ReadInt32LittleEndian(bytes[22..])));
                break;
            case ImageTypes.JPEG: ReadJpegInfo(bytes); break;
            // Width and height are big-endian and follow the four letters. With at = 12, the width
            // is in bytes 16 to 19 and the height in 20 to 23.
            case ImageTypes.PNG when bytes.IndexOf("IHDR"u8) is >= 0 and var at && at < bytes.Length - 12:
                Found(BinaryPrimitives.ReadInt32BigEndian(bytes[(at + 4)..]), BinaryPrimitives.ReadInt32BigEndian(bytes[(at + 8)..]));
                break;
            case ImageTypes.WEBP: ReadWebpInfo(bytes); break;
        }
    }

    void ReadJpegInfo(ReadOnlySpan<byte> bytes)
    {
        // The last byte read is i + 8, which this bound keeps inside the span.
        for (var i = 0; i < bytes.Length - 9; i++)
        {
            // Seeks a start-of-frame marker. Two bytes of length and one of precision follow it,
            // so the height is at i + 5 and the width at i + 7.
            if (bytes[i] != 0xFF || bytes[i + 1] is not (0xC0 or 0xC1 or 0xC2)) continue;
            Found(BinaryPrimitives.ReadUInt16BigEndian(bytes[(i + 7)..]), BinaryPrimitives.ReadUInt16BigEndian(bytes[(i + 5)..]));
            return;
        }
    }

    void ReadWebpInfo(ReadOnlySpan<byte> bytes)
    {
        // The size stands at the file's start, so later blocks could add nothing.
        finished = true;
        if (bytes.Length < 25) return;
        var kind = bytes[12..16];
        // Both sizes are stored less one, in 14 bits each: the width takes byte 21 and the low 6
        // bits of byte 22, the height the bits after them. Bytes 7F 00 10 00 from 21 on give 127 +
        // 1 = 128 by 16 * 4 + 1 = 65.
        if (kind.SequenceEqual("VP8L"u8)) Found(bytes[21] + (bytes[22] & 63) * 256 + 1, (bytes[22] >> 6) + bytes[23] * 4 + (bytes[24] & 15) * 1024 + 1);
        else if (bytes.Length < 30) return;
        else if (kind.SequenceEqual("VP8 "u8)) Found(bytes[26] + (bytes[27] & 15) * 256, bytes[28] + (bytes[29] & 15) * 256);
        else if (kind.SequenceEqual("VP8X"u8)) Found((BinaryPrimitives.ReadInt32LittleEndian(bytes[23..]) >>> 8) + 1, (BinaryPrimitives.ReadInt32LittleEndian(bytes[26..]) >>> 8) + 1);
    }

    void Found(int width, long height)
    {
        (Width, Height) = (width, (int)Math.Min(height, int.MaxValue));
        finished = true;
    }

    /// <summary>The picture in a file's bytes, or null with a line in the log.</summary>
    public static Sprite? Parser2Sprite(byte[] bytes, string name)
    {
        if (Decode(bytes, name, out var error) is { } sprite) return sprite;
        LogError(error);
        return null;
    }

    /// <summary>Puts it into the list too, for whoever gives up all of them together.</summary>
    public static Sprite? Parser2Sprite(byte[] bytes, List<Sprite> textures, string name)
    {
        var sprite = Parser2Sprite(bytes, name);
        if (sprite is not null) textures.Add(sprite);
        return sprite;
    }

    public static void LogError(string error) => Stage.Now.Log(LogKind.Error, "Kelbo:ImageHeader:Parser2Texture:" + error);

    /// <summary>As <see cref="Parser2Sprite(byte[], string)"/>, for other threads: they have no log.</summary>
    public static Sprite? Decode(byte[] bytes, string name, out string error)
    {
        error = "";
        try
        {
            if (ParserImage(bytes).Type == ImageTypes.Unknown) throw new InvalidDataException("These bytes are no picture.");
            return new(name, Picture.Decode(bytes));
        }
        catch (Exception e)
        {
            // Takes in failures of the check and of the decoding alike, null bytes included, so
            // the caller gets null and a text.
            error = $"{name}: {e.Message}";
            return null;
        }
    }
}
