namespace Peekarium;

public sealed record TaskTipContextData(TaskTipEvent TaskTipEvent, Action? OnCloseCallback) : BaseWindowContextData;

/// <summary>A strip at the upper edge: a task, and how far it is now.</summary>
public sealed class UITaskTipWindow : UIWindowBase
{
    const float ShowWindowDuration = 3, Hidden = 300;

    readonly Card m_ContainerRect;
    readonly Label m_Describe;
    readonly ProgressBar m_ProcessFill;
    readonly float lockY;
    Action? OnCloseCallback;
    Tween? enterTwn;

    public UITaskTipWindow()
    {
        (windowData.windowSite, windowData.navigationMode, windowData.fixedWindow) = (UIWindowSite.Top, UIWindowNavigationMode.IgnoreNavigation, true);
        sortID += 1000;
        Add(m_ContainerRect = new Card("m_ContainerRect", width: 900, height: 190)
        {
            Anchor = new(0.5f, 1),
            Y = -130,
            Children =
            [
                new Friend("friend", "owl", 200) { AnchoredPosition = new(-350, -84) },
                m_Describe = new Label("m_Describe") { Look = TextLook.Bold, FontSize = 38, SmallestSize = 26, Size = new(640, 90), AnchoredPosition = new(100, 36) },
                m_ProcessFill = new ProgressBar("m_ProcessFill", 590, 46) { AnchoredPosition = new(100, -48) },
            ],
        });
        lockY = m_ContainerRect.Y;
    }

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        base.ShowWindow(contextData);
        if (contextData is not TaskTipContextData { TaskTipEvent: var told } given) return;
        OnCloseCallback = given.OnCloseCallback;
        m_Describe.Text = TaskItem.FormatDescribe(told.TaskConfig.taskTargetType, told.TaskConfig.logicValue);
        (m_ProcessFill.Value, m_ProcessFill.Text.Text) = (told.CurrentPercent, $"{told.CurrentValue}/{told.TargetValue}");
        m_ContainerRect.Surface = new CardSurface(told.CurrentPercent >= 1 ? Palette.Yellow : Palette.Cream);
        if (told.CurrentPercent >= 1) AudioManager.I.PlaySound("win");
        m_ContainerRect.Y = Hidden;
        enterTwn = m_ContainerRect.MoveYTo(lockY, 0.4f);
        After(ShowWindowDuration, Close);
    }

    public override void HideWindow(Action? action = null)
    {
        enterTwn?.Kill();
        enterTwn = m_ContainerRect.MoveYTo(Hidden, 0.3f).Then(() => base.HideWindow(action));
    }

    protected override void BeforeHide()
    {
        var told = OnCloseCallback;
        OnCloseCallback = null;
        told?.Invoke();
    }

    protected override bool ShownOnce => true;
}
