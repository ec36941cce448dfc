/*
 * Builds the save that goes up, and holds the helpers that both directions share. Upload first
 * fetches what the cloud has and passes it to UpLoadFile, which lets each step of laying change
 * that one object in place and hands it on after the last. Levels, chapters and props sit in the
 * save as lists and dictionaries, which Section opens for change. Most museum parts are JSON text
 * instead, so their steps read a copy with Part, change it and put it back with SetPart. JoinModes
 * works in both directions and changes the progress here too, even during an upload.
 */
namespace Peekarium;

// What is sent up: the progress here, laid over what the cloud has. A part a frame.
partial class AccountManager
{
    /// <summary>
    /// The order is part of the save's format: LayProps writes one time for each place and
    /// TakeTimedLevels reads it by the same place. Another order would give saved times to the
    /// wrong levels.
    /// </summary>
    static readonly string[] timedLevels = ["01", "02", "03"];

    /// <summary>
    /// ToDictionary throws on a repeated key, so DistinctBy first keeps one pet, the earliest, for
    /// each index. What LayPurchases writes only goes up; no step of taking reads it.
    /// </summary>
    static readonly Action<SaveFile>[] laying =
    [
        static save => LayLevels(save, Level_Decode_Key, Saves.levelInfos_decode),
        static save => LayLevels(save, Level_FindObj_Key, Saves.levelInfos_findObj),
        static save => LayLevels(save, Level_Different_Key, Saves.levelInfos_different),
        static save => LayLevels(save, Level_FindHide_Key, Saves.levelInfos_findHide),
        LayChapters,
        static save => LayLevels(save, Level_Festival_Key, Saves.festivalInfos),
        static save => LayLevels(save, Level_LimitTime_Key, Saves.levelInfos_limitTime),
        LayProps,
        static save => save.propsInfo.bigNumProps[$"{PropsHelper.PropID_MuseumCoin}"] = PropsHelper.GetProp_MuseumCoin(),
        static save => save.propsInfo.pets = Saves.props.petItems.DistinctBy(static pet => pet.index).ToDictionary(static pet => $"{pet.index}", static pet => pet.petID),
        JoinModes,
        static save => save.propsInfo.intDic[Prop_Head_Key] = [.. Saves.props.unlcokHeads],
        LayPurchases,
        static save => SetPart(save, Mum_MuseumAvatar_Key, (Part<MuseumAvatar>(save, Mum_MuseumAvatar_Key, AvatarTrouble) ?? new()).Take(Saves.museumAvatarSaveData)),
        LayThings,
        LayFloors,
        LayAppearances,
        static save => save.museumInfo.keyToJsonDic[Mum_MuseumCurrentTaskID_Key] = $"{Saves.museumTaskSaveInfo.currentIndex}",
    ];

    /// <summary>
    /// A null onlineSave starts from an empty save. If the routine is stopped between two frames,
    /// upLoad isn't called, and Upload, which waits for it, has nothing to post.
    /// </summary>
    public IEnumerator<Wait> UpLoadFile(SaveFile? onlineSave, Action<SaveFile> upLoad)
    {
        yield return Wait.Frame;
        var save = onlineSave ?? new();
        foreach (var lay in laying)
        {
            lay(save);
            yield return Wait.Frame;
        }
        upLoad(save);
    }

    // Levels that only the cloud knows stay.
    static void LayLevels<T>(SaveFile save, string key, ModeInfos<T> mode) where T : NormalLevelInfo, new()
    {
        // This is the list inside the save, made if it was missing, so what is added below needs
        // no writing back.
        var saved = Section(save.levelSaveInfos, key);
        // Kept apart until the loop ends, so that a level is compared with what the cloud had and
        // not with entries just made.
        List<LevelSaveInfo> added = [];
        foreach (var level in mode.infos)
        {
            // Several entries may match one level. All of them take it, since TakeLevels later
            // reads only the last.
            var same = saved.FindAll(entry => entry.levelName.EqualsFirst(level.levelName));
            same.ForEach(entry => entry.Take(level));
            if (same is []) added.Add(new(level));
        }
        saved.AddRange(added);
    }

    static void LayChapters(SaveFile save)
    {
        var saved = Section(save.intDic, Level_FindHideChapter_Key);
        // The third chapter, at place 2, is saved as 3. Numbers already there stay, so a chapter
        // open in the cloud isn't shut by an upload.
        foreach (var (place, chapter) in Saves.chapterInfos.Index())
            if (chapter.unlock && !saved.Contains(place + 1)) saved.Add(place + 1);
    }

    static void LayProps(SaveFile save)
    {
        // A level that isn't found still fills its place with -1: without "02" the list is the
        // time of "01", then -1, then the time of "03".
        save.intDic[LimitLevel_PassTime] = [.. timedLevels.Select(static name => Saves.levelInfos_limitTime.infos.Find(level => level.levelName == name)?.passLevelTime ?? -1)];
        foreach (var prop in Prop.All)
            if (prop.Online) save.propsInfo.normalProps[$"{prop.Id}"] = PropsHelper.GetProp(prop.Id);
    }

    static void LayPurchases(SaveFile save)
    {
        // Each mark is a list of one number, 1 or 0, and replaces the one from the cloud. Two
        // flags are turned round: IsFirstPurchase being true gives 0.
        Mark(Purchase_SalePackage, SalePackageHelper.SaleCount == 0);
        Mark(Purchase_Newwelfare, !SystemDefine.IsNewwelfare);
        Mark(Purchase_SpecialLevel, Store.Has(SystemDefine.HasVip));
        Mark(Purchase_FirstPurchase, !SystemDefine.IsFirstPurchase);

        void Mark(string key, bool made) => save.propsInfo.intDic[key] = [made ? 1 : 0];
    }

    static void LayThings(SaveFile save)
    {
        var saved = Part<List<MuseumThingsInfo>>(save, Mum_MuseumThingsInfos_Key, ThingsTrouble) ?? [];
        List<MuseumThingsInfo> added = [];
        foreach (var thing in Saves.webMuseumThingsInfos.infos)
        {
            // An entry the cloud has changes only in unlock; its other fields stay as they came.
            if (saved.Find(other => other.id == thing.id) is { } same) same.unlock = thing.unlock;
            else added.Add(new() { id = thing.id, name = thing.name, name_id = thing.name_id, type = thing.type, page = thing.page, unlock = thing.unlock });
        }
        saved.AddRange(added);
        SetPart(save, Mum_MuseumThingsInfos_Key, saved);
    }

    static void LayFloors(SaveFile save)
    {
        var (saved, here) = (Part<List<FloorSaveData>>(save, Mum_MuseumFloorInfos_Key, FloorsTrouble) ?? [], Saves.webMuseumFloorInfos.infos);
        // Floors beyond the number here are cut from the end: five saved and three here leave the
        // first three.
        if (saved.Count > here.Count) saved.RemoveRange(here.Count, saved.Count - here.Count);
        foreach (var floor in here)
        {
            var same = saved.FindAll(other => other.id == floor.id);
            // The new floor is one object in both lists, so the loop below fills the one that is
            // saved.
            if (same is []) saved.AddRange(same = [new() { id = floor.id }]);
            foreach (var other in same)
            {
                other.unlock = floor.unlock;
                ChangeTableDataList(floor.frameInfos, other.frameInfos, 2);
                ChangeTableDataList(floor.tableInfos, other.tableInfos, 2);
            }
        }
        SetPart(save, Mum_MuseumFloorInfos_Key, saved);
    }

    // Looks that only a newer game knows stay.
    static void LayAppearances(SaveFile save)
    {
        // A copy, so that looks from the cloud don't get into the progress here. One is added only
        // if no configuration row has its id; a look this game knows but hasn't unlocked here is
        // left out.
        var looks = new Dictionary<string, MuseumAppearanceConfig?>(Saves.appearanceSaveData.appearanceData);
        foreach (var (id, look) in Part<Dictionary<string, MuseumAppearanceConfig?>>(save, Mum_MuseumUnlockTableSkinList_Key, AppearanceTrouble) ?? [])
            if (!Saves.museumAppearanceConfig.Exists(row => $"{row.id}" == id)) looks.TryAdd(id, look);
        SetPart(save, Mum_MuseumUnlockTableSkinList_Key, looks);
    }

    /// <param name="type">1 takes over here what is saved; 2 saves the better of both.</param>
    public static void ChangeTableDataList(List<TableInfo> localInfo, List<TableSaveData> saveInfo, int type)
    {
        // Goes by the seats here. A seat that is only in saveInfo stays untouched with either
        // type; a seat that is only here stays as it is with 1 and is added to saveInfo with 2.
        foreach (var seat in localInfo)
        {
            var saved = saveInfo.Find(other => other.id == seat.id);
            if (type == 1 && saved is not null) seat.Merge(saved);
            if (type != 2) continue;
            if (saved is null) saveInfo.Add(new(seat));
            else saved.Merge(seat);
        }
    }

    /// <summary>Both have the better of each seat afterwards.</summary>
    public static void MergeTableDataList(List<TableInfo> localInfo, List<TableSaveData> saveInfo)
    {
        // The first call adds the seats that saveInfo lacks, so the second finds a match for each
        // seat here.
        ChangeTableDataList(localInfo, saveInfo, 2);
        ChangeTableDataList(localInfo, saveInfo, 1);
    }

    /// <summary>What is open on either side is open on both.</summary>
    static void JoinModes(SaveFile save)
    {
        var (props, modes) = (Saves.props, Section(save.propsInfo.intDic, Prop_UnlockMode_Key));
        // Modes 5 and 6 share one flag: if it is set, both numbers are added, and either number in
        // the save sets it. Other numbers, such as 7, have no flag here and just stay in the list.
        ReadOnlySpan<(int Mode, bool Open)> here =
        [
            (1, props.unlockDecode), (2, props.unlockFindHide), (3, props.unlockFindObj), (4, props.unlockDifferent), (5, props.unlockPvP), (6, props.unlockPvP), (8, props.unlockMuseum),
        ];
        foreach (var (mode, open) in here)
            if (open && !modes.Contains(mode)) modes.Add(mode);
        modes.Sort();
        (props.unlockDecode, props.unlockFindHide, props.unlockFindObj, props.unlockDifferent) = (modes.Contains(1), modes.Contains(2), modes.Contains(3), modes.Contains(4));
        (props.unlockPvP, props.unlockMuseum) = (modes.Contains(5) || modes.Contains(6), modes.Contains(8));
        Saves.WriteProps();
    }

    /// <summary>
    /// A key that is missing or holds null gets a new list, which is put into the dictionary before
    /// it is returned. Changes to the result therefore reach the save.
    /// </summary>
    static List<T> Section<T>(Dictionary<string, List<T>?> sections, string key) => sections.GetValueOrDefault(key) ?? (sections[key] = []);

    /// <summary>A part of the museum; null when there is none, or none that can be read.</summary>
    static T? Part<T>(SaveFile save, string key, string trouble) where T : class =>
        save.museumInfo.keyToJsonDic.GetValueOrDefault(key) is { Length: > 0 } text ? Parse<T>(text, trouble) : null;

    static void SetPart<T>(SaveFile save, string key, T part) => save.museumInfo.keyToJsonDic[key] = Json.Write(part, ProgressJson.Of<T>());
}
