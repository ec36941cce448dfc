using System.Text.RegularExpressions;
using System.Xml.Linq;
using static Peekarium.Engine.Drawing;

namespace Peekarium.Engine;

/// <summary>Draws what the kit uses of SVG, with the light that the style adds.</summary>
sealed partial class DrawingPainter(SKCanvas canvas, XElement root, Dictionary<string, XElement> ids, DrawingLook look)
{
    static readonly SKRect everywhere = new(-9000, -9000, 9000, 9000);

    readonly Dictionary<string, string> states = ChooseStates(root, look.State);
    readonly List<(Hue From, Hue To)> swaps = ReadSwaps(look.Swap);

    sealed record Pen(string Fill = "#000", string Stroke = "none", float Width = 1, float FillAlpha = 1, float StrokeAlpha = 1,
        SKStrokeJoin Join = SKStrokeJoin.Miter, SKStrokeCap Cap = SKStrokeCap.Butt, bool EvenOdd = false);

    float Outline => look.Outline > 0 ? look.Outline : Number(root, "stroke-width", 1);

    public void Paint(string? part)
    {
        var pen = Inherit(new(), root) with { Width = Outline };
        foreach (var element in root.Elements())
            if (part is null || Text(element, "id") == part) Draw(element, pen);
    }

    void Draw(XElement element, Pen outer)
    {
        if (element.Name.LocalName is "defs" or "clipPath" or "metadata" or "title" or "desc" or "linearGradient" or "radialGradient" or "pattern") return;
        if (Text(element, "set") is { } set && states[set] != Text(element, "v")) return;
        var pen = Inherit(outer, element);
        var before = canvas.Save();
        canvas.Concat(Transform(element));
        if (Text(element, "clip-path") is { } clip) Clip(Named(clip));
        if (Number(element, "opacity", 1) is < 1 and var opacity)
        {
            using var layer = new SKPaint { ColorF = new(1, 1, 1, opacity) };
            canvas.SaveLayer(layer);
        }
        switch (element.Name.LocalName)
        {
            case "g":
                foreach (var child in element.Elements()) Draw(child, pen);
                break;
            case "use":
                canvas.Translate(Number(element, "x"), Number(element, "y"));
                Draw(ids[Text(element, "href")![1..]], pen);
                break;
            default:
                using (var path = Shape(element, pen.EvenOdd))
                    if (Text(element, "tube") is { } tube) Tube(path, pen, Number(tube));
                    else DrawShape(path, pen, Number(element, "sh"), Number(element, "hi"));
                break;
        }
        canvas.RestoreToCount(before);
    }

    void DrawShape(SKPath path, Pen pen, float shade, float light)
    {
        if (pen.Fill != "none")
        {
            using var paint = Paint(pen.Fill, pen.FillAlpha, path);
            canvas.DrawPath(path, paint);
        }
        if (shade != 0 || light != 0)
        {
            canvas.Save();
            canvas.ClipPath(path, antialias: true);
            Edge(path, new(-shade, -shade * 0.7f), Palette.Ink.WithAlpha(51));
            Edge(path, new(light, light * 0.8f), SKColors.White.WithAlpha(97));
            canvas.Restore();
        }
        if (pen.Stroke != "none" && pen.Width > 0) Stroke(path, pen, pen.Stroke, pen.Width, pen.StrokeAlpha);
    }

    // What the shape leaves free when it is pushed aside. A mirrored drawing is lit from the same side.
    void Edge(SKPath path, SKPoint by, SKColor colour)
    {
        if (by == SKPoint.Empty) return;
        using var builder = new SKPathBuilder(path);
        builder.AddRect(everywhere);
        using var rest = builder.Detach();
        rest.FillType = SKPathFillType.EvenOdd;
        using var paint = new SKPaint { IsAntialias = true, Color = colour };
        canvas.Translate(look.Flip ? -by.X : by.X, by.Y);
        canvas.DrawPath(rest, paint);
        canvas.Translate(look.Flip ? by.X : -by.X, -by.Y);
    }

    // A rounded pipe along the path.
    void Tube(SKPath path, Pen pen, float width)
    {
        Stroke(path, pen, "ink", width + 2 * Outline);
        Stroke(path, pen, pen.Fill, width);
        Line("ink", 0.3f, 0.22f, 0.2f);
        Line("#FFF", 0.22f, -0.17f, 0.4f);

        void Line(string colour, float share, float aside, float alpha)
        {
            var (x, y) = (width * (look.Flip ? -aside : aside), width * aside);
            canvas.Translate(x, y);
            Stroke(path, pen, colour, width * share, alpha);
            canvas.Translate(-x, -y);
        }
    }

    void Stroke(SKPath path, Pen pen, string colour, float width, float alpha = 1)
    {
        using var paint = Paint(colour, alpha, path);
        (paint.Style, paint.StrokeWidth, paint.StrokeJoin, paint.StrokeCap) = (SKPaintStyle.Stroke, width, pen.Join, pen.Cap);
        canvas.DrawPath(path, paint);
    }

    SKPaint Paint(string colour, float alpha, SKPath path)
    {
        var paint = new SKPaint { IsAntialias = true, Color = SKColors.Black };
        if (!colour.StartsWith("url(", StringComparison.Ordinal)) paint.Color = Colour(colour);
        else if (Palette.Find(colour[5..^1]) is { } hue) paint.Shader = Shaded(Swapped(hue), path.TightBounds);
        else paint.Shader = Shader(Named(colour), path.TightBounds);
        paint.Color = paint.Color.WithAlpha(Byte(paint.Color.Alpha / 255f * alpha));
        return paint;
    }

    SKShader Shaded(Hue hue, SKRect box) => SKShader.CreateLinearGradient(
        new(look.Flip ? 0.85f : 0.15f, 0), new(look.Flip ? 0.3f : 0.7f, 1), [hue.Light, hue.Base, hue.Dusk], [0, 0.5f, 1], SKShaderTileMode.Clamp, Over(box));

    SKShader Shader(XElement source, SKRect box)
    {
        if (source.Name.LocalName == "pattern") return Pattern(source);
        var stops = source.Elements().ToArray();
        SKColor[] colours = [.. stops.Select(stop => Colour(Text(stop, "stop-color")!).WithAlpha(Byte(Number(stop, "stop-opacity", 1))))];
        float[] places = [.. stops.Select(stop => Number(stop, "offset"))];
        return source.Name.LocalName == "linearGradient"
            ? SKShader.CreateLinearGradient(new(Number(source, "x1"), Number(source, "y1")), new(Number(source, "x2", 1), Number(source, "y2")), colours, places, SKShaderTileMode.Clamp, Over(box))
            : SKShader.CreateRadialGradient(new(0.5f, 0.5f), 0.5f, colours, places, SKShaderTileMode.Clamp, Over(box));
    }

    SKShader Pattern(XElement source)
    {
        var tile = SKRect.Create(Number(source, "width"), Number(source, "height"));
        using var recorder = new SKPictureRecorder();
        var inside = new DrawingPainter(recorder.BeginRecording(tile), root, ids, look);
        var pen = Inherit(new(), source);
        foreach (var element in source.Elements()) inside.Draw(element, pen);
        using var picture = recorder.EndRecording();
        return picture.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat, SKFilterMode.Linear, SKMatrix.Identity, tile);
    }

    static SKMatrix Over(SKRect box) =>
        SKMatrix.CreateTranslation(box.Left, box.Top).PreConcat(SKMatrix.CreateScale(MathF.Max(box.Width, 0.01f), MathF.Max(box.Height, 0.01f)));

    SKColor Colour(string text)
    {
        if (text == "ink") return Palette.Ink;
        var colour = SKColor.Parse(text);
        foreach (var (from, to) in swaps)
        {
            if (colour == from.Light) return to.Light;
            if (colour == from.Base) return to.Base;
            if (colour == from.Shade) return to.Shade;
        }
        return colour;
    }

    Hue Swapped(Hue hue)
    {
        foreach (var (from, to) in swaps)
            if (hue == from) return to;
        return hue;
    }

    static List<(Hue, Hue)> ReadSwaps(string? text)
    {
        if (string.IsNullOrEmpty(text)) return [];
        return [.. text.Split(',').Select(pair => pair.Split('>')).Select(pair => (Known(pair[0]), Known(pair[1])))];

        static Hue Known(string name) => Palette.Find(name.Trim()) ?? throw new InvalidDataException($"'{name}' is no hue.");
    }

    // Of each set one state stays: the one asked for, else the first.
    static Dictionary<string, string> ChooseStates(XElement root, string? asked)
    {
        var wanted = (asked ?? "").Split(' ');
        return root.Descendants().Where(group => Text(group, "set") is not null).GroupBy(group => Text(group, "set")!)
            .ToDictionary(set => set.Key, set => set.Select(group => Text(group, "v")!).FirstOrDefault(wanted.Contains) ?? Text(set.First(), "v")!);
    }

    XElement Named(string url) => ids.GetValueOrDefault(url[5..^1]) ?? throw new InvalidDataException($"{url} names nothing.");

    void Clip(XElement source)
    {
        var shape = source.Elements().Single();
        using var path = Shape(shape, Text(shape, "clip-rule") == "evenodd");
        canvas.ClipPath(path, antialias: true);
    }

    static Pen Inherit(Pen pen, XElement element)
    {
        foreach (var attribute in element.Attributes())
        {
            var value = attribute.Value;
            pen = attribute.Name.LocalName switch
            {
                "fill" => pen with { Fill = value },
                "stroke" => pen with { Stroke = value },
                "stroke-width" => pen with { Width = Number(value) },
                "fill-opacity" => pen with { FillAlpha = Number(value) },
                "stroke-opacity" => pen with { StrokeAlpha = Number(value) },
                "stroke-linejoin" => pen with { Join = value switch { "round" => SKStrokeJoin.Round, "bevel" => SKStrokeJoin.Bevel, _ => SKStrokeJoin.Miter } },
                "stroke-linecap" => pen with { Cap = value switch { "round" => SKStrokeCap.Round, "square" => SKStrokeCap.Square, _ => SKStrokeCap.Butt } },
                "fill-rule" => pen with { EvenOdd = value == "evenodd" },
                _ => pen,
            };
        }
        return pen;
    }

    static SKPath Shape(XElement element, bool evenOdd)
    {
        using var builder = new SKPathBuilder();
        switch (element.Name.LocalName)
        {
            case "path":
                var path = SKPath.ParseSvgPathData(Text(element, "d")) ?? throw new InvalidDataException($"Not a path: {element}");
                path.FillType = evenOdd ? SKPathFillType.EvenOdd : SKPathFillType.Winding;
                return path;
            case "circle":
                builder.AddCircle(Number(element, "cx"), Number(element, "cy"), Number(element, "r"));
                break;
            case "ellipse":
                var (rx, ry) = (Number(element, "rx"), Number(element, "ry"));
                builder.AddOval(SKRect.Create(Number(element, "cx") - rx, Number(element, "cy") - ry, 2 * rx, 2 * ry));
                break;
            case "rect":
                var box = SKRect.Create(Number(element, "x"), Number(element, "y"), Number(element, "width"), Number(element, "height"));
                builder.AddRoundRect(new SKRoundRect(box, Number(element, "rx")));
                break;
            default:
                throw new InvalidDataException($"<{element.Name.LocalName}> is no shape.");
        }
        return builder.Detach();
    }

    static SKMatrix Transform(XElement element)
    {
        var matrix = SKMatrix.Identity;
        if (Text(element, "transform") is not { } text) return matrix;
        foreach (Match step in TransformStep().Matches(text))
        {
            var n = Numbers(step.Groups[2].Value);
            matrix = matrix.PreConcat(step.Groups[1].Value switch
            {
                "translate" => SKMatrix.CreateTranslation(n[0], n.Length > 1 ? n[1] : 0),
                "scale" => SKMatrix.CreateScale(n[0], n.Length > 1 ? n[1] : n[0]),
                "rotate" => n.Length > 2 ? SKMatrix.CreateRotationDegrees(n[0], n[1], n[2]) : SKMatrix.CreateRotationDegrees(n[0]),
                "matrix" => new SKMatrix(n[0], n[2], n[4], n[1], n[3], n[5], 0, 0, 1),
                var other => throw new InvalidDataException($"'{other}' is no transform."),
            });
        }
        return matrix;
    }

    [GeneratedRegex(@"(\w+)\s*\(([^)]*)\)")]
    private static partial Regex TransformStep();

    static byte Byte(float part) => (byte)MathF.Round(255 * part);
}
