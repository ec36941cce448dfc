namespace Peekarium;

// How a floor is bought, built and opened.
partial class FloorItem
{
    const float OpensAfter = 1, Admired = 2.9f, Ribboned = 7;

    Figure? curtain;
    long remainItem = -1;
    float over;

    void CheckShowTime()
    {
        var floor = Floor;
        lockGo.Active = floor is { unlock: false, showTime: false };
        // An open hall keeps its curtain until that has opened, too.
        lockMubu.Active = floor is { unlock: false, showTime: true } || curtain is { Playing: true };
        if (lockGo.Active && Saves.GetWebMuseumConfig(id) is { } config)
            (lockClick.Hue, lockClick.Text.Text) = (Saves.CheckMuseumFloorTableState(id - 1) ? Palette.Blue : Palette.Metal, $"{new BigNum(config.cost)}");
        if (!lockMubu.Active || curtain is { Playing: true }) return;
        Curtain()?.ShowAtShare("floor_unlock_down", 1);
        builders.Active = timerGo.Active = true;
    }

    // It hangs behind the builders.
    Figure? Curtain()
    {
        if (curtain.Alive() || Resources.Figure("floor_unlock") is not { } skeleton) return curtain;
        curtain = lockMubu.Add(new Figure("floor_unlock", skeleton) { Size = Size });
        curtain.ToBack();
        return curtain;
    }

    void PlayCurtain(string motion, Action then)
    {
        lockMubu.Active = true;
        builders.Active = timerGo.Active = false;
        if (Curtain() is not { } figure)
        {
            then();
            return;
        }
        figure.Completed = _ => then();
        figure.Play(motion, 1);
    }

    void PlayButtonOnClick()
    {
        if (Floor.unlock || Floor.showTime) return;
        if (!Saves.CheckMuseumFloorTableState(id - 1)) Tell(lockClick, I18n.GetFormattedText(Strings.FloorUnlockTip, I18n.GetText(NameOf(id - 1))));
        else if (Saves.GetWebMuseumConfig(id) is { } config) UICenterMasterManager.I.ShowWindow(WindowID_UnlockFloor, new UnlockFloorContextData(ShowTimeFloor, config));
        else Stage!.Log(LogKind.Error, "配置不存在");
    }

    /// <summary>Construction begins.</summary>
    /// <param name="byAd">Paid with a video instead of coins.</param>
    void ShowTimeFloor(bool byAd)
    {
        if (Floor is not { unlock: false, showTime: false } floor || Saves.GetWebMuseumConfig(id) is not { } config) return;
        floor.showTime = true;
        FloorUnlockHelper.SetTargetTime(floor.time);
        Saves.WriteMuseumFloorInfos();
        ProfitManager.I.Buy(id, null, config.cost, byAd);
        NotifyHelper.SetNotifyData("2_5", true, (int)floor.time, [id]);
        lockGo.Active = false;
        PlayCurtain("floor_unlock_down", ShowTimer);
        MuseumRect.I.CheckDecoration();
    }

    void ShowTimer()
    {
        CheckShowTime();
        timerGo.Scale = default;
        timerGo.ScaleTo(1, 0.5f).Ease(Ease.OutBack);
    }

    // Whoever leaves the museum while the floor is about to open finds it opening when he comes back.
    public void Step(float seconds)
    {
        if (Floor is not { showTime: true } floor) return;
        var left = TimeUtility.Left(FloorUnlockHelper.GetFloorRemainTime(), floor.time, FloorUnlockHelper.SetTargetTime);
        if (left != remainItem)
        {
            remainItem = left;
            timeText.Text = MuseumCommon.SetTimeText(left);
            slider.Value = floor.time > 0 ? (floor.time - left) / (float)floor.time : 1;
        }
        over = left == 0 && curtain is not { Playing: true } ? over + seconds : 0;
        if (over >= OpensAfter) UnlockFloor();
    }

    void AddSpeedBtnOnClick() => UICenterMasterManager.I.ShowWindow(WindowID_MuseumReduceTimeWindow, new MuseumReduceTimeContextData(id));

    void UnlockFloor()
    {
        if (Floor is not { unlock: false } floor) return;
        over = 0;
        UICenterMasterManager.I.CloseWindow(WindowID_MuseumReduceTimeWindow);
        (floor.unlock, floor.showTime) = (true, false);
        if (Saves.GetWebMuseumConfig(id + 1) is { } above && Saves.GetWebMuseumFloorInfosForID(id + 1) is null)
            Saves.webMuseumFloorInfos.infos.Add(Saves.CreateFloorData(above, first: false));
        Saves.WriteMuseumFloorInfos();

        ZQReportHelper.PublicContentReport(ZQ_AREA_ID.Art, $"{id}", -1);
        NotifyHelper.SetNotifyData("2_5", false, 0);
        if (id == 1) AdjustHelper.SendToken(SystemDefine.adjust_unlock_museum1);
        if (id == 3) AdjustHelper.SendToken(SystemDefine.adjust_unlock_museum3);
        Pet2Helper.CheckPetUnlock();
        // The new hall is looked at first.
        if (UnlockLevels() is { } news) MuseumRect.I.Tell(() => UICenterMasterManager.I.ShowWindow(WindowID_UnlockLevelByMuseumWindow, news, unasked: true), Admired);
        MuseumTaskHelper.CheckMuseumTask();

        AudioManager.I.PlaySound("museum_unlock");
        MuseumRect.I.RefreshfloorItems();
        MuseumRect.I.Present(id);
        PlayCurtain("floor_unlock_open", () =>
        {
            curtain?.Destroy();
            lockMubu.Active = false;
            MuseumEventManager.I.GetGiftTypeEvent();
            var ribbons = Add(new Ribbons());
            ribbons.Play();
            ribbons.After(Ribboned, ribbons.Destroy);
        });
        MuseumRect.I.CheckTutorials(false);
    }

    /// <summary>Halls open levels. Gives what is to be told of them.</summary>
    UnlockLevelByMuseumContextData? UnlockLevels()
    {
        UnlockLevelByMuseumContextData? news = null;
        if (ABTest_019.ContainLimitTimeLevelUnlockByMuseum() && id >= ABTest_019.GetUnlockLimitTimeLevelCondition() && Saves.UnlockAllLevel_LimitTime() is >= 0 and var index) news = new(1, index);
        if (!ABTest_019.ContainDecodeLevelUnlockByMuseumFloor() || ABTest_019.GetUnlockDecodeLevelList(id) is not { } levels) return news;
        int? first = null;
        foreach (var level in levels)
        {
            if (Saves.GetWebAssetConfig_Decode(level) is not { } row || Saves.GetWebLevelInfo_DecodeForName(row.assetName) is not { unlockLevel: false }) continue;
            Saves.UnlockLevel_Decode(row.assetName, autoSave: false);
            first ??= level;
        }
        Saves.WriteDecodeInfo();
        return first is { } opened && Saves.GetMaxLevel_Decode(false) > 12 ? new(2, opened) : news;
    }
}
