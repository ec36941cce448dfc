namespace Peekarium;

/// <summary>Where the player stands in the chain of tasks.</summary>
public sealed record MuseumTaskContext(int missionIndex, MuseumTaskConfig? config, int currentValue, int taskValue, bool canComplete, bool finished);

/// <summary>The museum's chain of tasks: what is next to do, and how far it is done. Most of it is read off the floors.</summary>
public static class MuseumTaskHelper
{
    public const string TASK_TABLE_UNLOCK = "tableUnlock", TASK_TABLE_LVUP = "tableLvup", TASK_FLOOR_UNLOCK = "floorUnlock",
        TASK_AVATAR_RECRUIT = "avatarRecruit", TASK_GASHAPON = "gashapon", TASK_STROKECAT = "strokeCat";

    static ConfigurationManager Saves => ConfigurationManager.I;
    static MuseumTaskSaveInfo Progress => Saves.museumTaskSaveInfo;
    // The last one stays when all are done.
    static MuseumTaskConfig? Current => Saves.museumTaskConfig.ElementAtOrDefault(Progress.currentIndex) ?? Saves.museumTaskConfig.LastOrDefault();

    public static MuseumTaskContext GetCurrentTaskState()
    {
        var (index, task) = (Progress.currentIndex, Current);
        var saved = task is null ? null : Saves.GetMuseumTaskInfoByID(task.id);
        var done = saved is { canComplete: true };
        var (value, target) = task?.taskType switch
        {
            TASK_TABLE_UNLOCK => (SeatOf(task) is { unlock: true } ? 1 : 0, 1),
            TASK_TABLE_LVUP => (SeatOf(task) is { unlock: true } seat ? seat.level : 0, Value(task, 1)),
            TASK_FLOOR_UNLOCK => (Saves.IsFloorUnlocked(Value(task)) ? 1 : 0, 1),
            TASK_AVATAR_RECRUIT => (done || Avatar2Helper.IsAllAvatarUnlocked() ? 1 : 0, 1),
            TASK_GASHAPON or TASK_STROKECAT => (done ? 1 : 0, 1),
            _ => (0, 0),
        };
        return new(index, task, value, target, target > 0 && value >= target, index >= Saves.museumTaskConfig.Count && saved is { finished: true });
    }

    static int Value(MuseumTaskConfig task, int at = 0) => task.typeValue.ElementAtOrDefault(at)?.value ?? 0;

    // The seats of a locked floor count for nothing.
    static TableInfo? SeatOf(MuseumTaskConfig task) => ConfigurationManager.OfKey(Value(task)) is var (floor, seat) && Saves.IsFloorUnlocked(floor) ? Saves.GetSeat(floor, seat) : null;

    /// <summary>Something happened that can't be counted afterwards. True when it is what the current task asks for.</summary>
    public static bool CompleteNewTask(string type)
    {
        if (Current is not { } task || task.taskType != type) return false;
        if (Saves.GetMuseumTaskInfoByID(task.id) is not { finished: false } saved) return false;
        saved.canComplete = true;
        Saves.WriteMuseumTaskSaveInfo();
        return true;
    }

    /// <summary>Moves the chain on. Gives the riddle that this has opened, or -1.</summary>
    public static int CompleteCurrentTask()
    {
        var index = Progress.currentIndex;
        if (Progress.infos.ElementAtOrDefault(index) is not { } saved) return -1;
        saved.finished = true;
        Progress.currentIndex++;
        Saves.WriteMuseumTaskSaveInfo();
        AdjustHelper.SendMuseumDepthReport(AdjustHelper.MUM_PERFORM, null, $"{saved.id}", null, 0, 0, null, null);
        if (!ABTest_019.ContainDecodeLevelUnlockByMuseumTask()) return -1;
        var level = ABTest_019.GetLevelIDByMissionIndex(index);
        if (level <= 0 || Saves.GetWebAssetConfig_Decode(level) is not { } row || Saves.GetWebLevelInfo_DecodeForName(row.assetName) is not { unlockLevel: false }) return -1;
        Saves.UnlockLevel_Decode(row.assetName, autoSave: true);
        return Saves.GetMaxLevel_Decode(false) < 13 ? -1 : level;
    }

    /// <summary>Takes over how far the account has come.</summary>
    public static void ChangeCurrentTask(int index)
    {
        for (var i = 0; i < Progress.infos.Count; i++) Progress.infos[i].finished = i < index;
        Progress.currentIndex = index;
        Saves.WriteMuseumTaskSaveInfo();
    }

    public static string? GetMisstionText(MuseumTaskConfig? config) => config?.taskType switch
    {
        TASK_TABLE_UNLOCK => I18n.GetFormattedText(Strings.TaskDes_01, SeatName(Value(config))),
        TASK_TABLE_LVUP => I18n.GetFormattedText(Strings.TaskDes_02, SeatName(Value(config)), Value(config, 1)),
        TASK_FLOOR_UNLOCK => I18n.GetText(Strings.TaskDes_03),
        TASK_AVATAR_RECRUIT => I18n.GetFormattedText(Strings.TaskDes_04, Value(config)),
        TASK_GASHAPON => I18n.GetFormattedText(Strings.TaskDes_05, Value(config)),
        TASK_STROKECAT => I18n.GetFormattedText(Strings.TaskDes_06, Value(config)),
        _ => null,
    };

    /// <summary>How much of its reward a task gives; coins by the hour are what all floors earn now.</summary>
    public static BigNum RewardNum(MuseumTaskReward reward) => reward.propID is PropsHelper.PropID_MuseumTimeCoin ? ProfitManager.I.AllFloorsProfitWithTime(reward.num) : new(reward.num);

    /// <summary>What the player calls a seat, by its number in the tables.</summary>
    public static string SeatName(int key) => Saves.GetWebMuseumTableUnlockConfig(key) is { } row ? I18n.GetFormattedText(row.textID, row.nameNum) : "";

    /// <summary>Brings what the task is about into sight, and presses it.</summary>
    public static void MoveToTaskTarget(MuseumTaskConfig? config)
    {
        var target = config is null ? 0 : Value(config);
        switch (config?.taskType)
        {
            case TASK_TABLE_UNLOCK or TASK_TABLE_LVUP: MoveToTargetFloor(ConfigurationManager.OfKey(target).Floor, () => MuseumRect.I.ClickTargetTableBtn(target)); break;
            case TASK_FLOOR_UNLOCK: MoveToTargetFloor(target, null); break;
            case TASK_AVATAR_RECRUIT: UICenterMasterManager.I.ShowWindow(WindowID_Avatar2Window); break;
            case TASK_GASHAPON: UICenterMasterManager.I.ShowWindow(WindowID_PetGashaponWindow); break;
            case TASK_STROKECAT: UICenterMasterManager.I.ShowWindow(WindowID_Pet2Window); break;
            default: MoveToTargetFloor(1, null); break;
        }
    }

    static void MoveToTargetFloor(int floorID, Action? action)
    {
        if (Saves.webMuseumFloorInfos.infos.LastOrDefault()?.id >= floorID)
        {
            MuseumRect.I.MoveToTargetSite(floorID, action);
            return;
        }
        Stage.Now.Log(LogKind.Error, "Kelbo:任务设置出问题,目标楼层尚未解锁");
        GameUtility.ShowTooltip(I18n.GetText(Strings.UnlockTarFloorFirst));
    }

    /// <summary>Something has changed that a task may have waited for.</summary>
    public static void CheckMuseumTask()
    {
        if (ABTest_019.ContainMuseumTask()) MuseumRect.I.museumTask.CheckTask(showTip: !ProfitManager.I.IsTutorial);
    }
}
