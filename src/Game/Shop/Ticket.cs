namespace Peekarium;

/// <summary>A coupon: notched at a share of its width, with a line of holes to tear along.</summary>
public sealed record TicketSurface(Hue Hue, float Tear = 0.34f) : Surface
{
    const float Notch = 26;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var box = SKRect.Create(size);
        var x = size.Width * Tear;
        using var whole = new SKPathBuilder();
        whole.AddRoundRect(new SKRoundRect(box, 36));
        using var notches = new SKPathBuilder();
        notches.AddCircle(x, 0, Notch);
        notches.AddCircle(x, size.Height, Notch);
        using var paper = whole.Detach();
        using var holes = notches.Detach();
        using var shape = paper.Op(holes, SKPathOp.Difference);
        using var paint = new SKPaint { IsAntialias = true, Color = Palette.Ink.WithAlpha(60) };
        canvas.Translate(0, 9);
        canvas.DrawPath(shape, paint);
        canvas.Translate(0, -9);
        canvas.Save();
        canvas.ClipPath(shape, antialias: true);
        canvas.Raised(box, 36, Hue, 7);
        paint.Color = SKColors.White.WithAlpha(70);
        canvas.DrawRect(0, 0, x, size.Height, paint);
        canvas.Restore();
        (paint.Style, paint.Color, paint.StrokeWidth) = (SKPaintStyle.Stroke, Palette.Ink, 5);
        canvas.DrawPath(shape, paint);
        using var dashes = SKPathEffect.CreateDash([3, 22], 0);
        (paint.PathEffect, paint.StrokeWidth, paint.StrokeCap, paint.Color) = (dashes, 8, SKStrokeCap.Round, Palette.Ink.WithAlpha(150));
        canvas.DrawLine(x, Notch + 20, x, size.Height - Notch - 14, paint);
    }
}
