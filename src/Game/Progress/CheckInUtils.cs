namespace Peekarium;

/// <summary>What can be had once a day, and the seven days of gifts. A day is one of the player's calendar.</summary>
public static class CheckInUtils
{
    public const int checkin_maxdays = 7;
    public const string checkin_week_count = "checkin_week_count";
    public const string WEEKCARD_KEY = "WeekCard_Key", WEEKCARD_FREE_KEY = "WeekCard_Free_Key", WEEKCARD_OVERDUE_ALREADY = "WeekCard_OverDueAlready";
    public const string WEEKCARD_CHECKIN_OVERDUEKEY = "WeekCard_Checkin_OverDueKey", WEEKCARD_FREE_CHECKIN_OVERDUEKEY = "WeekCard_Free_Checkin_OverDueKey";
    public const string SETTING_TAKEOUTAD_REDDOT = "Setting_TakeoutAD_RedDot", limitTimeADDaily_Scanner = "LimitTimeAD_Daily_Scanner";
    public const string InterstitialDay = "InterstitialDailyKey", ShopDay = "Shop_CheckInTime", TakeoutADWindowShown = "TakeoutADWindowShownKey";
    public const int WEEKCARD_FREE_NEEDTIME = 1;

    const string Days = "CheckInDays", Time = "CheckInTime", First = "first", InterstitialShowTimeKey = "InterstitialShowTimeKey";

    public static bool CanCheckIn() => HasDailyBonus(Time);

    public static void CheckIn() => CheckIn(TimeUtility.Now);

    static void CheckIn(DateTime now)
    {
        Add(Days);
        PersistentDate.SaveDatetime(Time, now);
        PlayerDataHelper.AddCheckinCount();
    }

    /// <summary>As <see cref="CheckIn()"/>, by the clock of a time server, which the player can't put forward. Told false where none answers.</summary>
    public static void CheckInByInternetTime(Action<bool> callback) => AtInternetTime(callback, static now =>
    {
        CheckIn(now);
        return true;
    });

    public static void CanCheckInByInternetTime(Action<bool> callback) => AtInternetTime(callback, static now =>
    {
        Debuger.Log($"Kelbo:网络签到时间:now:{now}  last:{Store.GetText(Time)}");
        return now.Date > PersistentDate.LoadDatetime(Time).Date;
    });

    static void AtInternetTime(Action<bool> callback, Func<DateTime, bool> answer)
    {
        Stage.Now.Root.Run(Ask());

        IEnumerator<Wait> Ask()
        {
            var time = RequestTimestampFromNtp(Deployment.Value("TimeServer"));
            yield return Wait.For(time);
            callback(time.Result >= 1 && answer(UnixTimeStampToDateTime(time.Result)));
        }
    }

    /// <summary>In milliseconds since 1970, or 0. Asked in the background.</summary>
    public static Task<long> RequestTimestampFromNtp(string server) =>
        KelboAgent.RequestTimestampFromNtp(server, 5000, 5000, $"Kelbo:无法获得签到所需网络时间！时间戳服务器地址：{server} 错误信息：");

    /// <summary>By the player's clock.</summary>
    public static DateTime UnixTimeStampToDateTime(long ms) => TimeUtility.FromMilliseconds(ms);

    public static void SaveCurrentDay() => SaveGetDailyBonusDay(Time);

    /// <summary>The day of the round that was taken last. After the seventh a new round begins.</summary>
    public static int GetCheckDayCount()
    {
        if (Store.GetInt(Days) > checkin_maxdays) Store.SetInt(Days, 1);
        return Store.GetInt(Days);
    }

    public static bool IsFirstReceive() => !Store.Has(First);
    public static void SetFirstReceive() => Store.SetText(First, "value");

    public static void ShopCheckIn()
    {
        Add("Shop_CheckInDays");
        SaveGetDailyBonusDay(ShopDay);
    }

    public static void AddInterstitialShowTime() => Add(InterstitialShowTimeKey);
    public static int GetInterstitialShowTime() => Store.GetInt(InterstitialShowTimeKey);

    public static void ClearInterstitialShowTime()
    {
        Store.SetInt(InterstitialShowTimeKey, 0);
        Store.SetInt(TakeoutADWindowShown, 0);
        SaveGetDailyBonusDay(InterstitialDay);
    }

    public static void SaveGetDailyBonusDay(string key) => PersistentDate.SaveDatetime(key);

    /// <summary>A new day has begun since the one that is kept.</summary>
    public static bool HasDailyBonus(string key) => TimeUtility.Now.Date > PersistentDate.LoadDatetime(key).Date;

    public static void SetOverDue(string key, int days) => PersistentDate.SaveDatetime(key, TimeUtility.Now.AddDays(days));

    /// <summary>From the first minute of the day that is kept.</summary>
    public static bool IsOverDue(string key) => TimeUtility.Now.Date >= PersistentDate.LoadDatetime(key).Date;

    /// <param name="type">1 for the card that was bought, 2 for the free one.</param>
    public static void WeekCardCheckIn(int type)
    {
        if (type is not (1 or 2)) return;
        var card = type is 1 ? "WeekCard_Checkin" : "WeekCard_Free_Checkin";
        Add($"{card}_TimeKey");
        SaveGetDailyBonusDay($"{card}_DayKey");
    }

    static void Add(string key) => Store.SetInt(key, Store.GetInt(key) + 1);
}
