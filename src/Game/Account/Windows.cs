namespace Peekarium;

static partial class Windows
{
    public static void Account(WindowTable table)
    {
        table.Add(WindowID_Personal, () => new UIPersonalWindow());
        table.Add(WindowID_Personal2, () => new UIPersonal2Window());
        table.Add(WindowID_HeadSetting, () => new UIHeadSettingWindow());
        table.Add(WindowID_Rename, () => new UIRenameWindow());
        table.Add(WindowID_Settting, () => new UISettingWindow());
    }
}
