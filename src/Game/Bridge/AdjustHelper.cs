/*
 * Turns what happens in the game into messages for the host, sent through KelboAgent or, for
 * museum, prop and star figures, through ZQReportHelper. Records with a message key of their own
 * go out by DepthReports, named events with parameters by SendEvent, and bare milestone tokens by
 * SendToken. Milestones for purchase totals, stars and Decode levels pass through SendOnce, which
 * keeps a flag per token in Store so that later calls skip them; purchase counts don't. The class
 * keeps nothing in memory: what has to last lies in Store.
 */
namespace Peekarium;

/// <summary>Reports to the host's attribution and depth services.</summary>
public static partial class AdjustHelper
{
    /// <summary>
    /// The first two are prefixes, completed by a stage key or a token; the third is a whole key
    /// and also the name under which the star count is reported. A changed prefix no longer finds
    /// what players have stored, so milestone tokens would go out a second time.
    /// </summary>
    const string PrefKey_Stage = "DR_Stage_", AdjustReport_SaveKey = "AdjustReport_SaveKey", LatestStars = "latest_stars";

    public static string PurchaseCount_1 => Deployment.Token();
    public static string PurchaseCount_2 => Deployment.Token();
    public static string PurchaseCount_3 => Deployment.Token();
    public static string PurchaseCount_Over2 => Deployment.Token();
    public static string PurchaseTotalPrice_2 => Deployment.Token();
    public static string PurchaseTotalPrice_4 => Deployment.Token();
    public static string PurchaseTotalPrice_6 => Deployment.Token();
    public static string PurchaseTotalPrice_8 => Deployment.Token();
    public static string PurchaseTotalPrice_10 => Deployment.Token();
    public static string PurchaseTotalPrice_12 => Deployment.Token();

    /// <summary>A token that is sent once an installation was sent.</summary>
    public static bool HasAdjustReportKey(string token) => Store.Has(AdjustReport_SaveKey + token);
    /// <summary>
    /// The flag's key contains the token's text, so a token whose text changes counts as unsent.
    /// </summary>
    public static void WriteAdjustReport(string token) => Flag.Set(AdjustReport_SaveKey + token);
    /// <summary>
    /// Only the key's presence matters: HasStagePlayerPrefs asks whether it exists, so the stored 0
    /// doesn't mean no.
    /// </summary>
    public static void SetStagePlayerPrefs(string key) => Store.SetInt(PrefKey_Stage + key, 0);
    public static bool HasStagePlayerPrefs(string key) => Store.Has(PrefKey_Stage + key);

    public static void SendToken(string token) => KelboAgent.SendMessage(SystemDefine.AdjustCode, 0, token);

    public static void DepthReports(int key, int state, string? text) => KelboAgent.SendMessage(key, state, text);

    /// <summary>
    /// The page name goes out as plain text, not as JSON, and the state travels beside it as the
    /// message's number.
    /// </summary>
    public static void SendPageOpenEvent(string name, int state)
    {
        DepthReports(SystemDefine.DEPTHREPORT_PAGE_OPEN, state, name);
        DebugSys.Log($"深度打点-页面打开：{name} window is openning!type={state}", 2);
    }

    public static void SendPageClosedEvent(string name, int state)
    {
        DepthReports(SystemDefine.DEPTHREPORT_PAGE_CLOSED, state, name);
        DebugSys.Log($"深度打点-页面关闭：{name} window is closing!type={state}", 2);
    }

    /// <summary>
    /// The log gets the whole event, the host only its msg as JSON, with the state sent apart as
    /// the message's number. A null event is dropped, but an event has to bring its msg: the ! only
    /// quiets the compiler and checks nothing at run time.
    /// </summary>
    public static void SendStageEvent(StageEvent? stage)
    {
        if (stage is null) return;
        DebugSys.Log("深度打点-关卡：msg:" + Json.Write(stage, BridgeJson.Plain.StageEvent), 2);
        DepthReports(SystemDefine.DEPTHREPORT_STAGE, stage.state, Json.Write(stage.msg!, BridgeJson.Plain.StageMsg));
    }

    /// <summary>
    /// Splits the event as for stages. The overload that takes a string goes another way, as a
    /// named "ad" event under NewAdjust.
    /// </summary>
    public static void SendADEvent(ADEvent? ad)
    {
        if (ad is null) return;
        DebugSys.Log("深度打点-广告：msg:" + Json.Write(ad, BridgeJson.Plain.ADEvent), 2);
        DepthReports(SystemDefine.DEPTHREPORT_AD, ad.state, Json.Write(ad.msg!, BridgeJson.Plain.ADMsg));
    }

    /// <summary>An ad offer by its place in the game; see <see cref="ADEvent"/> for the states.</summary>
    public static void SendADEventNew(string id, int state, string layer) => SendADEvent(new ADEvent(new(id, layer), state));
    /// <summary>
    /// Only builds the JSON and neither sends nor logs it. The state isn't in it and has to travel
    /// separately.
    /// </summary>
    public static string GetADEventMsg(string id, string layer) => Json.Write(new(id, layer), BridgeJson.Plain.ADMsg);

    public static void SendPurchaseMsg(string product_id, long price, string? price_code, string? order_id, int result)
    {
        // The message's state is 0 for every purchase, so the outcome can be read only from result
        // inside the JSON.
        var text = Json.Write(new() { product_id = product_id, price = price, price_code = price_code, order_id = order_id, result = result }, BridgeJson.Plain.PaymentDepthReport);
        DebugSys.Log("深度打点-内购:msg:" + text, 2);
        DepthReports(SystemDefine.DEPTHREPORT_PUCHASE, 0, text);
    }

    /// <summary>Sends an event with its parameters, and gives the text that went out.</summary>
    internal static string SendEvent(int key, int state, string name, Dictionary<string, string?>? data)
    {
        // The @ lets a C# keyword serve as a name; the member itself is called event.
        var text = Json.Write(new() { @event = name, data = data }, BridgeJson.Plain.UmengAdjustModel);
        KelboAgent.SendMessage(key, state, text);
        return text;
    }

    /// <summary>
    /// Makes a single pair the event's data. Where the value is JSON itself, as for stages, it sits
    /// as a string inside the outer JSON and has to be parsed a second time on arrival.
    /// </summary>
    public static void Adjust(string name, string key, string data) => SendEvent(SystemDefine.NewAdjust, 0, name, new() { [key] = data });

    /// <summary>
    /// The parameter's type picks the route: this older record is wrapped as a "stage" event, while
    /// a StageEvent goes out under DEPTHREPORT_STAGE.
    /// </summary>
    public static void SendStageEvent(StageEvent_Old? stage)
    {
        if (stage is not null) Adjust("stage", SystemDefine.UmengKey_defualt, Json.Write(stage, BridgeJson.Plain.StageEvent_Old));
    }

    /// <summary>Takes the text of an <see cref="ADEvent_Old"/>.</summary>
    public static void SendADEvent(string? ad)
    {
        if (!string.IsNullOrEmpty(ad)) Adjust("ad", SystemDefine.UmengKey_defualt, ad);
    }

    public static void SendGalleryControlEvent(GalleryControlEvent? control)
    {
        if (control is not null) Adjust("gallery_control", SystemDefine.UmengKey_defualt, Json.Write(control, BridgeJson.Plain.GalleryControlEvent));
    }

    /// <summary>
    /// The full record goes to the log only. ZQReportHelper gets a reduced one: an event name, one
    /// id and, for floor and table unlocks, how it was paid.
    /// </summary>
    public static void SendMuseumDepthReport(string? key, string? layer, string? target_id, string? target_sub_id, int value_before, int value_after, string? use_tools, string? gain_tools)
    {
        var report = new MuseumDepthReport
        {
            key = key,
            layer = layer,
            target_id = target_id,
            target_sub_id = target_sub_id,
            value_before = value_before,
            value_after = value_after,
            use_tools = use_tools,
            gain_tools = gain_tools,
        };
        DebugSys.Log("深度打点-美术馆： msg:" + Json.Write(report, BridgeJson.Plain.MuseumDepthReport), 2);
        // Null or empty use_tools counts as paid by an ad, anything else as paid by coins.
        var paid = string.IsNullOrEmpty(use_tools) ? ZQReportHelper.MUM_FLAGS_AD : ZQReportHelper.MUM_FLAGS_COIN;
        // The key decides which id is reported: the layer for a floor, target_sub_id for an
        // unlocked item, target_id for the others. A key without a case, such as MUM_PET_DRAW,
        // gets no further than the log.
        switch (key)
        {
            case MUM_UNLOCK_FLOOR: ZQReportHelper.MuseumReport(ZQReportHelper.MUM_UNLOCK_FLOOR, layer, paid); break;
            case MUM_UNLOCK_TABLE: ZQReportHelper.MuseumReport(ZQReportHelper.MUM_UNLOCK_TABLE, target_id, paid); break;
            case MUM_TABLE: ZQReportHelper.MuseumReport(ZQReportHelper.MUM_TABLE, target_id, null); break;
            case MUM_UNLOCK_ITEM: ZQReportHelper.MuseumReport(ZQReportHelper.MUM_UNLOCK_ITEM, target_sub_id, null); break;
            case MUM_USE_ITEM: ZQReportHelper.MuseumReport(ZQReportHelper.MUM_USE_ITEM, target_id, null); break;
            // These keys are passed on with their own text, whereas the cases above put
            // ZQReportHelper's constant in its place.
            case MUM_EVENT or MUM_MANAGER_ASSIGN or MUM_NOOB_GUIDE or MUM_UNLOCK_ALBUM or MUM_PERFORM: ZQReportHelper.MuseumReport(key, target_id, null); break;
        }
    }

    public static void SendMuseumBtnDepthReport(string button) => ZQReportHelper.MuseumReport(ZQReportHelper.MUM_BTN, button, null);

    /// <summary>A gain (type 1) or a use (type 2) of a prop.</summary>
    public static void SendPropsDepthReport(int type, string? res_id, string? res_value, string? res_value_keep, string? key, string? key_sub, long position)
    {
        const int MuseumCoin = 4;
        var report = new PropsDepthReport { type = type, res_id = res_id, res_value = res_value, res_value_keep = res_value_keep, key = key, key_sub = key_sub, position = position };
        DebugSys.Log("深度打点-资源产销： msg:" + Json.Write(report, BridgeJson.Plain.PropsDepthReport), 2);
        // Museum coins stop at the log. Since not binds tighter than and, kind is the parsed id
        // whenever that isn't 4: "7" is reported as 7, and a null or unreadable id as 0.
        if (Number(res_id) is not MuseumCoin and var kind) ZQReportHelper.PropReport(type, kind, key, Number(res_value), key_sub);
    }

    /// <summary>
    /// Reads whole numbers only: "12" gives 12, while null, "1.5" or a number too large for an int
    /// gives 0.
    /// </summary>
    static int Number(string? text) => int.TryParse(text, out var value) ? value : 0;

    public static string ToCustomString(List<PropClip> clips) => string.Join(',', clips.Select(static clip => clip.ToCustomString()));
    public static string ToCustomString(List<Step> steps) => string.Join(',', steps.Select(static step => step.ToCustomString()));
    public static string ToCustomString(List<int> numbers) => string.Join(',', numbers);

    /// <summary>
    /// A count of 1 sends one token, 2 or 3 sends its own and PurchaseCount_Over2, 4 and up sends
    /// only the latter, and 0 sends none.
    /// </summary>
    public static void SendPurchaseCount(int count)
    {
        if (count is 1 or 2 or 3) Send(count switch { 1 => PurchaseCount_1, 2 => PurchaseCount_2, _ => PurchaseCount_3 });
        if (count > 1) Send(PurchaseCount_Over2);

        // Keeps no flag, unlike SendOnce, so a second call with the same count sends the tokens
        // again.
        static void Send(string token)
        {
            SendToken(token);
            DebugSys.Log("Adjust埋点 内购 次数" + token, 2);
        }
    }

    public static void SendPurchasePrice(float total)
    {
        // Every step reached is sent, not just the highest: a total of 7 sends the tokens for 6, 4
        // and 2, each once. A later total of 8.5 then adds only the one for 8.
        Span<(int Price, string Token)> steps =
        [
            (12, PurchaseTotalPrice_12), (10, PurchaseTotalPrice_10), (8, PurchaseTotalPrice_8),
            (6, PurchaseTotalPrice_6), (4, PurchaseTotalPrice_4), (2, PurchaseTotalPrice_2),
        ];
        foreach (var (price, token) in steps)
            if (total >= price) SendOnce(token, "Adjust埋点 内购 金额", 2);
    }

    public static void SendStarReport()
    {
        var stars = ConfigurationManager.I.GetStarCount();
        var before = Store.GetInt(LatestStars);
        DebugSys.Log($"星星 已获取星星数:{stars} 上次获取的星星数:{before}", 1);
        // Only a new high is stored and reported: 20 after 18 is, while an equal or lower count
        // leaves the stored value alone.
        if (before < stars)
        {
            Store.SetInt(LatestStars, stars);
            ZQReportHelper.SendKeyValueMessage(LatestStars, $"{stars}");
        }
        Span<(int Stars, string Token)> steps =
        [
            (15, SystemDefine.adjust_star_15), (20, SystemDefine.adjust_star_20), (25, SystemDefine.adjust_star_25), (30, SystemDefine.adjust_star_30),
            (35, SystemDefine.adjust_star_35), (40, SystemDefine.adjust_star_40), (45, SystemDefine.adjust_star_45), (60, SystemDefine.adjust_star_60),
            (100, SystemDefine.adjust_star_100), (450, SystemDefine.adjust_star_450), (600, SystemDefine.adjust_star_600),
            (750, SystemDefine.adjust_star_750), (900, SystemDefine.adjust_star_900),
        ];
        // Runs even when the count hasn't risen, so a step that was missed is made up for. With 27
        // stars the tokens for 15, 20 and 25 go out, unless their flags are set.
        foreach (var (least, token) in steps)
            if (stars >= least) SendOnce(token, "星星 Adjust打点:", 1);
    }

    public static void SendFinishDecodeLevelReport()
    {
        // The last level of the last chapter, or 0 when there is none. The check below refuses 0,
        // so a missing configuration never counts as finishing the game.
        var last = ConfigurationManager.I.decodeConfig.LastOrDefault()?.levels.LastOrDefault()?.levelID ?? 0;
        Span<(int Level, string Token)> steps = [(20, SystemDefine.adjust_decode_20_2), (23, SystemDefine.adjust_decode_23_2), (last, SystemDefine.adjust_decode_final)];
        foreach (var (level, token) in steps)
            if (CheckFinishTarDecodeLevel(level)) SendOnce(token, "解密 Adjust打点:", 1);
    }

    /// <summary>Every Decode level up to this one is passed, those aside that minors don't get.</summary>
    public static bool CheckFinishTarDecodeLevel(int target)
    {
        if (target < 20) return false;
        var banned = Under18Helper.GetDecodeBannedList();
        // Levels above the target and banned ones are passed over; any other needs a record with
        // passLevel true, and having no record counts as not passed. For target 23, level 24
        // doesn't matter, but an open level 5 makes the answer false.
        return ConfigurationManager.I.DecodeLevels.All(level =>
            level.levelID > target || Under18Helper.IsBanned(level.assetName, banned) || ConfigurationManager.I.GetWebLevelInfo_DecodeForName(level.assetName) is { passLevel: true });
    }

    /// <summary>
    /// The flag is written after the send, so if sending throws, the token stays unmarked and is
    /// tried again next time. The line is logged only when the token really goes out.
    /// </summary>
    static void SendOnce(string token, string line, int level)
    {
        if (HasAdjustReportKey(token)) return;
        SendToken(token);
        WriteAdjustReport(token);
        DebugSys.Log(line + token, level);
    }
}
