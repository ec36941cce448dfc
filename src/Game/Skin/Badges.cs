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

    /// <summary>Keeps a dot in step with what it tells of: it looks now, and whenever its event is raised.</summary>
    /// <param name="type">One of the names in <see cref="RedDotHelper"/>.</param>
    public RedDot Follow(Node owner, string type, Func<bool> test)
    {
        Active = test();
        owner.On<RedDotHelper.RedDotEvent>(raised =>
        {
            if (raised.RedDotType == type) Active = test();
        });
        return this;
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

/// <summary>How many the player has of a prop, with a plus that leads to the shop.</summary>
public sealed class PropPill : CountPill
{
    readonly int prop;

    public PropPill(string name, int prop, float width = 240) : base(name, $"Sprites/Atlas/PropIconAtlas/{PropsHelper.GetPropConfig(prop)?.propIcon}", width)
    {
        this.prop = prop;
        Plus = Add(new IconButton("getProp", "plus", Palette.Green) { Size = new(76), Anchor = new(1, 0.5f), Clicked = static () => GameCenterController.I.ShowShopWindow() });
        On<PropChangeEvent>(_ => Count());
    }

    public PushButton Plus { get; }

    /// <summary>Keeps its number: what is won isn't told before it is seen.</summary>
    public bool Waits
    {
        get;
        set
        {
            field = value;
            Count();
        }
    }

    protected override void OnEnable() => Count();

    void Count()
    {
        if (!Waits) Text.Text = $"{PropsHelper.GetProp(prop)}";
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
