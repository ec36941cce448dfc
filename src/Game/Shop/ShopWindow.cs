namespace Peekarium;

/// <summary>What all shops share: props for videos, and the reports of where the shop was opened.</summary>
public abstract class ShopWindow : PopupWindow, IStep
{
    float timer;

    protected ShopWindow() => PageType = 3;

    static string Adjust_FreeGlass_Click => Deployment.Token();
    static string Adjust_FreeGlass_Noads => Deployment.Token();
    static string Adjust_FreeGlass_Watched => Deployment.Token();
    static string Adjust_FreeTimer_Click => Deployment.Token();
    static string Adjust_FreeTimer_Noads => Deployment.Token();
    static string Adjust_FreeTimer_Watched => Deployment.Token();

    protected ShopContextData Data { get; private set; } = new();
    protected bool _hasAD { get; private set; }

    /// <summary>What reports call the free magnifier.</summary>
    protected virtual string GlassADID => ZQReportHelper.GetGlassADIDByAreaID(Data.area_id);
    protected virtual int StageType => 0;
    protected virtual bool ScannerForVideos => ABTest_005.HaveScanFunction();

    /// <summary>After how many seconds a shop without a video asks for one again.</summary>
    protected virtual float AskAgain => 3;

    protected abstract void ShowReady(bool ready);
    protected abstract void RefreshScannerBtnText();

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        Data = contextData as ShopContextData ?? new() { area_id = Data.area_id };
        KelboAgent.SendMessage(SystemDefine.GetPriceCode, 0);
        ShowReady(_hasAD = KelboAgent.HasIncentiveVideo());
        RefreshText();
        base.ShowWindow(contextData);
        foreach (var reward in (ReadOnlySpan<int>)[1, 2]) AdjustHelper.SendADEvent(GetVideoAdjust(reward, AdjustHelper.Property_buttonShow));
        ReportOffers(_hasAD ? 1 : 4);
    }

    protected virtual void ReportOffers(int state)
    {
        foreach (var offer in (ReadOnlySpan<string>)[AdjustHelper.AD_SHOP_TIMER, GlassADID]) AdjustHelper.SendADEventNew(offer, state, "0");
        if (ScannerForVideos) AdjustHelper.SendADEventNew(AdjustHelper.AD_SCANNER, state, "0");
    }

    /// <param name="reward_type">1 for a magnifier, 2 for anything else.</param>
    public string GetVideoAdjust(int reward_type, string result)
    {
        var ad = Data.ADEvent ??= new() { stage_type = StageType, type = 1, type_sub = 1, channel = 3 };
        (ad.reward_type, ad.reward_num, ad.result) = (reward_type, 1, result);
        return ad.ToJson();
    }

    protected bool Watch(int video, string offer, int reward)
    {
        WatchAD = true;
        // The scanner's click has no older report, its video has.
        return video is SystemDefine.AD_Scanner
            ? GameUtility.WatchVideo(video, offer, RefreshScannerBtnText, contexts: GetVideoAdjust(reward, AdjustHelper.Property_onButtonClick))
            : GameUtility.WatchVideo(video, offer, () => Watched(video), result => GetVideoAdjust(reward, result));
    }

    static void Watched(int video)
    {
        var glass = video is SystemDefine.AD_ShopGlass;
        AdjustHelper.SendToken(glass ? Adjust_FreeGlass_Watched : Adjust_FreeTimer_Watched);
        AdjustHelper.SendToken(glass ? SystemDefine.adjust_adglass : SystemDefine.adjust_adtimer);
    }

    public virtual void GlassPurchase_1Click()
    {
        AdjustHelper.SendToken(Adjust_FreeGlass_Click);
        if (!Watch(SystemDefine.AD_ShopGlass, GlassADID, 1)) AdjustHelper.SendToken(Adjust_FreeGlass_Noads);
    }

    public virtual void TimerPurchase_1Click()
    {
        AdjustHelper.SendToken(Adjust_FreeTimer_Click);
        if (!Watch(SystemDefine.AD_ShopTimer, AdjustHelper.AD_SHOP_TIMER, 2)) AdjustHelper.SendToken(Adjust_FreeTimer_Noads);
    }

    public virtual void FreePropsScannerBtnOnClick() => Watch(SystemDefine.AD_Scanner, AdjustHelper.AD_SCANNER, 2);

    /// <summary>Without a video, the shop asks for one now and then.</summary>
    public void Step(float seconds)
    {
        if (_hasAD || !isShown || (timer += seconds) <= AskAgain) return;
        timer = 0;
        if (!KelboAgent.HasIncentiveVideo()) return;
        ShowReady(_hasAD = true);
        ReportOffers(1);
    }

    protected override void BeforeSlideOut() => Data.CloseCallback?.Invoke();
    protected override void AfterHide() => Data.Left?.Invoke();
}
