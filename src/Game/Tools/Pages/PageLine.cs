using System.Globalization;
using System.Text.RegularExpressions;

namespace Peekarium;

/// <summary>A line of a page with those that stand further in below it.</summary>
sealed partial class PageLine(int number, int indent, int step, string text)
{
    /// <summary>In the file, from 1.</summary>
    public readonly int Number = number;
    public readonly int Indent = indent, Step = step;
    public readonly List<PageLine> Under = [];

    public string Text { get; private set; } = text;

    int Colon => Text.IndexOf(": ", StringComparison.Ordinal) is >= 0 and var at ? at : Text.EndsWith(':') ? Text.Length - 1 : -1;

    /// <summary>Before the colon; all where there is none.</summary>
    public string Head => Colon < 0 ? Text : Text[..Colon];
    public string Rest => Colon < 0 ? "" : Text[(Colon + 1)..].Trim();
    public bool HasColon => Colon >= 0;

    /// <summary>"wiggle = turn to 12 in 0.1 s and back", or a motion that goes on for ever without a name.</summary>
    public bool IsMotion => Step == 0 && (Text.StartsWith("always ", StringComparison.Ordinal) || (Named().IsMatch(Text) && !HasColon));

    /// <summary>What begins alike says the same thing in another way.</summary>
    public string Kind => IsMotion ? Text.Split(" = ")[0] : Head.Split(" if ")[0];

    [GeneratedRegex(@"^[\w-]+ = ")] private static partial Regex Named();
    [GeneratedRegex(@"^(\d+)\. +")] private static partial Regex Numbered();

    public static List<PageLine> Tree(string page)
    {
        var root = new PageLine(0, -1, 0, "");
        var above = new Stack<PageLine>([root]);
        PageLine? open = null;
        foreach (var (i, raw) in page.Split('\n').Index())
        {
            var (text, indent, step) = (raw.Trim(), raw.Length - raw.TrimStart().Length, 0);
            if (text.Length == 0 || text[0] == '#') continue;
            // What begins at the edge is never the rest of a line, whatever the last one ended in.
            if (open is not null && indent > 0) open.Text += " " + text;
            else
            {
                while (above.Peek().Indent >= indent) above.Pop();
                if (Numbered().Match(text) is { Success: true } number)
                {
                    step = int.Parse(number.Groups[1].ValueSpan, CultureInfo.InvariantCulture);
                    (text, indent) = (text[number.Length..], indent + number.Length);
                }
                open = new(i + 1, indent, step, text);
                above.Peek().Under.Add(open);
                above.Push(open);
            }
            if (!GoesOn(text)) open = null;
        }
        return root.Under;
    }

    public static bool GoesOn(string text) => text[^1] is ',' or ';' || text.EndsWith(" and", StringComparison.Ordinal) || text.EndsWith(" or", StringComparison.Ordinal);
}
