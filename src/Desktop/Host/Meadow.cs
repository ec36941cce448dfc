using Peekarium.Engine;
using SkiaSharp;

namespace Peekarium.Desktop;

/// <summary>A sunny meadow for a screen of any shape.</summary>
sealed record MeadowSurface : Surface
{
    const float Horizon = 250;   // below the middle

    public override int Margin => 0;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        using var paint = new SKPaint { IsAntialias = true };
        var ground = size.Height / 2 + Horizon;
        using (var sky = SKShader.CreateLinearGradient(new(0, 0), new(0, ground), [Palette.Blue.Light, Palette.Cream.Light], SKShaderTileMode.Clamp))
        {
            paint.Shader = sky;
            canvas.DrawRect(SKRect.Create(size), paint);
            paint.Shader = null;
        }

        Disc(0.2f, 0.34f, 165, Palette.Yellow.Light.WithAlpha(90));
        Disc(0.2f, 0.34f, 120, Palette.Yellow.Light);
        Cloud(0.72f, 0.26f, 1);
        Cloud(0.4f, 0.47f, 0.7f);
        Hill(0.8f, -190, 1.3f, Palette.Teal.Light);
        Hill(0.15f, -120, 1.2f, Palette.Green.Light);
        Hill(0.6f, 0, 2.6f, Palette.Green.Base);
        for (var i = 1; i <= 26; i++) Flower(size.Width * (i * 0.7549f % 1), ground + 200 + (size.Height - ground - 220) * (i * 0.5698f % 1), i);

        void Disc(float x, float y, float radius, SKColor color)
        {
            paint.Color = color;
            canvas.DrawCircle(size.Width * x, ground * y, radius, paint);
        }

        void Cloud(float x, float y, float scale)
        {
            paint.Color = SKColors.White;
            foreach (var (dx, dy, radius) in (ReadOnlySpan<(float, float, float)>)[(-90, 10, 50), (-25, -20, 72), (50, 0, 60), (105, 18, 40)])
                canvas.DrawCircle(size.Width * x + dx * scale, ground * y + dy * scale, radius * scale, paint);
        }

        void Hill(float x, float top, float wide, SKColor color)
        {
            paint.Color = color;
            canvas.DrawOval(size.Width * x, ground + top + 900, size.Width * wide / 2 + 200, 900, paint);
        }

        void Flower(float x, float y, int kind)
        {
            paint.Color = (kind % 3) switch { 0 => Palette.Pink.Light, 1 => Palette.Yellow.Light, _ => SKColors.White };
            for (var petal = 0; petal < 5; petal++)
            {
                var (sin, cos) = MathF.SinCos(petal * MathF.Tau / 5);
                canvas.DrawCircle(x + 11 * cos, y + 11 * sin, 8, paint);
            }
            paint.Color = Palette.Orange.Base;
            canvas.DrawCircle(x, y, 6, paint);
        }
    }
}

sealed record BushSurface : Surface
{
    public override void Draw(SKCanvas canvas, SKSize size)
    {
        using var paint = new SKPaint { IsAntialias = true };
        Leaves(8, 0, Palette.Ink);
        Leaves(0, 0, Palette.Green.Shade);
        Leaves(-22, -14, Palette.Green.Base);

        void Leaves(float grow, float up, SKColor color)
        {
            paint.Color = color;
            canvas.Save();
            canvas.ClipRect(new SKRect(-20, -20, size.Width + 20, size.Height + grow));
            foreach (var (x, y, radius) in (ReadOnlySpan<(float, float, float)>)[(0.18f, 0.8f, 72), (0.4f, 0.5f, 100), (0.67f, 0.56f, 92), (0.84f, 0.82f, 62), (0.5f, 1, 150)])
                canvas.DrawCircle(size.Width * x, size.Height * y + up, radius + grow, paint);
            canvas.Restore();
        }
    }
}
