namespace Peekarium;

/// <summary>A player's picture in a round frame.</summary>
public sealed class Portrait : KWButton
{
    readonly Image head;

    public Portrait(string name, float size, Hue? frame = null) : base(name)
    {
        (Size, Frame) = (new(size), frame ?? Palette.White);
        head = Add(new Image("head") { Hits = false, Active = false, AnchorMin = new(0.05f), AnchorMax = new(0.95f) });
    }

    public Hue Frame { set => Surface = new CoinSurface(value); }

    public void Show(int index, bool gray = false) => Show(SpriteManager.I.GetHead(index, gray));
    public void Show(Sprite? face) => (head.Sprite, head.Active) = (face, true);
}

/// <summary>A round raised piece of one hue.</summary>
public sealed record CoinSurface(Hue Hue) : Surface
{
    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var box = SKRect.Create(size);
        canvas.Shadow(box, size.Width / 2, 8, 0.28f);
        canvas.Raised(box, size.Width / 2, Hue, 6);
    }
}
