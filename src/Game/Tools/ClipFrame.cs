/*
 * Draws a frame round the editor's chosen clip and lets two handles size and turn that clip. A
 * handle reports the pointer's last and present positions; Drag measures both from the clip's
 * pivot and hands them to Grow or Turn. In its late step the frame reads the clip's corners afresh
 * through Follow, so it keeps no copy of the clip's place.
 */
namespace Peekarium;

/// <summary>A thin line round a part of the scene.</summary>
public class Outline(string name, Color tint) : Node(name)
{
    protected override bool Draws => true;

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        using var pen = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 4, ColorF = tint.ToSkia(alpha) };
        canvas.DrawRect(0, 0, Size.X, Size.Y, pen);
    }
}

/// <summary>Lies round the chosen clip. One handle turns it, one sizes it, both round its pivot.</summary>
public sealed class ClipFrame : Outline, ILateStep
{
    const float Stalk = 70;

    readonly ClipEditor editor;

    public ClipFrame(ClipEditor editor) : base("ClipFrame", Gui.Lit)
    {
        this.editor = editor;
        // Each move counts from the one before, not from the press: a pointer going from 100 to
        // 110 units off the pivot grows the clip by 1.1. The floor of 1 keeps the division finite
        // when the pointer was on the pivot.
        Children =
        [
            new Image("stalk") { Tint = Gui.Lit, Size = new(4, Stalk), Anchor = new(0.5f, 1), Pivot = new(0.5f, 0) },
            new ClipHandle("size", Drag((clip, before, now) => clip.Grow(now.Length() / Math.Max(before.Length(), 1)))) { Anchor = new(1, 0) },
            new ClipHandle("turn", Drag((clip, before, now) => clip.Turn(MathF.Atan2(now.Y, now.X) - MathF.Atan2(before.Y, before.X)))) { Anchor = new(0.5f, 1), AnchoredPosition = new(0, Stalk) },
        ];
    }

    Action<Vector2, Vector2> Drag(Action<EditClip, Vector2, Vector2> change) => (before, now) =>
    {
        if (editor.Chosen is not { } clip) return;
        var pivot = clip.ScreenPosition;
        change(clip, before - pivot, now - pivot);
    };

    public void LateStep(float seconds) => Follow();

    public void Follow()
    {
        if (editor.Chosen is not { } clip) return;
        Span<Vector2> corners = stackalloc Vector2[4];
        clip.Corners(corners);
        // Both edges start at corner 0, so their lengths and the angle hold for a turned clip too:
        // an across of (0, 5) gives 90 degrees.
        var (across, up) = (corners[3] - corners[0], corners[1] - corners[0]);
        Size = new(across.Length(), up.Length());
        Rotation = new(0, 0, MathF.Atan2(across.Y, across.X) * 180 / MathF.PI);
        ScreenPosition = (corners[0] + corners[2]) / 2;
    }
}

/// <summary>Tells where the finger was and where it is.</summary>
sealed class ClipHandle : Image, IDrag, IPress
{
    readonly Action<Vector2, Vector2> moved;

    public ClipHandle(string name, Action<Vector2, Vector2> moved) : base(name)
    {
        (this.moved, Size, Surface) = (moved, new(44), new DotSurface(Palette.Teal));
    }

    public void PointerDown(Pointer p) { }
    public void PointerUp(Pointer p) { }
    public void BeginDrag(Pointer p) { }
    public void Drag(Pointer p) => moved(p.Position - p.Delta, p.Position);
    public void EndDrag(Pointer p) { }
}
