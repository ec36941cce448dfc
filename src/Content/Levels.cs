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

    static readonly (string Folder, GameMode Mode)[] kinds = [("decode", GameMode.Decode), ("fix", GameMode.FixGame)];

    public static IEnumerable<Job> Jobs(Sources sources)
    {
        Source[] code =
        [
            .. sources.Code("Levels", "SceneThing", "ScenePainter", "FigureMaker"), .. sources.DrawingCode, .. sources.In("src/Game/Tools/Pages", "*.cs"),
            .. sources.In("src/Game/Decode", "*.cs").Where(file => file.Text.Contains("IJsonRecord")),
        ];
        var sounds = Sounds.Known(sources);
        var names = sources["content/names.tsv"].Text;
        foreach (var kind in kinds)
        {
            foreach (var file in sources.In($"content/levels/{kind.Folder}", "riddle.txt"))
            {
                var folder = file.Path[..file.Path.LastIndexOf('/')];
                // The museum hangs up each riddle's card, but for those whose painting is drawn.
                var hung = kind.Folder == "decode" && !names.Contains($"{PaintingName(folder[(folder.LastIndexOf('/') + 1)..])}\t");
                yield return new($"level {folder}", [.. code, .. KitDrawings(file, sources), .. sources.In(folder)], () =>
                {
                    var level = new Level(file, folder, sources, sounds);
                    level.Check();
                    var name = file.Riddle.Name;
                    using var card = level.Card();
                    return
                    [
                        new($"DefaultRes/AssetBundles/{kind.Mode.Group}/{kind.Mode.BundleFile(name)}", Bundle.Write([.. level.Parts()])),
                        new($"DefaultRes/Images/{kind.Mode.Group}/{kind.Mode.CardFile(name)}", card.Packed()),
                        .. kind.Folder == "decode" && collected.Contains(name.Split('_')[0]) ? Pieces(name.Split('_')[0], card) : [],
                        .. hung ? Painting(name.Split('_')[0], card) : [],
                    ];
                })
                { Recipe = string.Join(' ', [.. Sound().Matches(file.Text).Select(static word => word.Value).Where(sounds.Contains).Distinct(), $"{hung}", kind.Mode.FileNames]) };
            }
        }
    }

    // A new sound makes only those levels anew that play it.
    [GeneratedRegex("(?<=sound )[\\w-]+")] private static partial Regex Sound();

    static Made[] Pieces(string level, SKImage card)
    {
        int w = card.Width / 2, h = card.Height / 2;
        (string Corner, int X, int Y)[] corners = [("LB", 0, h), ("LT", 0, 0), ("RB", w, h), ("RT", w, 0)];
        var list = string.Concat(corners.Select(piece => $"Sprites/Atlas/LevelSliceAtlas/Decodelevel{level}_{piece.Corner}\t{piece.X}\t{piece.Y}\t{w}\t{h}\t{w}\t{h}\n"));
        return [new($"Pictures/pieces-{level}.webp", card.Packed()), new($"Pictures/pieces-{level}.tsv", Encoding.UTF8.GetBytes(list))];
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
        return [new($"Pictures/painting-{level}.webp", painting.Packed()), new($"Pictures/painting-{level}.tsv", Encoding.UTF8.GetBytes(list))];
    }

    internal static IEnumerable<Source> KitDrawings(Source scene, Sources sources) => KitDrawing().Matches(scene.Text)
        .Select(match => $"content/art/{match.Value}.svg").Distinct().Where(sources.Has).Select(path => sources[path]);

    [GeneratedRegex("""(?<=["\s])[a-z]+/[\w-]+""")] private static partial Regex KitDrawing();

    sealed class Level(Source file, string folder, Sources sources, IReadOnlySet<string> sounds)
    {
        readonly Riddle riddle = file.Riddle;
        readonly ScenePainter painter = new(name => sources.Drawing(file, name));

        /// <summary>What the bundle holds, in its order.</summary>
        public IEnumerable<(string, byte[])> Parts()
        {
            yield return ("config", Encoding.UTF8.GetBytes($"{riddle.Level()}"));
            yield return ("tips", Text(Tips(sources[$"{folder}/tips.tsv"])));
            if ((riddle.End ?? riddle.Card) is { } end) yield return ("end", Encoding.UTF8.GetBytes(string.Create(null, $"{end.X} {end.Y} {end.Width}")));
            string[] goals = [.. riddle.Goals];
            if (goals.Length > 0) yield return ("tipsSort", Text(new JsonArray([.. goals.Select(static name => (JsonNode)name)])));
            foreach (var scene in riddle.Scenes.Where(static scene => scene.Background is not null))
            {
                yield return (scene.Name, Pixels(scene.Painted.Width, scene.Painted.Height, canvas =>
                {
                    canvas.Translate(-scene.Painted.Left, -scene.Painted.Top);
                    painter.Ground(canvas, (int)scene.Width, (int)scene.Height, scene.Background, scene.Things.Select(SceneThing.Of), scene.Painted);
                }));
            }
            var edges = new Dictionary<string, int>();
            foreach (var thing in riddle.Things.Where(static thing => thing.Seen).DistinctBy(static thing => thing.Clip.clipName))
            {
                var edge = edges[thing.Clip.clipName] = thing.Ground ? 0 : painter.Edge(SceneThing.Of(thing));
                yield return (thing.Clip.clipName, Pixels(thing.Clip.width + 2 * edge, thing.Clip.height + 2 * edge, canvas =>
                {
                    if (thing.Ground)
                    {
                        painter.Ground(canvas, (int)thing.Clip.width, (int)thing.Clip.height, thing.Drawing, []);
                        return;
                    }
                    canvas.Translate(thing.Clip.width / 2 + edge, thing.Clip.height / 2 + edge);
                    painter.Thing(canvas, SceneThing.Of(thing));
                }));
            }
            yield return Bundle.Edges(edges);
            // In the bar a goal lies on a card, not in the scene: large enough, and without its shadow.
            foreach (var name in goals)
            {
                var goal = SceneThing.Of(riddle.Find(name)!);
                var scale = GoalSize / Math.Max(goal.Width, goal.Height);
                var shown = goal with { Width = goal.Width * scale, Height = goal.Height * scale, Shadow = "none" };
                yield return ($"{name}-d", Pixels(shown.Width, shown.Height, canvas =>
                {
                    canvas.Translate(shown.Width / 2, shown.Height / 2);
                    painter.Thing(canvas, shown);
                }));
            }
            foreach (var (name, figure) in riddle.Figures)
            {
                var drawing = sources.Drawing(file, figure.Drawing);
                var made = FigureMaker.Make(drawing, figure.Motions, riddle.Things.Where(thing => thing.Figure == name).Max(static thing => thing.Clip.width) / drawing.Box.Width);
                yield return ($"{name}_ske", Encoding.UTF8.GetBytes(made.Skeleton));
                yield return ($"{name}_tex", Encoding.UTF8.GetBytes(made.Sheet));
                yield return ($"sprites/{name}_tex", made.Picture.Packed());
            }
        }

        /// <summary>All mistakes of the page at once.</summary>
        public void Check()
        {
            (int Line, string Text)[] mistakes =
            [
                .. riddle.Mistakes, .. riddle.Given.Where(row => row.Result.soundName is { Length: > 0 } name && !sounds.Contains(name)).Select(static row => (row.Line, $"There is no sound '{row.Result.soundName}'.")),
                .. riddle.Things.Where(thing => thing.Drawing is { } name && !sources.Has(Sources.Place(file, name))).Select(thing => (thing.Line, $"There is no drawing '{Sources.Place(file, thing.Drawing!)}'.")),
                .. from thing in riddle.Things
                   where thing is { Drawing: not null, State: not null } && sources.Has(Sources.Place(file, thing.Drawing))
                   from state in thing.State!.Split(' ')
                   where !sources.Drawing(file, thing.Drawing!).HasState(state)
                   select (thing.Line, $"{thing.Drawing} is never '{state}'."),
            ];
            if (mistakes.Length > 0) throw new SourceException(string.Join('\n', mistakes.Distinct().Order().Select(mistake => file.Wrong(mistake.Line, mistake.Text).Message)));
        }

        /// <summary>The scene as it begins, or the part of it that its author chose.</summary>
        public SKImage Card()
        {
            var scene = riddle.Scenes[0];
            var part = riddle.Card ?? new() { Width = scene.Width };
            using var surface = SKSurface.Create(new SKImageInfo(cardSize.Width, cardSize.Height));
            var canvas = surface.Canvas;
            canvas.Translate(cardSize.Width / 2f, cardSize.Height / 2f);
            canvas.Scale(cardSize.Width / part.Width);
            canvas.Translate(-part.X, part.Y);
            canvas.Save();
            canvas.Translate(-scene.Width / 2f, -scene.Height / 2f);
            painter.Ground(canvas, (int)scene.Width, (int)scene.Height, scene.Background, scene.Things.Select(SceneThing.Of));
            canvas.Restore();
            foreach (var thing in riddle.Things.Where(thing => thing.Scene == scene.Id).OrderBy(static thing => thing.Clip.layer))
            {
                if (part.Without.Contains(thing.Number) || !Place(thing, out var place)) continue;
                canvas.Save();
                if (thing.Clip.parentID > 0 && riddle.Numbered(thing.Clip.parentID) is { Clip.objName: "UpBGMask" or "DownBGMask" } mask)
                    canvas.ClipRect(SKRect.Create(mask.Middle.X - mask.Clip.width / 2, -mask.Middle.Y - mask.Clip.height / 2, mask.Clip.width, mask.Clip.height));
                canvas.Concat(place);
                painter.Thing(canvas, SceneThing.Of(thing) with { Draw = thing.Figure is { } figure ? riddle.Figures[figure].Drawing : thing.Drawing, Alpha = thing.Figure is null ? thing.Clip.startColor.A : 1 });
                canvas.Restore();
            }
            return surface.Snapshot();
        }

        // From the middle of the thing to the middle of the scene, y down; false for what can't be seen.
        bool Place(RiddleThing thing, out SKMatrix place)
        {
            place = SKMatrix.Identity;
            if (!thing.Clip.enable) return false;
            if (thing.Clip.parentID > 0 && !Place(riddle.Numbered(thing.Clip.parentID), out place)) return false;
            place = place.PreConcat(SKMatrix.CreateTranslation(thing.Clip.dx, -thing.Clip.dy))
                .PreConcat(SKMatrix.CreateRotationDegrees(-thing.Clip.startRotate.Z))
                .PreConcat(SKMatrix.CreateScale(thing.Clip.startScale.X, thing.Clip.startScale.Y))
                .PreConcat(SKMatrix.CreateTranslation(-thing.Pivot.X, thing.Pivot.Y));
            return true;
        }

        // A line is a language, a goal and its tip.
        JsonArray Tips(Source table)
        {
            var rows = table.Lines.Select((line, i) => line.Split('\t') is [var language, var goal, var tip]
                ? (language, goal, tip)
                : throw table.Wrong(i + 1, "A line is a language, a goal and its tip, with tabs between them.")).ToList();
            var languages = rows.GroupBy(row => row.language).ToList();
            if (languages.Find(language => !language.Select(row => row.goal).SequenceEqual(languages[0].Select(row => row.goal))) is { } other)
                throw table.Wrong(rows.IndexOf(other.First()) + 1, $"{other.Key} must have the same goals as {languages[0].Key}.");
            string[] goals = [.. riddle.ToMend ? riddle.Things.Where(static thing => thing.Trigger.goalItem).Select(static thing => thing.Clip.objName!) : riddle.Goals];
            if (Array.Find(goals, goal => rows.TrueForAll(row => row.goal != goal)) is { } untold) throw table.Wrong(0, $"The goal '{untold}' has no tip.");
            if (rows.FindIndex(row => !goals.Contains(row.goal) && !row.goal.StartsWith("dialog_", StringComparison.Ordinal)) is >= 0 and var nobody) throw table.Wrong(nobody + 1, $"No goal is called '{rows[nobody].goal}'.");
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
            return image.Packed();
        }
    }
}
