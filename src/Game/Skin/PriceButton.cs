namespace Peekarium;

/// <summary>Buys something for money. Nothing else in the game is pink.</summary>
public sealed class PriceButton(string name, string sku) : PushButton(name, Palette.Pink, Strings.Buy)
{
    bool owned;

    public string Sku { get; } = sku;

    /// <summary>As the store writes it; without one the button says "Buy".</summary>
    public string? Price
    {
        set
        {
            if (value is null) Text.Key = Strings.Buy;
            else Text.Text = value;
        }
    }

    /// <summary>What the player has for good can't be bought again.</summary>
    public bool Owned
    {
        set
        {
            owned = Off = value;
            Look();
        }
    }

    protected override void OnEnable() => Look();

    void Look()
    {
        if (owned) Text.Key = Strings.Purchased;
        else if (PurchaseManager.GetPrice(Sku) is { } price) Price = price;
    }
}
