namespace Peekarium;

static partial class Windows
{
    public static void Progress(WindowTable table)
    {
        table.Add(WindowID_AcquireItem, () => new UIAcquireItemWindow());
        table.Add(WindowID_AcquireTable, () => new UIAcquireTableWindow());
        table.Add(WindowID_AcquireHead, () => new UIAcquireHeadWindow());
        table.Add(WindowID_AcquireLevelPiece, () => new UIAcquireLevelPieceWindow());
        table.Add(WindowID_UnlockLevel_headline, () => new UIUnlockLevelWindow_headline());
        table.Add(WindowID_UnlockLevel, () => new UIUnlockLevelWindow());
        table.Add(WindowID_UnlockLevelByPropWindow, () => new UIUnlockLevelByPropWindow());
        table.Add(WindowID_UnlockLevelByMuseumWindow, () => new UIUnlockLevelByMuseumWindow());
        table.Add(WindowID_UnlockModeTipWindow, () => new UIUnlockModeTipWindow());
        table.Add(WindowID_UnlockModeWindow, () => new UIUnlockModeWindow());
        table.Add(WindowID_UnlockModeConditionTipWindow, () => new UIUnlockModeConditionTipWindow());
        table.Add(WindowID_AcquireTaskFragment, () => new UIAcquireTaskFragmentWindow());
        table.Add(WindowID_FragmentLevelHint, () => new UIFragmentLevelHintWindow());
    }
}
