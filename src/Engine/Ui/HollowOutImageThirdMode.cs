namespace Peekarium.Engine;

/// <summary>A cover that is moved and scaled with a picture while its hole stays over the parent's middle. It takes presses inside its target only, or everywhere without one.</summary>
public sealed class HollowOutImageThirdMode(string name) : HollowOutImage(name)
{
    public override bool HitTest(Vector2 point) => targetRect is { Destroyed: false } target ? target.Contains(point) : Contains(point);

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        origin = -AnchoredPosition / new Vector2(Scale.X, Scale.Y);
        base.Draw(canvas, alpha);
    }
}
