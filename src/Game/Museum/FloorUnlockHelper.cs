namespace Peekarium;

/// <summary>When the floor that is being built will open. There is only ever one.</summary>
public static class FloorUnlockHelper
{
    const string Target = "targetTime";

    /// <summary>So many seconds from now.</summary>
    public static void SetTargetTime(long time) => Store.SetText(Target, $"{TimeUtility.GetCurrentTimestamp() + time}");
    public static void ChangeTargetTime(long time) => Store.SetText(Target, $"{GetFloorTargetTime() + time}");

    /// <summary>In Unix seconds.</summary>
    public static long GetFloorTargetTime() => long.TryParse(Store.GetText(Target), out var target) ? target : 0;
    public static long GetFloorRemainTime() => GetFloorTargetTime() - TimeUtility.GetCurrentTimestamp();
}
