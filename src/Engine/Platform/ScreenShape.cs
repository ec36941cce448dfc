namespace Peekarium.Engine;

/// <summary>The phone screen in a window: its size in canvas units, and where it lies in the window's pixels.</summary>
public readonly record struct ScreenShape(Vector2 Screen, float Scale, Vector2 Corner)
{
    const float Narrowest = 9 / 21f, Widest = 3 / 4f, FitsWidth = 0.5729167f;

    public static ScreenShape Of(float width, float height)
    {
        (width, height) = (Math.Max(width, 1), Math.Max(height, 1));
        var shape = Math.Clamp(width / height, Narrowest, Widest);
        var screen = shape <= FitsWidth ? new Vector2(1080, 1080 / shape) : new Vector2(1920 * shape, 1920);
        var scale = Math.Min(width / screen.X, height / screen.Y);
        return new(screen, scale, (new Vector2(width, height) - screen * scale) / 2);
    }

    /// <summary>A screen of a fixed size, as large as it fits into the window.</summary>
    public static ScreenShape Fit(Vector2 screen, float width, float height)
    {
        var scale = Math.Min(Math.Max(width, 1) / screen.X, Math.Max(height, 1) / screen.Y);
        return new(screen, scale, (new Vector2(width, height) - screen * scale) / 2);
    }

    /// <summary>From the window, y down, to the screen, y up.</summary>
    public Vector2 ToScreen(float x, float y)
    {
        var at = (new Vector2(x, y) - Corner) / Scale;
        return new(at.X, Screen.Y - at.Y);
    }
}
