/*
 * Turns events of the game into named fields and passes them to KelboAgent. The event reports go
 * through Send, which puts the event's name in front, and SendMessage, which wraps the fields as
 * one record; the area report and the user property have message keys of their own. Two level
 * reports keep marks in Store so that each is sent once per key, and the reset methods delete the
 * download marks. PublicContentReport also records the current area and picks its music, and the
 * last methods turn mode numbers and areas into ids and names.
 */
namespace Peekarium;

/// <summary>Reports to the host's in-house service. Where the player is also chooses the music.</summary>
public static partial class ZQReportHelper
{
    /// <summary>
    /// Beginnings of the store keys that hold the marks. Changing one loses the marks, and levels
    /// already reported would be reported again.
    /// </summary>
    const string LevelPassedReportKey = "LevelPassedReportKey", LevelDownLoad_SaveKey = "level_download_save_key";

    public static void PublicContentReport(ZQ_AREA_ID area_id, string? scene_id, int pos)
    {
        DebugSys.Log($"ZQ埋点:公共属性:\n area_id:{area_id}  scene_id:{scene_id}  pos:{pos}", 2);
        KelboAgent.SendMessage(SystemDefine.ZQ_PUBLIC_PROPERTY, 0, new ZQ_CommonData((int)area_id, scene_id, pos));
        GameCenterController.I.currentArea = area_id;
        // Areas without music of their own give null, and whatever plays goes on.
        if (MusicOf(area_id) is { } music) AudioManager.I.PlayMusic(music, true);
    }

    /// <summary>
    /// The range follows the enum's numbers, so a member added between Non and LimitTime gets BGM
    /// without a change here.
    /// </summary>
    static string? MusicOf(ZQ_AREA_ID area) => area switch
    {
        >= ZQ_AREA_ID.Non and <= ZQ_AREA_ID.LimitTime or ZQ_AREA_ID.Hallows_2021 => AudioName.BGM,
        ZQ_AREA_ID.Art => AudioName.museum_bgm2,
        ZQ_AREA_ID.Marlo => AudioName.BGM_Marlo,
        ZQ_AREA_ID.Christmas_2021 => AudioName.BGM_Christmas,
        _ => null,
    };

    public static void SendMessage(int key, ValueNativeData[] datas)
    {
        KelboAgent.SendMessage(key, 0, new DictNativeData(datas));
        if (Debuger.EnableLog) DebugSys.Log($"ZQ-key:{key}\n{string.Concat<ValueNativeData>(datas)}", 2);
    }

    /// <summary>
    /// Callers with one field name the type: a bare new(...) would be taken for the whole span
    /// rather than for one element.
    /// </summary>
    static void Send(string name, params ReadOnlySpan<ValueNativeData> fields) => SendMessage(SystemDefine.ZQ_COMMON_KEY, [new("event_name", name), .. fields]);

    public static void SendKeyValueMessage(string key, string value)
    {
        DebugSys.Log($"ZQ埋点 用户属性 key:{key} value:{value}", 1);
        KelboAgent.SendMessage(SystemDefine.KEY_VALUE_MSG, 0, new KeyValueNativeData(key, value));
    }

    public static void LevelStartReport()
    {
        DebugSys.Log("ZQ埋点:关卡开始", 2);
        Send("progre_start");
    }

    /// <summary>Passed plainly (1), with props (2), or skipped by a video (3) or a prop (4).</summary>
    public static void LevelCompleteReport(int flagType, int time_cost, int score)
    {
        DebugSys.Log($"ZQ埋点:关卡完成，类型:{flagType},耗时:{time_cost},分数:{score}", 2);
        Send("progre_completed", new("flags", flagType switch { 2 => "tools", 3 => "skip_ad", 4 => "skip_tools", _ => "normal" }), new("time_cost", time_cost), new("score", score));
    }

    public static void LevelFailedReport(int time_cost)
    {
        DebugSys.Log($"ZQ埋点:关卡失败，耗时:{time_cost}", 2);
        Send("progre_failed", new ValueNativeData("time_cost", time_cost));
    }

    public static void LevelRestartReport(int time_cost)
    {
        DebugSys.Log($"ZQ埋点:关卡重置，耗时:{time_cost}", 2);
        Send("progre_replay", new ValueNativeData("time_cost", time_cost));
    }

    public static void LevelExitReport(int time_cost)
    {
        DebugSys.Log($"ZQ埋点:关卡退出，耗时:{time_cost}", 2);
        Send("progre_exit", new ValueNativeData("time_cost", time_cost));
    }

    public static void LevelStepReport(int flagType, string step_id, int step_order)
    {
        DebugSys.Log($"ZQ埋点:关卡步骤，类型:{flagType},目标物ID:{step_id},获取顺序:{step_order}", 2);
        Send("progre_step_completed", new("flags", flagType is 2 ? "tools" : "normal"), new("step_id", step_id), new("step_order", step_order));
    }

    public static void LevelStepFailedReport(string step_id, int step_order)
    {
        DebugSys.Log($"ZQ埋点:关卡步骤失败，目标物ID:{step_id},获取顺序:{step_order}", 2);
        Send("progre_step_failed", new("step_id", step_id), new("step_order", step_order));
    }

    /// <summary>Once a level: passed plainly (1) or skipped (2).</summary>
    public static void LevelPassedReport(int flagType, string key)
    {
        // The mark ignores flagType: after a plain pass under a key, a later skip under the same
        // key sends nothing.
        if (Store.GetInt(LevelPassedReportKey + key) is 1) return;
        Store.SetInt(LevelPassedReportKey + key, 1);
        DebugSys.Log($"ZQ埋点:关卡通过，类型:{flagType},本地记录key:{key}", 2);
        Send("progre_pass", new ValueNativeData("flags", flagType is 2 ? "skip" : "normal"));
    }

    /// <summary>Once a level, whether it came or not.</summary>
    public static void LevelDownloadReport(bool success, ZQ_AREA_ID area, string assetName)
    {
        var key = DownloadKey(area, assetName);
        // The first result stands. After a failure has been reported, a later success sends
        // nothing until ResetLevelDownLoadKey has deleted the mark.
        if (Store.Has(key)) return;
        Send("progre_load", new ValueNativeData("flags", success ? "success" : "failed"));
        Store.SetInt(key, 1);
    }

    /// <summary>
    /// Writing and deleting a mark both build the key here, so they agree. Names with the same Head
    /// in one area share a mark.
    /// </summary>
    static string DownloadKey(ZQ_AREA_ID area, string assetName) => $"{LevelDownLoad_SaveKey}_{area}_{assetName.Head()}";

    public static void ResetLevelDownLoadReport()
    {
        foreach (var area in (ReadOnlySpan<ZQ_AREA_ID>)[ZQ_AREA_ID.Decode, ZQ_AREA_ID.FindHide, ZQ_AREA_ID.FindObject, ZQ_AREA_ID.FindDifferent, ZQ_AREA_ID.Hallows_2021, ZQ_AREA_ID.Christmas_2021])
            ResetLevelDownLoadKey(area);
    }

    public static void ResetLevelDownLoadKey(ZQ_AREA_ID area)
    {
        DebugSys.Log("删除关卡首次下载成功/失败的本地记录key", 1);
        // Goes by the levels the area has now, so the mark of a level no longer among them stays.
        foreach (var level in GameMode.Of(area).Levels()) Store.Delete(DownloadKey(area, level.assetName));
    }

    /// <summary>
    /// The words differ from LevelCompleteReport: 3 is sent as ad instead of skip_ad, and 4 as
    /// normal. A type other than 2 counts as completed.
    /// </summary>
    public static void StageSupplementaryReport(int type, string progre_name, int time_cost, int flagType, int progre, int score) =>
        Send(type is 2 ? "progre_failed" : "progre_completed", new("progre_name", progre_name), new("time_cost", time_cost), new("score", score), new("progre", progre),
            new("flags", flagType switch { 2 => "tools", 3 => "ad", _ => "normal" }));

    /// <summary>A prop was gained (1) or used (2).</summary>
    public static void PropReport(int eventType, int flagType, string? get_evt_key, int amount, string? key_sub) =>
        Send(eventType is 2 ? "use" : "get", new("flags", PropName(flagType)), new("get_evt_key", get_evt_key), new("amount", amount), new("key_sub", key_sub));

    // The last is no prop yet.
    static string? PropName(int kind) => kind is 7 ? PROP_SCANNER_CHIP : Prop.All.FirstOrDefault(prop => prop.Number == $"{kind}")?.Reported;

    public static void MuseumReport(string name, string? target_id, string? flags) => Send(name, new("target_id", target_id), new("flags", flags));
    public static void TipsFeedbackReport(string target_id, string language, string button_id) => Send("tip_feedback", new("target_id", target_id), new("language", language), new("button_id", button_id));

    public static void MuseumTimeCostReport(int time_cost)
    {
        if (time_cost >= 3) Send("art_time", new ValueNativeData("time_cost", time_cost));
    }

    public static void WindowShowReport(string popup) => Send("popup_window", new ValueNativeData("popup_id", popup));

    public static void BtnClickReport(string button, int flags = -1)
    {
        // The default -1 means no flags and leaves the field out, whereas 0 is sent.
        if (flags >= 0) Send("button_click", new("button_id", button), new("flags", flags));
        else Send("button_click", new ValueNativeData("button_id", button));
    }

    public static void LoginReport(int progre, int ad_count) => Send("login", new("progre", progre), new("ad_count", ad_count));

    /// <summary>Something was gained. With an event's id it counts as a gift pack, whatever it was.</summary>
    public static void ResGetReport(string res_evt_key, string? res_id, int amount, string? res_evt_id = null)
    {
        // With an event id the res_id argument isn't used. OnSalePackageBought, for instance,
        // passes null and its SKU, so the pack's fixed name is sent with the SKU as res_evt_id.
        if (string.IsNullOrEmpty(res_evt_id)) Send("res_get", new("res_id", res_id), new("res_evt_key", res_evt_key), new("amount", amount));
        else Send("res_get", new("res_id", "礼包"), new("res_evt_key", res_evt_key), new("amount", amount), new("res_evt_id", res_evt_id));
    }

    /// <summary>
    /// Mode 0 leaves the choice to the game type. Modes 1 to 9 and 11 to 13 are taken as the enum's
    /// own numbers, so those must stay in step; 10, 14 and negative numbers give Non.
    /// </summary>
    public static ZQ_AREA_ID GetAreaIDByModeType(int modeType, int gameType) => modeType switch
    {
        0 => SetAreaIDByGameType(gameType),
        >= 1 and <= 9 or >= 11 and <= 13 => (ZQ_AREA_ID)modeType,
        _ => ZQ_AREA_ID.Non,
    };

    /// <summary>
    /// Sets nothing despite its name. Game types 1 to 9 are the area's number, but 10 and 11 are
    /// mapped by name: game type 11 is FixGame, while mode 11 above is whichever area has the
    /// number 11.
    /// </summary>
    public static ZQ_AREA_ID SetAreaIDByGameType(int gameType) => gameType switch
    {
        >= 1 and <= 9 => (ZQ_AREA_ID)gameType,
        10 => ZQ_AREA_ID.Decode,
        11 => ZQ_AREA_ID.FixGame,
        _ => ZQ_AREA_ID.Non,
    };

    /// <summary>The name of an area's magnifier offer.</summary>
    public static string GetGlassADIDByAreaID(ZQ_AREA_ID area) => PROP_MAGNITIER + area switch
    {
        ZQ_AREA_ID.Non => "",
        _ when Enum.IsDefined(area) => $"_{area}",
        _ => "",
    };

    /// <summary>The name of an area's offer for three stars.</summary>
    public static string GetThreeStarPackageADKey(ZQ_AREA_ID area) => "star_" + area switch
    {
        ZQ_AREA_ID.FindCrazy or ZQ_AREA_ID.Art or ZQ_AREA_ID.TurnTable or ZQ_AREA_ID.Non => ZQ_AREA_ID.Decode,
        _ when Enum.IsDefined(area) => area,
        _ => ZQ_AREA_ID.Decode,
    };
}
