namespace Peekarium;

/// <summary>The game's name and nothing to do.</summary>
public sealed class TitleScene : Image
{
    static readonly Color sky = Color.Of("#BFE4DA");

    public TitleScene() : base("TitleScene")
    {
        Tint = sky;
        Stretch();
        Children =
        [
            new Image("glass", "magnifier-plus") { Size = new(420), Y = 260, Hits = false },
            new Title("title", width: 860) { Anchor = new(0.5f, 0.5f), AnchoredPosition = new(0, -60), FontSize = 84, Height = 150, Text = "Peekarium" },
            new StarRow("stars", size: 150) { Y = -290, Stars = 3 },
        ];
    }
}
