namespace Peekarium;

/// <summary>White letters with a line of ink round them, for what stands on a colour.</summary>
public class Heading : Label
{
    public Heading(string name, string? key = null, float fontSize = 48) : base(name, key)
    {
        (Look, FontSize, SmallestSize) = (TextLook.Heading, fontSize, fontSize * 0.5f);
        (Tint, Outline) = (Color.White, fontSize * 0.12f);
    }
}

/// <summary>A window's name on a ribbon, across the upper edge of its parent.</summary>
public class Title : Heading
{
    Surface ribbon = new RibbonSurface(Palette.Red);
    Sprite? drawn;

    public Title(string name, string? key = null, float width = 620) : base(name, key, 60)
    {
        Size = new(width, 116);
        Anchor = new(0.5f, 1);
        AnchoredPosition = new(0, 4);
    }

    public Hue Hue { init => ribbon = new RibbonSurface(value); }

    protected override bool Draws => true;

    protected override void OnResize()
    {
        base.OnResize();
        drawn = null;
    }

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        (drawn ??= ribbon.Picture(Size)).Draw(canvas, Size, Stage!.Paint(alpha));
        base.Draw(canvas, alpha);
    }
}
