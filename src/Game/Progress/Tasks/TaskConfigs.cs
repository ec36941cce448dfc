namespace Peekarium;

/// <summary>A group shows one list of tasks at a time, and moves on along its chain.</summary>
public sealed class TaskGroupConfig
{
    public int id;
    public List<List<int>> unlockCondition = [];
    /// <summary>3 for the day's tasks, 4 for achievements.</summary>
    public int taskType;
    public List<TaskListGroupConfig> infos = [];

    public TaskListGroupConfig? GetTaskGroupInfo(int taskListID) => infos.Find(link => link.taskGroupId == taskListID);
}

/// <summary>A list of the chain, and the one after it. Both are ids of lists, whatever they are called.</summary>
public sealed class TaskListGroupConfig
{
    public int taskGroupId, nextTaskGroupId;
}

public sealed class TaskListConfig
{
    public int id;
    public bool isActive;
    public List<TaskConfig> infos = [];
}

public sealed class TaskConfig
{
    public int taskId;
    /// <summary>What is counted, see <see cref="TaskHelper.UpdateTask"/>.</summary>
    public int taskTargetType;
    public string logicValue = "";
    public string showValue = "";
    /// <summary>Pairs of a prop and a quantity.</summary>
    public List<List<string>> taskReward = [];
    public int skipPanel;
}

/// <summary>What a group shows, or works on, right now.</summary>
public sealed record TaskList(int TaskGroupID, int TaskGroupType, int TaskListID, List<TaskConfig> TaskConfigs);

/// <summary>How far a task is, as it is kept.</summary>
public sealed class TaskProcess
{
    public string processValue = "";
    public bool finished, acquired;
}
