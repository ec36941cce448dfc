namespace Peekarium;

/// <summary>Gifts of the leaderboard and pieces for the museum. The window empties the list that it is given.</summary>
public sealed record AcquireAppearanceContextData(List<Gift> gifts, Action? closeCallback) : BaseWindowContextData;

public sealed class UIAcquireTableWindow : RewardWindow<AcquireAppearanceContextData>
{
    public override bool HoldsBack => false;

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        base.ShowWindow(contextData);
        Next();
    }

    protected override void Next()
    {
        if (Given.gifts is not [var gift, ..])
        {
            Close(Given.closeCallback);
            return;
        }
        Given.gifts.RemoveAt(0);
        Present(SpriteManager.I.GetRankGiftSprite(gift.iconName));
        Title.Key = gift.nameKey;
    }
}
