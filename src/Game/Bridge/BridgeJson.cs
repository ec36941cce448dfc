/*
 * Supplies the JSON metadata for what the game and its host exchange, generated at compile time
 * from the types listed on the class. There are two sets of options: Plain writes and reads the
 * game's own data, while Of and TryRead use the set for text from outside. A new type needs its
 * own line in the list unless a listed type already contains it.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Peekarium;

[JsonSerializable(typeof(Dictionary<string, Dictionary<string, JsonElement>>))]
[JsonSerializable(typeof(HostFile))]
[JsonSerializable(typeof(JsonObject))]
[JsonSerializable(typeof(ABTestResult))]
[JsonSerializable(typeof(IncentiveVideoMessage))]
[JsonSerializable(typeof(IncentiveVideoButtons))]
[JsonSerializable(typeof(ADInterval))]
[JsonSerializable(typeof(SettingState))]
[JsonSerializable(typeof(List<GiftItem>))]
[JsonSerializable(typeof(MsgAd))]
[JsonSerializable(typeof(MsgAdUpdate))]
[JsonSerializable(typeof(OnlineParameterMessage))]
[JsonSerializable(typeof(List<PriceDiscriminateInfo>))]
[JsonSerializable(typeof(QuestionnaireInfo))]
[JsonSerializable(typeof(IOSTestflightInfo))]
[JsonSerializable(typeof(TurnTableInfo))]
[JsonSerializable(typeof(MuseumVideoParam))]
[JsonSerializable(typeof(NativeADOnlineParams))]
[JsonSerializable(typeof(List<NotifyParam>))]
[JsonSerializable(typeof(BannedList))]
[JsonSerializable(typeof(ADEvent))]
[JsonSerializable(typeof(StageEvent))]
[JsonSerializable(typeof(UmengAdjustModel))]
[JsonSerializable(typeof(AdjustHelper.StageEvent_Old))]
[JsonSerializable(typeof(AdjustHelper.ADEvent_Old))]
[JsonSerializable(typeof(AdjustHelper.GalleryControlEvent))]
[JsonSerializable(typeof(AdjustHelper.PurchaseEvent))]
[JsonSerializable(typeof(MuseumDepthReport))]
[JsonSerializable(typeof(PropsDepthReport))]
[JsonSerializable(typeof(PaymentDepthReport))]
[JsonSerializable(typeof(InterstitialDepthReport))]
sealed partial class BridgeJson : JsonSerializerContext
{
    // Kept for the whole run, since serializer options cache the metadata they have resolved.
    static readonly JsonSerializerOptions outside = Json.Options(new BridgeJson());

    /// <summary>For what is told, and for the game's own files.</summary>
    public static BridgeJson Plain { get; } = new(Json.Options());

    /// <summary>For what comes from outside.</summary>
    public static JsonTypeInfo<T> Of<T>() => (JsonTypeInfo<T>)outside.GetTypeInfo(typeof(T));

    /// <summary>A record that came from outside. What can't be read is logged with these words before the reason.</summary>
    public static bool TryRead<T>(string text, string complaint, out T? value) where T : class
    {
        try
        {
            // True means only that the text was readable: the JSON text null gives true with a
            // null value, so callers still check it. A null text throws ArgumentNullException,
            // which the filter below catches as an ArgumentException. Missing metadata throws
            // NotSupportedException, which passes through to the caller.
            value = JsonSerializer.Deserialize(text, Of<T>());
            return true;
        }
        catch (Exception e) when (e is JsonException or ArgumentException)
        {
            // Both parts are joined as they are, so the complaint has to end with its own
            // separator, as in "Bad gift: ".
            Stage.Now.Log(LogKind.Error, complaint + e.Message);
            value = null;
            return false;
        }
    }
}
