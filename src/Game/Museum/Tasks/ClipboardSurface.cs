namespace Peekarium;

/// <summary>A clipboard with a sheet of paper.</summary>
public sealed record ClipboardSurface : Surface
{
    public override int Margin => 40;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var box = SKRect.Create(size);
        canvas.Shadow(box, 54, 14, 0.3f);
        canvas.Raised(box, 54, Palette.Brown, 9);
        canvas.Translate(44, 64);
        new SheetSurface().Draw(canvas, new(size.Width - 88, size.Height - 108));
    }
}
