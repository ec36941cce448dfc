namespace Peekarium;

// The guests who walk through the halls: one at a time, drawn from a pool when the last has been gone for a while.
partial class MuseumEventManager
{
    readonly Dictionary<int, EventAvatarDisplay> eventDisplayPair = [];

    /// <summary>What the guest brings in all, and what he takes when he is a thief who gets away.</summary>
    public BigNum CurEventProfit { get; private set; }
    public BigNum CurEventDeficit { get; private set; }

    /// <summary>The floor on which he is.</summary>
    public int CurEvent1FloorID { get; private set; }

    /// <summary>Who walks there, or walked there last.</summary>
    internal EventAvatarDisplay? Guest => eventDisplayPair.GetValueOrDefault(Save.curEventID_1);

    static MuseumEventData Visit(MuseumEventConfig row) =>
        Begin(row, new() { active = true, nextPoolId = row.trigger_value[2], nextTimeCold = Random.Next(row.trigger_value[0], row.trigger_value[1]) });

    // False for a guest of before.
    bool GoesOn(MuseumEventConfig row, MuseumEventData data)
    {
        if (row.id != Save.curEventID_1)
        {
            Save.eventDataPairs.Remove($"{row.id}");
            return false;
        }
        // His hall may have been replaced, and he with it.
        var gone = data.isShow && !eventDisplayPair.GetValueOrDefault(row.id).Alive();
        if (!firstIn && !gone) return true;
        data.isShow = false;
        if (Save.eventTutorial || !data.active) return true;
        // He went while nobody was there. One who still has something to give comes back for it; a thief whose window was never answered doesn't.
        var over = Left(data, row.time) < TimeSpan.Zero;
        if (row.event_type is MuseumEventType.rich && RichDisplay.Owes(row, data)) return true;
        if (!over && !data.readyHide) return true;
        data.active = false;
        if (over) data.SetLastDT(data.GetLastDT().AddSeconds(row.time));
        else data.SetLastDT();
        return true;
    }

    bool StepVisit(MuseumEventConfig row, MuseumEventData data)
    {
        if (Save.eventTutorial) return true;
        if (data.active)
        {
            var left = Left(data, row.time);
            if (left < TimeSpan.Zero)
            {
                // His end may have a window, which doesn't interrupt another.
                if (UICenterMasterManager.I.IsAlone(WindowID_Menu)) TimeOut(row, data);
                return true;
            }
            Save.hasEvent1 = true;
            if (!data.readyHide) Museum.manEventItem.Show(row, data, left);
            else Museum.manEventItem.Hide();
            EventAvatarShow(row, data);
            return true;
        }
        if (!Save.hasEvent3 && !Save.hasStarBuff && Left(data, data.nextTimeCold) < TimeSpan.Zero && GetType1Event(data.nextPoolId) is { } next)
        {
            Save.hasEvent1 = true;
            Save.eventDataPairs.Remove($"{row.id}");
            var visit = Visit(next);
            visit.isTutorial = next.event_type is MuseumEventType.rich ? Save.richTut : next.event_type is MuseumEventType.thief && Save.thiefTut;
            Save.curEventID_1 = next.id;
            curEvents.Add((next, visit));
            Write();
            return false;
        }
        Save.hasEvent1 = false;
        if (!Save.hasStarBuff) Museum.manEventItem.Hide();
        return true;
    }

    void TimeOut(MuseumEventConfig row, MuseumEventData data)
    {
        Save.hasEvent1 = false;
        Museum.manEventItem.Hide();
        if (data.readyHide) return;
        // Before he can give what he owes he has to be there.
        if (row.event_type is MuseumEventType.rich && RichDisplay.Owes(row, data)) EventAvatarShow(row, data);
        data.readyHide = true;
        if (data.isShow) eventDisplayPair[row.id].AutoEnd();
        else if (row.event_type is MuseumEventType.thief) ThiefEnd(row, data);
        else EndVisit(data);
    }

    static void EndVisit(MuseumEventData data)
    {
        data.active = data.isShow = false;
        data.SetLastDT();
        Write();
    }

    /// <summary>Draws the next guest. Safe floors keep thieves away, and some draw stars.</summary>
    public static MuseumEventConfig? GetType1Event(int poolID)
    {
        if (Saves.museumEventPoolConfig.Find(pool => pool.id == poolID) is not { } pool) return null;
        var (star, thief) = Till.EventBuff();
        int[] weights = [.. pool.event_Ids.Zip(pool.weights, (id, weight) => Row(id)?.event_type switch
        {
            MuseumEventType.thief => Math.Max((int)(weight * (1 - thief)), 0),
            MuseumEventType.star => (int)(weight * (1 + star)),
            null => 0,
            _ => weight,
        })];
        return Row(MuseumCommon.GetRandomByWeight(pool.event_Ids, weights));
    }

    // By what the museum earns at this moment.
    void SetCurEventProfit(MuseumEventConfig row)
    {
        var (profit, deficit) = row.event_type switch
        {
            MuseumEventType.thief => (row.event_value[1], row.event_value[0]),
            MuseumEventType.rich => (row.event_value[0], 0),
            _ => (0, 0),
        };
        (CurEventProfit, CurEventDeficit) = (Till.AllFloorsProfitWithTime(profit), Till.AllFloorsProfitWithTime(deficit));
    }

    // As long as his visit lasts he comes in again, each time on another floor.
    void EventAvatarShow(MuseumEventConfig row, MuseumEventData data)
    {
        if (data.isShow) return;
        if (!eventDisplayPair.TryGetValue(row.id, out var guest) || guest.Destroyed)
            eventDisplayPair[row.id] = guest = Stage.Now.Spawn(EventAvatarDisplay.Make(row.event_type));
        guest.Reset(row, data);
        if (Till.EventAvatarShow(guest, () => WalkedOut(row, data)) is not { } floor) return;
        SetCurEventProfit(row);
        (data.isShow, CurEvent1FloorID) = (true, floor);
    }

    static void WalkedOut(MuseumEventConfig row, MuseumEventData data)
    {
        if (!data.readyHide) data.isShow = false;
        // A thief's visit ends with his window.
        else if (row.event_type is not MuseumEventType.thief) EndVisit(data);
    }

    /// <summary>Time is up, and nobody has caught him.</summary>
    internal static void ThiefEnd(MuseumEventConfig row, MuseumEventData data) => ShowThief(row, data, caught: false);

    internal static void ShowThief(MuseumEventConfig row, MuseumEventData data, bool caught) =>
        UICenterMasterManager.I.ShowWindow(WindowID_MuseumThiefEventWindow, new MuseumEventRichContextData(row, _ => EndVisit(data)) { state = caught ? 1 : 0 }, unasked: true);

    /// <summary>He has given all that he wanted to give.</summary>
    internal static void RichManEnd(MuseumEventConfig row) =>
        UICenterMasterManager.I.ShowWindow(WindowID_MuseumManRequiteWindow, new MuseumEventConfigContextData(row, null, null), unasked: true);
}
