namespace Peekarium;

// What the screens ask about the player's progress. Totals are counted afresh at each call.
partial class ConfigurationManager
{
    public NormalLevelInfo? GetWebLevelInfo_FindHideForName(string levelName) => levelInfos_findHide.Level(levelName);
    public NormalLevelInfo? GetWebLevelInfo_FindObjForName(string levelName) => levelInfos_findObj.Level(levelName);
    public NormalLevelInfo? GetWebLevelInfo_DifferentForName(string levelName) => levelInfos_different.Level(levelName);
    public DecodeLevelInfo? GetWebLevelInfo_DecodeForName(string levelName) => levelInfos_decode.Level(levelName);
    public DecodeLevelInfo? GetWebLevelInfo_FixGameForName(string assetName) => levelInfos_fixGame.Level(assetName);
    public FestivalLevelInfo? GetWebLevelInfo_FestivalForName(string assetName) => festivalInfos.Level(assetName);
    public LimitTimeLevelInfo? GetWebLevelInfo_LimitTimeForName(string levelName) => levelInfos_limitTime.Level(levelName);

    // Chapters may repeat a level's number: these three take the last, any and the first of that number.
    public DecodeLevelInfo? GetWebLevelInfo_DecodeByLevelID(int levelID) =>
        DecodeLevels.LastOrDefault(level => level.levelID == levelID) is { } last ? GetWebLevelInfo_DecodeForName(last.assetName) : null;

    public bool IsPassedDecodeLevel(int levelID) => levelInfos_decode.Levels(DecodeLevels).Any(level => level.Row.levelID == levelID && level.Info.passLevel);

    public bool DecodeLevelUnlockd(int levelID) =>
        GetWebAssetConfig_Decode(levelID) is { } first && GetWebLevelInfo_DecodeForName(first.assetName) is { unlockLevel: true };

    /// <summary>The first open Decode level that is still to be passed.</summary>
    public DecodeLevelInfo? GetFirstUnPassedDecodeLevelInfo()
    {
        var banned = Under18Helper.GetDecodeBannedList();
        return levelInfos_decode.Levels(DecodeLevels.Where(level => !Under18Helper.IsBanned(level.assetName, banned)))
            .FirstOrDefault(static level => level.Info is { unlockLevel: true, passLevel: false }).Info;
    }

    /// <summary>All stars of all modes, duels included.</summary>
    public int GetStarCount() =>
        levelInfos_findHide.Stars() + levelInfos_findObj.Stars() + levelInfos_limitTime.Stars() + levelInfos_decode.Stars()
        + levelInfos_different.Stars() + levelInfos_fixGame.Stars() + festivalInfos.Stars() + props.pvpStarCount;

    public int GetDecodeStarCount() => levelInfos_decode.Stars();
    public int GetFixgameStarCount() => levelInfos_fixGame.Stars();
    public int GetFestivalStarCount() => festivalInfos.Stars();

    // The number of open levels, or of passed ones.
    public int GetMaxLevel_FindHide(bool onlyUnlock) => levelInfos_findHide.Count(onlyUnlock);
    public int GetMaxLevel_FindObj(bool onlyUnlock) => levelInfos_findObj.Count(onlyUnlock);
    public int GetMaxLevel_Different(bool onlyUnlock) => levelInfos_different.Count(onlyUnlock);
    public int GetMaxLevel_Decode(bool onlyUnlock) => levelInfos_decode.Count(onlyUnlock);
    public int GetMaxLevel_FixGame(bool onlyUnlock) => levelInfos_fixGame.Count(onlyUnlock);

    public int GetPassedLevelCount() => CountAll(onlyUnlock: false);
    public int GetUnlockedLevelCount() => CountAll(onlyUnlock: true);

    public int GetDifferentThreeStarPassedQuantity() => levelInfos_different.infos.Count(static level => level.starCount > 2);
    public int GetFindObjThreeStarPassedQuantity() => levelInfos_findObj.infos.Count(static level => level.starCount > 2);

    public int GetFindHideChapterStar(int chapterID) => FindHideChapter(chapterID).Sum(static level => level.Info.starCount);

    /// <summary>All levels of the chapter have three stars; so have those of a chapter that is not there.</summary>
    public bool PassedAllFindHideLevel(int chapterID) => FindHideChapter(chapterID).All(static level => level.Info.starCount > 2);

    public int GetDecodeLevelStarQuantity(int chapterId) => DecodeChapter(chapterId).Sum(static level => level.Info.starCount);
    public int GetDecodeUnlockedLevelQuantity(int chapterId) => DecodeChapter(chapterId).Count(static level => level.Info.unlockLevel);

    /// <summary>Levels of the chapter with at least so many stars; of all chapters for a number below 1.</summary>
    public int GetDecodePassedLevelQuantity(int chapterId, int starQuantity) =>
        (chapterId < 1 ? levelInfos_decode.Levels(DecodeLevels) : DecodeChapter(chapterId)).Count(level => level.Info.starCount >= starQuantity);

    /// <summary>The pass package of a level has been taken.</summary>
    public void WritePacakgeAcquired(string? type, string name)
    {
        var mode = GameMode.Of(type);
        if (mode.Info(name) is not { } level) return;
        level.packageAcquired = true;
        mode.Write();
    }

    /// <summary>Adds a record; ask first whether there is one.</summary>
    public LimitTimeLevelInfo AddWebLevelInfo_LimitTimeForName(string levelName)
    {
        var level = new LimitTimeLevelInfo { levelName = levelName };
        levelInfos_limitTime.infos.Add(level);
        WriteLimitTimeInfo();
        return level;
    }

    /// <summary>The levels of each chapter.</summary>
    internal IEnumerable<(bool Free, IEnumerable<NormalLevelInfo> Levels)> FindHideProgress() =>
        findHideConfig.Select(chapter => (chapter.free, levelInfos_findHide.Levels(chapter.levels).Select(static level => level.Info)));

    /// <summary>What opens by a video or the museum has no part in it.</summary>
    internal IEnumerable<(bool Free, IEnumerable<NormalLevelInfo> Levels)> DecodeProgress() =>
        decodeConfig.Select(chapter => (chapter.free, levelInfos_decode.Levels(chapter.levels.Where(static level => !level.adUnlock)).Select(static level => (NormalLevelInfo)level.Info)));

    IEnumerable<(NormalLevelConfig Row, NormalLevelInfo Info)> FindHideChapter(int chapterID) =>
        levelInfos_findHide.Levels(findHideConfig.Where(chapter => chapter.chapterID == chapterID).SelectMany(static chapter => chapter.levels));

    IEnumerable<(NormalLevelConfig Row, DecodeLevelInfo Info)> DecodeChapter(int chapterID) =>
        levelInfos_decode.Levels(decodeConfig.Where(chapter => chapter.chapterID == chapterID).SelectMany(static chapter => chapter.levels));

    int CountAll(bool onlyUnlock) => GetMaxLevel_FindHide(onlyUnlock) + GetMaxLevel_FindObj(onlyUnlock) + GetMaxLevel_Different(onlyUnlock) + GetMaxLevel_Decode(onlyUnlock);
}
