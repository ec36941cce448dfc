/*
 * Fills the surface with one colour, rules the joints over it row by row, and last draws darker
 * lines down both sides so that they cover the joints there.
 */
namespace Peekarium;

/// <summary>The museum's outer wall, of large stones.</summary>
public sealed record StoneSurface : Surface
{
    const float Course = 160, Stone = 220;

    public override int Margin => 0;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = SKColor.Parse("#EBDDC0") };
        canvas.DrawRect(SKRect.Create(size), paint);
        (paint.Color, paint.StrokeWidth) = (SKColor.Parse("#D3BF9B"), 5);
        // Every other row starts half a stone in: joints at 0, 220, 440, then at 110, 330, 550.
        for (var (y, odd) = (0f, false); y < size.Height; (y, odd) = (y + Course, !odd))
        {
            canvas.DrawLine(0, y, size.Width, y, paint);
            for (var x = odd ? Stone / 2 : 0; x < size.Width; x += Stone) canvas.DrawLine(x, y, x, y + Course, paint);
        }
        (paint.Color, paint.StrokeWidth) = (SKColor.Parse("#5C4640"), 5);
        canvas.DrawLine(0, 0, 0, size.Height, paint);
        canvas.DrawLine(size.Width, 0, size.Width, size.Height, paint);
    }
}
