namespace Peekarium;

/// <summary>An offer of half an hour, at most one a day. It begins when a shop is entered.</summary>
public static class SalePackageHelper
{
    public const int intervelTime = 1800;

    const string State = "sale_state", Began = "sale_date", Count = "salecount_count", Period = "salecount_date", BuyState = "salecount_buystate", TriggerState = "salecount_triggerstate";

    public static bool HasSale => Store.Has(State);
    public static int SaleCount => Store.GetInt(Count, 1);

    /// <summary>In seconds; below 0 it is over.</summary>
    public static long GetRemainTime() => LoadTime() + intervelTime - TimeUtility.GetCurrentTimestamp();

    public static void CloseSale() => Store.Delete(State);

    /// <summary>A whole day after the last time there may be another sale.</summary>
    public static void CheckSaleCount()
    {
        if (TimeUtility.Now - PersistentDate.LoadDatetime(Period) < TimeSpan.FromDays(1)) return;
        Store.SetInt(Count, 1);
        PersistentDate.SaveDatetime(Period);
    }

    public static void MinusSaleCount() => Store.SetInt(Count, Math.Max(SaleCount - 1, 0));
    public static bool CanShowSalePackage() => SaleCount >= 1 && !HasSale;

    public static bool OpenSalePackage()
    {
        if (!CanShowSalePackage()) return false;
        Flag.Set(State);
        SaveTime();
        MinusSaleCount();
        return true;
    }

    public static void SaveTime() => PersistentDate.SaveTimestamp(Began);
    public static long LoadTime() => PersistentDate.LoadTimestamp(Began);

    public static void SaveBuyState(int state) => Store.SetInt(BuyState, state);
    public static int GetBuyState() => Store.GetInt(BuyState);
    public static void SaveTriggerState(int state) => Store.SetInt(TriggerState, state);
    public static int GetTriggerState() => Store.GetInt(TriggerState);
}

/// <summary>Counts down wherever the sale is shown, and closes it in the end.</summary>
public sealed class SaleClock(Action<long> show, Action over) : Node("clock"), IStep
{
    long shown = long.MinValue;

    public void Step(float seconds)
    {
        var left = SalePackageHelper.GetRemainTime();
        if (left == shown) return;
        shown = left;
        if (left >= 0)
        {
            show(left);
            return;
        }
        SalePackageHelper.CloseSale();
        over();
    }

    public static string Write(long left) => $"{left / 60}:{left % 60:d2}";
}
