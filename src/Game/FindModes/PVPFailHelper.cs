namespace Peekarium;

/// <summary>Who has lost a duel waits before the next.</summary>
public static class PVPFailHelper
{
    const string FailDate = "pvpfail_different_date";
    const int intervalTime = 600;

    public static void SaveFailTime() => PersistentDate.SaveTimestamp(FailDate);
    public static void ClearFailTime() => Store.Delete(FailDate);

    /// <summary>In seconds; not above 0 when there is nothing to wait for, as after a loss by a clock that was ahead.</summary>
    public static long GetRemainTime()
    {
        var left = PersistentDate.LoadTimestamp(FailDate) + intervalTime - TimeUtility.GetCurrentTimestamp();
        return left > intervalTime ? 0 : left;
    }
}
