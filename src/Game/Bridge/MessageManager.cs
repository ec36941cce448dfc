namespace Peekarium;

/// <summary>
/// Takes the host's messages that belong to no single window. Each room says in its own Messages.cs which keys it takes; what belongs to the run itself stays here.
/// </summary>
public sealed partial class MessageManager : Node, IMessageCallback
{
    const string SelfADHeightKey = "SelfADHeightKey", UnlockPetConditionFlag = "UnlockPetConditionFlag", IncentiveVideoButtonsFlag = "IncentiveVideoButtonsFlag";

    /// <summary>The name of the <see cref="MessageFlowEvent"/> after a package of a level was bought.</summary>
    public const string RefreshPackageAcquired = "RefreshPackageAcquired";

    readonly Dictionary<int, Action<int, string>> routes = [];
    readonly Dictionary<int, Action> messageActionDic = [];
    Action<string>? nativeKeyCall;
    Action? marloPurchaseCall;

    public MessageManager() : base("MessageManager")
    {
        Take(SystemDefine.IncentiveVideo, OnIncentiveVideo);
        Take(SystemDefine.UnlockPet, (_, text) => SetUnlockPetCondition(text));
        Take(SystemDefine.IncentiveVideoButtons, (_, text) => SetIncentiveVideoButtons(text));
        Take(SystemDefine.ADStep, static (state, _) => GameCenterController.I.adStep = state);
        Take(SystemDefine.ReceivePause, static (_, _) => UICenterMasterManager.I.PauseGame());
        Take(SystemDefine.ReturnSwitch, static (state, _) => GameCenterController.I.returnSwitchIndex = state);
        Take(SystemDefine.KelboDebugLog, static (state, _) => DebugSys.EnableDebugLog(state is 1));
        Take(SystemDefine.GetSelfADHeight, (state, _) => SetSelfADHeight(state));
        Take(SystemDefine.CloseCommentVice, (_, _) => messageActionDic.GetValueOrDefault(SystemDefine.CloseCommentVice)?.Invoke());
        Take(SystemDefine.IsOldPlayer, static (state, _) =>
        {
            if (state is 0 or 1) Store.SetInt(SystemDefine.Player_Type, state + 1);
        });
        Take(SystemDefine.ListenNativeKey, (_, text) =>
        {
            if (text.Length > 0) nativeKeyCall?.Invoke(text);
        });
    }

    public static MessageManager I => Stage.Now.One<MessageManager>();

    /// <summary>Run when it is settled whether the player is of age.</summary>
    public Action? StartTutorial { get; set; }

    /// <summary>Who takes the messages with this key for the whole run: told the state and the text. To be said before <see cref="Initialize"/>.</summary>
    public void Take(int key, Action<int, string> take) => routes[key] = routes.GetValueOrDefault(key) + take;

    /// <summary>Keeps the state that comes with this key.</summary>
    public void Keep(int key, string saved) => Take(key, (state, _) => Store.SetInt(saved, state));

    /// <summary>Keeps whether that state was 1.</summary>
    public void KeepSwitch(int key, string saved) => Take(key, (state, _) => Store.SetInt(saved, state is 1 ? 1 : 0));

    public void Initialize()
    {
        foreach (var key in routes.Keys) MessageFlow.Register(key, this);
        foreach (var question in (ReadOnlySpan<int>)
        [
            SystemDefine.UnlockPet, SystemDefine.IsOldPlayer, SystemDefine.HideMoreGame, SystemDefine.HideTimeOutCertificationBtn, SystemDefine.HideCertificationCloseBtn,
            SystemDefine.KelboDebugLog, SystemDefine.GetSelfADHeight, SystemDefine.GetAppChannel, SystemDefine.ShowComment, SystemDefine.ShowWechatBtn,
        ]) KelboAgent.SendMessage(question, 0);
        if (!Store.Has(PlayerDataHelper.NEW_START_GAME_TIME)) PlayerDataHelper.SetFirstInGameDay();
        GiveFirstScanner();
    }

    internal static void GiveFirstScanner()
    {
        if (Store.Has(SystemDefine.NEW_GAMER_SCANNER)) return;
        Store.SetInt(SystemDefine.NEW_GAMER_SCANNER, 1);
        PropsHelper.ChangeProp_Scanner(1);
    }

    public void OnMessageReceived(Message message) => routes.GetValueOrDefault(message.Key)?.Invoke(message.State, message.Text);

    public void RegistMessageAction(int onlyTag, Action action) => messageActionDic[onlyTag] = action;
    public void DeregisterMessageAction(int onlyTag) => messageActionDic.Remove(onlyTag);
    public void RegisterNativeKeyAction(Action<string> action) => nativeKeyCall = action;
    public void UnRegisterNativeKeyAction(Action<string> action) => nativeKeyCall -= action;
    public void RegisterMarloPurchaseCall(Action action) => marloPurchaseCall = action;
    public void UnRegisterMarloPurchaseCall() => marloPurchaseCall = null;

    public void InvokeMarloPurchaseCall()
    {
        var call = marloPurchaseCall;
        marloPurchaseCall = null;
        call?.Invoke();
    }

    public string GetUnlockPetCondition()
    {
        KelboAgent.SendMessage(SystemDefine.UnlockPet, 0);
        return Store.GetText(UnlockPetConditionFlag, "[2,1]");
    }

    public void SetUnlockPetCondition(string value)
    {
        if (value.Length > 0) Store.SetText(UnlockPetConditionFlag, value);
    }

    /// <summary>Before which ways out of a level an ad is shown.</summary>
    public IncentiveVideoButtons GetIncentiveVideoButtons() => Json.Read(Store.GetText(IncentiveVideoButtonsFlag), BridgeJson.Of<IncentiveVideoButtons>()) ?? new();

    public void SetIncentiveVideoButtons(string str)
    {
        // What can't be read would fail at every way out.
        if (Json.Read(str, BridgeJson.Of<IncentiveVideoButtons>()) is not null) Store.SetText(IncentiveVideoButtonsFlag, str);
    }

    /// <summary>The height of the host's own banner.</summary>
    public void SetSelfADHeight(int height) => Store.SetInt(SelfADHeightKey, height);
    public float GetSelfADHeight() => Store.GetInt(SelfADHeightKey);

    /// <summary>Cards for the spot-the-difference list, as a host would send them.</summary>
    public void GetDifferentFreeTestList() => SendTestList(SystemDefine.adlist_different_free);
    public void GetDifferentADTestList() => SendTestList(SystemDefine.adlist_different_ad);

    static void SendTestList(string tag)
    {
        var list = new MsgAd { tag = tag, adList = [.. Enumerable.Range(1, 5).Select(i => new ADData { position = 2 * i, name = $"{tag}{i}" })] };
        MessageFlow.SendMessage(SystemDefine.ADListCode, 0, Json.Write(list, BridgeJson.Plain.MsgAd));
    }
}

/// <summary>A rewarded video or a package has brought something: for whoever shows it.</summary>
public readonly record struct MessageFlowEvent(string VideoName, object? Data)
{
    public static void Trigger(string videoName, object? data = null) => Stage.Now.Publish(new MessageFlowEvent(videoName, data));
}
