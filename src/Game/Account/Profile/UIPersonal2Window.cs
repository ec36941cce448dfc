namespace Peekarium;

/// <summary>The player's profile with the way to the progress that is kept online.</summary>
public sealed class UIPersonal2Window : ProfileWindow
{
    public UIPersonal2Window()
    {
        Foot = 150;
        Container.Add(new BlueButton("m_SaveBtn", Strings.Account_30, "acorn") { Size = new(620, 128), Y = -726, Clicked = SaveBtnOnClick });
    }

    static bool HasLogin => AccountManager.I.IsLoggedIn();

    protected override string ShownName => HasLogin && ConfigurationManager.I.props.accountName is { Length: > 0 } account ? account : base.ShownName;

    // The name of an account is the account's.
    public override void RefreshNameText()
    {
        base.RefreshNameText();
        Rename.Active = !HasLogin;
    }

    static void SaveBtnOnClick()
    {
        ZQReportHelper.BtnClickReport(ZQReportHelper.BID_Login);
        UICenterMasterManager.I.ShowWindow(HasLogin && AccountManager.I.CanShowSaveFile() ? WindowID_Account : WindowID_AccountSelect);
    }
}
