namespace Peekarium;

// What stands where. A thing's record and its seat's always say the same.
partial class ConfigurationManager
{
    public TableInfo? GetSeat(int floorID, int seatID) =>
        GetWebMuseumFloorInfosForID(floorID) is { } floor ? floor.tableInfos.Concat(floor.frameInfos).FirstOrDefault(seat => seat.id == seatID) : null;

    /// <summary>What stands on the seat.</summary>
    public MuseumThingsInfo? ThingOn(TableInfo seat) => seat is { isPlace: true, thingsInfo: { } thing } ? GetMuseumThingsInfo(thing.id) ?? thing : null;

    /// <summary>Puts a thing on a seat. Where it stood before, what had to make room for it stands then.</summary>
    public void PutThing(MuseumThingsInfo thing, TableInfo seat)
    {
        var (former, left) = (ThingOn(seat), thing.isPlace ? GetSeat(thing.floorID, thing.tableID) : null);
        if (former == thing) return;
        if (left is not null) Stand(former, left);
        else if (former is not null) Leave(former);
        Stand(thing, seat);
        thing.isCurrent = true;
        WriteMuseumThingsInfos();
        WriteMuseumFloorInfos();
    }

    public void RemoveThing(TableInfo seat)
    {
        if (ThingOn(seat) is { } thing) Leave(thing);
        Stand(null, seat);
        WriteMuseumThingsInfos();
        WriteMuseumFloorInfos();
    }

    static void Stand(MuseumThingsInfo? thing, TableInfo seat)
    {
        (seat.thingsInfo, seat.isPlace) = (thing, thing is not null);
        if (thing is not null) (thing.floorID, thing.tableID, thing.isPlace, thing.isCurrent) = (seat.floorID, seat.id, true, false);
    }

    static void Leave(MuseumThingsInfo thing) => (thing.floorID, thing.tableID, thing.isPlace, thing.isCurrent) = (0, 0, false, false);

    /// <summary>After seats and floors were replaced by others: what stood where nothing is open now is free again, and what is shut earns nothing.</summary>
    public void SettleMuseum()
    {
        var earning = museumProfitSaveData.floorProfitDatas;
        foreach (var thing in webMuseumThingsInfos.infos)
        {
            if (!thing.isPlace) continue;
            var seat = GetSeat(thing.floorID, thing.tableID);
            if (thing.unlock && seat is { unlock: true } && IsFloorUnlocked(thing.floorID)) continue;
            if (seat is not null) Stand(null, seat);
            Leave(thing);
        }
        foreach (var id in earning.Keys)
            if (!int.TryParse(id, out var floor) || !IsFloorUnlocked(floor)) earning.Remove(id);
        WriteMuseumThingsInfos();
        WriteMuseumFloorInfos();
        WriteMuseumProfitSaveData();
    }

    /// <summary>The look that a seat wears, as reports name it.</summary>
    public string? AppearanceOf(TableInfo seat) =>
        museumAppearanceConfig.FindLast(look => look.ForTables == IsTable(seat.id) && look.original_stage == seat.stage) is { } look ? $"{look.id}" : null;

    /// <summary>Gives the player a thing.</summary>
    public void AcquireThing(MuseumThingsInfo thing)
    {
        thing.unlock = true;
        AdjustHelper.SendMuseumDepthReport(AdjustHelper.MUM_UNLOCK_ALBUM, null, $"{thing.id}", null, 0, 0, null, null);
    }

    /// <summary>Gives the player what his riddles have shown: a curio for its goal, a painting for three stars.</summary>
    public void AcquireFoundThings()
    {
        var found = new HashSet<string>();
        foreach (var level in levelInfos_decode.infos.Concat<SceneLevelInfo>(festivalInfos.infos))
        {
            var key = level.levelName.Head();
            foreach (var clip in level.foundClips.Concat(level.foundClipsCache)) found.Add($"{key}_{clip}");
            if (level.starCount == 3) found.Add($"{key}_painting");
        }
        foreach (var thing in webMuseumThingsInfos.infos)
            if (!thing.unlock && found.Contains(thing.name_id)) AcquireThing(thing);
        WriteMuseumThingsInfos();
    }
}
