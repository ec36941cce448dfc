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

public sealed class AudioManager() : Node("AudioManager")
{
    public static AudioManager I => Stage.Now.One<AudioManager>();
    public void PlayMusic(string name, bool loop) { }
}

public static class Debuger
{
    public static bool EnableLog => false;
    public static void Log(object message) { }
}

public static class DebugSys
{
    public static void Log(string content, int level, string color = "") { }
    public static void EnableDebugLog(bool enable) { }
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
