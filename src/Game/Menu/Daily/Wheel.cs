namespace Peekarium;

/// <summary>The disc of a wheel of fortune: a slice in its hue for each prize, none of them alike.</summary>
public sealed record WheelSurface(int Slices) : Surface
{
    static readonly Hue[] hues = [Palette.Red, Palette.Yellow, Palette.Teal, Palette.Pink, Palette.Blue, Palette.Orange, Palette.Green, Palette.Purple];

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var middle = new SKPoint(size.Width / 2, size.Height / 2);
        var (radius, turn) = (size.Width / 2, 360f / Slices);
        var box = SKRect.Create(size);
        using var paint = new SKPaint { IsAntialias = true };
        for (var i = 0; i < Slices; i++)
        {
            // The first prize stands left of the top, the last one at it.
            var hue = hues[i % hues.Length];
            using var shader = SKShader.CreateRadialGradient(middle, radius, [SKColors.White, hue.Light, Palette.Mix(hue.Light, hue.Base, 0.75f)], [0, 0.5f, 1], SKShaderTileMode.Clamp);
            using var builder = new SKPathBuilder();
            builder.MoveTo(middle);
            builder.ArcTo(box, -90 - turn * (i + 1.5f), turn, false);
            builder.Close();
            using var slice = builder.Detach();
            (paint.Shader, paint.Style) = (shader, SKPaintStyle.Fill);
            canvas.DrawPath(slice, paint);
            (paint.Shader, paint.Style, paint.Color, paint.StrokeWidth) = (null, SKPaintStyle.Stroke, Palette.Ink, 5);
            canvas.DrawPath(slice, paint);
        }
    }
}

/// <summary>The light on one slice of a wheel, as high as the disc's radius; its tip is at the lower edge.</summary>
public sealed record SliceSurface(int Slices) : Surface
{
    public override int Margin => 0;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var turn = 360f / Slices;
        using var builder = new SKPathBuilder();
        builder.MoveTo(size.Width / 2, size.Height);
        builder.ArcTo(new(size.Width / 2 - size.Height, 0, size.Width / 2 + size.Height, 2 * size.Height), -90 - turn / 2, turn, false);
        builder.Close();
        using var slice = builder.Detach();
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
        canvas.DrawPath(slice, paint);
    }
}

/// <summary>The golden rim round a wheel, open in its middle.</summary>
public sealed record WheelRimSurface(float Width = 62) : Surface
{
    public override int Margin => 34;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var box = SKRect.Create(size);
        using var rim = new SKPathBuilder();
        rim.AddOval(box);
        rim.AddOval(SKRect.Inflate(box, -Width, -Width));
        rim.FillType = SKPathFillType.EvenOdd;
        using var ring = rim.Detach();
        using var paint = new SKPaint { IsAntialias = true };
        using (var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 9))
        {
            (paint.Color, paint.MaskFilter) = (Palette.Ink.WithAlpha(90), blur);
            canvas.Translate(0, 14);
            canvas.DrawPath(ring, paint);
            canvas.Translate(0, -14);
            paint.MaskFilter = null;
        }
        canvas.Save();
        canvas.ClipPath(ring, antialias: true);
        canvas.Raised(box, size.Width / 2, Palette.Yellow, 9);
        canvas.Restore();
        (paint.Style, paint.Color, paint.StrokeWidth) = (SKPaintStyle.Stroke, Palette.Ink, 6);
        canvas.DrawPath(ring, paint);
    }
}

/// <summary>Every other bulb on a wheel's rim. Two of these in turns make it blink.</summary>
public sealed record BulbsSurface(int Count, bool Odd, float Inset = 31) : Surface
{
    public override int Margin => 10;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        using var paint = new SKPaint { IsAntialias = true };
        using var glow = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 8);
        for (var i = Odd ? 1 : 0; i < Count; i += 2)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * (i + 0.5f) / Count);
            var at = new SKPoint(size.Width / 2 + sin * (size.Width / 2 - Inset), size.Height / 2 - cos * (size.Height / 2 - Inset));
            (paint.Color, paint.MaskFilter) = (SKColors.White, glow);
            canvas.DrawCircle(at, 19, paint);
            paint.MaskFilter = null;
            canvas.DrawCircle(at, 13, paint);
        }
    }
}
