namespace Peekarium.Engine;

/// <summary>A named piece of a picture. Read-only and shared by all stages.</summary>
public sealed class Sprite(string name, Task<SKImage> texture, SKRectI source)
{
    public Sprite(string name, SKImage texture) : this(name, texture, new SKRectI(0, 0, texture.Width, texture.Height)) { }
    public Sprite(string name, SKImage texture, SKRectI source) : this(name, Task.FromResult(texture), source) { }

    public string Name { get; } = name;

    /// <summary>The picture that it is cut from. The first to draw it waits until it is decoded.</summary>
    public SKImage Texture => texture.Result;
    public SKRectI Source { get; } = source;

    /// <summary>Its natural size in canvas units.</summary>
    public Vector2 Size { get; init; } = new(source.Width, source.Height);

    /// <summary>The borders that keep their size when it is stretched: left, top, right, bottom, in its own pixels. Empty for none.</summary>
    public SKRectI Borders { get; init; }

    /// <summary>How far the picture reaches beyond the rectangle that it fills, as a shadow does: left, top, right, bottom.</summary>
    public SKRectI Bleed { get; init; }

    /// <summary>Draws it over a rectangle of this size whose upper left corner is the origin.</summary>
    public void Draw(SKCanvas canvas, Vector2 size, float alpha)
    {
        using var paint = new SKPaint { ColorF = new(1, 1, 1, alpha) };
        var place = new SKRect(-Bleed.Left, -Bleed.Top, size.X + Bleed.Right, size.Y + Bleed.Bottom);
        canvas.DrawImage(Texture, Source, place, new SKSamplingOptions(SKFilterMode.Linear), paint);
    }
}
