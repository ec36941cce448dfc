namespace Peekarium.Engine;

/// <summary>A view onto a larger content that a finger or the wheel moves. Without a content of its own it moves itself within its parent.</summary>
public class ScrollView : Node, IDrag, IWheel, IStep, ILateStep
{
    const float WheelTurn = 160, WheelPace = 14, PullBack = 0.1f;

    Vector2 grabbed, screen, wheel, pullSpeed;
    Vector2? left;
    (Vector2 Place, Vector2 Size, Vector2 View) seen;
    Pointer? finger;

    public ScrollView(string name) : base(name)
    {
        Hits = true;
        Content = this;
    }

    /// <summary>What moves. One that stands nowhere yet is put into the view, which then clips.</summary>
    public Node Content
    {
        get;
        set
        {
            field = value;
            if (value == this || value.Parent is not null) return;
            Add(value);
            Clips = true;
        }
    }

    /// <summary>The window onto the content; the content's parent where none is set.</summary>
    public Node? Viewport { get => field ?? Content.Parent; set; }

    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;

    /// <summary>Off, it takes no drags and its content rests.</summary>
    public bool Enabled
    {
        get;
        set
        {
            field = value;
            if (!value) (finger, Velocity, wheel) = (null, default, default);
        }
    } = true;

    public bool Inertia { get; set; } = true;

    /// <summary>The share of the speed that is left after a second.</summary>
    public float Deceleration { get; set; } = 0.135f;

    /// <summary>Whether the content can be pulled beyond its ends.</summary>
    public bool Elastic { get; set; } = true;

    /// <summary>Canvas units in a second.</summary>
    public Vector2 Velocity { get; set; }

    /// <summary>How far it is scrolled, 0 to 1 from the left and from the bottom.</summary>
    public Vector2 Normalized
    {
        get
        {
            var (low, high, view) = Bounds();
            var hidden = high - low - view;
            return new(Share(-low.X, hidden.X), Share(-low.Y, hidden.Y));

            static float Share(float passed, float hidden) => hidden > 0.01f ? Math.Clamp(passed / hidden, 0, 1) : passed > 0 ? 1 : 0;
        }
        set
        {
            var (low, high, view) = Bounds();
            Content.AnchoredPosition += Vector2.Min(view - (high - low), Vector2.Zero) * value - low;
        }
    }

    /// <summary>Called in each frame in which the content has moved or changed its size, whatever did it.</summary>
    public Action<Vector2>? Scrolled { get; set; }

    /// <summary>Says whether a drag is taken; else the next view above may take it.</summary>
    public Func<Pointer, bool>? Filter { get; set; }

    public bool Dragging => finger is not null;

    public void Stop() => (Velocity, wheel) = (default, default);

    public virtual bool Takes(Pointer p) => Enabled && (Filter?.Invoke(p) ?? true);

    public virtual void BeginDrag(Pointer p)
    {
        if (!Enabled || finger is not null) return;
        finger = p;
        Grab(p.Position - p.Delta);
        Stop();
    }

    /// <summary>From here on the content follows the finger from where the two are now.</summary>
    protected void Grab(Vector2 at) => (grabbed, screen) = (Local(at) - Content.AnchoredPosition, Stage!.Screen);

    public virtual void Drag(Pointer p)
    {
        if (finger != p) return;
        // In a window of another size the finger is elsewhere without having moved.
        if (screen != Stage!.Screen) Grab(p.Position);
        var to = Local(p.Position) - grabbed;
        var (beyond, view) = Beyond(to - Content.AnchoredPosition);
        to += beyond;
        if (Elastic) to -= new Vector2(Stretch(beyond.X, view.X), Stretch(beyond.Y, view.Y));
        Go(to);

        static float Stretch(float beyond, float view) =>
            view <= 0 ? 0 : (1 - 1 / (MathF.Abs(beyond) * 0.55f / view + 1)) * view * MathF.Sign(beyond);
    }

    public virtual void EndDrag(Pointer p)
    {
        if (finger != p) return;
        finger = null;
        left = Content.AnchoredPosition;
    }

    public virtual bool Wheel(Vector2 turn)
    {
        if (!Enabled || Dragging) return false;
        var (low, high, view) = Bounds();
        if (Horizontal && !Vertical && turn.X == 0) turn = new(-turn.Y, 0);
        var by = new Vector2(-turn.X, -turn.Y) * WheelTurn;
        var free = new Vector2(Horizontal && high.X - low.X > view.X + 1 ? 1 : 0, Vertical && high.Y - low.Y > view.Y + 1 ? 1 : 0);
        if (by * free == Vector2.Zero) return false;
        Velocity = default;
        wheel += by * free;
        wheel += Beyond(wheel).By;
        return true;
    }

    /// <summary>Moves the content on by itself, but never against somebody else who moves it.</summary>
    public virtual void Step(float seconds)
    {
        var place = Content.AnchoredPosition;
        if (float.IsNaN(place.X) || float.IsNaN(place.Y)) Content.AnchoredPosition = place = Vector2.Zero;
        if (finger is not null)
        {
            if (Inertia && seconds > 0) Velocity = Vector2.Lerp(Velocity, (place - (left ?? place)) / seconds, Math.Min(1, seconds * 10));
            left = place;
            return;
        }
        var rests = place == (left ?? place);
        left = place;
        if (!Enabled) return;
        if (!rests) { Stop(); return; }
        if (Velocity != default && Stage!.PointerWentDown && Pressed()) Stop();

        var (beyond, _) = Beyond(default);
        var x = Next(place.X, beyond.X, Velocity.X, wheel.X, ref pullSpeed.X, seconds);
        var y = Next(place.Y, beyond.Y, Velocity.Y, wheel.Y, ref pullSpeed.Y, seconds);
        Velocity = new(x.Speed, y.Speed);
        wheel = new(x.Wheel, y.Wheel);
        Go(new(x.Place, y.Place));
        left = Content.AnchoredPosition;
    }

    (float Place, float Speed, float Wheel) Next(float place, float beyond, float speed, float wheel, ref float pull, float seconds)
    {
        if (beyond != 0 && Elastic)
        {
            if (pull == 0) pull = speed;
            place = Damp(place, place + beyond, ref pull, seconds);
            if (MathF.Abs(pull) < 1) pull = 0;
            return (place, pull, 0);
        }
        pull = 0;
        if (wheel != 0)
        {
            var part = MathF.Abs(wheel) < 0.5f ? wheel : wheel * (1 - MathF.Exp(-WheelPace * seconds));
            return (place + part, 0, wheel - part);
        }
        speed = Inertia ? speed * MathF.Pow(Deceleration, seconds) : 0;
        if (MathF.Abs(speed) < 1) speed = 0;
        place += speed * seconds;
        return (place, speed, 0);
    }

    // A spring without overshoot that arrives in about the given time.
    static float Damp(float from, float to, ref float speed, float seconds)
    {
        var omega = 2 / PullBack;
        var x = omega * seconds;
        var decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
        var change = from - to;
        var pulled = (speed + omega * change) * seconds;
        speed = (speed - omega * pulled) * decay;
        var next = to + (change + pulled) * decay;
        if ((to - from > 0) != (next > to) && MathF.Abs(to - next) > 0.2f) return next;
        speed = 0;
        return to;
    }

    public virtual void LateStep(float seconds)
    {
        var now = (Content.AnchoredPosition, Content.Size, Viewport?.Size ?? default);
        if (now == seen) return;
        seen = now;
        Scrolled?.Invoke(Normalized);
    }

    void Go(Vector2 to)
    {
        var from = Content.AnchoredPosition;
        to = new(Horizontal ? to.X : from.X, Vertical ? to.Y : from.Y);
        if (!Elastic) to += Beyond(to - from).By;
        Content.AnchoredPosition = to;
    }

    bool Pressed()
    {
        foreach (var touch in Stage!.Touches)
            if (touch.Phase == TouchPhase.Began && (Viewport ?? this).Contains(touch.Position)) return true;
        return false;
    }

    Vector2 Local(Vector2 point) => (Content.Parent ?? this).ScreenToLocal(point);

    /// <summary>How far the content, moved on by this much, has to come back to fill its view; and the view's size.</summary>
    protected (Vector2 By, Vector2 View) Beyond(Vector2 moved)
    {
        var (low, high, view) = Bounds();
        low += moved;
        high += moved;
        return (new(Horizontal ? Back(low.X, high.X, view.X) : 0, Vertical ? Back(low.Y, high.Y, view.Y) : 0), view);

        static float Back(float low, float high, float view) => low > 0.01f ? -low : high < view - 0.01f ? view - high : 0;
    }

    // The content's corners from the view's lower left. One that is smaller than its view counts as large and rests at its pivot's side.
    (Vector2 Low, Vector2 High, Vector2 View) Bounds()
    {
        if (Viewport is not { } viewport) return default;
        var view = viewport.Size;
        var parent = Content.Parent!;
        var (corner, size) = Content.Rectangle;
        var scale = new Vector2(MathF.Abs(Content.Scale.X), MathF.Abs(Content.Scale.Y));
        var place = Content.LocalPosition;
        var low = new Vector2(place.X, place.Y) + corner * scale - parent.Rectangle.Corner;
        if (parent != viewport) low += parent.LocalToScreen(parent.Rectangle.Corner) - viewport.LocalToScreen(viewport.Rectangle.Corner);
        var high = low + size * scale;
        var spare = Vector2.Max(view - (high - low), Vector2.Zero);
        return (low - spare * Content.Pivot, high + spare * (Vector2.One - Content.Pivot), view);
    }
}
