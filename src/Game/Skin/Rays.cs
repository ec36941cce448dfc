namespace Peekarium;

/// <summary>Rays of light that turn behind something that was won and fade with their way. Triangles, since a picture of this size could not turn sixty times a second.</summary>
public sealed class Rays : Node, IStep
{
    const int Count = 12;
    const float Reach = 1250, DegreesPerSecond = 12;

    readonly SKPath fan;
    readonly SKPaint paint = new() { IsAntialias = true };

    public Rays(string name, Hue hue) : base(name)
    {
        paint.Shader = SKShader.CreateRadialGradient(default, Reach, [hue.Light.WithAlpha(150), hue.Light.WithAlpha(60), hue.Light.WithAlpha(0)], [0, 0.5f, 1], SKShaderTileMode.Clamp);
        using var builder = new SKPathBuilder();
        for (var i = 0; i < Count; i++) builder.AddPoly([default, On(i), On(i + 0.5f)], true);
        fan = builder.Detach();

        static SKPoint On(float ray) => new(Reach * MathF.Cos(MathF.Tau * ray / Count), Reach * MathF.Sin(MathF.Tau * ray / Count));
    }

    public void Step(float seconds) => Rotation = new(0, 0, Rotation.Z + seconds * DegreesPerSecond);

    protected override bool Draws => true;

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        paint.Color = SKColors.White.WithAlpha((byte)(255 * alpha));
        canvas.DrawPath(fan, paint);
    }
}
