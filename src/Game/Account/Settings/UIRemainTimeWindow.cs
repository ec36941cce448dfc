/*
 * Slides one line of text through a clipped card and then removes itself, so each instance serves
 * for a single ShowWindow.
 */
namespace Peekarium;

/// <summary>How long a minor may still play today: a line that goes by above everything.</summary>
public sealed class UIRemainTimeWindow : Node
{
    /// <summary>
    /// The label is 1560 wide and the card 1000. At endX its right edge is at -580 + 1560 = 980,
    /// just inside the card.
    /// </summary>
    const float startX = 40, endX = -580, Rests = 1, Moves = 5;

    readonly Label text;

    public UIRemainTimeWindow() : base("UIRemainTimeWindow")
    {
        Stretch();
        Children =
        [
            new Card("timetip", Palette.Purple, 1000, 92)
            {
                Anchor = new(0.5f, 1), Y = -190, Hits = false, Clips = true,
                Children = [text = new Label("Text") { FontSize = 36, Tint = Color.White, Wraps = false, Align = Align.Left, Size = new(1560, 84), Anchor = new(0, 0.5f), Pivot = new(0, 0.5f) }],
            },
        ];
    }

    public void ShowWindow(int min)
    {
        ToFront();
        text.X = startX;
        text.Text = $"根据《关于防止未成年人沉迷网络游戏的通知》的相关要求，今日你还剩余{min}分钟游戏时间";
        // Takes about 1 + 5 + 1 = 7 seconds, ending in Destroy.
        Run(Pass());
    }

    IEnumerator<Wait> Pass()
    {
        yield return Wait.Seconds(Rests);
        yield return Wait.For(text.MoveXTo(endX, Moves).Ease(Ease.Linear));
        yield return Wait.Seconds(Rests);
        Destroy();
    }
}
