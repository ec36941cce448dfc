namespace Peekarium;

/// <summary>A picture sawn into pieces. Each takes whole cells, and holds on to its neighbours by knobs.</summary>
/// <param name="owner">The piece that each cell belongs to, by column and row.</param>
public sealed class Jigsaw(Sprite picture, int[,] owner)
{
    public const float Cell = 120;
    // A knob, its cardboard and the shadow below it.
    const int Reach = 64;

    static readonly SKColor cardboard = SKColor.Parse("#C79A6B");

    /// <summary>The cells from a piece's first column and row to its last.</summary>
    public SKRectI Box(int piece)
    {
        var box = SKRectI.Empty;
        foreach (var (x, y) in Cells(piece)) box = box.IsEmpty ? SKRectI.Create(x, y, 1, 1) : SKRectI.Union(box, SKRectI.Create(x, y, 1, 1));
        return box;
    }

    /// <summary>A piece as it lies about, or flat and nearly without seams where it belongs.</summary>
    public Sprite Piece(int piece, bool home)
    {
        var box = Box(piece);
        var size = new SKSize(box.Width * Cell, box.Height * Cell);
        using var shape = Shape(piece);
        using var surface = SKSurface.Create(new SKImageInfo((int)size.Width + 2 * Reach, (int)size.Height + 2 * Reach));
        var canvas = surface.Canvas;
        canvas.Translate(Reach - box.Left * Cell, Reach - box.Top * Cell);
        using var paint = new SKPaint { IsAntialias = true, StrokeWidth = 5, StrokeJoin = SKStrokeJoin.Round };
        if (!home) Edge(canvas, shape, paint);
        canvas.Save();
        canvas.ClipPath(shape, antialias: true);
        picture.Draw(canvas, new(owner.GetLength(0) * Cell, owner.GetLength(1) * Cell));
        Light(canvas, shape, paint, 2, SKColors.White.WithAlpha((byte)(home ? 70 : 150)));
        if (home) Light(canvas, shape, paint, -2, Palette.Ink.WithAlpha(90));
        canvas.Restore();
        if (!home) canvas.DrawPath(shape, Line(paint));
        return new("piece", surface.Snapshot()) { Size = new(size.Width, size.Height), Bleed = new(Reach, Reach, Reach, Reach) };
    }

    // Its shadow, and the cardboard that it is made of.
    static void Edge(SKCanvas canvas, SKPath shape, SKPaint paint)
    {
        using (var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 6))
        {
            (paint.Color, paint.MaskFilter) = (Palette.Ink.WithAlpha(110), blur);
            canvas.Translate(0, 16);
            canvas.DrawPath(shape, paint);
            paint.MaskFilter = null;
        }
        canvas.Translate(0, -7);
        paint.Color = cardboard;
        canvas.DrawPath(shape, paint);
        canvas.DrawPath(shape, Line(paint));
        canvas.Translate(0, -9);
    }

    static SKPaint Line(SKPaint paint)
    {
        (paint.Style, paint.Color) = (SKPaintStyle.Stroke, Palette.Ink);
        return paint;
    }

    // What the shape leaves free of itself when it is pushed aside.
    static void Light(SKCanvas canvas, SKPath shape, SKPaint paint, float aside, SKColor colour)
    {
        canvas.Save();
        canvas.Translate(aside, aside);
        canvas.ClipPath(shape, SKClipOperation.Difference, antialias: true);
        canvas.Translate(-aside, -aside);
        (paint.Style, paint.Color) = (SKPaintStyle.Fill, colour);
        canvas.DrawPath(shape, paint);
        canvas.Restore();
    }

    SKPath Shape(int piece)
    {
        using var cells = new SKPathBuilder();
        foreach (var (x, y) in Cells(piece)) cells.AddRect(SKRect.Create(x * Cell, y * Cell, Cell, Cell));
        using var blocks = cells.Detach();
        var shape = blocks.Simplify();
        foreach (var joints in Joints(piece).OrderBy(static joint => (joint.At.Y, joint.At.X)).GroupBy(static joint => joint.Other))
        {
            // One knob for each neighbour, in the middle of where they meet.
            var (other, at, way) = joints.ElementAt(joints.Count() / 2);
            var mine = (piece + other) % 2 == 0 == piece < other;
            using var knob = Knob(at, mine ? way : new(-way.X, -way.Y));
            var next = shape.Op(knob, mine ? SKPathOp.Union : SKPathOp.Difference);
            shape.Dispose();
            shape = next;
        }
        return shape;
    }

    static SKPath Knob(SKPoint at, SKPoint way)
    {
        using var knob = new SKPathBuilder();
        knob.AddCircle(at.X + way.X * 15, at.Y + way.Y * 15, 17);
        knob.AddRect(SKRect.Create(at.X - 9 + way.X * 4, at.Y - 9 + way.Y * 4, 18, 18));
        using var parts = knob.Detach();
        return parts.Simplify();
    }

    IEnumerable<(int X, int Y)> Cells(int piece) =>
        from y in Enumerable.Range(0, owner.GetLength(1))
        from x in Enumerable.Range(0, owner.GetLength(0))
        where owner[x, y] == piece
        select (x, y);

    // Where it meets another piece, and the way there.
    IEnumerable<(int Other, SKPoint At, SKPoint Way)> Joints(int piece)
    {
        foreach (var (x, y) in Cells(piece))
        {
            foreach (var (right, down) in ((int, int)[])[(1, 0), (0, 1), (-1, 0), (0, -1)])
            {
                var (column, row) = (x + right, y + down);
                if (column < 0 || row < 0 || column >= owner.GetLength(0) || row >= owner.GetLength(1) || owner[column, row] == piece) continue;
                yield return (owner[column, row], new((x + 0.5f + right / 2f) * Cell, (y + 0.5f + down / 2f) * Cell), new(right, down));
            }
        }
    }
}
