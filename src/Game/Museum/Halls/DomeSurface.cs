/*
 * Draws a round push button from back to front: shadow, yellow ring, dark lip, then the coloured
 * face with its highlight. Only the face moves when Down is set.
 */
namespace Peekarium;

/// <summary>A large round button in a ring.</summary>
public sealed record DomeSurface(Hue Hue, bool Down = false) : Surface
{
    public override int Margin => 24;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var radius = size.Width / 2;
        // A square at the bottom of the area: at 300 by 340 it starts at 40, which leaves room
        // above for the raised face.
        var box = SKRect.Create(0, size.Height - size.Width, size.Width, size.Width);
        canvas.Shadow(box, radius, 10, 0.28f);
        canvas.Raised(box, radius, Palette.Yellow, 8);
        var lip = SKRect.Inflate(box, -20, -20);
        canvas.Fill(lip, radius, Hue.Shade);
        canvas.Line(lip, radius, 5);
        // The face stands 24 above the lip, or 6 when pressed, so 18 is the distance it sinks.
        var top = lip with { Top = lip.Top - (Down ? 6 : 24), Bottom = lip.Bottom - (Down ? 6 : 24) };
        canvas.Face(top, radius, Hue);
        canvas.Fill(new(top.Left + 62, top.Top + 14, top.Right - 62, top.Top + 36), 11, SKColors.White.WithAlpha(80));
        canvas.Line(top, radius, 5);
    }
}
