namespace Peekarium;

/// <summary>Paper that lies on something: a page, a newspaper, a photograph.</summary>
public sealed record SheetSurface(float Radius = 10) : Surface
{
    public static readonly SKColor Paper = SKColor.Parse("#FFFBF1");

    public override int Margin => 24;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var box = SKRect.Create(size);
        canvas.Shadow(box, Radius, 9, 0.28f);
        canvas.Fill(box, Radius, Paper);
        canvas.Line(box, Radius, 4);
    }
}
