/*
 * Sends purchases to the host and turns its answers into goods. Buy only sends a request; the
 * delivery comes back as a message under the same PurchaseCode, with the sku as its text. Each
 * delivery passes through Keep, which sets lasting flags, counts the purchase and settles the
 * sale, and then through Grant, which hands out props and activates the week card. The two share
 * the products between them, so a new product has to be placed in both with care. Initialize must
 * run first, or no delivery is heard.
 */
namespace Peekarium;

/// <summary>Asks the store for products, and grants each delivery once, whatever window is open. Windows hear of it later: they only look again and report.</summary>
public sealed class PurchaseManager() : Node("PurchaseManager"), IMessageCallback
{
    public static PurchaseManager I => Stage.Now.One<PurchaseManager>();

    /// <summary>By how much the last delivery was multiplied, for the reports of the shop.</summary>
    public int Times { get; private set; } = 1;

    public void Initialize()
    {
        foreach (var key in (ReadOnlySpan<int>)[SystemDefine.PurchaseCode, SystemDefine.Weekcard_OverDue, SystemDefine.Weekcard_NotExist]) MessageFlow.Register(key, this);
    }

    /// <summary>As the store writes it, or null.</summary>
    public static string? GetPrice(string sku) => ConfigurationManager.I.priceConfigs.Find(row => row.sku == sku)?.price;

    /// <param name="place">Where the player is: it is filled up with the product and sent.</param>
    public static void Buy(string sku, AdjustHelper.PurchaseEvent place)
    {
        // An unknown sku is still sent, only with empty lists.
        var contents = Product.Of(sku)?.Contents ?? [];
        place.order_id = sku;
        // The three lists run in the order of Contents, so the same position speaks of the same
        // thing: for sku_package the counts are 30, 10 and 1. What the player holds is read before
        // the purchase.
        place.product_id = AdjustHelper.ToCustomString([.. contents.Select(static part => part.Code)]);
        place.product_num = AdjustHelper.ToCustomString([.. contents.Select(static part => part.Count)]);
        place.num_before = AdjustHelper.ToCustomString([.. contents.Select(static part => Product.Held(part.Code))]);
        KelboAgent.SendMessage(SystemDefine.PurchaseCode, 0, Json.Write(place, BridgeJson.Plain.PurchaseEvent));
    }

    /// <summary>An offer has come into sight.</summary>
    public static void ReportOffer(string sku) => AdjustHelper.SendPurchaseMsg(sku, 0, null, null, 1);

    public void OnMessageReceived(Message message)
    {
        if (message.Key == SystemDefine.PurchaseCode)
        {
            Keep(message.Text);
            Grant(message.Text);
            return;
        }
        Debuger.Log("Kelbo:Weekcard_OverDue");
        // Both week card messages end here; a State of 0 leaves the card as it is.
        if (message.State != 0) WeekCardHelper.Close();
    }

    // What lasts is kept and reported once; every delivery counts as a purchase but those that the player owned already.
    static void Keep(string sku)
    {
        switch (sku)
        {
            case SystemDefine.sku_takeoutad:
                if (Flag.First(SystemDefine.HasTakeoutAD)) Count(SystemDefine.adjust_takeoutad);
                break;
            case SystemDefine.sku_vip:
                if (Flag.First(SystemDefine.HasVip))
                {
                    UICenterMasterManager.I.CloseWindow(WindowID_UnlockLevel);
                    Count(SystemDefine.adjust_vip);
                }
                // Stands outside the condition, so a repeated delivery unlocks the levels again
                // without being counted again.
                GameCenterController.I.UnlockAllADLevel();
                break;
            case SystemDefine.sku_infinite_glass:
                // Both flags are set before either is tested; joined in one condition, the second
                // could be skipped. A player who already had no ads gets false here and true for
                // the glass: one purchase is counted, and the token for the ads isn't sent again.
                var adsGone = Flag.First(SystemDefine.HasTakeoutAD);
                var glass = Flag.First(SystemDefine.HasInfiniteGlass);
                if (adsGone) AdjustHelper.SendToken(SystemDefine.adjust_takeoutad);
                if (glass)
                {
                    Flag.First(sku);
                    AdjustHelper.SendToken(sku);
                }
                if (adsGone || glass) PlayerDataHelper.AddPurchaseCount(sku);
                break;
            case SystemDefine.sku_infinite_glass_only:
                // Sent with every delivery, unlike the count below, which needs the flag to be
                // new.
                AdjustHelper.SendToken(sku);
                if (Flag.First(SystemDefine.HasInfiniteGlass)) PlayerDataHelper.AddPurchaseCount(sku);
                Flag.First(sku);
                break;
            default:
                // The sale is granted here in full, since Grant turns it away as no prop pack.
                if (sku is SystemDefine.sku_salepkg) GrantSale();
                PlayerDataHelper.AddPurchaseCount(sku);
                // Leaves before the report below, which is for lasting products only.
                return;
        }
        if (!ShopIsOpen) ZQReportHelper.ResGetReport(ZQReportHelper.RGID_PurchaseWindow, null, 1, sku);

        void Count(string token)
        {
            AdjustHelper.SendToken(token);
            PlayerDataHelper.AddPurchaseCount(sku);
        }
    }

    static bool ShopIsOpen => UICenterMasterManager.I.IsShown(WindowID_Shop2Window);

    static void GrantSale()
    {
        var glass = Product.Of(SystemDefine.sku_salepkg)!.Count(PropsHelper.PropID_Glass);
        SalePackageHelper.CloseSale();
        UICenterMasterManager.I.CloseWindow(WindowID_SalePackage);
        PropsHelper.AcquireProp(glass);
        GameCenterController.I.SalePackageCheck();
        GameCenterController.I.SalePackageUmengAdjust();
        PropsHelper.ReportGain(PropsHelper.PropID_Glass, glass, AdjustHelper.Prop_DepthReport_Key_1, SystemDefine.sku_salepkg);
        ZQReportHelper.ResGetReport(ShopIsOpen ? ZQReportHelper.RGID_Store : ZQReportHelper.RGID_PurchaseWindow, null, 1, SystemDefine.sku_salepkg);
    }

    void Grant(string sku)
    {
        // An unknown sku has been counted by Keep by now, but nothing is given for it.
        if (Product.Of(sku) is not { } product) return;
        // Read before WriteFirstPurchase below, which belongs to the same delivery. A first
        // sku_glass5 gives 5 * 2 = 10.
        Times = product.IsPropPack && SystemDefine.IsFirstPurchase ? 2 : 1;
        switch (product.Sku)
        {
            case SystemDefine.sku_weekcard:
                Debuger.Log("Kelbo:inapp_weekly");
                if (WeekCardHelper.Activate()) AdjustHelper.SendToken(product.Token());
                return;
            case SystemDefine.sku_package: Flag.Set(SystemDefine.HasTakeoutAD); break;
            case SystemDefine.sku_newwelfare: SystemDefine.WriteNewwelfare(); break;
            default:
                // Lasting products and the sale stop here, because Keep has dealt with them.
                if (!product.IsPropPack) return;
                SystemDefine.WriteFirstPurchase();
                break;
        }
        // Props leaves out the lasting codes: sku_package gives 30 and 10 here, and its freedom
        // from ads came with the flag above.
        PropsHelper.AcquireProp(product.Props.Select(part => (part.Prop, part.Count * Times)));
        AdjustHelper.SendToken(product.Token());
    }
}
