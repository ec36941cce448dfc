namespace Peekarium;

/// <summary>A jointed figure that stands on the clip and plays one of its motions.</summary>
public sealed class DoAnim_Trigger : BaseAnimation_Trigger
{
    public float startDelayTime, endDelayTime;
    /// <summary>Where the editors find the figure's data.</summary>
    public string configNum = "";
    /// <summary>The name of the figure's data in the level.</summary>
    public string animationRes = "";
    public string animationName = "";

    Skeleton? skeleton;
    Figure? armature;
    Action? thisAct;

    public override int animType => 6;

    // Another motion of the figure may have taken its place.
    protected override bool Finite => base.Finite && armature is { Playing: true } && armature.Motion == animationName;

    public override JsonMembers Members(JsonMembers json) => base.Members(json)
        .Real(ref startDelayTime).Real(ref endDelayTime).Int(ref loops).Text(ref configNum).Text(ref animationRes).Text(ref animationName);

    public override void Load(ITriggerScene scene) =>
        skeleton = Skeleton.Read(scene.GetText(animationRes + "_ske"), scene.GetText(animationRes + "_tex"), scene.GetSprite(animationRes + "_tex"));

    // The saved scene does not say whether a figure moves.
    public override void SetClipAnimation(Image clip, DecodeClipData? saved = null) => base.SetClipAnimation(clip);

    // All motions of a clip belong to one figure.
    protected override void Begin()
    {
        armature = Clip.Find<Figure>("Armature");
        if (armature is null && skeleton is not null) armature = Clip.Add(new Figure("Armature", skeleton) { Size = Clip.Size });
        if (armature is not null) armature.Completed += Complete;
    }

    public override void PlayAnimation(Action? action)
    {
        if (onPlayMode) return;
        (onPlayMode, thisAct) = (true, action);
        armature?.Play(animationName, loops);
    }

    /// <summary>Plays its own motion, whatever the name.</summary>
    public override void PlayAnimation(string name, int loop) => armature?.Play(animationName, loop);

    void Complete(string motion)
    {
        if (motion != animationName) return;
        if (autoKill) StopAnimation();
        else onPlayMode = false;
        thisAct?.Invoke();
    }

    public override void StopAnimation()
    {
        onPlayMode = false;
        armature?.ShowAtShare(animationName, 0);
    }
}
