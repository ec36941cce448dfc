namespace Peekarium;

/// <summary>Points in time in the key-value store, as Unix seconds or as "2024-3-7-9-5-0" of the local clock.</summary>
public static class PersistentDate
{
    public static long GetCurrentTimestamp() => TimeUtility.GetCurrentTimestamp();
    public static void SaveTimestamp(string tag) => SaveTimestamp(tag, GetCurrentTimestamp());
    public static void SaveTimestamp(string tag, long Timestamp) => Store.SetText(tag, $"{Timestamp}");
    public static long LoadTimestamp(string tag) => long.TryParse(Store.GetText(tag), out var value) ? value : 0;

    public static string DateTimeToString(DateTime dateTime) =>
        $"{dateTime.Year}-{dateTime.Month}-{dateTime.Day}-{dateTime.Hour}-{dateTime.Minute}-{dateTime.Second}";

    public static void SaveDatetime(string tag, DateTime dateTime) => Store.SetText(tag, DateTimeToString(dateTime));
    public static void SaveDatetime(string tag) => SaveDatetime(tag, TimeUtility.Now);
    public static DateTime LoadDatetime(string tag) => StringToDateTime(Store.GetText(tag));

    /// <summary>The date, with its time of day if the text has all six numbers. The smallest date for anything else.</summary>
    public static DateTime StringToDateTime(string dateTime)
    {
        var parts = dateTime.Split('-');
        if (parts.Length < 3) return default;
        int Part(int index) => int.TryParse(parts[index], out var value) ? value : 0;
        var (hour, minute, second) = parts.Length is 6 ? (Part(3), Part(4), Part(5)) : default;
        try { return new(Part(0), Part(1), Part(2), hour, minute, second); }
        catch (ArgumentOutOfRangeException) { return default; }
    }
}
