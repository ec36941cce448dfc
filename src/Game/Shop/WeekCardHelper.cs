namespace Peekarium;

/// <summary>The two cards that bring magnifiers on each of seven days: one is bought, the other costs a video. What isn't collected on its day is lost.</summary>
public static class WeekCardHelper
{
    const int Days = 7, MostFreeCards = 2;
    const string Key = CheckInUtils.WEEKCARD_KEY, FreeKey = CheckInUtils.WEEKCARD_FREE_KEY, FoundOver = CheckInUtils.WEEKCARD_OVERDUE_ALREADY;
    const string End = CheckInUtils.WEEKCARD_CHECKIN_OVERDUEKEY, FreeEnd = CheckInUtils.WEEKCARD_FREE_CHECKIN_OVERDUEKEY;
    const string Collected = "WeekCard_Checkin_DayKey", FreeCollected = "WeekCard_Free_Checkin_DayKey";
    const string Times = "WeekCard_Checkin_TimeKey", FreeTimes = "WeekCard_Free_Checkin_TimeKey";

    public static bool Bought => Store.GetInt(Key) != 0;
    public static bool Due => Bought && !Store.Has(FoundOver) && !CheckInUtils.IsOverDue(End) && CheckInUtils.HasDailyBonus(Collected);

    public static bool FreeHeld => Store.Has(FreeKey) && !CheckInUtils.IsOverDue(FreeEnd);
    public static bool FreeDue => FreeHeld && CheckInUtils.HasDailyBonus(FreeCollected);

    /// <summary>The host allows another free card, and the player hasn't had all of them.</summary>
    public static bool FreeOffered => Store.GetInt(SystemDefine.WEEKCARD_FREE_SHOW_KEY) is 1 && Store.GetInt(SystemDefine.WEEKCARD_FREE_COUNT) < MostFreeCards;

    public static void Collect() => CheckInUtils.SaveGetDailyBonusDay(Collected);
    public static void CollectFree() => CheckInUtils.SaveGetDailyBonusDay(FreeCollected);

    /// <summary>Begins the seven days of a card that was bought, also anew. True if there was none before.</summary>
    public static bool Activate()
    {
        var first = !Bought;
        Store.SetInt(Key, 1);
        Store.Delete(FoundOver);
        CheckInUtils.SetOverDue(End, Days);
        Tell();
        return first;
    }

    /// <summary>The host knows of a card that the game has lost, or takes for over.</summary>
    public static void Restore()
    {
        if (!Bought || Store.Has(FoundOver) || CheckInUtils.IsOverDue(End)) Activate();
    }

    public static void ActivateFree()
    {
        Flag.Set(FreeKey);
        Store.SetInt(SystemDefine.WEEKCARD_FREE_COUNT, Store.GetInt(SystemDefine.WEEKCARD_FREE_COUNT) + 1);
        CheckInUtils.SetOverDue(FreeEnd, Days);
        Tell();
    }

    /// <summary>A free card ends by itself. Of one that was bought the host has the last word.</summary>
    public static void CheckOver()
    {
        if (Store.Has(FoundOver) || CheckInUtils.IsOverDue(End))
        {
            Flag.First(FoundOver);
            KelboAgent.SendMessage(SystemDefine.Weekcard_OverDue, 0);
        }
        if (CheckInUtils.IsOverDue(FreeEnd)) Forget(FreeKey, FreeCollected, FreeEnd, FreeTimes);
    }

    /// <summary>The host says that the bought card is gone.</summary>
    public static void Close()
    {
        Store.SetInt(Key, 0);
        Forget(Collected, End, Times, FoundOver);
        Tell();
    }

    static void Forget(params ReadOnlySpan<string> keys)
    {
        foreach (var key in keys) Store.Delete(key);
    }

    public static void Tell() => RedDotHelper.RedDotEvent.Trigger(RedDotHelper.WeekCard);
}
