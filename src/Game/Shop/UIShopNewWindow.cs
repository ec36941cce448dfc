namespace Peekarium;

/// <summary>The shop as one long list. A newcomer finds his pack at its top, everybody else the luxury pack.</summary>
public sealed class UIShopNewWindow : StoreWindow
{
    readonly ShelfTitle ipaTitle;
    readonly FreeItem glass, timer;
    readonly OfferTile luxuryTop, luxuryBelow;
    bool reported;

    public UIShopNewWindow()
    {
        sortID++;
        Add(Container = new Node("Container")
        {
            Size = new(980, 1700),
            Y = -40,
            Children =
            [
                new PopupFrame("frame", 980, 1700),
                Page("mask", 1530, -60,
                [
                    Sale,
                    new ShelfTitle("freeprops", Strings.New_free),
                    Shelf(428, 20, glass = new("glass", "magnifier", GlassPurchase_1Click), timer = new("timer", "timer", TimerPurchase_1Click)),
                    new OfferTile("newwelfare", SystemDefine.sku_newwelfare),
                    luxuryTop = Luxury(Strings.New_pakage),
                    ipaTitle = new ShelfTitle("props"),
                    .. GlassPacks,
                    .. TimerPacks,
                    new ShelfTitle("package", Strings.New_gift_2),
                    luxuryBelow = Luxury(Strings.New_gift_ad),
                    new OfferTile("vip", SystemDefine.sku_vip),
                    new OfferTile("takeoutad", SystemDefine.sku_takeoutad),
                ]),
                new Image("awning") { Surface = new AwningSurface(Palette.Teal), Size = new(1024, 170), Y = 800, Hits = false },
                new Title("titleImg", Strings.Shop) { Y = 30 },
                new CloseButton { Clicked = Close },
            ],
        });
    }

    static OfferTile Luxury(string title)
    {
        var tile = new OfferTile("takeoutadpackage", SystemDefine.sku_package) { Title = title };
        var noAds = tile.Find<KWButton>("things/no-ads")!;
        (noAds.Hits, noAds.Clicked) = (true, noAds.Add(new TakeoutADTip { Y = 160 }).Show);
        return tile;
    }

    // This shop's reports don't tell where it was opened.
    protected override string GlassADID => AdjustHelper.AD_SHOP_MAGNITIER;
    protected override bool ScannerForVideos => false;

    protected override void ReportOffers(int state)
    {
        if (!reported) base.ReportOffers(1);
        reported = true;
    }

    public override void GlassPurchase_1Click() => Watch(SystemDefine.AD_ShopGlass, GlassADID, 1);
    public override void TimerPurchase_1Click() => Watch(SystemDefine.AD_ShopTimer, AdjustHelper.AD_SHOP_TIMER, 2);

    protected override void ShowReady(bool ready)
    {
        foreach (var item in (FreeItem[])[glass, timer]) item.Free.Hue = ready ? Palette.Yellow : Palette.Metal;
    }

    protected override void RefreshScannerBtnText() { }

    protected override void Refresh()
    {
        base.Refresh();
        ipaTitle.ShowFirstPurchase();
        (luxuryTop.Active, luxuryBelow.Active) = (!SystemDefine.IsNewwelfare, SystemDefine.IsNewwelfare);
    }
}
