using System.Globalization;
using System.Text;

namespace Peekarium.Engine;

/// <summary>What tags say about a stretch of text; nothing where the label's own colour and size hold.</summary>
readonly record struct TextStyle(Color? Tint, float? Size);

/// <summary>Takes the tags out of a text. What is no known tag stays as it is written.</summary>
static class TextTags
{
    static readonly Dictionary<string, Color> names = new (string Name, string Color)[]
    {
        ("aqua", "#00FFFF"), ("black", "#000000"), ("blue", "#0000FF"), ("brown", "#A52A2A"), ("cyan", "#00FFFF"), ("darkblue", "#0000A0"),
        ("fuchsia", "#FF00FF"), ("green", "#008000"), ("grey", "#808080"), ("gray", "#808080"), ("lightblue", "#ADD8E6"), ("lime", "#00FF00"),
        ("magenta", "#FF00FF"), ("maroon", "#800000"), ("navy", "#000080"), ("olive", "#808000"), ("orange", "#FFA500"), ("purple", "#800080"),
        ("red", "#FF0000"), ("silver", "#C0C0C0"), ("teal", "#008080"), ("white", "#FFFFFF"), ("yellow", "#FFFF00"),
    }.ToDictionary(row => row.Name, row => Color.Of(row.Color), StringComparer.OrdinalIgnoreCase);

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
