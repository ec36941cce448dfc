namespace Peekarium.Engine;

/// <summary>A picture, or a plain rectangle in its colour where it has none.</summary>
public class Image : Node
{
    Sprite? sprite;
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
    public Color Tint { get => tint; set { tint = value; Changed(); } }

    /// <summary>The share that is drawn, 0 to 1.</summary>
    public float Fill { get => fill; set { fill = value; Changed(); } }

    /// <summary>0 in colour, 1 grey.</summary>
    public float Gray { get => gray; set { gray = value; Changed(); } }

    public void ToNaturalSize()
    {
        if (sprite is not null) Size = sprite.Size;
    }

    protected override bool Draws => true;

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        var size = Size;
        using var paint = new SKPaint { ColorF = tint.ToSkia(alpha) };
        if (sprite is null) canvas.DrawRect(0, 0, size.X, size.Y, paint);
        else canvas.DrawImage(sprite.Texture, sprite.Source, new SKRect(0, 0, size.X, size.Y), new SKSamplingOptions(SKFilterMode.Linear), paint);
    }
}
