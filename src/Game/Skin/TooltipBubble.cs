namespace Peekarium;

/// <summary>A bubble that says something about what its tip points at. Its height follows the text.</summary>
public class TooltipBubble : Image
{
    public TooltipBubble(string name, string? key = null, float width = 620) : base(name)
    {
        Width = width;
        Surface = new BubbleSurface(Palette.Cream);
        Text = Add(new Label("Text", key) { FontSize = 38, Width = width - 72, Grows = Grow.Height });
        Arrange();
    }

    public Label Text { get; }

    /// <summary>Where the tip stands, as a share of the width, and whether it points up.</summary>
    public void PointAt(float share, bool up = false) => Surface = new BubbleSurface(Palette.Cream, share, up);

    protected override bool Arranges => true;

    protected override void Arrange()
    {
        Text.Width = Width - 72;
        Height = Text.Height + 48;
    }
}
