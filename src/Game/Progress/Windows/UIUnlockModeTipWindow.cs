namespace Peekarium;

/// <summary>Tells of an open mode by its menu panel.</summary>
public sealed record UnlockModeTipContextData(int mode, string guideStr, Action? onCloseCallback, GameSuccessCallback? callback) : BaseWindowContextData;

public sealed class UIUnlockModeTipWindow : ModeWindow<UnlockModeTipContextData>
{
    readonly Image hand;

    public UIUnlockModeTipWindow()
    {
        windowData.navigationMode = UIWindowNavigationMode.IgnoreNavigation;
        Later.Clicked = OnCloseButtonClick;
        Go.Clicked = OnGotoButtonClick;
        hand = Container.Add(new Image("hand", "hand") { Size = new(150), AnchoredPosition = new(260, -380), Active = false });
    }

    protected override void Take(UnlockModeTipContextData given)
    {
        Guide.Text = given.guideStr;
        Icon.Sprite = Resources.Sprite(UIUnlockModeWindow.IconOf(given.mode));
        if (given.mode != MenuPanel.Museum || !ABTest_019.ContainMuseumUnlockGuide()) return;
        (Later.Active, hand.Active, Go.X) = (false, true, 0);
        hand.ScaleTo(1.1f, 0.4f).Loop(-1, Loop.BackAndForth);
    }

    protected override Button? WayOut => Later;

    void OnCloseButtonClick()
    {
        if (Given.mode == MenuPanel.Museum) AdjustHelper.SendMuseumBtnDepthReport(AdjustHelper.MUM_BTN_ART_GUIDE_LATER);
        Given.onCloseCallback?.Invoke();
        Close();
    }

    void OnGotoButtonClick()
    {
        if (Given.mode == MenuPanel.Museum) AdjustHelper.SendMuseumBtnDepthReport(AdjustHelper.MUM_BTN_ART_GUIDE_GO);
        if (Given.mode == MenuPanel.Museum && Given.callback?.MuseumAction is { } museum)
        {
            museum();
        }
        else
        {
            GameCenterController.I.ReturnToMenuWindow();
            UIMenuWindow.I?.GotoTargetPanel(Given.mode, true, false);
        }
        Given.onCloseCallback?.Invoke();
        Close();
    }
}
