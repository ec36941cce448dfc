namespace Peekarium;

/// <summary>A motion that belongs to a clip. Results name it by its <see cref="animID"/> on the clip's trigger.</summary>
public abstract class BaseAnimation_Trigger : IJsonRecord
{
    public int animID;
    /// <summary>How often it plays: -1 without end.</summary>
    public int loops = -1;
    /// <summary>Begins by itself.</summary>
    public bool autoPlay;
    /// <summary>At its end the clip is as it was at the start.</summary>
    public bool autoKill;

    /// <summary>Its kind in the level file.</summary>
    public abstract int animType { get; }

    /// <summary>From the start of a play to its end, pauses included.</summary>
    public bool onPlayMode { get; protected set; }

    /// <summary>The trigger that appears when this play has come to its end.</summary>
    public int callItemID;

    /// <summary>Something began it, and it comes to an end by itself.</summary>
    public bool Ends => onPlayMode && !autoPlay && Finite;
    protected virtual bool Finite => loops > 0;

    protected Image Clip { get; private set; } = null!;
    protected Tween? seq;

    /// <summary>The animation that an entry of the level file describes, or none for an unknown kind.</summary>
    public static BaseAnimation_Trigger? Make(JsonMembers entry)
    {
        var type = 0;
        entry.Int(ref type, "animType");
        return Of(type);
    }

    /// <summary>A new one of a kind, or none.</summary>
    public static BaseAnimation_Trigger? Of(int animType) => animType switch
    {
        0 => new DoMove_Trigger(),
        1 => new DoRotate_Trigger(),
        2 => new DoScale_Trigger(),
        3 => new DOColor_Trigger(),
        4 => new DoFrameAnim_Trigger(),
        5 => new DoPath_Trigger(),
        6 => new DoAnim_Trigger(),
        _ => null,
    };

    public virtual JsonMembers Members(JsonMembers json)
    {
        var type = animType;
        return json.Int(ref type, "animType").Int(ref animID).Bool(ref autoPlay).Bool(ref autoKill);
    }

    /// <summary>Takes what it needs of the level's pictures and texts.</summary>
    public virtual void Load(ITriggerScene scene) { }

    /// <summary>Joins the clip as it stands now; that is where the animation starts.</summary>
    public virtual void SetClipAnimation(Image clip, DecodeClipData? saved = null)
    {
        Clip = clip;
        if (saved?.animInfos.Find(info => info.animID == animID) is { } info) autoPlay = info.autoPlay;
        Begin();
        if (autoPlay) PlayAnimation(null);
    }

    protected virtual void Begin() { }

    /// <summary>Plays, then calls the action; a call while it plays is lost.</summary>
    public abstract void PlayAnimation(Action? action);

    /// <summary>Plays a figure's motion so many times.</summary>
    public virtual void PlayAnimation(string name, int loop) { }

    /// <summary>Ends at once, and the clip is as it was at the start.</summary>
    public abstract void StopAnimation();

    public virtual void PauseAnimation() => seq?.Pause();
    public virtual void ResumeAnimation() => seq?.Resume();

    /// <summary>Ends where it is; what was to follow does not.</summary>
    public void KillAnimation()
    {
        onPlayMode = false;
        seq?.Kill();
    }

    /// <summary>What the clip is now becomes the animation's end.</summary>
    public virtual void RestartValue() { }

    /// <summary>Keeps the start in place of what the clip is now.</summary>
    public virtual void SaveStart(DecodeClipData data) { }

    /// <summary>Keeps the end that the clip is on its way to.</summary>
    public virtual void SaveEnd(DecodeClipData data) { }
}
