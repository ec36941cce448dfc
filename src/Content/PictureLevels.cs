using System.Text.Json;
using System.Text.Json.Serialization;
using Peekarium.Engine;
using SkiaSharp;

namespace Peekarium.Content;

/// <summary>The levels that are one painted picture: searched, compared or put together. Each becomes a bundle and the picture of its card.</summary>
static class PictureLevels
{
    /// <param name="Width">The size of the cards' pictures; none where no card shows one.</param>
    sealed record Kind(string Folder, GameMode Mode, Func<Level, List<(string, byte[])>> Parts, int Width = 0, int Height = 0)
    {
        public Func<string, string> Name { get; init; } = static name => name;
    }

    const float GoalSize = 160;
    const int Cell = 120, Columns = 8, Rows = 10;

    static readonly JsonSerializerOptions options = new(Json.Options()) { DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault };

    static readonly Kind[] kinds =
    [
        new("hidden", GameMode.FindHide, Hidden, 418, 448),
        new("different", GameMode.Different, Different, 440, 440),
        new("duel", GameMode.PvpDifferent, Different),
        new("objects", GameMode.FindObj, Objects, 924, 640),
        new("puzzle", GameMode.ClassicPuzzle, Puzzle, 866, 582) { Name = static name => name.Split('_')[0].ToUpperInvariant() },
        new("timed", GameMode.LimitTime, Timed, 866, 582) { Name = static name => name.Split('_')[0] },
    ];

    public static IEnumerable<Job> Jobs(Sources sources)
    {
        Source[] code =
        [
            .. sources.Code("PictureLevels", "PictureScene", "ScenePainter", "SceneThing"), .. sources.DrawingCode,
            sources["src/Game/FindModes/LevelTextureConfig.cs"], sources["src/Game/FindModes/FindObjConfig.cs"],
        ];
        foreach (var kind in kinds)
        {
            foreach (var file in sources.In($"content/levels/{kind.Folder}", "scene.json"))
            {
                var folder = file.Path[..file.Path.LastIndexOf('/')];
                yield return new($"picture {folder}", [.. code, .. Levels.KitDrawings(file, sources), .. sources.In(folder)], () =>
                {
                    using var level = new Level(file, sources);
                    var name = kind.Name(level.Scene.Name);
                    var made = new List<Made> { new($"DefaultRes/AssetBundles/{kind.Mode.Group}/{kind.Mode.BundleFile(name)}", Bundle.Write(kind.Parts(level))) };
                    if (kind.Width > 0) made.Add(new($"DefaultRes/Images/{kind.Mode.Group}/{kind.Mode.CardFile(name)}", Card(level, kind)));
                    return made;
                })
                { Recipe = kind.Mode.FileNames };
            }
        }
    }

    static byte[] Card(Level level, Kind kind)
    {
        using var surface = SKSurface.Create(new SKImageInfo(kind.Width, kind.Height));
        if (kind.Folder == "different")
        {
            // As on the table: the second photograph lies half under the first.
            Photo(level.Changed, 238, 154, 5);
            Photo(level.Whole, 202, 290, -3);
        }
        else
        {
            var scale = Math.Max(kind.Width / (float)level.Scene.Width, kind.Height / (float)level.Scene.Height);
            var size = new SKSize(level.Scene.Width * scale, level.Scene.Height * scale);
            var top = Math.Clamp((kind.Height - size.Height) / 2 + level.Scene.Card * scale, kind.Height - size.Height, 0);
            surface.Canvas.DrawImage(level.Whole, SKRect.Create((kind.Width - size.Width) / 2, top, size.Width, size.Height), new SKSamplingOptions(SKCubicResampler.Mitchell));
        }
        using var image = surface.Snapshot();
        return image.Packed();

        void Photo(SKImage picture, float x, float y, float degrees)
        {
            const float width = 366, rim = 18;
            var height = (width - 2 * rim) * picture.Height / picture.Width + 2 * rim;
            var canvas = surface.Canvas;
            canvas.Save();
            canvas.Translate(x, y);
            canvas.RotateDegrees(degrees);
            var paper = SKRect.Create(-width / 2, -height / 2, width, height);
            using var shade = SKImageFilter.CreateDropShadow(3, 6, 4, 4, SKColor.Parse("#3A1F33").WithAlpha(90));
            using var white = new SKPaint { Color = SKColor.Parse("#FFFDF6"), IsAntialias = true, ImageFilter = shade };
            using var ink = new SKPaint { Color = SKColor.Parse("#4A2B3A"), IsAntialias = true, IsStroke = true, StrokeWidth = 5 };
            canvas.DrawRoundRect(paper, 8, 8, white);
            canvas.DrawRoundRect(paper, 8, 8, ink);
            paper.Inflate(-rim, -rim);
            canvas.DrawImage(picture, paper, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            ink.StrokeWidth = 3;
            canvas.DrawRoundRect(paper, 2, 2, ink);
            canvas.Restore();
        }
    }

    static List<(string, byte[])> Hidden(Level level) => [.. Cut(level, ""), ("maintexture", level.Whole.Packed())];

    // The goals, each as the scene shows it and whole, for its card.
    static IEnumerable<(string, byte[])> Cut(Level level, string folder, LevelTextureConfig? config = null)
    {
        config ??= level.Config();
        var parts = new List<(string, byte[])>();
        foreach (var (i, goal) in level.Scene.Things.Index().Where(thing => thing.Item.Goal))
        {
            using var picture = level.Seen(i, out var box);
            config.part.Add(new() { name = goal.Id!, width = box.Width, height = box.Height, dx = box.Left, dy = box.Top });
            parts.Add(($"{folder}{goal.Id}", picture.Packed()));
            parts.Add(($"{folder}{goal.Id}-d", level.OnCard(goal)));
        }
        return [Text(config), .. parts];
    }

    static List<(string, byte[])> Different(Level level)
    {
        var (config, parts) = (level.Config(), new List<(string, byte[])>());
        for (var i = 0; i < level.Scene.Changes.Count; i++)
        {
            var box = level.Difference(i);
            using var picture = level.Changed.Subset(box);
            config.part.Add(new() { name = $"part{i + 1}", width = box.Width, height = box.Height, dx = box.Left, dy = box.Top });
            parts.Add(($"part{i + 1}", picture.Packed()));
        }
        return [Text(config), ("maintexture", level.Whole.Packed()), .. parts];
    }

    // Pieces are cut from the picture as the game would show it.
    static List<(string, byte[])> Puzzle(Level level)
    {
        var number = level.Scene.Name.Split('_')[0]["cp".Length..];
        var parts = new List<(string, byte[])>(Cut(level, "sprites/")) { ("sprites/maintexture", level.Whole.Packed()) };
        for (var cell = 0; cell < Columns * Rows; cell++)
        {
            using var picture = level.Whole.Subset(SKRectI.Create(cell % Columns * Cell, cell / Columns * Cell, Cell, Cell));
            parts.Add(($"sprites/{number}_{cell}", picture.Packed()));
        }
        return parts;
    }

    // What moves lies on the picture, and so does what stands before it.
    static List<(string, byte[])> Timed(Level level)
    {
        var config = level.Config();
        config.path = level.Scene.Path?.SelectMany(point => point).ToArray();
        if (level.Loose.Count == 0) return [.. Cut(level, "", config), ("maintexture", level.Whole.Packed())];
        var parts = new List<(string, byte[])>();
        foreach (var i in level.Loose)
        {
            var thing = level.Scene.Things[i];
            var name = thing.Goal ? thing.Id! : $"2-{i}";
            var box = SKRectI.Round(SKRect.Create(level.Scene.Width / 2f + thing.X - thing.Width / 2, level.Scene.Height / 2f - thing.Y - thing.Height / 2, thing.Width, thing.Height));
            config.part.Add(new() { name = name, width = box.Width, height = box.Height, dx = box.Left, dy = box.Top, group = thing.Group, way = thing.Way ?? 0 });
            parts.Add(level.Lit(name, thing));
            if (thing.Closed is { } closed) parts.Add(level.Lit($"{name}-closed", thing with { Draw = closed }));
            if (thing.Goal) parts.Add(($"{name}-d", level.OnCard(thing)));
        }
        return [Text(config), ("maintexture", level.Still.Packed()), .. parts, Bundle.Edges(level.Edges)];
    }

    static List<(string, byte[])> Objects(Level level)
    {
        var (scene, parts) = (level.Scene, new List<(string, byte[])> { ("main", level.Still.Packed()) });
        var config = new FindObjConfig
        {
            mainName = "main",
            useBoundary = true,
            layerWidth = scene.Width,
            layerHeight = scene.Height,
            mainWidth = scene.Width,
            mainHeight = scene.Height,
        };
        foreach (var (i, thing) in scene.Things.Index())
        {
            if (!thing.Goal && !level.Loose.Contains(i)) continue;
            var clip = new FindObjClipInfo { clipName = thing.Id ?? $"{i}", canClick = thing.Goal, piovt_x = 0.5, piovt_y = 0.5, layer = thing.Layer };
            if (thing.Goal)
            {
                using var picture = level.Seen(i, out var box);
                (clip.width, clip.height, clip.dx, clip.dy) = (box.Width, box.Height, box.MidX - scene.Width / 2, scene.Height / 2 - box.MidY);
                parts.Add((clip.clipName, picture.Packed()));
                parts.Add(($"{clip.clipName}-d", level.OnCard(thing)));
            }
            else
            {
                var parent = scene.Things.Find(other => other.Id is not null && other.Id == thing.Parent);
                (clip.width, clip.height, clip.dx, clip.dy) = (thing.Width, thing.Height, thing.X - (parent?.X ?? 0), thing.Y - (parent?.Y ?? 0));
                (clip.parent, clip.clipAnimations) = (thing.Parent, thing.Moves.Count > 0 ? thing.Moves : null);
                if (thing.Rotate != 0) clip.startRotate = [0, 0, thing.Rotate];
                parts.Add(level.Lit(clip.clipName, thing));
            }
            config.clipInfos.Add(clip);
        }
        return [("config", JsonSerializer.SerializeToUtf8Bytes(config, options)), .. parts, Bundle.Edges(level.Edges)];
    }

    static (string, byte[]) Text(LevelTextureConfig config) => ("config", JsonSerializer.SerializeToUtf8Bytes(config, options));

    sealed class Level : IDisposable
    {
        readonly Source file;
        readonly ScenePainter painter;
        readonly Lazy<SKImage> whole, changed, still;

        public Level(Source file, Sources sources)
        {
            Drawing Find(string name) => sources.Drawing(file, name);
            (this.file, Scene, painter) = (file, PictureScene.Read(file, Find), new(Find));
            whole = new(() => Paint(Scene.Things));
            changed = new(() => Paint(Scene.Changed()));
            still = new(() => Paint(Scene.Things.Where((_, i) => !Loose.Contains(i))));
            var moving = new List<SKRect>();
            foreach (var (i, thing) in Scene.Things.Index())
            {
                if (thing.Sweep is { } sweep) moving.Add(sweep);
                else if (!thing.Goal && moving.Exists(thing.Box.IntersectsWith)) moving.Add(thing.Box);
                else continue;
                Loose.Add(i);
            }
        }

        public PictureScene Scene { get; }

        /// <summary>Things that can't be painted into the picture: they move, or they lie before something that does.</summary>
        public SortedSet<int> Loose { get; } = [];

        public SKImage Whole => whole.Value;
        public SKImage Changed => changed.Value;

        /// <summary>Without the loose things.</summary>
        public SKImage Still => still.Value;

        public LevelTextureConfig Config() => new() { width = Scene.Width, height = Scene.Height };

        SKImage Paint(IEnumerable<SceneThing> things, SKRectI? part = null)
        {
            var box = part ?? SKRectI.Create(Scene.Width, Scene.Height);
            using var surface = SKSurface.Create(new SKImageInfo(box.Width, box.Height));
            surface.Canvas.Translate(-box.Left, -box.Top);
            painter.Ground(surface.Canvas, Scene.Width, Scene.Height, Scene.Background, things);
            return surface.Snapshot();
        }

        /// <summary>What the later things leave of a thing, cut out of the picture.</summary>
        public SKImage Seen(int index, out SKRectI place)
        {
            var area = InPicture(Scene.Things[index].Box);
            using var surface = SKSurface.Create(new SKImageInfo(area.Width, area.Height));
            var canvas = surface.Canvas;
            canvas.Translate(-area.Left, -area.Top);
            Shape(Scene.Things[index], SKBlendMode.SrcOver);
            for (var i = index + 1; i < Scene.Things.Count; i++)
                if (Scene.Things[i].Sweep is null && InPicture(Scene.Things[i].Box).IntersectsWith(area)) Shape(Scene.Things[i], SKBlendMode.DstOut);
            using (var cut = new SKPaint { BlendMode = SKBlendMode.SrcIn }) canvas.DrawImage(Whole, 0, 0, SKSamplingOptions.Default, cut);
            using var image = surface.Snapshot();
            using var pixels = SKBitmap.FromImage(image);
            var seen = Bounds(pixels, static (pixels, at) => pixels[at + 3] > 40);
            if (seen.IsEmpty) throw file.Wrong(0, $"Nothing can be seen of '{Scene.Things[index].Id}'.");
            place = SKRectI.Create(area.Left + seen.Left, area.Top + seen.Top, seen.Width, seen.Height);
            return image.Subset(seen);

            void Shape(PictureThing thing, SKBlendMode mode)
            {
                using var paint = new SKPaint { BlendMode = mode };
                canvas.SaveLayer(paint);
                canvas.Translate(Scene.Width / 2f + thing.X, Scene.Height / 2f - thing.Y);
                canvas.RotateDegrees(-thing.Rotate);
                painter.Thing(canvas, thing with { Shadow = "none" });
                canvas.Restore();
            }
        }

        /// <summary>Where one change is seen.</summary>
        public SKRectI Difference(int index)
        {
            using var one = Paint(Scene.Changed(index));
            using var first = SKBitmap.FromImage(Whole);
            using var second = SKBitmap.FromImage(one);
            var other = second.GetPixelSpan().ToArray();
            var box = Bounds(first, (pixels, at) => Math.Abs(pixels[at] - other[at]) + Math.Abs(pixels[at + 1] - other[at + 1]) + Math.Abs(pixels[at + 2] - other[at + 2]) > 24);
            if (box.IsEmpty) throw file.Wrong(0, $"Nobody can see change {index + 1}.");
            box.Inflate(3, 3);
            return SKRectI.Intersect(box, SKRectI.Create(Scene.Width, Scene.Height));
        }

        delegate bool Counts(ReadOnlySpan<byte> pixels, int at);

        static SKRectI Bounds(SKBitmap picture, Counts counts)
        {
            var (left, top, right, bottom) = (picture.Width, picture.Height, 0, 0);
            var pixels = picture.GetPixelSpan();
            for (var y = 0; y < picture.Height; y++)
            {
                for (var x = 0; x < picture.Width; x++)
                {
                    if (!counts(pixels, y * picture.RowBytes + x * 4)) continue;
                    (left, top, right, bottom) = (Math.Min(left, x), Math.Min(top, y), Math.Max(right, x + 1), y + 1);
                }
            }
            return right == 0 ? SKRectI.Empty : new(left, top, right, bottom);
        }

        SKRectI InPicture(SKRect box)
        {
            box.Offset(Scene.Width / 2f, Scene.Height / 2f);
            return SKRectI.Intersect(SKRectI.Ceiling(box, outwards: true), SKRectI.Create(Scene.Width, Scene.Height));
        }

        /// <summary>How far the pictures of loose things reach beyond them, by name.</summary>
        public Dictionary<string, int> Edges { get; } = [];

        public (string, byte[]) Lit(string name, PictureThing thing)
        {
            using var image = painter.Loose(Scene.Width, Scene.Height, thing);
            Edges[name] = painter.Edge(thing);
            return (name, image.Packed());
        }

        /// <summary>On its card a goal lies whole, upright and without its shadow.</summary>
        public byte[] OnCard(PictureThing goal)
        {
            var scale = GoalSize / Math.Max(goal.Width, goal.Height);
            using var surface = SKSurface.Create(new SKImageInfo((int)MathF.Ceiling(goal.Width * scale), (int)MathF.Ceiling(goal.Height * scale)));
            surface.Canvas.Translate(goal.Width * scale / 2, goal.Height * scale / 2);
            painter.Thing(surface.Canvas, goal with { Width = goal.Width * scale, Height = goal.Height * scale, Shadow = "none" });
            using var image = surface.Snapshot();
            return image.Packed();
        }

        public void Dispose()
        {
            foreach (var image in new[] { whole, changed, still }) if (image.IsValueCreated) image.Value.Dispose();
        }
    }
}
