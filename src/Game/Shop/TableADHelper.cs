using System.Text.Json.Serialization;

namespace Peekarium;

/// <summary>Interstitials at the exits of levels. The host decides whether one is shown; an exit goes on when it says that it is over, or soon when it says nothing.</summary>
public static class TableADHelper
{
    // An ad of the host's own covers the game, whose time stands still meanwhile.
    const float LongestSilence = 3;

    sealed class Memory
    {
        public ADInterval Interval = new();
        public Action? Callback;
        public Tween? Silence;
    }

    static string adjust_interstitial => Deployment.Token();

    static Memory Now => Stage.Now.One<Memory>();

    public static ADInterval ADInterval { get => Now.Interval; set => Now.Interval = value; }

    /// <summary>What the host is asked for, in this order.</summary>
    public sealed record IntersitialInfo(string? message, int huaweiSceneID, bool forceShow);

    /// <summary>Goes on after an ad at this exit, or at once where the host wants none or they were bought off.</summary>
    /// <param name="record">For the log, where an ad is asked for.</param>
    public static void AfterAD(int exit, ZQ_AREA_ID area, Func<IncentiveVideoButtons, bool> wanted, Action then, string? record = null)
    {
        if (!GameCenterController.I.CanSendAD() || !wanted(MessageManager.I.GetIncentiveVideoButtons()))
        {
            then();
            return;
        }
        if (record is not null) DebugSys.Log(record, 1);
        Now.Callback = then;
        ShowIntersitial(GetADID(exit), GetScenID(area), false);
    }

    static void ShowIntersitial(string? str, int sceneID, bool force)
    {
        DebugSys.Log($"插屏 申请显示 ADID={str} 场景id={sceneID} 强制显示={force}", 1);
        Now.Silence?.Kill();
        Now.Silence = GameCenterController.I.After(LongestSilence, GoOn);
        KelboAgent.ShowInterstitial(Json.Write(new(str, sceneID, force), ShopJson.Plain.IntersitialInfo));
    }

    static string? GetADID(int state) => state switch
    {
        1 => "next_stage",
        2 => "replay",
        3 => "return_menu",
        4 => "return_art",
        5 => "stage_list",
        _ => null,
    };

    static int GetScenID(ZQ_AREA_ID area_id) => area_id switch
    {
        ZQ_AREA_ID.Decode => 11,
        ZQ_AREA_ID.FindHide or ZQ_AREA_ID.FindObject or ZQ_AREA_ID.FindDifferent => 13,
        ZQ_AREA_ID.PVP => 14,
        ZQ_AREA_ID.Art => 12,
        ZQ_AREA_ID.Marlo => 15,
        _ => 0,
    };

    /// <summary>The host's report: 1 when an ad was shown.</summary>
    public static void ExecuteCallback(int state)
    {
        if (state == 1 && !Store.Has(SystemDefine.HasTakeoutAD)) Count();
        GoOn();
    }

    static void Count()
    {
        AdjustHelper.SendToken(adjust_interstitial);
        DebugSys.Log("显示了一次插屏，并开始执行回调", 1);
        if (CheckInUtils.HasDailyBonus(CheckInUtils.InterstitialDay)) CheckInUtils.ClearInterstitialShowTime();
        CheckInUtils.AddInterstitialShowTime();
        if (ABTest_004.CanPopInterstitialGoalWindow()) MessageManager.I.ShowADShortTermGoalWindow(1);
    }

    static void GoOn()
    {
        Now.Silence?.Kill();
        var then = Now.Callback;
        Now.Callback = null;
        then?.Invoke();
    }
}

[JsonSerializable(typeof(TableADHelper.IntersitialInfo))]
sealed partial class ShopJson : JsonSerializerContext
{
    public static ShopJson Plain { get; } = new(Json.Options());
}
