namespace Peekarium;

/// <summary>A shop that sells for money, too. The deliveries are granted without it: it looks again at what it offers. Who enters may find a sale of half an hour.</summary>
public abstract class StoreWindow : ShopWindow, IMessageCallback
{
    const float SaleAfter = 0.5f;

    protected const float Wide = 876;

    protected override int StageType => Data.GameType;
    protected override float AskAgain => 1;

    protected SalePackage_Shop Sale { get; } = new("salePackage");

    protected override void InitWindowOnAwake()
    {
        foreach (var button in All<PriceButton>(inactive: true)) button.Clicked ??= () => PurchaseManager.Buy(button.Sku, GetPurchaseEvent());
    }

    protected override void OnEnable() => MessageFlow.Register(SystemDefine.PurchaseCode, this);
    protected override void OnDisable() => MessageFlow.UnRegister(this);

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        CheckSale();
        Refresh();
        base.ShowWindow(contextData);
    }

    static void CheckSale()
    {
        SalePackageHelper.SaveBuyState(2);
        SalePackageHelper.CheckSaleCount();
        if (!SalePackageHelper.OpenSalePackage()) return;
        UIMenuWindow.I?.SalePackageCheck();
        SalePackageHelper.SaveTriggerState(0);
        SalePackageHelper.SaveBuyState(0);
        var context = new SalePackageContextData(null, 1, SystemDefine.CurrentGameType, SystemDefine.CurrentLevelID, SystemDefine.CurrentChapterID);
        UICenterMasterManager.I.ShowWindowDelay(SaleAfter, WindowID_SalePackage, new ShowWindowData(context));
    }

    /// <summary>A request from here, without a product yet.</summary>
    public AdjustHelper.PurchaseEvent GetPurchaseEvent() => new()
    {
        stage_type = Data.ADEvent?.stage_type ?? Data.GameType,
        stage = Data.ADEvent?.stage ?? 0,
        stage_sub = Data.ADEvent?.stage_sub ?? 0,
        channel = 1,
    };

    public void RefreshSalePackage() => Sale.RefreshShow();

    /// <summary>After a delivery.</summary>
    protected virtual void Refresh()
    {
        foreach (var pack in All<IPAItem>(inactive: true)) pack.RefreshShowing();
        foreach (var tile in All<OfferTile>(inactive: true)) tile.RefreshShow();
    }

    public void OnMessageReceived(Message message)
    {
        if (Product.Of(message.Text) is not { } product) return;
        Refresh();
        Report(product);
    }

    protected virtual void Report(Product product) { }

    // The parts of a long page.

    protected static KWScrollRect Page(string name, float height, float y, params Node[] shelves) => new(name)
    {
        Size = new(940, height),
        Y = y,
        Clips = true,
        Content = new ScrollColumn("content", 900) { Spacing = 18, Padding = new(0, 12), Children = shelves },
    };

    protected static Row Shelf(float width, float gap, params Node[] things)
    {
        foreach (var thing in things) thing.Size = new(width, 285);
        return new("shelf") { Size = new(Wide, 285), Spacing = gap, Children = things };
    }

    protected static Node[] GlassPacks => Packs(SystemDefine.sku_glass5, SystemDefine.sku_glass10, SystemDefine.sku_glass20_2, SystemDefine.sku_glass50);
    protected static Node[] TimerPacks => Packs(SystemDefine.sku_timer5, SystemDefine.sku_timer10, SystemDefine.sku_timer20_2, SystemDefine.sku_timer50);

    static Node[] Packs(string small, string middle, string large, string huge) =>
        [Shelf(428, 20, new IPAItem(small, heap: 1), new IPAItem(middle, heap: 2)), Shelf(428, 20, new IPAItem(large, heap: 3), new IPAItem(huge, heap: 5))];
}
