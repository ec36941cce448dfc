namespace Peekarium;

/// <summary>Leads from the pets' home to their tasks, where they have any.</summary>
public sealed class PetTaskButton : IconButton
{
    public PetTaskButton() : base("PetTaskBtn", "tasks", Palette.Green)
    {
        Active = ABTestCell_Pet.HasPet();
        Clicked = static () => UICenterMasterManager.I.ShowWindow(WindowID_PetTask);
        Add(new PetHomeTaskRedDotDisplay("PetHomeTaskRedDotDisplay")).Stretch();
    }
}

/// <summary>The dot of the pets' tasks: one is done and waits for its reward.</summary>
public sealed class PetHomeTaskRedDotDisplay : Node
{
    readonly RedDot RedDot;

    public PetHomeTaskRedDotDisplay(string name) : base(name) => RedDot = Add(new RedDot("RedDot"));

    protected override void OnCreate() => On<RedDotHelper.RedDotEvent>(told =>
    {
        if (told.RedDotType == RedDotHelper.TaskRedDot) Check();
    });

    protected override void OnEnable() => Check();

    void Check() => RedDot.Active = TaskHelper.HasFinishAndUnacquireTask(TaskHelper.TaskType.Pet, 0);
}
