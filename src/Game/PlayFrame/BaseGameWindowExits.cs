namespace Peekarium;

// The ways out of a level. Each reports how the attempt ended, lets an ad go first where there is one, and then goes on.
partial class BaseGameWindow
{
    bool skipIncentiveAD, showedCommentWindow;

    /// <summary>The player chose next or restart. On the way to the next level windows stay that else go when they are hidden.</summary>
    protected bool onEnterNextLevel, onRestartLevel;
    protected bool isNextBtnClicked;
    public int skipFinishType => attempt.Skipped;
    /// <summary>Runs once, after the return to the menu.</summary>
    public Action? returnAddAction { get; set; }

    public void SkipIncentiveADOnce() => skipIncentiveAD = true;

    public virtual void EnterNextLevel()
    {
        onEnterNextLevel = true;
        attempt.ReportEnd(ZQReportHelper.LevelExitReport);
        SendPassedLevelCount();
        AfterAD(1, static ads => ads.NextLevel, () =>
        {
            if (!onEnterNextLevel) return;
            UICenterMasterManager.I.HideAllShownWindow(includeFixed: true);
            onEnterNextLevel = false;
            RealEnterNextLevel();
        });
    }

    /// <summary>Opens the next level in this window, or returns to the levels where there is none that is open.</summary>
    protected virtual void RealEnterNextLevel()
    {
        if (m_LevelData is { } level && NextRow(level) is { } row && Progress(row.assetName) is { unlockLevel: true } next)
        {
            (level.levelID, level.assetName, level.restart) = (row.levelID, row.assetName, next.IsSolved());
            UICenterMasterManager.I.ShowWindow(ID, new ShowWindowData(level));
            return;
        }
        ReturnToLevels();
        DestroyWindow();
    }

    protected NormalLevelConfig? NextRow(LevelContextData level) => Mode.Row(level.chapterID, level.levelID + 1);
    /// <summary>What the player has reached in a level of the mode.</summary>
    protected virtual NormalLevelInfo? Progress(string assetName) => Mode.Info(assetName);

    public virtual void RestartLevel()
    {
        onRestartLevel = true;
        SendAdjust(-4, 0);
        attempt.ReportEnd(ZQReportHelper.LevelRestartReport);
        SendPassedLevelCount();
        AfterAD(2, static ads => ads.Restart, () =>
        {
            if (!onRestartLevel) return;
            onRestartLevel = false;
            UICenterMasterManager.I.Uncover(ID);
            RealRestartLevel();
        });
    }

    protected virtual void RealRestartLevel()
    {
        SendGameState(RestartState, (int)duration, RestartText);
        HideBanner();
        m_LevelData?.restart = true;
        ShowWindow(m_LevelData);
    }

    /// <summary>What the host is told then: a run against the clock is over, any other level is left.</summary>
    protected virtual int RestartState => 4;
    protected virtual string RestartText => AdjustLevelContext;

    public void ReturnMenu()
    {
        attempt.ReportEnd(ZQReportHelper.LevelExitReport);
        AfterAD(3, static ads => ads.ReturnMenu, RealReturnMenu);
    }

    void RealReturnMenu()
    {
        HideLevelAD();
        if (IsFestival) GameCenterController.I.ReturnToFestivalWindow(modeType);
        else GameCenterController.I.ReturnToMenuWindow();
        var then = returnAddAction;
        returnAddAction = null;
        then?.Invoke();
    }

    public void ReturnMuseum()
    {
        HideLevelAD();
        attempt.ReportEnd(ZQReportHelper.LevelExitReport);
        AfterAD(4, static ads => ads.ReturnMuseum, RealReturnMuseum);
    }

    void RealReturnMuseum()
    {
        GameCenterController.I.ReturnToMenuWindow();
        UIMenuWindow.I?.GotoTargetPanel(MenuPanel.Museum, true, false);
        UICenterMasterManager.I.DestroyWindow(ID);
    }

    /// <summary>Leaves a level that is not over.</summary>
    public virtual void LeaveOn()
    {
        attempt.ReportEnd(ZQReportHelper.LevelExitReport);
        AfterAD(5, static ads => ads.Leave, RealLeaveOn);
    }

    protected virtual void RealLeaveOn()
    {
        HideLevelAD();
        SendGameState(4, (int)duration, AdjustLevelContext);
        SendAdjust(-2, 0);
        if (IsFestival) GameCenterController.I.ReturnToFestivalWindow(modeType);
        else ReturnToLevels();
    }

    protected static void HideLevelAD() => GameCenterController.I.HideNativeAd(GameCenterController.NativeADID_1);
    static void SendPassedLevelCount() => KelboAgent.SendMessage(SystemDefine.SendPassedLevelCount, ConfigurationManager.I.GetPassedLevelCount());

    // Nothing answers in the level until the host does.
    void AfterAD(int exit, Func<IncentiveVideoButtons, bool> wanted, Action then)
    {
        (IsInGame, maskObj.Active) = (false, true);
        var free = isFirstLevel || skipIncentiveAD;
        skipIncentiveAD = false;
        if (free) then();
        else TableADHelper.AfterAD(exit, area_id, wanted, then);
    }

    /// <summary>What the success window's buttons do in every mode.</summary>
    protected GameSuccessCallback SuccessActions(int starCount)
    {
        return new()
        {
            NextAction = () =>
            {
                Finish(report: true);
                isNextBtnClicked = true;
                CheckShowComment(starCount, EnterNextLevel);
            },
            TaskAciton = () => UICenterMasterManager.I.ShowWindow(WindowID_Task),
            MenuAction = () =>
            {
                Finish(report: true);
                CheckShowComment(starCount, ReturnMenu);
            },
            MuseumAction = () =>
            {
                Finish(report: false);
                CheckShowComment(starCount, ReturnMuseum);
            },
            CloseAction = () =>
            {
                CheckShowComment(starCount, null);
                (IsInGame, maskObj.Active) = (true, false);
            },
        };

        void Finish(bool report)
        {
            SendGameState(1, (int)duration, AdjustLevelContext);
            if (report) SendAdjust(starCount, 0);
        }
    }

    /// <summary>The same for levels of which the next may have to be opened first.</summary>
    protected GameSuccessCallback ListedActions(int stars)
    {
        var (actions, level) = (SuccessActions(stars), m_LevelData!);
        (actions.level, actions.nextLevelID) = ($"{GameType}_{level.chapterID}_{level.levelID}", level.levelID + 1);
        return actions;
    }

    /// <summary>Asks for a rating if it is time, and then goes on.</summary>
    protected void CheckShowComment(int starCount, Action? callback)
    {
        if (Store.GetInt(SystemDefine.ShowCommentKey) != 1 || showedCommentWindow || modeType != 0)
        {
            callback?.Invoke();
            return;
        }
        showedCommentWindow = true;
        if (!IsTimeForComment())
        {
            callback?.Invoke();
            return;
        }
        UICenterMasterManager.I.GetTargetRoot(UIWindowSite.Top).Add(new UICommentViceWindow2()).ShowWindow(new(callback, RestartLevel, null));
    }

    // First after the fifth level, then after the ninth, then once a day at most, until the player has rated.
    bool IsTimeForComment()
    {
        const string Date = "rate_20221118";
        if (Store.Has(SystemDefine.Commented)) return false;
        if (!Store.Has(SystemDefine.FirstComment)) return Ask(SystemDefine.FirstComment, 5);
        if (!Store.Has(SystemDefine.SecondComment))
        {
            if (!Ask(SystemDefine.SecondComment, 9)) return false;
        }
        else if (!isNextBtnClicked || (TimeUtility.Now - PersistentDate.LoadDatetime(Date)).TotalDays < 1)
        {
            return false;
        }
        PersistentDate.SaveDatetime(Date);
        return true;
    }

    bool Ask(string key, int after)
    {
        if (m_LevelData is null || Under18Helper.GetShowIndex(m_LevelData.assetName) <= after) return false;
        Flag.Set(key);
        return true;
    }
}
