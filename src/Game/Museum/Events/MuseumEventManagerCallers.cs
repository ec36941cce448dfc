namespace Peekarium;

// Who waits at the door after seats were raised, and what floats by after something was opened.
partial class MuseumEventManager
{
    const int FirstHoboPool = 110002;

    /// <summary>Which of the hobos is a dog; the other is a poor man.</summary>
    internal const MuseumEventType Dog = (MuseumEventType)1;

    /// <summary>A seat was raised: a hobo may come.</summary>
    public void GetHoboTypeEvent()
    {
        if (Save.hasEvent3 || Save.hasEvent1 || Save.hasStarBuff || Row(Save.curEventID_3) is not { } last) return;
        if (Saves.GetMaxUnlockFloorID() < last.trigger_value[0] || Random.Next(100) > last.trigger_value[1]) return;
        var before = Record(last.id);
        if (before is not null && Left(before, before.nextTimeCold) >= TimeSpan.Zero) return;
        var pool = Saves.museumEventPoolConfig.Find(pool => pool.id == (before?.nextPoolId ?? FirstHoboPool));
        if (Row(MuseumCommon.GetRandomByWeight(pool?.event_Ids, pool?.weights)) is not { } row)
        {
            Stage.Now.Log(LogKind.Error, "s升级事件概率出错");
            return;
        }
        Save.eventDataPairs.Remove($"{last.id}");
        var data = Begin(row, new() { active = true, nextTimeCold = row.time, nextPoolId = row.trigger_value[3] });
        (Save.curEventID_3, Save.hasEvent3) = (row.id, true);
        Go(row, data);
    }

    static bool StepHobo(MuseumEventConfig row, MuseumEventData data)
    {
        if (data.active && Left(data, data.nextTimeCold) >= TimeSpan.Zero)
        {
            Save.hasEvent3 = true;
            Museum.adHoboEventItem.Show(row, data);
            return true;
        }
        if (data.active) UpdateDogOrPoorMan(row, data);
        Save.hasEvent3 = false;
        Museum.adHoboEventItem.Hide();
        return false;
    }

    /// <summary>The hobo leaves. The next one takes his time.</summary>
    internal static void UpdateDogOrPoorMan(MuseumEventConfig row, MuseumEventData data)
    {
        (data.active, Save.hasEvent3, data.nextTimeCold) = (false, false, row.trigger_value[2]);
        data.SetLastDT();
        ReSetLastEvent1DT();
    }

    /// <summary>The floor on which a dog shows what it can: the one below the highest.</summary>
    internal static int DogFloor => Saves.GetMaxUnlockFloorID() - 1;

    /// <summary>A dog thanks for its meal: all seats of a floor rise at once, and are seen to when it has danced.</summary>
    internal static void DogLevelUp(int floorID, MuseumEventConfig row) => Museum.SetFloorAllTableUpLevel(floorID, row.event_value[0], false);
    internal static void DogDance(int floorID, MuseumEventConfig row)
    {
        if (Museum.GetFloorByID(floorID) is not null) Museum.GoToFloor(floorID)!.ShowDogAnimation(() => Museum.SetFloorAllTableUpLevel(floorID, row.event_value[0], true));
    }

    /// <summary>A seat or a floor was opened: a gift may come.</summary>
    public void GetGiftTypeEvent()
    {
        if (Row(GiftID) is not { } row || Record(GiftID) is { active: true }) return;
        if (Saves.GetMaxUnlockFloorID() < row.trigger_value[0] || Random.Next(1, 101) > row.trigger_value[1]) return;
        var data = Begin(row, new() { active = true, nextTimeCold = row.time });
        ShowGift(row, data);
        Go(row, data);
    }

    static void ShowGift(MuseumEventConfig row, MuseumEventData data) => Museum.giftEventItem.SetInfo(row, data.state < 1, () =>
    {
        data.state = 1;
        Write();
    });

    static bool StepGift(MuseumEventData data)
    {
        if (data.active && Left(data, data.nextTimeCold) >= TimeSpan.Zero) return true;
        data.active = false;
        Museum.giftEventItem.HideGift();
        Write();
        return false;
    }

    /// <summary>The gift was taken, or isn't wanted.</summary>
    internal static void ResetGiftEvent()
    {
        if (Record(GiftID) is not { } data) return;
        data.active = false;
        Write();
    }
}
