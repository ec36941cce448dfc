namespace Peekarium;

/// <summary>A warm light behind the one thing to take or to press. It breathes.</summary>
public sealed class Halo : Image
{
    public Halo(string name) : base(name) => (Surface, Hits) = (new HaloSurface(Palette.Yellow), false);

    /// <summary>Takes the place and size of what shall be seen first.</summary>
    public void Behind(Node thing) => (Size, Position) = (thing.Size, thing.Position);

    protected override void OnCreate() => this.FadeTo(0.6f, 0.8f).Ease(Ease.InOutSine).Loop(-1, Loop.BackAndForth);
}

public sealed record HaloSurface(Hue Hue) : Surface
{
    public override int Margin => 70;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        using var paint = new SKPaint { IsAntialias = true };
        foreach (var (reach, blur, colour) in new[] { (30f, 22f, Palette.Mix(Hue.Base, Palette.Orange.Base, 0.5f)), (12f, 6f, Hue.Light) })
        {
            using var filter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur);
            (paint.Color, paint.MaskFilter) = (colour, filter);
            canvas.DrawRoundRect(SKRect.Inflate(SKRect.Create(size), reach, reach), 44, 44, paint);
        }
    }
}
