using SkiaSharp;

namespace Peekarium.Content;

/// <summary>Pictures as the bytes of a file. Readers go by these, whatever the file is called.</summary>
static class WebP
{
    /// <summary>A scene, or a part of one.</summary>
    public static byte[] Packed(this SKImage image) => Bytes(image, SKWebpEncoderCompression.Lossy, 90);

    /// <summary>What stands over the scenes with sharp edges: each pixel stays as it is.</summary>
    public static byte[] Exact(this SKImage image) => Bytes(image, SKWebpEncoderCompression.Lossless, 75);

    static byte[] Bytes(SKImage image, SKWebpEncoderCompression way, float quality)
    {
        using var pixels = image.PeekPixels();
        using var data = pixels.Encode(new SKWebpEncoderOptions(way, quality))!;
        return data.ToArray();
    }
}
