namespace Peekarium;

/// <summary>Takes the host's messages that belong to no single window, and pays what they bring.</summary>
public sealed partial class MessageManager : Node, IMessageCallback
{
    const string SelfADHeightKey = "SelfADHeightKey", UnlockPetConditionFlag = "UnlockPetConditionFlag", IncentiveVideoButtonsFlag = "IncentiveVideoButtonsFlag";

    /// <summary>The name of the <see cref="MessageFlowEvent"/> after a package of a level was bought.</summary>
    public const string RefreshPackageAcquired = "RefreshPackageAcquired";

    readonly Dictionary<int, Action<int, string>> routes;
    readonly Dictionary<int, Action> messageActionDic = [];

    public MessageManager() : base("MessageManager")
    {
        routes = new()
        {
            [SystemDefine.PurchaseCode] = (_, product) => OnPurchaseCodeCallback(product),
            [SystemDefine.TableADCallback] = (state, _) => TableADHelper.ExecuteCallback(state),
            [SystemDefine.ConversionCode] = OnConversionCodeCallback,
            [SystemDefine.IncentiveVideo] = OnIncentiveVideo,
            [SystemDefine.UnlockPet] = (_, text) => SetUnlockPetCondition(text),
            [SystemDefine.IncentiveVideoButtons] = (_, text) => SetIncentiveVideoButtons(text),
            [SystemDefine.ADStep] = (state, _) => GameCenterController.I.adStep = state,
            [SystemDefine.ReceivePause] = (_, _) => UICenterMasterManager.I.PauseGame(),
            [SystemDefine.Certification] = (state, _) => OnCertification(state),
            [SystemDefine.GetRemainGameTime] = (state, _) => OnRemainGameTime(state),
            [SystemDefine.GetCertification] = (state, _) => OnCertificationStatus(state),
            [SystemDefine.ReturnSwitch] = (state, _) => GameCenterController.I.returnSwitchIndex = state,
            [SystemDefine.GetADInterval] = (_, text) => TableADHelper.ADInterval = Json.Read(text, BridgeJson.Plain.ADInterval) ?? TableADHelper.ADInterval,
            [SystemDefine.GetSettingState] = (_, text) => SetSettingState(text),
            [SystemDefine.IsOldPlayer] = (state, _) =>
            {
                if (state is 0 or 1) Store.SetInt(SystemDefine.Player_Type, state + 1);
            },
            [SystemDefine.Weekcard_ReBuy] = (_, _) => WeekCardHelper.Restore(),
            [SystemDefine.Weekcard_Free_Show] = (state, _) => Store.SetInt(SystemDefine.WEEKCARD_FREE_SHOW_KEY, state is 1 ? 1 : 0),
            [SystemDefine.ShowWechatBtn] = (state, _) => Store.SetInt(PlayerPrefsUtils.COMMUNITY_WECHET_SHOW, state is 1 ? 1 : 0),
            [SystemDefine.HideMoreGame] = (state, _) => Store.SetInt(PlayerPrefsUtils.HIDE_MORE_GAME, state),
            [SystemDefine.HideTimeOutCertificationBtn] = (state, _) => Store.SetInt(PlayerPrefsUtils.HIDE_TIMEOUT_CERTIFICATIONBTN, state),
            [SystemDefine.HideCertificationCloseBtn] = (state, _) => Store.SetInt(PlayerPrefsUtils.HIDE_CERTIFICATION_CLOSEBTN, state),
            [SystemDefine.KelboDebugLog] = (state, _) => DebugSys.EnableDebugLog(state is 1),
            [SystemDefine.ShowComment] = (state, _) => Store.SetInt(SystemDefine.ShowCommentKey, state),
            [SystemDefine.GetSelfADHeight] = (state, _) => SetSelfADHeight(state),
            [SystemDefine.GetAppChannel] = (_, text) =>
            {
                if (text.Length > 0) BlockAdManager.I.SetChannel(text);
            },
            [SystemDefine.RequireNotifyData] = (_, _) => NotifyHelper.SendNotifyData(),
            [SystemDefine.CloseCommentVice] = (_, _) => messageActionDic.GetValueOrDefault(SystemDefine.CloseCommentVice)?.Invoke(),
            [SystemDefine.ListenNativeKey] = (_, text) =>
            {
                if (text.Length > 0) nativeKeyCall?.Invoke(text);
            },
            [SystemDefine.SpecialGift] = (_, text) => OnSpecialGift(text),
        };
    }

    public static MessageManager I => Stage.Now.One<MessageManager>();

    /// <summary>Run when it is settled whether the player is of age.</summary>
    public Action? StartTutorial { get; set; }

    Action<string>? nativeKeyCall;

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

    protected override void OnDestroy() => MessageFlow.UnRegister(this);

    public void OnMessageReceived(Message message) => routes.GetValueOrDefault(message.Key)?.Invoke(message.State, message.Text);

    public void RegistMessageAction(int onlyTag, Action action) => messageActionDic[onlyTag] = action;
    public void DeregisterMessageAction(int onlyTag) => messageActionDic.Remove(onlyTag);
    public void RegisterNativeKeyAction(Action<string> action) => nativeKeyCall = action;
    public void UnRegisterNativeKeyAction(Action<string> action) => nativeKeyCall -= action;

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
    public IncentiveVideoButtons GetIncentiveVideoButtons() => Json.Read(Store.GetText(IncentiveVideoButtonsFlag), BridgeJson.Plain.IncentiveVideoButtons) ?? new();

    public void SetIncentiveVideoButtons(string str)
    {
        // What can't be read would fail at every way out.
        if (Json.Read(str, BridgeJson.Plain.IncentiveVideoButtons) is not null) Store.SetText(IncentiveVideoButtonsFlag, str);
    }

    /// <summary>The height of the host's own banner.</summary>
    public void SetSelfADHeight(int height) => Store.SetInt(SelfADHeightKey, height);
    public float GetSelfADHeight() => Store.GetInt(SelfADHeightKey);

    static void SetSettingState(string text)
    {
        if (Json.Read(text, BridgeJson.Plain.SettingState) is not { } state) return;
        GameCenterController.I.settingState = state;
        RedDotHelper.RedDotEvent.Trigger(RedDotHelper.MenuSetting);
    }

    // Whether the player is of age.

    void OnCertification(int state)
    {
        if (state is not 1)
        {
            UICenterMasterManager.I.CloseWindow(WindowID_Certification);
            return;
        }
        if (!Flag.First(SystemDefine.Prefs_certification)) return;
        PropsHelper.AcquireProp(1, closeCallback: static () =>
        {
            // The first lesson begins when the question is gone, but not before a time-out.
            if (Store.GetInt(PlayerPrefsUtils.HIDE_TIMEOUT_CERTIFICATIONBTN) is not 1) UICenterMasterManager.I.CloseWindow(WindowID_Timeout);
            UICenterMasterManager.I.CloseWindow(WindowID_Certification);
        });
        AdjustHelper.SendPropsDepthReport(1, "1", "1", $"{PropsHelper.GetProp_Glass()}", AdjustHelper.Prop_DepthReport_Key_17, "3", 0);
    }

    void OnCertificationStatus(int state)
    {
        if (state is 1)
        {
            Flag.Set(SystemDefine.Prefs_Certification_NoShow);
            Store.SetInt(SystemDefine.HideCertificationBtn, 1);
            UICenterMasterManager.I.CloseWindow(WindowID_Certification);
            StartTutorial?.Invoke();
            return;
        }
        Store.Delete(SystemDefine.Prefs_Certification_NoShow);
        if (!Store.Has(SystemDefine.Prefs_certification)) UICenterMasterManager.I.ShowWindow(WindowID_Certification, new CertificationContextData(StartTutorial));
    }

    /// <summary>Minutes that a minor may still play; any other number means that time is up.</summary>
    static void OnRemainGameTime(int state)
    {
        if (state is >= 1 and <= 30)
        {
            GameCenterController.I.ShowRemainTimeWindow(state);
            return;
        }
        if (GameCenterController.I.tutorialWindow.Alive()) GameCenterController.I.tutorialWindow.DestoryWindow();
        UICenterMasterManager.I.ShowWindow(WindowID_Timeout);
    }
}

/// <summary>A rewarded video or a package has brought something; open windows look again.</summary>
public readonly record struct MessageFlowEvent(string VideoName, object? Data)
{
    public static void Trigger(string videoName, object? data = null) => Stage.Now.Publish(new MessageFlowEvent(videoName, data));
}
