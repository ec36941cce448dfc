namespace Peekarium.Engine;

/// <summary>A look that code draws to fit any size: a panel, a button's face. Its picture is made once for each size; equal surfaces share it.</summary>
public abstract record Surface
{
    /// <summary>How far it reaches beyond its rectangle on each side, as a shadow does.</summary>
    public virtual int Margin => 16;

    /// <summary>Draws it into a box whose corner is the origin.</summary>
    public abstract void Draw(SKCanvas canvas, SKSize size);

    public Sprite Picture(Vector2 size) => Surfaces.Picture(this, (int)MathF.Ceiling(size.X), (int)MathF.Ceiling(size.Y));
}

/// <summary>The pictures of surfaces that were asked for last, shared by all stages and threads.</summary>
static class Surfaces
{
    const int MostPixels = 16 << 20;

    static readonly Dictionary<(Surface, int, int), (Sprite Picture, long Used)> known = [];
    static readonly Lock door = new();
    static long uses;
    static int pixels;

    public static Sprite Picture(Surface surface, int width, int height)
    {
        var key = (surface, Math.Clamp(width, 1, 4096), Math.Clamp(height, 1, 4096));
        lock (door)
        {
            if (known.TryGetValue(key, out var found))
            {
                known[key] = (found.Picture, ++uses);
                return found.Picture;
            }
            var picture = Draw(surface, key.Item2, key.Item3);
            known[key] = (picture, ++uses);
            pixels += Pixels(picture);
            while (pixels > MostPixels && known.Count > 1) Forget(known.MinBy(entry => entry.Value.Used).Key);
            return picture;
        }
    }

    static void Forget((Surface, int, int) key)
    {
        pixels -= Pixels(known[key].Picture);
        known.Remove(key);
    }

    static int Pixels(Sprite picture) => picture.Source.Width * picture.Source.Height;

    static Sprite Draw(Surface surface, int width, int height)
    {
        var margin = surface.Margin;
        using var canvas = SKSurface.Create(new SKImageInfo(width + 2 * margin, height + 2 * margin));
        canvas.Canvas.Translate(margin, margin);
        surface.Draw(canvas.Canvas, new(width, height));
        return new Sprite(surface.GetType().Name, canvas.Snapshot()) { Size = new(width, height), Bleed = new(margin, margin, margin, margin) };
    }
}
