namespace Peekarium;

// Types of this room that are still to be built, with the least that keeps their callers whole.

public static class TaskHelper
{
    public enum TaskType { Main, Pet }
    /// <summary>A task of this kind is done and its reward not taken.</summary>
    public static bool HasFinishAndUnacquireTask(TaskType taskType, int type) => false;
    public static void ReadMainTaskConfig() { }
    public static void UpdateTaskProcess(int type, string value) { }
    public static bool CanEnterNextTaskGroup { get => true; set { } }
    public static void UpdateTaskProcess() { }
}

public static class FestivalHelper
{
    /// <summary>When the player first started a version with festivals.</summary>
    public const string UpdateTime = "App_UpdateTime_Christmas";
    public static bool CanEnterChristmas() => false;
    public static bool CanEnterFestivalChapter() => false;
    public static bool IsUpdatedBeforeChristmas() => PersistentDate.LoadDatetime(UpdateTime) < new DateTime(2021, 12, 5);
}

public static class TaskTipManager
{
    public static bool CanPushMainTask { get => true; set { } }
    public static bool CanShowTip { get => true; set { } }
}

public static class CheckInUtils
{
    public static bool CanCheckIn() => false;
    public static bool IsOverDue(string key) => TimeUtility.Now >= PersistentDate.LoadDatetime(key);
    public static void SetOverDue(string key, int days) => PersistentDate.SaveDatetime(key, TimeUtility.Now.AddDays(days));
    public static void SaveGetDailyBonusDay(string key) => PersistentDate.SaveDatetime(key);
    public static bool HasDailyBonus(string key) => TimeUtility.Now.Date > PersistentDate.LoadDatetime(key).Date;
    public static void AddInterstitialShowTime() => Store.SetInt("InterstitialShowTimeKey", Store.GetInt("InterstitialShowTimeKey") + 1);

    public static void ClearInterstitialShowTime()
    {
        Store.SetInt("InterstitialShowTimeKey", 0);
        Store.SetInt("TakeoutADWindowShownKey", 0);
        SaveGetDailyBonusDay("InterstitialDailyKey");
    }
}

public sealed class TurnTable_Menu(string name) : Node(name) { public void RefreshShow() => Active = false; }

public static class TurnTableHelper
{
    public static bool TurnTableEventVaild() => false;
    public static void ChangeStarCount(int starCount, bool force) { }
}
