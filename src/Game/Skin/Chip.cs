namespace Peekarium;

/// <summary>An amount with its icon on a light chip: an income, a number of guests. The name is that of the text.</summary>
public class Chip : Card
{
    public Chip(string name, string icon, float width = 220, float height = 76) : base($"{name}_bg", Palette.Cream, width, height)
    {
        Icon = Add(new Image("icon", icon) { Size = new(height * 0.84f), Anchor = new(0, 0.5f), X = height * 0.52f });
        Text = Add(new Heading(name, fontSize: height * 0.54f));
        Text.Stretch(height * 0.96f, 0, height * 0.3f);
    }

    public Image Icon { get; }
    public Label Text { get; }
}
