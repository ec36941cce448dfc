namespace Peekarium;

/// <summary>A minor's time is up for today.</summary>
public sealed class UITimeoutWindow : PopupWindow
{
    readonly PushButton exitButton, GotoRenzheng;

    protected override Node Container { get; }

    public UITimeoutWindow()
    {
        (windowData.forceClearNavigation, PageType) = (true, 3);
        Children =
        [
            Container = new FriendFrame("Container", "frog", 900, 900, Strings.Clearance)
            {
                Close = { Active = false }, Y = -60,
                Children =
                [
                    new Image("clock", "timer") { Size = new(260), Y = 190 },
                    exitButton = new MainButton("exitButton", Strings.Confirm) { Y = -60, Clicked = static () => KelboAgent.Return(ReturnState.Normal, 0) },
                    GotoRenzheng = new BlueButton("GotoRenzheng", icon: "shield") { Text = { Text = UICertificationWindow.Subject }, Size = new(480, 112), Y = -240, Clicked = static () => KelboAgent.SendMessage(SystemDefine.Certification, 0) },
                ],
            },
        ];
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

/// <summary>Nothing is left but to leave.</summary>
public sealed class UIForceQuitWindow : PopupWindow
{
    protected override Node Container { get; }

    public UIForceQuitWindow()
    {
        (windowData.showMode, windowData.navigationMode, PageType, sortID) = (UIWindowShowMode.HideOtherWindow, UIWindowNavigationMode.IgnoreNavigation, 3, sortID + 1000);
        Children =
        [
            Container = new FriendFrame("containerRect", "frog", 900, 700, Strings.Clearance)
            {
                Close = { Active = false }, Y = -60,
                Children =
                [
                    new Image("clock", "timer") { Size = new(260), Y = 100 },
                    new MainButton("quitBtn", Strings.Confirm) { Y = -180, Clicked = static () => KelboAgent.Return(ReturnState.Exit, 0) },
                ],
            },
        ];
    }

    public override bool HoldsBack => true;
}

/// <summary>How long a minor may still play today: a line that goes by above everything.</summary>
public sealed class UIRemainTimeWindow : Node
{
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
