namespace Peekarium;

/// <summary>A bubble that says something about what its tip points at. Its height follows the text.</summary>
public class TooltipBubble : Image
{
    Tween? motion;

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

    /// <summary>Jumps up, can be read for so many seconds, and leaves.</summary>
    public void Appear(float read, float seconds = 0.2f, Func<float, float>? ease = null, float leaves = 0)
    {
        motion?.Kill();
        (Active, Scale) = (true, new(0, 0, 1));
        motion = this.ScaleTo(1, seconds).Ease(ease ?? Ease.OutQuad).Then(() => motion = After(read, () => Leave(leaves)));
    }

    public void Leave(float seconds = 0)
    {
        motion?.Kill();
        if (seconds > 0) motion = this.ScaleTo(0, seconds).Then(() => Active = false);
        else Active = false;
    }

    protected override bool Arranges => true;

    protected override void Arrange()
    {
        Text.Width = Width - 72;
        Height = Text.Height + 48;
    }
}
