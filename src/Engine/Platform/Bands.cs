namespace Peekarium.Engine;

/// <summary>Draws a recorded picture without a graphics card: every core plays it into rows of its own.</summary>
public static class Bands
{
    public static void Draw(SKPicture picture, IntPtr pixels, int width, int height, int pitch)
    {
        var bands = Environment.ProcessorCount * 2;
        Parallel.For(0, bands, band =>
        {
            var (top, bottom) = (height * band / bands, height * (band + 1) / bands);
            if (top == bottom) return;
            using var part = SKSurface.Create(new SKImageInfo(width, bottom - top, SKColorType.Bgra8888, SKAlphaType.Premul), pixels + top * pitch, pitch);
            part.Canvas.Translate(0, -top);
            part.Canvas.DrawPicture(picture);
        });
    }
}
