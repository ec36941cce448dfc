namespace Peekarium;

public enum AcquireState { NotStart, InTiming, TimeComplete, Acquired }

/// <summary>Hands out the pictures of free chapters one by one on a timer.</summary>
public static class AcquirePicHelper
{
    public static AcquireState GetDecodeAcquireState(string assetName) => default;
    public static AcquireState GetFindHideAcquireState(string assetName) => default;
    public static void SetDecodeAcquireState(string assetName, AcquireState state) { }
    public static void SetFindHideAcquireState(string assetName, AcquireState state) { }
    public static void AcquireDecodeLevel(string assetName) { }
    public static void AcquireFindHideLevel(string assetName) { }
    public static void CalculateDecodeAcquiredPicture() { }
    public static void CalculateFindHideAcquiredPicture() { }
    public static void SetNextDecodePictureToInTimingState() { }
    public static void SetNextFindHidePictureToInTimingState() { }
    public static void SetInTimeDecodeLevelToComplete() { }
    public static void SetInTimeFindHideLevelToComplete() { }
    public static void EarlyAcquireDecodeLevel() { }
    public static void EarlyAcquireFindHideLevel() { }
    public static long GetRemainTime_Decode() => 0;
    public static long GetRemainTime_FindHide() => 0;
    public static long GetLastDateTime_Decode() => 0;
    public static long GetLastDateTime_FindHide() => 0;
    public static bool HasTargetAcquireStateDecodeLevel(AcquireState targetState) => false;
    public static bool HasTargetAcquireStateFindHideLevel(AcquireState targetState) => false;
}
