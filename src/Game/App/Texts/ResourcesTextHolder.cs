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

    // What a language doesn't say, because its table is missing or cut off, is said in English.
    void Load(SystemLanguageExtend language)
    {
        texts.Clear();
        loaded = language;
        if (language != SystemLanguageExtend.English) Add(SystemLanguageExtend.English);
        Add(language);
    }

    void Add(SystemLanguageExtend language)
    {
        if (Resources.Bytes($"KelboI18n/{language.Name}") is not { } table) return;
        try
        {
            LanguageTextAsset.Reader(table, texts);
        }
        catch (Exception e) when (e is EndOfStreamException or BadLanguageTextAsset)
        {
            Stage.Now.Log(LogKind.Error, $"The table of {language.Name} is damaged: {e.Message}");
        }
    }
}
