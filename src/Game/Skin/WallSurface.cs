namespace Peekarium;

/// <summary>The menu's wallpaper: warm stripes with small things of the game on them.</summary>
public sealed record WallSurface : Surface
{
    static readonly SKColor paper = SKColor.Parse("#BFE4DA"), stripe = SKColor.Parse("#B2DCD1"), print = SKColor.Parse("#A3D2C6");
    const float Step = 180;

    public override int Margin => 0;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        canvas.Clear(paper);
        using var paint = new SKPaint { IsAntialias = true, Color = stripe };
        for (var x = 0f; x < size.Width; x += Step) canvas.DrawRect(x, 0, Step / 2, size.Height, paint);
        (paint.Color, paint.Style, paint.StrokeWidth, paint.StrokeCap) = (print, SKPaintStyle.Stroke, 9, SKStrokeCap.Round);
        for (var row = 0; row * Step < size.Height + Step; row++)
        {
            for (var column = 0; column * Step < size.Width + Step; column++)
            {
                var at = new SKPoint((column + 0.25f) * Step, (row + (column % 2 == 0 ? 0.2f : 0.7f)) * Step);
                if ((row + column) % 3 == 0) Glass(canvas, at, paint);
                else Star(canvas, at, paint, 26);
            }
        }
    }

    static void Glass(SKCanvas canvas, SKPoint at, SKPaint paint)
    {
        canvas.DrawCircle(at.X - 6, at.Y - 6, 22, paint);
        canvas.DrawLine(at.X + 11, at.Y + 11, at.X + 28, at.Y + 28, paint);
    }

    static void Star(SKCanvas canvas, SKPoint at, SKPaint paint, float radius)
    {
        using var builder = new SKPathBuilder();
        for (var i = 0; i < 10; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 5);
            var reach = i % 2 == 0 ? radius : radius * 0.5f;
            var point = new SKPoint(at.X + sin * reach, at.Y - cos * reach);
            if (i == 0) builder.MoveTo(point);
            else builder.LineTo(point);
        }
        builder.Close();
        using var star = builder.Detach();
        canvas.DrawPath(star, paint);
    }
}
