namespace Peekarium.Engine;

/// <summary>A view onto a larger content that a finger or the wheel moves. Without a content of its own it moves itself within its parent.</summary>
public class ScrollView : Node, IPress, IDrag, IWheel, ILateStep
{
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
    public Node? Viewport { get; set; }

    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;

    /// <summary>Off, it takes no drags and its content rests.</summary>
    public bool Enabled { get; set; } = true;
    public bool Inertia { get; set; } = true;

    /// <summary>The share of the speed that is left after a second.</summary>
    public float Deceleration { get; set; } = 0.135f;

    /// <summary>Whether the content can be pulled beyond its ends.</summary>
    public bool Elastic { get; set; } = true;

    /// <summary>Canvas units in a second.</summary>
    public Vector2 Velocity { get; set; }

    /// <summary>How far it is scrolled, 0 to 1 from the left and from the bottom.</summary>
    public Vector2 Normalized { get; set; }

    /// <summary>Called whenever the content has moved, whatever moved it.</summary>
    public Action<Vector2>? Scrolled { get; set; }

    /// <summary>Says whether a drag is taken.</summary>
    public Func<Pointer, bool>? Filter { get; set; }

    /// <summary>Called before the view handles a drag's beginning and end.</summary>
    public Action<Pointer>? DragBegins { get; set; }
    public Action<Pointer>? DragEnds { get; set; }

    public bool Dragging { get; private set; }

    public void Stop() => Velocity = default;

    public virtual void PointerDown(Pointer p) { }
    public virtual void PointerUp(Pointer p) { }
    public virtual void BeginDrag(Pointer p) { }
    public virtual void Drag(Pointer p) { }
    public virtual void EndDrag(Pointer p) { }
    public virtual bool Wheel(Vector2 turn) => false;
    public virtual void LateStep(float seconds) { }
}
