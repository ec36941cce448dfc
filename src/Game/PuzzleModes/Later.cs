namespace Peekarium;

// Types of this room that are still to be built, with the least that keeps their callers whole.

/// <summary>Between two stages of the endless mode.</summary>
public sealed class LevelIntervalContextData(Action? closeCallback, int nextCount, int bonusTime, int score) : BaseWindowContextData
{
    public Action? closeCallback = closeCallback;
    public int nextCount = nextCount, bonusTime = bonusTime, score = score;
}
