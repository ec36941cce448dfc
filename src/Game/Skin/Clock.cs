namespace Peekarium;

/// <summary>The time that is left. It turns red when there is little.</summary>
public sealed class Clock : Card
{
    public Clock(string name, string text, float width = 350) : base(name, Palette.White, width, 112)
    {
        Add(new Image("icon", "timer") { Size = new(150), AnchoredPosition = new(58 - width / 2, 8) });
        Text = Add(new Heading(text, fontSize: 74) { Size = new(width - 150, 92), X = 56 });
    }

    public Label Text { get; }
    public bool Hurry { set => Surface = new CardSurface(value ? Palette.Red : Palette.White); }
}
