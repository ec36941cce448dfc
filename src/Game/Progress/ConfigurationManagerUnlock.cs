namespace Peekarium;

// Which levels are open. The checks can run at any time: a second one in a row changes nothing.
partial class ConfigurationManager
{
    public void CheckUnlockNextLevel_Decode(bool autoSave)
    {
        var banned = Under18Helper.GetDecodeBannedList();
        var changed = OpenOne(levelInfos_decode, DecodeLevels, waits: level => Normal(level) && !Under18Helper.IsBanned(level.assetName, banned), opens: Normal);
        if (changed && autoSave) WriteDecodeInfo();
    }

    public void CheckUnlockNextLevel_FixGame(bool autoSave)
    {
        if (OpenOne(levelInfos_fixGame, fixGameConfig, Normal, Normal) && autoSave) WriteFixGameInfo();
    }

    public void CheckUnlockNextLevel_Halloween(bool autoSave)
    {
        if (Store.GetInt("HalloweenAllReadyFreeKey") != 1) return;
        if (OpenOne(festivalInfos, halloweenLevelConfig, static _ => true, static _ => true) && autoSave) WriteFestivalInfo();
    }

    public void CheckUnlockNextLevel_Christmas(bool autoSave)
    {
        if (Store.GetInt("ChristmasAlreadyFreeKey") != 1) return;
        var all = FestivalHelper.IsUpdatedBeforeChristmas();
        if (OpenOne(festivalInfos, christmasLevelConfig, static _ => true, level => all || !level.free) && autoSave) WriteFestivalInfo();
    }

    public void CheckUnlockNextLevel_FindObj(bool autoSave)
    {
        if (OpenFollowing(levelInfos_findObj, findObjConfig.Where(static level => !level.adUnlock)) && autoSave) WriteFindObjInfo();
    }

    public void CheckUnlockNextLevel_Different(bool autoSave)
    {
        if (OpenFollowing(levelInfos_different, differentConfig) && autoSave) WriteDifferentInfo();
    }

    /// <summary>In each chapter the levels up to the first that is not passed are open, and none after it.</summary>
    public void CheckUnlockNextLevel_FindHide(bool autoSave)
    {
        foreach (var chapter in findHideConfig)
        {
            if (chapter.adUnlock || chapter.free) continue;
            var open = true;
            foreach (var (_, level) in Levels(levelInfos_findHide, chapter.levels))
            {
                if (level.unlockLevel != open)
                {
                    level.unlockLevel = open;
                    levelInfos_findHide.unlockLevelCount += open ? 1 : -1;
                    if (open) TaskHelper.UpdateTaskProcess(6, "");
                }
                open &= level.passLevel;
            }
        }
        if (autoSave) WriteFindHideinfo();
    }

    /// <summary>A chapter after the second opens by the stars of the one before it.</summary>
    public void CheckFindHideChapterUnlock()
    {
        foreach (var chapter in findHideConfig)
        {
            if (chapter.chapterID <= 2 || chapterInfos.ElementAtOrDefault(chapter.chapterID - 1) is not { unlock: false } info) continue;
            if (GetFindHideChapterStar(chapter.chapterID - 1) < chapter.unlockStar) continue;
            info.unlock = true;
            WriteChapterinfo();
        }
    }

    // These three leave the saving to the caller.
    public void UnlockLevel_FindHide(string assetName) => Open(levelInfos_findHide, assetName);
    public void UnlockLevel_FindObj(string assetName) => Open(levelInfos_findObj, assetName);
    public void UnlockLevel_Different(string assetName) => Open(levelInfos_different, assetName);

    public void UnlockLevel_Decode(string assetName, bool autoSave)
    {
        if (Open(levelInfos_decode, assetName) && autoSave) WriteDecodeInfo();
    }

    public void UnlockLevel_FixGame(string assetName, bool autoSave)
    {
        if (Open(levelInfos_fixGame, assetName) && autoSave) WriteFixGameInfo();
    }

    public void UnlockLevel_Festival(string assetName, bool autoSave)
    {
        if (Open(festivalInfos, assetName) && autoSave) WriteFestivalInfo();
    }

    public void UnlockLevel_LimitTime(string assetName)
    {
        if (Open(levelInfos_limitTime, assetName)) WriteLimitTimeInfo();
    }

    /// <summary>Gives the place of the first level that was closed; -1 when none was.</summary>
    public int UnlockAllLevel_LimitTime()
    {
        var first = levelInfos_limitTime.infos.FindIndex(static level => !level.unlockLevel);
        if (first < 0) return -1;
        foreach (var level in levelInfos_limitTime.infos) level.unlockLevel = true;
        WriteLimitTimeInfo();
        return first;
    }

    /// <summary>Opens the ad levels of the three find modes.</summary>
    public void UnlockAllADLevelInfo()
    {
        OpenAll(levelInfos_findHide, findHideConfig.Where(static chapter => chapter.adUnlock).SelectMany(static chapter => chapter.levels));
        WriteFindHideinfo();
        OpenAll(levelInfos_findObj, findObjConfig.Where(static level => level.adUnlock));
        WriteFindObjInfo();
        OpenAll(levelInfos_different, differentConfig.Where(static level => level.adUnlock));
        WriteDifferentInfo();
    }

    static bool Normal(NormalLevelConfig level) => level is { free: false, adUnlock: false };

    static bool Open<T>(ModeInfos<T> mode, string assetName) where T : NormalLevelInfo
    {
        if (Level(mode, assetName) is not { } level) return false;
        level.unlockLevel = true;
        return true;
    }

    static void OpenAll<T>(ModeInfos<T> mode, IEnumerable<NormalLevelConfig> rows) where T : NormalLevelInfo
    {
        foreach (var (_, level) in Levels(mode, rows)) level.unlockLevel = true;
    }

    /// <summary>Opens the first level that can open, unless one before it waits to be passed; what waits behind it is closed again. False when nothing had to change.</summary>
    static bool OpenOne<T>(ModeInfos<T> mode, IEnumerable<NormalLevelConfig> table, Func<NormalLevelConfig, bool> waits, Func<NormalLevelConfig, bool> opens) where T : NormalLevelInfo
    {
        // What opened may be one that nobody waits for, like a banned level; then the next one opens too.
        for (var changed = false; ; changed = true)
        {
            T? next = null;
            foreach (var (row, level) in Levels(mode, table))
            {
                if (!level.unlockLevel)
                {
                    if (next is null && opens(row)) next = level;
                }
                else if (!level.passLevel && waits(row))
                {
                    if (next is null) return changed;
                    level.unlockLevel = false;
                    mode.unlockLevelCount--;
                }
            }
            if (next is null) return true;
            next.unlockLevel = true;
            mode.unlockLevelCount++;
        }
    }

    /// <summary>Opens the first closed level, unless one waits to be passed; then it is false.</summary>
    static bool OpenFollowing(LevelInfos mode, IEnumerable<NormalLevelConfig> table)
    {
        NormalLevelInfo? next = null;
        foreach (var (_, level) in Levels(mode, table))
        {
            if (level is { unlockLevel: true, passLevel: false }) return false;
            if (!level.unlockLevel) next ??= level;
        }
        if (next is null) return true;
        next.unlockLevel = true;
        mode.unlockLevelCount++;
        return true;
    }
}
