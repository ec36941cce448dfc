namespace Peekarium;

/// <summary>Buys something for money. Nothing else in the game is pink.</summary>
public sealed class PriceButton(string name, string sku) : PushButton(name, Palette.Pink, Strings.Buy), IMessageCallback
{
    bool owned;

    public string Sku
    {
        get;
        set
        {
            field = value;
            Look();
        }
    } = sku;

    /// <summary>What the player has for good can't be bought again.</summary>
    public bool Owned
    {
        set
        {
            owned = Off = value;
            Look();
        }
    }

    protected override void OnEnable()
    {
        MessageFlow.Register(SystemDefine.GetPriceCode, this);
        Look();
    }

    protected override void OnDisable() => MessageFlow.UnRegister(this);

    // The store's prices may come later than the button.
    public void OnMessageReceived(Message message) => Look();

    // As the store writes it; without a price the button says "Buy".
    void Look()
    {
        if (owned) Text.Key = Strings.Purchased;
        else if (PurchaseManager.GetPrice(Sku) is { } price) Text.Text = price;
        else Text.Key = Strings.Buy;
    }
}
