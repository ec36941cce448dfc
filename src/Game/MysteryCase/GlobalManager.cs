namespace Peekarium;

/// <summary>Whether there is a video to watch has changed.</summary>
public readonly record struct VideoStateChange(bool Active);

/// <summary>What the cases take from the player's props and from the host's ads. In the scene it asks now and then whether there is a video.</summary>
public sealed class GlobalManager() : Node("GlobalManager"), IStep
{
    public const string FLAG = "vix";
    const float Between = 3;
    const string BannerPlace = "101";

    bool hasVideo;
    float upTime;

    public static bool IsNoAdUser => !GameCenterController.I.CanSendAD();
    public static bool IsInfiniteTip => Store.Has(SystemDefine.HasInfiniteGlass);

    /// <summary>The cases are published without a way to buy their ads off.</summary>
    public static bool IsInland => true;

    protected override void OnCreate() => hasVideo = KelboAgent.HasIncentiveVideo();

    public void Step(float seconds)
    {
        upTime += seconds;
        if (upTime <= Between) return;
        upTime = 0;
        if (KelboAgent.HasIncentiveVideo() == hasVideo) return;
        hasVideo = !hasVideo;
        Stage!.Publish(new VideoStateChange(hasVideo));
    }

    /// <summary>The reward comes once, after a video that was watched to its end; of several requests the last one holds.</summary>
    public static void ShowVideo(string adPosId, Action reward) => GameUtility.WatchVideo(SystemDefine.AD_Marlo_Mode, adPosId, reward);

    public static float GetBannerHeight() => IsNoAdUser ? 0 : PlatformUtils.GetBannerHeight();

    public static void ShowBanner()
    {
        DebugSys.Log("the banner shows", 1);
        if (!IsNoAdUser) KelboAgent.ShowBanner(BannerPlace);
    }

    public static void HideBanner()
    {
        DebugSys.Log("the banner hides", 1);
        KelboAgent.SendMessage(SystemDefine.HideBanner, int.Parse(BannerPlace));
    }

    /// <summary>Takes one of the player's helpers; false where there is none.</summary>
    public static bool UseProp(int propID)
    {
        var endless = propID == PropsHelper.PropID_Glass && IsInfiniteTip;
        if (PropsHelper.GetProp(propID) < 1 && !endless) return false;
        if (!endless) PropsHelper.ConsumePropByID(propID, 1, AdjustHelper.Prop_DepthReport_Key_18, "", 0);
        return true;
    }
}
