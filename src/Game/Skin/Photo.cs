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

    /// <param name="side">1 keeps the picture's upper end in sight, 3 its lower one, 2 its middle.</param>
    public void Show(Sprite? picture, int side = 2, bool gray = false)
    {
        if (picture is null) return;
        var size = picture.Size * (View.Width / picture.Size.X);
        (img.Sprite, img.Size, img.Gray) = (picture, size, gray ? 1 : 0);
        img.Y = (size.Y - View.Height) / 2 * (side switch { 1 => -1, 3 => 1, _ => 0 });
    }
}
