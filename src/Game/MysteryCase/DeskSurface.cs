namespace Peekarium;

/// <summary>The top of an old desk.</summary>
public sealed record DeskSurface : Surface
{
    public override int Margin => 0;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        canvas.Clear(SKColor.Parse("#7B4B4A"));
        using var paint = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 5, Color = SKColor.Parse("#5E3540") };
        for (var x = 0f; x < size.Width; x += 216) canvas.DrawLine(x, 0, x, size.Height, paint);
        paint.StrokeWidth = 4;
        paint.Color = SKColor.Parse("#8B5853");
        for (var i = 0; i < 40; i++)
        {
            var (x, y) = (i * 97 % size.Width, i * 331 % size.Height);
            canvas.DrawLine(x, y, x, y + 120, paint);
        }
        using var light = SKShader.CreateRadialGradient(new(size.Width / 2, size.Height * 0.42f), size.Height * 0.62f,
            [SKColor.Parse("#FFD9A0").WithAlpha(90), SKColor.Parse("#2B1830").WithAlpha(150)], SKShaderTileMode.Clamp);
        using var glow = new SKPaint { Shader = light };
        canvas.DrawRect(SKRect.Create(size), glow);
    }
}
