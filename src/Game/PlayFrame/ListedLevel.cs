namespace Peekarium;

/// <summary>A level of the riddles' list or of a festival's: what the player has reached in it, and what comes next. Levels of one list are played in different windows.</summary>
public sealed class ListedLevel
{
    readonly LevelContextData level;

    public ListedLevel(LevelContextData level)
    {
        this.level = level;
        info = List.Info(level.assetName) as SceneLevelInfo ?? new DecodeLevelInfo();
    }

    public SceneLevelInfo info { get; }
    public NormalLevelConfig? Row => level.IsFestival ? List.Row(0, level.levelID) : ConfigurationManager.I.GetNormorlLevelConfigByAssetName(level.assetName);
    GameMode List => level.IsFestival ? GameMode.Of((ZQ_AREA_ID)level.modeType) : GameMode.Decode;

    public void WriteInfo() => List.Write();

    public void UnlockNext()
    {
        List.UnlockNext();
        if (!level.IsFestival) Pet2Helper.CheckPetUnlock();
    }

    /// <summary>Goes on from a window to the next level, or back to the levels where it is locked or there is none.</summary>
    public void OpenNext(UIWindowBase window)
    {
        var (row, next) = Next();
        if (next is { unlockLevel: true }) Open(window, row!, next);
        else if (level.IsFestival && row is null && ABTest_018.ContainGotoNextUnpassLevel()) OpenFirstUnpassed(window);
        else Leave(window, toFestival: level.IsFestival && (row is not null || !ABTest_018.ContainGotoMenu()));
        // Its card says what opens it.
        if (!level.IsFestival && row is not null && next is not { unlockLevel: true }) UIMenuWindow.I?.MoveToTargetItemPos(row.levelID);
    }

    // Riddles that minors don't get are passed over.
    (NormalLevelConfig?, NormalLevelInfo?) Next()
    {
        var banned = level.IsFestival ? [] : Under18Helper.GetDecodeBannedList();
        var id = level.levelID + 1;
        while (List.Row(0, id) is { } hidden && Under18Helper.IsBanned(hidden.assetName, banned)) id++;
        var row = List.Row(0, id);
        return (row, row is null ? null : List.Info(row.assetName));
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
