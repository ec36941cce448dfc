namespace Peekarium;

public enum Shade { None, Soft, Floor, Wall }

/// <summary>A thing of a riddle as its author tells it: the clip of the level file, and how it is drawn.</summary>
public sealed class RiddleThing(string name, int number, int line)
{
    public const float Small = 20;
    public static readonly Vector2 Away = new(0, 640);

    public string Name { get; private set; } = name;
    public int Line { get; } = line;
    public LevelClip Clip { get; private set; } = new() { width = Small, height = Small, layer = Unsaid, triggerInfo = new() { id = number } };

    /// <summary>The drawing of its own name, unless another is told; none for what is unseen.</summary>
    public string? Drawing, State, Swap, Figure;
    public bool Mirrored, Ground;

    /// <summary>Whether it takes touches, where that doesn't follow from what it answers.</summary>
    public bool? Touched;

    /// <summary>It only wiggles when it is touched.</summary>
    public bool Wiggles;
    public Shade Shadow = Shade.Soft;
    public Vector2 Middle = Away;
    public int Scene;

    /// <summary>The place of a goal's card; 0 where it has none.</summary>
    public int Goal;

    /// <summary>Those of whom one is seen at a time, this one among them.</summary>
    public RiddleThing[]? Set;

    public List<(string? Name, string Told, BaseAnimation_Trigger Motion)> Motions { get; private set; } = [];

    const int Unsaid = -1;

    public TriggerInfo Trigger => Clip.triggerInfo!;
    public int Number => Trigger.id;

    /// <summary>What its picture is made of, but for the size.</summary>
    public (string? Drawing, string? State, string? Swap, bool Mirrored, bool Ground, Shade Shadow) Looks
    {
        get => (Drawing, State, Swap, Mirrored, Ground, Shadow);
        set => (Drawing, State, Swap, Mirrored, Ground, Shadow) = value;
    }

    public bool Seen => Drawing is not null;

    /// <summary>From its middle to the point that it turns round.</summary>
    public Vector2 Pivot => (Clip.pivot - new Vector2(0.5f)) * new Vector2(Clip.width, Clip.height);

    public Color UsualColour => Seen ? Color.White : Color.Clear;
    public Shade UsualShadow => Seen ? Shade.Soft : Shade.None;
    public int UsualLayer { get; set; } = 1;
    public int UsualScene { get; set; }

    /// <summary>What was not told becomes as usual.</summary>
    public void Settle(RiddleThing? on)
    {
        UsualLayer = on?.Clip.layer ?? 1;
        if (Clip.layer == Unsaid) Clip.layer = UsualLayer;
        (Clip.dx, Clip.dy) = (Middle.X + Pivot.X, Middle.Y + Pivot.Y);
    }

    /// <summary>It gets no drawing.</summary>
    public void Unseen() => (Drawing, Shadow, Clip.startColor) = (null, Shade.None, Color.Clear);

    /// <summary>This thing as it was mended, or a copy of it.</summary>
    public RiddleThing As(string name, LevelClip clip, int scene)
    {
        var thing = (RiddleThing)MemberwiseClone();
        (thing.Name, thing.Clip, thing.Scene) = (name, clip, scene);
        thing.Middle = new Vector2(clip.dx, clip.dy) - thing.Pivot;
        thing.Motions = clip.clipAnimations.ConvertAll(motion => (Motions.Find(known => known.Motion.animID == motion.animID).Name, "", motion));
        return thing;
    }

    /// <summary>The smaller it is, the more it wiggles: one sees it either way.</summary>
    public float Wiggle => Math.Clamp(MathF.Round(1300 / Math.Max(Clip.width, Clip.height)), 3, 10);
}
