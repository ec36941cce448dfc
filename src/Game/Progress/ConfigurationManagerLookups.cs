/*
 * Looks up rows in the configuration tables: levels, chapters, star rules, items and their names.
 * Find-hidden and Decode levels lie inside chapters, so their lookups flatten the chapters or
 * search them one by one, while lookups by level number alone go through the Row of a GameMode.
 * Names are compared either whole or by EqualsFirst, and the choice of method decides which. A
 * miss mostly comes back as null, 0 or an empty text, so callers have to test for it. The one
 * field assigned here is fcount_findobj, which must be set before FindObj levels are told apart as
 * free or not.
 */
namespace Peekarium;

// Answers from the tables alone. Tables are walked in their order and the first match counts.
partial class ConfigurationManager
{
    /// <summary>
    /// A lazy query over the live table: each walk starts afresh, chapter by chapter in table
    /// order. The merge at start and the progress totals take their level order from it.
    /// </summary>
    internal IEnumerable<NormalLevelConfig> DecodeLevels => decodeConfig.SelectMany(static chapter => chapter.levels);
    internal IEnumerable<NormalLevelConfig> FindHideLevels => findHideConfig.SelectMany(static chapter => chapter.levels);

    /// <summary>
    /// Both numbers are needed, since chapters may repeat a level's number. Rows that share the
    /// chapter number are searched as one, so the level may sit in a later one of them.
    /// </summary>
    public NormalLevelConfig? GetWebAssetConfig_FindHide(int chapterID, int levelID) =>
        findHideConfig.Where(chapter => chapter.chapterID == chapterID).SelectMany(static chapter => chapter.levels).FirstOrDefault(level => level.levelID == levelID);

    public ChapterConfig? GetChapterConfig_FindHide(int chapterID) => findHideConfig.Find(chapter => chapter.chapterID == chapterID);

    /// <summary>The chapter that holds the level; 0 for none.</summary>
    public int GetWebAssetConfig_FindHideChapter(string assetName) =>
        findHideConfig.Find(chapter => GetCfgByAssetName(chapter.levels, assetName) is not null)?.chapterID ?? 0;

    public NormalLevelConfig? GetWebAssetConfig_FindObj(int levelID) => GameMode.FindObj.Row(0, levelID);
    public NormalLevelConfig? GetWebAssetConfig_Different(int levelID) => GameMode.Different.Row(0, levelID);
    public NormalLevelConfig? GetWebAssetConfig_FixGame(int levelID) => GameMode.FixGame.Row(0, levelID);
    public NormalLevelConfig? GetWebAssetConfig_Halloween(int levelID) => GameMode.Halloween.Row(0, levelID);
    public NormalLevelConfig? GetWebAssetConfig_Christmas(int levelID) => GameMode.Christmas.Row(0, levelID);

    public NormalLevelConfig? GetWebAssetConfig_Decode(int chapterID, int levelID) =>
        decodeConfig.Where(chapter => chapter.chapterID == chapterID).SelectMany(static chapter => chapter.levels).FirstOrDefault(level => level.levelID == levelID);

    /// <summary>
    /// Without a chapter a repeated number is ambiguous. DecodeLevelUnlockd counts on getting the
    /// first level of that number.
    /// </summary>
    public NormalLevelConfig? GetWebAssetConfig_Decode(int levelID) => GameMode.Decode.Row(0, levelID);
    /// <summary>
    /// Compares by EqualsFirst, through the overload for Decode chapters. Where the whole name has
    /// to match, use GetNormorlLevelConfigByAssetName.
    /// </summary>
    public NormalLevelConfig? GetWebAssetConfig_Decode(string assetName) => GetCfgByAssetName(decodeConfig, assetName);

    /// <summary>The chapter that holds the level; 0 for none.</summary>
    public int GetWebAssetConfig_DecodeChapter(string assetName) =>
        decodeConfig.Find(chapter => GetCfgByAssetName(chapter.levels, assetName) is not null)?.chapterID ?? 0;

    /// <summary>The Decode level with exactly this asset name.</summary>
    public NormalLevelConfig? GetNormorlLevelConfigByAssetName(string assetname) => DecodeLevels.FirstOrDefault(level => level.assetName == assetname);

    /// <summary>
    /// A null list gives null, just like a name that isn't found, so callers can't tell the two
    /// apart.
    /// </summary>
    public NormalLevelConfig? GetCfgByAssetName(List<DecodeChapterConfig>? configs, string name) =>
        configs?.SelectMany(static chapter => chapter.levels).FirstOrDefault(level => level.assetName.EqualsFirst(name));

    /// <summary>
    /// Takes the levels of a single chapter. The two methods that turn an asset name into a chapter
    /// number run it on each chapter in turn and stop at the first that has a match.
    /// </summary>
    public NormalLevelConfig? GetCfgByAssetName(List<NormalLevelConfig>? configs, string name) => configs?.Find(level => level.assetName.EqualsFirst(name));

    /// <summary>Unlike its namesakes it compares whole names.</summary>
    public NormalLevelConfig? GetCfgByAssetName(List<ChapterConfig>? configs, string name) =>
        configs?.SelectMany(static chapter => chapter.levels).FirstOrDefault(level => level.assetName == name);

    /// <summary>The level's place in the whole find-the-hidden-items mode, from 1.</summary>
    public int GetFindHidePosition(int chapter, int levelID) =>
        findHideConfig.Where(other => other.chapterID < chapter).Sum(static other => other.levels.Count)
        + findHideConfig.Where(other => other.chapterID == chapter).Sum(own => own.levels.Count(level => level.levelID <= levelID));

    /// <summary>The star rule of a level: of mode 1 find-hidden, 2 find-the-objects, 3 Decode or 4 spot-the-difference. An unlisted level has the last rule of its mode.</summary>
    public PassLevelCondition? GetPasscfgForID(int state, string assetName, int chapterID)
    {
        // The numbers are this method's own code for the modes; a mode without a case here ends in
        // the warning below.
        var chapters = state switch
        {
            1 => passLevelConfig.findHide,
            2 => passLevelConfig.findObj,
            3 => passLevelConfig.decode,
            4 => passLevelConfig.different,
            _ => null,
        };
        if (chapters is null)
        {
            // The message says that no file of pass conditions was found for this mode.
            Debuger.LogWarning($"没有找到过关条件文件:{state}");
            return null;
        }
        // The fallback is the last rule of the last chapter. Null is left only when the mode has
        // no chapters or its last one has no rules.
        return chapters.SelectMany(static chapter => chapter.levels).FirstOrDefault(rule => rule.levelID.EqualsFirst(assetName))
            ?? chapters.LastOrDefault()?.levels.LastOrDefault();
    }

    /// <summary>
    /// Menu 0 alone has a list. Any other menu gives null, and so the search by sprite name finds
    /// nothing there either.
    /// </summary>
    public List<SpawnItemConfig>? GetSpawnItemCfgForMenuID(int menuID) => menuID is 0 ? spawnItemCfg_infinite : null;

    public SpawnItemConfig? GetSpawnItemCfgForSpriteName(int menuID, string spriteName) =>
        GetSpawnItemCfgForMenuID(menuID)?.Find(item => item.itemname == spriteName);

    /// <summary>An item's name in the game's language, or in the one of a code: "zhs", "zht", else English.</summary>
    public string GetSpriteName(int id, string? language = null)
    {
        // An unknown id gives an empty text, not null, so the result can be used as a string
        // without a test.
        if (!spawnItemNameDic.TryGetValue(id, out var name)) return "";
        // A code given by the caller goes before the game's language, and an empty one counts as
        // not given. Only the two Chinese codes are told apart: "jp" gives the English name,
        // though a game set to Japanese gets the Japanese one when no code is passed.
        if (!string.IsNullOrEmpty(language)) return language switch { "zhs" => name.zhs, "zht" => name.zht, _ => name.en };
        // Plain "Chinese" is read as traditional, and a language without a case falls back to
        // English. A new language needs a case here as well as its column in the name table.
        return I18n.Instance.CurrentLanguageExtend.Name switch
        {
            "ChineseSimplified" => name.zhs,
            "ChineseTraditional" or "Chinese" => name.zht,
            "Japanese" => name.jp,
            "Korean" => name.ko,
            "German" => name.de,
            "Spanish" => name.es,
            "French" => name.fr,
            "Indonesian" => name.idn,
            "Italian" => name.it,
            "Portuguese" => name.pt,
            "Russian" => name.ru,
            "Thai" => name.th,
            "Vietnamese" => name.vi,
            "Malay" => name.ms,
            "Polish" => name.pl,
            "Arabic" => name.ar,
            _ => name.en,
        };
    }

    /// <summary>
    /// The upper bound of Next is exclusive, so the index stays inside the list. The empty list is
    /// caught first because it has no index that could be read.
    /// </summary>
    public string GetRandomName() => NameLib is [] ? "" : NameLib[Stage.Now.Random.Next(NameLib.Count)];

    /// <summary>
    /// Levels after the free ones are numbered from 1 again. With a free count of 20, level 20
    /// gives "f-20" and level 21 gives "v-1".
    /// </summary>
    public string GetAdjustStrByID_FindObj(int absid) => IsFreeLevel_FinObj(absid) ? $"f-{absid}" : $"v-{absid - fcount_findobj}";
    /// <summary>
    /// The limit itself is still free: with a count of 20, level 20 is free and 21 is not.
    /// </summary>
    public bool IsFreeLevel_FinObj(int id) => id <= fcount_findobj;
    /// <summary>
    /// Changes the answers of both methods above from the next call on. The count is held in memory
    /// only; nothing is saved here.
    /// </summary>
    public void SetAdjustCount_FindObj(int fcount) => fcount_findobj = fcount;
}
