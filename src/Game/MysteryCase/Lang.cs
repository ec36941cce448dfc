namespace Peekarium;

/// <summary>The languages of the cases by their codes.</summary>
public static class Lang
{
    public const string English = "en";

    /// <summary>The codes, and what the rest of the game calls the languages.</summary>
    public static readonly IReadOnlyDictionary<string, SystemLanguageExtend> Codes = new Dictionary<string, SystemLanguageExtend>
    {
        ["ar"] = SystemLanguageExtend.Arabic,
        ["zh"] = SystemLanguageExtend.ChineseSimplified,
        ["zh-Hant"] = SystemLanguageExtend.ChineseTraditional,
        [English] = SystemLanguageExtend.English,
        ["fr"] = SystemLanguageExtend.French,
        ["de"] = SystemLanguageExtend.German,
        ["id"] = SystemLanguageExtend.Indonesian,
        ["it"] = SystemLanguageExtend.Italian,
        ["ja"] = SystemLanguageExtend.Japanese,
        ["ko"] = SystemLanguageExtend.Korean,
        ["pt"] = SystemLanguageExtend.Portuguese,
        ["ru"] = SystemLanguageExtend.Russian,
        ["es"] = SystemLanguageExtend.Spanish,
        ["th"] = SystemLanguageExtend.Thai,
        ["tr"] = SystemLanguageExtend.Turkish,
        ["vi"] = SystemLanguageExtend.Vietnamese,
        ["hindi"] = SystemLanguageExtend.Hindi,
        ["ms"] = SystemLanguageExtend.Malay,
        ["pl"] = SystemLanguageExtend.Polish,
    };

    /// <summary>English for a language that the cases don't speak.</summary>
    public static string Of(SystemLanguageExtend language) => Codes.FirstOrDefault(code => code.Value == language).Key ?? English;

    public static bool IsChinese(string code) => code.StartsWith("zh", StringComparison.Ordinal);
}
