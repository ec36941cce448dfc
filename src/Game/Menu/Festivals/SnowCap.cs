namespace Peekarium;

/// <summary>Snow that has gathered on the upper edge of something.</summary>
public sealed record SnowCapSurface : Surface
{
    static readonly float[] drops = [0.5f, 0.9f, 0.45f, 0.75f, 1, 0.5f, 0.7f, 0.4f, 0.85f, 0.55f];

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var (step, rest) = (size.Width / drops.Length, size.Height * 0.36f);
        using var builder = new SKPathBuilder();
        builder.MoveTo(0, rest);
        builder.CubicTo(size.Width * 0.06f, -8, size.Width * 0.3f, size.Height * 0.16f, size.Width / 2, size.Height * 0.1f);
        builder.CubicTo(size.Width * 0.7f, size.Height * 0.02f, size.Width * 0.94f, -4, size.Width, rest);
        for (var i = drops.Length - 1; i >= 0; i--)
        {
            var (left, low) = (i * step, rest + (size.Height - rest) * drops[i]);
            builder.CubicTo(left + step, low, left, low, left, rest + size.Height * 0.08f);
        }
        builder.Close();
        using var snow = builder.Detach();
        using var paint = new SKPaint { IsAntialias = true, Color = Palette.Ink.WithAlpha(50) };
        canvas.Translate(0, 7);
        canvas.DrawPath(snow, paint);
        canvas.Translate(0, -7);
        using var light = SKShader.CreateLinearGradient(new(0, 0), new(0, size.Height), [SKColors.White, SKColor.Parse("#F1F7FF"), SKColor.Parse("#BBD5F3")], [0, 0.5f, 1], SKShaderTileMode.Clamp);
        (paint.Shader, paint.Color) = (light, SKColors.White);
        canvas.DrawPath(snow, paint);
        (paint.Shader, paint.Color, paint.Style, paint.StrokeWidth, paint.StrokeJoin) = (null, Palette.Ink, SKPaintStyle.Stroke, 5, SKStrokeJoin.Round);
        canvas.DrawPath(snow, paint);
    }
}

/// <summary>Little flags on a string that hangs through.</summary>
public sealed record BuntingSurface(int Flags = 11) : Surface
{
    static readonly Hue[] hues = [Palette.Red, Palette.Yellow, Palette.Teal, Palette.Pink, Palette.Blue, Palette.Orange];

    public override int Margin => 40;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        using var paint = new SKPaint { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round };
        SKPoint At(float way) => new(size.Width * way, size.Height * 2.2f * way * (1 - way));
        for (var i = 0; i < Flags; i++)
        {
            var (left, right) = (At((i + 0.12f) / Flags), At((i + 0.88f) / Flags));
            using var builder = new SKPathBuilder();
            builder.AddPoly([left, right, new((left.X + right.X) / 2, (left.Y + right.Y) / 2 + size.Width / Flags * 0.95f)], true);
            using var flag = builder.Detach();
            var hue = hues[i % hues.Length];
            (paint.Style, paint.Color) = (SKPaintStyle.Fill, hue.Base);
            canvas.DrawPath(flag, paint);
            (paint.Style, paint.Color, paint.StrokeWidth) = (SKPaintStyle.Stroke, Palette.Ink, 5);
            canvas.DrawPath(flag, paint);
        }
        using var line = new SKPathBuilder();
        line.MoveTo(At(0));
        for (var i = 1; i <= 24; i++) line.LineTo(At(i / 24f));
        using var cord = line.Detach();
        (paint.Style, paint.Color, paint.StrokeWidth) = (SKPaintStyle.Stroke, Palette.Ink, 7);
        canvas.DrawPath(cord, paint);
    }
}
