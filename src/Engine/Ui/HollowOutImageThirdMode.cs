namespace Peekarium.Engine;

/// <summary>A cover that is moved and scaled with a picture while its hole stays over the parent's middle. It takes presses inside its target only, or everywhere without one.</summary>
public sealed class HollowOutImageThirdMode : HollowOutImage
{
    public HollowOutImageThirdMode(string name) : base(name) => size = new(1044, 570);

    public override bool HitTest(Vector2 point) => Contains(point) && (!targetRect.Alive() || targetRect.Contains(point));

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        origin = -AnchoredPosition / new Vector2(Scale.X, Scale.Y);
        base.Draw(canvas, alpha);
    }
}
