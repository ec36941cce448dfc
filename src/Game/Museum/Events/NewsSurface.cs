/*
 * Draws two paper looks from the size they are given: a sheet with a tilted second one beneath it,
 * and a slanted stroke of marker.
 */
namespace Peekarium;

/// <summary>A newspaper that lies on another one.</summary>
public sealed record NewsSurface : Surface
{
    static readonly Hue under = new("under", SKColor.Parse("#EFE3CC"), SKColor.Parse("#E6D6B8"), SKColor.Parse("#C9B48F"));

    public override int Margin => 60;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var box = SKRect.Create(size);
        canvas.Save();
        // Turns about the middle, and only the lower sheet: Restore takes the tilt away before the
        // upper one and its rules are drawn.
        canvas.RotateDegrees(-2, size.Width / 2, size.Height / 2);
        canvas.Shadow(box, 12, 14, 0.3f);
        canvas.Raised(box, 12, under, 6);
        canvas.Restore();
        new SheetSurface().Draw(canvas, size);
        using var paint = new SKPaint { IsAntialias = true, Color = Palette.Ink, Style = SKPaintStyle.Stroke, StrokeWidth = 5 };
        canvas.DrawLine(48, 88, size.Width - 48, 88, paint);
        paint.StrokeWidth = 2;
        canvas.DrawLine(48, 98, size.Width - 48, 98, paint);
    }
}

/// <summary>Words that somebody marked with a pen.</summary>
public sealed record MarkerSurface : Surface
{
    public override void Draw(SKCanvas canvas, SKSize size)
    {
        using var builder = new SKPathBuilder();
        // The corners lie partly outside the size: at 200 by 50 they are (-8, 10), (206, 0), (196,
        // 43) and (4, 50).
        builder.AddPoly([new(-8, size.Height * 0.2f), new(size.Width + 6, 0), new(size.Width - 4, size.Height * 0.86f), new(4, size.Height)], true);
        using var path = builder.Detach();
        // 190 of 255 lets what lies beneath show through.
        using var paint = new SKPaint { IsAntialias = true, Color = Palette.Yellow.Base.WithAlpha(190) };
        canvas.DrawPath(path, paint);
    }
}
