namespace Peekarium;

/// <summary>Says that something new waits here, at the upper right corner of its parent.</summary>
public class RedDot : Image
{
    public RedDot(string name, float size = 34) : base(name)
    {
        Size = new(size);
        Surface = new DotSurface(Palette.Red);
        Anchor = Vector2.One;
        AnchoredPosition = new(-size * 0.3f, -size * 0.3f);
    }
}

/// <summary>How many there are of something, at the lower right corner of its parent.</summary>
public class CountBadge : Image
{
    int count;

    public CountBadge(string name, Hue? hue = null) : base(name)
    {
        Size = new(56, 50);
        Surface = new DotSurface(hue ?? Palette.Red);
        Anchor = new(1, 0);
        AnchoredPosition = new(-14, 14);
        Text = Add(new Heading("Text", fontSize: 32));
        Text.Stretch(4, 0, 4);
        Count = 0;
    }

    public Label Text { get; }

    public int Count
    {
        get => count;
        set
        {
            count = value;
            Text.Text = $"{value}";
            Width = 40 + 16 * Text.Text.Length;
        }
    }
}

/// <summary>An amount that the player owns: an icon, and the number on a dark strip.</summary>
public class CountPill : Pill
{
    public CountPill(string name, string icon, float width = 240) : base(name, width)
    {
        Icon = Add(new Image("icon", icon) { Size = new(88), Anchor = new(0, 0.5f) });
        Icon.X = 20;
        Text = Add(new Heading("Text", fontSize: 40));
        Text.Stretch(66, 0, 24);
    }

    public Image Icon { get; }
    public Label Text { get; }
}
