namespace Peekarium;

/// <summary>Two sides of a duel, with a flash of lightning between them.</summary>
public sealed record DuelSurface : Surface
{
    static readonly float[] bolt = [0.02f, -0.05f, 0.06f, -0.03f, 0.05f, -0.06f, 0.03f];

    public override int Margin => 0;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var box = SKRect.Create(size);
        Side(canvas, box, Palette.Blue, new(size.Width * 0.25f, size.Height * 0.25f));
        using var builder = new SKPathBuilder();
        using var line = new SKPathBuilder();
        builder.MoveTo(size.Width, 0);
        for (var i = 0; i <= bolt.Length; i++)
        {
            var way = i / (float)bolt.Length;
            var at = new SKPoint(size.Width * (0.86f - 0.72f * way + (i < bolt.Length ? bolt[i] : 0)), size.Height * way);
            builder.LineTo(at);
            if (i == 0) line.MoveTo(at);
            else line.LineTo(at);
        }
        builder.LineTo(size.Width, size.Height);
        builder.Close();
        using var right = builder.Detach();
        canvas.Save();
        canvas.ClipPath(right, antialias: true);
        Side(canvas, box, Palette.Red, new(size.Width * 0.75f, size.Height * 0.75f));
        canvas.Restore();
        using var flash = line.Detach();
        using var paint = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeJoin = SKStrokeJoin.Miter, StrokeMiter = 10 };
        foreach (var (width, colour) in new[] { (46f, Palette.Ink), (34f, Palette.Yellow.Base), (14f, Palette.Yellow.Light) })
        {
            (paint.StrokeWidth, paint.Color) = (width, colour);
            canvas.DrawPath(flash, paint);
        }
    }

    static void Side(SKCanvas canvas, SKRect box, Hue hue, SKPoint middle)
    {
        using var light = SKShader.CreateRadialGradient(middle, box.Height * 0.6f, [Palette.Mix(hue.Light, hue.Base, 0.35f), hue.Base, Palette.Mix(hue.Base, hue.Shade, 0.75f)], [0, 0.45f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = light };
        canvas.DrawRect(box, paint);
        (paint.Shader, paint.Color) = (null, SKColors.White.WithAlpha(20));
        for (var row = 0; row * 52 < box.Height; row++)
            for (var column = 0; column * 52 < box.Width + 52; column++)
                canvas.DrawCircle(column * 52 + row % 2 * 26, row * 52, 4 + 9 * row * 52 / box.Height, paint);
    }
}
