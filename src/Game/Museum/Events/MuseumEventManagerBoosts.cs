namespace Peekarium;

// What raises all income for a while: a star who has performed, and videos.
partial class MuseumEventManager
{
    /// <summary>A star performs for the museum. What that brings begins at once.</summary>
    internal void StarPerform(MuseumEventConfig star, MuseumEventData visit)
    {
        EndVisit(visit);
        if (Row(StarBuffID) is not { } row) return;
        var buff = Begin(row, new() { active = true, state = 3 });
        (Save.hasStarBuff, Save.EventRate5) = (true, row.event_value[0]);
        Go(row, buff);
        ChangeEventRate();
        Museum.GoToFloor(CurEvent1FloorID)?.ShowStarStage(() => Museum.Tell(() =>
        {
            // Who comes back late enough has missed it.
            if (buff.active) UICenterMasterManager.I.ShowWindow(WindowID_MuseumStarRequiteWindow, new MuseumEventConfigContextData(star, null, buff), unasked: true);
        }));
    }

    // From now on it has its frames.
    void Go(MuseumEventConfig row, MuseumEventData data)
    {
        curEvents.RemoveAll(one => one.Row == row);
        curEvents.Add((row, data));
        Write();
    }

    static bool StepStarBuff(MuseumEventConfig row, MuseumEventData data)
    {
        if (!data.active) return false;
        var left = Left(data, row.event_value[1]);
        if (left >= TimeSpan.Zero)
        {
            Save.hasStarBuff = true;
            Museum.manEventItem.Show(row, data, left);
            return true;
        }
        (Save.EventRate5, Save.hasStarBuff, data.active) = (0, false, false);
        ChangeEventRate();
        ReSetLastEvent1DT();
        Museum.manEventItem.Hide();
        return false;
    }

    /// <summary>For how long income is still raised by videos.</summary>
    internal static TimeSpan PermanentLeft => Record(PermanentID) is { active: true } data ? Left(data, data.nextTimeCold) : default;

    /// <summary>A video was watched: income is raised, or stays so for longer.</summary>
    public void PermanentEvent()
    {
        if (Row(PermanentID) is not { } row) return;
        var data = Record(row.id) ?? Begin(row, new());
        data.nextTimeCold += row.event_value[1];
        data.active = true;
        Save.EventRate2 = row.event_value[0];
        Go(row, data);
        ChangeEventRate();
    }

    static bool StepPermanent(MuseumEventConfig row, MuseumEventData data)
    {
        var left = Left(data, data.nextTimeCold);
        if (left >= TimeSpan.Zero)
        {
            Museum.adPermanentEventItem.UpdateTimeSpan(left);
            return true;
        }
        Save.EventRate2 = 0;
        Save.eventDataPairs.Remove($"{row.id}");
        Write();
        ChangeEventRate();
        Museum.adPermanentEventItem.HideTime();
        return false;
    }
}
