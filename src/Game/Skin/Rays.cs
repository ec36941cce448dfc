namespace Peekarium;

/// <summary>Rays of light that turn behind something that was won and fade with their way.</summary>
/// <remarks>Plain pieces, one dimmer than the other: a picture or a gradient of this size could not turn sixty times a second.</remarks>
public sealed class Rays : Node, IStep
{
    const int Count = 12, Pieces = 20;
    const float Reach = 1250, DegreesPerSecond = 12, Brightest = 0.42f;

    readonly SKPath[] rings = new SKPath[Pieces];
    readonly SKPaint paint = new() { IsAntialias = true };
    readonly SKColor colour;

    public Rays(string name, Hue hue) : base(name)
    {
        colour = hue.Light;
        for (var ring = 0; ring < Pieces; ring++)
        {
            using var builder = new SKPathBuilder();
            for (var i = 0; i < Count; i++) builder.AddPoly([On(i, ring), On(i, ring + 1), On(i + 0.5f, ring + 1), On(i + 0.5f, ring)], true);
            rings[ring] = builder.Detach();
        }

        static SKPoint On(float ray, int ring) => new(Reach * ring / Pieces * MathF.Cos(MathF.Tau * ray / Count), Reach * ring / Pieces * MathF.Sin(MathF.Tau * ray / Count));
    }

    public void Step(float seconds) => Rotation = new(0, 0, Rotation.Z + seconds * DegreesPerSecond);

    protected override bool Draws => true;

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        for (var ring = 0; ring < Pieces; ring++)
        {
            paint.Color = colour.WithAlpha((byte)(255 * alpha * Brightest * (1 - ring / (float)Pieces)));
            canvas.DrawPath(rings[ring], paint);
        }
    }
}
