namespace Peekarium.Engine;

// Where a node stands: anchors and pivot as shares of a rectangle, all lengths in canvas units.
public partial class Node
{
    /// <summary>World units in one canvas unit, at every shape of the screen.</summary>
    public const float WorldUnit = 0.0052f;

    Vector2 anchorMin = new(0.5f), anchorMax = new(0.5f), pivot = new(0.5f), sizeDelta, anchored;
    Vector3 scale = Vector3.One, rotation;
    float depth;
    Matrix3x2 matrix = Matrix3x2.Identity;
    bool stale = true;

    public Vector2 AnchorMin { get => anchorMin; set { anchorMin = value; Resized(); } }
    public Vector2 AnchorMax { get => anchorMax; set { anchorMax = value; Resized(); } }

    /// <summary>Both anchors at one point.</summary>
    public Vector2 Anchor { set { anchorMin = anchorMax = value; Resized(); } }

    public Vector2 Pivot { get => pivot; set { pivot = value; Resized(); } }

    /// <summary>What the rectangle is larger than the span of its anchors; its size where they coincide.</summary>
    public Vector2 SizeDelta
    {
        get => sizeDelta;
        set
        {
            if (sizeDelta == value) return;
            sizeDelta = value;
            Resized();
        }
    }

    /// <summary>The rectangle's own size. Before the node has a parent, setting it sets <see cref="SizeDelta"/>.</summary>
    public Vector2 Size
    {
        get => sizeDelta + Span;
        set => SizeDelta = value - Span;
    }

    public float Width { get => Size.X; set => Size = new(value, Size.Y); }
    public float Height { get => Size.Y; set => Size = new(Size.X, value); }

    Vector2 Span => parent is null || anchorMin == anchorMax ? Vector2.Zero : parent.Size * (anchorMax - anchorMin);

    /// <summary>The pivot's place from the anchor.</summary>
    public Vector2 AnchoredPosition
    {
        get => anchored;
        set
        {
            if (anchored == value) return;
            anchored = value;
            Moved();
        }
    }

    public float X { get => anchored.X; set => AnchoredPosition = new(value, anchored.Y); }
    public float Y { get => anchored.Y; set => AnchoredPosition = new(anchored.X, value); }

    /// <summary>The pivot's place from the parent's pivot.</summary>
    public Vector3 LocalPosition
    {
        get => new(anchored + AnchorPoint, depth);
        set
        {
            depth = value.Z;
            AnchoredPosition = new Vector2(value.X, value.Y) - AnchorPoint;
        }
    }

    Vector2 AnchorPoint => parent is null ? Vector2.Zero : AnchorPointIn(parent);
    Vector2 AnchorPointIn(Node parent) => parent.Size * (anchorMin + (anchorMax - anchorMin) * pivot - parent.pivot);

    /// <summary>The pivot's place in world units from the middle of the screen.</summary>
    public Vector3 Position
    {
        get => new(Matrix.Translation * WorldUnit, depth);
        set
        {
            depth = value.Z;
            PlaceAt(new Vector2(value.X, value.Y) / WorldUnit);
        }
    }

    /// <summary>The pivot's place on the screen, from the bottom left.</summary>
    public Vector2 ScreenPosition
    {
        get => Matrix.Translation + HalfScreen;
        set => PlaceAt(value - HalfScreen);
    }

    public Vector3 Scale
    {
        get => scale;
        set
        {
            if (scale == value) return;
            scale = value;
            Moved();
        }
    }

    /// <summary>Degrees, each in [0, 360); x and y only narrow the picture.</summary>
    public Vector3 Rotation
    {
        get => rotation;
        set
        {
            value = new(Turn(value.X), Turn(value.Y), Turn(value.Z));
            if (rotation == value) return;
            rotation = value;
            Moved();
        }
    }

    static float Turn(float degrees)
    {
        var turned = degrees % 360;
        if (turned < 0) turned += 360;
        return turned >= 360 ? 0 : turned;
    }

    /// <summary>Fills the parent but for margins.</summary>
    public void Stretch(float left = 0, float bottom = 0, float right = 0, float top = 0)
    {
        (anchorMin, anchorMax) = (Vector2.Zero, Vector2.One);
        sizeDelta = new(-left - right, -bottom - top);
        anchored = new(left - (left + right) * pivot.X, bottom - (bottom + top) * pivot.Y);
        Resized();
    }

    /// <summary>From the node's own coordinates, whose origin is its pivot, to canvas units round the middle of the screen.</summary>
    public Matrix3x2 Matrix
    {
        get
        {
            if (!stale) return matrix;
            var place = anchored + AnchorPoint;
            var own = Matrix3x2.CreateScale(new Vector2(scale.X, scale.Y) * Narrowed);
            if (rotation.Z != 0) own *= Matrix3x2.CreateRotation(rotation.Z * MathF.PI / 180);
            own.Translation = place;
            matrix = parent is null ? own : own * parent.Matrix;
            stale = false;
            return matrix;
        }
    }

    /// <summary>The rectangle in the node's own coordinates: its lower left corner and its size.</summary>
    public (Vector2 Corner, Vector2 Size) Rectangle
    {
        get
        {
            var size = Size;
            return (-pivot * size, size);
        }
    }

    /// <summary>The rectangle's middle on the screen.</summary>
    public Vector2 Middle
    {
        get
        {
            var (corner, size) = Rectangle;
            return LocalToScreen(corner + size / 2);
        }
    }

    public Vector2 ScreenToLocal(Vector2 point) =>
        Matrix3x2.Invert(Matrix, out var back) ? Vector2.Transform(point - HalfScreen, back) : new(float.PositiveInfinity);

    public Vector2 LocalToScreen(Vector2 point) => Vector2.Transform(point, Matrix) + HalfScreen;

    /// <summary>The corners on the screen: lower left, upper left, upper right, lower right.</summary>
    public void Corners(Span<Vector2> corners)
    {
        var (from, size) = Rectangle;
        corners[0] = LocalToScreen(from);
        corners[1] = LocalToScreen(from + new Vector2(0, size.Y));
        corners[2] = LocalToScreen(from + size);
        corners[3] = LocalToScreen(from + new Vector2(size.X, 0));
    }

    public bool Contains(Vector2 point)
    {
        var local = ScreenToLocal(point);
        var (from, size) = Rectangle;
        return local.X >= from.X && local.Y >= from.Y && local.X <= from.X + size.X && local.Y <= from.Y + size.Y;
    }

    Vector2 HalfScreen => Home.Screen / 2;

    void PlaceAt(Vector2 canvasPoint)
    {
        if (parent is null) { AnchoredPosition = canvasPoint; return; }
        if (!Matrix3x2.Invert(parent.Matrix, out var back)) return;
        AnchoredPosition = Vector2.Transform(canvasPoint, back) - AnchorPoint;
    }

    // What the turns round x and y leave of the picture.
    Vector2 Narrowed => new(rotation.Y == 0 ? 1 : MathF.Cos(rotation.Y * MathF.PI / 180), rotation.X == 0 ? 1 : MathF.Cos(rotation.X * MathF.PI / 180));

    /// <summary>How the node would have to stand under another parent to look as it does now.</summary>
    public (Vector2 AnchoredPosition, Vector3 Rotation, Vector3 Scale) StandingIn(Node other) => Standing(Matrix, other);

    // Only a slant can't be kept. What was mirrored stays mirrored the same way.
    (Vector2, Vector3, Vector3) Standing(in Matrix3x2 seen, Node under)
    {
        if (!Matrix3x2.Invert(under.Matrix, out var back)) return (anchored, rotation, scale);
        var now = seen * back;
        var place = now.Translation - AnchorPointIn(under);
        var (across, up) = (new Vector2(now.M11, now.M12), new Vector2(now.M21, now.M22));
        if (across == Vector2.Zero) return (place, rotation, scale);
        var narrowed = Narrowed;
        var side = scale.X * narrowed.X < 0 ? -1 : 1;
        var upside = now.GetDeterminant() < 0 ? -side : side;
        return (place, rotation with { Z = MathF.Atan2(across.Y * side, across.X * side) * 180 / MathF.PI },
            new(across.Length() * side / narrowed.X, up.Length() * upside / narrowed.Y, scale.Z));
    }

    void Resized()
    {
        OnResize();
        foreach (var child in children) child.Follow();
        Moved();
        parent?.InvalidateLayout();
        InvalidateLayout();
    }

    /// <summary>The rectangle has another size.</summary>
    protected virtual void OnResize() { }

    void Moved()
    {
        Changed();
        if (stale) return;
        stale = true;
        foreach (var child in children) child.Moved();
    }

    // The rectangle that it stands in is another.
    void Follow()
    {
        if (anchorMin != anchorMax) Resized();
        else Moved();
    }
}
