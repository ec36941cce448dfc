namespace Peekarium;

// The bars, the panels that rise from below, and how the list moves for them.
partial class MuseumRect
{
    static WindowID Staff => ABTest_022.ContainNewAvatar() ? WindowID_Avatar2Window : WindowID_MuseumAvatarBook;
    static WindowID Pets => ABTest_022.ContainNewPet() ? WindowID_Pet2Window : WindowID_PetWindow;

    float? oldPosition;

    /// <summary>What a tap on a seat brings up.</summary>
    public PaintingListWindow paintingListWindow
    {
        get
        {
            if (!field.Alive()) field = Add(new PaintingListWindow());
            return field;
        }
    } = null!;

    /// <summary>The same while halls are decorated.</summary>
    public DecorationWindow decorationWindow
    {
        get
        {
            if (!field.Alive()) field = Add(new DecorationWindow());
            return field;
        }
    } = null!;

    /// <summary>Halls are decorated: nobody walks there.</summary>
    public bool GetDecoration { get; private set; }

    static void Open(WindowID window, string? report = null)
    {
        if (report is not null) AdjustHelper.SendMuseumBtnDepthReport(report);
        UICenterMasterManager.I.ShowWindow(window);
    }

    void PetBtnOnClick()
    {
        m_PetRedDot.Active = false;
        Open(Pets, AdjustHelper.MUM_BTN_PET);
    }

    /// <summary>Shows the departments that the player has come to know.</summary>
    void SetBtns(bool forceShow)
    {
        var known = forceShow || SystemDefine.CompletedMuseumTutorial(MuseumLesson.Supervisor);
        groupBtn.Active = known && !ABTest_022.ContainNewAvatar();
        SupervisorBtn.Active = ABTest_022.ContainNewAvatar() ? Avatar2Helper.CheckAvatar2Unlock() : known;
        decorationBtn.Active = SystemDefine.CompletedMuseumTutorial(MuseumLesson.Decoration);
        m_GashaponBtn.Active = ABTest_022.ContainNewPet() && Pet2Helper.CheckPet2Unlock();
        PetBtn.Active = ABTest_022.ContainNewPet() ? m_GashaponBtn.Active : SystemDefine.CompletedMuseumTutorial(MuseumLesson.Pets);
        BottomContainer.Active = groupBtn.Active || SupervisorBtn.Active || decorationBtn.Active || PetBtn.Active || m_GashaponBtn.Active;
        OnResize();
        if (ABTest_022.ContainNewAvatar()) Avatar2Helper.CheckHaveCanHireNormalAvatar();
        else AvatarDraw.TellFree();
    }

    public void PointerDown(Pointer p)
    {
        if (!Till.IsTutorial && scrollRect.Enabled) Till.UserCanSelectCoin(false);
    }

    public void PointerUp(Pointer p)
    {
        if (!Till.IsTutorial && scrollRect.Enabled) Till.UserCanSelectCoin(true);
    }

    /// <param name="selectMask">Coins stay as they are.</param>
    public void CloseScrollRect(bool selectMask)
    {
        if (!selectMask) Till.UserCanSelectCoin(false);
        scrollRect.Enabled = false;
    }

    public void OpenScrollRect(bool selectMask)
    {
        // Below the seat that a panel is about the list rests.
        if (oldPosition is not null) return;
        if (!selectMask && !Till.IsTutorial) Till.UserCanSelectCoin(true);
        // Whoever pulls at what a lesson points at would pull it out of sight, and could press nothing any more.
        scrollRect.Enabled = !Till.IsTutorial;
    }

    /// <summary>Moves the list so that a seat stands over a panel of this height.</summary>
    public void ShowAbove(Node seat, float panel)
    {
        CloseScrollRect(false);
        oldPosition ??= freeLayout.Y;
        var room = (panel + Height - TopContainer.Height) / 2;
        // The lowest floor reaches down to the panel.
        freeLayout.MoveYTo(Math.Min(room - freeLayout.ScreenToLocal(seat.Middle).Y, panel - Base), Slide);
    }

    // Halls grow and shrink with the window.
    void KeepInSight(float grown)
    {
        if (!float.IsFinite(grown) || grown == 0) return;
        freeLayout.Y *= grown;
        oldPosition *= grown;
    }

    /// <summary>Moves it back to where it was.</summary>
    public void ShowAsBefore()
    {
        if (oldPosition is { } before) freeLayout.MoveYTo(before, Slide);
        oldPosition = null;
        OpenScrollRect(false);
    }

    /// <summary>Puts away what lies over the halls, and scrolls to a floor.</summary>
    public void MoveToTargetSite(int index, Action? completeAction)
    {
        ClosePanels();
        var low = Math.Min(0, Height - freeLayout.Height);
        scrollRect.Stop();
        freeLayout.MoveYTo(Math.Clamp(FloorScale * FloorItem.CellHeight * (1 - index), low, 0), 0.3f).Then(() => completeAction?.Invoke());
    }

    /// <summary>Brings a floor into sight, unless the player is busy at a seat.</summary>
    public void Present(int floor)
    {
        if (!Children.OfType<SeatPanel>().Any(static panel => panel.Active)) MoveToTargetSite(floor, null);
    }

    /// <summary>Presses what a seat offers, by its number in the tables.</summary>
    public void ClickTargetTableBtn(int tableID)
    {
        var (floor, seat) = ConfigurationManager.OfKey(tableID);
        GetFloorByID(floor)?.GetTargetTable(seat)?.Press();
    }

    void ClosePanels()
    {
        foreach (var panel in Children.OfType<SeatPanel>().ToArray()) panel.HideWindow();
    }

    /// <summary>The back key closes what lies over the halls, or ends their decorating. False where there is neither.</summary>
    public bool GoBack()
    {
        if (!ActiveInTree) return false;
        var way = Children.OfType<SeatPanel>().FirstOrDefault(static panel => panel.Active)?.closeBtn ?? (GetDecoration ? decoratBackBtn : null);
        way?.Click();
        return way is not null;
    }

    void DecorationBtnOnClick()
    {
        AdjustHelper.SendMuseumBtnDepthReport(AdjustHelper.MUM_BTN_DECORATION);
        Decorate(true);
    }

    // A lesson may have waited for the halls to be as usual.
    void DecoratBackBtnOnClick()
    {
        Decorate(false);
        CheckPet();
    }

    void Decorate(bool on)
    {
        ClosePanels();
        GetDecoration = on;
        Slip(TopContainer, on ? 300 : 0);
        Slip(BottomContainer, on ? -210 : 0);
        (decoratBackBtn.Active, eventItems.Active) = (on, !on);
        foreach (var floor in floorItems) floor.UpdateAllTableDecoration();
    }

    static void Slip(Node bar, float to) => bar.MoveYTo(to, Slide);
}
