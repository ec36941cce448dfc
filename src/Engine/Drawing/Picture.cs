using System.Runtime.InteropServices;

namespace Peekarium.Engine;

/// <summary>Pictures from the bytes of a file: BMP, JPEG, PNG or WebP.</summary>
public static class Picture
{
    const int LargestSide = 8192;

    /// <summary>The pixels, ready to be drawn; InvalidDataException where there are none. Takes its time: not for the game's thread.</summary>
    public static SKImage Decode(byte[] file)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data) ?? throw new InvalidDataException("These bytes are no picture.");
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKImageInfo.PlatformColorType, codec.Info.IsOpaque ? SKAlphaType.Opaque : SKAlphaType.Premul);
        if (info.Width > LargestSide || info.Height > LargestSide) throw new InvalidDataException($"A picture of {info.Width} x {info.Height} is too large.");

        // The collector doesn't see the pixels by itself, and nobody else frees a picture that windows share.
        var size = info.BytesSize64;
        var pixels = Marshal.AllocHGlobal((nint)size);
        GC.AddMemoryPressure(size);
        var image = SKImage.FromPixels(new SKPixmap(info, pixels), (memory, _) => Free(memory, size));
        var result = codec.GetPixels(info, pixels);
        if (result == SKCodecResult.Success) return image;
        image.Dispose();
        throw new InvalidDataException($"The picture can't be decoded: {result}.");
    }

    /// <summary>The part of a picture that is not empty.</summary>
    public static SKRectI Seen(SKImage image)
    {
        using var pixels = image.PeekPixels();
        var colours = pixels.GetPixelSpan<uint>();
        var (left, top, right, bottom) = (image.Width, image.Height, 0, 0);
        for (var y = 0; y < image.Height; y++)
        {
            var row = colours.Slice(y * pixels.RowBytes / 4, image.Width);
            var first = row.IndexOfAnyExcept(0u);
            if (first < 0) continue;
            (left, right) = (Math.Min(left, first), Math.Max(right, row.LastIndexOfAnyExcept(0u) + 1));
            (top, bottom) = (Math.Min(top, y), y + 1);
        }
        return right > left ? new(left, top, right, bottom) : new(0, 0, 1, 1);
    }

    static void Free(IntPtr pixels, long size)
    {
        Marshal.FreeHGlobal(pixels);
        GC.RemoveMemoryPressure(size);
    }
}
