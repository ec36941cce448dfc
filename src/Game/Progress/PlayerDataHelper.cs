/*
 * Keeps counts of rewarded videos, purchases, used props, check-ins and online days in the
 * key-value store, and tells tasks and analytics of the changes. There is no copy in memory, so a
 * count goes on from whatever the store holds. The private Add raises a running total. A daily
 * count is a pair of keys, a number and the date of its last reading, and Today zeroes the number
 * when that date is not the present one. Some getters write as well: those of daily counts, of the
 * first day and of the last online day.
 */
using System.Globalization;

namespace Peekarium;

/// <summary>Counts what the player has done.</summary>
public static class PlayerDataHelper
{
    /// <summary>
    /// The texts are keys in players' saved data: with a changed text the old value is no longer
    /// found and the count begins anew.
    /// </summary>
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

    /// <summary>
    /// The total, today's count and the first date are all stored before the tasks are updated, so
    /// whatever reads them from there on has this video included.
    /// </summary>
    public static void AddVideoCount()
    {
        var total = Add(WatchVideoTotalCountFlag, 1);
        Debuger.Log($"Kelbo:总共看了激励视频{total}次");
        foreach (var token in Tokens(total))
        {
            AdjustHelper.SendToken(token);
            DebugSys.Log("Adjust打点:" + token, 2);
        }
        // The getter also turns the day over. After 4 videos yesterday it zeroes the count and
        // stamps today, so 1 is stored here.
        var today = GetVideoTodayCount() + 1;
        SetVideoTodayCount(today);
        Debuger.Log($"Kelbo:今日看了激励视频{today}次");
        // Written for the first video only, since WatchedVideo is true as soon as this key exists;
        // otherwise the days since then would start over with each video.
        if (!WatchedVideo) PersistentDate.SaveDatetime(WatchVideoFirstDateFlag);
        TaskHelper.UpdateTaskProcess(TaskTarget.VideosToday, "");
        TaskHelper.UpdateTaskProcess(TaskTarget.Videos, "");
    }

    public static int GetVideoTodayCount() => Today(WatchVideoTodayCountFlag, WatchVideoTodayLastDateFlag);
    /// <summary>
    /// Leaves the date key alone. Call GetVideoTodayCount before it, or the next reading may find
    /// an older date and wipe the number.
    /// </summary>
    public static void SetVideoTodayCount(int count) => Store.SetInt(WatchVideoTodayCountFlag, count);
    public static int GetVideoTotalCount() => Store.GetInt(WatchVideoTotalCountFlag);
    public static bool WatchedVideo => Store.Has(WatchVideoFirstDateFlag);
    public static DateTime GetFirstVidioDate() => PersistentDate.LoadDatetime(WatchVideoFirstDateFlag);

    /// <summary>Whole days since the first rewarded video.</summary>
    public static int GetFirstVideoDayCompareNow() => WatchedVideo ? (TimeUtility.Now - GetFirstVidioDate()).Days : 0;

    /// <summary>
    /// Takes the quantity as a positive number; PropsHelper turns its negative change around before
    /// calling.
    /// </summary>
    public static void AddUsedGlassCount(int quantity)
    {
        Add(UsedGlassCountFlag, quantity);
        TaskHelper.UpdateTaskProcess(TaskTarget.Magnifiers, "");
    }

    public static int GetUsedGlassCount() => Store.GetInt(UsedGlassCountFlag);

    public static void AddUsedTimerCount(int quantity)
    {
        Add(UsedTimerCountFlag, quantity);
        TaskHelper.UpdateTaskProcess(TaskTarget.Timers, "");
    }

    public static int GetUsedTimerCount() => Store.GetInt(UsedTimerCountFlag);

    public static void AddCheckinCount()
    {
        Add(CheckinCountFlag, 1);
        TaskHelper.UpdateTaskProcess(TaskTarget.CheckIns, "");
    }

    public static int GetCheckinCount() => Store.GetInt(CheckinCountFlag);

    public static void AddPurchaseCount(string id)
    {
        var total = Add(PurchaseTotalCountFlag, 1);
        SetPurchaseTodayCount(GetPurchaseTodayCount() + 1);
        // A product that is not in the price table gives null, which does not parse: the purchase
        // is counted, but the price total stays. The invariant culture reads "4.99" alike on
        // devices that write a decimal comma.
        var price = ConfigurationManager.I.localPriceConfig.Find(product => product.id == id)?.price;
        if (float.TryParse(price, CultureInfo.InvariantCulture, out var paid)) Store.SetFloat(PurchaseTotalPriceFlag, GetPurchaseTotalPrice() + paid);
        AdjustHelper.SendPurchaseCount(total);
        // Sends the sum of all prices so far, not the price of this purchase.
        AdjustHelper.SendPurchasePrice(GetPurchaseTotalPrice());
    }

    public static int GetPurchaseTodayCount() => Today(PurchaseTodayCountFlag, PurchaseTodayLastDateFlag);
    public static void SetPurchaseTodayCount(int count) => Store.SetInt(PurchaseTodayCountFlag, count);
    public static int GetPurchaseTotalCount() => Store.GetInt(PurchaseTotalCountFlag);
    public static float GetPurchaseTotalPrice() => Store.GetFloat(PurchaseTotalPriceFlag);

    public static void SetFirstInGameDay() => PersistentDate.SaveDatetime(NEW_START_GAME_TIME);

    /// <summary>
    /// Sets the day to now when none is stored, so the first reading fixes it for later ones.
    /// </summary>
    public static DateTime GetFirstInGameDay()
    {
        if (Store.GetText(NEW_START_GAME_TIME) is "") SetFirstInGameDay();
        return PersistentDate.LoadDatetime(NEW_START_GAME_TIME);
    }

    /// <summary>Counts the day if it is a new one.</summary>
    public static void OnlineDayCheckin()
    {
        // On the very first call GetLastOnlineDay stamps and counts today itself, so this returns
        // without a retention message. A clock set back to an earlier day counts nothing either.
        if (TimeUtility.Now.Date <= GetLastOnlineDay().Date) return;
        PersistentDate.SaveDatetime(ONLINE_DAY_LAST);
        Add(ONLINE_DAY_COUNT, 1);
        // Full spans of 24 hours, not calendar days: a start at 20:00 and a return at 9:00 the
        // next morning give 0, although the online day was counted.
        var days = (TimeUtility.Now - GetFirstInGameDay()).Days;
        Debuger.Log($"Kelbo:记录在线天数:次留、7留打点：state={days}");
        KelboAgent.SendMessage(SystemDefine.RetentionDay, days);
    }

    /// <summary>The last day counted; on the first call that is today.</summary>
    public static DateTime GetLastOnlineDay()
    {
        if (Store.GetText(ONLINE_DAY_LAST) is "")
        {
            PersistentDate.SaveDatetime(ONLINE_DAY_LAST);
            Add(ONLINE_DAY_COUNT, 1);
        }
        return PersistentDate.LoadDatetime(ONLINE_DAY_LAST);
    }

    public static int GetOnlineDayCount() => Store.GetInt(ONLINE_DAY_COUNT);

    public static int AddMuseumLvUpCount(int count) => Add(MuseumLvUpCount_SaveKey, count);
    public static int GetMuseumLvUpCount() => Store.GetInt(MuseumLvUpCount_SaveKey);

    static int Add(string key, int quantity)
    {
        var count = Store.GetInt(key) + quantity;
        Store.SetInt(key, count);
        return count;
    }

    // A count begins anew with the calendar's day.
    static int Today(string countKey, string dateKey)
    {
        // Any other date resets, a later one too, as after a clock set back. A missing date loads
        // as the smallest one and so resets as well.
        if (PersistentDate.LoadDatetime(dateKey).Date != TimeUtility.Now.Date) Store.SetInt(countKey, 0);
        PersistentDate.SaveDatetime(dateKey);
        return Store.GetInt(countKey);
    }

    /// <summary>
    /// Matches the exact lifetime total, which rises by one with each video, so a token goes out
    /// only with the video that reaches its number: the 15th sends two, the 14th none.
    /// </summary>
    static string[] Tokens(int videos) => videos switch
    {
        8 => [SystemDefine.adjust_WatchVideo8],
        10 => [SystemDefine.adjust_WatchVideo10],
        12 => [SystemDefine.adjust_WatchVideo12],
        13 => [SystemDefine.adjust_WatchVideo_13],
        15 => [SystemDefine.adjust_WatchVideo_15_2, SystemDefine.adjust_WatchVideo15],
        18 => [SystemDefine.adjust_WatchVideo18],
        20 => [SystemDefine.adjust_WatchVideo20],
        _ => [],
    };
}
