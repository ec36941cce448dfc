using System.Text.Json;
using System.Text.Json.Nodes;
using Peekarium.Engine;
using SkiaSharp;

namespace Peekarium.Content;

/// <summary>A designed level as its author wrote it: what is painted into the picture, and the clips that lie on it.</summary>
/// <remarks>Places are from the middle of the parent, y up. Missing numbers and flags keep the defaults below.</remarks>
sealed record LevelScene(string Name, int Width, int Height, List<SceneClip> Clips)
{
    static readonly JsonSerializerOptions options = new(JsonSerializerDefaults.Web);

    /// <summary>"fix" for a picture to mend.</summary>
    public string? Mode { get; init; }
    public string? Background { get; init; }
    public List<SceneThing> Decor { get; init; } = [];
    public List<ScenePage> Pages { get; init; } = [];
    public JsonNode? Scroll { get; init; }
    public Dictionary<string, SceneFigure> Figures { get; init; } = [];
    public List<string> TipsSort { get; init; } = [];

    /// <summary>The part of the picture that the level's card shows: the middle and the width.</summary>
    public ScenePart? Card { get; init; }

    /// <summary>The part that its photo shows after the win, where that isn't the card's.</summary>
    public ScenePart? End { get; init; }

    /// <summary>What the clips of each page lie on.</summary>
    public IEnumerable<SceneGround> Grounds() => Pages.Count == 0
        ? [new(0, "main", Width, Height, Background, Decor)]
        : Pages.Select(page => new SceneGround(page.Id, $"main-{page.Id}", page.Width, page.Height, page.Background, page.Decor));

    public static LevelScene Read(Source file)
    {
        var scene = file.Read(() => JsonSerializer.Deserialize<LevelScene>(file.Text, options) ?? throw file.Wrong(0, "There is no level."));
        foreach (var clips in scene.Clips.Where(clip => clip.Draw is not null).GroupBy(clip => clip.Clip))
            if (clips.FirstOrDefault(clip => (clip.Draw, clip.State, clip.Swap) != (clips.First().Draw, clips.First().State, clips.First().Swap)) is { } other)
                throw file.Wrong(Line(other), $"Another picture is called '{clips.Key}' already.");
        // A picture to mend has masks, whose own colour is never seen.
        if (scene.Mode is null && scene.Clips.Find(IsWhite) is { } white)
            throw file.Wrong(Line(white), "Without a drawing it is a white rectangle: give it a colour, or #FFFFFF00 where it is not to be seen.");
        return scene;

        static bool IsWhite(SceneClip clip) => clip.Draw is null && clip.Color.StartsWith("#FFFFFF", StringComparison.Ordinal) && !clip.Color.EndsWith("00", StringComparison.Ordinal);
        int Line(SceneClip clip) => Array.FindIndex(file.Lines, line => line.Contains($"{{\"id\": {clip.Id},")) + 1;
    }
}

/// <summary>A part of the picture, without some of its clips.</summary>
sealed record ScenePart(float X, float Y, float Width)
{
    public int[] Without { get; init; } = [];
}

/// <summary>A drawing in its place. <see cref="Shadow"/>: soft, floor, wall, or none.</summary>
record SceneThing(float X, float Y, float Width, float Height, float Rotate, string Shadow)
{
    public string? Draw { get; init; }
    public string? State { get; init; }
    public string? Swap { get; init; }
    public bool Flip { get; init; }
    public float Alpha { get; init; } = 1;
}

sealed record SceneClip(
    int Id, string Clip, float X, float Y, float Width, float Height, float Rotate, string Shadow,
    float[] Pivot, int Layer, int Parent, bool Active, bool Tap, string Color, JsonArray ClipAnimations)
    : SceneThing(X, Y, Width, Height, Rotate, Shadow)
{
    public string? Drawing { get => Draw; init => Draw = value; }
    public string? Figure { get; init; }
    public string? Object { get; init; }
    public int Page { get; init; }
    public float[] Scale { get; init; } = [1, 1];

    /// <summary>Part of what the scene stands on: it gets the scene's light.</summary>
    public bool Ground { get; init; }
}

sealed record ScenePage(int Id, int Width, int Height, string Background, float[] Pos, float Scale, float Alpha, bool Active, List<SceneThing> Decor);

sealed record SceneGround(int Id, string Name, int Width, int Height, string? Background, List<SceneThing> Decor)
{
    /// <summary>The background goes on round the scene, so that it fills a screen of any shape.</summary>
    public SKRect Painted
    {
        get
        {
            if (Background is null) return SKRect.Create(Width, Height);
            var (beside, above) = (Math.Max(0, (1440 - Width) / 2), Math.Max(0, (2520 - Height) / 2));
            return new(-beside, -above, Width + beside, Height + above);
        }
    }
}

/// <summary>A drawing with joints. A motion: for each joint, seconds and degrees clockwise.</summary>
sealed record SceneFigure(string Drawing, Dictionary<string, SkeletonMotion> Motions);
