namespace Peekarium;

static partial class Windows
{
    public static void Decode(WindowTable table)
    {
        table.Add(WindowID_SeventhMode, () => new UISeventhModeWindow());
        table.Add(WindowID_FixGameMode, () => new UIFixGameWindow(), static () => new LevelContextData(0, 5, "05_snowman", restart: false, nextBtnAction: null, modeType: 0));
    }
}
