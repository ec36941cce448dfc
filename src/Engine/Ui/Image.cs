namespace Peekarium.Engine;

/// <summary>A picture, or a plain rectangle in its colour where it has none.</summary>
public class Image : Node
{
    Sprite? sprite, drawn;
    Surface? surface;
    Color tint = Color.White;
    float fill = 1, gray;

    public Image(string name, string? picture = null) : base(name)
    {
        Hits = true;
        if (picture is null) return;
        sprite = Stage.Now.Resources.Sprite(picture);
        ToNaturalSize();
    }

    public Sprite? Sprite { get => sprite; set { sprite = value; Changed(); } }

    /// <summary>What is drawn to its size while it has no sprite.</summary>
    public Surface? Surface
    {
        get => surface;
        set
        {
            if (surface == value) return;
            (surface, drawn) = (value, null);
            Changed();
        }
    }

    public Color Tint { get => tint; set { tint = value; Changed(); } }

    /// <summary>The share that is drawn, 0 to 1.</summary>
    public float Fill { get => fill; set { fill = value; Changed(); } }

    /// <summary>0 in colour, 1 grey.</summary>
    public float Gray { get => gray; set { gray = value; Changed(); } }

    /// <summary>How far the picture has run on, in its own widths and heights; what leaves at one side comes in at the other.</summary>
    public Vector2 TextureOffset { get; set { field = value; Changed(); } }

    public void ToNaturalSize()
    {
        if (sprite is not null) Size = sprite.Size;
    }

    protected override bool Draws => true;

    protected override void OnResize() => drawn = null;

    Sprite? Look => sprite ?? (drawn ??= surface?.Picture(Size));

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        var size = Size;
        using var paint = new SKPaint { ColorF = tint.ToSkia(alpha) };
        if (Look is not { } shown)
        {
            canvas.DrawRect(0, 0, size.X, size.Y, paint);
            return;
        }
        var bleed = shown.Bleed;
        var place = new SKRect(-bleed.Left, -bleed.Top, size.X + bleed.Right, size.Y + bleed.Bottom);
        canvas.DrawImage(shown.Texture, shown.Source, place, new SKSamplingOptions(SKFilterMode.Linear), paint);
    }
}
