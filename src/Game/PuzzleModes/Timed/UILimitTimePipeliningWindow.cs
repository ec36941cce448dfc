/*
 * Sends clips along a path at a fixed speed and starts the waiting ones in turn. LoadImage reads
 * the path, Step moves the clips and picks the next to start, and PipeliningClip keeps its own
 * place on the way. MarkItem halts both movement and timer through pauseMove, until Found lets
 * them go on.
 */
namespace Peekarium;

/// <summary>The sushi belt: plates ride past from one curtain to the other.</summary>
public sealed class UILimitTimePipeliningWindow : LimitTimeGameWindow
{
    const float activeInterval = 2.6f;

    float nextActiveTime;
    int currentIndex;
    Vector2[] wayPoints = [];

    /// <summary>The magnifier has stopped the belt.</summary>
    bool pauseMove;

    public override string assetName => "03";
    public override string ModeName => "LimitTimePipe";

    protected override void LoadImage(Sprite?[] sprites, LevelTextureConfig config)
    {
        // The path is a flat list of x and y, so it needs an even number of values. MakeClip hands
        // this array to the clips, so it has to be filled before any is made.
        wayPoints = [.. (config.path ?? []).Chunk(2).Select(static point => new Vector2(point[0], point[1]))];
        (nextActiveTime, currentIndex, pauseMove) = (activeInterval, 3, false);
        base.LoadImage(sprites, config);
    }

    protected override SpriteClip MakeClip(ClipSiteInfo part, Sprite?[] sprites) => Put(new PipeliningClip(wayPoints, part.way), part, sprites.Named(part.name));

    public override void Step(float seconds)
    {
        base.Step(seconds);
        if (pauseMove || spriteClips.Count == 0) return;
        foreach (var clip in spriteClips) ((PipeliningClip)clip).Ride(seconds);
        nextActiveTime += seconds;
        // While the next clip is still running the time goes on adding up, so it starts in the
        // first step after it has come to rest.
        if (nextActiveTime < activeInterval || spriteClips[currentIndex] is not PipeliningClip { running: false } next) return;
        nextActiveTime = 0;
        next.StartRun();
        // Goes down and wraps round: with 8 clips the order is 3, 2, 1, 0, 7, 6.
        currentIndex = (currentIndex + spriteClips.Count - 1) % spriteClips.Count;
    }

    protected override void Found(SpriteClip clip)
    {
        pauseMove = false;
        clip.Parent!.Add(new FindItem()).Show(clip, null, clip);
    }

    public override ItemBase? FindOneItem() => Aim(spriteClips.Find(static clip => clip is PipeliningClip { completed: false, running: true }));

    protected override void MarkItem(ItemBase itemBase)
    {
        pauseMove = true;
        base.MarkItem(itemBase);
    }
}

/// <summary>A plate on the belt. At the end of its way it waits at the beginning.</summary>
public sealed class PipeliningClip(Vector2[] wayPoints, int way) : SpriteClip
{
    const float speed = 60, near = 5;

    /// <summary>
    /// With way 0 the clip waits for StartRun; a higher one is under way to that point, which has
    /// to exist in wayPoints.
    /// </summary>
    int _wayIndex = way;

    /// <summary>It is on its way.</summary>
    public bool running { get; private set; } = way > 0;

    public void StartRun() => (running, _wayIndex) = (true, 0);

    public void Ride(float seconds)
    {
        if (!running) return;
        var to = wayPoints[_wayIndex] - AnchoredPosition;
        if (to.Length() >= near)
        {
            // Cut to the distance left, so that a long step can't overshoot. The check against
            // near also keeps Normalize from a zero vector.
            AnchoredPosition += Vector2.Normalize(to) * MathF.Min(speed * seconds, to.Length());
            return;
        }
        AnchoredPosition = wayPoints[_wayIndex];
        if (++_wayIndex < wayPoints.Length) return;
        (running, _wayIndex, AnchoredPosition) = (false, 0, wayPoints[0]);
    }
}
