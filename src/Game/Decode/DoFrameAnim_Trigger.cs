namespace Peekarium;

/// <summary>Changes the clip's picture, one frame after another, while the clip is shown.</summary>
public sealed class DoFrameAnim_Trigger : BaseAnimation_Trigger
{
    const float Shortest = 0.04f;

    public float interval = 1, startDelayTime, endDelayTime;
    /// <summary>The frames' pictures by name.</summary>
    public string[] sprites = [];
    /// <summary>The frames; an empty one shows none.</summary>
    public Sprite?[] Frames = [];
    /// <summary>Each frame gives the clip its own size.</summary>
    public bool NaturalSizes;

    Tween? clock;
    Sprite? startSprite;
    Action? tempAct;
    bool startFrame;
    float timer;
    int index, runCount;

    public override int animType => 4;

    public override JsonMembers Members(JsonMembers json)
    {
        base.Members(json).Real(ref interval).Real(ref startDelayTime).Real(ref endDelayTime).Int(ref loops);
        return json.Reading || sprites.Length > 1 ? json.Texts(ref sprites) : json.Null("sprites");
    }

    public override void Load(ITriggerScene scene) => Frames = [.. sprites.Select(scene.GetSprite)];

    public override void PlayAnimation(Action? action)
    {
        if (onPlayMode) return;
        (onPlayMode, startFrame, tempAct) = (true, true, action);
        (index, runCount, timer) = (0, 0, interval);
        interval = Math.Max(interval, Shortest);
        startSprite = Clip.Sprite;
        clock?.Kill();
        if (Frames.Length > 1) clock = new Tween(Clip, 1, null, _ => Step()).Loop(-1);
    }

    void Step()
    {
        if (!Clip.ActiveInTree) return;
        timer += Stage.Now.FrameSeconds;
        var hold = index == Frames.Length - 1 ? endDelayTime + startDelayTime : index == 0 && startFrame ? startDelayTime : 0;
        if (timer < interval + hold - 1e-4f) return;
        startFrame = false;
        timer = 0;
        index = (index + 1) % Frames.Length;
        if (index == 0 && ++runCount >= loops && loops > 0) StopAnimation();
        else Show(Frames[index]);
    }

    void Show(Sprite? frame)
    {
        Clip.Sprite = frame;
        if (NaturalSizes) Clip.ToNaturalSize();
    }

    // What follows is called at each stop, also at one that comes early. The frames can be resumed.
    public override void StopAnimation()
    {
        tempAct?.Invoke();
        onPlayMode = false;
        clock?.Pause();
        if (autoKill) Clip.Sprite = startSprite;
    }

    public override void PauseAnimation() => clock?.Pause();
    public override void ResumeAnimation() => clock?.Resume();
    public override void RestartValue() => (sprites, Frames) = ([], []);
}
