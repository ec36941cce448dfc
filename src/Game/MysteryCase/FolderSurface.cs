namespace Peekarium;

/// <summary>A folder of brown card with a tab for its name.</summary>
public sealed record FolderSurface(float Tab = 520) : Surface
{
    static readonly Hue card = new("folder", SKColor.Parse("#F6D79A"), SKColor.Parse("#E9BE74"), SKColor.Parse("#C08F49"));
    const float Height = 96;

    public override int Margin => 40;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var tab = new SKRect(30, 0, 30 + Tab, Height + 40);
        var box = new SKRect(0, Height, size.Width, size.Height);
        canvas.Shadow(box, 28, 14, 0.32f);
        canvas.Raised(tab, 28, card, 6);
        canvas.Raised(box, 28, card, 8);
        canvas.Save();
        canvas.ClipRect(new(34, Height - 4, 26 + Tab, Height + 12));
        canvas.Face(new(30, Height - 4, 30 + Tab, Height + 200), 0, card);
        canvas.Restore();
    }
}
