namespace Peekarium.Engine;

/// <summary>A field that players write in.</summary>
public class TextInput : Node, IPress, IClick
{
    public TextInput(string name) : base(name) => Hits = true;

    public string Text { get; set { field = value; TextChanged?.Invoke(value); } } = "";

    /// <summary>Shown while the field is empty.</summary>
    public string Placeholder { get; set; } = "";

    public int Limit { get; set; } = int.MaxValue;

    /// <summary>Whether Enter begins a new line; else it ends the writing.</summary>
    public bool ManyLines { get; set; }

    public bool Focused { get; private set; }

    public Action<string>? TextChanged { get; set; }
    public Action<string>? Submitted { get; set; }

    public void Focus() => Focused = true;
    public void Blur() => Focused = false;

    public virtual void PointerDown(Pointer p) { }
    public virtual void PointerUp(Pointer p) { }
    public virtual void PointerClick(Pointer p) => Focus();
}
