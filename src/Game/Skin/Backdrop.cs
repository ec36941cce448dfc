namespace Peekarium;

/// <summary>What a window of its own stands on, from edge to edge; it keeps touches from whatever lies behind.</summary>
public sealed class Backdrop : Blocker
{
    public Backdrop(Surface surface) : base("bg") => (Surface, Tint) = (surface, Color.White);
    public Backdrop(string picture) : base("bg") => (Sprite, Tint) = (Resources.Sprite(picture), Color.White);

    // A picture is cut to the screen's shape, never stretched.
    protected override void Draw(SKCanvas canvas, float alpha)
    {
        if (Sprite is not { } picture)
        {
            base.Draw(canvas, alpha);
            return;
        }
        var size = picture.Size * MathF.Max(Width / picture.Size.X, Height / picture.Size.Y);
        canvas.Save();
        canvas.ClipRect(new(0, 0, Width, Height));
        canvas.Translate((Width - size.X) / 2, (Height - size.Y) / 2);
        picture.Draw(canvas, size, Stage!.Paint(alpha));
        canvas.Restore();
    }
}

/// <summary>Rays from a warm middle, with the small stars of the game's wallpaper: for great moments.</summary>
public sealed record StageSurface(Hue Hue, float Middle = 0.42f) : Surface
{
    const int Rays = 14;

    public override int Margin => 0;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var middle = new SKPoint(size.Width / 2, size.Height * Middle);
        var reach = size.Height * 0.72f;
        using var ground = SKShader.CreateRadialGradient(middle, reach,
            [Palette.Mix(Hue.Light, Hue.Base, 0.55f), Hue.Base, Palette.Mix(Hue.Shade, Palette.Dark.Base, 0.35f)], [0, 0.35f, 1], SKShaderTileMode.Clamp);
        using var light = SKShader.CreateRadialGradient(middle, reach, [SKColors.White.WithAlpha(60), SKColors.White.WithAlpha(8)], null, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = ground };
        canvas.DrawRect(SKRect.Create(size), paint);
        paint.Shader = light;
        for (var i = 0; i < Rays; i++)
        {
            using var builder = new SKPathBuilder();
            builder.AddPoly([middle, On(i - 0.25f), On(i + 0.25f)], true);
            using var ray = builder.Detach();
            canvas.DrawPath(ray, paint);
        }
        paint.Shader = null;
        var chance = new Random(3);
        for (var i = 0; i < 46; i++)
        {
            paint.Color = SKColors.White.WithAlpha((byte)(30 + chance.Next(60)));
            canvas.DrawCircle(chance.NextSingle() * size.Width, chance.NextSingle() * size.Height, 3 + chance.NextSingle() * 7, paint);
        }

        SKPoint On(float ray)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * ray / Rays);
            return new(middle.X + sin * size.Height, middle.Y - cos * size.Height);
        }
    }
}
