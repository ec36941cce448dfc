namespace Peekarium;

/// <summary>What the buttons of the success window do.</summary>
public sealed class GameSuccessCallback
{
    public Action? NextAction, TaskAciton, MenuAction, MuseumAction, CloseAction;
    public string level = "";
    public bool needCheckNextLevel;
    public int nextLevelID;
}

/// <summary>The stars of an attempt, and the best ones before it.</summary>
/// <param name="packageStr">Set where a sale may be offered.</param>
/// <param name="topButtonStr">The next button's text in place of the usual one.</param>
public sealed record GameSuccessContextData(
    int starCount, int oldStarCount, GameSuccessCallback? callback, string? levelStr, string? packageStr, string? topButtonStr, int itemNum, int modeType, ZQ_AREA_ID area_id) : BaseWindowContextData
{
    public int gameType, currentLevelID;
    /// <summary>The level was skipped just now, so the next one has opened.</summary>
    public bool skipped;
    /// <summary>The row of the level, and the group of its card's picture.</summary>
    public (NormalLevelConfig? Row, string Group) picture;
    /// <summary>Shown in place of the card's.</summary>
    public Sprite? photo;
}
