namespace Peekarium;

// Types of rooms that are not built yet, with the least that keeps their callers whole.

/// <summary>One reward of the reward window.</summary>
public sealed class AcquirePropInfo
{
    public int id;
    public bool isBigNum;
    public int num;
    public BigNum bigNum;
}

/// <summary>The root of the scene.</summary>
public sealed class GameCenterController : AbsGameEntrance
{
    public static GameCenterController I => Stage.Now.One<GameCenterController>();
    public ZQ_AREA_ID currentArea;
    protected override void StartGame(GameInfo? info) { }
}

public static class ScanHelper
{
    /// <summary>The index of a weight by chance.</summary>
    public static int GetNum(int[] weights) => 0;
}

public static class Under18Helper
{
    public static List<int> GetDecodeBannedList() => [14];
    public static bool IsBanned(string assetName, List<int> bannedList) => bannedList.Exists(level => assetName.Head() == $"{level}");
    public static bool IsSameBannedList(BannedList local, BannedList online) => false;
}

/// <summary>A found goal item: the how-manieth, after how many seconds.</summary>
public sealed class Step(int index, int time)
{
    public string ToCustomString() => $"{index}:{time}";
}

/// <summary>The base of every window in which a level is played.</summary>
public abstract class BaseGameWindow : UIWindowBase
{
    /// <summary>As a press of the pause button; nothing when no level is in play.</summary>
    public virtual void Pause() { }
}

public sealed class UIChapterWindow : UIWindowBase
{
    public void MoveToFirstUnlockItem() { }
    public void UnlockAllADLevel() { }
}

/// <summary>A quiet title until there is a menu.</summary>
public sealed class UIMenuWindow : UIWindowBase
{
    public void MoveToFirstItemPos() { }
    public void UnlockAllADLevel() { }
}

public static class Curves
{
    public static float WindowEnterCurve(float t) => Ease.OutCubic(t);
    public static float WindowExitCurve(float t) => Ease.InCubic(t);
}
