namespace Peekarium;

/// <summary>The rim of a hollow without its ground.</summary>
public sealed record RimSurface(float Corner) : Surface
{
    public override int Margin => 4;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var box = SKRect.Create(size);
        canvas.Hollow(box, Corner, Corner * 0.35f, 0.2f);
        canvas.Line(box, Corner, 9);
    }
}
