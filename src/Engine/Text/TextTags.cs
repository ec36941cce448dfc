using System.Globalization;
using System.Text;

namespace Peekarium.Engine;

/// <summary>What tags say about a stretch of text; nothing where the label's own colour and size hold.</summary>
readonly record struct TextStyle(Color? Tint, float? Size);

/// <summary>Takes the tags out of a text. What is no known tag stays as it is written.</summary>
static class TextTags
{
    static readonly Dictionary<string, Color> names = new(StringComparer.OrdinalIgnoreCase)
    {
        ["aqua"] = Color.Of("#00FFFF"), ["black"] = Color.Of("#000000"), ["blue"] = Color.Of("#0000FF"), ["brown"] = Color.Of("#A52A2A"),
        ["cyan"] = Color.Of("#00FFFF"), ["darkblue"] = Color.Of("#0000A0"), ["fuchsia"] = Color.Of("#FF00FF"), ["green"] = Color.Of("#008000"),
        ["grey"] = Color.Of("#808080"), ["gray"] = Color.Of("#808080"), ["lightblue"] = Color.Of("#ADD8E6"), ["lime"] = Color.Of("#00FF00"),
        ["magenta"] = Color.Of("#FF00FF"), ["maroon"] = Color.Of("#800000"), ["navy"] = Color.Of("#000080"), ["olive"] = Color.Of("#808000"),
        ["orange"] = Color.Of("#FFA500"), ["purple"] = Color.Of("#800080"), ["red"] = Color.Of("#FF0000"), ["silver"] = Color.Of("#C0C0C0"),
        ["teal"] = Color.Of("#008080"), ["white"] = Color.Of("#FFFFFF"), ["yellow"] = Color.Of("#FFFF00"),
    };

    /// <summary>The text alone; where a style begins is added to the list.</summary>
    public static string Read(string text, List<(int From, TextStyle Style)> styles)
    {
        styles.Add((0, default));
        if (!text.Contains('<')) return text;
        var plain = new StringBuilder(text.Length);
        var (tints, sizes) = (new Stack<Color?>(), new Stack<float?>());
        for (var at = 0; at < text.Length;)
        {
            var end = text[at] == '<' ? text.IndexOf('>', at) : -1;
            if (end < 0 || !Take(text[(at + 1)..end], tints, sizes))
            {
                plain.Append(text[at++]);
                continue;
            }
            at = end + 1;
            var style = new TextStyle(tints.TryPeek(out var tint) ? tint : null, sizes.TryPeek(out var size) ? size : null);
            if (styles[^1].From == plain.Length) styles[^1] = (plain.Length, style);
            else styles.Add((plain.Length, style));
        }
        return plain.ToString();
    }

    static bool Take(string tag, Stack<Color?> tints, Stack<float?> sizes)
    {
        if (tag == "/color") return tints.TryPop(out _);
        if (tag == "/size") return sizes.TryPop(out _);
        var value = tag[(tag.IndexOf('=') + 1)..].Trim(' ', '"');
        if (tag.StartsWith("color="))
        {
            if (!names.TryGetValue(value, out var color) && !Color.TryParse(value, out color)) return false;
            tints.Push(color);
            return true;
        }
        if (!tag.StartsWith("size=") || !float.TryParse(value, CultureInfo.InvariantCulture, out var size) || size is not (> 0 and < 1000)) return false;
        sizes.Push(size);
        return true;
    }
}
