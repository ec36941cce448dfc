namespace Peekarium;

/// <summary>Leads from the cases to the game's own windows, and reports how a case goes.</summary>
public static class MarloGameModeMiddleWare
{
    const int GameType = 9;
    const string ModeName = "Marlo";

    // Hidden from minors until the host has a list of its own.
    static readonly int[] banned = [5, 10, 11, 14, 15, 16, 17, 33];

    static Memory Now => Stage.Now.One<Memory>();

    public static IReadOnlyList<int> GetBannedList() => OnlineParaManager.I.bannedList is { marlo: { } list } ? list : banned;

    /// <param name="levelID">The case's place in the list.</param>
    /// <param name="levelUID">Its id.</param>
    public static void SetCurrentLevelID(int levelID, int levelUID)
    {
        (Now.currentLevelID, Now.currentUID) = (levelID, levelUID);
        GameCenterController.I.AddADStep();
        (SystemDefine.CurrentGameType, SystemDefine.CurrentChapterID, SystemDefine.CurrentLevelID) = (GameType, 0, levelID);
    }

    public static void PublicContentReport() => ZQReportHelper.PublicContentReport(ZQ_AREA_ID.Marlo, $"{Now.currentUID}", Now.currentLevelID + 1);

    /// <param name="state">1 begins a case, 2 ends it.</param>
    /// <param name="finishType">How it ended: 1 solved, 2 left, 6 begun anew.</param>
    public static void SendStageAdjust(int state, int finishType = 0)
    {
        if (state == 1)
        {
            ZQReportHelper.LevelStartReport();
            Now.started = Stage.Now.Time;
            return;
        }
        var seconds = Now.started is { } started ? (int)(Stage.Now.Time - started) : 0;
        Now.started = null;
        if (finishType == 6) ZQReportHelper.LevelRestartReport(seconds);
        if (finishType == 2) ZQReportHelper.LevelExitReport(seconds);
        if (finishType != 1) return;
        DebugSys.Log($"case {Now.currentLevelID} is solved", 1);
        ZQReportHelper.LevelCompleteReport(1, seconds, 3);
        KelboAgent.SendMessage(SystemDefine.SendPassedLevel, 0);
        ReportOnce(SystemDefine.adjust_marlo_1, 1);
        ReportOnce(SystemDefine.adjust_marlo_5, 5);
    }

    static void ReportOnce(string token, int cases)
    {
        if (AdjustHelper.HasAdjustReportKey(token) || !CheckUntilVixLevelPassed(cases)) return;
        DebugSys.Log($"{cases} cases are solved", 1);
        AdjustHelper.SendToken(token);
        AdjustHelper.WriteAdjustReport(token);
    }

    /// <summary>Whether so many cases from the first on are passed.</summary>
    public static bool CheckUntilVixLevelPassed(int tar) => Enumerable.Range(0, tar).All(PrefsData.IsLevelPass);

    public static void SendChoiceState(bool right, string targetUID, int questionOrder, bool useProp)
    {
        if (right) ZQReportHelper.LevelStepReport(useProp ? 2 : 1, targetUID, questionOrder);
        else ZQReportHelper.LevelStepFailedReport(targetUID, questionOrder);
    }

    public static void ShowPauseWindow(Action restartAction, Action closeAction) =>
        UICenterMasterManager.I.ShowWindow(WindowID_Pause, new PauseContextData(null, restartAction, closeAction));

    public static void Fetch(int prop, Action then) => GameCenterController.I.Fetch(prop, new(null, GameType, "nil", null, ZQ_AREA_ID.Marlo), then);

    /// <summary>Goes on after an ad at this exit, as <see cref="TableADHelper.AfterAD"/> does.</summary>
    public static void ShowInterstitial(int exit, string pageName, Func<IncentiveVideoButtons, bool> wanted, Action then) =>
        TableADHelper.AfterAD(exit, ZQ_AREA_ID.Marlo, wanted, then, Json.Write(new InterstitialDepthReport
        {
            pageName = pageName,
            levelName = $"{GameType}_0_{Now.currentLevelID + 1}",
            uid = $"{ModeName}_{Now.currentUID}",
            state = exit,
        }, BridgeJson.Plain.InterstitialDepthReport));

    /// <summary>The gift for a passed case. It is gone once it was taken or refused.</summary>
    public static void ShowPassLevelPackage(Action over)
    {
        var level = Now.currentLevelID;
        UICenterMasterManager.I.ShowWindow(WindowID_Package,
            new PackageContextData($"71-{level}", $"{ModeName}-{level}", _ => over(), I18n.GetText(Strings.Marlomode_tips_4), GameType, ZQ_AREA_ID.Marlo) { Taken = over });
    }

    public static void ShowTipsFeedBackWindow(string tipUID, string tipStr)
    {
        var message = new TipsFeedBackMsg
        {
            gameMode = ModeName,
            levelCode = $"{Now.currentUID}",
            tag = tipUID,
            position = Now.currentLevelID,
            language = I18n.Instance.CurrentLanguageExtend.Name,
        };
        UICenterMasterManager.I.ShowWindow(WindowID_TipsFeedBack2Window, new TipsFeedBackContextData(tipStr, message, static () => GameUtility.ShowTooltip(I18n.GetText(Strings.Feedback_tips_11))));
    }

    public static void ReturnToMenu() => Return(MenuPanel.Marlo);
    public static void ReturnToMuseum() => Return(ConfigurationManager.I.props.unlockMuseum ? MenuPanel.Museum : MenuPanel.Marlo);

    static void Return(int panel)
    {
        UICenterMasterManager.I.ShowWindow(WindowID_Menu, new ShowWindowData { forceClearBackSeqData = true });
        UIMenuWindow.I?.GotoTargetPanel(panel, needMove: true, forceShow: false);
    }

    /// <summary>Buys the ads off. The action follows when the host has sold it while a case is open.</summary>
    public static void PurchaseTakeoutAD(Action purchaseAction)
    {
        if (ABTest_009.ContainTakeoutAD())
        {
            UICenterMasterManager.I.ShowWindow(WindowID_TakeoutADWindow, new TakeoutADWContextData(null, purchaseAction, PlatformUtils.GetBannerHeight()));
            return;
        }
        MessageManager.I.RegisterMarloPurchaseCall(purchaseAction);
        PurchaseManager.Buy(SystemDefine.sku_takeoutad, new() { stage_type = GameType, stage = Now.currentUID, channel = 4 });
    }

    sealed class Memory
    {
        public int currentLevelID, currentUID;
        public double? started;
    }
}
