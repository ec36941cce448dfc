namespace Peekarium;

// How tasks get on. Some copy a number that is kept elsewhere, others count what is reported.
static partial class TaskHelper
{
    static List<TaskList> InProgress(TaskType kind) => Of(kind).InProgress ??= GetCurrentInprogressTasks(kind);

    public static void RefreshMainInProgressTaskCache() => Of(TaskType.Main).InProgress = GetCurrentInprogressTasks(TaskType.Main);
    public static void RefreshPetInProgressTaskCache() => Of(TaskType.Pet).InProgress = GetCurrentInprogressTasks(TaskType.Pet);

    /// <summary>Something that a task may count has happened.</summary>
    public static void UpdateTaskProcess(int type, string value)
    {
        if (UpdateTask(type, Waiting(TaskType.Main), value) && CanEnterNextTaskGroup)
        {
            RefreshMainInProgressTaskCache();
            RefreshRedDot();
        }
        if (UpdateTask(type, Waiting(TaskType.Pet), value))
        {
            RefreshPetInProgressTaskCache();
            RefreshRedDot();
        }

        List<TaskConfig> Waiting(TaskType kind) =>
            [.. from list in InProgress(kind) from task in list.TaskConfigs where task.taskTargetType == type && !IsTaskFinished(task.taskId) select task];
    }

    /// <summary>Measures all tasks that are worked on.</summary>
    public static void UpdateTaskProcess()
    {
        Measure(TaskType.Main);
        RefreshMainInProgressTaskCache();
        RefreshRedDot();
        if (!Measure(TaskType.Pet)) return;
        RefreshPetInProgressTaskCache();
        RefreshRedDot();

        static bool Measure(TaskType kind)
        {
            var reached = false;
            foreach (var task in InProgress(kind).SelectMany(static list => list.TaskConfigs).ToArray()) reached |= UpdateTask(task.taskTargetType, [task], "");
            return reached;
        }
    }

    /// <summary>True when one of the tasks is at its target.</summary>
    public static bool UpdateTask(int taskTargetType, List<TaskConfig> tasks, string value)
    {
        if (tasks is []) return false;
        if (taskTargetType is TaskTarget.Nothing) return true;
        var reached = false;
        foreach (var task in tasks)
        {
            var before = GetProcessValue(task.taskId);
            if ((Kept(taskTargetType, task) ?? Counted(taskTargetType, task, value, before)) is { } now) reached |= RefreshProcess(task, now, before);
        }
        return reached;
    }

    static int[] Parameters(TaskConfig task) => [.. task.logicValue.Split(',').Select(static part => int.TryParse(part, out var number) ? number : 0), 0, 0];

    static BigNum? Kept(int type, TaskConfig task)
    {
        var (tables, p) = (ConfigurationManager.I, Parameters(task));
        int? count = type switch
        {
            TaskTarget.PassRiddles => tables.GetDecodePassedLevelQuantity(p[0], p[1]),
            TaskTarget.StarsOfRiddles => tables.GetDecodeLevelStarQuantity(p[0]),
            TaskTarget.PassRiddle => tables.IsPassedDecodeLevel(p[0]) ? 1 : 0,
            TaskTarget.PassHidden => tables.GetMaxLevel_FindHide(onlyUnlock: false),
            TaskTarget.OpenRiddles => tables.GetDecodeUnlockedLevelQuantity(p[0]),
            TaskTarget.OpenHall => tables.IsFloorUnlocked(p[0]) ? 1 : 0,
            TaskTarget.BestSeatOfHall => tables.GetAnyTableOrFrameOnFloorMaxLevel(p[0]),
            TaskTarget.WorstSeatOfHall => tables.GetAnyTableOrFrameOnFloorMinLevel(p[0], p[1]),
            TaskTarget.AllSeatsOfHall => tables.CheckMuseumFloorTableState(p[0]) ? 1 : 0,
            TaskTarget.MasterHidden => tables.PassedAllFindHideLevel(p[0] + 2) ? 1 : 0,
            TaskTarget.DuelScore => PVPDataHelper.GetDifferentScore(week: false),
            TaskTarget.EndlessScore => PVPDataHelper.GetChallengeScore(week: false),
            TaskTarget.MasterDifferent => tables.GetDifferentThreeStarPassedQuantity(),
            TaskTarget.MasterObjects => tables.GetFindObjThreeStarPassedQuantity(),
            TaskTarget.VideosToday => PlayerDataHelper.GetVideoTodayCount(),
            TaskTarget.Videos => PlayerDataHelper.GetVideoTotalCount(),
            TaskTarget.Magnifiers => PlayerDataHelper.GetUsedGlassCount(),
            TaskTarget.Timers => PlayerDataHelper.GetUsedTimerCount(),
            TaskTarget.CheckIns => PlayerDataHelper.GetCheckinCount(),
            TaskTarget.OpenCurios => tables.GetMuseumThingsQuantity(),
            TaskTarget.OpenLevels => tables.GetUnlockedLevelCount(),
            _ => null,
        };
        return count is { } number ? new BigNum(Math.Max(number, 0)) : null;
    }

    static BigNum? Counted(int type, TaskConfig task, string value, BigNum before)
    {
        if (value.Length == 0) return null;
        switch (type)
        {
            case TaskTarget.FindInRiddles when value.Split(',') is [var chapter, var found]: return chapter == $"{Parameters(task)[0]}" ? before + new BigNum(found) : null;
            case TaskTarget.EarnCoins or TaskTarget.SpendCoins: return before + BigNum.FromJson(value);
            case TaskTarget.FirstPassOfRiddle or TaskTarget.FindThings or TaskTarget.WinStars or TaskTarget.PassDifferent or TaskTarget.PassTimed: return before + new BigNum(value);
            case TaskTarget.RiddlesWithStars when int.TryParse(value, out var stars): return Parameters(task)[0] <= stars ? before + new BigNum(1) : null;
            default: return null;
        }
    }

    /// <summary>Keeps the new progress; true at the target.</summary>
    public static bool RefreshProcess(TaskConfig taskConfig, BigNum currentValue, BigNum processValue)
    {
        SetProcessValue(taskConfig.taskId, currentValue, forceSet: true);
        var target = new BigNum(taskConfig.showValue);
        var (last, current) = (MathF.Min(processValue / target, 1), MathF.Min(currentValue / target, 1));
        if (current >= 1) SetTaskFinished(taskConfig.taskId);
        ShowTaskProcessTip(taskConfig, $"{currentValue}", $"{target}", last, current);
        return current >= 1;
    }

    /// <summary>Tells of a third, two thirds and the whole.</summary>
    public static void ShowTaskProcessTip(TaskConfig config, string currentValue, string targetValue, float lastPercent, float currentPercent)
    {
        if (Passed(0.33f) || Passed(0.66f) || Passed(1)) Stage.Now.Publish(new TaskTipEvent("PushEvent", TaskType.Main, config, currentValue, targetValue, lastPercent, currentPercent));

        bool Passed(float mark) => lastPercent < mark && currentPercent >= mark;
    }
}

public readonly record struct TaskTipEvent(string EventType, TaskHelper.TaskType TaskType, TaskConfig TaskConfig, string CurrentValue, string TargetValue, float LastPercent, float CurrentPercent);
