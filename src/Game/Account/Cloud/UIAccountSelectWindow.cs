/*
 * Lets the player sign in or unbind, and decides which window follows. A login button calls Login,
 * which covers the list with the waiting panel until LoginAction gets the answer. After a success
 * the account window follows directly if its save can be shown; otherwise the saves are requested
 * first, and GetSaveInfoCallBack opens it only if one was found. Both ways end in Leave, which
 * takes the panel away and closes the window. Sliding out removes the callbacks from the account
 * manager.
 */
namespace Peekarium;

/// <summary>The squirrel keeps the player's progress. It only has to know whose it is.</summary>
public sealed class UIAccountSelectWindow : AccountPopup
{
    readonly PushButton m_FaceBookBtn, m_GoogleBtn;
    readonly QuietButton m_UnBindBtn;
    readonly Column m_BtnList;
    readonly Node m_WaitingPanel;
    readonly WaitingLabel m_WaitingText;
    /// <summary>
    /// Set by an attempt to log in, even one that fails, and not reset when the window is shown
    /// again.
    /// </summary>
    bool tried;

    public UIAccountSelectWindow()
    {
        PageType = 3;
        sortID++;
        FriendFrame frame;
        Add(Container = frame = new FriendFrame("m_ContainerRect", "squirrel", 900, 820, Strings.Hint, 700)
        {
            Close = { Clicked = Close },
            Y = -90,
            Children =
            [
                new Label("m_DesText", Strings.Account_31) { Look = TextLook.Bold, FontSize = 48, SmallestSize = 32, Size = new(760, 170), Y = 206 },
                m_BtnList = new Column("m_BtnList")
                {
                    Size = new(700, 460), Y = -130,
                    Children =
                    [
                        m_FaceBookBtn = new GreenButton("m_FaceBookBtn", Strings.Account_33, "account") { Size = new(660, 156), Clicked = () => Login(1) },
                        m_GoogleBtn = new BlueButton("m_GoogleBtn", Strings.Account_34, "mail") { Size = new(660, 156), Clicked = () => Login(2) },
                        new BlueButton("m_AppleIDBtn", icon: "account") { Size = new(660, 156), Active = false, Text = { Text = AccountManager.Apple }, Clicked = () => Login(3) },
                        m_UnBindBtn = new QuietButton("m_UnBindBtn", Strings.Account_35) { Clicked = UnBindBtnOnClick },
                    ],
                },
                m_WaitingPanel = new PopupFrame("m_WaitingPanel", 900, 820)
                {
                    Active = false,
                    Children =
                    [
                        new Friend("friend", "squirrel", 300) { Y = -20, Glad = true },
                        m_WaitingText = new WaitingLabel("m_WaitingText", 0.3f) { Look = TextLook.Bold, FontSize = 52, SmallestSize = 32, Size = new(760, 120), Y = -130 },
                    ],
                },
            ],
        });
        // Whoever gets no answer can still leave.
        frame.Title.ToFront();
        frame.Close.ToFront();
    }

    public override bool HoldsBack => m_WaitingPanel.Active;

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        // Comes before the base call, so the window appears with buttons that fit the login state.
        // Showing it again after unbinding relies on this too.
        RefreshBtnList();
        base.ShowWindow(contextData);
    }

    void RefreshBtnList()
    {
        // With a known player the two login buttons are switched off and the unbind button joins
        // them, so the spacing shrinks from 34 to 16.
        var known = Account.IsLoggedIn();
        (m_FaceBookBtn.Off, m_GoogleBtn.Off, m_UnBindBtn.Active, m_BtnList.Spacing) = (known, known, known, known ? 16 : 34);
    }

    void Login(int type)
    {
        // All of this precedes the call: if the answer came at once, a panel raised afterwards
        // would stay up.
        tried = true;
        m_WaitingPanel.Active = true;
        m_WaitingText.Wait(Strings.Account_5);
        Account.Login(type, LoginAction);
    }

    void LoginAction(bool loginSuccess)
    {
        // The window stays open after a failure, so that the player can try again or choose
        // another way.
        if (!loginSuccess)
        {
            m_WaitingPanel.Active = false;
            Say(Strings.Account_4);
            return;
        }
        ZQReportHelper.LoginReport(ConfigurationManager.I.GetMaxLevel_Decode(false), PlayerDataHelper.GetVideoTotalCount());
        if (Account.CanShowSaveFile()) Leave(toAccount: true);
        else Account.GetAllSaveInfo(GetSaveInfoCallBack, false);
    }

    void GetSaveInfoCallBack(AccountManager.HttpRequestState state)
    {
        // A failed request counts like an empty cloud here: the window closes and no account
        // window follows. The stored mark is only ever set in this method, so a failure doesn't
        // erase an earlier one.
        var has = state is AccountManager.HttpRequestState.HasSaveFile;
        if (has)
        {
            Store.SetInt(SystemDefine.PLAYER_HAVE_SAVE_FILE, 1);
            KelboAgent.SendMessage(SystemDefine.HasSaveFile, 0);
        }
        Leave(has);
    }

    void Leave(bool toAccount)
    {
        m_WaitingPanel.Active = false;
        Close(() =>
        {
            RefreshPlayer();
            if (toAccount) UICenterMasterManager.I.ShowWindow(WindowID_Account);
        });
    }

    // It slides out, and comes back as one who is not known.
    void UnBindBtnOnClick()
    {
        // Has to come before the window is shown again, because RefreshBtnList reads the login
        // state anew and would otherwise offer to unbind once more.
        Unbind();
        Interactable = false;
        QuitAnimation(() => ShowWindow(null));
    }

    protected override void AfterSlideOut()
    {
        base.AfterSlideOut();
        // A late answer would otherwise reach LoginAction or GetSaveInfoCallBack and call Leave on
        // a window that has already gone.
        Account.RemoveLoginCallBack();
        Account.RemoveCompleteAction();
    }

    // Another progress may follow: the menu shows the page that all have.
    protected override void BeforeHide()
    {
        if (tried) UIMenuWindow.I?.GotoTargetPanel(MenuPanel.Decode, true, true);
    }
}
