namespace Peekarium;

/// <summary>Stars burst out from a place and fade.</summary>
public sealed class BoomAnim() : EffectAnim("BoomAnim", "star", 72)
{
    float BoomRadius = 100;

    public void Init(int type, int itemNum, float radius)
    {
        BoomRadius = radius;
        Prepare(itemNum);
    }

    public void Show(Vector2 worldPosition, Action? completeAction)
    {
        Position = new(worldPosition, 0);
        CanShow = false;
        var way = 1;
        foreach (var item in itemList)
        {
            item.LocalPosition = item.Rotation = default;
            item.Scale = new(Between(0.6f, 1.1f));
            (item.Active, item.Alpha) = (true, 1);
            var direction = InCircle();
            direction = direction == Vector2.Zero ? Vector2.UnitY : Vector2.Normalize(direction);
            Spin(item, way * -180, 0.4f);
            Play(item.MoveTo(direction * BoomRadius, 0.6f).Ease(Ease.OutQuad));
            Play(item.FadeTo(0, 0.6f).Ease(Ease.InQuad).Then(() => Hide(completeAction)));
            way = -way;
        }
    }
}
