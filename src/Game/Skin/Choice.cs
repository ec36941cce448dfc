namespace Peekarium;

/// <summary>Something to tick: its card turns yellow, and a tick takes the place of the circle.</summary>
public sealed class Choice : Toggle
{
    public Choice(string name, string? key = null, float width = 800, float height = 108, string? icon = null) : base(name)
    {
        (Size, Tint) = (new(width, height), Color.Clear);
        var tall = height > 200;
        var (mark, place) = (tall ? 84 : height * 0.62f, tall ? new Vector2(width / 2 - 56, height / 2 - 56) : new(height * 0.56f - width / 2, 2));
        OffMark = new Card("off", Palette.Cream, width, height) { Children = [new Image("circle") { Surface = new CoinSurface(Palette.White), Size = new(mark), AnchoredPosition = place }] };
        Mark = new Card("on", Palette.Yellow, width, height) { Children = [new DoneMark("tick", mark) { AnchoredPosition = place }] };
        if (icon is not null) Add(new Image("icon", icon) { Size = new(tall ? height * 0.56f : height * 0.76f), AnchoredPosition = tall ? new(0, height * 0.12f) : new(height * 1.3f - width / 2, 2) });
        Text = Add(new Label("Label", key) { Look = TextLook.Heading, FontSize = 44, SmallestSize = 28 });
        var left = tall ? 20 : height * (icon is null ? 1.1f : 1.8f);
        if (tall) (Text.Size, Text.Y) = (new(width - 40, 80), 56 - height / 2);
        else (Text.Size, Text.X, Text.Align) = (new(width - left - 30, height - 12), (left - 30) / 2, Align.Left);
    }

    public Label Text { get; }
}
