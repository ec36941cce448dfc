namespace Peekarium;

// Which page is shown.
partial class UIMenuWindow
{
    const int MuseumPanel = 7;
    const float BlockedAfterSwitch = 0.1f, FinishedAfter = 1;

    int currentPanelID = 1, lastPanelID = -1, lastviceid = 1;
    bool needMoveThisTime = true;

    public int GetLastPanelID() => lastPanelID;

    public void GotoTargetPanel(int index, bool needMove, bool forceShow) => ChangeOption(index, needMove, forceShow);

    /// <summary>0 stands for the last of the find modes.</summary>
    void ChangeOption(int index, bool needMove, bool forceShow)
    {
        needMoveThisTime = needMove;
        if (index == currentPanelID && !forceShow) return;
        if (index == 0)
        {
            if (currentPanelID is 1 or 2 or 3) return;
            index = lastviceid;
        }
        currentPanelID = index;
        if (index is 1 or 2 or 3) lastviceid = index;
        if (index == MuseumPanel && UICenterMasterManager.I.GetGameWindow(WindowID_DailyBonus) is not null)
        {
            UICenterMasterManager.I.CloseWindow(WindowID_DailyBonus);
            shownDailyBonus = false;
        }
        if (UICenterMasterManager.I.GetGameWindow(WindowID_Tooltip) is not null) UICenterMasterManager.I.CloseWindow(WindowID_Tooltip);
        EnterAnimation(null);
    }

    BaseMenuRect? Page(int panel) => panel switch
    {
        1 => findHideRect,
        2 => differentRect,
        3 => findObjRect,
        4 => decodeRect.Alive() ? decodeRect : decodeRect = MakeDecodePage(),
        6 => challengeRect,
        MuseumPanel => museumRect,
        9 => marloRect,
        11 => fixGameRect,
        _ => null,
    };

    DecodeRect MakeDecodePage()
    {
        var page = LevelContainer.Add(new DecodeRect());
        page.ToBack();
        page.SetViewPoint(LevelContainer);
        return page;
    }

    static (string Page, string? FirstVisit) Names(int panel) => panel switch
    {
        1 => ("Menu_FindHide", UnlockModeUtils.FirstIntoFindHideMode),
        2 => ("Menu_FindDifferent", UnlockModeUtils.FirstIntoDifferentMode),
        3 => ("Menu_FindObject", UnlockModeUtils.FirstIntoFindObjMode),
        4 => ("Menu_Decode", UnlockModeUtils.FirstIntoDecodeMode),
        6 => ("Menu_PVP", UnlockModeUtils.FirstIntoPVPMode),
        MuseumPanel => ("Menu_Museum", null),
        9 => ("Menu_Marlo", null),
        _ => ("Menu_FixGame", null),
    };

    ModeButton ButtonOf(int panel) => panel switch
    {
        1 or 2 or 3 => findmode,
        6 => challenge,
        MuseumPanel => museum,
        9 => marlo,
        _ => decode,
    };

    /// <summary>Shows the page that was asked for last.</summary>
    void EnterAnimation(Action? onComplete)
    {
        HidePages();
        if (lastPanelID == -1) ChooseFirstPage();
        leftItems.Active = currentPanelID != MuseumPanel;
        if (leftItems.Active) leftItems.CheckAllItem();
        if (currentPanelID != MuseumPanel) ZQReportHelper.PublicContentReport(ZQ_AREA_ID.Non, null, -1);
        var same = lastPanelID == currentPanelID;
        lastPanelID = currentPanelID;
        ShowPage();
        if (!same && Page(currentPanelID) is not null) AdjustHelper.SendPageOpenEvent(Names(currentPanelID).Page, 2);
        CheckFindHideGuide();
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

    void HidePages()
    {
        foreach (var page in (ReadOnlySpan<BaseMenuRect>)[museumRect, findObjRect, findHideRect, challengeRect, differentRect, fixGameRect, marloRect]) page.Hide();
        if (decodeRect.Alive()) decodeRect.HideWithOutDestroy();
        decodeTopMenu.Show(false);
        OnlineParaManager.I.RemoveBanndedListAction();
        foreach (var button in (ReadOnlySpan<ModeButton>)[decode, marlo, museum, findmode, challenge]) button.Selected = false;
    }

    void ChooseFirstPage()
    {
        if (!Store.Has("ABTest_007_FirstInDecode")) return;
        var museumFirst = ABTest_007.GetOption() is "C" or "D";
        currentPanelID = !ABTest_007.FromDecodeStart ? 1 : museumFirst ? MuseumPanel : 4;
    }

    void ShowPage()
    {
        var panel = currentPanelID;
        ButtonOf(panel).Selected = true;
        if (Names(panel).FirstVisit is { } visited && !Store.Has(visited)) Store.SetInt(visited, 0);
        if (panel is 1 or 2 or 3) RedDotHelper.RedDotEvent.Trigger(RedDotHelper.FindItemRectRedDot);
        if (panel == 6) RedDotHelper.RedDotEvent.Trigger(RedDotHelper.ChallengeRect);
        if (panel == 2) Store.SetText(SystemDefine.Tutur_Different, "value");
        if (panel == 3) Store.SetText(SystemDefine.Tutur_FindObj, "value");
        if (panel is 4 or 11) decodeTopMenu.Show(true);
        PlaceLevelContainer();
        if (Page(panel) is not { } page) return;
        if (page is DecodeRect list)
        {
            (list.needMove, needMoveThisTime) = (needMoveThisTime, true);
            OnlineParaManager.I.RegisterBannedListAction(() =>
            {
                if (!list.Alive()) return;
                list.ClearLevelData();
                list.Show(null);
            });
        }
        page.Show(null);
    }

    /// <summary>Shows the riddles anew where they are the page.</summary>
    public void ForceFreshCurrentRect()
    {
        if (currentPanelID == 4 && decodeRect.Alive()) decodeRect.Show(null);
    }

    public void MoveToFirstItemPos()
    {
        if (currentPanelID is 1 or 2 or 3 or 4) Page(currentPanelID)?.MoveToFirstUnlockItem();
    }

    public void MoveToTargetItemPos(int id)
    {
        if (currentPanelID == 4 && decodeRect.Alive()) decodeRect.MoveToTargetSite(id, null);
    }

    public void DecodeRectToFirstLevel()
    {
        ChangeOption(4, true, false);
        decodeRect?.MoveToFirstUnlockItem();
    }

    public void DecodeRectToFirstLimitTimeLevel()
    {
        ChangeOption(4, true, false);
        decodeRect?.MoveToFirstLimitLevelItem();
    }

    public void MuseumGotoDecode() => ChangeOption(4, true, false);

    /// <summary>Nothing is locked behind videos until the find modes have their pages.</summary>
    public void UnlockAllADLevel() { }

    protected override void BeforeHide()
    {
        OnlineParaManager.I.RemoveBanndedListAction();
        foreach (var page in (ReadOnlySpan<BaseMenuRect>)[museumRect, findObjRect, findHideRect, challengeRect, differentRect, fixGameRect, marloRect]) page.Hide();
        if (decodeRect.Alive()) decodeRect.Hide();
        decodeRect = null;
        ProfitManager.I.Unload();
        ResourcesUtils.ClearAssetDic();
    }
}
