namespace Peekarium;

/// <summary>A thing that is given, won or sold, and how many of it at its lower right corner.</summary>
public class ItemTile : KWButton
{
    readonly Image icon;
    readonly Label num;

    public ItemTile(string name, float size, Surface? ground = null) : base(name)
    {
        (Size, Surface, Hits) = (new(size), ground ?? new PaperSurface(), false);
        Children =
        [
            icon = new Image("icon") { Size = new(size * 0.76f), Hits = false },
            num = new Heading("num", fontSize: 24 + size * 0.13f) { Size = new(110, 60), Anchor = new(1, 0), AnchoredPosition = new(-34, 18) },
        ];
    }

    /// <param name="count">Nothing where it isn't counted.</param>
    public void Show(Sprite? picture, string count) => (icon.Sprite, num.Text) = (picture, count.Length > 0 ? $"x{count}" : "");
}
