namespace Peekarium.Engine;

/// <summary>Turns laid-out lines into what is drawn: one piece for each colour.</summary>
sealed class BlobWriter(ShapedText text, float scale) : IDisposable
{
    readonly List<(Color? Tint, float Pen, SKTextBlobBuilder Glyphs)> builders = [];
    readonly List<(TextRun Run, int From, int To)> runs = [];
    SKPoint[] points = [];
    SKFont? font;

    public void Line(int first, int end, float x, float foot)
    {
        text.Order(first, end, runs);
        foreach (var (run, from, to) in runs)
        {
            var count = to - from;
            if (points.Length < count) points = new SKPoint[Math.Max(count, 32)];
            for (var i = 0; i < count; i++)
            {
                var offset = run.Offsets[from + i];
                points[i] = new(x + (run.Pens[from + i] - run.Pens[from] + offset.X) * scale, foot + offset.Y * scale);
            }
            Builder(run.Style.Tint, run.Face.Pen * run.Size * scale).AddPositionedRun(run.Glyphs.AsSpan(from, count), FontOf(run), points.AsSpan(0, count));
            x += (run.Pens[to] - run.Pens[from]) * scale;
        }
    }

    public void Finish(List<(SKTextBlob Blob, Color? Tint, float Pen)> blobs)
    {
        blobs.Clear();
        foreach (var (tint, pen, glyphs) in builders)
            if (glyphs.Build() is { } blob) blobs.Add((blob, tint, pen));
    }

    SKTextBlobBuilder Builder(Color? tint, float pen)
    {
        foreach (var (known, same, glyphs) in builders)
            if (known == tint && same == pen) return glyphs;
        var added = new SKTextBlobBuilder();
        builders.Add((tint, pen, added));
        return added;
    }

    SKFont FontOf(TextRun run)
    {
        var size = run.Size * run.Face.Share * scale;
        if (font is not null && font.Size == size && font.Typeface == run.Face.Type) return font;
        font?.Dispose();
        return font = new SKFont(run.Face.Type, size) { Subpixel = true, Hinting = SKFontHinting.None, Edging = SKFontEdging.Antialias };
    }

    public void Dispose()
    {
        font?.Dispose();
        foreach (var (_, _, glyphs) in builders) glyphs.Dispose();
    }
}
