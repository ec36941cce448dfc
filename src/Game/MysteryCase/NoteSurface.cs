namespace Peekarium;

/// <summary>A sheet with lines, torn off a block.</summary>
public sealed record NoteSurface : Surface
{
    public override int Margin => 24;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var box = SKRect.Create(size);
        canvas.Shadow(box, 12, 10, 0.3f);
        canvas.Fill(box, 12, SKColor.Parse("#FFF8DC"));
        using var paint = new SKPaint { IsAntialias = true, Color = SKColor.Parse("#CFE0EA"), StrokeWidth = 4 };
        for (var y = 56f; y < size.Height - 10; y += 56) canvas.DrawLine(6, y, size.Width - 6, y, paint);
        paint.Color = SKColor.Parse("#F3A7A0");
        canvas.DrawLine(134, 4, 134, size.Height - 4, paint);
        canvas.Line(box, 12, 4);
    }
}
