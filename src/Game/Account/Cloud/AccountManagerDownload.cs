/*
 * Lays a fetched save over the progress kept on this device. DownLoadSaveFile runs the steps of
 * taking in their order, one a frame, between the setting and the deletion of a stored flag.
 * FinishTakingOver looks for that flag and, if it is there, runs the same steps in one go from the
 * file that Download wrote. A step reads its part of the save, changes the records that
 * ConfigurationManager holds and has them written, and in general leaves alone what the save
 * lacks. HasTakenOver closes both ways.
 */
using System.Globalization;
using System.Text;

namespace Peekarium;

// What comes down replaces the progress here. A part a frame, and each is written at once.
partial class AccountManager
{
    // There while the progress is a mixture of both.
    const string TakingOver = "Account_TakingOver";

    const string AvatarTrouble = "Kelbo:美术馆存档:管理员信息Json转换失败!", ThingsTrouble = "Kelbo:美术馆存档:美术馆收藏品信息Json转换失败!",
        FloorsTrouble = "Kelbo:美术馆存档:楼层信息Json转换失败!", AppearanceTrouble = "Kelbo:美术馆存档:已解锁的通用装饰皮肤Json转换失败!";

    /// <summary>
    /// FinishTakingOver starts this list at its first step even if some had run before the break,
    /// so a new step must give the same result when it runs twice. OpenNext has to stay behind the
    /// steps for levels, chapters and modes, whose results its checks need.
    /// </summary>
    static readonly Action<SaveFile>[] taking =
    [
        static save => TakeLevels(save, Level_Decode_Key, Saves.levelInfos_decode, Saves.WriteDecodeInfo),
        static save => TakeLevels(save, Level_FindObj_Key, Saves.levelInfos_findObj, Saves.WriteFindObjInfo),
        static save => TakeLevels(save, Level_Different_Key, Saves.levelInfos_different, Saves.WriteDifferentInfo),
        static save => TakeLevels(save, Level_FindHide_Key, Saves.levelInfos_findHide, Saves.WriteFindHideinfo),
        TakeChapters,
        static save => TakeLevels(save, Level_Festival_Key, Saves.festivalInfos, Saves.WriteFestivalInfo),
        TakeTimedLevels,
        TakeProps,
        static save => PropsHelper.AddProp(PropsHelper.PropID_MuseumCoin, save.propsInfo.bigNumProps.GetValueOrDefault($"{PropsHelper.PropID_MuseumCoin}"), force: true),
        TakePets,
        TakeModesAndHeads,
        static _ => OpenNext(),
        TakeAvatars,
        TakeThings,
        TakeFloors,
        TakeAppearances,
        TakeTask,
    ];

    IEnumerator<Wait> DownLoadSaveFile(SaveFile onlineSave)
    {
        // The flag is committed before the first step, so that a program that ends between two
        // steps finds it at the next start. Download has written the file by then.
        Flag.Set(TakingOver);
        Store.Commit();
        foreach (var take in taking)
        {
            take(onlineSave);
            yield return Wait.Frame;
        }
        HasTakenOver();
    }

    /// <summary>A save that a program took over when it ended is taken over anew.</summary>
    public void FinishTakingOver()
    {
        if (!Store.Has(TakingOver)) return;
        if (Files.Read(OnlineSavePath) is { } file && ParseSave(Encoding.UTF8.GetString(file)) is { } save)
            foreach (var take in taking) take(save);
        HasTakenOver();
    }

    // Only now: a save that didn't arrive whole can be asked for again.
    void HasTakenOver()
    {
        Store.Delete(TakingOver);
        if (Slot is not { } slot) return;
        // With both marks equal, Download with checkSha answers SameVersion until ListBooks brings
        // another sha2.
        slot.sha_local = slot.sha2;
        Keep(OnlineSaveInfo_SaveKey, slot);
    }

    static void OpenNext()
    {
        Saves.CheckUnlockNextLevel_Decode(autoSave: true);
        Saves.CheckUnlockNextLevel_FindObj(autoSave: true);
        Saves.CheckUnlockNextLevel_Different(autoSave: true);
        Saves.CheckUnlockNextLevel_FindHide(autoSave: true);
        Saves.CheckFindHideChapterUnlock();
        UnlockModeUtils.CheckAllGameModeUnlockState(null, false, null);
    }

    static void TakeLevels<T>(SaveFile save, string key, ModeInfos<T> mode, Action write) where T : NormalLevelInfo, new()
    {
        // A missing or empty section leaves the mode as it is and writes nothing.
        if (save.levelSaveInfos.GetValueOrDefault(key) is not { Count: > 0 } saved) return;
        foreach (var level in mode.infos) saved.FindLast(entry => entry.levelName.EqualsFirst(level.levelName))?.Give(level);
        // The count is taken anew from the flags, as the levels may just have changed: three open
        // levels of five give 3.
        mode.unlockLevelCount = mode.infos.Count(static level => level.unlockLevel);
        write();
    }

    // None is shut again.
    static void TakeChapters(SaveFile save)
    {
        // Chapter numbers start at 1 and the list at 0, so 3 opens the entry at 2. For 0, or a
        // number past the end, ElementAtOrDefault gives null and nothing happens.
        foreach (var number in Section(save.intDic, Level_FindHideChapter_Key)) Saves.chapterInfos.ElementAtOrDefault(number - 1)?.unlock = true;
        Saves.WriteChapterinfo();
    }

    static void TakeTimedLevels(SaveFile save)
    {
        // Times have no names; they go by the place in timedLevels. With a single time saved, "01"
        // gets it while "02" and "03" get -1.
        var times = Section(save.intDic, LimitLevel_PassTime);
        foreach (var level in Saves.levelInfos_limitTime.infos)
            if (Array.IndexOf(timedLevels, level.levelName) is >= 0 and var place) level.passLevelTime = place < times.Count ? times[place] : -1;
        // TakeLevels returns before its write when the section is empty. It gets an empty action
        // here, and the write below covers the times in either case.
        TakeLevels(save, Level_LimitTime_Key, Saves.levelInfos_limitTime, static () => { });
        Saves.WriteLimitTimeInfo();
    }

    static void TakeProps(SaveFile save)
    {
        // A prop the save lacks is left alone, except PropID_Glass: TryGetValue leaves count at 0,
        // and that 0 is handed on.
        foreach (var id in Prop.All.Where(static prop => prop.Online).Select(static prop => prop.Id))
            if (save.propsInfo.normalProps.TryGetValue($"{id}", out var count) || id == PropsHelper.PropID_Glass) PropsHelper.ChangeProp(id, count, force: true);
    }

    static void TakePets(SaveFile save)
    {
        // Pets in the save replace the whole list here; none in the save leaves it. A key that is
        // no plain number is dropped.
        if (save.propsInfo.pets.Count > 0)
            Saves.props.petItems = [.. from pet in save.propsInfo.pets let index = Number(pet.Key) where index is not null select new PetItemModel { index = index.Value, petID = pet.Value }];
        Saves.WriteProps();
    }

    static void TakeModesAndHeads(SaveFile save)
    {
        // JoinModes writes the props itself, so returning below without heads loses nothing of the
        // modes.
        JoinModes(save);
        if (save.propsInfo.intDic.GetValueOrDefault(Prop_Head_Key) is not { Count: > 0 } heads) return;
        Saves.props.unlcokHeads = [.. heads.Order()];
        Saves.WriteProps();
    }

    static void TakeAvatars(SaveFile save)
    {
        if (Part<MuseumAvatar>(save, Mum_MuseumAvatar_Key, AvatarTrouble) is not { } saved) return;
        var staff = Saves.museumAvatarSaveData;
        (staff.avatarPairs, staff.freeGetDT, staff.adRefreshDT) = (saved.avatarPairs, saved.freeGetDT ?? "", saved.adRefreshDT ?? "");
        (staff.adGetCount, staff.allGetCount, staff.AdFreshDays) = (saved.adGetCount, saved.allGetCount, saved.AdFreshDays);
        Saves.WriteMuseumAvatarData();
    }

    static void TakeThings(SaveFile save)
    {
        if (Part<List<MuseumThingsInfo>>(save, Mum_MuseumThingsInfos_Key, ThingsTrouble) is not { } saved) return;
        // The saved state counts both ways: a thing open here is shut when the save has it shut.
        // Things the save doesn't list keep their state.
        foreach (var thing in Saves.webMuseumThingsInfos.infos)
            if (saved.Find(other => other.id == thing.id) is { } same) thing.unlock = same.unlock;
        Saves.WriteMuseumThingsInfos();
    }

    static void TakeFloors(SaveFile save)
    {
        if (Part<List<FloorSaveData>>(save, Mum_MuseumFloorInfos_Key, FloorsTrouble) is not { Count: > 0 } saved) return;
        var here = Saves.webMuseumFloorInfos.infos;
        // The list here gets no longer than the saved one: with four floors here and two saved,
        // the last two go.
        if (saved.Count < here.Count) here.RemoveRange(saved.Count, here.Count - saved.Count);
        foreach (var other in saved)
        {
            // A floor that is only in the save is built from its configuration, or skipped when
            // this game has none for it. Then the saved unlock applies, showTime survives only if
            // the floor is still shut, and admin_ID returns to 0.
            var floor = here.Find(floor => floor.id == other.id);
            if (floor is null)
            {
                if (Saves.GetWebMuseumConfig(other.id) is not { } config) continue;
                here.Add(floor = Saves.CreateFloorData(config, first: false));
            }
            (floor.unlock, floor.showTime, floor.admin_ID) = (other.unlock, floor.showTime && !other.unlock, 0);
            ChangeTableDataList(floor.frameInfos, other.frameInfos, 1);
            ChangeTableDataList(floor.tableInfos, other.tableInfos, 1);
        }
        Saves.SettleMuseum();
        MuseumRect.I.ForgetFloors();
    }

    static void TakeAppearances(SaveFile save)
    {
        if (Part<Dictionary<string, MuseumAppearanceConfig>>(save, Mum_MuseumUnlockTableSkinList_Key, AppearanceTrouble) is not { } saved) return;
        Saves.appearanceSaveData.appearanceData.Clear();
        // Only the keys are used; what the save holds for a look is ignored. With autoSave off,
        // the one write after the loop serves all of them.
        foreach (var key in saved.Keys)
            if (Number(key) is { } id) Saves.WriteMuseumAppearanceByID(id, autoSave: false);
        Saves.WriteMuseumAppearanceSaveData();
    }

    /// <summary>
    /// Without a readable number in the save, the current index is passed back in.
    /// </summary>
    static void TakeTask(SaveFile save) =>
        MuseumTaskHelper.ChangeCurrentTask(Number(save.museumInfo.keyToJsonDic.GetValueOrDefault(Mum_MuseumCurrentTaskID_Key)) ?? Saves.museumTaskSaveInfo.currentIndex);

    /// <summary>
    /// Takes bare digits only: "12" gives 12, while "-1", " 12", "1,000", an empty text, null and a
    /// number too big for an int give null.
    /// </summary>
    static int? Number(string? text) => int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : null;
}
