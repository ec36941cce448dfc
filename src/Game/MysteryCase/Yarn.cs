namespace Peekarium;

/// <summary>A red thread from pin to pin, whose places are from its upper left corner, y down.</summary>
public sealed class Yarn(string name, params SKPoint[] pins) : Node(name)
{
    readonly SKPaint paint = new() { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeCap = SKStrokeCap.Round };
    SKPath? path;

    protected override bool Draws => true;

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        path ??= Hang();
        canvas.Save();
        canvas.Translate(0, 7);
        (paint.Color, paint.StrokeWidth) = (Palette.Ink.WithAlpha(60), 8);
        canvas.DrawPath(path, paint);
        canvas.Restore();
        (paint.Color, paint.StrokeWidth) = (Palette.Red.Base, 9);
        canvas.DrawPath(path, paint);
    }

    SKPath Hang()
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(pins[0]);
        for (var i = 1; i < pins.Length; i++) builder.QuadTo(new((pins[i - 1].X + pins[i].X) / 2, (pins[i - 1].Y + pins[i].Y) / 2 + 26), pins[i]);
        return builder.Detach();
    }
}
