namespace Peekarium;

/// <summary>What stands above a level: pause, how far the player is, and the way on.</summary>
public sealed class TopBar : Node
{
    const float Tall = 162;

    public TopBar() : base("TopContainer")
    {
        Pivot = new(0.5f, 1);
        (AnchorMin, AnchorMax, SizeDelta) = (new(0, 1), Vector2.One, new(0, Tall));
        Children =
        [
            pauseButton = new IconButton("pauseButton", "pause") { Anchor = new(0, 1), AnchoredPosition = new(86, -Tall / 2) },
            process = new ProcessOverlay("ProcessOverlay"),
            nextButton = new IconButton("nextButton", "next", Palette.Green) { Anchor = Vector2.One, AnchoredPosition = new(-86, -Tall / 2) },
        ];
    }

    public readonly PushButton pauseButton, nextButton;

    /// <summary>Until the level is passed the way on skips it: then it is grey.</summary>
    public bool Passed { set => nextButton.Hue = value ? Palette.Green : Palette.Metal; }
    public readonly ProcessOverlay process;
}
