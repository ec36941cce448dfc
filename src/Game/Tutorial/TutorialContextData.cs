namespace Peekarium;

/// <summary>Asks a tutorial overlay for one of its tutorials.</summary>
public sealed class TutorialContextData(int index, Action? onComplete, bool canDestroyTutorialWindow) : BaseWindowContextData
{
    public int index = index;
    public Action? onComplete = onComplete;
    /// <summary>Only the museum's overlay asks.</summary>
    public bool canDestroyTutorialWindow = canDestroyTutorialWindow;
}
