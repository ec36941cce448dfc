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

/// <summary>A window's name on a ribbon, across the upper edge of its parent. The ribbon reaches beyond the text on all sides.</summary>
public class Title : Heading
{
    static readonly Vector2 rim = new(64, 14);

    Surface ribbon = new RibbonSurface(Palette.Red);
    Sprite? drawn;

    public Title(string name, string? key = null, float width = 620) : base(name, key, 60)
    {
        Wraps = false;
        Size = new Vector2(width, 116) - 2 * rim;
        Anchor = new(0.5f, 1);
        AnchoredPosition = new(0, 4);
    }

    public Hue Hue
    {
        set
        {
            (ribbon, drawn) = (new RibbonSurface(value), null);
            Changed();
        }
    }

    protected override void OnResize()
    {
        base.OnResize();
        drawn = null;
    }

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        var size = Size + 2 * rim;
        canvas.Translate(-rim.X, -rim.Y);
        (drawn ??= ribbon.Picture(size)).Draw(canvas, size, Stage!.Paint(alpha));
        canvas.Translate(rim.X, rim.Y);
        base.Draw(canvas, alpha);
    }
}
