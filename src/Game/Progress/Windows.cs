namespace Peekarium;

static partial class Windows
{
    public static void Progress(WindowTable table)
    {
        table.Add(WindowID_AcquireItem, () => new UIAcquireItemWindow(), static () => new AcquireContextData { Items = new([(PropsHelper.PropID_Scanner, 2)]) });
        table.Add(WindowID_AcquireTable, () => new UIAcquireTableWindow(), static () => new AcquireAppearanceContextData([new Gift { iconName = "tablelevel_8", nameKey = Strings.Tablename_8 }], null));
        table.Add(WindowID_AcquireHead, () => new UIAcquireHeadWindow(), static () => new AcquireHeadContextData(SpriteManager.I.GetHead(12)));
        table.Add(WindowID_AcquireLevelPiece, () => new UIAcquireLevelPieceWindow(), static () => new AcquireLevelPieceContextData(new([PropsHelper.GetPropConfig(43010)!]), null));
        table.Add(WindowID_UnlockLevel_headline, () => new UIUnlockLevelWindow_headline(), static () => new UnlockLevelContextData(2007, 1, "4_library", null, null));
        table.Add(WindowID_UnlockLevel, () => new UIUnlockLevelWindow(), static () => new UnlockLevelContextData(2007, 1, "4_library", null, null));
        table.Add(WindowID_UnlockLevelByPropWindow, () => new UIUnlockLevelByPropWindow(), static () => new UnlockLevelByPropWContextData(null, null, 0));
        table.Add(WindowID_UnlockLevelByMuseumWindow, () => new UIUnlockLevelByMuseumWindow(), static () => new UnlockLevelByMuseumContextData(3, 2));
        table.Add(WindowID_UnlockModeTipWindow, () => new UIUnlockModeTipWindow(), static () => new UnlockModeTipContextData(2, I18n.GetText(Strings.ABTestUnlock_5), null, null));
        table.Add(WindowID_UnlockModeWindow, () => new UIUnlockModeWindow(), static () => new UnlockModeContextData(ZQ_AREA_ID.Art, null));
        table.Add(WindowID_UnlockModeConditionTipWindow, () => new UIUnlockModeConditionTipWindow(), static () => new UnlockModeConditionTipWindowContextData(2, 7, 2));
        table.Add(WindowID_AcquireTaskFragment, () => new UIAcquireTaskFragmentWindow(), static () => new AcquireTaskFragmentContextData([new(PropsHelper.GetPropConfig(PropsHelper.PropID_GlassFragment)!, 1, 2)], null));
        table.Add(WindowID_FragmentLevelHint, () => new UIFragmentLevelHintWindow());
    }
}
