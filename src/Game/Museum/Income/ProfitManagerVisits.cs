namespace Peekarium;

// How the museum comes and goes, and what it earned meanwhile.
partial class ProfitManager
{
    const float LoadSeconds = 0.5f;

    bool isFrist = true, updateOffline;
    BigNum offLineProfit;
    TimeSpan offLineTS;

    /// <summary>What was earned during the last absence.</summary>
    public BigNum OfflineProfit => offLineProfit;

    /// <summary>The museum has to load before it can be shown.</summary>
    public bool IsUnloadAssets { get; private set; } = true;

    /// <summary>Ties the museum to its screen, once: where coins fly to, and who shows the balance.</summary>
    public void SetDisplayInfo(Node coinSlot, Action<BigNum> coinAddCall)
    {
        if (CoinSolt is null) (CoinSolt, coinAddCallback) = (coinSlot, coinAddCall);
    }

    /// <summary>Shows the museum, behind the loading window where it has to load.</summary>
    public void Show()
    {
        var loads = IsUnloadAssets;
        IsUnloadAssets = false;
        CalculateOffline();
        if (!loads)
        {
            CanUpdate = true;
            MuseumRect.I.Show(null);
            return;
        }
        CanUpdate = false;
        UICenterMasterManager.I.ShowWindow(WindowID_MuseumLoadWindow);
        GameCenterController.I.Run(ShowLoadWindow(UICenterMasterManager.I.GetGameWindow(WindowID_MuseumLoadWindow) as UIMuseumLoadWindow));
    }

    // The bar runs from its half to its end. Meanwhile what the first look shows is read beside the game.
    IEnumerator<Wait> ShowLoadWindow(UIMuseumLoadWindow? window)
    {
        var resources = Resources;
        string[] halls = [.. Saves.webMuseumFloorInfos.infos.Take(2).Select(static floor => floor.unlock ? $"floor_{floor.id}" : "floor_closed")];
        string[] visitors = [.. Saves.museumVisitorConfigs.Select(static visitor => visitor.name)];
        var work = Stage.Now.Work(() =>
        {
            string[] seats = ["Museum/tablelevel_1", "Museum/tableglass_9", "Museum/framelevel_1", "Museum/shadow", "MuseumArts/qiwu/01_cat", "MuseumArts/paintings/01_painting"];
            foreach (var picture in halls.Concat(seats)) _ = resources.Sprite(picture)?.Texture;
            return visitors.Count(visitor => resources.Figure(visitor) is not null);
        });
        yield return Wait.Frame;
        yield return Wait.For(GameCenterController.I.Count(0.5f, 1, LoadSeconds, value => window?.SetProcess(value)).Ease(Ease.InOutQuint));
        yield return Wait.Until(() => work.IsCompleted);
        UICenterMasterManager.I.CloseWindow(WindowID_MuseumLoadWindow);
        // Something else may have taken the screen.
        if (IsUnloadAssets) yield break;
        MuseumRect.I.Show(null);
        CanUpdate = true;
    }

    /// <summary>Another mode takes the screen: the museum's windows go, and the next visit begins with loading.</summary>
    public void Unload()
    {
        if (IsUnloadAssets) return;
        if (!isFrist) HideAllFloor();
        IsUnloadAssets = true;
        CanUpdate = false;
        Resources.Free("museum", "hall_", "figure-");
        Stage.Now.FreePictures();
        for (var id = WindowID_MuseumTip; id <= WindowID_MuseumStarRequiteWindow; id++) UICenterMasterManager.I.DestroyWindow(id);
    }

    /// <summary>Counts what was earned since the museum last ran. Seats go on from now.</summary>
    public void CalculateOffline()
    {
        if (!isFrist) return;
        var left = Saves.museumProfitSaveData.GetOfflineDT();
        offLineTS = TimeUtility.Now - left;
        if (offLineTS < TimeSpan.Zero) offLineTS = TimeSpan.Zero;
        var counted = TimeSpan.FromHours(Math.Min(offLineTS.TotalHours, MuseumCommon.OFFLINE_HOUR));
        offLineProfit = default;
        foreach (var floor in Floors)
            foreach (var seat in floor.seatProfitDatas.Values)
            {
                seat.GatherUntil(left, floor.thingBuff, floor.popularity, floor.avaProfitBuff, MuseumEventManager.I.GetEventRate());
                offLineProfit += seat.GetCurProfitPoolOffline(counted, floor.thingBuff, floor.popularity, floor.avaProfitBuff, clearDT: true);
            }
        offLineProfit *= MuseumCommon.OFFLINE_RATE;
        updateOffline = true;
    }

    /// <summary>Pays it, and tells of it after a longer absence.</summary>
    public void ShowOffLineWindow()
    {
        var tells = isFrist && offLineTS > MuseumCommon.OFFLINE_TS_LIMIT;
        TakeOffline();
        if (!tells)
        {
            MuseumRect.I.CheckShowUIMuseumGroupTipWindow();
            return;
        }
        Report(1, offLineProfit, AdjustHelper.Prop_DepthReport_Key_10, 3);
        UICenterMasterManager.I.ShowWindow(WindowID_MuseumOfflineProfitInfo, new OfflineProfitContextData { timeSpan = offLineTS, value = offLineProfit }, unasked: true);
    }

    /// <summary>Pays it without a word, as where a lesson takes the window's turn.</summary>
    public void TakeOffline()
    {
        if (!isFrist) return;
        isFrist = false;
        AddCoin(offLineProfit);
        RefreshProfitSaveData(updateOff: true);
    }
}

public sealed record OfflineProfitContextData : BaseWindowContextData
{
    /// <summary>How long the player was away.</summary>
    public TimeSpan timeSpan;
    public BigNum value;
}
