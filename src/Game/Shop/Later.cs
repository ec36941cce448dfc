/*
 * Holds the data that callers hand to windows they open, and sale types that answer without any
 * sale behind them: the buy state is 0 and a checked package hides itself.
 */
namespace Peekarium;

// Types of this room that are still to be built, with the least that keeps their callers whole.

public sealed class ADShortTermGoalWindowContextData(int type) : BaseWindowContextData
{
    public int type = type;
}

public static class SalePackageHelper
{
    public static void CloseSale() => Store.Delete("sale_state");
    public static int GetBuyState() => 0;
}

public sealed class SalePackage(string name) : Node(name)
{
    public void Check(bool forceClose) => Active = false;
}

public sealed class UIShop2Window : UIWindowBase
{
    public void RefreshSalePackage() { }
}

public sealed class PurchaseWindowContextData(int type, Action? OnCloseCallback) : BaseWindowContextData
{
    public int type = type;
    public Action? OnCloseCallback = OnCloseCallback;
}

public sealed class TakeoutADWContextData(Action? closeAction, Action? purchaseAction, float bannerHeight) : BaseWindowContextData
{
    /// <summary>
    /// Either may be null: NoAdsButton passes no closeAction, and its own Refresh as
    /// purchaseAction, so that the button can vanish after a purchase.
    /// </summary>
    public Action? closeAction = closeAction, purchaseAction = purchaseAction;
    public float bannerHeight = bannerHeight;
}
