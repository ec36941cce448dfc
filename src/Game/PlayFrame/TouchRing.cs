namespace Peekarium;

/// <summary>A ring that opens where a finger comes down, so that no touch is without an answer.</summary>
public sealed class TouchRing() : Node("TouchRing")
{
    const float Radius = 60, Seconds = 0.35f;

    Tween? motion;
    float way = 1;

    public void Show(Vector2 at)
    {
        ScreenPosition = at;
        motion?.Kill();
        motion = this.Count(0, 1, Seconds, Open);
        Open(0);
    }

    void Open(float way)
    {
        this.way = way;
        Changed();
    }

    protected override bool Draws => way < 1;

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        using var paint = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 10 * (1 - way), ColorF = new(1, 1, 1, 0.75f * alpha * (1 - way)) };
        canvas.DrawCircle(0, 0, Radius * (0.35f + 0.65f * way), paint);
    }
}
