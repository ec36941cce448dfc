using System.Globalization;
using System.Text;
using System.Xml.Linq;
using Peekarium.Engine;
using SkiaSharp;

namespace Peekarium.Content;

/// <summary>Paints the picture of a mystery case, and finds what can be seen of its answers.</summary>
sealed class CasePainter(CaseScene scene, Func<string, Source> find)
{
    public const int Width = 900, Height = 1060;

    // A finger needs some room.
    const int SmallestSpot = 64;

    static readonly SKColor shadow = SKColor.Parse("#3A1F33");

    static readonly Dictionary<string, string> prints = new()
    {
        ["paw"] = "<ellipse cy='4' rx='9' ry='7.5'/><circle cx='-11' cy='-5' r='4'/><circle cx='-4' cy='-11' r='4'/><circle cx='4' cy='-11' r='4'/><circle cx='11' cy='-5' r='4'/>",
        ["bird"] = "<path d='M-2 14L-2 2L-13-8L-10-11L-2-4V-16H2V-4L10-11L13-8L2 2V14Z'/>",
        ["shoe"] = "<path d='M0-19C9-19 10-6 6 4H-6C-10-6-9-19 0-19ZM-6 8H6C7 19-7 19-6 8Z'/>",
        ["boot"] = "<path d='M-9-20H9C12-8 9 0 8 4H-8C-9 0-12-8-9-20ZM-8 8H8V19H-8Z'/>",
        ["rabbit"] = "<ellipse cx='-8' cy='-6' rx='5' ry='13'/><ellipse cx='8' cy='-6' rx='5' ry='13'/><circle cx='-3' cy='16' r='4.5'/><circle cx='4' cy='24' r='4.5'/>",
        ["ring"] = "<path fill-rule='evenodd' d='M-10 0A10 10 0 1 0 10 0A10 10 0 1 0-10 0ZM-5 0A5 5 0 1 0 5 0A5 5 0 1 0-5 0Z'/>",
        ["crumb"] = "<path d='M-7-3L1-7L8-1L3 7L-6 5Z'/>",
        ["dot"] = "<circle r='7'/>",
    };

    /// <summary>Where a thing's drawing stands in the kit.</summary>
    public static string Drawing(string name) => name.Contains('/') ? name : $"props/{name}";

    SKMatrix View => SKMatrix.CreateScale(Width / scene.View[2], Width / scene.View[2]).PreConcat(SKMatrix.CreateTranslation(-scene.View[0], -scene.View[1]));

    public SKImage Paint()
    {
        using var surface = SKSurface.Create(new SKImageInfo(Width, Height));
        var canvas = surface.Canvas;
        canvas.Save();
        canvas.Concat(View);
        using (var ground = find($"bg/{scene.Background}").Drawing.Picture())
        using (var turned = scene.Hue == 0 ? null : SKColorFilter.CreateColorMatrix(Turn(scene.Hue)))
        using (var paint = new SKPaint { ColorFilter = turned }) canvas.DrawPicture(ground, paint);
        foreach (var thing in scene.Things.Where(static thing => !thing.Lit)) Draw(canvas, thing, shadows: true);
        canvas.Restore();
        if (scene.Dark is { } dark) Night(canvas, SKColor.Parse(dark));
        else ScenePainter.Light(canvas, Width, Height, SKRect.Create(Width, Height));
        canvas.Concat(View);
        foreach (var thing in scene.Things.Where(static thing => thing.Lit)) Draw(canvas, thing, shadows: false);
        if (scene.Dark is not null) Shine(canvas, 0.8f, SKBlendMode.Screen, ["#60FFD27A", "#00FFD27A"], [0, 1]);
        return surface.Snapshot();
    }

    /// <summary>The box round what can be seen of an answer: "cat", or "cat.add" for only what was drawn onto it.</summary>
    public SKRectI Spot(string answer, out float share)
    {
        var name = answer.Split('.');
        var thing = scene.Things.Find(thing => thing.Id == name[0]) ?? throw new InvalidDataException($"Nothing is called '{answer}'.");
        var order = scene.Things.OrderBy(static thing => thing.Lit).ToList();
        using var mask = new SKBitmap(Width, Height, SKColorType.Alpha8, SKAlphaType.Premul);
        using var canvas = new SKCanvas(mask);
        canvas.Concat(View);
        Draw(canvas, thing, shadows: false, onlyAdded: name.Length > 1);
        var all = Count(mask, out _);
        using var cut = new SKPaint { BlendMode = SKBlendMode.DstOut };
        foreach (var over in order.Skip(order.IndexOf(thing) + 1).Where(static over => over.Trail is null))
        {
            canvas.SaveLayer(cut);
            Draw(canvas, over, shadows: false);
            canvas.Restore();
        }
        var left = Count(mask, out var box);
        if (left == 0) throw new InvalidDataException($"Nothing can be seen of '{answer}'.");
        share = left / (float)all;
        int x = Math.Max(0, SmallestSpot - box.Width) / 2, y = Math.Max(0, SmallestSpot - box.Height) / 2;
        box.Inflate(x, y);
        return SKRectI.Intersect(box, SKRectI.Create(Width, Height));
    }

    static int Count(SKBitmap mask, out SKRectI box)
    {
        var (count, left, top, right, bottom) = (0, Width, Height, 0, 0);
        var pixels = mask.GetPixelSpan();
        for (var y = 0; y < Height; y++)
        {
            for (var x = 0; x < Width; x++)
            {
                if (pixels[y * mask.RowBytes + x] <= 60) continue;
                count++;
                (left, top, right, bottom) = (Math.Min(left, x), Math.Min(top, y), Math.Max(right, x + 1), y + 1);
            }
        }
        box = new(left, top, right, bottom);
        return count;
    }

    void Draw(SKCanvas canvas, CaseThing thing, bool shadows, bool onlyAdded = false)
    {
        using var picture = Picture(thing, onlyAdded);
        if (thing.P is null)
        {
            canvas.DrawPicture(picture);
            return;
        }
        if (shadows && thing.On == "floor" && MathF.Abs(thing.R) < 25) Stand(canvas, thing, picture);
        var far = thing.On == "wall" ? 9 : 5;
        using var drop = shadows && thing.On != "none" ? SKImageFilter.CreateDropShadow(far, far, far * 0.7f, far * 0.7f, shadow.WithAlpha((byte)(thing.On == "wall" ? 80 : 62))) : null;
        using var layer = new SKPaint { ColorF = new(1, 1, 1, thing.Alpha), ImageFilter = drop };
        canvas.SaveLayer(layer);
        canvas.Concat(Place(thing, picture.CullRect));
        canvas.DrawPicture(picture);
        canvas.Restore();
    }

    static SKMatrix Place(CaseThing thing, SKRect box) => SKMatrix.CreateTranslation(thing.X, thing.Y)
        .PreConcat(SKMatrix.CreateRotationDegrees(thing.R))
        .PreConcat(SKMatrix.CreateScale(thing.Flip ? -thing.S : thing.S, thing.S))
        .PreConcat(SKMatrix.CreateTranslation(-box.Width / 2, thing.On == "floor" ? -box.Height * 240 / 256 : -box.Height / 2));

    // A soft shadow on the floor, as wide as the thing's feet.
    static void Stand(SKCanvas canvas, CaseThing thing, SKPicture picture)
    {
        const int Side = 64;
        using var small = new SKBitmap(Side, Side, SKColorType.Alpha8, SKAlphaType.Premul);
        using (var onto = new SKCanvas(small))
        {
            onto.Scale(Side / picture.CullRect.Width);
            onto.DrawPicture(picture);
        }
        bool Full(int x, int y) => small.GetPixelSpan()[y * small.RowBytes + x] > 128;
        var all = Enumerable.Range(0, Side);
        var low = all.LastOrDefault(y => all.Any(x => Full(x, y)));
        var feet = all.Where(x => Enumerable.Range(Math.Max(0, low - 5), Math.Min(low, 5) + 1).Any(y => Full(x, y))).ToList();
        if (feet.Count == 0) return;
        var unit = picture.CullRect.Width / Side * thing.S;
        var middle = thing.X + ((feet[0] + feet[^1] + 1) / 2f - Side / 2) * unit * (thing.Flip ? -1 : 1);
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 3 + 4 * thing.S);
        using var dark = new SKPaint { Color = shadow.WithAlpha(95), IsAntialias = true, MaskFilter = blur };
        canvas.DrawOval(middle + 7 * thing.S, thing.Y, (feet[^1] - feet[0] + 1) * unit * 0.56f + 6, 5 + 9 * thing.S, dark);
    }

    SKPicture Picture(CaseThing thing, bool onlyAdded)
    {
        if (thing.P is null) return Engine.Drawing.Parse(Loose(thing.Trail is null ? thing.Svg ?? "" : Prints(thing))).Picture();
        var look = new DrawingLook(thing.State, thing.Swap, thing.Flip, ScenePainter.Outline(thing.S));
        var source = find(Drawing(thing.P));
        if (thing.Add is null && thing.Under is null) return source.Drawing.Picture(look);
        var root = XElement.Parse(source.Text);
        if (onlyAdded) root.Elements().Remove();
        else if (thing.Under is { } under) root.AddFirst(Elements(under));
        if (thing.Add is { } added) root.Add(Elements(added));
        return Engine.Drawing.Parse(root.ToString(SaveOptions.DisableFormatting)).Picture(look);
    }

    static string Loose(string shapes) =>
        $"<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 1080 1400' fill='none' stroke='#4A2B3A' stroke-width='5' stroke-linejoin='round' stroke-linecap='round'>{shapes}</svg>";

    static IEnumerable<XElement> Elements(string shapes) => XElement.Parse(Loose(shapes)).Elements();

    // Left and right in turn, along a smooth line through the points.
    static string Prints(CaseThing thing)
    {
        var shape = prints.GetValueOrDefault(thing.Trail!) ?? throw new InvalidDataException($"'{thing.Trail}' leaves no prints.");
        var points = thing.At!.Chunk(2).Select(static pair => new SKPoint(pair[0], pair[1])).ToArray();
        using var builder = new SKPathBuilder();
        builder.MoveTo(points[0]);
        if (points.Length == 2) builder.LineTo(points[1]);
        for (var i = 1; i < points.Length - 1; i++)
            builder.QuadTo(points[i], i == points.Length - 2 ? points[i + 1] : new((points[i].X + points[i + 1].X) / 2, (points[i].Y + points[i + 1].Y) / 2));
        using var way = builder.Detach();
        using var measure = new SKPathMeasure(way);
        var steps = new StringBuilder();
        for (var (far, side) = (0f, -thing.Side); far <= measure.Length; far += thing.Gap, side = -side)
        {
            measure.GetPositionAndTangent(far, out var at, out var ahead);
            steps.Append(CultureInfo.InvariantCulture,
                $"<g transform='translate({at.X - ahead.Y * side:0.#} {at.Y + ahead.X * side:0.#}) rotate({MathF.Atan2(ahead.Y, ahead.X) * 180 / MathF.PI + 90:0.#}) scale({thing.S:0.##})'>{shape}</g>");
        }
        return string.Create(CultureInfo.InvariantCulture, $"<g stroke='none' fill='{thing.Fill}' fill-opacity='{thing.Alpha:0.##}'>{steps}</g>");
    }

    void Night(SKCanvas canvas, SKColor dark)
    {
        using var over = new SKPaint { BlendMode = SKBlendMode.Multiply };
        canvas.SaveLayer(over);
        canvas.Clear(dark);
        canvas.Concat(View);
        Shine(canvas, 1, SKBlendMode.SrcOver, ["#FFFFF6DC", "#C8FFE9B8", "#00FFD9A0"], [0, 0.4f, 1]);
        canvas.Restore();
    }

    // A thing's own light, or that of its drawing.
    void Shine(SKCanvas canvas, float reach, SKBlendMode mode, string[] colours, float[] places)
    {
        foreach (var thing in scene.Things)
        {
            SKPoint at;
            float radius;
            if (thing.Glow is [var x, var y, var far]) (at, radius) = (new(x, y), far * reach);
            else if (thing.P is { } name && find(Drawing(name)).Drawing is { Glow: { } glow, Box: var box })
                (at, radius) = (Place(thing, box).MapPoint(glow.At.X, glow.At.Y), glow.Radius * thing.S * 1.7f * reach);
            else continue;
            using var shader = SKShader.CreateRadialGradient(at, radius, [.. colours.Select(SKColor.Parse)], places, SKShaderTileMode.Clamp);
            using var paint = new SKPaint { BlendMode = mode, Shader = shader };
            canvas.DrawCircle(at, radius, paint);
        }
    }

    // Turns all hues by some degrees and keeps how light they are.
    static float[] Turn(float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        const float R = 0.213f, G = 0.715f, B = 0.072f;
        return
        [
            R + cos * (1 - R) - sin * R, G - cos * G - sin * G, B - cos * B + sin * (1 - B), 0, 0,
            R - cos * R + sin * 0.143f, G + cos * (1 - G) + sin * 0.14f, B - cos * B - sin * 0.283f, 0, 0,
            R - cos * R - sin * (1 - R), G - cos * G + sin * G, B + cos * (1 - B) + sin * B, 0, 0,
            0, 0, 0, 1, 0,
        ];
    }
}
