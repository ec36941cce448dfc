/*
 * Paints a vertical gradient over the whole surface and then three clouds on top. The clouds stand
 * at fixed places in canvas units, so they do not move or grow with the size.
 */
namespace Peekarium;

/// <summary>A fair sky over the museum's roof.</summary>
public sealed record SkySurface : Surface
{
    public override int Margin => 0;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        using var shader = SKShader.CreateLinearGradient(default, new(0, size.Height), [SKColor.Parse("#8FCDF2"), SKColor.Parse("#DDF3F4")], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        canvas.DrawRect(SKRect.Create(size), paint);
        (paint.Shader, paint.Color) = (null, SKColor.Parse("#F3FAFA"));
        Cloud(canvas, paint, 170, 250, 1);
        Cloud(canvas, paint, 820, 380, 0.8f);
        Cloud(canvas, paint, 560, 150, 0.6f);
    }

    static void Cloud(SKCanvas canvas, SKPaint paint, float x, float y, float scale)
    {
        // Save and Restore keep one cloud's shift and scale from adding to the next. At scale 0.6
        // the 220 wide base becomes 132.
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(scale);
        canvas.DrawRoundRect(-110, -44, 220, 62, 31, 31, paint);
        canvas.DrawCircle(-40, -48, 46, paint);
        canvas.DrawCircle(28, -60, 62, paint);
        canvas.Restore();
    }
}
