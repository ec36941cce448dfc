namespace Peekarium;

// From the host's start command to the menu.
partial class GameCenterController
{
    const int MostWaits = 31;

    readonly HashSet<string> told = [];
    bool forwards;

    /// <summary>The menu has been asked to show.</summary>
    public bool startGameOver { get; private set; }

    protected override void StartGame(GameInfo? info)
    {
        startGameOver = false;
        ForwardErrors();
        DebugSys.EnableDebugLog(KelboAgent.CallNativeReturn<BoolNativeData>(SystemDefine.KelboDebugLog)?.Data ?? false);

        MessageManager.I.Initialize();
        ConfigurationManager.I.ReadConfig();
        AudioManager.I.Initialize();
        ABTestManager.I.Initialize();
        PurchaseManager.I.Initialize();
        OnlineParaManager.I.Initialize();
        AccountManager.I.Initialize();

        TransitionHelper.Transition();
        AccountManager.I.FinishTakingOver();
        TaskHelper.UpdateTaskProcess();
        notifyDic = NotifyHelper.GetNotifyData();
        After(3, NotifyHelper.SendDefaultNotifyData);
        TakeSavedLanguage();
        ForceCompleteFirstDeceodeLevel.Check();
        RankHelper.Check_OpenGame();

        foreach (var question in (int[])[SystemDefine.ADStep, SystemDefine.ReturnSwitch, SystemDefine.GetADInterval, SystemDefine.GetSettingState, SystemDefine.IncentiveVideoButtons])
            KelboAgent.SendMessage(question, 0);

        if (ABTestManager.I.HasTest()) Run(WaitForGroups());
        else ShowMenu();
    }

    // A profile without a choice stays in the device's language.
    static void TakeSavedLanguage()
    {
        var saved = SystemLanguageExtend.Of(ConfigurationManager.I.props.language);
        if (I18n.Instance.CurrentHolder.Languages.Contains(saved)) I18n.Instance.CurrentLanguageExtend = saved;
    }

    IEnumerator<Wait> WaitForGroups()
    {
        for (var waits = 0; waits < MostWaits && !ABTestManager.I.received; waits++) yield return Wait.Seconds(0.1f);
        ShowMenu();
    }

    void ShowMenu()
    {
        UICenterMasterManager.I.ShowWindow(WindowID_Menu);
        startGameOver = true;
    }

    void ForwardErrors()
    {
        if (forwards) return;
        forwards = true;
        Stage.Now.Logged += LogMessageCallback;
    }

    // The graphics driver's complaints are of no use to anybody, nor is an error that comes again in every frame.
    void LogMessageCallback(LogKind type, string condition, string stackTrace)
    {
        if (type is not (LogKind.Error or LogKind.Exception) || condition.Contains("GLSL link error") || !told.Add(condition + stackTrace)) return;
        Debuger.Log($"Kelbo:错误打点 type={type} condition：{condition}");
        KelboAgent.SendMessage(SystemDefine.SendException, 0, stackTrace.Length > 0 ? stackTrace : Environment.StackTrace);
    }
}
