using System.Text;
using System.Text.RegularExpressions;

namespace Peekarium.Content;

/// <summary>The tables of texts, one a language: "key TAB text".</summary>
static partial class Texts
{
    const string Index = "content/texts/languages.tsv";

    public static IEnumerable<Job> Jobs(Sources sources)
    {
        Source[] rules = [.. sources.Code("Texts"), sources["content/texts/English.tsv"]];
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
        var (english, rows, known) = (Rows(sources["content/texts/English.tsv"]), Rows(table), new HashSet<string>());
        foreach (var (i, (key, text)) in rows.Index())
        {
            if (english.FirstOrDefault(row => row.Key == key) is not { Key: not null } model) throw table.Wrong(i + 1, $"English.tsv has no text '{key}'.");
            if (!known.Add(key)) throw table.Wrong(i + 1, $"'{key}' is here twice.");
            if (text.Length == 0) throw table.Wrong(i + 1, $"'{key}' has no text.");
            if (!Places(text).SequenceEqual(Places(model.Text))) throw table.Wrong(i + 1, $"'{key}' must have the same places to fill in as in English.");
        }
        foreach (var (key, _) in english)
            if (!known.Contains(key)) table.Warn($"'{key}' is missing, so the game says it in English.");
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
