namespace Peekarium;

/// <summary>Stars pop up round a place and go again, until it is hidden.</summary>
public sealed class TwinkleAnim() : EffectAnim("TwinkleAnim", "star", 64), IStep
{
    const float interval = 0.15f;

    float BoomRadius, timer;
    bool show;
    int rote = 1;

    public void Init(int type, int itemNum, float radius)
    {
        BoomRadius = radius;
        Prepare(itemNum);
    }

    public void Show(Vector2 worldPosition)
    {
        Position = new(worldPosition, 0);
        (CanShow, show) = (false, true);
    }

    public void Step(float seconds)
    {
        if (!show) return;
        timer += seconds;
        if (timer <= interval) return;
        timer = 0;
        var item = FreeItem();
        item.AnchoredPosition = InCircle() * BoomRadius;
        item.Scale = default;
        var spin = Spin(item, rote * -180, 0.6f);
        rote = -rote;
        Play(item.ScaleTo(new Vector3(1.1f, 1.1f, 0), 0.7f).Ease(Ease.Linear).Loop(2, Loop.BackAndForth).Then(() =>
        {
            spin.Kill();
            item.Active = false;
        }));
    }

    public override void Hide(Action? completeAction)
    {
        show = false;
        LocalPosition = default;
        base.Hide(completeAction);
    }
}
