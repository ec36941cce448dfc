using System.Text;
using System.Text.RegularExpressions;

namespace Peekarium.Content;

/// <summary>The tables of texts, one a language: "key TAB text", the keys in the order of the catalogue in code.</summary>
static partial class Texts
{
    const string Catalogue = "src/Game/App/Texts/Strings.cs", Index = "content/texts/languages.tsv";

    public static IEnumerable<Job> Jobs(Sources sources)
    {
        Source[] rules = [.. sources.Code("Texts"), sources[Catalogue], sources["content/texts/English.tsv"]];
        yield return new("texts", [.. rules, sources[Index]], () => [new("KelboI18n/i18n.bytes", Pack(Languages(sources[Index])))]);
        foreach (var table in sources.In("content/texts", "*.tsv").Where(table => table.Path != Index))
            yield return new($"texts {table.Name}", [.. rules, table], () => [new($"KelboI18n/{table.Name}.bytes", Pack(Check(table, sources)))]);
    }

    static (string Key, string Text)[] Rows(Source table) => [.. table.Lines.Select((line, i) => line.Split('\t') is [var key, var text]
        ? (key, text.Replace("\\n", "\n"))
        : throw table.Wrong(i + 1, "A line is a key, a tab and a text."))];

    static (string Key, string Text)[] Languages(Source list)
    {
        var rows = Rows(list);
        var unknown = Array.FindIndex(rows, row => SystemLanguageExtend.CreateFrom(row.Key) == SystemLanguageExtend.Unknown);
        return unknown < 0 ? rows : throw list.Wrong(unknown + 1, $"'{rows[unknown].Key}' is no language that the game knows.");
    }

    static (string Key, string Text)[] Check(Source table, Sources sources)
    {
        var rows = Rows(table);
        // English leads: it has all that code names, and further texts that only tables name.
        var english = Rows(sources["content/texts/English.tsv"]);
        var keys = english.Select(row => row.Key).ToArray();
        if (typeof(Strings).GetFields().FirstOrDefault(field => !keys.Contains(field.Name)) is { Name: var missing }) throw table.Wrong(rows.Length, $"The text of '{missing}' is missing.");
        for (var i = 0; i < Math.Max(rows.Length, keys.Length); i++)
        {
            if (i >= rows.Length) throw table.Wrong(i, $"The text of '{keys[i]}' is missing.");
            if (i >= keys.Length || rows[i].Key != keys[i]) throw table.Wrong(i + 1, $"'{rows[i].Key}' stands where the catalogue has '{keys.ElementAtOrDefault(i)}'.");
            if (rows[i].Text.Length == 0) throw table.Wrong(i + 1, $"'{keys[i]}' has no text.");
            if (!Places(rows[i].Text).SequenceEqual(Places(english[i].Text))) throw table.Wrong(i + 1, $"'{keys[i]}' must have the same places to fill in as in English.");
        }
        return rows;
    }

    static IEnumerable<string> Places(string text) => Place().Matches(text).Select(match => match.Groups[1].Value).Distinct().Order();

    /// <summary>A table as the game reads it: a head, then for each text its lengths, key and value.</summary>
    static byte[] Pack((string Key, string Text)[] rows)
    {
        using var table = new MemoryStream();
        using var writer = new BinaryWriter(table);
        writer.Write("QLTA"u8);
        writer.Write(1u);
        foreach (var (key, text) in rows)
        {
            byte[] name = Encoding.UTF8.GetBytes(key), value = Encoding.UTF8.GetBytes(text);
            writer.Write((byte)0);
            writer.Write(checked((byte)name.Length));
            writer.Write(checked((ushort)(value.Length + 1)));
            writer.Write(name);
            writer.Write(value);
        }
        return table.ToArray();
    }

    [GeneratedRegex(@"\{(\d)[^}]*\}")]
    private static partial Regex Place();
}
