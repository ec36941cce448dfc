namespace Peekarium;

/// <summary>The level that a play window opens. The window keeps the record and rewrites it when it moves on to the next level.</summary>
public sealed record LevelContextData(int chapterID, int levelID, string assetName, bool restart, Action? nextBtnAction, int modeType) : BaseWindowContextData
{
    public LevelContextData() : this(0, 0, "", false, null, 0) { }

    public int chapterID = chapterID, levelID = levelID;
    /// <summary>The name of its bundle; its head names the level in keys and reports.</summary>
    public string assetName = assetName;
    /// <summary>The level begins anew: what was found in it is forgotten.</summary>
    public bool restart = restart;
    public Action? nextBtnAction = nextBtnAction;
    /// <summary>0 for ordinary levels, 11 and 12 for those of Halloween and Christmas.</summary>
    public int modeType = modeType;
    public bool IsFestival => modeType is not (0 or 1);
}

/// <summary>A found goal: its place in the goal bar, and the seconds since the one before.</summary>
public sealed class Step(int index, int time)
{
    public int Index = index, Time = time;

    public string ToCustomString() => $"{Index}:{Time}";
}
