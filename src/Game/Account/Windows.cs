namespace Peekarium;

static partial class Windows
{
    public static void Account(WindowTable table) => table.Add(WindowID_Settting, () => new UISettingWindow());
}
