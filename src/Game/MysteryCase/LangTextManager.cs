using System.Text.Json;

namespace Peekarium;

/// <summary>The texts round the cases, which have tables of their own.</summary>
public static class LangTextManager
{
    /// <summary>The text of a <see cref="LangTextKey"/> in the player's language. Other keys fail.</summary>
    public static string GetText(string key)
    {
        var tables = Stage.Now.One<Memory>().map;
        var lang = BuildConfig.curLang;
        if (!tables.TryGetValue(lang, out var texts)) tables[lang] = texts = Read(lang);
        return texts[key];
    }

    static Dictionary<string, string> Read(string lang)
    {
        using var table = JsonDocument.Parse(Resources.Bytes(Path.ChangeExtension(PathConstant.Texts(lang), null)));
        return table.RootElement.EnumerateObject().ToDictionary(static text => text.Name, static text => text.Value.GetString()!);
    }

    sealed class Memory
    {
        public readonly Dictionary<string, Dictionary<string, string>> map = [];
    }
}

/// <summary>Shows one of these texts, and follows the player's language.</summary>
public sealed class LangLabel(string name, string labelKey) : Label(name)
{
    protected override void OnCreate() => On<LanguageChangeEvent>(_ => Refresh());
    protected override void OnEnable() => Refresh();

    void Refresh() => Text = LangTextManager.GetText(labelKey);
}
