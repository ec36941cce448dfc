namespace Peekarium;

/// <summary>Beats over an item to remind of it, and follows it.</summary>
public sealed class RemindItem : Image, IStep
{
    ItemBase? targetItem;
    bool onUsed;
    Tween? t, beat;

    public RemindItem() : base("RemindItem", "hand")
    {
        (Size, Hits, Active) = (new(150), false, false);
        Pivot = new(0.3f, 0.9f);
    }

    /// <summary>It is seen, if only on its way out.</summary>
    public bool OnUsed => onUsed || Active;

    public void StartRemind(ItemBase? targetItem)
    {
        if (targetItem is null) return;
        this.targetItem = targetItem;
        (onUsed, Active, Alpha) = (true, true, 0);
        Step(0);
        beat?.Kill();
        Scale = Vector3.One;
        beat = this.ScaleTo(0.8f, 0.4f).Ease(Ease.InOutSine).Loop(-1, Loop.BackAndForth);
        this.FadeTo(1, 0.2f);
    }

    public void Step(float seconds)
    {
        if (targetItem.Alive()) Position = new(targetItem.GetCenterWorldPosition(), 0);
    }

    public void FadeOutRemind(float delay)
    {
        if (t is not { Running: true }) t = After(delay, StopRemind);
    }

    public void StopRemind()
    {
        t?.Kill();
        onUsed = false;
        this.FadeTo(0, 0.2f).Then(() =>
        {
            if (!onUsed) Active = false;
        });
    }
}
