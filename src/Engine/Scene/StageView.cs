namespace Peekarium.Engine;

// How the stage lies in its window.
partial class Stage
{
    SKImage? last;
    float fading, fadeSeconds;

    /// <summary>The window's size in pixels; null where the screen has a size of its own.</summary>
    public Vector2? Window { get; private set; }

    /// <summary>The screen is as wide as the window, not only as a phone's.</summary>
    public bool Wide
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (Window is { } window) Resize(ScreenShape.Of(window, value).Screen);
        }
    }

    /// <summary>Draws what lies beside a screen that doesn't fill its window.</summary>
    public Action<SKCanvas, SKRect> Beside { get; set; } = static (_, _) => { };

    /// <summary>The window has another size.</summary>
    public void Fit(Vector2 window)
    {
        Window = window;
        Resize(ScreenShape.Of(window, Wide).Screen);
    }

    /// <summary>Where the screen lies in a window of this size.</summary>
    public ScreenShape ShapeIn(Vector2 window) => Window is null ? ScreenShape.Fit(Screen, window) : ScreenShape.Of(window, Wide);

    /// <summary>Draws all that the player sees into a window of this size.</summary>
    public void Show(SKCanvas canvas, Vector2 window)
    {
        var shape = ShapeIn(window);
        var all = new SKRect(0, 0, window.X, window.Y);
        canvas.Save();
        var spare = window - shape.Screen * shape.Scale;
        if (MathF.Max(spare.X, spare.Y) > 0.01f) Beside(canvas, all);
        canvas.Translate(shape.Corner.X, shape.Corner.Y);
        canvas.Scale(shape.Scale);
        canvas.ClipRect(new SKRect(0, 0, shape.Screen.X, shape.Screen.Y));
        Draw(canvas);
        canvas.Restore();
        if (last is not null) canvas.DrawImage(last, all, new SKSamplingOptions(SKFilterMode.Linear), Paint(fading * fading));
    }

    /// <summary>What is seen now fades away over what comes next, also where the screen gets another width.</summary>
    /// <param name="coming">What stands there already, but has not been seen yet.</param>
    public void Dissolve(float seconds, Node? coming = null)
    {
        if (last is not null || Window is not { } window) return;
        using var surface = SKSurface.Create(new SKImageInfo((int)window.X, (int)window.Y));
        var alpha = coming?.Alpha ?? 1;
        coming?.Alpha = 0;
        Show(surface.Canvas, window);
        coming?.Alpha = alpha;
        (last, fading, fadeSeconds) = (surface.Snapshot(), 1, seconds);
    }

    void Fade(float seconds)
    {
        if (last is null) return;
        Dirty = true;
        fading -= seconds / fadeSeconds;
        if (fading > 0) return;
        last.Dispose();
        last = null;
    }

    /// <summary>What the player sees, as a PNG.</summary>
    /// <param name="scale">Of the screen's units.</param>
    public byte[] Photograph(float scale = 1)
    {
        var size = (Window is { } window ? window / ShapeIn(window).Scale : Screen) * scale;
        using var surface = SKSurface.Create(new SKImageInfo((int)MathF.Round(size.X), (int)MathF.Round(size.Y)));
        Show(surface.Canvas, size);
        using var image = surface.Snapshot();
        using var data = image.Encode(SKEncodedImageFormat.Png, 90);
        return data.ToArray();
    }
}
