namespace Peekarium;

/// <summary>A white frame; what it surrounds is seen through it.</summary>
public sealed record PictureFrameSurface(float Rim) : Surface
{
    const float Round = 34;

    public override int Margin => 24;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var box = SKRect.Create(size);
        var hole = SKRect.Inflate(box, -Rim, -Rim);
        using var inner = new SKRoundRect(hole, Round - Rim / 2);
        canvas.Save();
        canvas.ClipRoundRect(inner, SKClipOperation.Difference, antialias: true);
        canvas.Shadow(box, Round, 10, 0.25f);
        canvas.Raised(box, Round, Palette.White, 6);
        canvas.Restore();
        canvas.Hollow(hole, Round - Rim / 2, 8, 0.18f);
        canvas.Line(hole, Round - Rim / 2, 4);
    }
}
