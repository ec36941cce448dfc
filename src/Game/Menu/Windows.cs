namespace Peekarium;

static partial class Windows
{
    public static void Menu(WindowTable table)
    {
        table.Add(WindowID_Menu, () => new UIMenuWindow());
        table.Add(WindowID_GameTypeSelectWindow, () => new UIGameTypeSelectWindow());
        table.Add(WindowID_GameTypeConfirmWindow, () => new UIGameTypeConfirmWindow(), static () => new GameTypeConfirmWindowContextData(1));
        table.Add(WindowID_Chapter, () => new UIChapterWindow(), static () => new ChapterContextData(3));
    }
}
