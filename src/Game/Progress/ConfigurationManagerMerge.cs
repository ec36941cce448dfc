namespace Peekarium;

// At each start the stored levels of a mode are brought in line with its table.
partial class ConfigurationManager
{
    void ReadAndWriteFindHideModeInfo()
    {
        ReadOrCreateInfo_ChapterInfo();
        if (findHide.Load())
        {
            JoinDoubles(levelInfos_findHide.infos);
            levelInfos_findHide.Follow(FindHideLevels, HeadNumber, gameTypes: false, keepVanished: true, level =>
            {
                NewLevelsInfo.Add(level);
                HasNewLevel_FindHide = true;
            });
        }
        else
        {
            levelInfos_findHide.version = SystemDefine.CurrentInfoVersion;
            levelInfos_findHide.Follow(FindHideLevels, HeadNumber, gameTypes: false, keepVanished: true);
        }
        CheckUnlockNextLevel_FindHide(autoSave: false);
        WriteFindHideinfo();
    }

    void ReadAndWriteDecodeModeInfo()
    {
        if (!decode.Load()) levelInfos_decode.Begin(DecodeLevels);
        else levelInfos_decode.Follow(DecodeLevels, StringExtension.Head, gameTypes: true, keepVanished: true, level =>
        {
            NewLevelsInfo.Add(level);
            HasNewLevel_Decode = true;
        });
        if (levelInfos_decode.infos is [{ unlockTips: var tips }, ..])
            foreach (var tip in (string[])["f-1", "f-5"])
                if (!tips.Contains(tip)) tips.Add(tip);
        CheckUnlockNextLevel_Decode(autoSave: false);
        WriteDecodeInfo();
    }

    void ReadOrCreateFixGameInfo()
    {
        if (!fixGame.Load()) levelInfos_fixGame.Begin(fixGameConfig);
        else levelInfos_fixGame.Follow(fixGameConfig, StringExtension.Head, gameTypes: true, keepVanished: true, NewLevelsInfo.Add);
        // Another picture may have become the first: it opens without closing those that the player has open.
        if (levelInfos_fixGame.infos is [var first, ..]) first.unlockLevel = true;
        CheckUnlockNextLevel_FixGame(autoSave: false);
        WriteFixGameInfo();
    }

    void ReadOrCreateAllModeInfo()
    {
        ReadFlatMode(findObj, findObjConfig, () => HasNewLevel_FindObj = true);
        CheckUnlockNextLevel_FindObj(autoSave: false);
        WriteFindObjInfo();

        ReadFlatMode(different, differentConfig, () => HasNewLevel_Different = true);
        CheckUnlockNextLevel_Different(autoSave: false);
        WriteDifferentInfo();

        if (!limitTime.Load()) levelInfos_limitTime.Begin([new() { assetName = "01" }], firstOpen: false);
        WriteLimitTimeInfo();
        CheckFindHideChapterUnlock();
        ReadOrCreateMuseumInfo();
    }

    // Both festivals share one file: the levels of the last one read come first.
    void ReadAndWriteFestivalInfo(List<NormalLevelConfig> table)
    {
        if (festival.Load()) festivalInfos.Follow(table, StringExtension.Head, gameTypes: true, keepVanished: true);
        else festivalInfos.Begin(table, firstOpen: false);
        WriteFestivalInfo();
    }

    void ReadFlatMode(ProgressFile<LevelInfos> file, List<NormalLevelConfig> table, Action hasNew)
    {
        if (!file.Load())
        {
            file.Record.Begin(table);
            return;
        }
        // Levels that left the table go; but a table that could not be read is no reason to forget the player's stars.
        file.Record.Follow(table, HeadNumber, gameTypes: false, keepVanished: table is [], level =>
        {
            NewLevelsInfo.Add(level);
            hasNew();
        });
        var levels = file.Record.infos;
        foreach (var level in levels.Take(file.Record.unlockLevelCount)) level.unlockLevel = true;
        var onlyFreeWait = table is not [] && levels.Take(table.Count).Index().All(entry => entry.Item is not { unlockLevel: true, passLevel: false, starCount: 0 } || table[entry.Index].free);
        if (onlyFreeWait && levels.Find(static level => !level.unlockLevel) is { } next) next.unlockLevel = true;
    }

    // Two records of one level became one: the later one stays, and what the earlier one had passed counts.
    static void JoinDoubles(List<NormalLevelInfo> levels)
    {
        var heads = levels.ConvertAll(static level => HeadNumber(level.levelName));
        HashSet<NormalLevelInfo> doubles = [];
        for (var a = 0; a < levels.Count; a++)
            for (var b = a + 1; b < levels.Count; b++)
                if (heads[a] == heads[b])
                {
                    doubles.Add(levels[a]);
                    if (levels[a].passLevel) Inherit(levels[a], levels[b]);
                }
        levels.RemoveAll(doubles.Contains);
    }

    static void Inherit(NormalLevelInfo from, NormalLevelInfo to)
    {
        // The shorter list of two passed records wins.
        if (!to.passLevel || from.foundClipsCache.Count < to.foundClipsCache.Count) to.foundClipsCache = from.foundClipsCache;
        if (!to.passLevel || from.foundClips.Count < to.foundClips.Count) to.foundClips = from.foundClips;
        (to.passLevel, to.unlockLevel, to.starCount) = (true, from.unlockLevel, from.starCount);
        (to.sendAdjust_enter, to.packageAcquired) = (from.sendAdjust_enter, from.packageAcquired);
    }

    static string HeadNumber(string name) => $"{Number(name.Head())}";
}
