namespace Peekarium;

/// <summary>A share of something, with a text on it where one is set.</summary>
public class ProgressBar : Image
{
    float value;
    SKRoundRect? shape;
    Sprite? filled;
    Surface filling = new FillingSurface(Palette.Green);

    public ProgressBar(string name, float width = 520, float height = 52) : base(name)
    {
        Size = new(width, height);
        Surface = new TrackSurface();
        Text = Add(new Heading("Text", fontSize: height * 0.56f));
        Text.Stretch(16, 0, 16);
    }

    public Label Text { get; }
    public Hue Hue { init => filling = new FillingSurface(value); }

    /// <summary>0 to 1.</summary>
    public float Value
    {
        get => value;
        set
        {
            (this.value, shape) = (Math.Clamp(value, 0, 1), null);
            Changed();
        }
    }

    /// <summary>So many of so many, in figures as well.</summary>
    public void Show(float there, int of) => (Text.Text, Value) = ($"{(int)there}/{of}", of > 0 ? there / of : 0);

    public Tween ValueTo(float to, float seconds) => this.Count(value, to, seconds, now => Value = now);

    protected override void OnResize()
    {
        base.OnResize();
        (shape, filled) = (null, null);
    }

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        base.Draw(canvas, alpha);
        if (value <= 0) return;
        var inside = Size - new Vector2(10);
        shape ??= new(SKRect.Create(5, 5, MathF.Max(inside.Y, inside.X * value), inside.Y), inside.Y / 2);
        canvas.Save();
        canvas.ClipRoundRect(shape, antialias: true);
        canvas.Translate(5, 5);
        (filled ??= filling.Picture(inside)).Draw(canvas, inside, Stage!.Paint(alpha));
        canvas.Restore();
    }
}
