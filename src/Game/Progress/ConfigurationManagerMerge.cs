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
            Follow(levelInfos_findHide, FindHideLevels, HeadNumber, gameTypes: false, keepVanished: true, level =>
            {
                NewLevelsInfo.Add(level);
                HasNewLevel_FindHide = true;
            });
        }
        else
        {
            levelInfos_findHide.version = SystemDefine.CurrentInfoVersion;
            Follow(levelInfos_findHide, FindHideLevels, HeadNumber, gameTypes: false, keepVanished: true);
        }
        CheckUnlockNextLevel_FindHide(autoSave: false);
        WriteFindHideinfo();
    }

    void ReadAndWriteDecodeModeInfo()
    {
        if (!decode.Load()) Begin(levelInfos_decode, DecodeLevels);
        else Follow(levelInfos_decode, DecodeLevels, StringExtension.Head, gameTypes: true, keepVanished: true, level =>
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
        if (!fixGame.Load()) Begin(levelInfos_fixGame, fixGameConfig);
        else Follow(levelInfos_fixGame, fixGameConfig, StringExtension.Head, gameTypes: true, keepVanished: true, NewLevelsInfo.Add);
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

        if (!limitTime.Load()) Begin(levelInfos_limitTime, [new() { assetName = "01" }], firstOpen: false);
        WriteLimitTimeInfo();
        CheckFindHideChapterUnlock();
        ReadOrCreateMuseumInfo();
    }

    // Both festivals share one file: the levels of the last one read come first.
    void ReadAndWriteFestivalInfo(List<NormalLevelConfig> table)
    {
        if (festival.Load()) Follow(festivalInfos, table, StringExtension.Head, gameTypes: true, keepVanished: true);
        else Begin(festivalInfos, table, firstOpen: false);
        WriteFestivalInfo();
    }

    void ReadFlatMode(ProgressFile<LevelInfos> file, List<NormalLevelConfig> table, Action hasNew)
    {
        if (!file.Load())
        {
            Begin(file.Record, table);
            return;
        }
        // Levels that left the table go; but a table that could not be read is no reason to forget the player's stars.
        Follow(file.Record, table, HeadNumber, gameTypes: false, keepVanished: table is [], level =>
        {
            NewLevelsInfo.Add(level);
            hasNew();
        });
        var levels = file.Record.infos;
        foreach (var level in levels.Take(file.Record.unlockLevelCount)) level.unlockLevel = true;
        var onlyFreeWait = table is not [] && levels.Take(table.Count).Index().All(entry => entry.Item is not { unlockLevel: true, passLevel: false, starCount: 0 } || table[entry.Index].free);
        if (onlyFreeWait && levels.Find(static level => !level.unlockLevel) is { } next) next.unlockLevel = true;
    }

    static void Begin<T>(ModeInfos<T> mode, IEnumerable<NormalLevelConfig> table, bool firstOpen = true) where T : NormalLevelInfo, new()
    {
        (mode.version, mode.unlockLevelCount) = (SystemDefine.CurrentInfoVersion, 1);
        mode.infos = [.. table.Select(static level => new T { levelName = level.assetName, gameType = level.gameType })];
        if (firstOpen && mode.infos is [var first, ..]) first.unlockLevel = true;
    }

    /// <summary>Puts the records into the table's order under its names, with new ones for its new levels.</summary>
    static void Follow<T>(ModeInfos<T> mode, IEnumerable<NormalLevelConfig> table, Func<string, string> identity, bool gameTypes, bool keepVanished, Action<T>? isNew = null)
        where T : NormalLevelInfo, new()
    {
        var known = new Dictionary<string, T>();
        foreach (var level in mode.infos) known.TryAdd(identity(level.levelName), level);
        List<T> levels = [];
        foreach (var row in table)
        {
            if (!known.TryGetValue(identity(row.assetName), out var level)) isNew?.Invoke(level = new());
            level ??= new();
            level.levelName = row.assetName;
            if (gameTypes) level.gameType = row.gameType;
            levels.Add(level);
        }
        mode.infos = keepVanished ? [.. levels, .. mode.infos.Except(levels)] : levels;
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
