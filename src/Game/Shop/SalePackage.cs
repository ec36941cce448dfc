/*
 * Shows a running sale in two places: as a small button that reopens the sale window, and as a
 * tile in a shop. Both start hidden and appear when Check or RefreshShow finds that
 * SalePackageHelper has a sale. From then on a SaleClock in each writes the time left and hides it
 * at the end.
 */
namespace Peekarium;

/// <summary>Leads back to the sale while there is one.</summary>
public sealed class SalePackage : Node
{
    readonly Label countdownText;

    public SalePackage(string name) : base(name)
    {
        (Size, Active) = (new(150, 190), false);
        Children =
        [
            new KWButton("bg")
            {
                Size = Size, Tint = Color.Clear, Clicked = Open,
                Children =
                [
                    new Image("ground") { Surface = new DotSurface(Palette.Pink), Size = new(140), Y = 20, Hits = false },
                    new Bunch("picture", "magnifier", 3, 84) { Y = 24 },
                    new Pill("countdown", 140, 48) { Y = -70, Hits = false, Children = [countdownText = new Heading("Text", fontSize: 36) { Size = new(120, 44) }] },
                ],
            },
            new SaleClock(left => countdownText!.Text = SaleClock.Write(left), () => Active = false),
        ];
    }

    public void Check(bool forceClose)
    {
        // An expired sale is closed first, so that the next line no longer finds it. This happens
        // at 0 seconds left, while the clock still shows 0 and closes below it.
        if (SalePackageHelper.HasSale && SalePackageHelper.GetRemainTime() <= 0) SalePackageHelper.CloseSale();
        Active = !forceClose && SalePackageHelper.HasSale;
    }

    static void Open()
    {
        SalePackageHelper.SaveBuyState(3);
        UICenterMasterManager.I.ShowWindow(WindowID_SalePackage, new SalePackageContextData(null, 3));
    }
}

/// <summary>The sale on the pages of a shop.</summary>
public sealed class SalePackage_Shop : OfferTile
{
    public SalePackage_Shop(string name) : base(name, SystemDefine.sku_salepkg)
    {
        Active = false;
        // With 125 seconds left, the title ends in (2:05).
        Add(new SaleClock(left => Label.Text = $"{I18n.GetText(Strings.New_sale_spoff)} ({SaleClock.Write(left)})", () => Active = false));
        Buy.Clicked = static () => PurchaseManager.Buy(SystemDefine.sku_salepkg, new() { channel = 1 });
    }

    protected override bool Offered => SalePackageHelper.HasSale;
}
