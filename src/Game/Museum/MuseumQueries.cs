/*
 * Answers lookups over the museum's tables and saved progress, and makes the few changes that
 * belong to them: a new floor record, a look granted, riddles opened. The single-record lookups
 * hand back the record itself or null, so whoever changes a saved one has to call the matching
 * Write method afterwards. Figures about a whole floor go through Seats, which decides what counts
 * as a seat there. CreateFloorData makes the records with which loading fills gaps in a saved
 * museum.
 */
namespace Peekarium;

// What the museum and the tasks ask about its tables and its progress.
partial class ConfigurationManager
{
    /// <summary>
    /// Grouped at the first read and kept, so rows that change later do not show until another
    /// lookup is assigned.
    /// </summary>
    ILookup<int, WebMuseumBasicOutputConfig> levelsOfSeats { get => field ??= webMuseumBasicOutputConfig.ToLookup(static row => row.id); set; }

    /// <summary>How seats are numbered in the tables.</summary>
    public static int SeatKey(int floorID, int seatID) => floorID * SeatsOfFloor + seatID;
    /// <summary>
    /// Undoes SeatKey: 3101 gives floor 3 and seat 101, since 3 * 1000 + 101 = 3101.
    /// </summary>
    public static (int Floor, int Seat) OfKey(int key) => Math.DivRem(key, SeatsOfFloor);
    /// <summary>
    /// Seat numbers have to stay below this. Seat 1101 of floor 1 would get the key 2101, which
    /// belongs to seat 101 of floor 2.
    /// </summary>
    const int SeatsOfFloor = 1000;
    /// <summary>A table's number on its floor begins at 101, a frame's at 201.</summary>
    public static bool IsTable(int seatID) => seatID < 200;

    public WebMuseumConfig? GetWebMuseumConfig(int floorID) => webMuseumConfig.Find(row => row.id == floorID);
    public WebMuseumThingsConfig? GetWebMuseumThingsConfig(int thingID) => webMuseumThingsConfig.Find(row => row.id == thingID);
    public WebMuseumThingsConfig? GetMuseumThingsConfigByNameID(string name_id) => webMuseumThingsConfig.Find(row => row.name_id == name_id);
    public WebMuseumTableUnlockConfig? GetWebMuseumTableUnlockConfig(int tableID) => webMuseumTableUnlockConfig.Find(row => row.id == tableID);
    /// <summary>
    /// A lookup gives an empty group for an unknown id, so that case ends in null just as an
    /// unknown level does.
    /// </summary>
    public WebMuseumBasicOutputConfig? GetWebMuseumBasicOutputConfig(int id, int level) => levelsOfSeats[id].FirstOrDefault(row => row.level == level);
    public WebMuseumThingsGroupConfig? GetWebMuseumThingsGroupConfig(int id) => webMuseumThingsGroupConfig.Find(row => row.id == id);
    public FloorInfo? GetWebMuseumFloorInfosForID(int id) => webMuseumFloorInfos.infos.Find(floor => floor.id == id);
    public MuseumThingsInfo? GetMuseumThingsInfo(int id) => GetMuseumThingsInfo(webMuseumThingsInfos.infos, id);
    public MuseumThingsInfo? GetMuseumThingsInfo(List<MuseumThingsInfo> infos, int id) => infos.Find(thing => thing.id == id);
    public MuseumTaskSaveData? GetMuseumTaskInfoByID(int id) => museumTaskSaveInfo.infos.Find(task => task.id == id);
    public AvatarSkillTypeConfig? GetSkillConfgByTypeID(int type) => museumAvatarSkillTypeConfigs.Find(row => row.type_ID == type);
    public Avatar2Config? GetAvatar2ConfigByID(int id) => avatar2Configs.Find(row => row.id == id);

    public bool IsFloorUnlocked(int floorID) => GetWebMuseumFloorInfosForID(floorID) is { unlock: true };
    /// <summary>
    /// The highest number among open floors, not how many there are; 0 when none is open.
    /// </summary>
    public int GetMaxUnlockFloorID() => webMuseumFloorInfos.infos.Where(static floor => floor.unlock).Select(static floor => floor.id).DefaultIfEmpty().Max();

    /// <summary>All seats of the floor are open; so are those of a floor that is not there.</summary>
    public bool CheckMuseumFloorTableState(int floorID) => Seats(floorID).All(static seat => seat.unlock);
    public int GetFloorUnlockTableNum(int floorID) => Seats(floorID).Count(static seat => seat.unlock);

    /// <summary>-1 without any seat. The level that is asked for changes nothing.</summary>
    public int GetAnyTableOrFrameOnFloorMinLevel(int floorID, int level) => Seats(floorID).Select(static seat => seat.level).DefaultIfEmpty(-1).Min();
    /// <summary>
    /// Gives 0 without seats, where the lowest level gives -1. Locked seats count in both.
    /// </summary>
    public int GetAnyTableOrFrameOnFloorMaxLevel(int floorID) => Seats(floorID).Select(static seat => seat.level).DefaultIfEmpty().Max();

    public int GetMuseumThingsQuantity() => webMuseumThingsInfos.infos.Count(static thing => thing.unlock);
    public bool HasMuseumGroupInfo(int group_id) => webGroupInfos.infos.Exists(group => group.group_id == group_id);
    /// <summary>
    /// Looks at the key alone, so a look that is held without its row counts as well.
    /// </summary>
    public bool HasMuseumAppearanceID(int id) => appearanceSaveData.appearanceData.ContainsKey($"{id}");

    /// <summary>
    /// Takes only as many records as the floor's own numbers say, tables first; further ones are
    /// ignored. A missing floor yields nothing, which makes All true and Count 0 for the callers.
    /// </summary>
    IEnumerable<TableInfo> Seats(int floorID) =>
        GetWebMuseumFloorInfosForID(floorID) is { } floor ? floor.tableInfos.Take(floor.tableNumber).Concat(floor.frameInfos.Take(floor.frameNumber)) : [];

    /// <summary>A floor as it is before it is bought.</summary>
    public FloorInfo CreateFloorData(WebMuseumConfig config, bool first)
    {
        return new()
        {
            id = config.id,
            unlock = first,
            time = config.time,
            tableNumber = config.tableNumber,
            frameNumber = config.frameNumber,
            tableInfos = Make(101, config.tableNumber, first),
            frameInfos = Make(201, config.frameNumber, false),
        };

        // With from 101 and count 3 the seats are 101, 102 and 103. At most the first one is open,
        // and frames start closed even on an open floor.
        List<TableInfo> Make(int from, int count, bool open) =>
            [.. Enumerable.Range(from, count).Select(id => new TableInfo { id = id, floorID = config.id, stage = 1, level = 1, unlock = open && id == from })];
    }

    /// <summary>Gives the player a look.</summary>
    public void WriteMuseumAppearanceByID(int id, bool autoSave)
    {
        if (HasMuseumAppearanceID(id) || museumAppearanceConfig.Find(row => row.id == id) is not { } look) return;
        appearanceSaveData.appearanceData[$"{id}"] = look;
        // With autoSave false the look is only in memory until the caller writes it.
        if (autoSave) WriteMuseumAppearanceSaveData();
    }

    /// <summary>Looks that came without their row get it.</summary>
    public void MuseumAppearanceAddConfigByID(int id)
    {
        // Goes on only for a key whose value is null: a look the player does not hold is not
        // granted here.
        if (!appearanceSaveData.appearanceData.TryGetValue($"{id}", out var look) || look is not null) return;
        if (museumAppearanceConfig.Find(row => row.id == id) is not { } row) return;
        appearanceSaveData.appearanceData[$"{id}"] = row;
        WriteMuseumAppearanceSaveData();
    }

    /// <summary>Opens the riddles that the open floors stand for.</summary>
    public void CheckMuseumUnlockDecode()
    {
        const int ByChapter = 3;
        foreach (var floor in webMuseumFloorInfos.infos.Where(static floor => floor.unlock))
            foreach (var levelID in ABTest_019.GetUnlockDecodeLevelList(floor.id) ?? [])
            {
                if (GetWebAssetConfig_Decode(levelID) is not { } level) continue;
                // Floor 3 opens only riddles of chapter 3 from its list; other floors open their
                // whole list. Saving waits for the one write after the loops.
                if (floor.id != ByChapter || GetWebAssetConfig_DecodeChapter(level.assetName) == ByChapter) UnlockLevel_Decode(level.assetName, autoSave: false);
            }
        WriteDecodeInfo();
        Store.SetInt("CheckMuseumUnlockDecodeForOnce", 1);
    }
}
