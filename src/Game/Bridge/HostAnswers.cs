using System.Text.Json;

namespace Peekarium;

/// <summary>What a host answers without asking anybody. "HostAnswers.json" has it all; a file of one's own changes what it names.</summary>
public sealed class HostAnswers
{
    readonly HostFile file = Read(Usual())!;

    static string Usual()
    {
        using var stream = typeof(HostAnswers).Assembly.GetManifestResourceStream("HostAnswers.json")!;
        return new StreamReader(stream).ReadToEnd();
    }

    static HostFile? Read(string text) => JsonSerializer.Deserialize(text, BridgeJson.Plain.HostFile);

    /// <exception cref="JsonException">The text can't be read; nothing has changed.</exception>
    public void Change(string text)
    {
        if (Read(text) is not { } own) return;
        Take(own.answers, file.answers);
        Take(own.parameters, file.parameters);
        Take(own.codes, file.codes);
        Take(own.pages, file.pages);
        file.videos = own.videos ?? file.videos;

        static void Take<T>(Dictionary<string, T> from, Dictionary<string, T> to)
        {
            foreach (var (key, value) in from) to[key] = value;
        }
    }

    /// <summary>Sets what follows on a message with this key; null for nothing.</summary>
    public HostAnswer? this[int key]
    {
        get => file.answers.GetValueOrDefault($"{key}");
        set => file.answers[$"{key}"] = value;
    }

    public bool Videos { get => file.videos ?? true; set => file.videos = value; }
    public string? Page(int key) => file.pages.GetValueOrDefault($"{key}");

    /// <summary>The answer to a message of the game, or null.</summary>
    public HostAnswer? To(int key, string text) => key switch
    {
        SystemDefine.GetOnlineParameter => Parameter(text),
        SystemDefine.ConversionCode => file.codes.TryGetValue(text, out var gifts) ? new() { state = 1, text = gifts } : new() { state = 2 },
        SystemDefine.GetPriceCode => Prices(),
        SystemDefine.GetSettingState when this[key] is { Text: { } state } => Settings(state),
        _ => this[key],
    };

    /// <summary>The product that a purchase asks for: by a record, or plainly.</summary>
    public static string? Product(string text) =>
        text.StartsWith('{') ? Json.Read(text, BridgeJson.Of<AdjustHelper.PurchaseEvent>())?.order_id : text;

    HostAnswer? Parameter(string text) =>
        Json.Read(text, BridgeJson.Of<OnlineParameterMessage>()) is { key: { } key } && file.parameters.TryGetValue(key, out var value)
            ? new(Json.Write(new() { key = key, context = HostAnswer.Plain(value)?.Replace("{month}", $"{TimeUtility.Now.Year * 12 + TimeUtility.Now.Month}") }, BridgeJson.Plain.OnlineParameterMessage))
            : null;

    // What opens a page is offered when the page has an address.
    HostAnswer? Settings(string text)
    {
        if (Json.Read(text, BridgeJson.Of<SettingState>()) is not { } state) return null;
        state.share &= Page(SystemDefine.ShowShare) is not null;
        state.policy &= Page(SystemDefine.PolicyCode) is not null;
        state.service &= Page(SystemDefine.ServiceyCode) is not null;
        state.feedback &= Page(SystemDefine.FeedbakCode) is not null;
        state.rating &= Page(SystemDefine.GradeCode) is not null;
        state.community &= file.parameters.ContainsKey(OnlineParaManager.Community);
        return new(Json.Write(state, BridgeJson.Plain.SettingState));
    }

    static HostAnswer? Prices()
    {
        if (Json.Read(Resources.Text("Configs/PriceConfig"), ProgressJson.Of<List<LocalPriceConfig>>()) is not { } table) return null;
        var prices = table.ConvertAll(static row => new PriceConfig { sku = row.id, price = "$" + row.price });
        return new(Json.Write(prices, ProgressJson.Of<List<PriceConfig>>()));
    }
}

public sealed class HostAnswer
{
    public int state;
    public JsonElement? text;

    public HostAnswer() { }
    public HostAnswer(string text) => this.text = JsonSerializer.SerializeToElement(text, BridgeJson.Plain.String);

    public string? Text => text is { } value ? Plain(value) : null;

    /// <summary>A text as it is, anything else as JSON.</summary>
    internal static string? Plain(JsonElement value) => value.ValueKind is JsonValueKind.String ? value.GetString() : Json.Write(value, BridgeJson.Plain.JsonElement);
}

sealed class HostFile
{
    public Dictionary<string, HostAnswer?> answers = [];
    public Dictionary<string, JsonElement> parameters = [];
    public Dictionary<string, JsonElement> codes = [];
    public Dictionary<string, string> pages = [];
    public bool? videos;
}
