namespace Peekarium;

/// <summary>A word of praise, stuck askew on the upper left corner of its parent.</summary>
public sealed class Sticker : Image
{
    public Sticker(string name, string key) : base(name)
    {
        (Surface, Hits, Rotation) = (new DotSurface(Palette.Red), false, new(0, 0, 5));
        var text = Add(new Heading("Text", key, 36) { Height = 52 });
        text.Width = MathF.Min(text.Preferred.X, 220);
        Size = new(text.Width + 44, 62);
        (AnchorMin, AnchorMax, AnchoredPosition) = (new(0, 1), new(0, 1), new(Width / 2 - 16, -16));
    }
}
