namespace Peekarium;

/// <summary>A twinkle on something new.</summary>
public sealed class Sparkle : Image
{
    public Sparkle(float size, float x, float y) : base("sparkle", "sparkle") => (Size, AnchoredPosition) = (new(size), new(x, y));

    protected override void OnCreate() => this.ScaleTo(0.5f, 0.5f + Width / 100).Ease(Ease.InOutSine).Loop(-1, Loop.BackAndForth);
}
