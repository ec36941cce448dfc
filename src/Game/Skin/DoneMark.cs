namespace Peekarium;

/// <summary>A white tick on green: found, taken, chosen.</summary>
public sealed class DoneMark : Image
{
    public DoneMark(string name, float size = 80) : base(name)
    {
        (Size, Surface, Hits) = (new(size), new DotSurface(Palette.Green), false);
        Add(new Image("tick", "tick") { Size = new(size * 0.68f), Hits = false });
    }
}
