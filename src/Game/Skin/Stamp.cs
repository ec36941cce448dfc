namespace Peekarium;

/// <summary>A word that was stamped on something, a little askew.</summary>
public sealed class Stamp : Image
{
    public static readonly Color Red = Color.Of("#D23C36");

    public Stamp(string name, string text, float width = 560, float height = 150) : base(name)
    {
        (Size, Rotation, Surface) = (new(width, height), new(0, 0, 11), new StampSurface());
        Add(new Label("Text") { Text = text, Look = TextLook.Heading, FontSize = height * 0.6f, SmallestSize = height * 0.3f, Tint = Red, Size = new(width - 60, height - 20) });
    }
}
