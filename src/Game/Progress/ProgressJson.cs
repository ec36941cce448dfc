using System.Collections;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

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
    static readonly JsonSerializerOptions options = new(Json.Options()) { TypeInfoResolver = JsonTypeInfoResolver.Combine(new ProgressJson(), new MuseumJson(), new CloudJson()).WithAddedModifier(SkipNulls) };

    /// <summary>The form of a record. What is null in a text keeps the record's default; a row that is null is left out.</summary>
    public static JsonTypeInfo<T> Of<T>() => (JsonTypeInfo<T>)options.GetTypeInfo(typeof(T));

    static void SkipNulls(JsonTypeInfo type)
    {
        if (type.Kind == JsonTypeInfoKind.Enumerable) type.OnDeserialized = static rows =>
        {
            if (rows is not IList { IsFixedSize: false } list) return;
            while (list.Contains(null)) list.Remove(null);
        };
        foreach (var property in type.Properties)
        {
            if (property.PropertyType.IsValueType || property.Set is not { } set) continue;
            property.Set = (record, value) =>
            {
                if (value is not null) set(record, value);
            };
        }
    }
}
