using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Peekarium;

/// <summary>Fetches the cards for other games: first what chooses their list, once a run, then the list, which is kept for some hours.</summary>
public sealed class NativeAd
{
    const long KeptSeconds = 8 * 3600;
    const int LongestText = 1 << 20, ShortestKept = 16;

    readonly HashSet<string> _showEvents = [];
    readonly Dictionary<string, JsonNode> _variables = [];
    Action<string, JsonObject>? _tracker;
    AdsJson.AdParameter? choice;
    BlockAds? list;
    bool failed;

    public static NativeAd I => Stage.Now.One<NativeAd>();

    /// <summary>Where the rules and lists lie, and what the game is called there. Without them there are no cards.</summary>
    static string AdsUrl => Deployment.Value();
    static string AdsAppId => Deployment.Value();

    /// <summary>The shop that the game came from.</summary>
    public string AppChannel { get; set; } = "google";

    string Language => Parts[0].ToLowerInvariant();
    string Region => Parts is [_, .., { Length: 2 } region] ? region.ToUpperInvariant() : "";
    static string[] Parts => (Stage.Now.Platform.Locales.FirstOrDefault() ?? "en-US").Split('-');

    /// <summary>What the rules are told: a build that is being tried.</summary>
    public bool AppTestMode { get; set; } = Deployment.Value("AppTestMode") is "true";

    /// <summary>Hears "ad_show" and "ad_click", with what there is to say about the card, instead of the host. Null gives them back to him.</summary>
    public void SetEventTracker(Action<string, JsonObject>? tracker) => _tracker = tracker;

    /// <summary>Goes with each of these events. With an "area_id" a card is told once in each area, not once a run.</summary>
    public void SetGlobalVariable(string key, JsonNode value) => _variables[key] = value;

    /// <summary>Brings the list, or null. What has failed is not tried again in this run.</summary>
    public IEnumerator<Wait> FetchBlockAds(Node owner, Action<BlockAds?> complete)
    {
        if (list is null && !failed && AdsUrl.Length > 0 && AdsAppId.Length > 0)
        {
            failed = true;
            string? text = null;
            yield return Wait.For(owner.Run(HttpRequestText($"{AdsUrl}/apps/{AdsAppId}/ads.json", found => text = found)));
            if (text is not null && Parse(text, ReadRules) is { } rules && rules.Parameters.TryGetValue(AdsJson.AdsType.ListBlock, out var chosen))
            {
                (choice, text) = (chosen, null);
                var path = CachePath(chosen.Url);
                if (path is not null && TimeUtility.GetCurrentTimestamp() - PersistentDate.LoadTimestamp(path) is >= 0 and < KeptSeconds && Files.Read(path) is { Length: >= ShortestKept } kept)
                    list = Parse(Encoding.UTF8.GetString(kept), static json => new BlockAds(json));
                if (list is null)
                {
                    yield return Wait.For(owner.Run(HttpRequestText(chosen.Url, found => text = found)));
                    list = text is null ? null : Parse(text, static json => new BlockAds(json));
                    if (list is not null && path is not null) Keep(path, text!);
                }
            }
            failed = list is null;
        }
        complete(list);
    }

    static T? Parse<T>(string text, Func<string, T> read) where T : class
    {
        try { return read(text); }
        catch (Exception e) when (e is JsonException or InvalidOperationException)   // Half a letter is the second.
        {
            Debuger.LogWarning("NativeADs >> " + e.Message);
            return null;
        }
    }

    AdsJson ReadRules(string json)
    {
        var (version, now) = (PlatformUtils.AppVersion, TimeUtility.Now);
        var configures = new Configures(version);
        return new(json, new()
        {
            ["version"] = version,
            ["platform"] = "android",
            ["channel"] = AppChannel,
            ["date"] = $"{now:yyyy-MM-dd}",
            ["region"] = Region,
            ["days"] = (int)(now - DateTime.UnixEpoch.AddMilliseconds(configures.FirstInstallTime).Date).TotalDays,
            ["first_version"] = configures.FirstInstallVersion,
            ["isTest"] = AppTestMode,
        }, configures);
    }

    static void Keep(string path, string json)
    {
        if (Parse(json, static text => Json.Write(JsonElement.Parse(text), BridgeJson.Plain.JsonElement)) is not { } plain) return;
        Files.Write(path, Encoding.UTF8.GetBytes(plain));
        PersistentDate.SaveTimestamp(path);
    }

    static IEnumerator<Wait> HttpRequestText(string url, Action<string> found)
    {
        var load = Stage.Now.Web.Send(new(url) { Limit = LongestText });
        yield return Wait.Until(() => load.Done);
        if (load is { Succeeded: true, Data: { Length: > 0 } data }) found(Encoding.UTF8.GetString(data));
    }

    // Lists of this service are kept under their own names.
    static string? CachePath(string url) =>
        url.StartsWith(AdsUrl + "/adgroups", StringComparison.Ordinal) && url.EndsWith(".json", StringComparison.Ordinal)
            && url[(url.LastIndexOf('/') + 1)..^".json".Length] is { Length: > 0 } name && name.All(static sign => char.IsAsciiLetterOrDigit(sign) || sign is '-' or '_')
            ? $"{KelboAgent.Host.CacheDir}/NativeAd/Texts/{name}" : null;

    public BlockAd.Locale CurrentLocale(BlockAd ad) => ad.In(Language, Region);

    /// <summary>The player sees a card, which is told once.</summary>
    public void TrackBlockAdShowEvents(BlockAd ad)
    {
        var area = _variables.TryGetValue("area_id", out var id) ? $"{id}_" : "";
        if (_showEvents.Add(area + ad.AdId)) TrackEvents("ad_show", ad);
    }

    /// <summary>Opens what the card is about.</summary>
    public void OnBlockAdClicked(BlockAd ad)
    {
        var link = string.IsNullOrEmpty(ad.Link) ? "market://details?id=" + Uri.EscapeDataString(ad.PackageName) : ad.Link;
        // The list comes from outside: it may lead to pages and to the shop, not to files or other programs.
        if (Uri.TryCreate(link, UriKind.Absolute, out var page) && page.Scheme is "http" or "https" or "market") KelboAgent.SendMessage(SystemDefine.OpenUrl, 0, link);
        TrackEvents("ad_click", ad);
    }

    void TrackEvents(string key, BlockAd ad)
    {
        var data = new JsonObject(_variables.Select(static variable => KeyValuePair.Create(variable.Key, (JsonNode?)variable.Value.DeepClone()))) { ["ad_material_type"] = "img_online" };
        (string, string?)[] more =
        [
            ("ad_material_id", ad.FileId), ("ad_group_id", ad.AdGroupId), ("ad_id", ad.AdId), ("ad_type", ad.AdType), ("app_id", AdsAppId),
            ("abtest", choice is { AbTest: true, AbTestExp: { } tried, AbTestVariant: { } variant } ? $"{tried}_{variant}" : null),
        ];
        foreach (var (name, value) in more)
            if (value is not null) data[name] = value;
        var values = Json.Write(data, BridgeJson.Plain.JsonObject);
        Debuger.Log($"[NativeAdEvent] Key: {key}, Values: {values}");
        if (_tracker is { } tracker) tracker(key, data);
        else KelboAgent.Host.TrackEvents(key, values);
    }
}
