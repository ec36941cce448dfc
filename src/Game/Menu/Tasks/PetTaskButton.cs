namespace Peekarium;

/// <summary>Leads from the pets' home to their tasks, where they have any.</summary>
public sealed class PetTaskButton : IconButton
{
    public PetTaskButton() : base("PetTaskBtn", "tasks", Palette.Green)
    {
        Active = ABTestCell_Pet.HasPet();
        Clicked = static () => UICenterMasterManager.I.ShowWindow(WindowID_PetTask);
        Add(new RedDot("PetHomeTaskRedDotDisplay").Follow(this, RedDotHelper.TaskRedDot, static () => TaskHelper.HasFinishAndUnacquireTask(TaskHelper.TaskType.Pet, 0)));
    }
}
