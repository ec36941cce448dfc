namespace Peekarium;

/// <summary>Tells of the progress of tasks, one at a time and never during a level.</summary>
public sealed class TaskTipManager() : Node("TaskTipManager"), IStep
{
    readonly List<TaskTipEvent> taskTipEventCache = [];
    bool mayShow = true, mainTasks, petTasks, OnShowTaskTip;

    static TaskTipManager I => Stage.Now.One<TaskTipManager>();

    public static bool CanShowTip { get => I.mayShow; set => I.mayShow = value; }
    public static bool CanPushMainTask { get => I.mainTasks; set => I.mainTasks = value; }
    public static bool CanPushPetTask { get => I.petTasks; set => I.petTasks = value; }

    protected override void OnCreate()
    {
        mainTasks = ABTestCell_NewTask1.HasTask();
        petTasks = SystemDefine.CompletedMuseumTutorial(MuseumLesson.Pets) && ABTestCell_Pet.HasPet();
        On<TaskTipEvent>(EnqueueElement);
    }

    /// <summary>The newest word on a task takes the place of an older one.</summary>
    public void EnqueueElement(TaskTipEvent taskTipEvent)
    {
        if (!(taskTipEvent.TaskType is TaskHelper.TaskType.Main ? mainTasks : petTasks)) return;
        taskTipEventCache.RemoveAll(waiting => waiting.TaskConfig.taskId == taskTipEvent.TaskConfig.taskId);
        taskTipEventCache.Add(taskTipEvent);
    }

    public void Step(float seconds)
    {
        if (!mayShow || OnShowTaskTip || taskTipEventCache is not [var next, ..]) return;
        taskTipEventCache.RemoveAt(0);
        OnShowTaskTip = true;
        UICenterMasterManager.I.ShowWindow(WindowID_TaskTip, new TaskTipContextData(next, () => OnShowTaskTip = false), unasked: true);
    }
}
