namespace Peekarium;

public sealed class AcquireHeadContextData(Sprite? sprite) : BaseWindowContextData
{
    public Sprite? sprite = sprite;
}

/// <summary>A new picture for the player's profile.</summary>
public sealed class UIAcquireHeadWindow : RewardWindow
{
    public UIAcquireHeadWindow()
    {
        windowData.navigationMode = UIWindowNavigationMode.IgnoreNavigation;
        PageType = 3;
        Title.Key = Strings.Personal_NewHead;
    }

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        base.ShowWindow(contextData);
        Present((contextData as AcquireHeadContextData)?.sprite);
    }

    protected override void Next() => Close();
}
