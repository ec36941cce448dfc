namespace Peekarium;

/// <summary>The tasks of the pets' house.</summary>
public sealed class UIPetTaskWindow() : TaskListWindow(top: 0)
{
    protected override IEnumerable<TaskList> Lists => TaskHelper.GetCurrentViewTasks(TaskHelper.TaskType.Pet).Where(static list => list.TaskGroupType is not TaskHelper.AchievementGroupTypeIndex);
}
