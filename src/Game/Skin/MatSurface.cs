namespace Peekarium;

/// <summary>A calm cloth that things lie on: light in its middle, without a pattern that could be taken for one of them.</summary>
public sealed record MatSurface(Hue Hue) : Surface
{
    public override int Margin => 0;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        using var light = SKShader.CreateRadialGradient(new(size.Width / 2, size.Height * 0.45f), size.Height * 0.7f,
            [Palette.Mix(Hue.Light, SKColors.White, 0.25f), Hue.Light, Palette.Mix(Hue.Light, Hue.Base, 0.6f)], [0, 0.5f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = light };
        canvas.DrawRect(SKRect.Create(size), paint);
    }
}
