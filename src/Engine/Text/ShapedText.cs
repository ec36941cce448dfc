using System.Text;
using HarfBuzzSharp;

namespace Peekarium.Engine;

/// <summary>A text cut into runs and measured; it can be broken into lines again and again.</summary>
sealed class ShapedText
{
    const float Ascent = 0.95f, Descent = 0.25f, TallAscent = 1.02f, TallDescent = 0.36f;

    readonly List<TextRun> runs = [];
    readonly float[] advances;
    readonly bool[] starts;
    readonly float size;

    public ShapedText(string tagged, bool tags, TextLook look, float size)
    {
        this.size = size;
        var styles = new List<(int From, TextStyle Style)>();
        if (tags) Text = TextTags.Read(tagged, styles);
        else (Text, styles) = (tagged, [(0, default)]);
        advances = new float[Text.Length];
        starts = new bool[Text.Length];
        Cut(styles, look);
        foreach (var run in runs)
        {
            for (var i = 0; i < run.Glyphs.Length; i++)
            {
                advances[run.Places[i]] += run.Pens[i + 1] - run.Pens[i];
                starts[run.Places[i]] = true;
            }
        }
    }

    /// <summary>The text without its tags.</summary>
    public string Text { get; }

    void Cut(List<(int From, TextStyle Style)> styles, TextLook look)
    {
        var stage = Stage.Now;
        var fonts = stage.One<Fonts>();
        var levels = Bidi.Needed(Text) ? Bidi.Levels(Text, stage.Language is "ar" or "he") : null;
        var (first, style, face, script) = (0, 0, (Face?)null, Script.Common);
        for (var i = 0; i < Text.Length;)
        {
            Rune.DecodeFromUtf16(Text.AsSpan(i), out var rune, out var length);
            var sign = rune.Value;
            var here = ScriptOf(sign, script);
            var now = KeepsFace(sign, face) ? face! : fonts.For(sign == '\n' ? ' ' : sign, here, look, face);
            var next = style + 1 < styles.Count && styles[style + 1].From <= i;
            if (i > first && (now != face || next || sign == '\n' || here != script && script != Script.Common || levels is not null && levels[i] != levels[i - 1]))
            {
                Add(i);
                first = i;
            }
            if (next) style++;
            (face, script) = (now, here);
            i += length;
            if (sign == '\n') first = i;
        }
        if (first < Text.Length) Add(Text.Length);

        void Add(int end) => runs.Add(new(Text, first, end, face!, script, levels?[first] ?? 0, styles[style].Style, styles[style].Style.Size ?? size, stage.Language));
    }

    // Spaces and marks stay with the letters before them.
    static bool KeepsFace(int sign, Face? face)
    {
        if (face is null) return false;
        if (sign is '\u200B' or '\u200C' or '\u200D' or >= 0xFE00 and < 0xFE10) return true;
        return (sign == ' ' || sign >= 0x300 && UnicodeFunctions.Default.GetGeneralCategory(sign) is UnicodeGeneralCategory.NonSpacingMark) && face.Has(sign);
    }

    // What belongs to no script goes with what stands before it.
    static Script ScriptOf(int sign, Script before)
    {
        if (sign < 0x250) return char.IsLetter((char)sign) ? Script.Latin : before;
        var script = UnicodeFunctions.Default.GetScript(sign);
        return script == Script.Common || script == Script.Inherited ? before : script;
    }

    /// <summary>Whether lines may end between any two signs, so that it reads better to end them with phrases.</summary>
    public bool HasPhrases => Text.Any(LineBreaks.Stands);

    /// <summary>Breaks the text into lines no wider than this. False when a word had to be cut, or a phrase where they are to be kept.</summary>
    public bool Break(float width, List<(int First, int End, float Width)> lines, bool phrases = false)
    {
        lines.Clear();
        var (first, at, sum, whole) = (0, 0, 0f, true);
        var (stop, stopWidth) = (-1, 0f);
        for (; at < Text.Length; at++)
        {
            if (Text[at] == '\n')
            {
                Add(at, sum);
                first = at + 1;
                continue;
            }
            if (at > first && LineBreaks.Before(Text, at) && (!phrases || LineBreaks.BeforePhrase(Text, at))) (stop, stopWidth) = (at, sum);
            sum += advances[at];
            if (sum <= width + 0.05f || Text[at] == ' ') continue;
            if (stop < 0)
            {
                var cut = at;
                while (cut > first && !starts[cut]) cut--;
                whole = false;
                if (cut == first) continue;
                (stop, stopWidth) = (cut, sum - advances[at]);
            }
            at = stop;
            Add(stop, stopWidth);
            first = at--;
        }
        Add(Text.Length, sum);
        return whole;

        void Add(int end, float width)
        {
            var last = end;
            while (last > first && Text[last - 1] == ' ') width -= advances[--last];
            lines.Add((first, last, width));
            (stop, sum) = (-1, 0);
        }
    }

    /// <summary>How far a line reaches over and under its letters' foot.</summary>
    public (float Up, float Down) Height(int first, int end)
    {
        var (up, down) = (0f, 0f);
        foreach (var run in runs)
        {
            if (run.End <= first || run.First >= end) continue;
            up = Math.Max(up, run.Size * (run.Tall ? TallAscent : Ascent));
            down = Math.Max(down, run.Size * (run.Tall ? TallDescent : Descent));
        }
        return up > 0 ? (up, down) : (size * Ascent, size * Descent);
    }

    /// <summary>Hands out a line's runs from left to right, each with its glyphs.</summary>
    public void Order(int first, int end, List<(TextRun Run, int From, int To)> line)
    {
        line.Clear();
        var highest = 0;
        foreach (var run in runs)
        {
            if (run.End <= first || run.First >= end) continue;
            var (from, to) = run.Part(first, end);
            if (from == to) continue;
            line.Add((run, from, to));
            highest = Math.Max(highest, run.Level);
        }
        for (var level = highest; level > 0; level--)
        {
            for (var i = 0; i < line.Count; i++)
            {
                var from = i;
                while (i < line.Count && line[i].Run.Level >= level) i++;
                if (i > from + 1) line.Reverse(from, i - from);
            }
        }
    }

    /// <summary>How far from a line's left end the caret before a sign stands.</summary>
    public float Caret(int first, int end, int at)
    {
        if (first >= end) return 0;
        var behind = at >= end;
        var sign = behind ? end - 1 : at;
        while (sign > first && !starts[sign]) sign--;
        var line = new List<(TextRun Run, int From, int To)>();
        Order(first, end, line);
        var x = 0f;
        foreach (var (run, from, to) in line)
        {
            var (left, right) = (Array.IndexOf(run.Places, sign, from, to - from), Array.LastIndexOf(run.Places, sign, to - 1, to - from));
            if (left >= 0) return x - run.Pens[from] + run.Pens[run.Level % 2 == 1 != behind ? right + 1 : left];
            x += run.Pens[to] - run.Pens[from];
        }
        return x;
    }

    /// <summary>The next place to either side where a caret may stand.</summary>
    public int Next(int at, int by)
    {
        do at += by;
        while (at > 0 && at < Text.Length && !starts[at] && Text[at] != '\n');
        return Math.Clamp(at, 0, Text.Length);
    }
}
