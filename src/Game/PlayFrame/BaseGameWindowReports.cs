/*
 * Turns the state of the running level into messages for the host, advertising and analytics.
 * Nothing here changes play: the methods read the level data, the attempt and the goal count at
 * the moment of the call, so those must be up to date first. Ad events share one builder, and most
 * reports have a fallback for a window without level data.
 */
using static Peekarium.AdjustHelper;

namespace Peekarium;

// What the host is told of a level.
partial class BaseGameWindow
{
    /// <summary>0 begins, 1 is over, 2 pauses, 3 goes on, 4 is left.</summary>
    protected static void SendGameState(int state, int time, string levelstr) =>
        SendEvent(SystemDefine.SendGameState, state, "GameState", new() { ["level"] = levelstr, ["time"] = $"{time}" });

    /// <summary>-2 was left, -3 is being built, -4 begins anew, 0 to 3 are the stars at its end.</summary>
    protected virtual void SendAdjust(int result, int score)
    {
        // Modes above 5 send nothing from here. The summary takes the goal count as it stands,
        // which is why ShowGoals sets maxClipCount before it reports -3.
        if (GameType <= 5) SendStageEvent(attempt.Summary(GameType, m_LevelData, maxClipCount, result, score));
    }

    /// <summary>For rewarded videos that are offered in the level.</summary>
    public virtual ADEvent_Old GetVideoADAdjust()
    {
        // Each call builds a new event, so the change to it doesn't reach the banner's or the
        // interstitial's.
        var ad = AD(1, 2);
        ad.reward_num_sub = "";
        return ad;
    }

    protected string GetInterstitialADEvent() => AD(2, 3).ToJson();
    protected string GetBannerADEvent() => AD(3, 2).ToJson();

    /// <summary>
    /// Without level data, stage and stage_sub are both 0.
    /// </summary>
    ADEvent_Old AD(int type, int sub) => new()
    {
        stage_type = GameType,
        stage = m_LevelData?.levelID ?? 0,
        stage_sub = m_LevelData?.chapterID ?? 0,
        type = type,
        type_sub = sub,
        channel = 4,
    };

    /// <summary>
    /// Mode 2, chapter 3, position 7 gives "2_3_7"; with no level data, or with both IDs 0, the
    /// name is just "2". The uid likewise shrinks to the mode's name when there is no asset name.
    /// </summary>
    protected string GetInterstitialDepthReportMsg(int state) => Json.Write(new InterstitialDepthReport
    {
        pageName = $"{ID}",
        levelName = m_LevelData is { } level && (level.chapterID != 0 || level.levelID != 0) ? $"{GameType}_{level.chapterID}_{LevelPosition}" : $"{GameType}",
        state = state,
        uid = string.IsNullOrEmpty(m_LevelData?.assetName) ? ModeName : $"{ModeName}_{m_LevelData.assetName.Head()}",
    }, BridgeJson.Plain.InterstitialDepthReport);

    protected static void SendUmengEvent_UseGlass(string context) => GameUtility.UmengAdjust(SystemDefine.umengAdjust1, ["useGlassTool"], [context]);

    /// <summary>Milestones of the three menus: their first, fifth, tenth and last level.</summary>
    protected static void CheckAdjust(int menu, int count)
    {
        // Only an exact count matches: (2, 5) sends a token, (2, 6) none. A count that jumps from
        // 4 to 6 misses the fifth, and a repeated call with 5 sends it again.
        var token = (menu, count) switch
        {
            (3, 1) => SystemDefine.adjust_traval1,
            (3, 5) => SystemDefine.adjust_traval5,
            (3, 10) => SystemDefine.adjust_traval10,
            (3, 12) => SystemDefine.adjust_travallast,
            (2, 1) => SystemDefine.adjust_ocean1,
            (2, 5) => SystemDefine.adjust_ocean5,
            (2, 10) => SystemDefine.adjust_ocean10,
            (2, 12) => SystemDefine.adjust_oceanlast,
            (1, 1) => SystemDefine.adjust_animal1,
            (1, 5) => SystemDefine.adjust_animal5,
            (1, 10) => SystemDefine.adjust_animal10,
            (1, 12) => SystemDefine.adjust_animallast,
            _ => null,
        };
        if (token is not null) AdjustHelper.SendToken(token);
    }

    /// <summary>Asks what the player thinks of a hint.</summary>
    protected void AskAboutTip(string tip, string tag, Action? told)
    {
        // Without a level no window opens, and told is never called.
        if (m_LevelData is not { } level) return;
        // Filled in before the window opens, so the answer stays tied to the level that was asked
        // about.
        var message = new TipsFeedBackMsg
        {
            gameMode = ModeName,
            levelCode = level.assetName,
            position = level.levelID,
            tag = tag,
            language = I18n.Instance.CurrentLanguageExtend.Name,
        };
        UICenterMasterManager.I.ShowWindow(WindowID_TipsFeedBack2Window, new TipsFeedBackContextData(tip, message, () =>
        {
            UICenterMasterManager.I.ShowWindow(WindowID_Tooltip, new TooltipContextData(I18n.GetText(Strings.Feedback_tips_11), this));
            told?.Invoke();
        }));
    }
}
