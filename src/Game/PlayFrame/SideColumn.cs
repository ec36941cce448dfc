namespace Peekarium;

/// <summary>The column beside a picture: in a wide window it takes what else lies below it, if the picture is larger so. Without one the picture lies between its bars.</summary>
public readonly record struct SideColumn
{
    readonly Edges picture;

    /// <param name="bars">How high what lies above and below the picture is.</param>
    /// <param name="stays">So much of it lies above the picture in any case.</param>
    /// <param name="least">How wide the column is; up to the most it takes what the picture would leave as a mere strip.</param>
    public SideColumn(Vector2 size, float banner, (float Above, float Below) bars, float stays, float least, float most)
    {
        var screen = Stage.Now.Screen;
        var (between, beside) = (size.Into(new(screen.X, screen.Y - bars.Above - bars.Below - banner)), size.Into(new(screen.X - least, screen.Y - stays - banner)));
        Stands = beside > between;
        Scale = Math.Max(between, beside);
        Width = Stands ? Math.Clamp(screen.X - size.X * Scale, least, most) : 0;
        picture = Stands ? new(0, Width, stays, banner) : new(0, 0, bars.Above, bars.Below + banner);
    }

    public bool Stands { get; }
    public float Width { get; }

    /// <summary>How large the picture can be.</summary>
    public float Scale { get; }

    /// <summary>Gives the picture's frame what is left of the screen.</summary>
    public void Frame(Node frame) => frame.Stretch(picture.Left, picture.Bottom, picture.Right, picture.Top);
}
