namespace Peekarium;

/// <summary>Stars pop up round a place and go again, until it is hidden.</summary>
public sealed class TwinkleAnim() : SteadyAnim("TwinkleAnim", "star", 64)
{
    float BoomRadius;

    public void Init(int type, int itemNum, float radius)
    {
        BoomRadius = radius;
        Prepare(itemNum);
    }

    public void Show(Vector2 worldPosition)
    {
        Position = new(worldPosition, 0);
        Begin();
    }

    protected override void Launch()
    {
        var item = FreeItem();
        item.AnchoredPosition = InCircle() * BoomRadius;
        item.Scale = default;
        var spin = Spin(item, 0.6f);
        Play(item.ScaleTo(new Vector3(1.1f, 1.1f, 0), 0.7f).Ease(Ease.Linear).Loop(2, Loop.BackAndForth).Then(() =>
        {
            spin.Kill();
            item.Active = false;
        }));
    }
}
