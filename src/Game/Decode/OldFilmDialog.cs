namespace Peekarium;

/// <summary>The card of a silent film: light letters in a thin double frame.</summary>
public sealed class OldFilmDialog : Node
{
    const float diaHeightOff = 200, fadeDur = 0.5f, Wide = 860, Side = 90;

    readonly Image diaBgImg;
    readonly Label diaText;

    public OldFilmDialog() : base("OldFilmDialog")
    {
        Active = false;
        diaBgImg = Add(new Image("dialogbg") { Surface = new FilmCardSurface(), Width = Wide });
        diaText = diaBgImg.Add(new Label("dialogText")
        {
            Look = TextLook.Heading,
            FontSize = 72,
            SmallestSize = 40,
            Tint = FilmCardSurface.Letters,
            Width = Wide - 2 * Side,
            Grows = Grow.Height,
        });
    }

    public string Text { set => diaText.Text = value; }

    public void Show(float scale)
    {
        diaBgImg.Height = diaText.Preferred.Y + diaHeightOff;
        (Scale, Alpha, Active) = (new(scale), 0, true);
        this.FadeTo(1, fadeDur).Ease(Ease.Linear);
    }
}

public sealed record FilmCardSurface : Surface
{
    public static readonly Color Letters = Color.Of("#FFF1D2");

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var box = SKRect.Create(size);
        canvas.Shadow(box, 30, 12, 0.4f);
        canvas.Fill(box, 30, SKColor.Parse("#2A1D1F"));
        using var paint = new SKPaint { IsAntialias = true, Color = SKColor.Parse("#E3C28B"), Style = SKPaintStyle.Stroke };
        foreach (var (inside, width) in ((float, float)[])[(26, 6), (42, 2.5f)])
        {
            paint.StrokeWidth = width;
            canvas.DrawRoundRect(SKRect.Inflate(box, -inside, -inside), 18, 18, paint);
        }
        // A small star in the middle of the upper and lower edge.
        paint.Style = SKPaintStyle.Fill;
        foreach (var y in (float[])[34, size.Height - 34])
        {
            using var gap = new SKPaint { Color = SKColor.Parse("#2A1D1F") };
            canvas.DrawRect(SKRect.Create(size.Width / 2 - 46, y - 16, 92, 32), gap);
            using var star = new SKPathBuilder();
            star.AddPoly([new(size.Width / 2, y - 22), new(size.Width / 2 + 7, y - 7), new(size.Width / 2 + 28, y), new(size.Width / 2 + 7, y + 7), new(size.Width / 2, y + 22), new(size.Width / 2 - 7, y + 7), new(size.Width / 2 - 28, y), new(size.Width / 2 - 7, y - 7)], true);
            using var path = star.Detach();
            canvas.DrawPath(path, paint);
        }
    }
}
