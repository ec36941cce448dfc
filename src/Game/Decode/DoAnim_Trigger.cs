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

    Action? thisAct;

    public override int animType => 6;

    public override void Members(JsonMembers json)
    {
        base.Members(json);
        json.Real("startDelayTime", ref startDelayTime);
        json.Real("endDelayTime", ref endDelayTime);
        json.Int("loops", ref loops);
        json.Text("configNum", ref configNum);
        json.Text("animationRes", ref animationRes);
        json.Text("animationName", ref animationName);
    }

    // The saved scene does not say whether a figure moves.
    public override void SetClipAnimation(Image clip, DecodeClipData? saved = null) => base.SetClipAnimation(clip, null);

    public override void PlayAnimation(Action? action)
    {
        if (onPlayMode) return;
        onPlayMode = true;
        thisAct = action;
    }

    public override void StopAnimation() => onPlayMode = false;
}
