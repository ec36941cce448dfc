namespace Peekarium;

/// <summary>The owl that shows new players round, and what it says.</summary>
public sealed class GuideBubble : Node
{
    const float Aside = 275;

    readonly Image head, christmasHead;

    public GuideBubble(string name) : base(name)
    {
        X = -Aside;
        Children =
        [
            head = new Image("head", "guide") { Hits = false },
            christmasHead = new Image("ChristmasHead", "guide_christmas") { Hits = false },
        ];
        var bubble = Add(new TooltipBubble("dialog", width: 820) { Pivot = new(0.5f, 0), AnchoredPosition = new(Aside, 150) });
        bubble.PointAt(0.5f - Aside / bubble.Width);
        Text = bubble.Text;
    }

    public Label Text { get; }

    /// <summary>Whether the owl is dressed for the snow.</summary>
    public bool Christmas { set => (head.Active, christmasHead.Active) = (!value, value); }
}
