namespace Peekarium;

/// <summary>A star that flies from one place to another and leaves a trail of small ones.</summary>
public sealed class MoveAnim : EffectAnim
{
    const float flyTime = 0.8f;

    readonly Image star;
    Routine? showCo;

    public MoveAnim() : base("MoveAnim", "star", 44) => star = Add(new Image("star", "star") { Size = new(84), Active = false });

    public void Init(int type, int itemNum) => Prepare(itemNum);

    /// <summary>World positions. The first action follows the arrival, the second the end of the trail.</summary>
    public void Show(Vector2 startPos, Func<Vector2> targetPos, Action? moveCompleteAction, Action? hideCompeleteAction)
    {
        CanShow = false;
        Position = new(startPos, 0);
        star.Active = true;
        Spin(star, -180, 0.4f);
        Play(this.Count(0, 1, flyTime, way => Position = new(Vector2.Lerp(startPos, targetPos(), way), 0)).Ease(Ease.Linear).Then(() =>
        {
            star.Active = false;
            moveCompleteAction?.Invoke();
        }));
        showCo = Run(Trail(hideCompeleteAction));
    }

    IEnumerator<Wait> Trail(Action? hideCompeleteAction)
    {
        var side = 1;
        foreach (var item in itemList.ToArray())
        {
            item.Rotation = default;
            item.Scale = new(Between(0.75f, 1.1f));
            item.SetParent(Parent!, keepWorld: true);
            (item.Active, item.Alpha) = (true, 1);
            Play(item.MoveTo(item.AnchoredPosition + new Vector2(side * 45, 45), 0.5f).Ease(Ease.Linear));
            side = -side;
            Spin(item, side * 180, 0.4f);
            yield return Wait.Seconds(flyTime / ItemNum);
            var fade = Play(item.FadeTo(0, 0.5f).Ease(Ease.InQuad));
            if (item == itemList[^1]) fade.Then(() => Hide(hideCompeleteAction));
        }
    }

    public override void Hide(Action? completeAction)
    {
        showCo?.Stop();
        foreach (var item in itemList) item.SetParent(this, keepWorld: false);
        star.Active = false;
        base.Hide(completeAction);
    }

    // What lies outside goes with it.
    protected override void OnDestroy()
    {
        foreach (var item in itemList) item.Destroy();
    }
}
