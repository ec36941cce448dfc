namespace Peekarium;

/// <summary>The windows of the game, a row each. Every folder has its list; <see cref="Game"/> calls them.</summary>
static partial class Windows
{
    public static void App(WindowTable table)
    {
        table.Add(WindowID_MessageBox, () => new UIMessageBoxWindow());
        table.Add(WindowID_Share, () => new UIShareWindow());
        table.Add(WindowID_Tooltip, () => new UITooltipWindow());
        table.Add(WindowID_Confirm, () => new UIConfirmWindow());
        table.Add(WindowID_SelectLang, () => new UISelectLangWindow());
        table.Add(WindowID_GiftWindow, () => new UIGiftWindow());
    }
}
