namespace Peekarium;

/// <summary>The way to the test group, at the menu's edge. There is none now, so it never shows.</summary>
public sealed class IOSTestflight_Menu : KWButton
{
    const string submit_key = "_Submit";

    public IOSTestflight_Menu(string name) : base(name)
    {
        (Size, Tint, Clicked) = (new(150, 160), Color.Clear, BtnOnClick);
        Children = [new Image("rocket", "badge") { Size = new(136), Hits = false }];
    }

    protected override void OnCreate()
    {
        OnlineParaManager.I.RegisterIOSTestflight(RefreshShow);
        RefreshShow();
    }

    public void RefreshShow() => Active = false;

    void BtnOnClick()
    {
        ZQReportHelper.BtnClickReport("before_testflight");
        UICenterMasterManager.I.ShowWindow(WindowID_IOSTestflightWindow, new IOSTestflightWindowContextData(() =>
        {
            KelboAgent.SendMessage(SystemDefine.OpenUrl, 0, Deployment.Value("TestGroupPage"));
            if (Deployment.Value("TestGroupId") is { Length: > 0 } id) Store.SetInt(id + submit_key, 1);
            RefreshShow();
        }));
    }
}

/// <param name="confirmAction">Runs when the window is gone, if the player wants to join.</param>
public sealed class IOSTestflightWindowContextData(Action? confirmAction) : BaseWindowContextData
{
    public Action? confirmAction = confirmAction;
}

/// <summary>Invites the player to the group that plays new levels first.</summary>
public sealed class UIIOSTestflightWindow : PopupWindow<IOSTestflightWindowContextData>
{
    protected override Node Container { get; }

    public UIIOSTestflightWindow()
    {
        (PageType, sortID) = (3, sortID + 5);
        Children =
        [
            Container = new FriendFrame("m_ContainerRect", "parrot", 940, 860, Strings.Testflight_1, 860)
            {
                Close = { Clicked = Close }, Y = -60,
                Children =
                [
                    new Image("picture", "badge") { Size = new(240), Y = 190 },
                    new Label("m_DesText", Strings.Testflight_2) { Look = TextLook.Bold, FontSize = 46, SmallestSize = 30, Size = new(800, 190), Y = -40 },
                    new MainButton("m_ConfirmBtn", Strings.Testflight_3) { Y = -270, Clicked = Confirm },
                ],
            },
        ];
    }

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        base.ShowWindow(contextData);
        ZQReportHelper.WindowShowReport("testflight");
    }

    void Confirm()
    {
        ZQReportHelper.BtnClickReport("goto_testflight");
        Close(Given.confirmAction);
    }
}
