using System.Globalization;
using Peekarium.Engine;

namespace Peekarium.Content;

/// <summary>A picture that game code knows by name: which drawing it is, how wide it stands on the screen, and how it looks.</summary>
sealed record PictureName(int Line, string Name, string Drawing, float Width, DrawingLook Look, bool Gray, string Text)
{
    /// <summary>A star in a row stands for every drawing that fits it; a row of its own goes before that.</summary>
    public static IReadOnlyList<PictureName> Read(Source list, Sources sources)
    {
        var names = new Dictionary<string, PictureName>(StringComparer.OrdinalIgnoreCase);
        var patterns = new List<PictureName>();
        for (var i = 0; i < list.Lines.Length; i++)
        {
            if (Parse(list, i + 1) is not { } row) continue;
            if (row.Name.Contains('*')) patterns.Add(row);
            else if (!names.TryAdd(row.Name, row)) throw list.Wrong(row.Line, $"'{row.Name}' has a row already, line {names[row.Name].Line}.");
            else if (!sources.Has($"content/art/{row.Drawing}.svg")) throw list.Wrong(row.Line, $"There is no drawing '{row.Drawing}'.");
        }
        foreach (var pattern in patterns)
        {
            var (before, after) = pattern.Drawing.Split('*') is [var head, var tail] ? (head, tail) : throw list.Wrong(pattern.Line, "A star in the name needs one in the drawing.");
            foreach (var drawing in sources.In("content/art", "*.svg").Select(file => file.Path["content/art/".Length..^".svg".Length]))
            {
                if (drawing.Length < pattern.Drawing.Length || !drawing.StartsWith(before, StringComparison.Ordinal) || !drawing.EndsWith(after, StringComparison.Ordinal)) continue;
                var name = pattern.Name.Replace("*", drawing[before.Length..^after.Length]);
                names.TryAdd(name, pattern with { Name = name, Drawing = drawing });
            }
        }
        return [.. names.Values];
    }

    static PictureName? Parse(Source list, int line)
    {
        var text = list.Lines[line - 1];
        if (text.Length == 0 || text.StartsWith("//", StringComparison.Ordinal)) return null;
        var cells = text.Split('\t');
        if (cells.Length < 2) throw list.Wrong(line, "A row is a name, a tab and a drawing or a sound.");
        if (cells[1].StartsWith("sound/", StringComparison.Ordinal)) return null;
        if (cells.Length < 3 || !float.TryParse(cells[2], CultureInfo.InvariantCulture, out var width)) throw list.Wrong(line, "A picture needs its width on the screen.");
        var look = new DrawingLook();
        var gray = false;
        foreach (var word in (cells.ElementAtOrDefault(3) ?? "").Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            switch (word.Split(':', StringSplitOptions.TrimEntries))
            {
                case ["state", var state]: look = look with { State = state }; break;
                case ["swap", var swap]: look = look with { Swap = swap }; break;
                case ["outline", var outline]: look = look with { Outline = float.Parse(outline, CultureInfo.InvariantCulture) }; break;
                case ["gray"]: gray = true; break;
                default: throw list.Wrong(line, $"'{word}' is no way to look: state, swap, outline, gray.");
            }
        }
        return new(line, cells[0], cells[1], width, look, gray, text);
    }
}
