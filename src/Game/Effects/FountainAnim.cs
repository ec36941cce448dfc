namespace Peekarium;

/// <summary>Coins or flowers rise and sway, until it is hidden.</summary>
public sealed class FountainAnim() : EffectAnim("FountainAnim", "coin", 60), IStep
{
    const float originScale = 1.3f, animDuration = 1.8f, roateDuration = 0.8f, interval = 0.15f;

    float Radius, timer;
    bool show;
    int rote = 1, change = 1;

    /// <param name="type">2 for flowers, else coins.</param>
    public void Init(int type, int itemNum, float radius)
    {
        Radius = radius;
        Prepare(itemNum, type == 2 ? "flower" : "coin");
    }

    /// <summary>A place in its parent.</summary>
    public void Show(Vector2 position)
    {
        LocalPosition = new(position, 0);
        (CanShow, show) = (false, true);
    }

    public void Step(float seconds)
    {
        if (!show) return;
        timer += seconds;
        if (timer <= interval) return;
        timer = 0;
        change = -change;
        Launch(change < 0 ? 1 : -1);
    }

    void Launch(int toward)
    {
        var item = FreeItem();
        item.AnchoredPosition = new(-Between(20, Radius) * toward, 0);
        (item.Alpha, item.Scale) = (1, new(originScale));
        var spin = Spin(item, rote * -180, roateDuration);
        rote = -rote;
        Play(item.FadeTo(0.5f, animDuration).Ease(Ease.InQuad));
        Play(item.ScaleTo(new Vector3(0.7f, 0.7f, 0), animDuration).Ease(Ease.Linear));
        var sway = Play(item.MoveXTo(item.X + toward * 30, 0.7f).Ease(Ease.Linear).Loop(-1, Loop.BackAndForth));
        Play(item.MoveYTo(200, animDuration).Ease(Ease.Linear).Then(() =>
        {
            sway.Kill();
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
