namespace Peekarium;

/// <summary>An effect that sends out one item after another, until it is hidden.</summary>
public abstract class SteadyAnim(string name, string picture, float itemSize) : EffectAnim(name, picture, itemSize), IStep
{
    const float interval = 0.15f;

    float timer;
    bool show;
    int rote = 1;

    protected void Begin() => (CanShow, show) = (false, true);

    public void Step(float seconds)
    {
        if (!show) return;
        timer += seconds;
        if (timer <= interval) return;
        timer = 0;
        Launch();
    }

    protected abstract void Launch();

    /// <summary>Every second one turns the other way.</summary>
    protected Tween Spin(Image item, float seconds)
    {
        rote = -rote;
        return Spin(item, rote * 180, seconds);
    }

    public override void Hide(Action? completeAction)
    {
        show = false;
        base.Hide(completeAction);
    }
}
