namespace Peekarium;

// Rewarded videos and the offers that follow them.
partial class MessageManager
{
    const string TODAY_PURCHASE_PACKAGE_SHOWED = "todayPurchasePackageShowed", TakeoutADWindowShownKey = "TakeoutADWindowShownKey";

    /// <summary>How many videos were watched for the next scanner.</summary>
    public const string Scan_Watch_AD = "Scan_Watch_AD";
    const int DecodeIncentiveVideo = 1102, MuseumOfflineIncentiveVideo = 1103, MuseumAvatarIncentiveVideo = 1104;

    readonly Dictionary<int, Action> videoActionDic = [];
    readonly Dictionary<int, Action> museumCalls = [];
    Action<int>? decodeIncentiveVideoCall;
    int incentiveVideoTriId;
    Routine? showADShortGoal;

    /// <summary>Runs once, after the video that was asked for with it.</summary>
    public Action? incentiveVideoCallBack { get; set; }

    public void RegistVideoAction(int onlyTag, Action action) => videoActionDic[onlyTag] = action;
    public void DeregisterVideoAction(int onlyTag) => videoActionDic.Remove(onlyTag);
    public void RegisterIncentiveVideoCallBack(Action action) => incentiveVideoCallBack = action;
    public void ClearIncentiveVideoCallBack() => incentiveVideoCallBack = null;

    public void InvokeIncentiveVideoCallBack()
    {
        var call = incentiveVideoCallBack;
        incentiveVideoCallBack = null;
        call?.Invoke();
    }

    public void RegisterDecodeIncentiveVideoCall(Action<int> action) => decodeIncentiveVideoCall = action;
    public void UnRegisterDecodeIncentiveVideoCall(Action<int> action) => decodeIncentiveVideoCall -= action;
    public void RegisterOfflineDouble(Action action) => museumCalls[MuseumOfflineIncentiveVideo] = action;
    public void RegisterAvatarEnlist(Action action) => museumCalls[MuseumAvatarIncentiveVideo] = action;

    /// <summary>Keeps what a window of the museum does after its video.</summary>
    public void RegisterMuseumCall(Action action, WindowID iD)
    {
        if (VideoOf(iD) is { } video) museumCalls[video] = action;
    }

    static int? VideoOf(WindowID window) => window switch
    {
        WindowID_MuseumReduceTimeWindow => SystemDefine.AD_MuseumReduceTime,
        WindowID_UnlockFloor => SystemDefine.AD_MuseumUnlockFloor,
        WindowID_UnlockTable => SystemDefine.AD_MuseumUnlockTable,
        WindowID_MuseumGiftWindow => SystemDefine.AD_MuseumGiftEvent,
        WindowID_MuseumManEventWindow => SystemDefine.AD_MuseumManEvent,
        WindowID_UIMuseumHoboEventWindow => SystemDefine.AD_MuseumHoboEvent,
        WindowID_MuseumThiefEventWindow => SystemDefine.AD_MuseumThiefEvent,
        WindowID_MuseumStarEventWindow => SystemDefine.AD_MuseumStarEvent,
        WindowID_MuseumPermanentEventWindow => SystemDefine.AD_MuseumLiveEvent,
        WindowID_Confirm => SystemDefine.AD_MuseumUnlockNewTableFrame,   // the decoration window bears its number
        WindowID_PetGashaponWindow => SystemDefine.AD_PetGashapon,
        WindowID_Pet2LevelUpWindow => SystemDefine.AD_Pet2_LevelUp,
        WindowID_Avatar2Window => SystemDefine.AD_Avatar2_Hire,
        _ => null,
    };

    void OnIncentiveVideo(int state, string text)
    {
        if (state is 0) AdjustHelper.SendToken(SystemDefine.Adjust_IncentiveVideo_Failed);
        if (state is 1)
        {
            AdjustHelper.SendToken(SystemDefine.Adjust_IncentiveVideo_Succeed);
            if (ABTest_004.CanPopInspiringGoalWindow()) ShowADShortTermGoalWindow(2);
            PlayerDataHelper.AddVideoCount();
            Debuger.Log("Kelbo: Watched IncentiveVideo!");
        }
        OnIncentiveVideoCallback(state, text);
        if (state is 1) AfterVideoPurchasePackage();
    }

    void OnIncentiveVideoCallback(int state, string text)
    {
        if (state is 0) return;
        AdjustHelper.SendToken(SystemDefine.adjust_adtotal);
        if (Json.Read(text, BridgeJson.Plain.IncentiveVideoMessage) is not { VideoName: var video }) return;
        videoActionDic.GetValueOrDefault(video)?.Invoke();
        Pay(video);
    }

    void Pay(int video)
    {
        const string InLevel = AdjustHelper.Prop_DepthReport_Key_6, Mall = AdjustHelper.Prop_DepthReport_Key_16;
        switch (video)
        {
            case DecodeIncentiveVideo: decodeIncentiveVideoCall?.Invoke(incentiveVideoTriId); break;
            case SystemDefine.AD_ShopGlass: GrantGlass(1, Mall); break;
            case SystemDefine.AD_ShopTimer: Grant(PropsHelper.PropID_Timer, 1, Mall, AdjustHelper.AD_SHOP_TIMER); break;
            case SystemDefine.AD_Scanner: CountForScanner(); break;
            case SystemDefine.AD_PVPFail_Different:
                PVPFailHelper.ClearFailTime();
                GameCenterController.I.ReturnToMenuWindow_Delay(0.1f);
                break;
            case SystemDefine.AD_LimitTimeFailGetGlass: GrantGlass(1, InLevel); break;
            case SystemDefine.AD_LimitTimeAD or SystemDefine.AD_LimitTimeADTwo:
                GrantGlass(video is SystemDefine.AD_LimitTimeAD ? 1 : 2, InLevel);
                MessageFlowEvent.Trigger($"{video}");
                break;
            case >= SystemDefine.AD_LimitTimeAD_Glass_1 and <= SystemDefine.AD_LimitTimeAD_Glass_4:
                GrantGlass(Offered(OnlineParaManager.I.glassInfo, video - SystemDefine.AD_LimitTimeAD_Glass_1), InLevel);
                break;
            case >= SystemDefine.AD_LimitTimeAD_Scanner_1 and <= SystemDefine.AD_LimitTimeAD_Scanner_3:
                CheckInUtils.SaveGetDailyBonusDay("LimitTimeAD_Daily_Scanner");
                Grant(PropsHelper.PropID_Scanner, Offered(OnlineParaManager.I.scannerInfo, video - SystemDefine.AD_LimitTimeAD_Scanner_1), InLevel, AdjustHelper.AD_SCANNER);
                break;
            case SystemDefine.AD_LimitTimeAD_Glass_Huawei_Gp: GrantGlass(1, InLevel, AdjustHelper.AD_LIMITTIME_MAGNITIER_HUAWEI_GP); break;
            case SystemDefine.AD_Marlo_Mode or SystemDefine.AD_Museum_TaskReward: InvokeIncentiveVideoCallBack(); break;
            default: museumCalls.GetValueOrDefault(video)?.Invoke(); break;
        }
    }

    // A video that was watched pays, also when its offer is gone.
    static int Offered(List<PriceDiscriminateInfo>? offers, int index) => offers?.ElementAtOrDefault(index)?.itemNum ?? 1;

    static void GrantGlass(int count, string key, string sub = AdjustHelper.AD_SHOP_MAGNITIER) => Grant(PropsHelper.PropID_Glass, count, key, sub);

    static void Grant(int prop, int count, string key, string sub)
    {
        int If(int id) => prop == id ? count : 0;
        PropsHelper.AcquireProp(If(PropsHelper.PropID_Glass), If(PropsHelper.PropID_Timer), scannerQuantity: If(PropsHelper.PropID_Scanner));
        AdjustHelper.SendPropsDepthReport(1, PropsHelper.NumberInReports(prop), $"{count}", $"{PropsHelper.GetProp(prop)}", key, sub, 0);
        ZQReportHelper.ResGetReport(ZQReportHelper.RGID_AD, $"{prop}", count);
    }

    static void CountForScanner()
    {
        var watched = Store.GetInt(Scan_Watch_AD) + 1;
        if (watched >= ABTest_005.GetADForScannerTime())
        {
            watched -= ABTest_005.GetADForScannerTime();
            Grant(PropsHelper.PropID_Scanner, 1, AdjustHelper.Prop_DepthReport_Key_16, AdjustHelper.AD_SCANNER);
        }
        Store.SetInt(Scan_Watch_AD, watched);
    }

    /// <summary>Asks for a video on behalf of a trigger of the Decode scene.</summary>
    public void OpenDecodeIncentiveVideo(int triId)
    {
        incentiveVideoTriId = triId;
        GameUtility.WatchVideo(DecodeIncentiveVideo, AdjustHelper.AD_MINI_GAMES, GetDecodeIncentiveVideoAdjust);
    }

    public string GetDecodeIncentiveVideoAdjust(string result) => !IsOpen(WindowID_SeventhMode) ? "" : new AdjustHelper.ADEvent_Old
    {
        stage_type = 1,
        stage = SystemDefine.CurrentLevelID,
        stage_sub = SystemDefine.CurrentChapterID,
        type = 1,
        type_sub = 2,
        channel = 4,
        reward_type = 4,
        reward_num = 1,
        result = result,
    }.ToJson();

    /// <summary>Shows the next goal after an interstitial (1) or a rewarded video (2), once the way is free.</summary>
    public void ShowADShortTermGoalWindow(int type)
    {
        showADShortGoal?.Stop();
        if ((type switch { 1 => SystemDefine.AD_SHORTGOAL_INTERSTITIAL, 2 => SystemDefine.AD_SHORTGOAL_INSPIRING, _ => null }) is { } counter) Store.SetInt(counter, Store.GetInt(counter) + 1);
        showADShortGoal = Run(ShowGoal());

        IEnumerator<Wait> ShowGoal()
        {
            yield return Wait.Seconds(1);
            if (ProfitManager.I.IsTutorial) yield break;
            for (var checks = 0; IsLoading; checks++)
            {
                if (checks == 10) yield break;
                yield return Wait.Seconds(0.5f);
            }
            for (var checks = 0; IsOpen(WindowID_AcquireItem); checks++)
            {
                if (checks == 20) yield break;
                yield return Wait.Seconds(0.5f);
            }
            UICenterMasterManager.I.ShowWindow(WindowID_ADShortTermGoalWindow, new ADShortTermGoalWindowContextData(type));
        }
    }

    static bool IsOpen(WindowID id) => UICenterMasterManager.I.IsShown(id);
    static bool IsLoading => IsOpen(WindowID_Load) || IsOpen(WindowID_PVPLoad) || IsOpen(WindowID_MuseumLoadWindow);

    static bool InTutorial => ProfitManager.I.IsTutorial || GameCenterController.I.tutorialWindow.Alive();

    /// <summary>Offers a purchase in a moment, unless the player is being taught.</summary>
    public void ShowPurchaseWindow(int type, Action? onCloseActoin)
    {
        Run(Show());

        IEnumerator<Wait> Show()
        {
            yield return Wait.Seconds(1);
            if (InTutorial) yield break;
            for (var checks = 0; IsLoading; checks++)
            {
                if (checks == 10) yield break;
                yield return Wait.Seconds(0.5f);
            }
            yield return Wait.Seconds(0.5f);
            if (InTutorial) yield break;
            Store.SetInt(TakeoutADWindowShownKey, 1);
            UICenterMasterManager.I.ShowWindow(WindowID_PurchaseWindow, new PurchaseWindowContextData(type, onCloseActoin));
        }
    }

    /// <summary>From the third video of a day on, one offer a day of what the player doesn't own.</summary>
    public void AfterVideoPurchasePackage()
    {
        if (PlayerDataHelper.GetVideoTodayCount() <= 2)
        {
            Store.SetInt(TODAY_PURCHASE_PACKAGE_SHOWED, 0);
            return;
        }
        if (!ABTest_009.ContainGlassPackage() || Store.GetInt(TODAY_PURCHASE_PACKAGE_SHOWED) is 1) return;
        if (GameCenterController.I.HasTutorialWindow) return;
        var adsGone = Store.Has(SystemDefine.HasTakeoutAD) || Store.Has(SystemDefine.sku_infinite_glass);
        if (adsGone && Store.Has(SystemDefine.HasInfiniteGlass)) return;
        Store.SetInt(TODAY_PURCHASE_PACKAGE_SHOWED, 1);
        UICenterMasterManager.I.ShowWindow(WindowID_PurchaseWindow, new PurchaseWindowContextData(adsGone ? 2 : 3, null));
    }

    /// <summary>Cards for the spot-the-difference list, as a host would send them.</summary>
    public void GetDifferentFreeTestList() => SendTestList(SystemDefine.adlist_different_free);
    public void GetDifferentADTestList() => SendTestList(SystemDefine.adlist_different_ad);

    static void SendTestList(string tag)
    {
        var list = new MsgAd { tag = tag, adList = [.. Enumerable.Range(1, 5).Select(i => new ADData { position = 2 * i, name = $"{tag}{i}" })] };
        MessageFlow.SendMessage(SystemDefine.ADListCode, 0, Json.Write(list, BridgeJson.Plain.MsgAd));
    }
}
