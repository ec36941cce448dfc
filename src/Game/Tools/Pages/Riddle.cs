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
    public int Width, Height;
    public string? Background;

    /// <summary>The part that the level's card shows, and the one for the photo after the win, if that is another.</summary>
    public RiddlePart? Card, End;
    public TheScrollInfo? Scroll;
    public readonly List<RiddleScene> Rooms = [];
    public readonly List<RiddleThing> Painted = [], Things = [];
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

    /// <summary>What things stand before: the rooms, or the one scene.</summary>
    public IReadOnlyList<RiddleScene> Scenes => Rooms.Count > 0 ? Rooms : [Only];

    RiddleScene Only
    {
        get
        {
            var only = new RiddleScene { Width = Width, Height = Height, Background = Background };
            only.Things.AddRange(Painted);
            return only;
        }
    }

    /// <summary>The level as the game reads it: layer by layer, each thing where its author put it.</summary>
    public LevelFile Level()
    {
        return new()
        {
            scrollInfo = Scroll,
            pages = [.. Scenes.Select(room => new LevelPage
            {
                pageInfo = Rooms.Count > 0 ? room.Info : null,
                mainName = room.Background is null ? null : room.Name,
                mainWidth = room.Painted.Width,
                mainHeight = room.Painted.Height,
                clipInfos = [.. Things.Where(thing => thing.Scene == room.Info.id).Select(static thing => thing.Clip).OrderBy(static clip => clip.layer)],
            })],
        };
    }
}

/// <summary>A part of the picture, by its middle and its width, without some of its things.</summary>
public sealed class RiddlePart
{
    public float X, Y, Width;
    public int[] Without = [];
}

/// <summary>What things stand before: the whole scene, or one of several.</summary>
public sealed class RiddleScene
{
    public readonly PageInfo Info = new();
    public int Width, Height;
    public string? Background;
    public readonly List<RiddleThing> Things = [];

    /// <summary>Of its picture in the level.</summary>
    public string Name = "main";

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
