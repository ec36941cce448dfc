namespace Peekarium;

/// <summary>The magnifier over a level: it darkens the screen but for a hole that closes in on a goal, and only the goal can be tapped.</summary>
public sealed class GlassToolShowingItem : Node, ILateStep
{
    static readonly Color dark = new(0, 0, 0, 0.7f);

    readonly HollowOutImage hollowImg;

    public GlassToolShowingItem() : base("GlassToolShowingItem")
    {
        Stretch();
        Active = false;
        hollowImg = Add(new HollowOutImage("hollowImg") { Tint = dark, Softness = 12 });
        hollowImg.Stretch();
    }

    /// <param name="targetPos">From the middle of the screen.</param>
    /// <param name="targetRect">What can be tapped. The hole stays on it.</param>
    public void Show(Vector2 targetPos, float startRadius, float endRadius, float duration, Node targetRect)
    {
        ToFront();
        hollowImg.SetTarget(targetPos, startRadius, endRadius, duration, targetRect, null);
        Active = true;
    }

    public void LateStep(float seconds)
    {
        if (hollowImg.targetRect is { Destroyed: false } target) hollowImg.origin = hollowImg.ScreenToLocal(target.Middle);
    }

    /// <summary>The next use makes another.</summary>
    public void Hide() => Destroy();
}
