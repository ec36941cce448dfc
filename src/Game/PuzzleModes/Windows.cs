/*
 * Enters the windows of the puzzle modes in the table under their ids. It hands over factories and
 * not windows, so this method builds none itself; some entries add a second factory that makes
 * context data with fixed values.
 */
namespace Peekarium;

static partial class Windows
{
    public static void PuzzleModes(WindowTable table)
    {
        table.Add(WindowID_FifthMode, () => new InfiniteGameWindow());
        table.Add(WindowID_ClassicPuzzleGameMode, () => new UIClassicPuzzleGameWindow(), static () => new LevelContextData(1, 2, "CP1", false, null, 0));
        // The sprite is looked up inside the factory, so SpriteManager isn't touched while the
        // table is being filled.
        table.Add(WindowID_ClassicPuzzleCompleteWindow, () => new UIClassicPuzzleCompleteWindow(), static () => new PuzzleCompleteContextData(SpriteManager.I.GetPropDisplay("magnifier")!));
        table.Add(WindowID_LimitTimeMode, () => new UILimitTimeModeWindow());
        table.Add(WindowID_LimitShellTimeMode, () => new UILimitTimeShellModeWindow());
        table.Add(WindowID_LimitTimePipelining, () => new UILimitTimePipeliningWindow());
        table.Add(WindowID_LimitTimeFailWindow, () => new UILimitTimeFailWindow());
        table.Add(WindowID_FifthLevelInterval, () => new UIFifthLevelIntervalWindow(), static () => new LevelIntervalContextData(null, 6, 30, 1240));
        table.Add(WindowID_FifthGameOver, () => new UIFifthGameOverWindow(), static () => new FifthGameOverContextData(2480, 1960, 42.3f, new()));
    }
}
