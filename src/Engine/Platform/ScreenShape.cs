namespace Peekarium.Engine;

/// <summary>The phone screen in a window: its size in canvas units, and where it lies in the window's pixels.</summary>
public readonly record struct ScreenShape(Vector2 Screen, float Scale, Vector2 Corner)
{
    const float Narrowest = 9 / 21f, Widest = 3 / 4f, FitsWidth = 0.5729167f;

    /// <param name="wide">The whole width is taken, not only a phone's.</param>
    public static ScreenShape Of(Vector2 window, bool wide)
    {
        window = Vector2.Max(window, Vector2.One);
        var shape = Math.Clamp(window.X / window.Y, Narrowest, wide ? float.MaxValue : Widest);
        return Fit(shape <= FitsWidth ? new(1080, 1080 / shape) : new(1920 * shape, 1920), window);
    }

    /// <summary>A screen of a fixed size, as large as it fits into the window. It begins at a whole pixel, so that its edge is sharp.</summary>
    public static ScreenShape Fit(Vector2 screen, Vector2 window)
    {
        var scale = Math.Min(Math.Max(window.X, 1) / screen.X, Math.Max(window.Y, 1) / screen.Y);
        var corner = (window - screen * scale) / 2;
        return new(screen, scale, new(MathF.Floor(Math.Max(corner.X, 0)), MathF.Floor(Math.Max(corner.Y, 0))));
    }

    /// <summary>From the window, y down, to the screen, y up.</summary>
    public Vector2 ToScreen(float x, float y)
    {
        var at = (new Vector2(x, y) - Corner) / Scale;
        return new(at.X, Screen.Y - at.Y);
    }
}
