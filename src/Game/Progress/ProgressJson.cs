using System.Text.Json.Serialization;

namespace Peekarium;

[JsonSerializable(typeof(Dictionary<string, string>))]
[JsonSerializable(typeof(List<ChapterConfig>))]
[JsonSerializable(typeof(List<DecodeChapterConfig>))]
[JsonSerializable(typeof(List<NormalLevelConfig>))]
[JsonSerializable(typeof(List<FestivalChapterConfig>))]
[JsonSerializable(typeof(PassLevelConfig))]
[JsonSerializable(typeof(List<LevelBonusCfg>))]
[JsonSerializable(typeof(List<SpriteRefreshConfig_infinite>))]
[JsonSerializable(typeof(List<DialClipConfig>))]
[JsonSerializable(typeof(List<RandomLibSet>))]
[JsonSerializable(typeof(List<LevelSet>))]
[JsonSerializable(typeof(List<SublevelSet>))]
[JsonSerializable(typeof(List<RankAIRuleGroup>))]
[JsonSerializable(typeof(List<RankGiftCfg>))]
[JsonSerializable(typeof(List<LocalPriceConfig>))]
[JsonSerializable(typeof(List<PriceConfig>))]
[JsonSerializable(typeof(List<PropConfig>))]
[JsonSerializable(typeof(BigNum))]
[JsonSerializable(typeof(Props))]
[JsonSerializable(typeof(AudioInfo))]
[JsonSerializable(typeof(List<ChapterInfo>))]
[JsonSerializable(typeof(LevelInfos))]
[JsonSerializable(typeof(DecodeLevelInfos))]
[JsonSerializable(typeof(LimitTimeLevelInfos))]
[JsonSerializable(typeof(FestivalLevelInfos))]
[JsonSerializable(typeof(List<PVPLibCache>))]
[JsonSerializable(typeof(RankInfos))]
sealed partial class ProgressJson : JsonSerializerContext
{
    public static ProgressJson Plain { get; } = new(Json.Options());
}
