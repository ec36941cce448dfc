namespace Peekarium;

public sealed record StampSurface : Surface
{
    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var box = SKRect.Create(size);
        canvas.Fill(box, 26, SheetSurface.Paper.WithAlpha(225));
        using var paint = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 11, ColorF = Stamp.Red.ToSkia() };
        canvas.DrawRoundRect(box, 26, 26, paint);
        paint.StrokeWidth = 4;
        canvas.DrawRoundRect(SKRect.Inflate(box, -16, -16), 14, 14, paint);
    }
}
