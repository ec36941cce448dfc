namespace Peekarium;

/// <summary>A minor's time is up for today.</summary>
public sealed class UITimeoutWindow : PopupWindow
{
    readonly PushButton exitButton, GotoRenzheng;

    public UITimeoutWindow()
    {
        (windowData.forceClearNavigation, PageType) = (true, 3);
        Add(Container = new FriendFrame("Container", "frog", 900, 900, Strings.Clearance)
        {
            Close = { Active = false },
            Y = -60,
            Children =
            [
                new Image("clock", "timer") { Size = new(260), Y = 190 },
                exitButton = new MainButton("exitButton", Strings.Confirm) { Y = -60, Clicked = static () => KelboAgent.Return(ReturnState.Normal, 0) },
                GotoRenzheng = new BlueButton("GotoRenzheng", icon: "shield") { Text = { Text = UICertificationWindow.Subject }, Size = new(480, 112), Y = -240, Clicked = static () => KelboAgent.SendMessage(SystemDefine.Certification, 0) },
            ],
        });
    }

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        base.ShowWindow(contextData);
        if (!GotoRenzheng.Active || Store.GetInt(PlayerPrefsUtils.HIDE_TIMEOUT_CERTIFICATIONBTN) != 1) return;
        GotoRenzheng.Active = false;
        exitButton.Y -= 100;
    }

    // There is no way back into the game but by the host. It closes the window when the player turns out to be of age.
    public override bool HoldsBack => true;
}
