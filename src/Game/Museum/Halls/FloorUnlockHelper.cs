namespace Peekarium;

/// <summary>When the floor that is being built will open. There is only ever one.</summary>
public static class FloorUnlockHelper
{
    const string Target = "targetTime";

    /// <summary>So many seconds from now.</summary>
    public static void SetTargetTime(long time) => PersistentDate.SaveTimestamp(Target, TimeUtility.GetCurrentTimestamp() + time);
    public static void ChangeTargetTime(long time) => PersistentDate.SaveTimestamp(Target, GetFloorTargetTime() + time);

    /// <summary>In Unix seconds.</summary>
    public static long GetFloorTargetTime() => PersistentDate.LoadTimestamp(Target);
    public static long GetFloorRemainTime() => GetFloorTargetTime() - TimeUtility.GetCurrentTimestamp();
}
