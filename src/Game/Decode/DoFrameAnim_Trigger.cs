namespace Peekarium;

/// <summary>Changes the clip's picture, one frame after another.</summary>
public sealed class DoFrameAnim_Trigger : BaseAnimation_Trigger
{
    const float Shortest = 0.04f;

    public float interval = 1, startDelayTime, endDelayTime;
    /// <summary>The frames' pictures by name.</summary>
    public string[] sprites = [];

    Sprite?[] spriteAtlas = [];
    Sprite? startSprite;
    Action? tempAct;
    bool play, startFrame = true;
    float timer;
    int index, runCount;

    public override int animType => 4;

    public override void Members(JsonMembers json)
    {
        base.Members(json);
        json.Real("interval", ref interval);
        json.Real("startDelayTime", ref startDelayTime);
        json.Real("endDelayTime", ref endDelayTime);
        json.Int("loops", ref loops);
        if (!json.Reading && sprites.Length < 2) json.Null("sprites");
        else json.Texts("sprites", ref sprites);
    }

    protected override void Begin()
    {
        startSprite = Clip.Sprite;
        spriteAtlas = [.. sprites.Select(Clip.Scene.GetSprite)];
    }

    public override void PlayAnimation(Action? action)
    {
        if (onPlayMode) return;
        (onPlayMode, play, startFrame, tempAct) = (true, true, true, action);
        (index, runCount, timer) = (0, 0, interval);
        interval = Math.Max(interval, Shortest);
        startSprite = Clip.Sprite;
    }

    /// <summary>A frame of the game passes while the clip is shown.</summary>
    public void Step(float seconds)
    {
        if (!play || spriteAtlas.Length < 2) return;
        timer += seconds;
        var hold = index == spriteAtlas.Length - 1 ? endDelayTime + startDelayTime : index == 0 && startFrame ? startDelayTime : 0;
        if (timer < interval + hold) return;
        if (index == 0) startFrame = false;
        Advance();
    }

    void Advance()
    {
        timer = 0;
        index = (index + 1) % spriteAtlas.Length;
        if (index == 0 && ++runCount == loops) StopAnimation();
        else Clip.Sprite = spriteAtlas[index];
    }

    // What follows is called at each stop, also at one that comes early.
    public override void StopAnimation()
    {
        tempAct?.Invoke();
        onPlayMode = play = false;
        if (autoKill) Clip.Sprite = startSprite;
    }

    public override void PauseAnimation() => play = false;
    public override void ResumeAnimation() => play = true;
    public override void RestartValue() => (sprites, spriteAtlas) = ([], []);
}
