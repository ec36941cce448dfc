/*
 * Holds the tables from Configs/ as typed lists and joins the saved progress to them. ReadConfig
 * runs the whole load: plain tables first, then the museum and each mode's levels with their
 * progress, then festivals. ReadResourcesCfg and Lines do the reading, and turn a missing table
 * into a log line and an empty result, so loading goes on. Prices alone come later, as a message
 * from the host.
 */
namespace Peekarium;

/// <summary>The game's tables and the player's progress. The museum's part stands in its own folder.</summary>
public sealed partial class ConfigurationManager() : Node("ConfigurationManager"), IMessageCallback
{
    public static ConfigurationManager I => Stage.Now.One<ConfigurationManager>();

    /// <summary>
    /// These properties start out empty rather than null, and reading replaces the whole object. A
    /// reference kept from before a new read still shows the old table.
    /// </summary>
    public List<ChapterConfig> findHideConfig { get; private set; } = [];
    public List<NormalLevelConfig> findObjConfig { get; private set; } = [];
    public List<DecodeChapterConfig> decodeConfig { get; private set; } = [];
    public List<NormalLevelConfig> differentConfig { get; private set; } = [];
    public List<NormalLevelConfig> fixGameConfig { get; private set; } = [];
    public List<NormalLevelConfig> halloweenLevelConfig { get; private set; } = [];
    public List<NormalLevelConfig> christmasLevelConfig { get; private set; } = [];
    public List<FestivalChapterConfig> festivalChapterConfigs { get; private set; } = [];
    public PassLevelConfig passLevelConfig { get; private set; } = new();
    public List<LevelBonusCfg> levelBonusCfg { get; private set; } = [];
    public List<SpriteRefreshConfig_infinite> infiniteSpriteRefreshConfigs { get; private set; } = [];
    public List<SpawnItemConfig> spawnItemCfg_infinite { get; private set; } = [];
    public Dictionary<int, MultiName> spawnItemNameDic { get; private set; } = [];
    public List<DialClipConfig> dialConfig { get; private set; } = [];
    public List<RandomLibSet> pvpLibTable { get; private set; } = [];
    public List<LevelSet> pvpLevelSet { get; private set; } = [];
    public List<SublevelSet> pvpSublevelSet { get; private set; } = [];
    public List<RankAIRuleGroup> rankAIRule1_different { get; private set; } = [];
    public List<RankAIRuleGroup> rankAIRule2_different { get; private set; } = [];
    public List<RankGiftCfg> RankGiftConfigs { get; private set; } = [];
    public List<LocalPriceConfig> localPriceConfig { get; private set; } = [];
    /// <summary>Empty until the host has answered.</summary>
    public List<PriceConfig> priceConfigs { get; private set; } = [];
    public List<string> NameLib { get; private set; } = [];
    /// <summary>The last riddle that opens by passing the one before it.</summary>
    public string decodeLastNormalLevelName { get; private set; } = "";
    /// <summary>Find-the-objects levels that are not ad levels; their panel counts them.</summary>
    public int fcount_findobj { get; private set; }

    /// <summary>
    /// Registers for the answer to the price request that ReadConfig sends at its end.
    /// </summary>
    protected override void OnCreate() => MessageFlow.Register(SystemDefine.GetPriceCode, this);

    public void OnMessageReceived(Message message)
    {
        // Where the text gives no list, the prices known so far stay.
        if (message.Key == SystemDefine.GetPriceCode) priceConfigs = Json.Read(message.Text, ProgressJson.Of<List<PriceConfig>>()) ?? priceConfigs;
    }

    /// <summary>Loads all tables and the whole progress, once at the start.</summary>
    public void ReadConfig()
    {
        infiniteSpriteRefreshConfigs = ReadResourcesCfg<List<SpriteRefreshConfig_infinite>>("SpriteRefreshConfig_infinite");
        ReadPassLevelConfig();
        dialConfig = ReadResourcesCfg<List<DialClipConfig>>("DialConfig");
        levelBonusCfg = ReadResourcesCfg<List<LevelBonusCfg>>("LevelBonusConfig");
        pvpLibTable = ReadResourcesCfg<List<RandomLibSet>>("RandomLibSet");
        pvpLevelSet = ReadResourcesCfg<List<LevelSet>>("LevelSet");
        pvpSublevelSet = ReadResourcesCfg<List<SublevelSet>>("SubLevelSet");
        rankAIRule1_different = ReadResourcesCfg<List<RankAIRuleGroup>>("RankAIRule1");
        rankAIRule2_different = ReadResourcesCfg<List<RankAIRuleGroup>>("RankAIRule2");
        RankGiftConfigs = ReadResourcesCfg<List<RankGiftCfg>>("PVPRewards");
        localPriceConfig = ReadResourcesCfg<List<LocalPriceConfig>>("PriceConfig");
        NameLib = [.. Lines("Names_Inland", " not found")];
        spawnItemCfg_infinite = [.. ParseSpawnItemConfigs("SpriteTagsConfig_infinite")];
        spawnItemNameDic = ParseSpawnItemNames();

        ReadMuseumConfig();
        ReadFindHideConfig();
        findObjConfig = ReadLevels<NormalLevelConfig>(SystemDefine.Path_LocalFindObjConfig);
        ReadDecodeConfig();
        differentConfig = ReadLevels<NormalLevelConfig>(SystemDefine.Path_LocalDifferentConfig);
        fixGameConfig = ReadLevels<NormalLevelConfig>("Configs/WebFixGameConfig_I");
        ReadOrCreateFixGameInfo();

        ReadOrCreateInfo_Props();
        ReadOrCreateInfo_PVPLibCache();
        ReadOrCreateInfo_RankInfos();
        audio.Load();
        ReadOrCreateAllModeInfo();

        // Read only while the list is empty, so a second ReadConfig keeps the loaded festival
        // levels. The assignment inside the call sets the property and hands over the very same
        // list.
        if (halloweenLevelConfig is []) ReadAndWriteFestivalInfo(halloweenLevelConfig = ReadLevels<NormalLevelConfig>("Configs/Festival_HalloweenConfig"));
        if (christmasLevelConfig is []) ReadAndWriteFestivalInfo(christmasLevelConfig = ReadLevels<NormalLevelConfig>("Configs/Festival_ChristmasConfig"));
        ReadFestivalChapterConfig(force: false);
        // Stands after the museum and riddle tables have been read, and runs only if the test
        // group has this way of unlocking.
        if (ABTest_019.ContainDecodeLevelUnlockByMuseumFloor()) CheckMuseumUnlockDecode();
        // The answer arrives in OnMessageReceived; until then priceConfigs is empty and only
        // localPriceConfig has prices.
        KelboAgent.SendMessage(SystemDefine.GetPriceCode, 0);
    }

    public void ReadPassLevelConfig() => passLevelConfig = ReadResourcesCfg<PassLevelConfig>("PassLevelConfig");

    public void ReadFindHideConfig()
    {
        // The new list must be in place before the progress is read, since the next call is given
        // no list of its own.
        findHideConfig = ReadLevels<ChapterConfig>(SystemDefine.Path_LocalFindHideConfig);
        ReadAndWriteFindHideModeInfo();
    }

    public void ReadDecodeConfig()
    {
        decodeConfig = ReadLevels<DecodeChapterConfig>(SystemDefine.Path_LocalDecodeU18Config);
        // Takes the last level in table order that Normal accepts, outside free chapters, or an
        // empty name if there is none. AcquirePicHelper compares with it to decide whether the
        // free pictures may begin.
        decodeLastNormalLevelName = decodeConfig.Where(static chapter => !chapter.free).SelectMany(static chapter => chapter.levels).LastOrDefault(Normal)?.assetName ?? "";
        ReadAndWriteDecodeModeInfo();
    }

    public void ReadFestivalChapterConfig(bool force)
    {
        // The test group picks the table at the moment of reading, so a changed group takes effect
        // only with force. A table that came out empty is tried again even without it.
        if (festivalChapterConfigs.Count > 0 && !force) return;
        festivalChapterConfigs = ReadResourcesCfg<List<FestivalChapterConfig>>(ABTest_021.ContainNewFestivalUnlock() ? "FestivalChapterConfig_021" : "FestivalChapterConfig");
    }

    /// <summary>A table; an empty one, with a line in the log, when it is missing.</summary>
    static T ReadResourcesCfg<T>(string name, string folder = "Configs/") where T : class, new()
    {
        // Callers can go through the result without a null check.
        if (Json.Read(Resources.Text(folder + name), ProgressJson.Of<T>()) is { } table) return table;
        LogError(name + " not found");
        return new();
    }

    /// <summary>
    /// The path must begin with "Configs/": those eight characters are cut off unchecked and
    /// ReadResourcesCfg puts them back, so "Configs/WebFixGameConfig_I" is logged as
    /// "WebFixGameConfig_I".
    /// </summary>
    static List<T> ReadLevels<T>(string path) => ReadResourcesCfg<List<T>>(path["Configs/".Length..]);

    static IEnumerable<string> Lines(string name, string otherwise)
    {
        // Being an iterator, this reads and logs only once someone goes through the lines. An
        // empty text counts as missing.
        if (Resources.Text("Configs/" + name) is not { Length: > 0 } text)
        {
            LogError(name + otherwise);
            yield break;
        }
        using var reader = new StringReader(text);
        while (reader.ReadLine() is { } line) yield return line;
    }

    static void LogError(string text) => Stage.Now.Log(LogKind.Error, text);

    /// <summary>
    /// The line "leaf,1,3,,7" gives the name leaf, needrefresh 1 and the tags 3 and 7: empty tag
    /// cells drop out, but one that is no number becomes 0. Lines with a single cell are skipped.
    /// </summary>
    static IEnumerable<SpawnItemConfig> ParseSpawnItemConfigs(string name) =>
        from line in Lines(name, " is empty")
        let cells = line.Split(',')
        where cells.Length >= 2
        select new SpawnItemConfig(cells[0], Number(cells[1]), [.. cells[2..].Where(static cell => cell.Length > 0).Select(Number)]);

    static Dictionary<int, MultiName> ParseSpawnItemNames()
    {
        Dictionary<int, MultiName> names = [];
        // The first line is passed over and never becomes an entry.
        foreach (var line in Lines("SpriteNameConfig", " not found").Skip(1))
        {
            var cells = line.Split(',');
            // A row needs its number and the five names up to ko; languages missing after that
            // become empty text through At.
            if (cells.Length <= 5) continue;
            string At(int index) => cells.ElementAtOrDefault(index) ?? "";
            // Of several rows with the same number the first one stays. Rows without a readable
            // number all fall under 0.
            names.TryAdd(Number(cells[0]), new()
            {
                zhs = At(1),
                en = At(2),
                zht = At(3),
                jp = At(4),
                ko = At(5),
                ar = At(6),
                de = At(7),
                es = At(8),
                fr = At(9),
                idn = At(10),
                it = At(11),
                pt = At(12),
                ru = At(13),
                th = At(14),
                vi = At(15),
                ms = At(16),
                pl = At(17),
            });
        }
        return names;
    }

    /// <summary>
    /// Text that is no whole number, or one beyond the range of int, counts as 0 without a log
    /// line.
    /// </summary>
    static int Number(string text) => int.TryParse(text, out var number) ? number : 0;
}
