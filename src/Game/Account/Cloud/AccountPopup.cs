namespace Peekarium;

/// <summary>What the windows of the account share.</summary>
public abstract class AccountPopup : OverProfileWindow
{
    protected static AccountManager Account => AccountManager.I;

    // One leads to the other: the profile comes back when neither follows.
    protected override void BeforeSlideOut() { }

    protected static void Unbind()
    {
        KelboAgent.SendMessage(SystemDefine.Account_Unbind, 0);
        Account.Unbind();
        RefreshPlayer();
    }

    protected static void Say(string key) => UICenterMasterManager.I.ShowWindow(WindowID_Tooltip, new TooltipContextData(I18n.GetText(key), duration: 3));
}
