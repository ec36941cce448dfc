namespace Peekarium;

/// <summary>The languages by the numbers that saves and the host know.</summary>
public enum SystemLanguage
{
    Afrikaans, Arabic, Basque, Belarusian, Bulgarian, Catalan, Chinese, Czech, Danish, Dutch, English, Estonian, Faroese, Finnish, French, German,
    Greek, Hebrew, Hungarian, Icelandic, Indonesian, Italian, Japanese, Korean, Latvian, Lithuanian, Norwegian, Polish, Portuguese, Romanian, Russian,
    SerboCroatian, Slovak, Slovenian, Spanish, Swedish, Thai, Turkish, Ukrainian, Vietnamese, ChineseSimplified, ChineseTraditional, Unknown,
}

/// <summary>A language that the game can be shown in: two more than the numbers above name.</summary>
public sealed record SystemLanguageExtend
{
    static readonly List<SystemLanguageExtend> all = [];

    public static readonly SystemLanguageExtend
        Afrikaans = new(0, "Afrikaans", "Afrikaans", "af"),
        Arabic = new(1, "Arabic", "العربية", "ar"),
        Basque = new(2, "Basque", "euskara", "eu"),
        Belarusian = new(3, "Belarusian", "беларуская мова", "be"),
        Bulgarian = new(4, "Bulgarian", "български език", "bg"),
        Catalan = new(5, "Catalan", "català, valencià", "ca"),
        Chinese = new(6, "Chinese", "汉语", null),
        Czech = new(7, "Czech", "čeština", "cs"),
        Danish = new(8, "Danish", "Danish", "da"),
        Dutch = new(9, "Dutch", "Nederlands, Vlaams", "nl"),
        English = new(10, "English", "English", "en"),
        Estonian = new(11, "Estonian", "esti keel", "et"),
        Faroese = new(12, "Faroese", "føroyskt", "fo"),
        Finnish = new(13, "Finnish", "suomi", "fi"),
        French = new(14, "French", "français", "fr"),
        German = new(15, "German", "Deutsch", "de"),
        Greek = new(16, "Greek", "ελληνικά", "el"),
        Hebrew = new(17, "Hebrew", "עברית", "he"),
        Hungarian = new(18, "Hungarian", "magyar", "hu"),
        Icelandic = new(19, "Icelandic", "Íslenska", "is"),
        Indonesian = new(20, "Indonesian", "Bahasa Indonesia", "id"),
        Italian = new(21, "Italian", "Italiano", "it"),
        Japanese = new(22, "Japanese", "日本語", "ja"),
        Korean = new(23, "Korean", "한국어", "ko"),
        Latvian = new(24, "Latvian", "latviešu valoda", "lv"),
        Lithuanian = new(25, "Lithuanian", "lietuvių kalba", "lt"),
        Norwegian = new(26, "Norwegian", "Norsk", "no"),
        Polish = new(27, "Polish", "język polski", "pl"),
        Portuguese = new(28, "Portuguese", "Português", "pt"),
        Romanian = new(29, "Romanian", "Română", "ro"),
        Russian = new(30, "Russian", "русский", "ru"),
        SerboCroatian = new(31, "SerboCroatian", "српски језик", "sr"),
        Slovak = new(32, "Slovak", "Slovenčina", "sk"),
        Slovenian = new(33, "Slovenian", "Slovenski jezik", "sl"),
        Spanish = new(34, "Spanish", "Español", "es"),
        Swedish = new(35, "Swedish", "Svenska", "sv"),
        Thai = new(36, "Thai", "ไทย", "th"),
        Turkish = new(37, "Turkish", "Türkçe", "tr"),
        Ukrainian = new(38, "Ukrainian", "Українська", "uk"),
        Vietnamese = new(39, "Vietnamese", "Tiếng Việt", "vi"),
        ChineseSimplified = new(40, "ChineseSimplified", "简体中文", "zh-CN"),
        ChineseTraditional = new(41, "ChineseTraditional", "繁體中文", "zh-TW"),
        Unknown = new(42, "Unknown", "Unknown", null),
        Hindi = new(0xF000001, "Hindi", "हिन्दी", "hi"),
        Malay = new(0xF000002, "Malay", "Melayu Malaysia", "ms");

    SystemLanguageExtend(int flag, string name, string localName, string? code)
    {
        (Flag, Name, LocalName, Code) = (flag, name, localName, code);
        all.Add(this);
    }

    /// <summary>What saves keep.</summary>
    public int Flag { get; }
    public string Name { get; }

    /// <summary>The name for those who speak it.</summary>
    public string LocalName { get; }

    /// <summary>What a device calls it; none for the two that no device names.</summary>
    public string? Code { get; }

    /// <summary>The number that the host knows; Unknown for the languages beyond its list.</summary>
    public SystemLanguage Number => Flag <= (int)SystemLanguage.Unknown ? (SystemLanguage)Flag : SystemLanguage.Unknown;

    public static SystemLanguageExtend Of(SystemLanguage number) => Of((int)number);
    public static SystemLanguageExtend Of(int flag) => all.Find(language => language.Flag == flag) ?? Unknown;

    public static SystemLanguageExtend CreateFrom(string? name, bool throwErrorName = false) => all.Find(language => language.Name == name)
        ?? (throwErrorName ? throw new NotSupportedException($"Unknown language: {name}") : Unknown);

    /// <summary>The first of the device's languages, like "de-DE", that the game has a name for; English without one.</summary>
    public static SystemLanguageExtend OfDevice(IEnumerable<string> locales)
    {
        foreach (var parts in locales.Select(locale => locale.Split('-', '_')))
        {
            // Chinese is told by its signs, or else by the place: mainland readers have their own.
            if (parts[0] == "zh") return parts.Contains("Hans") || (parts[^1] == "CN" && !parts.Contains("Hant")) ? ChineseSimplified : ChineseTraditional;
            if (all.Find(language => language.Code == parts[0]) is { } known) return known;
        }
        return English;
    }

    public override string ToString() => Name;
}
