namespace Peekarium;

/// <summary>Lets a figure play a motion again and again, with a rest in between. It is first seen when it first plays.</summary>
public sealed class AutoPlaySkeletonAnimation(string name, Figure armature, string motion) : Node(name), IStep
{
    public float startDelay = 1, interval = 3;

    double nextPlayTime;

    protected override void OnEnable()
    {
        Stop();
        nextPlayTime = Stage!.Time + startDelay;
    }

    public void Step(float seconds)
    {
        if (Stage!.Time < nextPlayTime) return;
        nextPlayTime = Stage.Time + interval;
        armature.Active = true;
        armature.Play(motion);
    }

    /// <summary>Hides the figure until it plays next.</summary>
    public void Stop() => armature.Active = false;
}
