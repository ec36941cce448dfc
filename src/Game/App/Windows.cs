namespace Peekarium;

/// <summary>The windows of the game, a row each. Every folder has its list; <see cref="Game"/> calls them.</summary>
static partial class Windows
{
    public static void App(WindowTable table)
    {
        table.Add(WindowID_MessageBox, () => new UIMessageBoxWindow());
        table.Add(WindowID_Tooltip, () => new UITooltipWindow(), static () => new TooltipContextData(I18n.GetText(Strings.Unlockother)));
        table.Add(WindowID_Confirm, () => new UIConfirmWindow(), static () => new ConfirmContextData(null, null, I18n.GetText(Strings.ExitGame)));
        table.Add(WindowID_SelectLang, () => new UISelectLangWindow());
        table.Add(WindowID_GiftWindow, () => new UIGiftWindow());
    }
}
