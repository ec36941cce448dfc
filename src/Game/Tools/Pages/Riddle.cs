namespace Peekarium;

/// <summary>A riddle or a picture to mend as its page tells it.</summary>
public sealed partial class Riddle
{
    readonly Dictionary<string, RiddleThing> named = new(StringComparer.Ordinal);
    readonly Dictionary<int, RiddleThing> numbered = [];

    /// <summary>What the page holds that can't be meant: its line, 0 for the whole, and what to do.</summary>
    public readonly List<(int Line, string Text)> Mistakes = [];

    public string Name = "";

    /// <summary>A picture to mend: what it looks like stands above it.</summary>
    public bool ToMend;

    /// <summary>The part that the level's card shows, and the one for the photo after the win, if that is another.</summary>
    public RiddlePart? Card, End;
    public TheScrollInfo? Scroll;

    /// <summary>What things stand before: the whole scene, or several with lines of their own.</summary>
    public readonly List<RiddleScene> Scenes = [new()];
    public readonly List<RiddleThing> Things = [];
    public readonly Dictionary<string, (string Drawing, Dictionary<string, SkeletonMotion> Motions)> Figures = [];

    /// <summary>The goals in the order of their cards.</summary>
    public IEnumerable<string> Goals => Things.Where(static thing => thing.Goal > 0).OrderBy(static thing => thing.Goal).Select(static thing => thing.Name);

    public RiddleThing? Find(string name) => named.GetValueOrDefault(name);
    public RiddleThing Numbered(int number) => numbered.GetValueOrDefault(number) ?? Nobody;

    public void Put(RiddleThing thing)
    {
        Things.Add(thing);
        named.TryAdd(thing.Name, thing);
        numbered.TryAdd(thing.Number, thing);
    }

    static RiddleThing Nobody { get; } = new("nobody", 0, 0);

    /// <summary>The level as the game reads it: layer by layer, each thing where its author put it.</summary>
    public LevelFile Level() => new()
    {
        scrollInfo = Scroll,
        pages = [.. Scenes.Select(scene => new LevelPage
        {
            // What scrolls is a page on a larger ground.
            pageInfo = scene.Info ?? (Scroll is null ? null : new()),
            mainName = scene.Background is null ? null : scene.Name,
            mainWidth = scene.Painted.Width,
            mainHeight = scene.Painted.Height,
            clipInfos = [.. Things.Where(thing => thing.Scene == scene.Id).Select(static thing => thing.Clip).OrderBy(static clip => clip.layer)],
        })],
    };
}

/// <summary>A part of the picture, by its middle and its width, without some of its things.</summary>
public sealed class RiddlePart
{
    public float X, Y, Width;
    public int[] Without = [];
}

/// <summary>A background with what is painted into it.</summary>
public sealed class RiddleScene
{
    /// <summary>None where the scene is the whole level.</summary>
    public PageInfo? Info;
    public float Width, Height;
    public string? Background;
    public readonly List<RiddleThing> Things = [];

    public int Id => Info?.id ?? 0;

    /// <summary>Of its picture in the level.</summary>
    public string Name => Info is null ? "main" : $"main-{Id}";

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
