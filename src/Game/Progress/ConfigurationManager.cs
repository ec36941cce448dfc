namespace Peekarium;

/// <summary>The game's tables and the player's progress. The museum's part stands in its own folder.</summary>
public sealed partial class ConfigurationManager() : Node("ConfigurationManager")
{
    public static ConfigurationManager I => Stage.Now.One<ConfigurationManager>();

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
    /// <summary>The last level of the second-to-last Decode chapter.</summary>
    public string decodeLastNormalLevelName { get; private set; } = "";
    /// <summary>Find-the-objects levels that are not ad levels.</summary>
    public int fcount_findobj { get; private set; }

    public void ReadConfig() { }
    public void ReadPassLevelConfig() { }
    public void ReadFindHideConfig() { }
    public void ReadDecodeConfig() { }
    public void ReadFestivalChapterConfig(bool force) { }

    public NormalLevelConfig? GetWebAssetConfig_FindHide(int chapterID, int levelID) => null;
    public ChapterConfig? GetChapterConfig_FindHide(int chapterID) => null;
    public int GetWebAssetConfig_FindHideChapter(string assetName) => 0;
    public NormalLevelConfig? GetWebAssetConfig_FindObj(int levelID) => null;
    public NormalLevelConfig? GetWebAssetConfig_Different(int levelID) => null;
    public NormalLevelConfig? GetWebAssetConfig_FixGame(int levelID) => null;
    public NormalLevelConfig? GetWebAssetConfig_Halloween(int levelID) => null;
    public NormalLevelConfig? GetWebAssetConfig_Christmas(int levelID) => null;
    public NormalLevelConfig? GetWebAssetConfig_Decode(int chapterID, int levelID) => null;
    public NormalLevelConfig? GetWebAssetConfig_Decode(int levelID) => null;
    public NormalLevelConfig? GetWebAssetConfig_Decode(string assetName) => null;
    public int GetWebAssetConfig_DecodeChapter(string assetName) => 0;
    public NormalLevelConfig? GetNormorlLevelConfigByAssetName(string assetname) => null;
    public NormalLevelConfig? GetCfgByAssetName(List<DecodeChapterConfig>? configs, string name) => null;
    public NormalLevelConfig? GetCfgByAssetName(List<NormalLevelConfig>? configs, string name) => null;
    public NormalLevelConfig? GetCfgByAssetName(List<ChapterConfig>? configs, string name) => null;
    public int GetFindHidePosition(int chapter, int levelID) => 0;
    public PassLevelCondition? GetPasscfgForID(int state, string assetName, int chapterID) => null;
    public List<SpawnItemConfig>? GetSpawnItemCfgForMenuID(int menuID) => null;
    public SpawnItemConfig? GetSpawnItemCfgForSpriteName(int menuID, string spriteName) => null;
    public string GetSpriteName(int id, string? language = null) => "";
    public string GetRandomName() => "";
    public string GetAdjustStrByID_FindObj(int absid) => "";
    public bool IsFreeLevel_FinObj(int id) => false;
    public void SetAdjustCount_FindObj(int fcount) => fcount_findobj = fcount;
}
