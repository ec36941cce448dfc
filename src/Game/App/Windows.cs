namespace Peekarium;

/// <summary>The windows of the game, a row each. Every folder has its list; <see cref="Game"/> calls them.</summary>
static partial class Windows
{
    public static void App(WindowTable table)
    {
        table.Add(WindowID_Menu, () => new UIMenuWindow());
    }
}
