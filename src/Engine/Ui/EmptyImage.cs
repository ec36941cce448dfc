namespace Peekarium.Engine;

/// <summary>An invisible place that takes hits.</summary>
public class EmptyImage : Node
{
    public EmptyImage(string name) : base(name) => Hits = true;
}

/// <summary>Covers its parent and keeps every press from what lies below and above it; a tint shades what it covers.</summary>
public class Blocker : Image, IPress, IClick, IDrag, IWheel
{
    public Blocker(string name) : base(name)
    {
        Tint = Color.Clear;
        Stretch();
    }

    public Action? Clicked { get; set; }

    public void PointerDown(Pointer p) { }
    public void PointerUp(Pointer p) { }
    public void PointerClick(Pointer p) => Clicked?.Invoke();
    public void BeginDrag(Pointer p) { }
    public void Drag(Pointer p) { }
    // Nothing can be dragged here: it was a press with an unsteady hand.
    public void EndDrag(Pointer p)
    {
        if (Contains(p.Position)) Clicked?.Invoke();
    }

    public bool Wheel(Vector2 turn) => true;
}
