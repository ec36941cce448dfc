namespace Peekarium;

/// <summary>A box whose text shrinks until it fits, and keeps to one of its ends.</summary>
public class TextSizeFitter : Node
{
    public enum AlignType { Top, Bottom, Center }

    readonly float originSize;
    readonly int fontMinus;

    public TextSizeFitter(string name, Label text, AlignType align = AlignType.Center, int fontMinus = 10) : base(name)
    {
        (this.text, this.align, this.fontMinus) = (Add(text), align, fontMinus < 2 ? 1 : fontMinus);
        originSize = text.FontSize;
        text.Grows = Grow.Height;
        ChangeAnchors(align);
    }

    public readonly Label text;
    public AlignType align;

    protected override void OnCreate() => RefreshShow();

    /// <summary>Fits the text again after it has changed.</summary>
    public void RefreshShow()
    {
        (text.FontSize, text.Width, text.X) = (originSize, Width, 0);
        for (var step = 1; text.Height >= Height && text.FontSize > 1; step++)
        {
            text.FontSize = MathF.Max(1, text.FontSize - fontMinus);
            Debuger.Log(step);
        }
        text.Y = align switch { AlignType.Bottom => text.Height / 2, AlignType.Top => -text.Height / 2, _ => 0 };
    }

    public void ChangeAnchors(AlignType alignType)
    {
        align = alignType;
        text.AnchorMin = text.AnchorMax = new(0.5f, alignType switch { AlignType.Top => 1, AlignType.Bottom => 0, _ => 0.5f });
    }

    /// <summary>How wide a text is in a label's font and size.</summary>
    public static float GetStringWidthByFont(Label font, string str) =>
        new Label("") { Look = font.Look, FontSize = font.FontSize, Tags = false, Text = str }.Preferred.X;
}
