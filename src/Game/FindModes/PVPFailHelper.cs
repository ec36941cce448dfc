namespace Peekarium;

/// <summary>Who has lost a duel waits before the next.</summary>
public static class PVPFailHelper
{
    const string FailDate = "pvpfail_different_date";
    const int intervalTime = 600;

    public static void SaveFailTime() => PersistentDate.SaveTimestamp(FailDate);
    public static void ClearFailTime() => Store.Delete(FailDate);

    /// <summary>In seconds.</summary>
    public static long GetRemainTime() => TimeUtility.Left(PersistentDate.LoadTimestamp(FailDate) + intervalTime - TimeUtility.GetCurrentTimestamp(), intervalTime);
}
