namespace Peekarium;

/// <summary>A market stall: an awning over the page, and room for its keeper behind the counter.</summary>
public sealed class Stall : Node
{
    public const float Counter = 440;

    public Friend Keeper { get; }

    /// <param name="goods">Stand on the counter, half of them on each side of the keeper.</param>
    public Stall(string name, float width, float height, string keeper, params string[] goods) : base(name)
    {
        Size = new(width, height);
        var (top, page) = (height / 2, width - 36);
        Children =
        [
            new PopupFrame("frame", width, height),
            new Image("wall") { Surface = new StallSurface(), Size = new(page, Counter - 60), Y = top - 18 - (Counter - 60) / 2, Hits = false },
            Keeper = new Friend("keeper", keeper, 350) { Y = top - Counter + 8 },
            .. goods.Select((good, i) => new Image("good", good) { Pivot = new(0.5f, 0.06f), AnchoredPosition = new((i - (goods.Length - 1) / 2f) * 176 + (i < goods.Length / 2 ? -90 : 90), top - Counter + 8), Hits = false }),
            new Image("counter") { Surface = new CardSurface(Palette.Brown), Size = new(width - 8, 62), Y = top - Counter, Hits = false },
            new Image("awning") { Surface = new AwningSurface(Palette.Teal), Size = new(width + 44, 170), Y = top - 50, Hits = false },
        ];
    }
}

/// <summary>What hangs and stands behind the counter, quiet enough to read before it.</summary>
public sealed record StallSurface : Surface
{
    public override int Margin => 0;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        canvas.Save();
        canvas.ClipRoundRect(new SKRoundRect(new(0, 0, size.Width, size.Height + 40), 36), antialias: true);
        using var paint = new SKPaint { IsAntialias = true };
        using var shade = SKShader.CreateLinearGradient(new(0, 0), new(0, size.Height), [SKColor.Parse("#E9B872"), SKColor.Parse("#FBE3AE")], null, SKShaderTileMode.Clamp);
        paint.Shader = shade;
        canvas.DrawRect(SKRect.Create(size), paint);
        paint.Shader = null;
        paint.Color = SKColor.Parse("#F3CF8E").WithAlpha(150);
        for (var x = 0f; x < size.Width; x += 90) canvas.DrawRect(x, 0, 45, size.Height, paint);
        canvas.Restore();
    }
}

/// <summary>Striped cloth with a wavy hem.</summary>
public sealed record AwningSurface(Hue Hue, int Stripes = 11) : Surface
{
    public override int Margin => 30;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var stripe = size.Width / Stripes;
        using var paint = new SKPaint { IsAntialias = true };
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 8);
        (paint.Color, paint.MaskFilter) = (Palette.Ink.WithAlpha(80), blur);
        canvas.DrawRect(0, 20, size.Width, size.Height - stripe / 2 + 10, paint);
        paint.MaskFilter = null;
        for (var i = 0; i < Stripes; i++)
        {
            using var builder = new SKPathBuilder();
            var (left, right, low) = (i * stripe, (i + 1) * stripe, size.Height - stripe / 2);
            // The cloth is drawn together at the top.
            var squeeze = 0.93f;
            float Top(float x) => size.Width / 2 + (x - size.Width / 2) * squeeze;
            builder.MoveTo(Top(left), 0);
            builder.LineTo(Top(right), 0);
            builder.LineTo(right, low);
            builder.ArcTo(new(left, low - stripe / 2, right, low + stripe / 2), 0, 180, false);
            builder.Close();
            using var cloth = builder.Detach();
            var hue = i % 2 == 0 ? Hue : Palette.White;
            using var light = SKShader.CreateLinearGradient(new(0, 0), new(0, size.Height), [hue.Light, hue.Base, Palette.Mix(hue.Base, hue.Shade, 0.45f)], [0, 0.55f, 1], SKShaderTileMode.Clamp);
            (paint.Shader, paint.Style, paint.Color) = (light, SKPaintStyle.Fill, SKColors.White);
            canvas.DrawPath(cloth, paint);
            (paint.Shader, paint.Style, paint.Color, paint.StrokeWidth, paint.StrokeJoin) = (null, SKPaintStyle.Stroke, Palette.Ink, 5, SKStrokeJoin.Round);
            canvas.DrawPath(cloth, paint);
        }
    }
}
