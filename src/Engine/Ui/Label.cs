namespace Peekarium.Engine;

/// <summary>A text. <see cref="Key"/> names a text in the player's language and follows it; setting <see cref="Text"/> clears the key.</summary>
public class Label : Node
{
    string text = "";
    string? key;

    public Label(string name, string? key = null) : base(name) => this.key = key;

    public string? Key { get => key; set { key = value; Changed(); } }
    public string Text { get => text; set { text = value; key = null; Changed(); } }
    public Color Tint { get; set; } = Color.Black;
    public float FontSize { get; set; } = 40;

    /// <summary>What the text needs now, before any frame.</summary>
    public Vector2 Preferred => new(text.Length * FontSize * 0.5f, FontSize * 1.2f);
}
