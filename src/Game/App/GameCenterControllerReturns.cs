namespace Peekarium;

// The ways back to the menu and its neighbours.
partial class GameCenterController
{
    /// <summary>The front window may hold the back key; so do lessons, and the question for stars. The last is off while a mystery case is in play.</summary>
    public bool CanPopWindow => !UICenterMasterManager.I.HoldsBack && tutorialWindow is not { HoldsBack: true } && !UICommentViceWindow2.Asks;
    public bool CanPopWindowTwo => !MuseumTutorialRuns;
    public bool IsInMainGame { get; set; } = true;

    /// <summary>What the back key does in a mystery case.</summary>
    public Action? returnLogicAction { get; set; }

    void GoBack()
    {
        if (CanPopWindow && CanPopWindowTwo && IsInMainGame) UICenterMasterManager.I.PopNavigationWindow();
        if (!IsInMainGame) returnLogicAction?.Invoke();
    }

    static ShowWindowData AsStart(BaseWindowContextData? context = null) => new() { forceClearBackSeqData = true, contextData = context };

    public void ReturnToChapterWindow()
    {
        LeaveAll();
        UICenterMasterManager.I.ShowWindow(WindowID_Chapter, AsStart(new ChapterContextData(lastChapterID)));
        AllowTasks();
    }

    public void ReturnToMenuWindow()
    {
        try
        {
            LeaveAll();
            UICenterMasterManager.I.ShowWindow(WindowID_Menu, AsStart());
            AllowTasks();
        }
        catch (Exception e)
        {
            Stage.Now.Log(LogKind.Error, "Kelbo:GameCenterController:ReturnToMenuWindow:" + e.Message, e.ToString());
        }
    }

    public void ReturnToMenuWindow_Delay(float delay)
    {
        LeaveAll();
        UICenterMasterManager.I.ShowWindowDelay(delay, WindowID_Menu, AsStart());
        AllowTasks();
    }

    public void ReturnToFestivalWindow(int modeType)
    {
        HideAll();
        if (modeType == 12) UICenterMasterManager.I.ShowWindow(WindowID_ChristmasThemeWindow, AsStart());
        if (modeType == 11) UICenterMasterManager.I.ShowWindow(WindowID_HalloweenThemeWindow, AsStart());
    }

    void LeaveAll()
    {
        KelboAgent.SendMessage(SystemDefine.SendPassedLevelCount, ConfigurationManager.I.GetPassedLevelCount());
        HideAll();
    }

    // A lesson goes with the windows that it is about.
    void HideAll()
    {
        tutorialWindow?.DestoryWindow();
        UICenterMasterManager.I.HideAllShownWindow(true);
    }

    static void AllowTasks() => TaskTipManager.CanShowTip = TaskHelper.CanEnterNextTaskGroup = true;

    /// <summary>From one level to the next behind the loading window; the play window is made anew.</summary>
    public void EnterNextLevel(UIWindowBase? window, int index, ShowWindowData data)
    {
        if (!window.Alive()) return;
        var id = window.ID;
        window.DestroyWindow();
        Run(IEEnterNextLevel(id, index, data));
    }

    static IEnumerator<Wait> IEEnterNextLevel(WindowID id, int index, ShowWindowData data)
    {
        UICenterMasterManager.I.ShowWindow(WindowID_Load, new LoadContextData(index));
        yield return Wait.Seconds(1.1f);
        UICenterMasterManager.I.ShowWindow(id, data);
    }
}
