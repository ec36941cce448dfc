namespace Peekarium;

/// <summary>The main button where it costs something, most often the museum's coins: what it does, and the price below. Grey while the price can't be paid.</summary>
public sealed class CoinButton : MainButton
{
    readonly Image coin;
    readonly Heading price;

    public CoinButton(string name, string? key = null, string coin = "Sprites/Atlas/PropIconAtlas/museum_coin") : base(name, key, hue: Palette.Blue)
    {
        Size = new(620, 176);
        this.coin = Add(new Image("ic_gold", coin));
        price = Add(new Heading("goldNumber", fontSize: 68));
        Text.FontSize = 48;
    }

    public string Price { set { price.Text = value; InvalidateLayout(); } }

    protected override void Arrange()
    {
        (Text.Size, Text.AnchoredPosition) = (new(Width - 50, 60), new(0, 46));
        coin.Size = new(82);
        var width = MathF.Min(price.Preferred.X, Width - coin.Width - 70);
        price.Size = new(width, 90);
        coin.AnchoredPosition = new(-width / 2 - 8, -24);
        price.AnchoredPosition = new(coin.Width / 2 + 8, -24);
    }
}
