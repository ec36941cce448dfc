namespace Peekarium;

/// <summary>A flash of light that widens and is gone.</summary>
public sealed class Flash : Image
{
    const float Seconds = 0.7f;

    public Flash(float size) : base("flash") => (Surface, Size, Scale, Hits) = (new FlashSurface(), new(size), new(0.5f, 0.5f, 1), false);

    protected override void OnCreate()
    {
        this.ScaleTo(1.2f, Seconds).Ease(Ease.OutCubic);
        this.FadeTo(0, Seconds).Ease(Ease.InQuart).Then(Destroy);
    }
}
