namespace Peekarium;

/// <summary>The frame of a pop-up window, in the middle of its parent. The title and the close button find their places on it by themselves.</summary>
public class PopupFrame : Image
{
    protected override bool Solid => true;

    public PopupFrame(string name, float width = 920, float height = 1100) : base(name)
    {
        Size = new(width, height);
        Surface = new PanelSurface(Palette.Brown);
    }
}

/// <summary>A raised piece of one hue.</summary>
public class Card : Image
{
    public Card(string name, Hue? hue = null, float width = 400, float height = 240) : base(name)
    {
        Size = new(width, height);
        Surface = new CardSurface(hue ?? Palette.Cream);
    }
}

/// <summary>A hollow that things lie in: a list, a picture, a text field.</summary>
public class Well : Image
{
    public Well(string name, float width = 780, float height = 400) : base(name)
    {
        Size = new(width, height);
        Surface = new WellSurface(Palette.Cream);
    }
}

/// <summary>A dark strip with round ends.</summary>
public class Pill : Image
{
    public Pill(string name, float width = 240, float height = 68) : base(name)
    {
        Size = new(width, height);
        Surface = new PillSurface();
    }
}
