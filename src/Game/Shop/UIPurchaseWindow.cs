namespace Peekarium;

/// <param name="type">1 without ads, 2 the endless magnifier, 3 both.</param>
public sealed record PurchaseWindowContextData(int type, Action? OnCloseCallback) : BaseWindowContextData;

/// <summary>What is bought once and lasts: a magnifier without end, levels without ads, or both.</summary>
public sealed class UIPurchaseWindow : OfferStage
{
    readonly OfferCard m_InfiniteGlass = new("m_InfiniteGlass", "endless", Palette.Purple), m_TakeoutAD = new("m_TakeoutAD", "no-ads", Palette.Blue);
    readonly Node m_Person;
    PurchaseWindowContextData data = new(3, null);

    public UIPurchaseWindow() : base("m_PurchaseBtn", SystemDefine.sku_infinite_glass, "m_CloseBtn", Strings.DoNotWant)
    {
        (windowData.navigationMode, sortID) = (UIWindowNavigationMode.IgnoreNavigation, sortID + 999);
        (Ground.Name, Title.Name) = ("m_BGMask", "m_TitleText");
        m_Person = Container.Add(new Friend("m_Person", "hedgehog", 420) { Y = 262, Glad = true });
        Container.Add(new Row("m_ItemGroup") { Size = new(1000, 560), Y = -10, Spacing = 20, Children = [m_InfiniteGlass, m_TakeoutAD] });
        Purchase.Clicked = PurchaseBtnOnClick;
        Refusal.Clicked = Close;
    }

    public override bool HoldsBack => true;

    string Sku => data.type switch { 1 => SystemDefine.sku_takeoutad, 2 => SystemDefine.sku_infinite_glass_only, _ => SystemDefine.sku_infinite_glass };

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        base.ShowWindow(contextData);
        if (contextData is PurchaseWindowContextData given) data = given;
        (m_InfiniteGlass.Active, m_TakeoutAD.Active) = (data.type != 1, data.type != 2);
        Purchase.Sku = Sku;
        PurchaseManager.ReportOffer(Sku);
        RefreshText();
        Present(m_Person);
    }

    public override void RefreshText()
    {
        Title.Key = Product.Of(Sku)!.Title;
        m_InfiniteGlass.Text = Product.MagnifierLine;
        m_TakeoutAD.Text = I18n.GetText(Strings.New_noads);
    }

    void PurchaseBtnOnClick()
    {
        PurchaseManager.Buy(Sku, new() { channel = 2 });
        Close();
    }

    public override void HideWindow(Action? action = null) => base.HideWindow(action + data.OnCloseCallback);
}

/// <summary>A part of an offer, with what it does.</summary>
public sealed class OfferCard : Card
{
    readonly Label text;

    public OfferCard(string name, string icon, Hue hue) : base(name, hue, 470, 540) => Children =
    [
        new Image("icon", icon) { Size = new(300), Y = 84, Hits = false },
        text = new Heading("Text", fontSize: 42) { SmallestSize = 28, Size = new(430, 180), Y = -160 },
    ];

    public string Text { set => text.Text = value; }
}
