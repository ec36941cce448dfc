namespace Peekarium;

static partial class Windows
{
    public static void Menu(WindowTable table)
    {
        table.Add(WindowID_Menu, () => new UIMenuWindow());
        table.Add(WindowID_Chapter, () => new UIChapterWindow(), static () => new ChapterContextData(3));
    }
}
