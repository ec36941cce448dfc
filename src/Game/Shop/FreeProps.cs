/*
 * Registers what each rewarded video pays, keyed by the number of the video. The actions end in
 * Grant, which hands over the prop and then reports it; only the shop's scanner videos are counted
 * first and pay once enough were watched. The key and sub that are passed along go to ReportGain
 * alone and don't change what is paid.
 */
namespace Peekarium;

/// <summary>Props for rewarded videos. They are paid whoever has asked for the video.</summary>
static class FreeProps
{
    const string Mall = AdjustHelper.Prop_DepthReport_Key_16, InLevel = AdjustHelper.Prop_DepthReport_Key_6;

    /// <summary>What a scanner costs: where it takes several videos, how many of them are watched.</summary>
    public static string ScannerText => ABTest_005.GetADForScannerTime() is > 1 and var videos ? $"{ScanHelper.GetWatchADForScanTime()}/{videos}" : I18n.GetText(Strings.Free);

    public static void Register(MessageManager router)
    {
        router.RegistVideoAction(SystemDefine.AD_ShopGlass, static () => Glass(1, Mall));
        router.RegistVideoAction(SystemDefine.AD_ShopTimer, static () => Grant(PropsHelper.PropID_Timer, 1, Mall, AdjustHelper.AD_SHOP_TIMER));
        router.RegistVideoAction(SystemDefine.AD_Scanner, CountForScanner);
        router.RegistVideoAction(SystemDefine.AD_LimitTimeFailGetGlass, static () => Glass(1, InLevel));
        router.RegistVideoAction(SystemDefine.AD_LimitTimeAD_Glass_Huawei_Gp, static () => Glass(1, InLevel, AdjustHelper.AD_LIMITTIME_MAGNITIER_HUAWEI_GP));
        foreach (var (video, count) in (ReadOnlySpan<(int, int)>)[(SystemDefine.AD_LimitTimeAD, 1), (SystemDefine.AD_LimitTimeADTwo, 2)])
        {
            router.RegistVideoAction(video, () =>
            {
                Glass(count, InLevel);
                // Triggered after the grant, so listeners already find the magnifiers paid.
                MessageFlowEvent.Trigger($"{video}");
            });
        }
        // Row and video share an index, as in LimitTimeAD.Video: the second video pays the itemNum
        // of the second row. The list is read inside the action, so the rows in force at payment
        // count, not those at registration.
        foreach (var (row, video) in LimitTimeAD.GlassVideos.Index()) router.RegistVideoAction(video, () => Glass(Offered(OnlineParaManager.I.glassInfo, row), InLevel));
        foreach (var (row, video) in LimitTimeAD.ScannerVideos.Index())
        {
            router.RegistVideoAction(video, () =>
            {
                // Uses up today's scanner offer: LimitTimeAD.GetScannerNum asks for the same key
                // and then returns 0.
                CheckInUtils.SaveGetDailyBonusDay(CheckInUtils.limitTimeADDaily_Scanner);
                Grant(PropsHelper.PropID_Scanner, Offered(OnlineParaManager.I.scannerInfo, row), InLevel, AdjustHelper.AD_SCANNER);
            });
        }
    }

    // A video that was watched pays, also when its offer is gone.
    static int Offered(List<PriceDiscriminateInfo>? offers, int index) => offers?.ElementAtOrDefault(index)?.itemNum ?? 1;

    static void Glass(int count, string key, string sub = AdjustHelper.AD_SHOP_MAGNITIER) => Grant(PropsHelper.PropID_Glass, count, key, sub);

    static void Grant(int prop, int count, string key, string sub)
    {
        PropsHelper.AcquireProp([(prop, count)]);
        PropsHelper.ReportGain(prop, count, key, sub);
        ZQReportHelper.ResGetReport(ZQReportHelper.RGID_AD, $"{prop}", count);
    }

    static void CountForScanner()
    {
        ScanHelper.WatchADForScan();
        if (ScanHelper.GetWatchADForScanTime() < ABTest_005.GetADForScannerTime()) return;
        // Takes off the price instead of clearing the count, so surplus videos stay: at a price of
        // 3, a count of 4 pays one scanner and leaves 1.
        ScanHelper.WatchADForScan(-ABTest_005.GetADForScannerTime());
        Grant(PropsHelper.PropID_Scanner, 1, Mall, AdjustHelper.AD_SCANNER);
    }
}
