namespace Peekarium;

/// <summary>Something that is on or off.</summary>
public class Switch : Toggle
{
    public Switch(string name) : base(name)
    {
        Size = new(150, 76);
        Mark = new Image("on") { Size = Size, Surface = new SwitchSurface(true) };
        OffMark = new Image("off") { Size = Size, Surface = new SwitchSurface(false) };
        Tint = Color.Clear;
    }
}
