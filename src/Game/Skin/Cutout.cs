namespace Peekarium;

/// <summary>Things as stickers: cut out of white paper along their own shape, so that they stand apart on any ground.</summary>
public static class Cutout
{
    const int Margin = 16, Steps = 24;

    /// <summary>Makes one, as large as what is seen of the thing. It takes a moment: make it once for each picture.</summary>
    public static Sprite Of(Sprite thing, float longest, int rim = 9)
    {
        using var seen = Seen(thing, longest);
        using var surface = SKSurface.Create(new SKImageInfo(seen.Width + 2 * (rim + Margin), seen.Height + 2 * (rim + Margin)));
        using var white = SKColorFilter.CreateBlendMode(SKColors.White, SKBlendMode.SrcIn);
        using var shadow = SKImageFilter.CreateDropShadow(0, 6, 3, 3, Palette.Ink.WithAlpha(90));
        using var paper = new SKPaint { ColorFilter = white };
        using var lifted = new SKPaint { ImageFilter = shadow };
        var canvas = surface.Canvas;
        canvas.Translate(Margin + rim, Margin + rim);
        canvas.SaveLayer(lifted);
        for (var i = 0; i < Steps; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / Steps);
            canvas.DrawImage(seen, cos * rim, sin * rim, new SKSamplingOptions(SKFilterMode.Linear), paper);
        }
        canvas.Restore();
        canvas.DrawImage(seen, 0, 0, new SKSamplingOptions(SKFilterMode.Nearest));
        return new(thing.Name, surface.Snapshot()) { Size = new(seen.Width + 2 * rim, seen.Height + 2 * rim), Bleed = new(Margin, Margin, Margin, Margin) };
    }

    /// <summary>One that was made with the content: the margin that its shadow takes is no part of it.</summary>
    public static Sprite Ready(Sprite made) => made.Beyond(Margin);

    // The thing without the free room round it.
    static SKImage Seen(Sprite thing, float longest)
    {
        var (width, height) = (thing.Source.Width, thing.Source.Height);
        using var whole = new SKBitmap(new SKImageInfo(width, height));
        using (var canvas = new SKCanvas(whole)) thing.Draw(canvas, new(width, height));
        var (left, top, right, bottom) = (width, height, 0, 0);
        var pixels = whole.GetPixelSpan();
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
                if (pixels[y * whole.RowBytes + 4 * x + 3] > 40) (left, top, right, bottom) = (Math.Min(left, x), Math.Min(top, y), Math.Max(right, x + 1), Math.Max(bottom, y + 1));
        var scale = longest / Math.Max(right - left, bottom - top);
        using var surface = SKSurface.Create(new SKImageInfo((int)((right - left) * scale), (int)((bottom - top) * scale)));
        surface.Canvas.Scale(scale);
        surface.Canvas.DrawBitmap(whole, -left, -top, new SKSamplingOptions(SKCubicResampler.Mitchell));
        return surface.Snapshot();
    }
}
