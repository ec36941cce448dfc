/*
 * Supplies the JSON metadata, generated at build time, for config tables and saved records.
 * Callers ask Of for a type and hand the result to the serializer, as PropsHelper does for its
 * table. One set of options joins this context with those of the museum and the cloud, so Of also
 * serves their types.
 */
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Peekarium;

// A type handed to Of needs an entry in one of the joined contexts, or the lookup fails at run
// time, not at build time. Types used inside a listed one are generated along with it.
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
[JsonSerializable(typeof(List<MedalConfig>))]
[JsonSerializable(typeof(List<TaskGroupConfig>))]
[JsonSerializable(typeof(List<TaskListConfig>))]
[JsonSerializable(typeof(TaskProcess))]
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
[JsonSerializable(typeof(LevelTextureConfig))]
[JsonSerializable(typeof(FindObjConfig))]
[JsonSerializable(typeof(JsonConfigures))]
[JsonSerializable(typeof(List<string>))]
sealed partial class ProgressJson : JsonSerializerContext
{
    static readonly JsonSerializerOptions options = Json.Options(new ProgressJson(), new MuseumJson(), new CloudJson());

    // Runs after the options field is filled and before Of can return anything, so no caller gets
    // metadata without this change. Clearing OnDeserialized drops the step after reading for this
    // one dictionary type; others keep theirs.
    static ProgressJson() => options.TypeInfoResolver = options.TypeInfoResolver!.WithAddedModifier(static type =>
    {
        // Older versions wrote a look without its row: the player owns it all the same.
        if (type.Type == typeof(Dictionary<string, MuseumAppearanceConfig>)) type.OnDeserialized = null;
    });

    public static JsonTypeInfo<T> Of<T>() => (JsonTypeInfo<T>)options.GetTypeInfo(typeof(T));
}
