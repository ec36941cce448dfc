namespace Peekarium.Engine;

/// <summary>A picture on a container that moves: only what lies in a window round the container's resting place is drawn.</summary>
public sealed class HollowOutSpriteClipImage(string name, string? picture = null) : Image(name, picture)
{
    public bool useHollowOut { get; set { field = value; Changed(); } }

    /// <summary>The window's size, in the units of what holds the container.</summary>
    public float width = 1044, height = 570;

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        if (!useHollowOut || Fill != 1 || Parent is not { } container)
        {
            base.Draw(canvas, alpha);
            return;
        }
        var scale = new Vector2(container.Scale.X, container.Scale.Y);
        var (middle, half) = (-(container.AnchoredPosition / scale + AnchoredPosition), new Vector2(width, height) / 2 / scale);
        var corner = new Vector2(middle.X - half.X + Pivot.X * Width, (1 - Pivot.Y) * Height - middle.Y - half.Y);
        canvas.Save();
        canvas.ClipRect(SKRect.Create(corner.X, corner.Y, 2 * half.X, 2 * half.Y), antialias: true);
        base.Draw(canvas, alpha);
        canvas.Restore();
    }
}
