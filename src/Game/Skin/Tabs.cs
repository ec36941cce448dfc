namespace Peekarium;

/// <summary>One of several pages to choose from: an icon over its name where it is tall, else side by side.</summary>
public class TabButton : KWButton
{
    readonly Hue hue;
    bool selected;

    public TabButton(string name, string? key = null, string? icon = null, Hue? hue = null) : base(name)
    {
        this.hue = hue ?? Palette.Orange;
        Size = new(216, 190);
        if (icon is not null) Icon = Add(new Image("Image", icon));
        Text = Add(new Heading("Text", key, 34));
        Selected = false;
    }

    public Label Text { get; }
    public Image? Icon { get; }

    public bool Selected
    {
        get => selected;
        set
        {
            selected = value;
            Surface = new TabSurface(hue, value);
            InvalidateLayout();
        }
    }

    protected override bool Arranges => true;

    protected override void Arrange()
    {
        if (Icon is null)
        {
            Text.Size = Size - new Vector2(24);
            return;
        }
        var tall = Height > 130;
        if (Text.Text.Length == 0)
        {
            (Icon.Size, Icon.AnchoredPosition) = (new(Height * 0.62f), Vector2.Zero);
            return;
        }
        var size = tall ? Height * 0.52f : Height * 0.7f;
        Icon.Size = new(size);
        Icon.AnchoredPosition = tall ? new(0, Height * 0.12f) : new((size - Width) / 2 + 18, 0);
        Text.Size = tall ? new(Width - 28, 44) : new(Width - size - 40, Height - 16);
        Text.AnchoredPosition = tall ? new(0, -Height * 0.32f) : new(size / 2 + 6, 0);
    }
}

/// <summary>The strip that tabs stand on.</summary>
public class TabBar : Image
{
    protected override bool Solid => true;

    public TabBar(string name, float width = 1080, float height = 190) : base(name)
    {
        Size = new(width, height);
        Surface = new StripSurface(Palette.Brown);
    }
}
