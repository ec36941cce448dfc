namespace Peekarium;

/// <summary>Buys something for money. Nothing else in the game is pink.</summary>
public sealed class PriceButton(string name, string sku) : PushButton(name, Palette.Pink, Strings.Buy)
{
    public string Sku { get; } = sku;

    protected override void OnEnable()
    {
        if (PurchaseManager.GetPrice(Sku) is { } price) Price = price;
    }

    /// <summary>As the store writes it; without one the button says "Buy".</summary>
    public string? Price
    {
        set
        {
            if (value is null) Text.Key = Strings.Buy;
            else Text.Text = value;
        }
    }
}
