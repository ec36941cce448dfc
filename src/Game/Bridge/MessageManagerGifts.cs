/*
 * Handles what the host says about purchases, redeem codes and gifts, and holds one pending action
 * for a purchase. OnPurchaseCodeCallback turns a product code into flags, counts and reports, and
 * leaves the sale package to OnSalePackageBought. OnConversionCodeCallback and OnSpecialGift both
 * read their text with ReadGifts and stop on an empty list; the first hands the props out at once,
 * the second only passes them to the gift window.
 */
namespace Peekarium;

// What the player has bought, and what the host gives away.
partial class MessageManager
{
    Action? marloPurchaseCall;

    public void RegisterMarloPurchaseCall(Action action) => marloPurchaseCall = action;
    public void UnRegisterMarloPurchaseCall() => marloPurchaseCall = null;

    public void InvokeMarloPurchaseCall()
    {
        // The field is emptied before the call, so a second invocation does nothing, and an action
        // that registers a new one while it runs keeps it.
        var call = marloPurchaseCall;
        marloPurchaseCall = null;
        call?.Invoke();
    }

    void OnPurchaseCodeCallback(string product)
    {
        switch (product)
        {
            case SystemDefine.sku_takeoutad:
                if (Flag.First(SystemDefine.HasTakeoutAD))
                {
                    AdjustHelper.SendToken(SystemDefine.adjust_takeoutad);
                    PlayerDataHelper.AddPurchaseCount(product);
                }
                break;
            case SystemDefine.sku_vip:
                if (Flag.First(SystemDefine.HasVip))
                {
                    UICenterMasterManager.I.CloseWindow(WindowID_UnlockLevel);
                    AdjustHelper.SendToken(SystemDefine.adjust_vip);
                    PlayerDataHelper.AddPurchaseCount(product);
                }
                // Stands outside the test, so the levels are unlocked on each VIP callback, while
                // the window, token and count depend on Flag.First being true.
                GameCenterController.I.UnlockAllADLevel();
                break;
            case SystemDefine.sku_infinite_glass:
                // Both flags are taken into locals first; inside the || below, a true first call
                // would skip the second. One purchase is counted even if both are new.
                var adsGone = Flag.First(SystemDefine.HasTakeoutAD);
                var glass = Flag.First(SystemDefine.HasInfiniteGlass);
                if (adsGone) AdjustHelper.SendToken(SystemDefine.adjust_takeoutad);
                if (glass)
                {
                    Flag.First(product);
                    AdjustHelper.SendToken(product);
                }
                if (adsGone || glass) PlayerDataHelper.AddPurchaseCount(product);
                break;
            case SystemDefine.sku_infinite_glass_only:
                AdjustHelper.SendToken(product);
                if (Flag.First(SystemDefine.HasInfiniteGlass)) PlayerDataHelper.AddPurchaseCount(product);
                Flag.First(product);
                break;
            case SystemDefine.sku_salepkg:
                OnSalePackageBought();
                // The sale package sends its own report, so it must not reach the shared one below
                // the switch.
                return;
            default:
                PlayerDataHelper.AddPurchaseCount(product);
                return;
        }
        if (!ShopIsOpen) ZQReportHelper.ResGetReport(ZQReportHelper.RGID_PurchaseWindow, null, 1, product);
    }

    static bool ShopIsOpen => IsOpen(WindowID_Shop2Window);

    static void OnSalePackageBought()
    {
        const int Glass = 10;
        SalePackageHelper.CloseSale();
        UICenterMasterManager.I.CloseWindow(WindowID_SalePackage);
        PropsHelper.AcquireProp(Glass);
        GameCenterController.I.SalePackageCheck();
        GameCenterController.I.SalePackageUmengAdjust();
        // Comes after AcquireProp, so the balance is read once the gift has been handed over.
        AdjustHelper.SendPropsDepthReport(1, "1", $"{Glass}", $"{PropsHelper.GetProp_Glass()}", AdjustHelper.Prop_DepthReport_Key_1, SystemDefine.sku_salepkg, 0);
        ZQReportHelper.ResGetReport(ShopIsOpen ? ZQReportHelper.RGID_Store : ZQReportHelper.RGID_PurchaseWindow, null, 1, SystemDefine.sku_salepkg);
        PlayerDataHelper.AddPurchaseCount(SystemDefine.sku_salepkg);
    }

    /// <summary>What a redeem code has brought.</summary>
    static void OnConversionCodeCallback(int state, string text)
    {
        if (state is not 1 || text.Length == 0) return;
        var gifts = ReadGifts(text);
        if (gifts.Count == 0) return;
        // Adds up entries of the same prop: glass 3 and glass 2 give 5, and a prop that doesn't
        // occur gives 0. A total beyond an int throws.
        int Sum(int prop) => gifts.Where(gift => gift.Prop == prop).Sum(static gift => gift.Count);
        var (glass, timer, scanner) = (Sum(PropsHelper.PropID_Glass), Sum(PropsHelper.PropID_Timer), Sum(PropsHelper.PropID_Scanner));
        // Coins aren't summed: the last entry counts, and its digits are used because Count may be
        // capped. Without such an entry LastOrDefault gives a Gift whose Digits is null, so coins
        // stays null.
        BigNum? coins = gifts.LastOrDefault(static gift => gift.Prop is PropsHelper.PropID_MuseumCoin) is { Digits: { } digits } ? new(digits) : null;
        PropsHelper.AcquireProp(glass, timer, Sum(PropsHelper.PropID_PetCoin), coins, null, scanner);

        if (coins is { TempValue: > 0 }) Report("3", $"{coins}", $"{PropsHelper.GetProp_MuseumCoin()}");
        if (glass > 0) Report("1", $"{glass}", $"{PropsHelper.GetProp_Glass()}");
        if (timer > 0) Report("2", $"{timer}", $"{PropsHelper.GetProp_Timer()}");
        if (scanner > 0) Report("3", $"{scanner}", $"{PropsHelper.GetProp_Scanner()}");

        static void Report(string id, string count, string now) => AdjustHelper.SendPropsDepthReport(1, id, count, now, AdjustHelper.Prop_DepthReport_Key_17, "1", 0);
    }

    static void OnSpecialGift(string text)
    {
        if (text.Length == 0) return;
        var gifts = ReadGifts(text);
        if (gifts.Count == 0) return;
        var context = new GiftWindowContextData();
        foreach (var gift in gifts) context.AddItems(gift.Prop, gift.Count);
        UICenterMasterManager.I.ShowWindow(WindowID_GiftWindow, context);
    }

    readonly record struct Gift(int Prop, int Count, string? Digits);

    // An entry whose prop or count is no number is left out.
    static List<Gift> ReadGifts(string text)
    {
        const string Complaint = "未转换为对应数据体";
        if (!BridgeJson.TryRead(text, BridgeJson.Plain.ListGiftItem, Complaint, out var items)) return [];
        if (items is not { Count: > 0 }) Stage.Now.Log(LogKind.Error, Complaint);
        List<Gift> gifts = [];
        foreach (var item in items ?? [])
        {
            if (item is not { num: { Length: > 0 } num } || !int.TryParse(item.id, out var prop)) continue;
            // Museum coins outgrow an int.
            var known = int.TryParse(num, out var count);
            // The coin text "5000000000" doesn't fit an int, so Count becomes int.MaxValue and
            // Digits keeps the amount. The same text for another prop is dropped, as are coins
            // such as "1.5", which aren't all digits.
            if (known || (prop is PropsHelper.PropID_MuseumCoin && num.All(char.IsAsciiDigit))) gifts.Add(new(prop, known ? count : int.MaxValue, num));
        }
        return gifts;
    }
}
