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
        ZQReportHelper.BtnClickReport(ZQReportHelper.BID_Testflight_Menu);
        UICenterMasterManager.I.ShowWindow(WindowID_IOSTestflightWindow, new IOSTestflightWindowContextData(() =>
        {
            KelboAgent.SendMessage(SystemDefine.OpenUrl, 0, Deployment.Value("TestGroupPage"));
            if (Deployment.Value("TestGroupId") is { Length: > 0 } id) Store.SetInt(id + submit_key, 1);
            RefreshShow();
        }));
    }
}
