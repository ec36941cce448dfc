namespace Peekarium;

// What follows on a rewarded video, by its number: first what a room always does, then what the player watched it for.
partial class MessageManager
{
    const int DecodeIncentiveVideo = 1102;

    readonly Dictionary<int, Action> videoActionDic = [];
    readonly Dictionary<int, Action<bool>> asked = [];

    public void RegistVideoAction(int onlyTag, Action action) => videoActionDic[onlyTag] = action;
    public void DeregisterVideoAction(int onlyTag) => videoActionDic.Remove(onlyTag);

    /// <summary>What the next video of this number is for. Told of each answer of the host, until one says that it was watched; whether whoever asked is still there doesn't matter.</summary>
    public void Await(int video, Action<bool> over) => asked[video] = over;

    public void RegisterIncentiveVideoCallBack(Action action) => Await(SystemDefine.AD_Marlo_Mode, Once(action));
    public void InvokeIncentiveVideoCallBack() => Tell(SystemDefine.AD_Marlo_Mode, true);
    public void ClearIncentiveVideoCallBack() => asked.Remove(SystemDefine.AD_Marlo_Mode);

    internal static Action<bool> Once(Action? action) => watched =>
    {
        if (watched) action?.Invoke();
    };

    void OnIncentiveVideo(int state, string text)
    {
        if (state is 0) AdjustHelper.SendToken(SystemDefine.Adjust_IncentiveVideo_Failed);
        if (state is 1)
        {
            AdjustHelper.SendToken(SystemDefine.Adjust_IncentiveVideo_Succeed);
            PlayerDataHelper.AddVideoCount();
            Debuger.Log("Kelbo: Watched IncentiveVideo!");
        }
        if (state is not 0) AdjustHelper.SendToken(SystemDefine.adjust_adtotal);
        if (Json.Read(text, BridgeJson.Of<IncentiveVideoMessage>()) is not { VideoName: var video }) return;
        if (state is not 0) videoActionDic.GetValueOrDefault(video)?.Invoke();
        Tell(video, state is not 0);
    }

    void Tell(int video, bool watched)
    {
        if (!asked.TryGetValue(video, out var over)) return;
        if (watched) asked.Remove(video);
        over(watched);
    }

    /// <summary>Asks for a video on behalf of a trigger of the Decode scene.</summary>
    public void OpenDecodeIncentiveVideo(Action watched) =>
        GameUtility.WatchVideo(DecodeIncentiveVideo, AdjustHelper.AD_MINI_GAMES, watched, GetDecodeIncentiveVideoAdjust);

    public string GetDecodeIncentiveVideoAdjust(string result) => !UICenterMasterManager.I.IsShown(WindowID_SeventhMode) ? "" : new AdjustHelper.ADEvent_Old
    {
        stage_type = 1,
        stage = SystemDefine.CurrentLevelID,
        stage_sub = SystemDefine.CurrentChapterID,
        type = 1,
        type_sub = 2,
        channel = 4,
        reward_type = 4,
        reward_num = 1,
        result = result,
    }.ToJson();
}
