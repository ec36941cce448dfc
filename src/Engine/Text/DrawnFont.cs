using System.Buffers.Binary;
using System.Globalization;
using System.Text;
using HarfBuzzSharp;

namespace Peekarium.Engine;

/// <summary>Makes a typeface of the game's own letters, which are drawn as middle lines for a thick round pen.</summary>
/// <remarks>A line of the source is a sign, its width and its path; capitals stand between 0 and 70, y down. Signs with accents are put together from a letter and a mark.</remarks>
sealed class DrawnFont
{
    const float Pen = 15, MarkPen = 11, Gap = 7, Baseline = 70, Em = 112, Scale = 10;

    // Letters of two alphabets that look alike.
    const string Cyrillic = "АВЕКМНОРСТХаеорсух", Latin = "ABEKMHOPCTXaeopcyx";

    // A combining mark and the sign in the source that shows it.
    static readonly Dictionary<int, char> marks = new (int Mark, char Sign)[]
    {
        (0x300, '`'), (0x301, '´'), (0x302, 'ˆ'), (0x303, '˜'), (0x304, '¯'), (0x306, '˘'), (0x307, '˙'), (0x308, '¨'),
        (0x309, 'ˀ'), (0x30A, '˚'), (0x30B, '˝'), (0x30C, 'ˇ'), (0x31B, 'ʼ'), (0x323, '․'), (0x326, '¸'), (0x327, '¸'), (0x328, '˛'),
    }.ToDictionary(row => row.Mark, row => row.Sign);

    /// <summary>A drawn sign: its width, and how high and low its middle lines reach.</summary>
    sealed record Shape(float Width, float Top, float Bottom, SKPath Outline);
    readonly record struct Glyph(int Sign, int Advance, byte[] Outline, SKRectI Box);

    readonly Dictionary<int, Shape> shapes = [];
    readonly List<Glyph> glyphs = [];

    public static byte[] Build(IEnumerable<string> source)
    {
        var font = new DrawnFont();
        foreach (var line in source)
        {
            if (line.Length < 3) continue;
            var parts = line[2..].Split(' ', 2);
            using var lines = SKPath.ParseSvgPathData(parts[1]);
            var (box, pen) = (lines.TightBounds, marks.ContainsValue(line[0]) ? MarkPen : Pen);
            font.shapes[line[0]] = new(float.Parse(parts[0], CultureInfo.InvariantCulture), box.Top, box.Bottom, Stroke(lines, pen));
        }
        font.Compose();
        // The first glyph stands for all that is missing: a box as wide as the letters are high.
        using var missing = SKPath.ParseSvgPathData("M0 0H82V70H0Z");
        font.glyphs.Add(Outline(0, (int)(Em * Scale), Stroke(missing, 5), (Em - 82) / 2));
        foreach (var (sign, shape) in font.shapes.OrderBy(pair => pair.Key))
            font.glyphs.Add(Outline(sign, (int)((shape.Width + Pen + Gap) * Scale), shape.Outline, (Pen + Gap) / 2));
        return font.File();
    }

    void Compose()
    {
        foreach (var (sign, same) in Cyrillic.Zip(Latin)) shapes[sign] = shapes[same];
        for (var sign = 0xC0; sign < 0x1F00; sign++)
        {
            if (sign == 0x250) sign = 0x400;
            if (sign == 0x460) sign = 0x1E00;
            if (shapes.ContainsKey(sign) || !UnicodeFunctions.Default.TryDecompose(sign, out var letter, out var mark)) continue;
            if (!marks.TryGetValue(mark, out var drawn)) continue;
            if (mark < 0x320) letter = letter switch { 'i' => 'ı', 'j' => 'ȷ', _ => letter };
            // Beside tall letters a caron is a comma.
            var beside = mark == 0x30C && letter is 'd' or 't' or 'l' or 'L';
            // A letter with two marks has a higher number than the same with one, so that one is there already.
            if (shapes.TryGetValue(letter, out var below) && shapes.TryGetValue(beside ? '’' : drawn, out var above)) shapes[sign] = Put(below, above, beside ? 0 : mark);
        }
    }

    static Shape Put(Shape letter, Shape mark, int which)
    {
        var middle = letter.Width / 2;
        var at = which switch
        {
            0 => new SKPoint(letter.Width + 19, 0),
            0x31B => new SKPoint(letter.Width - 2, letter.Top),
            0x323 => new SKPoint(middle, Math.Max(letter.Bottom, Baseline)),
            0x326 or 0x327 => new SKPoint(middle, Baseline),
            0x328 => new SKPoint(letter.Width - 6, Baseline),
            _ => new SKPoint(middle, letter.Top),
        };
        // A narrow letter makes room for a wide mark.
        var wider = which == 0 ? 16 : Math.Max(0, mark.Width - letter.Width - 4);
        var left = which == 0 ? 0 : wider / 2;
        using var both = new SKPathBuilder();
        both.AddPath(letter.Outline, left, 0, SKPathAddMode.Append);
        using var added = new SKPath(mark.Outline);
        added.Transform(SKMatrix.CreateTranslation(at.X - mark.Width / 2 + left, at.Y));
        // Hooks grow out of their letter; all else stands apart from it.
        var touches = which is 0x31B or 0x326 or 0x327 or 0x328;
        if (!touches) both.AddPath(added, SKPathAddMode.Append);
        // A second mark stands close over the first.
        var top = which is > 0 and < 0x320 and not 0x31B ? at.Y + mark.Top + 5 : letter.Top;
        var outline = both.Detach();
        return new(letter.Width + wider, top, letter.Bottom, touches ? outline.Op(added, SKPathOp.Union).ToWinding() : outline);
    }

    static SKPath Stroke(SKPath lines, float width)
    {
        using var pen = new SKPaint { Style = SKPaintStyle.Stroke, StrokeWidth = width, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };
        using var outline = pen.GetFillPath(lines);
        using var simple = outline?.Simplify();
        return simple?.ToWinding() ?? new SKPath();
    }

    static Glyph Outline(int sign, int advance, SKPath path, float left)
    {
        var (xs, ys, on, ends) = (new List<int>(), new List<int>(), new List<bool>(), new List<int>());
        using var walk = path.CreateRawIterator();
        var points = new SKPoint[4];
        for (SKPathVerb verb; (verb = walk.Next(points)) != SKPathVerb.Done;)
        {
            switch (verb)
            {
                case SKPathVerb.Move: Point(points[0], true); break;
                case SKPathVerb.Line: Point(points[1], true); break;
                case SKPathVerb.Quad: Point(points[1], false); Point(points[2], true); break;
                case SKPathVerb.Conic:
                    var quads = SKPath.ConvertConicToQuads(points[0], points[1], points[2], walk.ConicWeight(), 1);
                    for (var i = 1; i < quads.Length; i++) Point(quads[i], i % 2 == 0);
                    break;
                case SKPathVerb.Close: ends.Add(xs.Count - 1); break;
                default: throw new InvalidDataException($"A letter has a line that a typeface can't hold: {verb}");
            }
        }
        if (ends.Count == 0) return new(sign, advance, [], default);
        var box = new SKRectI(xs.Min(), ys.Min(), xs.Max(), ys.Max());
        var data = new Table().Short(ends.Count).Short(box.Left).Short(box.Top).Short(box.Right).Short(box.Bottom);
        foreach (var end in ends) data.Short(end);
        data.Short(0);
        foreach (var corner in on) data.Byte(corner ? 1 : 0);
        for (var i = 0; i < xs.Count; i++) data.Short(xs[i] - (i > 0 ? xs[i - 1] : 0));
        for (var i = 0; i < ys.Count; i++) data.Short(ys[i] - (i > 0 ? ys[i - 1] : 0));
        return new(sign, advance, data.Padded(), box);

        void Point(SKPoint p, bool corner)
        {
            xs.Add((int)MathF.Round((p.X + left) * Scale));
            ys.Add((int)MathF.Round((Baseline - p.Y) * Scale));
            on.Add(corner);
        }
    }

    byte[] File()
    {
        var (outlines, places, widths) = (new Table(), new Table(), new Table());
        foreach (var glyph in glyphs)
        {
            places.Long(outlines.Length);
            outlines.Bytes(glyph.Outline);
            widths.Short(glyph.Advance).Short(glyph.Box.Left);
        }
        places.Long(outlines.Length);

        var signs = glyphs.Count - 1;
        var map = new Table().Short(0).Short(1).Short(3).Short(10).Long(12).Short(12).Short(0).Long(16 + signs * 12).Long(0).Long(signs);
        for (var i = 1; i < glyphs.Count; i++) map.Long(glyphs[i].Sign).Long(glyphs[i].Sign).Long(i);

        var (top, bottom, widest) = (glyphs.Max(g => g.Box.Bottom), glyphs.Min(g => g.Box.Top), glyphs.Max(g => g.Advance));
        var (left, right) = (glyphs.Min(g => g.Box.Left), glyphs.Max(g => g.Box.Right));
        var em = (int)(Em * Scale);
        var head = new Table().Long(0x10000).Long(0x10000).Long(0).Long(0x5F0F3CF5).Short(3).Short(em).Long(0).Long(0).Long(0).Long(0)
            .Short(left).Short(bottom).Short(right).Short(top).Short(0).Short(8).Short(2).Short(1).Short(0);
        var lines = new Table().Long(0x10000).Short(top).Short(bottom).Short(0).Short(widest).Short(left).Short(0).Short(right).Short(1)
            .Short(0).Short(0).Short(0).Short(0).Short(0).Short(0).Short(0).Short(glyphs.Count);
        var limits = new Table().Long(0x10000).Short(glyphs.Count).Short(2000).Short(100).Short(0).Short(0).Short(2);
        for (var i = 0; i < 8; i++) limits.Short(0);
        var system = new Table().Short(4).Short(em / 2).Short(700).Short(5).Short(0);
        for (var i = 0; i < 11; i++) system.Short(em / 10);
        system.Bytes(new byte[10]).Long(3).Long(0).Long(0).Long(0).Bytes("PEEK"u8).Short(0x40).Short(32).Short(0xFFFF)
            .Short(top).Short(bottom).Short(0).Short(top).Short(-bottom).Long(1).Long(0).Short(em / 2).Short((int)(Baseline * Scale)).Short(0).Short(32).Short(1);
        var post = new Table().Long(0x30000).Long(0).Short(-em / 10).Short(em / 20).Long(0).Long(0).Long(0).Long(0).Long(0);

        return Join(("OS/2", system), ("cmap", map), ("glyf", outlines), ("head", head), ("hhea", lines), ("hmtx", widths),
            ("loca", places), ("maxp", limits), ("name", Names("Peekarium Heading")), ("post", post));
    }

    static Table Names(string family)
    {
        (int Id, string Text)[] names = [(1, family), (2, "Regular"), (4, family), (6, family.Replace(" ", ""))];
        var (table, texts) = (new Table().Short(0).Short(names.Length).Short(6 + 12 * names.Length), new Table());
        foreach (var (id, text) in names)
        {
            var bytes = Encoding.BigEndianUnicode.GetBytes(text);
            table.Short(3).Short(1).Short(0x409).Short(id).Short(bytes.Length).Short(texts.Length);
            texts.Bytes(bytes);
        }
        return table.Bytes(texts.Padded());
    }

    static byte[] Join(params (string Tag, Table Data)[] tables)
    {
        var (index, data) = (new Table().Long(0x10000).Short(tables.Length).Short(128).Short(3).Short(tables.Length * 16 - 128), new Table());
        foreach (var (tag, table) in tables)
        {
            var length = table.Length;
            var bytes = table.Padded();
            uint sum = 0;
            for (var i = 0; i < bytes.Length; i += 4) sum += BinaryPrimitives.ReadUInt32BigEndian(bytes.AsSpan(i));
            index.Bytes(Encoding.ASCII.GetBytes(tag)).Long((int)sum).Long(12 + 16 * tables.Length + data.Length).Long(length);
            data.Bytes(bytes);
        }
        return index.Bytes(data.Padded()).Padded();
    }

    /// <summary>Numbers with their high byte first.</summary>
    sealed class Table
    {
        readonly List<byte> bytes = [];

        public int Length => bytes.Count;
        public Table Byte(int value) { bytes.Add((byte)value); return this; }
        public Table Short(int value) => Byte(value >> 8).Byte(value);
        public Table Long(int value) => Short(value >> 16).Short(value);
        public Table Bytes(ReadOnlySpan<byte> more) { bytes.AddRange(more); return this; }

        public byte[] Padded()
        {
            while (bytes.Count % 4 != 0) bytes.Add(0);
            return [.. bytes];
        }
    }
}
