namespace Peekarium;

/// <summary>Somebody of the museum, who stands with a soft shadow. Y is where the feet are.</summary>
public sealed class Standing : Node
{
    public Standing(string name, string picture, float size = 230, bool flip = false) : base(name)
    {
        (Size, Pivot) = (new(size), new(0.5f, 0.06f));
        Children =
        [
            new Image("shadow", "Museum/shadow") { Size = new(size * 0.62f, size * 0.13f), Anchor = new(0.5f, 0.06f) },
            new Image("figure", picture) { Size = new(size), Scale = new(flip ? -1 : 1, 1, 1) },
        ];
    }
}
