namespace Peekarium;

/// <summary>Tells of an open mode by its menu panel.</summary>
public sealed class UnlockModeTipContextData(int mode, string guideStr, Action? onCloseCallback, GameSuccessCallback? callback) : BaseWindowContextData
{
    public readonly int mode = mode;
    public readonly string guideStr = guideStr;
    public readonly Action? onCloseCallback = onCloseCallback;
    public readonly GameSuccessCallback? callback = callback;
}

public sealed class UIUnlockModeTipWindow : ModeWindow
{
    UnlockModeTipContextData data = new(0, "", null, null);
    readonly Image hand;

    public UIUnlockModeTipWindow()
    {
        windowData.navigationMode = UIWindowNavigationMode.IgnoreNavigation;
        Later.Clicked = OnCloseButtonClick;
        Go.Clicked = OnGotoButtonClick;
        hand = Container.Add(new Image("hand", "hand") { Size = new(150), AnchoredPosition = new(260, -380), Active = false });
    }

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        if (contextData is UnlockModeTipContextData given) data = given;
        Guide.Text = data.guideStr;
        Icon.Sprite = Resources.Sprite(data.mode switch
        {
            MenuPanel.FindHide => "tab-hidden",
            MenuPanel.Different => "tab-differences",
            MenuPanel.FindObj => "tab-objects",
            MenuPanel.Decode => "tab-tap",
            MenuPanel.PvP => "tab-duel",
            MenuPanel.Museum => "museum",
            MenuPanel.FixGame => "tab-repair",
            _ => "star",
        });
        if (data.mode == MenuPanel.Museum && ABTest_019.ContainMuseumUnlockGuide())
        {
            (Later.Active, hand.Active, Go.X) = (false, true, 0);
            hand.ScaleTo(1.1f, 0.4f).Loop(-1, Loop.BackAndForth);
        }
        base.ShowWindow(contextData);
    }

    protected override Button? WayOut => Later;

    void OnCloseButtonClick()
    {
        if (data.mode == MenuPanel.Museum) AdjustHelper.SendMuseumBtnDepthReport(AdjustHelper.MUM_BTN_ART_GUIDE_LATER);
        data.onCloseCallback?.Invoke();
        Close();
    }

    void OnGotoButtonClick()
    {
        if (data.mode != MenuPanel.Museum)
        {
            GameCenterController.I.ReturnToMenuWindow();
            UIMenuWindow.I?.GotoTargetPanel(data.mode, true, false);
        }
        else if (data.callback?.MuseumAction is { } museum)
        {
            AdjustHelper.SendMuseumBtnDepthReport(AdjustHelper.MUM_BTN_ART_GUIDE_GO);
            museum();
        }
        data.onCloseCallback?.Invoke();
        Close();
    }
}
