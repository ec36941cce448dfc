using System.Text;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Peekarium.Engine;
using SkiaSharp;

namespace Peekarium.Content;

/// <summary>The designed levels: a bundle with the scene, its tips and its pictures, and the picture for the level's card.</summary>
static partial class Levels
{
    const float GoalSize = 160;

    static readonly SKSizeI cardSize = new(866, 582);

    // Levels whose picture the player collects in four pieces.
    static readonly string[] collected = ["06", "13"];

    static readonly (string Folder, string Group, string Bundle, string Card)[] kinds =
    [
        ("decode", "Decode", "decodelevel_", "decodeshowing_"),
        ("fix", "FixGame", "fixgame_", "fixgameshowing_"),
    ];

    public static IEnumerable<Job> Jobs(Sources sources)
    {
        Source[] code =
        [
            .. sources.Code("Levels", "LevelScene", "LevelMerge", "LevelRules", "ScenePainter", "FigureMaker"), .. sources.DrawingCode,
            .. sources.In("src/Game/Decode", "*.cs").Where(file => file.Text.Contains("IJsonRecord")),
        ];
        var sounds = Sounds.Known(sources);
        var names = sources["content/names.tsv"].Text;
        foreach (var kind in kinds)
        {
            foreach (var file in sources.In($"content/levels/{kind.Folder}", "scene.json"))
            {
                var folder = file.Path[..file.Path.LastIndexOf('/')];
                // The museum hangs up each riddle's card, but for those whose painting is drawn.
                var hung = kind.Folder == "decode" && !names.Contains($"{PaintingName(folder[(folder.LastIndexOf('/') + 1)..])}\t");
                yield return new($"level {folder}", [.. code, .. KitDrawings(file, sources), .. sources.In(folder)], () =>
                {
                    var level = new Level(LevelScene.Read(file), folder, sources, sounds);
                    var name = level.Scene.Name;
                    using var card = level.Card();
                    return
                    [
                        new($"DefaultRes/AssetBundles/{kind.Group}/{kind.Bundle}{name}.kelbo3d", Bundle.Write([.. level.Parts()])),
                        new($"DefaultRes/Images/{kind.Group}/{kind.Card}{name}.png", Encode(card, SKEncodedImageFormat.Png)),
                        .. kind.Folder == "decode" && collected.Contains(name.Split('_')[0]) ? Pieces(name.Split('_')[0], card) : [],
                        .. hung ? Painting(name.Split('_')[0], card) : [],
                    ];
                })
                { Recipe = string.Join(' ', [.. sources.In(folder, "*.json").SelectMany(static part => Words().Matches(part.Text)).Select(static word => word.Value).Where(sounds.Contains).Distinct(), $"{hung}"]) };
            }
        }
    }

    // A new sound makes only those levels anew that play it.
    [GeneratedRegex("(?<=\")[\\w-]+(?=\")")] private static partial Regex Words();

    static Made[] Pieces(string level, SKImage card)
    {
        int w = card.Width / 2, h = card.Height / 2;
        (string Corner, int X, int Y)[] corners = [("LB", 0, h), ("LT", 0, 0), ("RB", w, h), ("RT", w, 0)];
        var list = string.Concat(corners.Select(piece => $"Sprites/Atlas/LevelSliceAtlas/Decodelevel{level}_{piece.Corner}\t{piece.X}\t{piece.Y}\t{w}\t{h}\t{w}\t{h}\n"));
        return [new($"Pictures/pieces-{level}.png", Encode(card, SKEncodedImageFormat.Png)), new($"Pictures/pieces-{level}.tsv", Encoding.UTF8.GetBytes(list))];
    }

    static string PaintingName(string level) => $"MuseumArts/paintings/{level}_painting";

    // Cut from the middle of the card, with the edge that drawn paintings have.
    static Made[] Painting(string level, SKImage card)
    {
        const int Width = 270, Height = 202;
        using var surface = SKSurface.Create(new SKImageInfo(Width, Height));
        var cut = card.Height * (float)Width / Height;
        surface.Canvas.DrawImage(card, SKRect.Create((card.Width - cut) / 2, 0, cut, card.Height), SKRect.Create(Width, Height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        using var edge = new SKPaint { Style = SKPaintStyle.Stroke, StrokeWidth = 5, Color = Palette.Ink, IsAntialias = true };
        surface.Canvas.DrawRect(0, 0, Width, Height, edge);
        using var painting = surface.Snapshot();
        var list = $"{PaintingName(level)}\t0\t0\t{Width}\t{Height}\t180\t135\n";
        return [new($"Pictures/painting-{level}.png", Encode(painting, SKEncodedImageFormat.Png)), new($"Pictures/painting-{level}.tsv", Encoding.UTF8.GetBytes(list))];
    }

    internal static byte[] Encode(SKImage image, SKEncodedImageFormat format)
    {
        using var data = image.Encode(format, 90);
        return data.ToArray();
    }

    internal static IEnumerable<Source> KitDrawings(Source scene, Sources sources) => KitDrawing().Matches(scene.Text)
        .Select(match => $"content/art/{match.Groups[1].Value}.svg").Distinct().Where(sources.Has).Select(path => sources[path]);

    [GeneratedRegex("""
        "([a-z]+/[\w-]+)"
        """)]
    private static partial Regex KitDrawing();

    sealed class Level
    {
        readonly Sources sources;
        readonly IReadOnlySet<string> sounds;
        readonly string folder;
        readonly ScenePainter painter;

        public Level(LevelScene scene, string folder, Sources sources, IReadOnlySet<string> sounds)
        {
            (Scene, this.folder, this.sources, this.sounds) = (scene, folder, sources, sounds);
            painter = new(Find);
        }

        public LevelScene Scene { get; }

        /// <summary>What the bundle holds, in its order.</summary>
        public IEnumerable<(string, byte[])> Parts()
        {
            yield return ("config", Encoding.UTF8.GetBytes(LevelMerge.Config(Scene, sources[$"{folder}/script.json"], sounds)));
            yield return ("tips", Text(Tips(sources[$"{folder}/tips.tsv"])));
            if ((Scene.End ?? Scene.Card) is { } end) yield return ("end", Encoding.UTF8.GetBytes(string.Create(null, $"{end.X} {end.Y} {end.Width}")));
            if (Scene.TipsSort.Count > 0) yield return ("tipsSort", Text(new JsonArray([.. Scene.TipsSort.Select(name => (JsonNode)name)])));
            foreach (var page in Scene.Grounds().Where(page => page.Background is not null))
            {
                yield return (page.Name, Pixels(page.Painted.Width, page.Painted.Height, canvas =>
                {
                    canvas.Translate(-page.Painted.Left, -page.Painted.Top);
                    painter.Ground(canvas, page.Width, page.Height, page.Background, page.Decor, page.Painted);
                }));
            }
            foreach (var clip in Scene.Clips.Where(clip => clip.Draw is not null).DistinctBy(clip => clip.Clip))
            {
                yield return (clip.Clip, Pixels(clip.Width, clip.Height, canvas =>
                {
                    if (clip.Ground)
                    {
                        painter.Ground(canvas, (int)clip.Width, (int)clip.Height, clip.Draw, []);
                        return;
                    }
                    canvas.Translate(clip.Width / 2, clip.Height / 2);
                    painter.Thing(canvas, clip);
                }));
            }
            // In the bar a goal lies on a card, not in the scene: large enough, and without its shadow.
            foreach (var goal in Scene.Clips.Where(clip => Scene.TipsSort.Contains(clip.Clip)))
            {
                var scale = GoalSize / Math.Max(goal.Width, goal.Height);
                var shown = goal with { Width = goal.Width * scale, Height = goal.Height * scale, Shadow = "none" };
                yield return ($"{goal.Clip}-d", Pixels(shown.Width, shown.Height, canvas =>
                {
                    canvas.Translate(shown.Width / 2, shown.Height / 2);
                    painter.Thing(canvas, shown);
                }));
            }
            foreach (var (name, figure) in Scene.Figures)
            {
                var drawing = Find(figure.Drawing);
                var made = FigureMaker.Make(drawing, figure.Motions, Scene.Clips.Where(clip => clip.Figure == name).Max(clip => clip.Width) / drawing.Box.Width);
                yield return ($"{name}_ske", Encoding.UTF8.GetBytes(made.Skeleton));
                yield return ($"{name}_tex", Encoding.UTF8.GetBytes(made.Sheet));
                yield return ($"sprites/{name}_tex", Encode(made.Picture, SKEncodedImageFormat.Webp));
            }
        }

        /// <summary>The scene as it begins, or the part of it that its author chose.</summary>
        public SKImage Card()
        {
            var page = Scene.Grounds().First();
            var part = Scene.Card ?? new(0, 0, page.Width);
            using var surface = SKSurface.Create(new SKImageInfo(cardSize.Width, cardSize.Height));
            var canvas = surface.Canvas;
            canvas.Translate(cardSize.Width / 2f, cardSize.Height / 2f);
            canvas.Scale(cardSize.Width / part.Width);
            canvas.Translate(-part.X, part.Y);
            canvas.Save();
            canvas.Translate(-page.Width / 2f, -page.Height / 2f);
            painter.Ground(canvas, page.Width, page.Height, page.Background, page.Decor);
            canvas.Restore();
            foreach (var clip in Scene.Clips.Where(clip => clip.Page == page.Id).OrderBy(clip => clip.Layer))
            {
                if (part.Without.Contains(clip.Id) || !Place(clip, out var place)) continue;
                canvas.Save();
                if (Scene.Clips.Find(other => other.Id == clip.Parent) is { Clip: "mask" } mask)
                    canvas.ClipRect(SKRect.Create(mask.X - mask.Width / 2, -mask.Y - mask.Height / 2, mask.Width, mask.Height));
                canvas.Concat(place);
                painter.Thing(canvas, clip.Figure is { } figure ? clip with { Draw = Scene.Figures[figure].Drawing } : clip with { Alpha = Color.Of(clip.Color).A });
                canvas.Restore();
            }
            return surface.Snapshot();
        }

        // From the middle of the clip to the middle of the page, y down; false for what can't be seen.
        bool Place(SceneClip clip, out SKMatrix place)
        {
            place = SKMatrix.Identity;
            if (!clip.Active) return false;
            if (Scene.Clips.Find(other => other.Id == clip.Parent) is { } parent && !Place(parent, out place)) return false;
            var pivot = new SKPoint((clip.Pivot[0] - 0.5f) * clip.Width, (0.5f - clip.Pivot[1]) * clip.Height);
            place = place.PreConcat(SKMatrix.CreateTranslation(clip.X + pivot.X, pivot.Y - clip.Y))
                .PreConcat(SKMatrix.CreateRotationDegrees(-clip.Rotate))
                .PreConcat(SKMatrix.CreateScale(clip.Scale[0], clip.Scale[1]))
                .PreConcat(SKMatrix.CreateTranslation(-pivot.X, -pivot.Y));
            return true;
        }

        // Own drawings lie beside the scene, all others are the kit's.
        Drawing Find(string name)
        {
            var path = name.EndsWith(".svg", StringComparison.Ordinal) ? $"{folder}/{name}" : $"content/art/{name}.svg";
            return sources.Has(path) ? sources[path].Drawing : throw sources[$"{folder}/scene.json"].Wrong(0, $"There is no drawing '{name}'.");
        }

        // A line is a language, a goal and its tip.
        static JsonArray Tips(Source table)
        {
            var rows = table.Lines.Select((line, i) => line.Split('\t') is [var language, var goal, var tip]
                ? (language, goal, tip)
                : throw table.Wrong(i + 1, "A line is a language, a goal and its tip, with tabs between them.")).ToList();
            var languages = rows.GroupBy(row => row.language).ToList();
            if (languages.Find(language => !language.Select(row => row.goal).SequenceEqual(languages[0].Select(row => row.goal))) is { } other)
                throw table.Wrong(rows.IndexOf(other.First()) + 1, $"{other.Key} must have the same goals as {languages[0].Key}.");
            return [.. languages.Select(language => new JsonObject
            {
                ["type"] = language.Key,
                ["contexts"] = new JsonArray([.. language.Select(row => new JsonObject { ["name"] = row.goal, ["context"] = row.tip })]),
            })];
        }

        static byte[] Text(JsonNode? json) => Encoding.UTF8.GetBytes(json?.ToJsonString() ?? "");

        static byte[] Pixels(float width, float height, Action<SKCanvas> draw)
        {
            using var surface = SKSurface.Create(new SKImageInfo((int)MathF.Ceiling(width), (int)MathF.Ceiling(height)));
            draw(surface.Canvas);
            using var image = surface.Snapshot();
            return Encode(image, SKEncodedImageFormat.Webp);
        }
    }
}
