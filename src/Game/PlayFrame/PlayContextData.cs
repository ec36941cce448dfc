namespace Peekarium;

// What the windows round a level are told when they are shown.

/// <summary>Continue, restart and leave; each may be missing.</summary>
public sealed class PauseContextData(Action? closeCallback, Action? restartCallback, Action? backCallback) : BaseWindowContextData
{
    public Action? closeCallback = closeCallback;
    public Action? restartCallback = restartCallback;
    public Action? backCallback = backCallback;
}

/// <summary>What the buttons of the success window do.</summary>
public sealed class GameSuccessCallback(
    Action? NextAction, Action? TaskAciton, Action? MenuAction, Action? MuseumAction, Action? CloseAction, string level, bool needCheckNextLevel, int nextLevelID)
{
    public GameSuccessCallback() : this(null, null, null, null, null, "", false, 0) { }

    public Action? NextAction = NextAction, TaskAciton = TaskAciton, MenuAction = MenuAction, MuseumAction = MuseumAction, CloseAction = CloseAction;
    public string level = level;
    public bool needCheckNextLevel = needCheckNextLevel;
    public int nextLevelID = nextLevelID;
}

/// <summary>The stars of an attempt, and the best ones before it.</summary>
public sealed class GameSuccessContextData(
    int starCount, int oldStarCount, GameSuccessCallback? callback, string? levelStr, string? packageStr, string? topButtonStr, int itemNum, int modeType, ZQ_AREA_ID area_id) : BaseWindowContextData
{
    public int oldStarCount = oldStarCount, starCount = starCount;
    public GameSuccessCallback? callback = callback;
    public string? levelStr = levelStr;
    /// <summary>Set where a sale may be offered.</summary>
    public string? packageStr = packageStr;
    /// <summary>The next button's text in place of the usual one.</summary>
    public string? topButtonStr = topButtonStr;
    public int itemNum = itemNum;
    public int gameType, currentLevelID;
    public int modeType = modeType;
    public ZQ_AREA_ID area_id = area_id;
}

public sealed class PVPGameSuccessContextData(
    int starCount, int oldStarCount, CallbackContextData? callback, string? levelStr, string? packageStr, string? topButtonStr) : BaseWindowContextData
{
    public int oldStarCount = oldStarCount, starCount = starCount;
    public CallbackContextData? callback = callback;
    public string? levelStr = levelStr, packageStr = packageStr, topButtonStr = topButtonStr;
}

/// <summary>Told 1 when the level was skipped by a video, 2 by a magnifier.</summary>
public sealed class SkipLevelContextData(
    int remainCount, AdjustHelper.ADEvent_Old ADEvent, Action<int>? completeCallback, Action? closeCallback, ZQ_AREA_ID area_id) : BaseWindowContextData
{
    /// <summary>The finds that one star takes.</summary>
    public int remainCount = remainCount;
    public AdjustHelper.ADEvent_Old ADEvent = ADEvent;
    public Action<int>? completeCallback = completeCallback;
    public Action? closeCallback = closeCallback;
    public ZQ_AREA_ID area_id = area_id;
}

/// <summary>The picture of the mode that is loaded, and how to give up where that is possible.</summary>
public sealed class LoadContextData(int index, Action? closeCallback = null) : BaseWindowContextData
{
    public int index = index;
    public Action? closeCallback = closeCallback;
}

/// <summary>A level that can be opened by the rewarded video of this number.</summary>
public sealed class UnlockLevelContextData(int id, int levelid, string levelName, Sprite? showingTextrue, Action? unlockAction) : BaseWindowContextData
{
    public int id = id, levelid = levelid;
    public string levelName = levelName;
    public Sprite? showingTextrue = showingTextrue;
    public Action? unlockAction = unlockAction;
}

/// <summary>Between two stages of the endless mode.</summary>
public sealed class LevelIntervalContextData(Action? closeCallback, int nextCount, int bonusTime, int score) : BaseWindowContextData
{
    public Action? closeCallback = closeCallback;
    public int nextCount = nextCount, bonusTime = bonusTime, score = score;
}
