namespace Peekarium;

/// <summary>A band of light that crosses what it lies on once, and is gone.</summary>
public sealed class Gleam : Node
{
    readonly Image band;
    readonly float seconds;

    public Gleam(Vector2 size, float seconds = 0.5f) : base("gleam")
    {
        (Size, Clips, this.seconds) = (size, true, seconds);
        Add(band = new Image("band") { Surface = new GleamSurface(), Size = new(size.X * 0.5f, size.X + size.Y), Rotation = new(0, 0, -24), X = -size.X, Hits = false });
    }

    protected override void OnCreate() => band.MoveXTo(Width, seconds).Ease(Ease.InOutSine).Then(Destroy);
}

public sealed record GleamSurface : Surface
{
    public override int Margin => 0;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var (none, light) = (SKColors.White.WithAlpha(0), SKColors.White.WithAlpha(190));
        using var shader = SKShader.CreateLinearGradient(default, new(size.Width, 0), [none, light, light, none], [0, 0.4f, 0.55f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawRect(SKRect.Create(size), paint);
    }
}
