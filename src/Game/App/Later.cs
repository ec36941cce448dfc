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

public static class ScanHelper
{
    /// <summary>The index of a weight by chance.</summary>
    public static int GetNum(int[] weights) => 0;
}

public static class Under18Helper
{
    public static List<int> GetDecodeBannedList() => OnlineParaManager.I.bannedList?.decode ?? [14];
    public static bool IsBanned(string assetName, List<int> bannedList) => bannedList.Exists(level => assetName.Head() == $"{level}");
    public static bool IsSameBannedList(BannedList local, BannedList online) => Same(local.decode, online.decode) && Same(local.marlo, online.marlo);
    static bool Same(List<int> local, List<int> online) => local.Count == online.Count && online.TrueForAll(local.Contains);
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

public static class TaskHelper
{
    public static void UpdateTaskProcess(int type, string value) { }
}

public static class FestivalHelper
{
    public static bool IsUpdatedBeforeChristmas() => PersistentDate.LoadDatetime("App_UpdateTime_Christmas") < new DateTime(2021, 12, 5);
}

public static class RankHelper
{
    /// <summary>New robots for the leaderboard.</summary>
    public static void CreatNewRankInfos_Different()
    {
        var tables = ConfigurationManager.I;
        tables.SetRankInfos_Different(
        [
            .. from rule in tables.rankAIRule1_different
               from _ in Enumerable.Range(0, rule.robotNum)
               select new RankInfo { groupID = rule.id, headIndex = Stage.Now.Random.Next(22), name = tables.GetRandomName() },
        ]);
    }
}

partial class ConfigurationManager
{
    public void ReadMuseumConfig() { }
    public void ReadOrCreateMuseumInfo() { }
    public void CheckMuseumUnlockDecode() { }
    public bool HasMuseumAppearanceID(int id) => false;
}

public static class NotifyHelper
{
    public static void SendDefaultNotifyData() { }
    public static void SendNotifyData() { }
}
