namespace Peekarium;

/// <summary>Coins or flowers rise and sway, until it is hidden.</summary>
public sealed class FountainAnim() : SteadyAnim("FountainAnim", "coin", 60)
{
    const float originScale = 1.3f, animDuration = 1.8f, roateDuration = 0.8f;

    float Radius;
    int toward = -1;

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
        Begin();
    }

    protected override void Launch()
    {
        toward = -toward;
        var item = FreeItem();
        item.AnchoredPosition = new(-Between(20, Radius) * toward, 0);
        (item.Alpha, item.Scale) = (1, new(originScale));
        var spin = Spin(item, roateDuration);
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
}
