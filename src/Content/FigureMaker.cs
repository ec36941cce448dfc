using System.Text.Json;
using Peekarium.Engine;
using SkiaSharp;

namespace Peekarium.Content;

/// <summary>The texts "name_ske" and "name_tex" of a figure, and the picture of its parts.</summary>
sealed record MadeFigure(string Skeleton, string Sheet, SKImage Picture);

/// <summary>Takes a drawing with joints apart.</summary>
static class FigureMaker
{
    /// <param name="scale">Pixels for a unit of the drawing.</param>
    public static MadeFigure Make(Drawing drawing, Dictionary<string, SkeletonMotion> motions, float scale, DrawingLook look = default)
    {
        var images = drawing.Parts.Select(part => drawing.Image((int)MathF.Ceiling(drawing.Box.Width * scale), look, part.Name)).ToArray();
        var boxes = images.Select(Picture.Seen).ToArray();
        var places = Pictures.Pack([.. boxes.Select(box => box.Size)], out var size);
        using var surface = SKSurface.Create(new SKImageInfo(Math.Max(1, size.Width), Math.Max(1, size.Height)));
        var sheet = new Dictionary<string, float[]>();
        for (var i = 0; i < images.Length; i++)
        {
            var (box, place) = (boxes[i], places[i]);
            surface.Canvas.DrawImage(images[i], box, SKRect.Create(place.X, place.Y, box.Width, box.Height), SKSamplingOptions.Default);
            sheet[drawing.Parts[i].Name] = [place.X, place.Y, box.Width, box.Height, box.Left / scale, box.Top / scale, box.Width / scale, box.Height / scale];
            images[i].Dispose();
        }
        var data = new SkeletonData
        {
            Width = drawing.Box.Width,
            Height = drawing.Box.Height,
            Foot = [drawing.Box.Width / 2, drawing.Box.Height * 240 / 256],
            Parts = [.. drawing.Parts.Select(part => new SkeletonPart(part.Name, [part.Joint.X, part.Joint.Y]))],
            Motions = motions,
        };
        return new(JsonSerializer.Serialize(data, SkeletonJson.Default.SkeletonData),
            JsonSerializer.Serialize(new() { Parts = sheet }, SkeletonJson.Default.SkeletonSheet), surface.Snapshot());
    }

    /// <summary>What every figure of the kit can do. A part that holds something long swings less.</summary>
    public static Dictionary<string, SkeletonMotion> Usual(Drawing drawing)
    {
        return new()
        {
            ["idle"] = Motion(1.6f, 3, ("head", 1.5f), ("tail", 8)),
            ["walk"] = Motion(0.8f, 5, ("leg-front", -32), ("leg-back", 32), ("arm-front", 24), ("arm-back", -24), ("head", 2.5f), ("tail", 12)),
        };

        SkeletonMotion Motion(float seconds, float bob, params (string Part, float Degrees)[] swings)
        {
            var joints = new Dictionary<string, float[][]> { ["bob"] = [[0, 0], [seconds / 4, bob], [seconds / 2, 0], [seconds * 3 / 4, bob], [seconds, 0]] };
            foreach (var (name, degrees) in swings)
                if (drawing.Parts.FirstOrDefault(part => part.Name == name) is { } part)
                    joints[name] = [[0, degrees * part.Swing], [seconds / 2, -degrees * part.Swing], [seconds, degrees * part.Swing]];
            return new() { Duration = seconds, Joints = joints };
        }
    }
}
