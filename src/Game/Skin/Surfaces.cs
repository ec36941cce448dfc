namespace Peekarium;

/// <summary>The frame of a window: a wooden rim round a page of cream.</summary>
public sealed record PanelSurface(Hue Hue) : Surface
{
    public override int Margin => 28;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var box = SKRect.Create(size);
        canvas.Shadow(box, 54, 14, 0.3f);
        canvas.Raised(box, 54, Hue, 8);
        var page = new SKRect(18, 18, size.Width - 18, size.Height - 20);
        canvas.Fill(page, 38, Palette.Cream.Light);
        canvas.Hollow(page, 38, 10, 0.16f);
        canvas.Line(page, 38, 4);
    }
}

/// <summary>A face that can be pressed, on a lip in its shade.</summary>
public sealed record ButtonSurface(Hue Hue, bool Down = false) : Surface
{
    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var radius = MathF.Min(size.Height * 0.34f, 44);
        var lip = MathF.Min(size.Height * 0.1f, 12);
        var top = Down ? lip * 0.6f : 0;
        var box = new SKRect(0, top, size.Width, size.Height);
        if (!Down) canvas.Shadow(box, radius, 7, 0.24f);
        canvas.Fill(box, radius, Hue.Shade);
        var face = new SKRect(0, top, size.Width, size.Height - lip + top);
        canvas.Face(face, radius, Hue);
        if (!Down) canvas.Shine(face, radius);
        canvas.Line(box, radius, 5);
    }
}

/// <summary>A raised piece of one hue.</summary>
public sealed record CardSurface(Hue Hue) : Surface
{
    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var box = SKRect.Create(size);
        var radius = MathF.Min(MathF.Min(size.Width, size.Height) / 2, 34);
        canvas.Shadow(box, radius, 8, 0.2f);
        canvas.Raised(box, radius, Hue, 6);
    }
}

/// <summary>A hollow that things lie in.</summary>
public sealed record WellSurface(Hue Hue) : Surface
{
    public override int Margin => 4;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var box = SKRect.Create(size);
        var radius = MathF.Min(MathF.Min(size.Width, size.Height) / 2, 30);
        canvas.Fill(box, radius, Palette.Mix(Hue.Base, Hue.Shade, 0.45f));
        canvas.Hollow(box, radius, 12, 0.18f);
        canvas.Line(box, radius, 4);
    }
}

/// <summary>White paper to write on.</summary>
public sealed record PaperSurface : Surface
{
    public override int Margin => 4;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var box = SKRect.Create(size);
        var radius = MathF.Min(size.Height / 2, 28);
        canvas.Fill(box, radius, SKColors.White);
        canvas.Hollow(box, radius, 8, 0.14f);
        canvas.Line(box, radius, 4);
    }
}

/// <summary>A dark strip with round ends, for numbers over a picture.</summary>
public sealed record PillSurface : Surface
{
    public override int Margin => 2;

    public override void Draw(SKCanvas canvas, SKSize size) => canvas.Fill(SKRect.Create(size), size.Height / 2, Palette.Ink.WithAlpha(190));
}

/// <summary>A ribbon across the top of a window; its ends hang down behind it.</summary>
public sealed record RibbonSurface(Hue Hue) : Surface
{
    const float Tail = 54, Drop = 20;

    public override int Margin => 26;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var (width, height) = (size.Width, size.Height);
        TailEnd(canvas, 0, 1, height);
        TailEnd(canvas, width, -1, height);
        var band = new SKRect(Tail * 0.6f, 0, width - Tail * 0.6f, height);
        canvas.Shadow(band, 10, 8, 0.24f);
        canvas.Raised(band, 10, Hue, 7);
    }

    void TailEnd(SKCanvas canvas, float x, float way, float height)
    {
        using var builder = new SKPathBuilder();
        builder.AddPoly([new(x, Drop), new(x + way * Tail * 1.3f, Drop), new(x + way * Tail * 1.3f, height + Drop), new(x, height + Drop), new(x + way * Tail * 0.45f, Drop + height / 2)], true);
        using var path = builder.Detach();
        using var paint = new SKPaint { IsAntialias = true, Color = Palette.Mix(Hue.Base, Hue.Shade, 0.6f) };
        canvas.DrawPath(path, paint);
        (paint.Color, paint.Style, paint.StrokeWidth, paint.StrokeJoin) = (Palette.Ink, SKPaintStyle.Stroke, 5, SKStrokeJoin.Round);
        canvas.DrawPath(path, paint);
    }
}

/// <summary>A bubble that speaks; its tip points down, or up from below, at a share of its width.</summary>
public sealed record BubbleSurface(Hue Hue, float Tip = 0.5f, bool TipUp = false) : Surface
{
    public override int Margin => 40;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var radius = MathF.Min(size.Height / 2, 40);
        var x = Math.Clamp(size.Width * Tip, radius + 26, size.Width - radius - 26);
        var (edge, end) = TipUp ? (0, -28) : (size.Height, size.Height + 28);
        using var builder = new SKPathBuilder();
        builder.AddPoly([new(x - 24, edge + (TipUp ? 6 : -6)), new(x, end), new(x + 24, edge + (TipUp ? 6 : -6))], true);
        using var tip = builder.Detach();
        using var body = new SKPathBuilder();
        body.AddRoundRect(new SKRoundRect(SKRect.Create(size), radius));
        using var box = body.Detach();
        using var shape = box.Op(tip, SKPathOp.Union);
        using var paint = new SKPaint { IsAntialias = true, Color = Palette.Ink.WithAlpha(50) };
        canvas.Translate(0, 8);
        canvas.DrawPath(shape, paint);
        canvas.Translate(0, -8);
        paint.Color = Hue.Light;
        canvas.DrawPath(shape, paint);
        (paint.Color, paint.Style, paint.StrokeWidth, paint.StrokeJoin) = (Palette.Ink, SKPaintStyle.Stroke, 5, SKStrokeJoin.Round);
        canvas.DrawPath(shape, paint);
    }
}

/// <summary>The hollow that a progress bar runs in.</summary>
public sealed record TrackSurface : Surface
{
    public override int Margin => 4;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var box = SKRect.Create(size);
        canvas.Fill(box, size.Height / 2, SKColor.Parse("#7C5A63"));
        canvas.Hollow(box, size.Height / 2, 6, 0.25f);
        canvas.Line(box, size.Height / 2, 4);
    }
}

/// <summary>What fills a progress bar.</summary>
public sealed record FillingSurface(Hue Hue) : Surface
{
    public override int Margin => 0;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var box = SKRect.Create(size);
        canvas.Face(box, size.Height / 2, Hue);
        canvas.Shine(new(box.Left, box.Top - 4, box.Right, box.Bottom), size.Height / 2);
    }
}

/// <summary>A round mark that asks to be seen.</summary>
public sealed record DotSurface(Hue Hue) : Surface
{
    public override int Margin => 8;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var box = SKRect.Create(size);
        canvas.Shadow(box, size.Height / 2, 4, 0.25f);
        canvas.Face(box, size.Height / 2, Hue);
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White, Style = SKPaintStyle.Stroke, StrokeWidth = 4 };
        canvas.DrawRoundRect(box, size.Height / 2, size.Height / 2, paint);
    }
}

/// <summary>A board from edge to edge of the screen.</summary>
public sealed record StripSurface(Hue Hue) : Surface
{
    public override void Draw(SKCanvas canvas, SKSize size)
    {
        canvas.Shadow(new(0, -12, size.Width, size.Height), 0, 0.1f, 0.2f);
        canvas.Raised(new(-40, 0, size.Width + 40, size.Height + 40), 0, Hue, 8);
    }
}

/// <summary>A part of a column along the screen's right edge.</summary>
public sealed record SideSurface(Hue Hue) : Surface
{
    public override void Draw(SKCanvas canvas, SKSize size)
    {
        canvas.Shadow(new(-6, 0, size.Width, size.Height), 0, 8, 0.25f);
        canvas.Raised(new(0, 0, size.Width + 40, size.Height), 0, Hue, 8);
    }
}

/// <summary>One place in a bar of tabs: nothing, or raised in its hue and over the bar's edge when it is the one shown.</summary>
public sealed record TabSurface(Hue Hue, bool Selected) : Surface
{
    public override int Margin => 24;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        if (!Selected) return;
        var box = new SKRect(4, size.Height > 130 ? -16 : 4, size.Width - 4, size.Height - 6);
        var radius = MathF.Min(size.Height * 0.3f, 36);
        canvas.Shadow(box, radius, 6, 0.24f);
        canvas.Raised(box, radius, Hue, 7);
    }
}

/// <summary>A flash of light.</summary>
public sealed record FlashSurface : Surface
{
    public override int Margin => 0;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        using var fading = SKShader.CreateRadialGradient(new(size.Width / 2, size.Height / 2), size.Height / 2,
            [SKColors.White, SKColors.White.WithAlpha(200), SKColors.White.WithAlpha(0)], [0, 0.4f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = fading };
        canvas.DrawRect(SKRect.Create(size), paint);
    }
}

/// <summary>A white ring, to be tinted.</summary>
public sealed record RingSurface : Surface
{
    public override int Margin => 12;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var radius = size.Width / 2 - 8;
        using var paint = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 22, Color = Palette.Ink };
        canvas.DrawCircle(size.Width / 2, size.Height / 2, radius, paint);
        (paint.StrokeWidth, paint.Color) = (13, SKColors.White);
        canvas.DrawCircle(size.Width / 2, size.Height / 2, radius, paint);
    }
}
