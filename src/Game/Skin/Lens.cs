namespace Peekarium;

/// <summary>A magnifier that holds a part of a picture to the eye.</summary>
public sealed class Lens : Node
{
    readonly Image seen;

    /// <param name="width">Of its glass.</param>
    public Lens(string name, float width) : base(name)
    {
        Size = new(width);
        Children =
        [
            new Image("magnifier") { Sprite = SpriteManager.I.GetPropDisplay("magnifier"), Size = new(width * 1.975f), AnchoredPosition = new Vector2(0.227f, -0.218f) * width, Hits = false },
            new Diorama("glass", width, width) { Corner = width / 2, Children = [seen = new Image("seen") { Hits = false }] },
        ];
    }

    /// <summary>Shows what lies at a place of a picture of this size, so many times nearer; never what is beyond its edges.</summary>
    /// <param name="at">From the picture's middle.</param>
    public Lens Show(Sprite? picture, Vector2 size, Vector2 at, float nearer)
    {
        var room = (size - Size / nearer) / 2;
        (seen.Sprite, seen.Size, seen.AnchoredPosition) = (picture, size * nearer, -Vector2.Clamp(at, -room, room) * nearer);
        return this;
    }
}
