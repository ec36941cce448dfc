namespace Peekarium;

// What a seat can be made to do, and what the host hears of it.
partial class TableItem
{
    /// <summary>Presses whatever the seat offers now.</summary>
    public void Press() => new[] { unlockButton, DecorationLock, levelAndPutBtn }.FirstOrDefault(static button => button.Active)?.Click();

    void UnlockButtonOnClick()
    {
        if (Seat is not { unlock: false } || Config is not { } config) return;
        UICenterMasterManager.I.ShowWindow(WindowID_UnlockTable, new UnlockTableContextData(tableType is TableType.Table ? 1 : 0, UnlockTable, config));
    }

    /// <param name="byAd">Paid with a video instead of coins.</param>
    void UnlockTable(bool byAd)
    {
        if (Seat is not { unlock: false } seat || Config is not { } config) return;
        seat.unlock = true;
        Saves.WriteMuseumFloorInfos();
        ProfitManager.I.Buy(floorID, id, config.cost, byAd);
        // It may be what the next hall has waited for.
        MuseumRect.I.RefreshfloorItems();
        AudioManager.I.PlaySound("museum_levelup");
        ProfitManager.I.PlayUnlock(this);
        MuseumTaskHelper.CheckMuseumTask();
        MuseumEventManager.I.GetGiftTypeEvent();
        MuseumRect.I.CheckPet();
        if (!ABTest_022.ContainNewAvatar()) MuseumEventManager.I.CheckEventTutorail();
        MuseumRect.I.CheckTutorials(false);
        if (Saves.webMuseumConfig[^1].id == floorID && Saves.CheckMuseumFloorTableState(floorID)) AdjustHelper.SendToken(SystemDefine.adjust_unlock_museum_final);
    }

    void UpLevelAndPutButtonOnClick()
    {
        if (Seat is not { unlock: true } seat) return;
        SeatPanel panel = MuseumRect.I.GetDecoration ? MuseumRect.I.decorationWindow : MuseumRect.I.paintingListWindow;
        panel.ShowWindow(seat, this);
    }

    /// <summary>Raises the seat by a level for its price. False at its last one.</summary>
    public bool UpLevelTable()
    {
        if (Seat is not { } seat || Saves.GetWebMuseumBasicOutputConfig(Key, seat.level) is not { } now || Saves.GetWebMuseumBasicOutputConfig(Key, seat.level + 1) is not { } next) return false;
        Rise(seat, next);
        ProfitManager.I.ReduceCoin(new(now.upConsumption));
        Refresh();
        if (next.stage != now.stage && !seat.decoration)
        {
            AudioManager.I.PlaySound("museum_levelup");
            ProfitManager.I.PlayUnlock(this);
        }
        Above<FloorItem>()?.SetPeopleLines();
        ProfitManager.I.PlayLevelUp(this, tableType, showNum: false);
        MuseumEventManager.I.GetHoboTypeEvent();
        return true;
    }

    /// <summary>An event raises the seat by so many levels, or to its last.</summary>
    public void UpLevelTableEvent(int levelNum)
    {
        if (Seat is not { } seat) return;
        for (var level = seat.level + levelNum; level > seat.level; level--)
        {
            if (Saves.GetWebMuseumBasicOutputConfig(Key, level) is not { } row) continue;
            Rise(seat, row);
            return;
        }
    }

    public void UpLevelTableEventShowRefresh()
    {
        Refresh();
        ProfitManager.I.PlayLevelUp(this, tableType, showNum: true);
    }

    // A chosen look stays.
    static void Rise(TableInfo seat, WebMuseumBasicOutputConfig to)
    {
        seat.level = to.level;
        if (!seat.decoration) seat.stage = to.stage;
        Saves.WriteMuseumFloorInfos();
    }

    /// <summary>Wears another look from now on.</summary>
    public void SetFloorTablesDecoration(MuseumAppearanceConfig look)
    {
        if (Seat is not { } seat) return;
        (seat.stage, seat.decoration) = (look.original_stage, true);
        if (Saves.GetWebMuseumFloorInfosForID(floorID) is { } floor && !floor.decorationPinot.Contains(look.id)) floor.decorationPinot.Add(look.id);
        Saves.WriteMuseumFloorInfos();
        Refresh();
    }
}
