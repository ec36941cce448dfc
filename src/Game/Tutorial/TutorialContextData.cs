namespace Peekarium;

/// <summary>Asks a tutorial overlay for one of its tutorials.</summary>
/// <param name="canDestroyTutorialWindow">Only the museum's overlay asks.</param>
public sealed record TutorialContextData(int index, Action? onComplete, bool canDestroyTutorialWindow) : BaseWindowContextData;
