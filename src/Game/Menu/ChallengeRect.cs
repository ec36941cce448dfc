namespace Peekarium;

/// <summary>The page of quick eyes: two ways to play, of which one stands in front.</summary>
public sealed class ChallengeRect : BaseMenuRect
{
    const float Below = 1000, Seconds = 0.3f;

    readonly Node group;
    readonly SliderGroup m_SliderGroup;

    public ChallengeRect() : base("ChallengeRect")
    {
        group = Add(new Node("m_CanvasGroup")
        {
            Children =
            [
                m_SliderGroup = new SliderGroup(),
                new IconButton("rankBtn", "leaderboard")
                {
                    Size = new(132, 128), Anchor = Vector2.One, AnchoredPosition = new(-92, -96), Clicked = OnRankButtonClick,
                    Children = [new RedDot("dot").Follow(this, RedDotHelper.ChallengeRect, static () => UIRankGiftWindow.HasGift)],
                },
            ],
        });
        group.Stretch();
    }

    public override void Show(Action? onComplete)
    {
        base.Show(onComplete);
        KelboAgent.SendMessage(SystemDefine.UMengModeIdleTime, 0, "challenge");
        Active = true;
        (group.Y, group.Alpha) = (-Below, 0);
        group.MoveYTo(0, Seconds);
        group.FadeTo(1, Seconds).Then(() => onComplete?.Invoke());
        m_SliderGroup.RefreshView();
        RedDotHelper.RedDotEvent.Trigger(RedDotHelper.ChallengeRect);
    }

    static void OnRankButtonClick() => UICenterMasterManager.I.ShowWindow(WindowID_Rank);
}
