/*
 * Polls the host for named parameters and spreads the answers over properties that other code
 * reads. Initialize restores what was saved and registers for the answers, Step decides when a
 * pass is due, and GetOnlinePara asks for what is missing. Answers come back through
 * OnMessageReceived, where Take stores each by its key and calls the action registered for it, if
 * there is one. It also holds the order of the Decode levels, from which Under18Helper derives the
 * numbers shown to the player.
 */
using System.Text;
using System.Text.Json.Serialization.Metadata;

namespace Peekarium;

/// <summary>Asks the host for what the publisher can change without an update, in a few passes after the start, and keeps the answers.</summary>
public sealed class OnlineParaManager() : Node("OnlineParaManager"), IMessageCallback, IStep
{
    /// <summary>
    /// Saved data lies under these names, so their spelling has to stay; renamed, they would no
    /// longer find it.
    /// </summary>
    const string BannedListSaveKey = "BannedListSaveKey", NofityData_Online_SaveKey = "NofityData_Online_SaveKey";
    const string NativeAD = "NativeADOnlineParams", MuseumVideo = "MuseumVideoParam", OnlineParamSaveHeader = "OnlineParam_";
    public const string ChristmasFreeTimeKey = "ChristmasFreeTimeKey", Community = "Community_number";
    const string Glass = "PriceDiscriminate_Glass", Scanner = "PriceDiscriminate_Scanner", Questionnaire = "Questionnaire_OnlinePara", Testflight = "IOSTestflight_OnlinePara";
    const string Banned = "Under18BannedList", Christmas = "Christmas_Free_Time", Notify = "NotifyDataParam";
    const float FirstPass = 3, BetweenPasses = 5;
    const int LaterPasses = 4;

    float waited;
    int passes;
    /// <summary>
    /// answeredBanned is kept apart from bannedList, which may come from the store before the host
    /// has said anything.
    /// </summary>
    bool needed, answeredBanned;

    public static OnlineParaManager I => Stage.Now.One<OnlineParaManager>();

    // Offers of items for videos; null until the host has answered.
    public List<PriceDiscriminateInfo>? glassInfo { get; private set; }
    public List<PriceDiscriminateInfo>? scannerInfo { get; private set; }
    public QuestionnaireInfo? questionnaireInfo { get; private set; }
    public TurnTableInfo? turnTableInfo { get; private set; }
    public IOSTestflightInfo? iosTestflightInfo { get; private set; }
    public MuseumVideoParam? museumVideoParam { get; private set; }
    public List<NotifyParam> notifyParam { get; private set; } = [];
    public NativeADOnlineParams nativeADparams { get; private set; } = new();
    /// <summary>The number of a chat group; empty until the host has answered.</summary>
    public string QQqun { get; private set; } = "";
    public int HalloweenUnlockCondition { get; set; } = 3;
    public BannedList? bannedList { get; private set; }
    /// <summary>The numbers of the Decode levels in the order in which they are shown.</summary>
    public List<string> decodeIndexList { get; } = [];

    /// <summary>
    /// One action per answer: registering replaces the earlier one and doesn't replay an answer
    /// that has already come.
    /// </summary>
    public Action? questionnaireAction, turnTableAction, iosTestflightAction, bannedListAction, notifyAction;

    public void RegisterQuestionnaire(Action action) => questionnaireAction = action;
    public void RegisterTurnTable(Action action) => turnTableAction = action;
    public void RegisterIOSTestflight(Action action) => iosTestflightAction = action;
    public void RegisterBannedListAction(Action action) => bannedListAction = action;
    public void RemoveBanndedListAction() => bannedListAction = null;

    public void Initialize()
    {
        MessageFlow.Register(SystemDefine.GetOnlineParameter, this);
        (waited, passes, needed, answeredBanned) = (0, 0, true, false);
        decodeIndexList.Clear();
        // If this gives null, Under18Helper uses its default Decode list until the host sends one.
        bannedList = Json.Read(Store.GetText(BannedListSaveKey), BridgeJson.Of<BannedList>());
        notifyParam = Json.Read(Store.GetText(NofityData_Online_SaveKey), BridgeJson.Of<List<NotifyParam>>()) ?? DefaultNotify();
        nativeADparams = Json.Read(Store.GetText(NativeAD), BridgeJson.Of<NativeADOnlineParams>()) ?? new();
        // SavedDir ends in "/saved", so the file is named savedNativeADOnlineParam. An answer
        // during play goes to the store only and reaches this file at the next Initialize.
        Files.Write(PathUtilsEx.SavedDir + "NativeADOnlineParam", Encoding.UTF8.GetBytes(Json.Write(nativeADparams, BridgeJson.Plain.NativeADOnlineParams)));
    }

    static List<NotifyParam> DefaultNotify()
    {
        List<NotifyParam> all = [.. from id in (string[])["1_1", "2_1", "2_2", "2_3", "2_4", "2_5", "2_6", "3_1"] select new NotifyParam { eventID = id, vaild = true }];
        Save(NofityData_Online_SaveKey, all, BridgeJson.Plain.ListNotifyParam);
        return all;
    }

    static void Save<T>(string key, T value, JsonTypeInfo<T> type) => Store.SetText(key, Json.Write(value, type));

    /// <summary>A first pass in any case, then some more while something is missing.</summary>
    public void Step(float seconds)
    {
        if (!needed) return;
        waited += seconds;
        // Passes fall due a little after 3, 8, 13, 18 and 23 seconds at most, since waited starts
        // again from 0 after each.
        if (waited <= (passes == 0 ? FirstPass : BetweenPasses)) return;
        waited = 0;
        // The first pass asks without a check. Later ones set needed, and once nothing is missing
        // Step rests until the next Initialize.
        if (passes == 0 || (needed = CheckNeedOnlinePara())) GetOnlinePara();
        if (passes++ == LaterPasses) needed = false;
    }

    /// <summary>
    /// Decides only whether passes go on. The Testflight, Christmas, Community and Notify answers
    /// aren't looked at, so their absence alone starts no further pass.
    /// </summary>
    public bool CheckNeedOnlinePara() =>
        glassInfo is null || scannerInfo is null or [] || questionnaireInfo is null || turnTableInfo is null || !answeredBanned;

    public void GetOnlinePara()
    {
        Ask(Glass, glassInfo is null);
        Ask(Scanner, scannerInfo is null);
        Ask(Questionnaire, questionnaireInfo is null);
        Ask(ABTest_009.GetTurnTableParamKey(), ABTest_009.ContainTurnTable() && turnTableInfo is null);
        Ask(Christmas, !Store.Has(ChristmasFreeTimeKey));
        Ask(Testflight, iosTestflightInfo is null);
        Ask(Banned, !answeredBanned);
        Ask(Community, QQqun.Length == 0);
        // Asked on each pass, because notifyParam is filled from the store or the defaults and
        // can't show whether the host has answered.
        Ask(Notify, true);

        static void Ask(string key, bool missing)
        {
            if (missing) PlatformUtils.GetOnlineParamter(key);
        }
    }

    public void OnMessageReceived(Message message)
    {
        // An answer without a key is dropped; one without a value goes on as empty text, which the
        // cases treat differently.
        if (message.Key == SystemDefine.GetOnlineParameter && Read<OnlineParameterMessage>(message.Text) is { key: { } key } answer) Take(key, answer.context ?? "");
    }

    static T? Read<T>(string text) where T : class => BridgeJson.TryRead<T>(text, "Kelbo:在线参数转换失败:", out var value) ? value : null;

    void Take(string key, string value)
    {
        // A case whose guard fails leaves everything as it was, so an unreadable first offer stays
        // null and is asked for again by the next pass.
        switch (key)
        {
            case Glass when Read<List<PriceDiscriminateInfo>>(value) is { } offers:
                glassInfo = offers;
                Debuger.Log("获取到了限时 放大镜 配置文件:" + value);
                break;
            case Scanner when Read<List<PriceDiscriminateInfo>>(value) is { } offers:
                scannerInfo = offers;
                Debuger.Log("获取到了限时 扫描仪 配置文件" + value);
                break;
            case Questionnaire when Read<QuestionnaireInfo>(value) is { } info:
                questionnaireInfo = info;
                questionnaireAction?.Invoke();
                break;
            case "TurnTable_OnlinePara" or "TurnTable_OnlinePara2" when Read<TurnTableInfo>(value) is { } info:
                turnTableInfo = info;
                turnTableAction?.Invoke();
                break;
            case Testflight when Read<IOSTestflightInfo>(value) is { } info:
                iosTestflightInfo = info;
                iosTestflightAction?.Invoke();
                break;
            case Christmas:
                Store.SetText(ChristmasFreeTimeKey, value);
                break;
            case Banned:
                // Set before the value is read, so an empty or unreadable list counts as an answer
                // and isn't asked for again by later passes.
                answeredBanned = true;
                TakeBannedList(value);
                break;
            case Community when value.Length > 0:
                QQqun = value;
                break;
            case Notify when value.Length > 0 && Read<List<NotifyParam>>(value) is { } all:
                notifyParam = all;
                Save(NofityData_Online_SaveKey, all, BridgeJson.Plain.ListNotifyParam);
                notifyAction?.Invoke();
                break;
            // A null window spoils the whole answer, and the rules in use stay.
            case NativeAD when value.Length > 0 && Read<NativeADOnlineParams>(value) is { sucessWindow: not null, goalWindow: not null, delWindow: not null } rules:
                nativeADparams = rules;
                Save(NativeAD, rules, BridgeJson.Plain.NativeADOnlineParams);
                break;
            case MuseumVideo when value.Length > 0 && Read<MuseumVideoParam>(value) is { } rule:
                museumVideoParam = rule;
                Save(OnlineParamSaveHeader + MuseumVideo, rule, BridgeJson.Plain.MuseumVideoParam);
                break;
        }
    }

    void TakeBannedList(string value)
    {
        if (value.Length == 0 || Read<BannedList>(value) is not { decode: not null, marlo: not null } list) return;
        // The order of the numbers doesn't matter: 14, 3 equals 3, 14. An unchanged list is
        // neither saved nor announced.
        if (bannedList is not null && Under18Helper.IsSameBannedList(bannedList, list)) return;
        bannedList = list;
        Save(BannedListSaveKey, list, BridgeJson.Plain.BannedList);
        // From here on GetDecodeBannedList gives the new numbers, so the check and the listeners
        // must come after the assignment above.
        ConfigurationManager.I.CheckUnlockNextLevel_Decode(false);
        bannedListAction?.Invoke();
        Stage.Now.Publish(new BannedListGetEvent("banned"));
    }

    public void InitDecodeIndexList()
    {
        // Rebuilt from all levels, so that those an earlier list took out come back before
        // SetDecodeIndesList removes the current ones.
        decodeIndexList.Clear();
        decodeIndexList.AddRange(ConfigurationManager.I.DecodeLevels.Select(static level => level.assetName.Head()));
    }

    /// <summary>Takes these levels out of <see cref="decodeIndexList"/>.</summary>
    public void SetDecodeIndesList(List<int> bannedList)
    {
        // The parameter hides the property of the same name. Removing closes the gap: of 12, 14,
        // 15 without 14, level 15 moves from place 3 to 2, and GetShowIndex gives 0 for 14.
        foreach (var level in bannedList) decodeIndexList.Remove($"{level}");
    }
}

/// <summary>Minors' levels have changed.</summary>
public readonly record struct BannedListGetEvent(string EventName);
