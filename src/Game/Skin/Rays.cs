namespace Peekarium;

/// <summary>Rays of light that turn behind something that was won. Plain triangles: a picture of this size could not turn sixty times a second.</summary>
public sealed class Rays : Node, IStep
{
    const int Count = 12;
    const float Reach = 2300, DegreesPerSecond = 12;

    readonly SKPath fan;
    readonly SKPaint paint = new() { IsAntialias = true };
    readonly SKColor colour;

    public Rays(string name, Hue hue) : base(name)
    {
        colour = hue.Light;
        using var builder = new SKPathBuilder();
        for (var i = 0; i < Count; i++) builder.AddPoly([default, On(i), On(i + 0.5f)], true);
        fan = builder.Detach();

        static SKPoint On(float ray) => new(Reach * MathF.Cos(MathF.Tau * ray / Count), Reach * MathF.Sin(MathF.Tau * ray / Count));
    }

    public void Step(float seconds) => Rotation = new(0, 0, Rotation.Z + seconds * DegreesPerSecond);

    protected override bool Draws => true;

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        paint.Color = colour.WithAlpha((byte)(64 * alpha));
        canvas.DrawPath(fan, paint);
    }
}
