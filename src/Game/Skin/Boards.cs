namespace Peekarium;

/// <summary>A board along the upper or the lower edge of the screen, as wide as it is.</summary>
public sealed class Board : Image
{
    public Board(string name, Hue hue, float height, bool above = false) : base(name)
    {
        Surface = above ? new RoofSurface(hue) : new StripSurface(hue);
        (Pivot, AnchorMin, AnchorMax, SizeDelta) = (new(0.5f, above ? 1 : 0), new(0, above ? 1 : 0), new(1, above ? 1 : 0), new(0, height));
    }
}

/// <summary>A board that hangs from the upper edge of the screen.</summary>
public sealed record RoofSurface(Hue Hue) : Surface
{
    public override void Draw(SKCanvas canvas, SKSize size)
    {
        canvas.Shadow(new(0, 0, size.Width, size.Height), 0, 8, 0.25f);
        canvas.Raised(new(-40, -40, size.Width + 40, size.Height), 0, Hue, 8);
    }
}

/// <summary>The light of a scanner: bright below, fading upwards.</summary>
public sealed record BeamSurface : Surface
{
    public override void Draw(SKCanvas canvas, SKSize size)
    {
        using var fade = SKShader.CreateLinearGradient(new(0, 0), new(0, size.Height), [Palette.Teal.Light.WithAlpha(0), Palette.Teal.Light.WithAlpha(170)], null, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = fade };
        canvas.DrawRect(0, 0, size.Width, size.Height - 10, paint);
        (paint.Shader, paint.Color) = (null, SKColors.White);
        canvas.DrawRect(0, size.Height - 14, size.Width, 10, paint);
    }
}

/// <summary>The soft shadow that a thing throws on the ground it stands on.</summary>
public sealed record ShadowSurface : Surface
{
    public override int Margin => 40;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 14);
        using var paint = new SKPaint { IsAntialias = true, Color = Palette.Ink.WithAlpha(120), MaskFilter = blur };
        canvas.DrawOval(SKRect.Create(size), paint);
    }
}
