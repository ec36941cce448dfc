namespace Peekarium.Engine;

/// <summary>
/// Covers its rectangle but for one hole: a circle, a rounded or a plain rectangle. It takes every press except those inside <see cref="targetRect"/>;
/// hole and target know nothing of each other. Places are in the image's own coordinates, from its pivot, y up.
/// </summary>
public class HollowOutImage(string name) : Image(name)
{
    protected override bool Solid => true;

    /// <summary>What can be pressed through the cover; without one nothing can.</summary>
    public Node? targetRect { get; set { field = value; Changed(); } }

    /// <summary>A circle, or a rectangle with round corners; else a plain rectangle.</summary>
    public bool HollowCircle = true;

    /// <summary>Covers the hole's place and nothing else.</summary>
    public bool Reverse;

    /// <summary>The hole's middle. Moving it moves the picture.</summary>
    public Vector2 origin
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Rebuild();
        }
    }

    /// <summary>Of the circle, or of the round corners.</summary>
    public float radius = 300;

    /// <summary>Half the straight part of a rounded hole.</summary>
    public Vector2 cornerSize;

    /// <summary>Points between the ends of each quarter circle. The edge is smooth with any number.</summary>
    public int precision = 25;

    /// <summary>Half the plain rectangle, before the image's own scale.</summary>
    public Vector2 size;

    /// <summary>How far the cover fades into the hole.</summary>
    public float Softness { get; set { field = value; Changed(); } }

    // A card cuts it out by itself; any other shape is a mask from the processor in every frame.
    SKRoundRect? hole;
    Color builtTint;

    public void SetTarget(Node? targetRect) => this.targetRect = targetRect;

    public void SetTarget(Vector2 origin, float radius, int precision) => (this.origin, this.radius, this.precision) = (origin, radius, precision);

    /// <summary>A circle that closes in on its place, or opens.</summary>
    public void SetTarget(Vector2 origin, float startRadius, float endRadius, float duration, Node? targetRect, Action? onComplete)
    {
        cornerSize = default;
        (this.origin, this.targetRect, HollowCircle) = (origin, targetRect, true);
        Run(duration, way => radius = float.Lerp(startRadius, endRadius, way), onComplete);
    }

    /// <summary>The same for a rectangle with round corners.</summary>
    public void SetTarget(Vector2 origin, float startRadius, float endRadius, Vector2 startCornorSize, Vector2 endCornorSize, float duration, Node? targetRect, Action? onComplete)
    {
        (this.origin, this.targetRect, HollowCircle) = (origin, targetRect, true);
        Run(duration, way =>
        {
            radius = float.Lerp(startRadius, endRadius, way);
            cornerSize = Vector2.Lerp(startCornorSize, endCornorSize, way);
        }, onComplete);
    }

    /// <summary>A plain rectangle that grows or shrinks.</summary>
    public void SetTarget(Vector2 origin, Vector2 startSize, Vector2 endSize, float duration, Node? targetRect, Action? onComplete)
    {
        (this.origin, this.targetRect, HollowCircle) = (origin, targetRect, false);
        Run(duration, way => size = Vector2.Lerp(startSize, endSize, way), onComplete);
    }

    public void SetTarget(Vector2 Size)
    {
        size = Size;
        Rebuild();
    }

    void Run(float duration, Action<float> set, Action? onComplete)
    {
        Step(0);
        this.Count(0, 1, duration, Step).Then(() => onComplete?.Invoke());

        void Step(float way)
        {
            set(way);
            Rebuild();
        }
    }

    void Rebuild()
    {
        hole = null;
        Changed();
    }

    /// <summary>A point turned clockwise round another by degrees.</summary>
    public Vector2 CalculatePoint(Vector2 originPoint, Vector2 topPoint, float degreeAngle)
    {
        var (sin, cos) = MathF.SinCos(degreeAngle * MathF.PI / 180);
        var (x, y) = (topPoint.X - originPoint.X, topPoint.Y - originPoint.Y);
        return originPoint + new Vector2(x * cos + y * sin, y * cos - x * sin);
    }

    public override bool HitTest(Vector2 point) => base.HitTest(point) && !(targetRect.Alive() && targetRect.Contains(point));

    protected override void OnEnable() => hole = null;

    protected override void OnResize()
    {
        base.OnResize();
        hole = null;
    }

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        if (hole is null || builtTint != Tint) hole = Build();
        builtTint = Tint;
        canvas.Save();
        canvas.ClipRoundRect(hole, Reverse ? SKClipOperation.Intersect : SKClipOperation.Difference, antialias: true);
        base.Draw(canvas, alpha);
        canvas.Restore();
        if (Softness > 0 && !Reverse) Soften(canvas, alpha);
    }

    // Lines along the edge, each wider than the last, lie over one another until they are as dark as the cover.
    void Soften(SKCanvas canvas, float alpha)
    {
        var lines = Math.Clamp((int)(Softness / 3), 1, 8);
        var each = 1 - MathF.Pow(1 - Math.Min(Tint.A * alpha, 0.999f), 1f / lines);
        using var paint = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, ColorF = Tint.Fade(each).ToSkia() };
        canvas.Save();
        canvas.ClipRoundRect(hole, SKClipOperation.Intersect, antialias: true);
        for (var i = 1; i <= lines; i++)
        {
            paint.StrokeWidth = 2 * Softness * i / lines;
            canvas.DrawRoundRect(hole, paint);
        }
        canvas.Restore();
    }

    // A plain rectangle is one whose corners have no radius.
    SKRoundRect Build()
    {
        var half = HollowCircle ? (cornerSize = Vector2.Max(cornerSize, Vector2.Zero)) + new Vector2(radius) : size / new Vector2(Scale.X, Scale.Y);
        var middle = new Vector2(origin.X + Pivot.X * Width, (1 - Pivot.Y) * Height - origin.Y);
        return new(new(middle.X - half.X, middle.Y - half.Y, middle.X + half.X, middle.Y + half.Y), HollowCircle ? radius : 0);
    }
}
