namespace Peekarium;

/// <summary>What windows of the museum do after their video, by the window.</summary>
public static class MuseumCalls
{
    internal const int MuseumOfflineIncentiveVideo = 1103, MuseumAvatarIncentiveVideo = 1104;

    public static void RegisterOfflineDouble(this MessageManager router, Action action) => router.Await(MuseumOfflineIncentiveVideo, MessageManager.Once(action));
    public static void RegisterAvatarEnlist(this MessageManager router, Action action) => router.Await(MuseumAvatarIncentiveVideo, MessageManager.Once(action));

    public static void RegisterMuseumCall(this MessageManager router, Action action, WindowID iD)
    {
        if (VideoOf(iD) is { } video) router.Await(video, MessageManager.Once(action));
    }

    static int? VideoOf(WindowID window) => window switch
    {
        WindowID_MuseumReduceTimeWindow => SystemDefine.AD_MuseumReduceTime,
        WindowID_UnlockFloor => SystemDefine.AD_MuseumUnlockFloor,
        WindowID_UnlockTable => SystemDefine.AD_MuseumUnlockTable,
        WindowID_MuseumGiftWindow => SystemDefine.AD_MuseumGiftEvent,
        WindowID_MuseumManEventWindow => SystemDefine.AD_MuseumManEvent,
        WindowID_UIMuseumHoboEventWindow => SystemDefine.AD_MuseumHoboEvent,
        WindowID_MuseumThiefEventWindow => SystemDefine.AD_MuseumThiefEvent,
        WindowID_MuseumStarEventWindow => SystemDefine.AD_MuseumStarEvent,
        WindowID_MuseumPermanentEventWindow => SystemDefine.AD_MuseumLiveEvent,
        WindowID_Confirm => SystemDefine.AD_MuseumUnlockNewTableFrame,   // the decoration window bears its number
        WindowID_PetGashaponWindow => SystemDefine.AD_PetGashapon,
        WindowID_Pet2LevelUpWindow => SystemDefine.AD_Pet2_LevelUp,
        WindowID_Avatar2Window => SystemDefine.AD_Avatar2_Hire,
        _ => null,
    };
}
