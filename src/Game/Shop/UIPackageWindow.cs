namespace Peekarium;

/// <summary>The present for a win. There may be no way past it for two seconds.</summary>
public sealed class UIPackageWindow : PackageWindow
{
    const float DelayShowCloseBtn = 2;

    public UIPackageWindow() => PageType = 3;

    /// <summary>It is shown after a win. Else it waits on the cards of the levels.</summary>
    public static bool FollowsWins => !ABTestCell_DecodeLeave3.NeedUsePersistentThreePackage();

    string ADkey => ZQReportHelper.GetThreeStarPackageADKey(Area);

    protected override string? TitleStr(PackageContextData? data) => data?.titleText;
    protected override void InitWindowOnAwake() => AdaptSelfAD();

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        base.ShowWindow(contextData);
        GameUtility.OfferVideo(ADkey);
        if (!ABTest_013.ContainPassLevelPackage()) return;
        (GiveUp.Alpha, GiveUp.Interactable) = (0, false);
        GiveUp.FadeTo(1, 1).Delay(DelayShowCloseBtn);
        GiveUp.After(DelayShowCloseBtn, () => GiveUp.Interactable = true);
    }

    protected override void Watch() => GameUtility.WatchVideo(SystemDefine.AD_Package, ADkey, Grant, GetVideoAdjust);

    protected override void Granted()
    {
        foreach (var prop in (ReadOnlySpan<int>)[PropsHelper.PropID_Glass, PropsHelper.PropID_Timer]) PropsHelper.ReportGain(prop, 1, AdjustHelper.Prop_DepthReport_Key_7, ADkey);
    }
}
