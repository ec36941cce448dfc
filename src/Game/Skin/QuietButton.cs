namespace Peekarium;

/// <summary>Says no without a button's weight.</summary>
public sealed class QuietButton : KWButton
{
    public QuietButton(string name, string? key = null, float width = 420) : base(name)
    {
        (Size, Tint) = (new(width, 110), Color.Clear);
        Text = Add(new Label("Text", key) { FontSize = 46, SmallestSize = 30, Look = TextLook.Bold, Size = Size, Alpha = 0.8f });
    }

    public Label Text { get; }
}
