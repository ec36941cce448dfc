using System.Globalization;
using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Peekarium.Engine;

/// <summary>How a drawing is to look: its states ("joy up"), hues changed ("red>teal,cream>pink"), mirrored under the same light, and the width of its outline.</summary>
public readonly record struct DrawingLook(string? State = null, string? Swap = null, bool Flip = false, float Outline = 0);

/// <summary>A part that turns round its joint; <paramref name="Swing"/> is the share of a motion that it takes.</summary>
public sealed record DrawingPart(string Name, Vector2 Joint, float Swing);

/// <summary>Light that falls on what stands around a drawing.</summary>
public sealed record Glow(Vector2 At, float Radius, SKColor Color);

/// <summary>
/// A drawing of the kit: plain SVG outlines that name a hue. Gradients, shade (sh), light (hi), pipes (tube),
/// states (set, v) and joints are our own attributes. Read-only and safe on any thread.
/// </summary>
public sealed partial class Drawing
{
    readonly XElement root;
    readonly Dictionary<string, XElement> ids = [];

    Drawing(XElement root)
    {
        this.root = root;
        foreach (var element in root.Descendants())
            if (Text(element, "id") is { } id) ids.TryAdd(id, element);
        var box = Numbers(Text(root, "viewBox") ?? throw new InvalidDataException("A drawing needs a viewBox."));
        Box = SKRect.Create(box[0], box[1], box[2], box[3]);
        Parts = [.. root.Elements().Where(part => Text(part, "joint") is not null).Select(ReadPart)];
        if (Text(root, "glow")?.Split(' ') is [_, _, _, var colour] glow)
            Glow = new(new(Number(glow[0]), Number(glow[1])), Number(glow[2]), SKColor.Parse(colour));
    }

    public static Drawing Parse(string svg) => new(XElement.Parse(svg));

    public SKRect Box { get; }
    public Glow? Glow { get; }

    /// <summary>In drawing order; empty for what has no joints.</summary>
    public IReadOnlyList<DrawingPart> Parts { get; }

    public bool HasState(string state) => root.Descendants().Any(group => Text(group, "set") is not null && Text(group, "v") == state);

    /// <summary>Ready to draw; the origin is the upper left corner of the box. With <paramref name="part"/> only what moves on that joint.</summary>
    public SKPicture Picture(DrawingLook look = default, string? part = null)
    {
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(SKRect.Create(Box.Width, Box.Height));
        canvas.Translate(-Box.Left, -Box.Top);
        new DrawingPainter(canvas, root, ids, look).Paint(part);
        return recorder.EndRecording();
    }

    /// <summary>As pixels of this width.</summary>
    public SKImage Image(int width, DrawingLook look = default, string? part = null)
    {
        var scale = width / Box.Width;
        using var surface = SKSurface.Create(new SKImageInfo(width, (int)MathF.Ceiling(Box.Height * scale)));
        using var picture = Picture(look, part);
        surface.Canvas.Scale(scale);
        surface.Canvas.DrawPicture(picture);
        return surface.Snapshot();
    }

    static DrawingPart ReadPart(XElement part)
    {
        var joint = Numbers(Text(part, "joint")!);
        return new(Text(part, "id") ?? "", new(joint[0], joint[1]), Number(part, "swing", 1));
    }

    internal static string? Text(XElement element, string name) => element.Attribute(name)?.Value;

    internal static float Number(XElement element, string name, float otherwise = 0) =>
        Text(element, name) is { } text ? Number(text) : otherwise;

    internal static float Number(string text) =>
        text.EndsWith('%') ? Number(text[..^1]) / 100 : float.Parse(text, CultureInfo.InvariantCulture);

    internal static float[] Numbers(string text) => [.. OneNumber().Matches(text).Select(match => Number(match.Value))];

    [GeneratedRegex(@"[-+]?(\d+\.?\d*|\.\d+)(e[-+]?\d+)?", RegexOptions.IgnoreCase)]
    private static partial Regex OneNumber();
}
