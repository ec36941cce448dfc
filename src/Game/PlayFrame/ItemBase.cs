namespace Peekarium;

/// <summary>Something in a play window that can be pointed at and tapped.</summary>
public class ItemBase(string name) : Image(name)
{
    protected override bool Solid => true;

    /// <summary>What counts as its centre, and what takes the taps; the item itself where nothing else is set.</summary>
    public Node centerTf { get => field ?? this; set; } = null!;
    public Node raycastRect { get => field ?? this; set; } = null!;

    public virtual Vector2 GetCenterWorldPosition() => centerTf.Position.AsVector2();

    /// <summary>The centre from that of the container with the tag "Root", where one is above.</summary>
    public virtual Vector2 GetCenterAnchorPosition()
    {
        var sum = Vector2.Zero;
        for (var at = centerTf; ; at = at.Parent)
        {
            sum += at.AnchoredPosition + (new Vector2(0.5f) - at.Pivot) * at.Size;
            if (at.Parent is null or { Tag: "Root" }) return sum;
        }
    }

    public Node GetRaycastRect() => raycastRect;
}
