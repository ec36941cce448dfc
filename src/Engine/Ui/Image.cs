namespace Peekarium.Engine;

/// <summary>The way in which a share of a picture grows: to one side, or round its middle from the top.</summary>
public enum FillWay { Right, Left, Up, Down, Clockwise, Counterclockwise }

/// <summary>A picture, or a plain rectangle in its colour where it has none.</summary>
public class Image : Node
{
    Sprite? drawn;
    SKColorFilter? filter;
    SKPath? pie;
    SKRoundRect? rounded;
    bool filterStale;

    public Image(string name, string? picture = null) : base(name)
    {
        Hits = Solid || this is IPress or IClick or IDrag or IEnter;
        if (picture is null) return;
        Sprite = Stage.Now.Resources.Sprite(picture);
        ToNaturalSize();
    }

    /// <summary>Keeps presses from what lies behind it. Other pictures are deaf unless they answer a pointer.</summary>
    protected virtual bool Solid => false;

    public Sprite? Sprite { get; set { field = value; Changed(); } }

    /// <summary>What is drawn to its size while it has no sprite.</summary>
    public Surface? Surface
    {
        get;
        set
        {
            if (field == value) return;
            (field, drawn) = (value, null);
            Changed();
        }
    }

    public Color Tint
    {
        get;
        set
        {
            if (field == value) return;
            filterStale |= value.Fade(1) != field.Fade(1);
            field = value;
            Changed();
        }
    } = Color.White;

    /// <summary>0 in colour, 1 grey.</summary>
    public float Gray
    {
        get;
        set
        {
            if (field == value) return;
            (field, filterStale) = (value, true);
            Changed();
        }
    }

    /// <summary>The share that is drawn, 0 to 1.</summary>
    public float Fill
    {
        get;
        set
        {
            if (field == value) return;
            (field, pie) = (value, null);
            Changed();
        }
    } = 1;

    public FillWay FillWay { get; set { (field, pie) = (value, null); Changed(); } }

    /// <summary>Rounds the corners off.</summary>
    public float Corner { get; set { (field, rounded) = (value, null); Changed(); } }

    /// <summary>Moves the picture in its rectangle by shares of its size; what leaves on one side comes back on the other.</summary>
    public Vector2 TextureOffset { get; set { field = value; Changed(); } }

    public void ToNaturalSize()
    {
        if (Sprite is not null) Size = Sprite.Size;
    }

    protected override void OnResize() => (drawn, pie, rounded) = (null, null, null);

    protected override bool Draws => true;

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        if (Fill <= 0 || Tint.A <= 0) return;
        var size = Size;
        var clipped = Fill < 1 || Corner > 0;
        if (clipped) Clip(canvas, size);
        var paint = Stage!.Paint(Tint.A * alpha);
        var picture = Sprite ?? (drawn ??= Surface?.Picture(size));
        if (picture is null)
        {
            paint.ColorF = Tint.ToSkia(alpha);
            canvas.DrawRect(0, 0, size.X, size.Y, paint);
        }
        else
        {
            if (Gray >= 1 && Sprite is not null && Tint.Fade(1) == Color.White) picture = picture.Gray;
            else paint.ColorFilter = Filter;
            if (TextureOffset == Vector2.Zero) picture.Draw(canvas, size, paint);
            else DrawMoved(canvas, picture, size, paint);
        }
        if (clipped) canvas.Restore();
    }

    SKColorFilter? Filter
    {
        get
        {
            if (!filterStale) return filter;
            filterStale = false;
            filter = Tint.Fade(1) == Color.White ? null : SKColorFilter.CreateBlendMode((SKColor)Tint.Fade(1).ToSkia(), SKBlendMode.Modulate);
            if (Gray <= 0) return filter;
            var gray = Grayed(Math.Min(Gray, 1));
            return filter = filter is null ? gray : SKColorFilter.CreateCompose(filter, gray);
        }
    }

    internal static SKColorFilter Grayed(float way)
    {
        var (r, g, b, own) = (0.3f * way, 0.59f * way, 0.11f * way, 1 - way);
        return SKColorFilter.CreateColorMatrix([r + own, g, b, 0, 0, r, g + own, b, 0, 0, r, g, b + own, 0, 0, 0, 0, 0, 1, 0]);
    }

    void Clip(SKCanvas canvas, Vector2 size)
    {
        canvas.Save();
        if (Corner > 0) canvas.ClipRoundRect(rounded ??= new(SKRect.Create(size.X, size.Y), Corner), antialias: true);
        if (Fill >= 1) return;
        switch (FillWay)
        {
            case FillWay.Right: canvas.ClipRect(new(0, 0, size.X * Fill, size.Y)); break;
            case FillWay.Left: canvas.ClipRect(new(size.X * (1 - Fill), 0, size.X, size.Y)); break;
            case FillWay.Up: canvas.ClipRect(new(0, size.Y * (1 - Fill), size.X, size.Y)); break;
            case FillWay.Down: canvas.ClipRect(new(0, 0, size.X, size.Y * Fill)); break;
            default: canvas.ClipPath(pie ??= Pie(size), antialias: true); break;
        }
    }

    SKPath Pie(Vector2 size)
    {
        var (middle, radius) = (size / 2, size.Length() / 2);
        using var builder = new SKPathBuilder();
        builder.MoveTo(middle.X, middle.Y);
        builder.ArcTo(new(middle.X - radius, middle.Y - radius, middle.X + radius, middle.Y + radius), -90, FillWay == FillWay.Clockwise ? 360 * Fill : -360 * Fill, false);
        builder.Close();
        return builder.Detach();
    }

    // The picture stands four times side by side; the rectangle shows the part where they meet.
    void DrawMoved(SKCanvas canvas, Sprite picture, Vector2 size, SKPaint paint)
    {
        var left = -Part(TextureOffset.X) * size.X;
        var top = -Part(-TextureOffset.Y) * size.Y;
        canvas.Save();
        canvas.ClipRect(new(0, 0, size.X, size.Y), antialias: true);
        canvas.Translate(left, top);
        for (var i = 0; i < 4; i++)
        {
            picture.Draw(canvas, size, paint);
            canvas.Translate(i % 2 == 0 ? size.X : -size.X, i == 1 ? size.Y : 0);
        }
        canvas.Restore();

        static float Part(float offset) => offset - MathF.Floor(offset);
    }
}
