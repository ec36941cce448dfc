namespace Peekarium;

/// <summary>A board of cork.</summary>
public sealed record CorkSurface : Surface
{
    public override int Margin => 0;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        canvas.Clear(SKColor.Parse("#D8A873"));
        using var paint = new SKPaint { IsAntialias = true };
        var random = new Random(7);
        for (var i = 0; i < size.Width * size.Height / 900; i++)
        {
            paint.Color = SKColor.Parse(i % 3 == 0 ? "#E9C492" : i % 3 == 1 ? "#C08C57" : "#CB9A65").WithAlpha(190);
            canvas.DrawOval(random.NextSingle() * size.Width, random.NextSingle() * size.Height, 2 + 6 * random.NextSingle(), 2 + 3 * random.NextSingle(), paint);
        }
    }
}
