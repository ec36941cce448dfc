namespace Peekarium.Engine;

/// <summary>A number between two ends that a finger moves from left to right.</summary>
public class Slider : Node, IPress, IDrag
{
    float value;

    public Slider(string name) : base(name) => Hits = true;

    public float Min { get; init; }
    public float Max { get; init; } = 1;
    public bool Whole { get; init; }

    /// <summary>Reaches from the left end to the value.</summary>
    public Node? Bar { get; init { field = Own(value); Show(); } }

    /// <summary>Stands at the value.</summary>
    public Node? Knob { get; init { field = Own(value); Show(); } }

    public Action<float>? ValueChanged { get; set; }

    public float Value
    {
        get => value;
        set
        {
            var next = Math.Clamp(Whole ? MathF.Round(value) : value, Min, Max);
            if (next == this.value) return;
            this.value = next;
            Show();
            ValueChanged?.Invoke(next);
        }
    }

    /// <summary>The value as a share of the way between its ends.</summary>
    public float Share => Max > Min ? Math.Clamp((value - Min) / (Max - Min), 0, 1) : 0;

    public void PointerDown(Pointer p) => Follow(p);
    public void PointerUp(Pointer p) { }
    public void BeginDrag(Pointer p) { }
    public void Drag(Pointer p) => Follow(p);
    public void EndDrag(Pointer p) { }

    void Follow(Pointer p)
    {
        if (!InteractableInTree || Width <= 0) return;
        var share = ScreenToLocal(p.Position).X / Width + Pivot.X;
        Value = Min + Math.Clamp(share, 0, 1) * (Max - Min);
    }

    void Show()
    {
        if (Bar is not null) (Bar.AnchorMin, Bar.AnchorMax) = (new(0, 0.5f), new(Share, 0.5f));
        if (Knob is not null) Knob.AnchorMin = Knob.AnchorMax = new(Share, 0.5f);
    }
}
