namespace Peekarium;

/// <summary>Rays of light that turn behind something that was won and fade with their way.</summary>
/// <remarks>Plain pieces, one dimmer than the other: a picture or a gradient of this size could not turn sixty times a second.</remarks>
public sealed class Rays : Node, IStep
{
    const int Count = 12, Pieces = 20;
    const float Reach = 1250, DegreesPerSecond = 12, Brightest = 0.42f;

    // Each piece is a path of its own: a graphics card draws what is convex, of anything else the processor makes it a mask.
    readonly SKPath[,] pieces = new SKPath[Pieces, Count];
    readonly SKPaint paint = new() { IsAntialias = true };
    readonly SKColor colour;

    public Rays(string name, Hue hue) : base(name)
    {
        colour = hue.Light;
        for (var ring = 0; ring < Pieces; ring++)
        {
            for (var i = 0; i < Count; i++)
            {
                using var builder = new SKPathBuilder();
                builder.AddPoly([On(i, ring), On(i, ring + 1), On(i + 0.5f, ring + 1), On(i + 0.5f, ring)], true);
                pieces[ring, i] = builder.Detach();
            }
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
            for (var i = 0; i < Count; i++) canvas.DrawPath(pieces[ring, i], paint);
        }
    }
}
