using System.Text.Json;

namespace Peekarium;

/// <summary>The cards for other games, and how far apart they stand among the levels. All lists take them in turn, the weightiest first.</summary>
public sealed class BlockAds
{
    readonly Queue<BlockAd> turns;
    readonly (int Least, int Most) interval;

    /// <exception cref="JsonException">The text is none.</exception>
    public BlockAds(string json)
    {
        using var document = JsonDocument.Parse(json);
        var root = document.RootElement;
        if (root.ValueKind != JsonValueKind.Object) throw new JsonException("A list of cards is an object.");
        Offset = Math.Clamp(AdsJson.Number(root, "offset", 2), 1, 1024);
        var most = Math.Clamp(AdsJson.Number(root, "interval2", 5), 3, 1024);
        interval = (Math.Clamp(AdsJson.Number(root, "interval", 2), 1, most), most);
        var cards = root.TryGetProperty("configs", out var configs) && configs.ValueKind == JsonValueKind.Array ? configs.EnumerateArray().Select(BlockAd.Read).OfType<BlockAd>() : [];
        turns = new(cards.OrderByDescending(static card => card.Weight));
    }

    /// <summary>How many levels stand before the first card.</summary>
    public int Offset { get; }

    public BlockAd? Next()
    {
        if (!turns.TryDequeue(out var card)) return null;
        turns.Enqueue(card);
        return card;
    }

    /// <summary>Where the next card stands after one at this place.</summary>
    public int NextIndex(int index) => index + Stage.Now.Random.Next(interval.Least, interval.Most + 1);
}

/// <summary>A card for another game.</summary>
public sealed record BlockAd(string PackageName, string? Link, int Weight, IReadOnlyList<(string Key, BlockAd.Locale Locale)> Locales)
{
    const int FewestMembers = 4, Heaviest = 1 << 20;

    public readonly record struct Locale(string Caption, string Url);

    // As reports name it.
    public string? AdGroupId { get; init; }
    public string? AdId { get; init; }
    public string? FileId { get; init; }
    public string? AdType { get; init; }

    /// <summary>What is shown to a player of this language and region.</summary>
    public Locale In(string language, string region)
    {
        foreach (var wanted in (string[])[$"{language}-{region}", language, "en"])
            foreach (var (key, locale) in Locales)
                if (key == wanted) return locale;
        return Locales[0].Locale;
    }

    /// <summary>Null for one that lacks something.</summary>
    public static BlockAd? Read(JsonElement node)
    {
        if (node.ValueKind != JsonValueKind.Object || node.EnumerateObject().Count() < FewestMembers || AdsJson.Text(node, "pkg") is not { } package) return null;
        if (!node.TryGetProperty("locales", out var list) || list.ValueKind != JsonValueKind.Object) return null;
        (string, Locale)[] locales =
        [
            .. from member in list.EnumerateObject()
            where member.Value.ValueKind == JsonValueKind.Object && AdsJson.Text(member.Value, "url") is not null
            select (member.Name, new Locale(AdsJson.Text(member.Value, "caption") ?? "", AdsJson.Text(member.Value, "url")!)),
        ];
        return locales is [] ? null : new(package, AdsJson.Text(node, "link"), Math.Clamp(AdsJson.Number(node, "weight", 1), 0, Heaviest), locales)
        {
            AdGroupId = AdsJson.Text(node, "adgroup_id"),
            AdId = AdsJson.Text(node, "ad_id"),
            FileId = AdsJson.Text(node, "file_id"),
            AdType = AdsJson.Text(node, "ad_type"),
        };
    }
}
