namespace Peekarium;

/// <param name="channel">1 from a shop, 3 from the sale's button.</param>
/// <param name="stage_type">The level in play.</param>
public sealed record SalePackageContextData(Action<bool>? closeCallback, int channel, int stage_type = 0, int stage = 0, int stage_sub = 0) : BaseWindowContextData;

/// <summary>Ten magnifiers for half an hour: the hedgehog wears them like quills.</summary>
public sealed class UISalePackageWindow : OfferStage
{
    readonly Node person;
    readonly Label timeText;
    SalePackageContextData? _contextData;

    public UISalePackageWindow() : base("acquireBtn", SystemDefine.sku_salepkg, "giveupBtn", Strings.New_sale_later)
    {
        sortID += 10;
        var count = Product.Of(SystemDefine.sku_salepkg)!.Count(PropsHelper.PropID_Glass);
        person = Container.Add(new Node("person") { Y = 60 });
        for (var i = 0; i < count; i++)
        {
            // Their handles point to his middle.
            var turn = (i - (count - 1) / 2f) * 25;
            var (sin, cos) = MathF.SinCos(turn * MathF.PI / 180);
            person.Add(new Image("magnifier") { Sprite = SpriteManager.I.GetPropDisplay("magnifier"), Size = new(330), Pivot = new(0.86f, 0.13f), AnchoredPosition = new(170 * sin, 170 * cos - 20), Rotation = new(0, 0, -45 - turn), Hits = false });
        }
        person.Add(new Friend("friend", "hedgehog", 470) { Y = -262, Glad = true });
        person.Add(new Heading("count", fontSize: 120) { Text = $"x{count}", Size = new(280, 140), AnchoredPosition = new(290, -300), Rotation = new(0, 0, 6) });
        timeText = Container.Add(new Heading("timeText", fontSize: 52) { Size = new(700, 80), Y = -338 });
        person.Add(new Sticker("salebg", Strings.New_sale_price) { AnchoredPosition = new(-262, -494) }).Children[0].Name = "saleText";
        Add(new SaleClock(left => timeText.Text = I18n.GetFormattedText(Strings.New_sale_gift_time, left / 60, $"{left % 60:d2}"), Close));
        Purchase.Clicked = WatchBtnOnClick;
        Refusal.Clicked = CloseButtonOnClick;
    }

    protected override void InitWindowOnAwake() => PurchaseManager.ReportOffer(SystemDefine.sku_salepkg);

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        base.ShowWindow(contextData);
        _contextData = contextData as SalePackageContextData;
        Present(person);
    }

    // The router closes the window when the store has delivered.
    void WatchBtnOnClick()
    {
        var from = _contextData ?? new(null, 3);
        PurchaseManager.Buy(SystemDefine.sku_salepkg, new() { channel = from.channel, stage_type = from.stage_type, stage = from.stage, stage_sub = from.stage_sub });
    }

    /// <summary>The sale goes on without its window.</summary>
    void CloseButtonOnClick()
    {
        SalePackageHelper.SaveBuyState(-1);
        Close();
    }

    protected override void BeforeHide() => _contextData?.closeCallback?.Invoke(true);
}
