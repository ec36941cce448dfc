namespace Peekarium;

/// <summary>A level of the riddles' list or of a festival's: what the player has reached in it, and what comes next. Levels of one list are played in different windows.</summary>
public sealed class ListedLevel
{
    readonly LevelContextData level;

    public ListedLevel(LevelContextData level)
    {
        this.level = level;
        var tables = ConfigurationManager.I;
        info = (IsFestival ? (SceneLevelInfo?)tables.GetWebLevelInfo_FestivalForName(level.assetName) : tables.GetWebLevelInfo_DecodeForName(level.assetName)) ?? new DecodeLevelInfo();
    }

    public SceneLevelInfo info { get; }
    public NormalLevelConfig? Row => IsFestival ? NextFestivalLevel(level.levelID).Item1 : ConfigurationManager.I.GetNormorlLevelConfigByAssetName(level.assetName);
    bool IsFestival => level.modeType is not (0 or 1);

    public void WriteInfo()
    {
        if (IsFestival) ConfigurationManager.I.WriteFestivalInfo();
        else ConfigurationManager.I.WriteDecodeInfo();
    }

    public void UnlockNext()
    {
        var tables = ConfigurationManager.I;
        if (level.modeType == 12) tables.CheckUnlockNextLevel_Christmas(autoSave: false);
        else if (level.modeType == 11) tables.CheckUnlockNextLevel_Halloween(autoSave: false);
        else tables.CheckUnlockNextLevel_Decode(autoSave: false);
        if (!IsFestival) Pet2Helper.CheckPetUnlock();
    }

    /// <summary>Goes on from a window to the next level, or back to the levels where it is locked or there is none.</summary>
    public void OpenNext(UIWindowBase window)
    {
        var (row, next) = IsFestival ? NextFestivalLevel(level.levelID + 1) : NextDecodeLevel(level.levelID + 1);
        if (next is { unlockLevel: true }) Open(window, row!, next);
        else if (IsFestival && row is null && ABTest_018.ContainGotoNextUnpassLevel()) OpenFirstUnpassed(window);
        else Leave(window, toFestival: IsFestival && (row is not null || !ABTest_018.ContainGotoMenu()));
        // Its card says what opens it.
        if (!IsFestival && row is not null && next is not { unlockLevel: true }) UIMenuWindow.I?.MoveToTargetItemPos(row.levelID);
    }

    // Levels that minors don't get are passed over.
    static (NormalLevelConfig?, NormalLevelInfo?) NextDecodeLevel(int id)
    {
        var tables = ConfigurationManager.I;
        var banned = Under18Helper.GetDecodeBannedList();
        var row = tables.GetWebAssetConfig_Decode(id);
        while (row is not null && Under18Helper.IsBanned(row.assetName, banned)) row = tables.GetWebAssetConfig_Decode(++id);
        return (row, row is null ? null : tables.GetWebLevelInfo_DecodeForName(row.assetName));
    }

    (NormalLevelConfig?, NormalLevelInfo?) NextFestivalLevel(int id)
    {
        var tables = ConfigurationManager.I;
        var row = level.modeType == 11 ? tables.GetWebAssetConfig_Halloween(id) : tables.GetWebAssetConfig_Christmas(id);
        return (row, row is null ? null : tables.GetWebLevelInfo_FestivalForName(row.assetName));
    }

    /// <summary>After the last level of a festival comes what is still to be done elsewhere.</summary>
    void OpenFirstUnpassed(UIWindowBase window)
    {
        var tables = ConfigurationManager.I;
        if (tables.GetFirstUnPassedDecodeLevelInfo() is { } next && tables.GetWebAssetConfig_Decode(next.levelName) is { } row)
        {
            (level.modeType, level.nextBtnAction) = (0, null);
            Open(window, row, next);
        }
        else
        {
            Leave(window, toFestival: false);
        }
    }

    void Open(UIWindowBase window, NormalLevelConfig row, NormalLevelInfo next)
    {
        (level.levelID, level.assetName, level.restart) = (row.levelID, row.assetName, next.IsSolved());
        level.chapterID = level.modeType == 0 ? ConfigurationManager.I.GetWebAssetConfig_DecodeChapter(row.assetName) : 0;
        var player = row.IsJigsaw ? WindowID_ClassicPuzzleGameMode : WindowID_SeventhMode;
        if (player != window.ID) window.DestroyWindow();
        UICenterMasterManager.I.ShowWindow(player, new ShowWindowData(level));
    }

    void Leave(UIWindowBase window, bool toFestival)
    {
        if (toFestival) GameCenterController.I.ReturnToFestivalWindow(level.modeType);
        else GameCenterController.I.ReturnToMenuWindow();
        window.DestroyWindow();
    }
}
