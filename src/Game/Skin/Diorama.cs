namespace Peekarium;

/// <summary>A view into a scene: what stands in it is cut to its round corners, and its rim throws a shadow on it.</summary>
public class Diorama : Node
{
    SKRoundRect? shape;
    Sprite? drawn;

    public Diorama(string name, float width = 800, float height = 480) : base(name) => Size = new(width, height);

    public float Corner { get; init; } = 34;

    /// <summary>A part of a museum's hall, by day or at night: what its drawing has at this place comes to the middle.</summary>
    public static Image Hall(string picture, float zoom = 1, float x = 540, float y = 560, bool night = false) => new("hall", picture)
    {
        Size = new Vector2(1080, 1120) * zoom,
        AnchoredPosition = new Vector2(540 - x, y - 560) * zoom,
        Tint = night ? Color.Of("#6F74B4") : Color.White,
    };

    protected override void OnResize() => (shape, drawn) = (null, null);
    protected override bool Masks => true;
    protected override void BeginMask(SKCanvas canvas) => canvas.ClipRoundRect(shape ??= new(SKRect.Create(Width, Height), Corner), antialias: true);
    protected override void EndMask(SKCanvas canvas) => (drawn ??= new RimSurface(Corner).Picture(Size)).Draw(canvas, Size, Stage!.Paint(Seen));

    // A mask is not told how much is left of it when its window fades.
    float Seen
    {
        get
        {
            var seen = 1f;
            for (Node? node = this; node is not null; node = node.Parent) seen *= node.Alpha;
            return seen;
        }
    }
}
