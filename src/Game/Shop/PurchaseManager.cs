namespace Peekarium;

/// <summary>Asks the store for products, and grants each delivery once, whatever window is open. What lasts is granted by the router, which hears of a delivery first; windows only look again and report.</summary>
public sealed class PurchaseManager() : Node("PurchaseManager"), IMessageCallback
{
    public static PurchaseManager I => Stage.Now.One<PurchaseManager>();

    /// <summary>By how much the last delivery was multiplied, for the reports of the shop.</summary>
    public int Times { get; private set; } = 1;

    public void Initialize()
    {
        foreach (var key in (ReadOnlySpan<int>)[SystemDefine.PurchaseCode, SystemDefine.Weekcard_OverDue, SystemDefine.Weekcard_NotExist]) MessageFlow.Register(key, this);
    }

    protected override void OnDestroy() => MessageFlow.UnRegister(this);

    /// <summary>As the store writes it, or null.</summary>
    public static string? GetPrice(string sku) => ConfigurationManager.I.priceConfigs.Find(row => row.sku == sku)?.price;

    /// <param name="place">Where the player is: it is filled up with the product and sent.</param>
    public static void Buy(string sku, AdjustHelper.PurchaseEvent place)
    {
        var contents = Product.Of(sku)?.Contents ?? [];
        place.order_id = sku;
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
            Grant(message.Text);
            return;
        }
        Debuger.Log("Kelbo:Weekcard_OverDue");
        if (message.State != 0) WeekCardHelper.Close();
    }

    void Grant(string sku)
    {
        if (Product.Of(sku) is not { } product) return;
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
                if (!product.IsPropPack) return;
                SystemDefine.WriteFirstPurchase();
                break;
        }
        int Of(int prop) => product.Count(prop) * Times;
        PropsHelper.AcquireProp(Of(PropsHelper.PropID_Glass), Of(PropsHelper.PropID_Timer), scannerQuantity: Of(PropsHelper.PropID_Scanner));
        AdjustHelper.SendToken(product.Token());
    }
}
