namespace Peekarium;

/// <summary>An end that is kept in the store, in Unix seconds. The museum's own offer has its end in the record of its event.</summary>
public static class PermanentEventHelper
{
    const string targetTime = "PermanentTime";

    /// <summary>The end; now, where none was kept.</summary>
    public static long GetTargetTime()
    {
        if (!Store.Has(targetTime)) SetTargetTime(0);
        return PersistentDate.LoadTimestamp(targetTime);
    }

    /// <summary>It ends in so many seconds.</summary>
    public static void SetTargetTime(long time) => PersistentDate.SaveTimestamp(targetTime, time + TimeUtility.GetCurrentTimestamp());

    /// <summary>It ends so much later.</summary>
    public static void ChangeTargetTime(long time) => PersistentDate.SaveTimestamp(targetTime, time + GetTargetTime());

    public static long GetRemainTime() => GetTargetTime() - TimeUtility.GetCurrentTimestamp();
    public static void DeleteTarget() => Store.Delete(targetTime);
}
