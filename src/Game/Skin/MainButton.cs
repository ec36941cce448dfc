namespace Peekarium;

/// <summary>The one thing to press in a window.</summary>
public class MainButton : PushButton
{
    public MainButton(string name, string? key = null, string? icon = null, Hue? hue = null) : base(name, hue ?? Palette.Green, key, icon)
    {
        Size = new(620, 164);
        Text.FontSize = 64;
    }
}
