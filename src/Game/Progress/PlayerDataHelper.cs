namespace Peekarium;

/// <summary>Counts what the player has done.</summary>
public static class PlayerDataHelper
{
    public const string WatchVideoTodayCountFlag = "WatchVideoTodayCountFlag";
    public const string WatchVideoTodayLastDateFlag = "WatchVideoTodayLastDateFlag";
    public const string WatchVideoFirstDateFlag = "WatchVideoFirstDateFlag";
    public const string WatchVideoTotalCountFlag = "WatchVideoTotalCountFlag";
    public const string UsedGlassCountFlag = "UsedGlassCountFlag";
    public const string UsedTimerCountFlag = "UsedTimerCountFlag";
    public const string CheckinCountFlag = "CheckinCountFlag";
    public const string PurchaseTodayCountFlag = "PurchaseTodayCountFlag";
    public const string PurchaseTodayLastDateFlag = "PurchaseTodayLastDateFlag";
    public const string PurchaseTotalCountFlag = "PurchaseTotalCountFlag";
    public const string PurchaseTotalPriceFlag = "PurchaseTotalPriceFlag";
    public const string NEW_START_GAME_TIME = "New_Start_Game_Time";
    public const string ONLINE_DAY_COUNT = "Online_Day_Count";
    public const string ONLINE_DAY_LAST = "Online_Day_Last";
    public const string MuseumLvUpCount_SaveKey = "MuseumLvUpCount_SaveKey";

    public static void AddVideoCount() { }
    public static int GetVideoTodayCount() => 0;
    public static void SetVideoTodayCount(int count) { }
    public static int GetVideoTotalCount() => 0;
    public static bool WatchedVideo => false;
    public static DateTime GetFirstVidioDate() => default;
    public static int GetFirstVideoDayCompareNow() => 0;
    public static void AddUsedGlassCount(int quantity) { }
    public static int GetUsedGlassCount() => 0;
    public static void AddUsedTimerCount(int quantity) { }
    public static int GetUsedTimerCount() => 0;
    public static void AddCheckinCount() { }
    public static int GetCheckinCount() => 0;
    public static void AddPurchaseCount(string id) { }
    public static int GetPurchaseTodayCount() => 0;
    public static void SetPurchaseTodayCount(int count) { }
    public static int GetPurchaseTotalCount() => 0;
    public static float GetPurchaseTotalPrice() => 0;
    public static void SetFirstInGameDay() { }
    public static DateTime GetFirstInGameDay() => default;
    public static void OnlineDayCheckin() { }
    public static DateTime GetLastOnlineDay() => default;
    public static int GetOnlineDayCount() => 0;
    public static int AddMuseumLvUpCount(int count) => 0;
    public static int GetMuseumLvUpCount() => 0;
}
