namespace Peekarium;

/// <summary>After a level, for a change the player gives the stars. Few of them lead to a word with the makers, many to the store.</summary>
public sealed class UICommentViceWindow2 : Node, IStep
{
    const int Many = 4;
    const float Delay = 0.6f, SecondsIn = 0.6f, SecondsOut = 0.4f, ThanksFor = 2;

    readonly Blocker ground;
    readonly FriendFrame m_Container;
    readonly Label m_Destext;
    readonly SelectedBar m_SelectedBar;
    readonly PushButton m_CommentBtn;
    readonly QuietButton m_ConfirmBtn;
    readonly float _lockY;
    Action? closeCallback;
    Tween? slide, shade;
    float _timer;
    bool _startCountDown, _enteredGetComponent, leaving;

    public UICommentViceWindow2() : base("UICommentViceWindow2")
    {
        Stretch();
        Children =
        [
            ground = new Blocker("ground") { Tint = Label.Ink.Fade(0.72f), Alpha = 0, Children = [new Rays("rays", Palette.Yellow) { Y = 190 }] },
            m_Container = new FriendFrame("m_Container", "parrot", 960, 860, Strings.Ratetips_1)
            {
                Close = { Clicked = HideWindow }, Y = -90,
                Children =
                [
                    m_Destext = new Label("m_Destext", Strings.Ratetips_3) { Look = TextLook.Heading, FontSize = 50, SmallestSize = 32, Size = new(840, 130), Y = 244 },
                    m_SelectedBar = new SelectedBar("m_SelectedBar", size: 164) { Spacing = 2, Y = 84 },
                    m_CommentBtn = new MainButton("m_CommentBtn", Strings.Ratetips_1) { Y = -110, Clicked = CommentBtnOnClick },
                    m_ConfirmBtn = new QuietButton("m_ConfirmBtn", Strings.M_39) { Y = -270, Clicked = HideWindow },
                ],
            },
        ];
        _lockY = m_Container.Y;
    }

    protected override void OnCreate() => On<FocusChanged>(focus =>
    {
        // Back from the store, or from the form.
        if (focus.Gained && _enteredGetComponent) HideWindow();
    });

    /// <summary>Somebody is being asked.</summary>
    public static bool Asks => UICenterMasterManager.I.GetTargetRoot(UIWindowSite.Top).Children.OfType<UICommentViceWindow2>().Any();

    public void ShowWindow(PauseContextData contextData)
    {
        closeCallback = contextData.closeCallback;
        SiblingIndex = 1001;
        MessageManager.I.RegistMessageAction(SystemDefine.CloseCommentVice, HideWindow);
        RefreshShow();
        ZQReportHelper.WindowShowReport("rate");
        StayDeaf(Delay + UIWindowBase.SeenAfter);
        // The level behind it is deaf from now on.
        m_Container.Y = Stage.Now.Screen.Y;
        slide = m_Container.MoveYTo(_lockY, SecondsIn).Ease(Curves.WindowEnterCurve).Delay(Delay);
        shade = ground.FadeTo(1, SecondsIn / 2).Delay(Delay);
    }

    // Either the stars wait for a button, or a tap on one is the answer.
    void RefreshShow()
    {
        var asks = ABTest_023.ContainCommentBtn();
        (m_Container.Title.Active, m_CommentBtn.Active, m_ConfirmBtn.Active, m_Container.Close.Active) = (asks, asks, asks, !asks);
        m_CommentBtn.Off = true;
        m_SelectedBar.Init(() =>
        {
            m_Container.Friend.Glad = m_SelectedBar.Selected >= Many;
            m_CommentBtn.Off = false;
            if (!asks) CommentBtnOnClick();
        });
    }

    void CommentBtnOnClick()
    {
        if (_enteredGetComponent) return;
        Flag.Set(SystemDefine.Commented);
        ZQReportHelper.BtnClickReport("rate", m_SelectedBar.Selected);
        (_enteredGetComponent, _startCountDown, m_SelectedBar.Interactable, m_CommentBtn.Off) = (true, true, false, true);
        (m_Destext.Key, m_ConfirmBtn.Text.Key) = (Strings.Survey_31, Strings.Ratetips_2);
        m_Container.Friend.Cheer();
        if (m_SelectedBar.Selected < Many)
        {
            KelboAgent.SendMessage(SystemDefine.FeedbakCode, 0);
            return;
        }
        KelboAgent.SendMessage(SystemDefine.GradeCode, 1);
        AdjustHelper.SendToken(SystemDefine.adjust_adfifstar);
    }

    public void Step(float seconds)
    {
        if (_startCountDown && (_timer += seconds) > ThanksFor) HideWindow();
    }

    // The way on is gone once, whoever else wants to close.
    public void HideWindow()
    {
        if (leaving) return;
        (leaving, _startCountDown, Interactable) = (true, false, false);
        slide?.Kill();
        shade?.Kill();
        ground.FadeTo(0, SecondsOut);
        m_Container.MoveYTo(-Stage.Now.Screen.Y, SecondsOut).Ease(Curves.WindowExitCurve).Then(() =>
        {
            MessageManager.I.DeregisterMessageAction(SystemDefine.CloseCommentVice);
            Destroy();
            closeCallback?.Invoke();
        });
    }
}
