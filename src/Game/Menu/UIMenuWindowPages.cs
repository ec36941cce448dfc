namespace Peekarium;

// Which page is shown.
partial class UIMenuWindow
{
    const float BlockedAfterSwitch = 0.1f, FinishedAfter = 1;

    int currentPanelID = MenuPanel.FindHide, lastPanelID = -1, lastviceid = MenuPanel.FindHide;
    bool needMoveThisTime = true, turned;

    public int GetLastPanelID() => lastPanelID;

    /// <summary>Whether the menu is on this page.</summary>
    public static bool Shows(int panel) => I?.currentPanelID == panel;

    public void GotoTargetPanel(int index, bool needMove, bool forceShow) => ChangeOption(index, needMove, forceShow);

    /// <summary>0 stands for the last of the find modes.</summary>
    void ChangeOption(int index, bool needMove, bool forceShow)
    {
        needMoveThisTime = needMove;
        if (index == currentPanelID && !forceShow) return;
        if (index == 0)
        {
            if (IsFindMode(currentPanelID)) return;
            index = lastviceid;
        }
        (currentPanelID, turned) = (index, true);
        if (IsFindMode(index)) lastviceid = index;
        if (index == MenuPanel.Museum && UICenterMasterManager.I.GetGameWindow(WindowID_DailyBonus) is not null)
        {
            UICenterMasterManager.I.CloseWindow(WindowID_DailyBonus);
            shownDailyBonus = false;
        }
        UICenterMasterManager.I.CloseWindow(WindowID_Tooltip);
        EnterAnimation(null);
    }

    /// <summary>A page, the button that leads to it, and what reports and the store call it.</summary>
    readonly record struct Mode(ModeButton Button, BaseMenuRect Page, string Name, string? FirstVisit = null);

    Mode? ModeOf(int panel) => panel switch
    {
        MenuPanel.FindHide => new(findmode, findHideRect, AdjustHelper.PAGENAME_FINDHIDE, UnlockModeUtils.FirstIntoFindHideMode),
        MenuPanel.Different => new(findmode, differentRect, AdjustHelper.PAGENAME_FINDDIFFERENT, UnlockModeUtils.FirstIntoDifferentMode),
        MenuPanel.FindObj => new(findmode, findObjRect, AdjustHelper.PAGENAME_FINDOBJECT, UnlockModeUtils.FirstIntoFindObjMode),
        MenuPanel.Decode => new(decode, decodeRect = Column(decodeRect), AdjustHelper.PAGENAME_DECODE, UnlockModeUtils.FirstIntoDecodeMode),
        MenuPanel.PvP => new(challenge, challengeRect, AdjustHelper.PAGENAME_PVP, UnlockModeUtils.FirstIntoPVPMode),
        MenuPanel.Museum => new(museum, museumRect, AdjustHelper.PAGENAME_MUSEUM),
        MenuPanel.Marlo => new(marlo, marloRect = marloRect.Alive() ? marloRect : LevelContainer.Add(new MarloRect()), AdjustHelper.PAGENAME_MARLO),
        MenuPanel.FixGame => new(decode, fixGameRect = Column(fixGameRect), AdjustHelper.PAGENAME_FIXGAME),
        _ => null,
    };

    BaseMenuRect[] LastingPages => [museumRect, findObjRect, findHideRect, challengeRect, differentRect, .. marloRect.Alive() ? [marloRect] : Array.Empty<BaseMenuRect>()];

    /// <summary>These come when they are first looked at, and go with the menu.</summary>
    LevelColumn[] Columns => [.. new LevelColumn?[] { decodeRect, fixGameRect }.OfType<LevelColumn>().Where(static page => page.Alive())];

    static bool IsFindMode(int panel) => panel is MenuPanel.FindHide or MenuPanel.Different or MenuPanel.FindObj;

    T Column<T>(T? made) where T : LevelColumn, new()
    {
        if (made.Alive()) return made;
        var page = LevelContainer.Add(new T());
        page.ToBack();
        page.SetViewPoint(LevelContainer);
        return page;
    }

    /// <summary>Shows the page that was asked for last.</summary>
    void EnterAnimation(Action? onComplete)
    {
        HidePages();
        LookForGifts();
        if (lastPanelID == -1) ChooseFirstPage();
        leftItems.Active = friend.Active = wall.Active = currentPanelID != MenuPanel.Museum;
        FitEntrances();
        if (leftItems.Active) leftItems.CheckAllItem();
        if (currentPanelID != MenuPanel.Museum) ZQReportHelper.PublicContentReport(ZQ_AREA_ID.Non, null, -1);
        var same = lastPanelID == currentPanelID;
        lastPanelID = currentPanelID;
        ShowPage();
        if (!same && ModeOf(currentPanelID) is { Name: var name }) AdjustHelper.SendPageOpenEvent(name, 2);
        CheckFindHideGuide();
        BlockAdManager.I.StartLoadAds();
        m_BottomMask.Active = true;
        After(BlockedAfterSwitch, () => m_BottomMask.Active = false);
        After(FinishedAfter, () =>
        {
            if (!ActiveInTree) return;
            onComplete?.Invoke();
            maskImage.Active = false;
            AdjustHelper.SendStarReport();
        });
        KelboAgent.SendMessage(SystemDefine.GameLoadOver, 0);
    }

    // Where cards fill the width, the entrances stand side by side over the first of them.
    void FitEntrances()
    {
        var (tabs, narrow) = (IsFindMode(currentPanelID) || currentPanelID is MenuPanel.Decode or MenuPanel.FixGame, SystemDefine.RealWidth() - FindObjItem.Cell.X < 340);
        leftItems.Columns = narrow && currentPanelID is not MenuPanel.Decode ? 5 : 1;
        leftItems.Y = festivals.Y = -TopHeight - (tabs ? TabsHeight : 0) - 24;
    }

    void HidePages()
    {
        foreach (var page in LastingPages) page.Hide();
        foreach (var page in Columns) page.HideWithOutDestroy();
        decodeTopMenu.Show(false);
        findModeTopMenu.Show(0);
        festivals.Active = false;
        OnlineParaManager.I.RemoveBanndedListAction();
        foreach (var button in Modes) button.Selected = false;
    }

    void ChooseFirstPage()
    {
        if (!Store.Has(ABTest_007.FirstInDecode)) return;
        var museumFirst = ABTest_007.GetOption() is "C" or "D";
        currentPanelID = !ABTest_007.FromDecodeStart ? MenuPanel.FindHide : museumFirst ? MenuPanel.Museum : MenuPanel.Decode;
    }

    void ShowPage()
    {
        var panel = currentPanelID;
        if (ModeOf(panel) is not { } mode) return;
        mode.Button.Selected = true;
        if (mode.FirstVisit is { } visited && !Store.Has(visited)) Store.SetInt(visited, 0);
        if (IsFindMode(panel)) RedDotHelper.RedDotEvent.Trigger(RedDotHelper.FindItemRectRedDot);
        if (panel == MenuPanel.PvP) RedDotHelper.RedDotEvent.Trigger(RedDotHelper.ChallengeRect);
        UnlockModeUtils.Know(panel);
        if (panel == MenuPanel.Different) Flag.Set(SystemDefine.Tutur_Different);
        if (panel == MenuPanel.FindObj) Flag.Set(SystemDefine.Tutur_FindObj);
        decodeTopMenu.Shown = panel;
        if (panel is MenuPanel.Decode or MenuPanel.FixGame)
        {
            decodeTopMenu.Show(true);
            festivals.Show();
        }
        if (IsFindMode(panel)) findModeTopMenu.Show(panel);
        PlaceLevelContainer();
        if (mode.Page is LevelColumn column) (column.needMove, needMoveThisTime) = (needMoveThisTime, true);
        if (mode.Page is DecodeRect list)
        {
            OnlineParaManager.I.RegisterBannedListAction(() =>
            {
                if (list.Alive()) list.LoadInfo();
            });
        }
        if (panel == MenuPanel.Museum) ProfitManager.I.Show();
        else mode.Page.Show(null);
    }

    /// <summary>Shows the riddles anew where they are the page.</summary>
    public void ForceFreshCurrentRect()
    {
        if (currentPanelID == MenuPanel.Decode && decodeRect.Alive()) decodeRect.Show(null);
    }

    public void MoveToFirstItemPos()
    {
        if (IsFindMode(currentPanelID) || currentPanelID == MenuPanel.Decode) ModeOf(currentPanelID)?.Page.MoveToFirstUnlockItem();
    }

    public void MoveToTargetItemPos(int id)
    {
        if (currentPanelID == MenuPanel.Decode && decodeRect.Alive()) decodeRect.MoveToTargetSite(id, null);
    }

    public void DecodeRectToFirstLevel()
    {
        ChangeOption(MenuPanel.Decode, true, false);
        decodeRect?.MoveToFirstUnlockItem();
    }

    public void DecodeRectToFirstLimitTimeLevel()
    {
        ChangeOption(MenuPanel.Decode, true, false);
        decodeRect?.MoveToFirstLimitLevelItem();
    }

    /// <param name="levelID">The riddle that is looked for; else it's the one that comes next.</param>
    public void MuseumGotoDecode(int levelID = 0)
    {
        ChangeOption(MenuPanel.Decode, true, false);
        MoveToTargetItemPos(levelID);
    }

    /// <summary>To a floor, or as near as the museum has come.</summary>
    public void GotoMuseumFloor(int floor)
    {
        ChangeOption(MenuPanel.Museum, true, false);
        Run(Present());

        IEnumerator<Wait> Present()
        {
            yield return Wait.Until(static () => ProfitManager.I.CanUpdate || !Shows(MenuPanel.Museum));
            if (Shows(MenuPanel.Museum) && !ProfitManager.I.IsTutorial) MuseumRect.I.Present(floor);
        }
    }

    public void UnlockAllADLevel() => (findObjRect as FindObjRect)?.UnlockAllADLevel();

    protected override void BeforeHide()
    {
        OnlineParaManager.I.RemoveBanndedListAction();
        foreach (var page in LastingPages) page.Hide();
        foreach (var page in Columns) page.Hide();
        marloRect?.Destroy();
        (decodeRect, fixGameRect, marloRect) = (null, null, null);
        ProfitManager.I.Unload();
        ResourcesUtils.ClearAssetDic();
    }
}
