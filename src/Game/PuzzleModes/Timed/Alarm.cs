namespace Peekarium;

/// <summary>Red light from the edges of the screen, for when there is little time left.</summary>
public sealed class Alarm : Image
{
    public Alarm(string name) : base(name)
    {
        (Surface, Active) = (new AlarmSurface(), false);
        Stretch();
    }
}

public sealed record AlarmSurface : Surface
{
    public override int Margin => 0;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        canvas.Scale(size.Width, size.Height);
        using var light = SKShader.CreateRadialGradient(new(0.5f, 0.5f), 0.72f, [Palette.Red.Base.WithAlpha(0), Palette.Red.Base.WithAlpha(0), Palette.Red.Base.WithAlpha(230)], [0, 0.55f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = light };
        canvas.DrawRect(0, 0, 1, 1, paint);
    }
}
