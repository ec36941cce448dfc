namespace Peekarium;

static partial class Windows
{
    public static void PlayFrame(WindowTable table)
    {
        table.Add(WindowID_Load, () => new UILoadWindow(), static () => new LoadContextData(4, null));
        table.Add(WindowID_SkipLevel, () => new UISkipLevelWindow(), static () => new SkipLevelContextData(1, new(), null, null, ZQ_AREA_ID.Non));
        table.Add(WindowID_GameSuccessB, () => new UIGameSuccessBWindow());
        table.Add(WindowID_Pause, () => new UIPauseWindow());
    }
}
