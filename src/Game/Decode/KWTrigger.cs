namespace Peekarium;

/// <summary>A clip of a scene: a picture with a small machine that waits for gestures and happenings and answers them.</summary>
/// <remarks>
/// To build one: make it, put it under its layer or parent, let it <see cref="CheckAction_Creat"/>, then <see cref="SetClipAnimations"/>.
/// A picture to mend leaves out the second step.
/// </remarks>
public sealed partial class KWTrigger : PictureMask, IStep, IPress, IDrag
{
    readonly LevelClip clip;
    readonly TriggerInfo info;
    readonly DecodeClipData? saved;
    Node? home;

    /// <param name="saved">How the player left the clip; only a clip with a trigger of its own has a place there.</param>
    public KWTrigger(LevelClip clip, ITriggerScene scene, DecodeClipData? saved = null) : base(clip.clipName)
    {
        (this.clip, Scene, info) = (clip, scene, clip.triggerInfo ?? new());
        this.saved = saved = clip.triggerInfo is null ? null : saved;
        Cuts = false;
        Sprite = scene.GetSprite(clip.clipName);
        Size = new(clip.width, clip.height);
        Pivot = clip.pivot;
        AnchoredPosition = saved?.pos ?? new(clip.dx, clip.dy);
        Rotation = saved?.rot ?? clip.startRotate;
        Scale = saved?.scale ?? clip.startScale;
        Tint = saved?.color ?? clip.startColor;
        Hits = saved is null or { imgRaycast: 0 } ? clip.rayTar : saved.imgRaycast == 1;
        Active = saved?.active ?? clip.enable;
        stateValue = saved?.stateValue ?? 0;
        var sensors = Stage.Now.Sensors;
        foreach (var clause in info.clauses)
            foreach (var e in clause.events) e.FitTo(sensors);
        curentLogicID = saved?.logicID ?? 0;
    }

    public ITriggerScene Scene { get; }

    public int id => info.id;
    public bool goalItem => info.goalItem;
    public bool isTrueGoal => info.isTrueGoal;
    public bool unkownGoalItem => info.unkownGoalItem;
    public int goalItemLevel => info.goalItemLevel;

    /// <summary>Something here waits for two fingers.</summary>
    public bool Zooms => info.clauses.Exists(static clause => clause.events.Exists(static e =>
        e.Played is ActionType.DoubleFingerZoom or ActionType.DoubleFingerZoomPro || (e.Played is ActionType.MultiSlide && e.slideFingers > 1)));

    /// <summary>The goal item has been found: it never comes back.</summary>
    public bool found;

    /// <summary>The trigger's counter.</summary>
    public int stateValue;

    /// <summary>Runs once, at the next tap that counts.</summary>
    public Action? tempClickAction;

    /// <summary>In the order of the level file.</summary>
    public IReadOnlyList<BaseAnimation_Trigger> anims { get; private set; } = [];

    /// <summary>The clip's animations begin from where it stands now.</summary>
    public void SetClipAnimations()
    {
        home = Parent;
        anims = clip.clipAnimations;
        var left = (AnchoredPosition, Rotation, Scale, Tint);
        foreach (var anim in anims)
        {
            anim.Load(Scene);
            // What is reset is as the level has it, wherever it was when the player left.
            if (saved?.animInfos.Find(info => info.animID == anim.animID) is { autoPlay: false })
                (AnchoredPosition, Rotation, Scale, Tint) = (new(clip.dx, clip.dy), clip.startRotate, clip.startScale, clip.startColor);
            anim.SetClipAnimation(this, saved);
            (AnchoredPosition, Rotation, Scale, Tint) = left;
        }
    }

    /// <summary>What answers the clip's making answers now.</summary>
    public void EndCreate() => CheckAction_Creat();

    /// <summary>The clip as the player leaves it. One that moves by itself starts again from its start.</summary>
    public DecodeClipData GetClipData()
    {
        // A clip that was put on another is built in its old place again.
        var (place, turn, size) = home is null || Parent == home ? (AnchoredPosition, Rotation, Scale) : StandingIn(home);
        var data = new DecodeClipData
        {
            kwID = id,
            logicID = Math.Min(curentLogicID, info.clauses.Count),
            stateValue = stateValue,
            active = Active,
            imgRaycast = Hits ? 1 : 2,
            color = Tint,
            pos = place,
            rot = turn,
            scale = size,
            found = goalItem ? found : null,
        };
        foreach (var anim in anims)
        {
            var goesOn = anim.autoPlay && anim.onPlayMode;
            data.animInfos.Add(new() { animID = anim.animID, autoPlay = goesOn, callItemID = anim.Ends ? anim.callItemID : 0 });
            if (goesOn) anim.SaveStart(data);
            else if (anim.Ends) anim.SaveEnd(data);
        }
        return data;
    }
}
