namespace Peekarium;

public sealed record AcquireHeadContextData(Sprite? sprite) : BaseWindowContextData;

/// <summary>A new picture for the player's profile.</summary>
public sealed class UIAcquireHeadWindow : RewardWindow<AcquireHeadContextData>
{
    public UIAcquireHeadWindow()
    {
        windowData.navigationMode = UIWindowNavigationMode.IgnoreNavigation;
        PageType = 3;
        Title.Key = Strings.Personal_NewHead;
    }

    protected override void Take(AcquireHeadContextData given) => Present(given.sprite);

    protected override void Next() => Close();
}
