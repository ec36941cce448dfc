namespace Peekarium;

// Which levels are open. The checks can run at any time: a second one in a row changes nothing.
partial class ConfigurationManager
{
    public void CheckUnlockNextLevel_Decode(bool autoSave)
    {
        var banned = Under18Helper.GetDecodeBannedList();
        var changed = levelInfos_decode.OpenOne(DecodeLevels, waits: level => Normal(level) && !Under18Helper.IsBanned(level.assetName, banned), opens: Normal);
        if (changed && autoSave) WriteDecodeInfo();
    }

    public void CheckUnlockNextLevel_FixGame(bool autoSave)
    {
        if (levelInfos_fixGame.OpenOne(fixGameConfig, Normal, Normal) && autoSave) WriteFixGameInfo();
    }

    public void CheckUnlockNextLevel_Halloween(bool autoSave)
    {
        if (Store.GetInt(FestivalHelper.HalloweenAllReadyFreeKey) != 1) return;
        if (festivalInfos.OpenOne(halloweenLevelConfig, static _ => true, static _ => true) && autoSave) WriteFestivalInfo();
    }

    public void CheckUnlockNextLevel_Christmas(bool autoSave)
    {
        if (Store.GetInt(FestivalHelper.ChristmasAlreadyFreeKey) != 1) return;
        var all = FestivalHelper.IsUpdatedBeforeChristmas();
        if (festivalInfos.OpenOne(christmasLevelConfig, static _ => true, level => all || !level.free) && autoSave) WriteFestivalInfo();
    }

    public void CheckUnlockNextLevel_FindObj(bool autoSave)
    {
        if (levelInfos_findObj.OpenFollowing(findObjConfig.Where(static level => !level.adUnlock)) && autoSave) WriteFindObjInfo();
    }

    public void CheckUnlockNextLevel_Different(bool autoSave)
    {
        if (levelInfos_different.OpenFollowing(differentConfig) && autoSave) WriteDifferentInfo();
    }

    /// <summary>In each chapter the levels up to the first that is not passed are open, and none after it.</summary>
    public void CheckUnlockNextLevel_FindHide(bool autoSave)
    {
        foreach (var chapter in findHideConfig)
        {
            if (chapter.adUnlock || chapter.free) continue;
            var open = true;
            foreach (var (_, level) in levelInfos_findHide.Levels(chapter.levels))
            {
                if (level.unlockLevel != open)
                {
                    level.unlockLevel = open;
                    levelInfos_findHide.unlockLevelCount += open ? 1 : -1;
                    if (open) TaskHelper.UpdateTaskProcess(TaskTarget.OpenRiddles, "");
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
    public void UnlockLevel_FindHide(string assetName) => levelInfos_findHide.Open(assetName);
    public void UnlockLevel_FindObj(string assetName) => levelInfos_findObj.Open(assetName);
    public void UnlockLevel_Different(string assetName) => levelInfos_different.Open(assetName);

    public void UnlockLevel_Decode(string assetName, bool autoSave)
    {
        if (levelInfos_decode.Open(assetName) && autoSave) WriteDecodeInfo();
    }

    public void UnlockLevel_FixGame(string assetName, bool autoSave)
    {
        if (levelInfos_fixGame.Open(assetName) && autoSave) WriteFixGameInfo();
    }

    public void UnlockLevel_Festival(string assetName, bool autoSave)
    {
        if (festivalInfos.Open(assetName) && autoSave) WriteFestivalInfo();
    }

    public void UnlockLevel_LimitTime(string assetName)
    {
        if (levelInfos_limitTime.Open(assetName)) WriteLimitTimeInfo();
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
        levelInfos_findHide.Open(findHideConfig.Where(static chapter => chapter.adUnlock).SelectMany(static chapter => chapter.levels));
        WriteFindHideinfo();
        levelInfos_findObj.Open(findObjConfig.Where(static level => level.adUnlock));
        WriteFindObjInfo();
        levelInfos_different.Open(differentConfig.Where(static level => level.adUnlock));
        WriteDifferentInfo();
    }

    static bool Normal(NormalLevelConfig level) => level is { free: false, adUnlock: false };
}
