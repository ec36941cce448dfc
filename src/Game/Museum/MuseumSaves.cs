/*
 * Holds the museum's saved progress, each record in a ProgressFile that is read through a property
 * and saved through its own Write method. ReadOrCreateMuseumInfo loads the records at the start,
 * mends or completes them, and writes them back at once. It needs the config tables to be loaded
 * before, because floors, things, tasks and pets are matched against their rows. Afterwards other
 * code changes the records in place, and a change lasts only once the matching Write method is
 * called.
 */
namespace Peekarium;

// The museum's progress: read or made at the start, and written whole after each change.
partial class ConfigurationManager
{
    /// <summary>The fifth floor of a museum that is older than the sixth.</summary>
    const int FloorsBefore = 5;

    readonly ProgressFile<MuseumAvatarSaveData> avatars = new("WebMuseum_Avatar", ProgressJson.Of<MuseumAvatarSaveData>(), "museumAvatarData was null");
    readonly ProgressFile<MuseumProfitSaveData> profits = new("WebMuseum_Profit", ProgressJson.Of<MuseumProfitSaveData>(), "museumProfitSaveData was null");
    readonly ProgressFile<FloorInfos> floors = new("WebMuseumFloorInfos", ProgressJson.Of<FloorInfos>(), "博物馆 was null");
    readonly ProgressFile<MuseumThingsInfos> things = new("WebMuseumThingsInfos", ProgressJson.Of<MuseumThingsInfos>(), "博物馆展品数据 was null");
    readonly ProgressFile<GroupInfos> groups = new("WebMuseumGroupInfos", ProgressJson.Of<GroupInfos>(), "图鉴集齐 was null");
    readonly ProgressFile<MuseumEventSaveData> events = new("WebMuseum_Event", ProgressJson.Of<MuseumEventSaveData>(), "MuseumEvent was null");
    readonly ProgressFile<MuseumAppearanceSaveData> appearances = new("SaveDataMuseumAppearance", ProgressJson.Of<MuseumAppearanceSaveData>(), "appearanceSaveData was null");
    readonly ProgressFile<MuseumTaskSaveInfo> museumTasks = new("MuseumTaskSaveData", ProgressJson.Of<MuseumTaskSaveInfo>(), "museumTaskSaveInfos was null");
    readonly ProgressFile<List<Pet2_PetSaveData>> pets2 = new("WebMuseum_Pet2_Pet", ProgressJson.Of<List<Pet2_PetSaveData>>(), "pet2PetSaveData was null");

    /// <summary>
    /// These properties ask the file object at each call. A reference kept from before a Load may
    /// be to an old record, so fetch it again.
    /// </summary>
    public MuseumAvatarSaveData museumAvatarSaveData => avatars.Record;
    public MuseumProfitSaveData museumProfitSaveData => profits.Record;
    public FloorInfos webMuseumFloorInfos => floors.Record;
    public MuseumThingsInfos webMuseumThingsInfos => things.Record;
    public GroupInfos webGroupInfos => groups.Record;
    public MuseumEventSaveData museumEventSaveData => events.Record;
    public MuseumAppearanceSaveData appearanceSaveData => appearances.Record;
    public MuseumTaskSaveInfo museumTaskSaveInfo => museumTasks.Record;
    public List<Pet2_PetSaveData> pet2_PetSaveData => pets2.Record;

    public void WriteMuseumAvatarData() => avatars.Write();
    public void WriteMuseumProfitSaveData() => profits.Write();
    public void WriteMuseumFloorInfos() => floors.Write();
    public void WriteMuseumThingsInfos() => things.Write();
    public void WriteMuseumGroupInfos() => groups.Write();
    public void WriteMuseumEventSaveData() => events.Write();
    public void WriteMuseumAppearanceSaveData() => appearances.Write();
    public void WriteMuseumTaskSaveInfo() => museumTasks.Write();
    public void WriteMuseumPet2_PetData() => pets2.Write();

    public void ReadOrCreateMuseumInfo()
    {
        avatars.Load();
        WriteMuseumAvatarData();
        // When Load returns false there is no earlier profit to go on with, and the player starts
        // with 20.
        if (!profits.Load()) museumProfitSaveData.UserProfit = new(20);
        KeepNumbered(museumProfitSaveData.floorProfitDatas);
        // Runs after the floors were sifted, so only seats of floors that remain are looked at.
        foreach (var floor in museumProfitSaveData.floorProfitDatas.Values) KeepNumbered(floor.seatProfitDatas);
        WriteMuseumProfitSaveData();
        ReadMuseumFloors();
        ReadMuseumThings();
        groups.Load();
        WriteMuseumGroupInfos();
        events.Load();
        WriteMuseumEventSaveData();
        appearances.Load();
        WriteMuseumAppearanceSaveData();
        ReadAndWriteMuseumTaskSaveInfo();
        // Without the new pets their record is not loaded here.
        if (ABTest_022.ContainNewPet()) ReadAndWriteMuseumPet2_PetSaveInfo();
        if (ABTest_022.ContainNewAvatar()) AvatarResources.I.UpdateAvatar2SkillValue();
    }

    // What stands under no number is nowhere in the museum, and would earn all the same.
    static void KeepNumbered<T>(Dictionary<string, T> all)
    {
        // Removing entries while going through a Dictionary's keys is allowed on current .NET;
        // adding one here would throw. A key such as "12" stays, one such as "x" goes.
        foreach (var id in all.Keys)
            if (!int.TryParse(id, out _)) all.Remove(id);
    }

    void ReadMuseumFloors()
    {
        // Load gets PutInOrder to apply to what it reads. If it returns false, the same method
        // runs here with no earlier record, so that an empty museum gets its first floor.
        if (!floors.Load(PutInOrder)) PutInOrder(webMuseumFloorInfos, null);
        // Applies to exactly five saved floors: a museum with four does not get the sixth early.
        // The table's row at index 5 is the sixth floor, and nothing happens if the table has no
        // such row.
        if (webMuseumFloorInfos.infos.Count == FloorsBefore && webMuseumConfig.ElementAtOrDefault(FloorsBefore) is { } sixth && GetWebMuseumFloorInfosForID(sixth.id) is null)
            webMuseumFloorInfos.infos.Add(CreateFloorData(sixth, first: false));
        WriteMuseumFloorInfos();
    }

    // A museum has its first floor, none that no table knows, and no floor or seat twice. What is missing up to the highest floor is as it was, or new.
    bool PutInOrder(FloorInfos museum, FloorInfos? last)
    {
        var saved = museum.infos;
        // False means that the record was left alone, true at the end that it was rebuilt. Without
        // a table there is nothing to measure it by, so it stays as it is.
        if (webMuseumConfig is [] || saved is not [] && AreApart(saved, static floor => floor.id) && saved.TrueForAll(MakesSense)) return false;

        // If the table knows none of the saved floors, the earlier record stands in for all of
        // them, or an empty list.
        if (!saved.Exists(floor => GetWebMuseumConfig(floor.id) is not null)) saved = last?.infos ?? [];
        // An index into the table, not a floor number; -1 when no floor was found, which the next
        // step turns into the first row alone.
        var highest = webMuseumConfig.FindLastIndex(row => saved.Exists(floor => floor.id == row.id));
        // With floors 1 and 3 saved the index is 2, so three rows are taken and floor 2 is filled
        // in between. Going by rows also drops unknown floors and puts the rest in the table's
        // order.
        museum.infos = [.. webMuseumConfig.Take(Math.Max(highest, 0) + 1).Select(row =>
        {
            var (fresh, before) = (CreateFloorData(row, first: false), last?.infos.Find(floor => floor.id == row.id));
            // The saved floor comes first, then the earlier record's, then a new one. Find takes
            // the first match, so a second floor of the same number falls away.
            if (saved.Find(floor => floor.id == row.id) is not { } floor) return before ?? fresh;
            floor.tableInfos = Seats(floor.tableInfos, before?.tableInfos, fresh.tableInfos);
            floor.frameInfos = Seats(floor.frameInfos, before?.frameInfos, fresh.frameInfos);
            return floor;
        })];
        return true;

        // Judges numbers only: the floor has to be in the table, and no table or frame may appear
        // twice.
        bool MakesSense(FloorInfo floor) =>
            GetWebMuseumConfig(floor.id) is not null && AreApart(floor.tableInfos, static seat => seat.id) && AreApart(floor.frameInfos, static seat => seat.id);

        // Numbers 101, 101 and 102 give two distinct ones out of three, so false. An empty list
        // passes.
        static bool AreApart<T>(List<T> all, Func<T, int> number) => all.DistinctBy(number).Count() == all.Count;

        // The fresh list sets number and order of the seats. With 101 and 103 saved out of 101 to
        // 103, seat 102 comes from the earlier record or is new, and a saved 104 would be dropped.
        static List<TableInfo> Seats(List<TableInfo> saved, List<TableInfo>? before, List<TableInfo> fresh) =>
            fresh.ConvertAll(seat => saved.Find(other => other.id == seat.id) ?? before?.Find(other => other.id == seat.id) ?? seat);
    }

    void ReadMuseumThings()
    {
        // The result can be ignored, since the loop adds whatever is missing, be it one thing or
        // all of them.
        things.Load();
        foreach (var row in webMuseumThingsConfig)
        {
            // The pattern sets the variable only if a record was found; the assignment inside Add
            // covers the other case, so the copying below works on either.
            if (GetMuseumThingsInfo(row.id) is not { } thing) webMuseumThingsInfos.infos.Add(thing = new() { id = row.id });
            // A thing may have moved to another riddle since it was saved.
            (thing.name, thing.name_id, thing.type, thing.page) = (row.name, row.name_id, row.type, row.page);
        }
        WriteMuseumThingsInfos();
    }

    public void ReadAndWriteMuseumTaskSaveInfo()
    {
        museumTasks.Load();
        // Adds records and removes none: a task that has left the table keeps its progress.
        foreach (var task in museumTaskConfig)
            if (GetMuseumTaskInfoByID(task.id) is null) museumTaskSaveInfo.infos.Add(new() { id = task.id });
        WriteMuseumTaskSaveInfo();
    }

    public void ReadAndWriteMuseumPet2_PetSaveInfo()
    {
        pets2.Load();
        // Needs pets2 loaded just before, or pets with saved progress would look missing and get a
        // second record.
        foreach (var pet in pet2_PetConfigs)
            if (GetPet2_PetSaveDataByID(pet.id) is null) pet2_PetSaveData.Add(new() { id = pet.id });
        WriteMuseumPet2_PetData();
    }
}
