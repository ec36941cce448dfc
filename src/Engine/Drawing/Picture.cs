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

    static void Free(IntPtr pixels, long size)
    {
        Marshal.FreeHGlobal(pixels);
        GC.RemoveMemoryPressure(size);
    }
}
