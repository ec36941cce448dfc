namespace Peekarium;

/// <summary>The shipped languages, and the texts of one of them.</summary>
public sealed class ResourcesTextHolder
{
    readonly OrderedDictionary<SystemLanguageExtend, string> displayLanguages = [];
    readonly Dictionary<string, string?> texts = [];
    SystemLanguageExtend loaded = SystemLanguageExtend.Unknown;

    public ResourcesTextHolder()
    {
        if (Resources.Bytes("KelboI18n/i18n") is not { } index) return;
        var names = new OrderedDictionary<string, string?>();
        LanguageTextAsset.Reader(index, names);
        foreach (var (name, shown) in names) displayLanguages[SystemLanguageExtend.CreateFrom(name, throwErrorName: true)] = shown ?? name;
    }

    /// <summary>In the order in which they are offered.</summary>
    public IReadOnlyList<SystemLanguageExtend> Languages => displayLanguages.Keys;
    public IReadOnlyDictionary<SystemLanguageExtend, string> DisplayLanguages => displayLanguages;

    /// <summary>False when the language has no such key. The text itself may be absent.</summary>
    public bool FindText(SystemLanguageExtend language, string stringId, out string? text)
    {
        if (language != loaded) Load(language);
        return texts.TryGetValue(stringId, out text);
    }

    // A language without a table speaks English.
    void Load(SystemLanguageExtend language)
    {
        var table = Resources.Bytes($"KelboI18n/{language.Name}") ?? Resources.Bytes($"KelboI18n/{SystemLanguageExtend.English.Name}");
        texts.Clear();
        if (table is not null) LanguageTextAsset.Reader(table, texts);
        loaded = language;
    }
}
