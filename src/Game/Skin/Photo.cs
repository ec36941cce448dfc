namespace Peekarium;

/// <summary>A photograph on white paper, held by a pin.</summary>
public class Photo : Image
{
    const float Rim = 18;

    readonly Image img;

    /// <param name="high">How much of the picture is seen, as a share of its width.</param>
    public Photo(string name, float width, float high = 0.86f, float foot = 74) : base(name)
    {
        Size = new(width, 2 * Rim + (width - 2 * Rim) * high + foot - Rim);
        Surface = new SheetSurface(8);
        View = Add(new Diorama("img", width - 2 * Rim, (width - 2 * Rim) * high) { Y = (foot - Rim) / 2, Corner = 8, Children = [img = new Image("picture")] });
    }

    public Diorama View { get; }

    public void Show(Sprite? picture)
    {
        if (picture is not null) (img.Sprite, img.Size) = (picture, picture.Size * (View.Width / picture.Size.X));
    }
}
