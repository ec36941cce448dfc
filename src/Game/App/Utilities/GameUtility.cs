namespace Peekarium;

/// <summary>Small services that screens everywhere share.</summary>
public static class GameUtility
{
    /// <summary>The how-manieth trigger under a point of the screen, from the front.</summary>
    public static KWTrigger? UiHitted(Vector2 point, int index = 0) => Stage.Now.HitsAt(point).OfType<KWTrigger>().ElementAtOrDefault(index);

    /// <summary>A trigger of the scene that is open.</summary>
    public static KWTrigger? GetTriggerScriptByID(int id) => ((ITriggerScene?)UISeventhModeWindow.I ?? (ITriggerScene?)UIFixGameWindow.I ?? ClipEditor.I)?.GetTriggerScriptByID(id);

    public static void ClickGoalItemHandle(KWTrigger trigger)
    {
        if (UISeventhModeWindow.I is { } decode) decode.ClickGoalItemHandle(trigger);
        else UIFixGameWindow.I?.ClickGoalItemHandle(trigger);
    }

    public static Vector3 ScreenToWorldPoint(Vector2 point) => new((point - Stage.Now.Screen / 2) * Node.WorldUnit, 0);
    public static Vector2 WorldToScreenPoint(Vector3 point) => new Vector2(point.X, point.Y) / Node.WorldUnit + Stage.Now.Screen / 2;

    public static void UmengAdjust(string name, string key, string value) =>
        Debuger.Log("Kelbo:友盟打点:" + Report(name, [key], [value]));

    public static void UmengAdjust(string name, string[] keys, string[] values) => Report(name, keys, values);

    static string Report(string name, string[] keys, string[] values) =>
        AdjustHelper.SendEvent(SystemDefine.UMeng_Adjsut, 0, name, new(keys.Zip(values, static (key, value) => KeyValuePair.Create(key, (string?)value))));

    /// <summary>What every button for a rewarded video does. False, and a word to the player, when there is none to show.</summary>
    public static bool SendADMessageButtonClick(int videoName, params string[] contexts)
    {
        AdjustHelper.SendToken(SystemDefine.Adjust_IncentiveVideo_Click);
        if (KelboAgent.HasIncentiveVideo())
        {
            CallIncentiveVideo(SystemDefine.IncentiveVideo, videoName, contexts);
            return true;
        }
        AdjustHelper.SendToken(SystemDefine.Adjust_IncentiveVideo_Failed);
        ShowAdsNotReady();
        MessageManager.I.ClearIncentiveVideoCallBack();
        KelboAgent.SendMessage(SystemDefine.CheckNetWork, 0);
        return false;
    }

    /// <summary>An offer of a video comes into sight. Returns whether there is one to watch.</summary>
    public static bool OfferVideo(string offer)
    {
        var ready = KelboAgent.HasIncentiveVideo();
        AdjustHelper.SendADEventNew(offer, ready ? 1 : 4, "0");
        return ready;
    }

    /// <summary>As <see cref="SendADMessageButtonClick"/>, for an offer that reports its clicks, and when there was none to show.</summary>
    /// <param name="offer">The offer's name.</param>
    /// <param name="give">What the player gets besides what this video always brings: once he has watched it, whatever is open by then.</param>
    /// <param name="report">The offer's older report with this result, where it has one.</param>
    /// <param name="layer">What the offer is about.</param>
    public static bool WatchVideo(int videoName, string offer, Action? give, Func<string, string>? report = null, string layer = "0", params string[] contexts) =>
        WatchVideo(videoName, offer, MessageManager.Once(give), report, layer, contexts);

    /// <param name="over">Told, when the video is over, whether it was watched.</param>
    public static bool WatchVideo(int videoName, string offer, Action<bool> over, Func<string, string>? report, string layer, string[] contexts)
    {
        string[] clicked = report is null ? [] : [report(AdjustHelper.Property_onButtonClick)];
        AdjustHelper.SendADEvent(clicked.FirstOrDefault());
        AdjustHelper.SendADEventNew(offer, 2, "0");
        if (SendADMessageButtonClick(videoName, [AdjustHelper.GetADEventMsg(offer, layer), .. clicked, .. contexts]))
        {
            MessageManager.I.Await(videoName, over);
            return true;
        }
        AdjustHelper.SendADEvent(report?.Invoke(AdjustHelper.Property_noads));
        AdjustHelper.SendADEventNew(offer, 3, "0");
        return false;
    }

    public static void CallIncentiveVideo(int key, int videoName, params string[] contexts)
    {
        LimitTimeAD.SetPlayerPrefsFlag();
        var request = new IncentiveVideoMessage { VideoName = videoName, Contexts = contexts };
        KelboAgent.CallNative(key, new StringNativeData(Json.Write(request, BridgeJson.Plain.IncentiveVideoMessage)));
    }

    public static void ShowAdsNotReady() => ShowTooltip(I18n.GetText(Strings.AdsNotReady));

    /// <summary>A short word to the player, gone after two seconds.</summary>
    public static void ShowTooltip(string text) => UICenterMasterManager.I.ShowWindow(WindowID_Tooltip, new TooltipContextData(text));

    /// <summary>The player's language as the tables of item names call it.</summary>
    public static string GetAbbreviativeMultiName() => I18n.Instance.CurrentLanguage switch
    {
        SystemLanguage.Arabic => "ar",
        SystemLanguage.Chinese => "zh",
        SystemLanguage.French => "fr",
        SystemLanguage.German => "de",
        SystemLanguage.Indonesian => "idn",
        SystemLanguage.Italian => "it",
        SystemLanguage.Japanese => "jp",
        SystemLanguage.Korean => "ko",
        SystemLanguage.Portuguese => "pt",
        SystemLanguage.Russian => "ru",
        SystemLanguage.Spanish => "es",
        SystemLanguage.Thai => "th",
        SystemLanguage.Turkish => "tr",
        SystemLanguage.Vietnamese => "vi",
        SystemLanguage.ChineseSimplified => "zhs",
        SystemLanguage.ChineseTraditional => "zht",
        _ => "en",
    };

    /// <summary>Different numbers from min up to max, without max, as they were drawn.</summary>
    public static List<int>? GetRandomRangeIndex(int min, int max, int count)
    {
        if (max - min < count)
        {
            Stage.Now.Log(LogKind.Error, "随机数量不足");
            return null;
        }
        var left = Enumerable.Range(min, max - min).ToArray();
        Stage.Now.Random.Shuffle(left);
        return [.. left.Take(count)];
    }

    /// <summary>An index by chance, the likelier the greater its weight; -1 without weights.</summary>
    public static int GetIndexByWeight(IReadOnlyList<int>? weights)
    {
        if (weights is not { Count: > 0 }) return -1;
        var drawn = Stage.Now.Random.Next(Math.Max(weights.Sum(), 1)) + 1;
        for (var (i, sum) = (0, 0); i < weights.Count; i++)
        {
            sum += weights[i];
            if (weights[i] != 0 && sum >= drawn) return i;
        }
        return 0;
    }

    /// <summary>As above, each weight times its factor.</summary>
    public static int GetIndexByWeight(IReadOnlyList<int>? weights, IReadOnlyList<float>? factors)
    {
        if (weights is not { Count: > 0 } || factors is null || weights.Count != factors.Count)
        {
            Debuger.Log(weights is not { Count: > 0 } ? "参数错误！" : "参数数量不对！");
            return -1;
        }
        var drawn = Stage.Now.Random.NextSingle() * weights.Zip(factors, static (weight, factor) => weight * factor).Sum();
        for (var (i, sum) = (0, 0f); i < weights.Count; i++)
        {
            sum += weights[i] * factors[i];
            if (drawn <= sum + 1e-6f) return i;
        }
        return 0;
    }

    public static int GetNumByWeight(int[] numbers, int[] weights)
    {
        if (numbers.Length == weights.Length && numbers.Length > 0) return numbers[GetIndexByWeight(weights)];
        Stage.Now.Log(LogKind.Error, "Kelbo:GameUtility:GetNumByWeight:参数不正确！");
        return -1;
    }
}
