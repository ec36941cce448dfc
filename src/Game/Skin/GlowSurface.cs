namespace Peekarium;

/// <summary>Light that falls on something from the front.</summary>
public sealed record GlowSurface(Hue Hue) : Surface
{
    public override int Margin => 0;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        canvas.Scale(1, size.Height / size.Width);
        using var shader = SKShader.CreateRadialGradient(new(size.Width / 2, size.Width / 2), size.Width / 2,
            [Hue.Light.WithAlpha(220), Hue.Base.WithAlpha(110), Hue.Base.WithAlpha(0)], [0, 0.45f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawRect(0, 0, size.Width, size.Width, paint);
    }
}
