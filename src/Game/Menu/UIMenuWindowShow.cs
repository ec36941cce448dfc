namespace Peekarium;

// What happens each time the menu comes up.
partial class UIMenuWindow
{
    const int GuideAfterLevels = 15, FixGameAfterLevels = 5;
    const float GuideSeconds = 6;

    Tween? guided;
    bool first = true, hasTutorial, shownDailyBonus;

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        PlayerDataHelper.OnlineDayCheckin();
        base.ShowWindow(contextData);
        UnlockModeUtils.CheckAllGameModeUnlockState(null, false, null);
        RefreshMenuBottomBtn();
        topContent.Show(true);
        (maskImage.Active, turned) = (true, false);
        RedDotHelper.RedDotEvent.Trigger(RedDotHelper.MenuRedDot);
        var tutorial = CheckTutorial();
        hasTutorial = tutorial != 0;
        DebugSys.Log($"Kelbo:UIMenuWindow:hasTutorial:{hasTutorial} type:{tutorial}", 1);
        if (!first)
        {
            EnterAnimation(() => LaterShown(tutorial));
            return;
        }
        ResourcesUtils.DeleteAllTempFile();
        ZQReportHelper.ResetLevelDownLoadReport();
        if (!Store.Has(FestivalHelper.UpdateTime)) PersistentDate.SaveDatetime(FestivalHelper.UpdateTime);
        KelboAgent.SendMessage(SystemDefine.Weekcard_Free_Show, 0);
        EnterAnimation(() => FirstShown(tutorial));
    }

    void FirstShown(int tutorial)
    {
        first = false;
        MuseumEventManager.I.Init();
        SystemDefine.WriteTutorial(TutorialFlag.Menu);
        var certified = Store.Has(SystemDefine.Prefs_certification);
        if (!certified)
        {
            MessageManager.I.StartTutorial = () =>
            {
                // The host may say so while the question that ends with it is still open.
                if (hasTutorial) StartTutorial(tutorial);
                hasTutorial = false;
                RegisterReturnLogic(ReturnLogic);
            };
            KelboAgent.SendMessage(SystemDefine.GetCertification, 0);
        }
        else if (hasTutorial)
        {
            StartTutorial(tutorial);
        }
        Greet(certified && !hasTutorial);
        CheckTable();
        maskImage.Active = false;
        KelboAgent.SendMessage(SystemDefine.GetRemainGameTime, 0);
    }

    void LaterShown(int tutorial)
    {
        if (hasTutorial && currentPanelID == MenuPanel.Decode) StartTutorial(tutorial);
        else if (!hasTutorial) Greet(ABTest_012.ContainOptimizedNoAds() && !shownDailyBonus);
        maskImage.Active = false;
    }

    /// <summary>The tutorial that is due, or 0.</summary>
    static int CheckTutorial()
    {
        var tables = ConfigurationManager.I;
        if (ABTest_011.ContainNewTutorial() && SystemDefine.HasTutorial(Lesson.Menu)) return Lesson.Menu;
        if (ABTest_021.ContainFixGame() && SystemDefine.HasTutorial(Lesson.MendingPage) && tables.GetMaxLevel_Decode(false) > FixGameAfterLevels) return Lesson.MendingPage;
        if (ABTest_021.ContainNewFestivalUnlock() || !ABTest_018.ContainChristmas()) return 0;
        if (FestivalHelper.CanEnterChristmas() && SystemDefine.HasTutorial(Lesson.Christmas)) return Lesson.Christmas;
        if (Store.GetInt("FestivalChapterEnteredKey") == 1 && SystemDefine.HasTutorial(Lesson.FestivalChapter)) SystemDefine.WriteTutorial(Lesson.FestivalChapter);
        var second = tables.decodeConfig.ElementAtOrDefault(1)?.levels.LastOrDefault();
        return FestivalHelper.CanEnterFestivalChapter() && SystemDefine.HasTutorial(Lesson.FestivalChapter) && second is not null
            && tables.GetWebLevelInfo_DecodeForName(second.assetName) is { passLevel: true } ? Lesson.FestivalChapter : 0;
    }

    static void StartTutorial(int type)
    {
        if (type is not (Lesson.Menu or Lesson.Halloween or Lesson.Christmas or Lesson.FestivalChapter or Lesson.MendingPage or Lesson.FindModes)) return;
        var firstLevel = ConfigurationManager.I.GetWebAssetConfig_Decode(1) is { } level ? ConfigurationManager.I.GetWebLevelInfo_DecodeForName(level.assetName) : null;
        if (type != Lesson.Menu || (ABTest_011.ContainNewTutorial() && firstLevel is not { passLevel: true }))
            GameCenterController.I.GetTutorialWindow().ShowWindow(new TutorialContextData(type, null, true));
        SystemDefine.WriteTutorial(type);
    }

    // With what the player's last win has opened, or else with the day's gift. Who has gone on meanwhile, to another page or a window, is on his way.
    void Greet(bool gift)
    {
        if (turned || currentPanelID == MenuPanel.Museum || !UICenterMasterManager.I.IsAlone(WindowID_Menu) || (!hasTutorial && UnlockModeUtils.TellNews(null)) || !gift || !CheckInUtils.CanCheckIn() || !KelboAgent.HasIncentiveVideo()
            || UICenterMasterManager.I.GetGameWindow(WindowID_Timeout) is not null) return;
        UICenterMasterManager.I.ShowWindow(WindowID_DailyBonus, new ShowWindowData { unasked = true });
        shownDailyBonus = true;
    }

    // The game may have been left open over night.
    static void LookForGifts()
    {
        foreach (var dot in (ReadOnlySpan<string>)[RedDotHelper.CheckinRedDot, RedDotHelper.WeekCard]) RedDotHelper.RedDotEvent.Trigger(dot);
    }

    /// <summary>Whoever has passed the thirtieth riddle gets a look for the museum's tables.</summary>
    static void CheckTable()
    {
        const int Look = 130011, Riddle = 30;
        var tables = ConfigurationManager.I;
        if (tables.HasMuseumAppearanceID(Look) || tables.GetWebAssetConfig_Decode(Riddle) is not { } riddle) return;
        if (tables.GetWebLevelInfo_DecodeForName(riddle.assetName) is not ({ passLevel: true } or { starCount: > 0 })) return;
        tables.WriteMuseumAppearanceByID(Look, autoSave: true);
        AdjustHelper.SendMuseumDepthReport(AdjustHelper.MUM_UNLOCK_ITEM, null, null, $"{Look}", 0, 0, null, null);
        AdjustHelper.SendToken(SystemDefine.Adjust_Unlock_Item);
        UICenterMasterManager.I.ShowWindow(WindowID_AcquireTable, new AcquireAppearanceContextData([new() { type = Look, nameKey = Strings.Tablename_8, iconName = "tablelevel_8" }], null), unasked: true);
    }

    /// <summary>Points at the find modes once the player knows the riddles well, and lets him see the page again.</summary>
    void CheckFindHideGuide()
    {
        guided?.Kill();
        m_RightTipDialog.Active = SystemDefine.HasTutorial(TutorialFlag.Searching) && SystemDefine.HasTutorial(Lesson.FindModes)
            && ConfigurationManager.I.GetMaxLevel_Decode(false) >= GuideAfterLevels;
        if (!m_RightTipDialog.Active) return;
        m_RightTipDialog.Text.Key = Strings.Unlock_tips_11;
        m_RightTipDialog.AnchoredPosition = new(Math.Min(findmode.X, (SystemDefine.RealWidth() - m_RightTipDialog.Width) / 2 - 10), ModeButton.BarHeight + 40);
        guided = After(GuideSeconds, () => m_RightTipDialog.Active = false);
    }

    public void ResetMenuData(bool needEnterAction)
    {
        if (GameCenterController.I.tutorialWindow is { } tutorial)
        {
            tutorial.HideWindow();
            tutorial.DestoryWindow();
        }
        UICenterMasterManager.I.HideAllShownWindow(false);
        SystemDefine.ResetTutorial(TutorialFlag.Menu);
        (lastPanelID, first) = (-1, true);
    }

    /// <summary>As after a start of the program.</summary>
    public void RestartMenu()
    {
        ResetMenuData(true);
        if (UICenterMasterManager.I.GetGameWindow(WindowID_GameTypeSelectWindow) is null) UICenterMasterManager.I.ShowWindow(WindowID_Menu);
    }
}
