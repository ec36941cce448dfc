using HarfBuzzSharp;

namespace Peekarium.Engine;

/// <summary>A stretch of text in one face, style and direction; its glyphs stand from left to right.</summary>
sealed class TextRun
{
    public int First { get; }
    public int End { get; }
    public Face Face { get; }
    public TextStyle Style { get; }
    public float Size { get; }
    public int Level { get; }

    /// <summary>Whether signs of its script reach further up and down than Latin letters.</summary>
    public bool Tall { get; }

    public ushort[] Glyphs { get; }
    /// <summary>The place in the text that each glyph stands for.</summary>
    public int[] Places { get; }
    /// <summary>Where the pen stands before each glyph, and at last behind all.</summary>
    public float[] Pens { get; }
    /// <summary>How far each glyph is drawn from its pen.</summary>
    public SKPoint[] Offsets { get; }

    public TextRun(string text, int first, int end, Face face, Script script, int level, TextStyle style, float size, string language)
    {
        (First, End, Face, Level, Style, Size) = (first, end, face, level, style, size);
        Tall = IsTall(script);
        using var buffer = new HarfBuzzSharp.Buffer();
        buffer.AddUtf16(text, first, end - first);
        buffer.Direction = level % 2 == 1 ? Direction.RightToLeft : Direction.LeftToRight;
        buffer.Script = script;
        buffer.Language = new Language(language);
        face.Shape(buffer);

        var infos = buffer.GetGlyphInfoSpan();
        var positions = buffer.GetGlyphPositionSpan();
        Glyphs = new ushort[infos.Length];
        Places = new int[infos.Length];
        Offsets = new SKPoint[infos.Length];
        Pens = new float[infos.Length + 1];
        var unit = size * face.Share / Face.Units;
        var spacing = size * face.Spacing;
        for (var i = 0; i < infos.Length; i++)
        {
            Glyphs[i] = (ushort)infos[i].Codepoint;
            Places[i] = (int)infos[i].Cluster;
            Offsets[i] = new(positions[i].XOffset * unit + spacing / 2, -positions[i].YOffset * unit - size * face.Pen / 2);
            Pens[i + 1] = Pens[i] + (positions[i].XAdvance == 0 ? 0 : positions[i].XAdvance * unit + spacing);
        }
    }

    /// <summary>The glyphs that stand for a part of the text.</summary>
    public (int From, int To) Part(int first, int end)
    {
        var (from, to) = (0, Glyphs.Length);
        while (from < to && (Places[from] < first || Places[from] >= end)) from++;
        while (to > from && (Places[to - 1] < first || Places[to - 1] >= end)) to--;
        return (from, to);
    }

    static bool IsTall(Script script) => script != Script.Latin && script != Script.Common && script != Script.Cyrillic && script != Script.Greek
        && script != Script.Han && script != Script.Hiragana && script != Script.Katakana && script != Script.Hangul && script != Script.Hebrew;
}
