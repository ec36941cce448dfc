namespace Peekarium;

/// <summary>Explains what stands at its tip. It keeps to the screen and goes to the side where there is room.</summary>
/// <param name="tip">Where the tip prefers to stand, as a share of the width.</param>
/// <param name="below">Whether it prefers to stand below what it explains.</param>
public sealed class SpeechBubble(string name, string? key = null, float tip = 0.5f, bool below = false) : TooltipBubble(name, key, Widest), ILateStep
{
    const float Widest = 720, Least = 280, Padding = 72, Edge = 28, Hand = 90;

    Node? subject;
    Vector2 away;
    (Vector2 At, Vector2 Size) placed;

    /// <summary>From what it explains to the bubble; there may be a hand between them.</summary>
    public float Gap { get; init; } = 150;

    /// <param name="subject">Without one the bubble has no tip and stays where it is.</param>
    /// <param name="away">From the middle of what it explains, in canvas units.</param>
    public void Explain(Node? subject, string key, Vector2 away)
    {
        Text.Key = key;
        Stand(subject, away);
    }

    /// <summary>The same with words that are no text of the game.</summary>
    public void Say(Node? subject, string words)
    {
        Text.Text = words;
        Stand(subject, default);
    }

    void Stand(Node? subject, Vector2 away)
    {
        (this.subject, this.away, placed) = (subject, away, default);
        Text.FontSize = 42;
        Fit();
        LayoutNow();
        if (subject is null) Surface = new CardSurface(Palette.Cream);
        LateStep(0);
    }

    // As narrow as it gets with so many lines: no last line of one word.
    void Fit()
    {
        var (low, high) = (Least - Padding, Widest - Padding);
        Text.Width = high;
        var height = Text.Height;
        for (var i = 0; i < 7; i++)
        {
            Text.Width = (low + high) / 2;
            if (Text.Height > height) low = Text.Width;
            else high = Text.Width;
        }
        Width = high + Padding;
    }

    public void LateStep(float seconds)
    {
        if (!subject.Alive()) return;
        var at = subject.Middle + away;
        if (placed == (at, Size)) return;
        placed = (at, Size);
        var (half, screen) = (Size / 2, Stage.Now.Screen);
        var room = Gap + Size.Y + Edge;
        var under = below ? at.Y > room : at.Y > screen.Y - room;
        var x = Math.Clamp(at.X + (0.5f - tip) * Size.X, half.X + Edge, screen.X - half.X - Edge);
        // Where it had to go below, the hand is there already.
        ScreenPosition = new(x, at.Y + (!under ? Gap + half.Y : below ? -Gap - half.Y : -Gap - Hand - half.Y));
        PointAt(0.5f + (at.X - x) / Size.X, under);
    }
}
