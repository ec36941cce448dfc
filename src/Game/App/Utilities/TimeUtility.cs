namespace Peekarium;

/// <summary>What time it is: on the player's clock, and in Unix time.</summary>
public static class TimeUtility
{
    public static DateTime Now => Stage.Now.Clock.GetLocalNow().DateTime;

    static double Seconds => (Stage.Now.Clock.GetUtcNow() - DateTimeOffset.UnixEpoch).TotalSeconds;

    /// <summary>In milliseconds.</summary>
    public static long GetCurTimeM() => (long)Math.Round(Seconds * 1000);
    public static long GetCurrentTimestamp() => (long)Seconds;
    public static long GetTarTimestamp(double seconds) => (long)Math.Round(Seconds + seconds);
    public static DateTime GetDateTimeByStamp(long stamp) => DateTime.UnixEpoch.AddSeconds(stamp);

    /// <summary>What is left of a wait, in seconds or any other unit: never more than it lasts. Where more seem to be left the clock was ahead when it began.</summary>
    /// <param name="again">Begins such a wait anew, told how long it lasts; without it the wait is over.</param>
    public static long Left(double left, long lasts, Action<long>? again = null)
    {
        if (left <= lasts) return (long)Math.Ceiling(Math.Max(left, 0));
        again?.Invoke(lasts);
        return again is null ? 0 : lasts;
    }

    /// <summary>A moment in Unix milliseconds by the player's clock.</summary>
    public static DateTime FromMilliseconds(long time) =>
        TimeZoneInfo.ConvertTime(DateTimeOffset.UnixEpoch.AddMilliseconds(Math.Clamp(time, 0, 250_000_000_000_000)), Stage.Now.Clock.LocalTimeZone).DateTime;

    public static IEnumerator<Wait> WaitCallback(float seconds, Action? callback)
    {
        yield return Wait.Seconds(seconds);
        callback?.Invoke();
    }
}
