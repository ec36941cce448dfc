namespace Peekarium.Engine;

/// <summary>A named piece of a picture. Read-only and shared by all stages.</summary>
public sealed class Sprite(string name, Func<Task<SKImage>> texture, SKRectI source)
{
    readonly SKLattice lattice;
    Sprite? gray;

    public Sprite(string name, SKImage texture) : this(name, texture, new SKRectI(0, 0, texture.Width, texture.Height)) { }
    public Sprite(string name, SKImage texture, SKRectI source) : this(name, Known(texture), source) { }

    static Func<Task<SKImage>> Known(SKImage texture)
    {
        var known = Task.FromResult(texture);
        return () => known;
    }

    public string Name { get; } = name;

    /// <summary>The picture that it is cut from. The first to draw it waits until it is decoded.</summary>
    public SKImage Texture => Decode().Result;
    public SKRectI Source { get; } = source;

    /// <summary>Begins to decode it, if nobody has yet.</summary>
    internal Task<SKImage> Decode() => texture();

    /// <summary>Its natural size in canvas units.</summary>
    public Vector2 Size { get; init; } = new(source.Width, source.Height);

    /// <summary>The borders that keep their size when it is stretched: left, top, right, bottom, in its own pixels. Empty for none.</summary>
    public SKRectI Borders
    {
        get;
        init
        {
            field = value;
            lattice = new()
            {
                XDivs = [Source.Left + value.Left, Source.Right - value.Right],
                YDivs = [Source.Top + value.Top, Source.Bottom - value.Bottom],
                Bounds = Source,
            };
        }
    }

    /// <summary>How far the picture reaches beyond the rectangle that it fills, as a shadow does: left, top, right, bottom. Told for its natural size.</summary>
    public SKRectI Bleed { get; init; }

    /// <summary>The same, but its outermost pixels reach beyond the rectangle that it fills. One that is too small for that stays as it is.</summary>
    public Sprite Beyond(int edge) => edge <= 0 || edge >= Math.Min(Source.Width, Source.Height) / 2 ? this
        : new(Name, texture, Source) { Size = Size - new Vector2(2 * edge), Bleed = new(edge, edge, edge, edge) };

    /// <summary>Its middle part in another shape, width to height; itself where that is its own.</summary>
    public Sprite Cut(float shape)
    {
        var own = (float)Source.Width / Source.Height;
        if (!(shape > 0) || Math.Abs(own / shape - 1) < 0.02f) return this;
        var (width, height) = own > shape ? ((int)(Source.Height * shape), Source.Height) : (Source.Width, (int)(Source.Width / shape));
        return new(Name, texture, SKRectI.Create(Source.MidX - width / 2, Source.MidY - height / 2, width, height));
    }

    /// <summary>The same without colours. Made once: a processor takes its time over them, and would in every frame.</summary>
    public Sprite Gray => gray ??= MakeGray();

    Sprite MakeGray()
    {
        if (Texture.Handle == 0) return this;
        using var surface = SKSurface.Create(new SKImageInfo(Source.Width, Source.Height));
        using var paint = new SKPaint { ColorFilter = Image.Grayed(1) };
        surface.Canvas.DrawImage(Texture, Source, SKRect.Create(Source.Width, Source.Height), SKSamplingOptions.Default, paint);
        return new(Name, surface.Snapshot()) { Size = Size, Borders = Borders, Bleed = Bleed };
    }

    /// <summary>Draws it over a rectangle of this size whose upper left corner is the origin. One whose pixels were given back draws nothing.</summary>
    public void Draw(SKCanvas canvas, Vector2 size, SKPaint? paint = null)
    {
        if (Texture.Handle == 0) return;
        if (Borders != SKRectI.Empty && size != Size)
        {
            var density = new Vector2(Source.Width, Source.Height) / Size;
            canvas.Save();
            canvas.Scale(1 / density.X, 1 / density.Y);
            canvas.DrawImageLattice(Texture, lattice, new SKRect(0, 0, size.X * density.X, size.Y * density.Y), SKFilterMode.Linear, paint);
            canvas.Restore();
            return;
        }
        var grown = size == Size ? Vector2.One : size / Size;
        var place = new SKRect(-Bleed.Left * grown.X, -Bleed.Top * grown.Y, size.X + Bleed.Right * grown.X, size.Y + Bleed.Bottom * grown.Y);
        DrawPart(canvas, Source, place, paint);
    }

    /// <summary>Draws a part of the texture. Where it comes out much smaller than it is, a smaller copy is taken, or it would flicker.</summary>
    public void DrawPart(SKCanvas canvas, SKRect source, SKRect place, SKPaint? paint)
    {
        var matrix = canvas.TotalMatrix;
        var scale = new Vector2(matrix.ScaleX, matrix.SkewY).Length() * place.Width / source.Width;
        canvas.DrawImage(Texture, source, place, new SKSamplingOptions(SKFilterMode.Linear, scale < 0.6f ? SKMipmapMode.Nearest : SKMipmapMode.None), paint);
    }
}
