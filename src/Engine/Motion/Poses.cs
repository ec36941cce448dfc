using System.Collections.Concurrent;

namespace Peekarium.Engine;

/// <summary>The motions of a figure as ready pictures, for figures that walk about in numbers: without a graphics card a jointed one takes long to draw. Each picture is cut when it is first shown, and all stages share it.</summary>
public sealed class Poses(Skeleton skeleton)
{
    const float PerSecond = 10, Density = 4;
    const int Most = 10;

    readonly ConcurrentDictionary<(string Motion, int Pose, float Scale), Cut> cuts = [];

    /// <summary>A picture and where it lies, as shares of the figure's rectangle.</summary>
    readonly record struct Cut(SKImage Picture, SKRect Place);

    /// <summary>The figure's height for a width of 1.</summary>
    public float Shape => skeleton.Size.Y / skeleton.Size.X;

    internal void Free() => cuts.Clear();

    public float Duration(string motion) => skeleton.Find(motion)?.Duration ?? 0;

    /// <summary>The pose that a motion is in after so many seconds.</summary>
    public int At(string motion, float seconds)
    {
        var duration = Duration(motion);
        return duration > 0 ? (int)(seconds % duration / duration * Count(duration)) : 0;
    }

    static int Count(float duration) => Math.Clamp((int)MathF.Round(duration * PerSecond), 1, Most);

    /// <summary>Draws a pose over a rectangle of this size whose upper left corner is the origin.</summary>
    public void Draw(SKCanvas canvas, Vector2 size, string motion, int pose, SKPaint paint)
    {
        var matrix = canvas.TotalMatrix;
        var scale = MathF.Ceiling(new Vector2(matrix.ScaleX, matrix.SkewY).Length() * size.X / skeleton.Size.X * Density) / Density;
        if (scale <= 0) return;
        var (picture, place) = cuts.GetOrAdd((motion, pose, scale), static (key, skeleton) => Make(skeleton, key.Motion, key.Pose, key.Scale), skeleton);
        canvas.DrawImage(picture, new SKRect(place.Left * size.X, place.Top * size.Y, place.Right * size.X, place.Bottom * size.Y), new SKSamplingOptions(SKFilterMode.Linear), paint);
    }

    static Cut Make(Skeleton skeleton, string motion, int pose, float scale)
    {
        // Arms reach beyond the rectangle.
        const float Margin = 0.25f;
        var size = skeleton.Size * scale;
        var (width, height) = ((int)(size.X * (1 + 2 * Margin)), (int)(size.Y * (1 + 2 * Margin)));
        var figure = new Figure("", skeleton) { Size = size };
        var duration = skeleton.Find(motion)?.Duration ?? 0;
        figure.ShowAt(motion, pose * duration / Count(duration));
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        using var paint = new SKPaint();
        surface.Canvas.Translate(size.X * Margin, size.Y * Margin);
        figure.Draw(surface.Canvas, paint, 1);
        using var whole = surface.Snapshot();
        var seen = Picture.Seen(whole);
        using var part = SKSurface.Create(new SKImageInfo(seen.Width, seen.Height));
        part.Canvas.DrawImage(whole, -seen.Left, -seen.Top, SKSamplingOptions.Default);
        return new(part.Snapshot(), new(seen.Left / size.X - Margin, seen.Top / size.Y - Margin, seen.Right / size.X - Margin, seen.Bottom / size.Y - Margin));
    }
}
