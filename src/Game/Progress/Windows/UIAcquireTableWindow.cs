namespace Peekarium;

/// <summary>Gifts of the leaderboard and pieces for the museum. The window empties the list that it is given.</summary>
public sealed class AcquireAppearanceContextData(List<Gift> gifts, Action? closeCallback) : BaseWindowContextData
{
    public List<Gift> gifts = gifts;
    public Action? closeCallback = closeCallback;
}

public sealed class UIAcquireTableWindow : RewardWindow
{
    List<Gift> gifts = [];
    Action? closeCallback;

    public override bool HoldsBack => false;

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        if (contextData is AcquireAppearanceContextData data) (gifts, closeCallback) = (data.gifts, data.closeCallback);
        base.ShowWindow(contextData);
        Next();
    }

    protected override void Next()
    {
        if (gifts is not [var gift, ..])
        {
            Close(closeCallback);
            return;
        }
        gifts.RemoveAt(0);
        Present(SpriteManager.I.GetRankGiftSprite(gift.iconName));
        Title.Key = gift.nameKey;
    }
}
