namespace Peekarium;

/// <summary>The tasks: their chains, what is done, and what was taken for it.</summary>
public static partial class TaskHelper
{
    public enum TaskType { Main, Pet }

    public const int DailyTaskGroupTypeIndex = 3, AchievementGroupTypeIndex = 4;
    public const string PetTaskGroupConfigPath = "Configs/TaskDataConfig_1", PetTaskListConfigPath = "Configs/TaskDetailDataConfig_1";

    const string TaskProcessFlagHead = "TaskProcessFlagHead_", CanShowDaliyTaskHead = "CanShowDaliyTaskHead_", LastAcquireDailyTaskDataFlagHead = "LastAcquireDailyTaskDataFlagHead_";
    const string TaskGroupInprogressIDFlagHead = "TaskGroupInprogressIDFlagHead_", TaskGroupViewIDFlagHead = "TaskGroupViewIDFlagHead_";

    static Memory Now => Stage.Now.One<Memory>();

    /// <summary>Off during a level, so that a chain never moves on in the middle of it.</summary>
    public static bool CanEnterNextTaskGroup { get => Now.CanEnterNextTaskGroup; set => Now.CanEnterNextTaskGroup = value; }

    public static void ReadMainTaskConfig() => Now.Main = TaskSet.Read(ABTestCell_NewTask1.MainTaskGroupConfigPath(), ABTestCell_NewTask1.MainTaskListConfigPath());
    public static void ReadPetTaskConfig() => Now.Pet = TaskSet.Read(PetTaskGroupConfigPath, PetTaskListConfigPath);

    static TaskSet Of(TaskType kind)
    {
        if (kind is TaskType.Main && Now.Main is null) ReadMainTaskConfig();
        if (kind is TaskType.Pet && Now.Pet is null) ReadPetTaskConfig();
        return (kind is TaskType.Main ? Now.Main : Now.Pet)!;
    }

    public static TaskListConfig? GetTaskList(TaskType kind, int taskListID) => Of(kind).Lists.Find(list => list.id == taskListID);

    public static TaskConfig? GetTaskConfig(int taskID) =>
        Of(TaskType.Main).Lists.Concat(Of(TaskType.Pet).Lists).SelectMany(static list => list.infos).FirstOrDefault(task => task.taskId == taskID);

    /// <summary>The lists that are worked on: a chain moves on once all of a list is done.</summary>
    public static List<TaskList> GetCurrentInprogressTasks(TaskType kind) => Walk(kind, TaskGroupInprogressIDFlagHead, CheckTaskListFinished);

    /// <summary>The lists that are shown: a chain moves on once all of a list's rewards are taken.</summary>
    public static List<TaskList> GetCurrentViewTasks(TaskType kind) => Walk(kind, TaskGroupViewIDFlagHead, CheckTaskListAcquired);

    // A position is a list's id, 0 before the start, or below 0 the id where the chain ran out: it goes on there when the table has grown.
    static List<TaskList> Walk(TaskType kind, string key, Func<List<TaskConfig>, bool> done)
    {
        List<TaskList> shown = [];
        foreach (var group in Of(kind).Groups)
        {
            var list = group is { taskType: DailyTaskGroupTypeIndex, infos: [var first, ..] } ? GetTaskList(kind, first.taskGroupId) : Next(kind, group, key, done);
            if (list is not null) shown.Add(new(group.id, group.taskType, list.id, list.infos));
        }
        return shown;
    }

    static TaskListConfig? Next(TaskType kind, TaskGroupConfig group, string key, Func<List<TaskConfig>, bool> done)
    {
        var at = Store.GetInt(key + group.id);
        var starts = at <= 0;
        if (at < 0 && group.GetTaskGroupInfo(-at) is not { nextTaskGroupId: > 0 }) return null;
        if (at < 0) at = group.GetTaskGroupInfo(-at)!.nextTaskGroupId;
        else if (at == 0 && group.infos is [var first, ..]) at = first.taskGroupId;
        // A chain is never longer than its links, whatever the table says.
        for (var left = group.infos.Count; left >= 0; left--)
        {
            if (group.GetTaskGroupInfo(at) is not { } link || GetTaskList(kind, at) is not { } list)
            {
                Store.SetInt(key + group.id, -at);
                return null;
            }
            if ((list.isActive || starts) && !done(list.infos))
            {
                Store.SetInt(key + group.id, at);
                return list;
            }
            (at, starts) = (link.nextTaskGroupId, false);
        }
        return null;
    }

    public static bool CheckTaskListFinished(List<TaskConfig> tasks) => tasks.TrueForAll(static task => IsTaskFinished(task.taskId));
    public static bool CheckTaskListAcquired(List<TaskConfig> tasks) => tasks.TrueForAll(static task => IsTaskAcquired(task.taskId));
    public static bool IsTaskFinished(int taskId) => GetTaskProcess(taskId).finished;
    public static bool IsTaskAcquired(int taskId) => GetTaskProcess(taskId).acquired;

    public static TaskProcess GetTaskProcess(int taskId)
    {
        if (!Now.Records.TryGetValue(taskId, out var record))
            Now.Records[taskId] = record = Json.Read(Store.GetText(TaskProcessFlagHead + taskId), ProgressJson.Of<TaskProcess>()) ?? new();
        return record;
    }

    public static void SetTaskProcess(int taskId, TaskProcess? task) =>
        Store.SetText(TaskProcessFlagHead + taskId, task is null ? "" : Json.Write(task, ProgressJson.Of<TaskProcess>()));

    public static BigNum GetProcessValue(int taskId) => BigNum.FromJson(GetTaskProcess(taskId).processValue);

    public static void SetProcessValue(int taskId, BigNum value, bool forceSet) =>
        Change(taskId, task => task.processValue = (forceSet ? value : BigNum.FromJson(task.processValue) + value).ToJson());

    public static void SetTaskFinished(int taskId) => Change(taskId, static task => task.finished = true);
    public static void SetTaskAcquired(int taskId) => Change(taskId, static task => task.acquired = true);

    static void Change(int taskId, Action<TaskProcess> change)
    {
        var task = GetTaskProcess(taskId);
        change(task);
        SetTaskProcess(taskId, task);
    }

    public static void ClearTaskProcess(int taskId)
    {
        SetTaskProcess(taskId, null);
        Now.Records.Remove(taskId);
    }

    /// <summary>Whether a task of the day is still to be shown. Each begins anew a whole day after it last did.</summary>
    public static bool CanShowDaliyTask(int taskID)
    {
        if ((TimeUtility.Now - PersistentDate.LoadDatetime(LastAcquireDailyTaskDataFlagHead + taskID)).Days < 1) return Store.Has(CanShowDaliyTaskHead + taskID);
        Store.SetText(CanShowDaliyTaskHead + taskID, "Value");
        PersistentDate.SaveDatetime(LastAcquireDailyTaskDataFlagHead + taskID);
        ClearTaskProcess(taskID);
        return true;
    }

    public static void SaveDaliyTaskData(int taskID) => Store.Delete(CanShowDaliyTaskHead + taskID);

    /// <summary>A task is done and its reward not taken.</summary>
    /// <param name="type">1 for all but achievements, 2 for achievements, else all.</param>
    public static bool HasFinishAndUnacquireTask(TaskType taskType, int type) =>
        GetCurrentViewTasks(taskType).Exists(list => (type, list.TaskGroupType is AchievementGroupTypeIndex) is not ((1, true) or (2, false))
            && list.TaskConfigs.Exists(static task => GetTaskProcess(task.taskId) is { finished: true, acquired: false }));

    public static void RefreshRedDot() => RedDotHelper.RedDotEvent.Trigger(RedDotHelper.TaskRedDot);

    sealed class TaskSet
    {
        public required List<TaskGroupConfig> Groups { get; init; }
        public required List<TaskListConfig> Lists { get; init; }
        /// <summary>The lists whose tasks get on.</summary>
        public List<TaskList>? InProgress;

        public static TaskSet Read(string groups, string lists) => new()
        {
            Groups = Json.Read(Resources.Text(groups), ProgressJson.Of<List<TaskGroupConfig>>()) ?? [],
            Lists = Json.Read(Resources.Text(lists), ProgressJson.Of<List<TaskListConfig>>()) ?? [],
        };
    }

    sealed class Memory
    {
        public TaskSet? Main, Pet;
        public readonly Dictionary<int, TaskProcess> Records = [];
        public bool CanEnterNextTaskGroup = true;
    }
}
