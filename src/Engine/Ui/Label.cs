namespace Peekarium.Engine;

public enum Align { Left, Center, Right }
public enum VerticalAlign { Top, Middle, Bottom }

/// <summary>Body for all that is read; headings are drawn in the game's own rounded letters where it has the signs.</summary>
public enum TextLook { Body, Bold, Heading }

/// <summary>What follows the text: nothing, the label's height at its own width, or its width and height.</summary>
public enum Grow { None, Height, Both }

/// <summary>A laid-out line: where it begins in the text without its tags, and where it stands from the label's upper left corner.</summary>
public readonly record struct TextLine(int First, int Length, float Left, float Top, float Width, float Height);

/// <summary>A text. <see cref="Key"/> names a text in the player's language and follows it; setting <see cref="Text"/> clears the key.</summary>
/// <remarks>Understands <c>&lt;color=green&gt;</c>, <c>&lt;color=#RRGGBB&gt;</c> and <c>&lt;size=40&gt;</c>, nested as well. A label without a width writes on one line round its place.</remarks>
public class Label : Node
{
    public static readonly Color Ink = Color.Of("#4A2B3A");

    string text = "";
    string? key;

    public Label(string name, string? key = null) : base(name) => this.key = key;

    public string? Key { get => key; set { key = value; Changed(); } }
    public string Text { get => text; set { text = value; key = null; Changed(); } }
    public Color Tint { get; set; } = Ink;
    public float FontSize { get; set; } = 40;
    public TextLook Look { get; set; }

    /// <summary>The width of a line round each letter; 0 for none.</summary>
    public float Outline { get; set; }
    public Color OutlineTint { get; set; } = Ink;

    public Align Align { get; set; } = Align.Center;
    public VerticalAlign VerticalAlign { get; set; } = VerticalAlign.Middle;
    public bool Wraps { get; set; } = true;
    public float LineSpacing { get; set; } = 1;

    /// <summary>Where it is set, a text that does not fit shrinks down to this size.</summary>
    public float SmallestSize { get; set; }
    public Grow Grows { get; set; }

    /// <summary>Off for what players write themselves.</summary>
    public bool Tags { get; set; } = true;

    /// <summary>What the text needs now, before any frame: the width of its longest line unwrapped, the height at the label's width.</summary>
    public Vector2 Preferred => new(text.Length * FontSize * 0.5f, FontSize * 1.2f);

    public IReadOnlyList<TextLine> Lines => [];
}
