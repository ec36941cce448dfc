namespace Peekarium;

/// <summary>The large shop: packs that are had once, and things in any number.</summary>
public sealed class UIShop2Window : StoreWindow
{
    const int GlassesForScanner = 2;

    readonly TabGroup pages;
    readonly KWScrollRect m_Packages, m_Items;
    readonly ShelfTitle m_PropsTitle;
    readonly FreeItem glass, timer, scanner;
    readonly Row free;
    readonly ItemTip m_ItemTip = new();

    public UIShop2Window()
    {
        sortID = 10;
        Add(Container = new Node("containerRect")
        {
            Size = new(980, 1700),
            Y = -40,
            Children =
            [
                new PopupFrame("frame", 980, 1700),
                m_Packages = Page("m_Packages", 1378, -130,
                [
                    Sale,
                    new OfferTile("newWelffarePackage", SystemDefine.sku_newwelfare),
                    new OfferTile("infiniteGlassLuxuryPackage", SystemDefine.sku_infinite_glass, m_ItemTip),
                    new OfferTile("takeoutADLuxuryPackage", SystemDefine.sku_package, m_ItemTip),
                    new OfferTile("infiniteGlassPackage", SystemDefine.sku_infinite_glass_only, m_ItemTip),
                    new OfferTile("takeoutADPackage", SystemDefine.sku_takeoutad),
                    new OfferTile("vipPackage", SystemDefine.sku_vip),
                ]),
                m_Items = Page("m_Items", 1378, -130,
                [
                    new DailyBonus("m_DailyBonus"),
                    new ShelfTitle("m_FreePropTitleText", Strings.New_free),
                    free = Shelf(282, 10, glass = new("m_GlassBtn", "magnifier", GlassPurchase_1Click), timer = new("m_TimerBtn", "timer", TimerPurchase_1Click), scanner = new("m_ScannerBtn", "scanner", FreePropsScannerBtnOnClick)),
                    m_PropsTitle = new ShelfTitle("m_PropsTitle"),
                    new ShelfTitle("m_GlassTitleText", Strings.Propname_43002),
                    .. GlassPacks,
                    new ShelfTitle("m_ScannerTitleText", Strings.Propname_43025),
                    Shelf(282, 10, new IPAItem(SystemDefine.sku_scanner10, heap: 1), new IPAItem(SystemDefine.sku_scanner20, heap: 2), new IPAItem(SystemDefine.sku_scanner50, heap: 3)),
                    new ShelfTitle("m_TimerTitleText", Strings.Propname_43001),
                    .. TimerPacks,
                ]),
                new Image("awning") { Surface = new AwningSurface(Palette.Teal), Size = new(1024, 170), Y = 800, Hits = false },
                new Title("m_TitleText", Strings.Shop) { Y = 30 },
                pages = new TabGroup("pages", 876, 116)
                {
                    Y = 640,
                    Tabs =
                    [
                        new ShopGuideBtn("m_PackagePageBtn", Strings.New_gift_2, "gift", () => ShowPage(items: false)),
                        new ShopGuideBtn("m_ItemPageBtn", Strings.New_tool, "bag", () => ShowPage(items: true)),
                    ],
                },
                new CloseButton("m_CloseBtn") { Clicked = Close },
                m_ItemTip,
            ],
        });
    }

    protected override void InitWindowOnAwake()
    {
        base.InitWindowOnAwake();
        On<PropChangeEvent>(_ => RefreshScannerBtnText());
    }

    protected override bool ScannerForVideos => ABTest_005.GetGainScanType() == 2;

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        if (contextData is ShopContextData { returnLogic: { } leave }) RegisterReturnLogic(() => { leave(); return true; });
        scanner.Active = ABTest_005.HaveScanFunction();
        free.Spacing = scanner.Active ? 10 : 20;
        foreach (var item in (FreeItem[])[glass, timer]) item.Width = scanner.Active ? 282 : 428;
        base.ShowWindow(contextData);
        ShowPage(items: Data.GameType != 0);
    }

    void ShowPage(bool items)
    {
        pages.Shown = items ? 1 : 0;
        (m_Packages.Active, m_Items.Active) = (!items, items);
        var shown = items ? m_Items : m_Packages;
        shown.Stop();
        shown.Content.Y = 0;
    }

    protected override void ShowReady(bool ready)
    {
        (glass.Free.Off, timer.Free.Off, scanner.Free.Off) = (!ready, !ready, !ready && ScannerForVideos);
    }

    protected override void Refresh()
    {
        base.Refresh();
        m_PropsTitle.ShowFirstPurchase();
    }

    public override void RefreshText() => RefreshScannerBtnText();

    /// <summary>A scanner costs videos, or magnifiers where the publisher says so.</summary>
    protected override void RefreshScannerBtnText()
    {
        scanner.Free.Text.Text = ScannerForVideos ? FreeProps.ScannerText : $"{PropsHelper.GetProp_Glass()}/{GlassesForScanner}";
        var trade = !ScannerForVideos && PropsHelper.GetProp_Glass() >= GlassesForScanner;
        (scanner.Free.Hue, scanner.Free.Icon!.Sprite) = trade ? (Palette.Blue, SpriteManager.I.GetPropDisplay("magnifier")) : (Palette.Yellow, Resources.Sprite("video"));
    }

    public override void FreePropsScannerBtnOnClick()
    {
        if (ScannerForVideos) base.FreePropsScannerBtnOnClick();
        else if (ABTest_005.GetGainScanType() != 1) return;
        else if (PropsHelper.GetProp_Glass() < GlassesForScanner) Watch(SystemDefine.AD_ShopGlass, GlassADID, 1);
        else
        {
            PropsHelper.ChangeProp_Glass(-GlassesForScanner);
            PropsHelper.AcquireProp(0, scannerQuantity: 1);
        }
    }

    protected override void Report(Product product)
    {
        // The sale and the week card report themselves.
        if (product.Sku is SystemDefine.sku_salepkg or SystemDefine.sku_weekcard) return;
        var times = PurchaseManager.I.Times;
        foreach (var (prop, count) in product.Props)
        {
            PropsHelper.ReportGain(prop, count * times, AdjustHelper.Prop_DepthReport_Key_1, product.Sku);
            if (product.IsPropPack) ZQReportHelper.ResGetReport(ZQReportHelper.RGID_Store, $"{prop}", count * times);
        }
        if (!product.IsPropPack) ZQReportHelper.ResGetReport(ZQReportHelper.RGID_Store, null, 1, product.Sku);
    }
}
