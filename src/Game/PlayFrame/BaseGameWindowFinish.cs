namespace Peekarium;

// A level is over, or the player has had enough of it.
partial class BaseGameWindow
{
    const float SuccessDelay = 0.5f;

    /// <summary>The stars that the player had before, or was last told of.</summary>
    protected int oldStarCount { get; set; }

    /// <summary>Between the end of a level and the window that says so, nothing else can begin.</summary>
    protected virtual void Rest(float seconds) { }

    /// <param name="best">The most stars ever.</param>
    /// <param name="immediate">The player asked for it: nothing is sold to him.</param>
    /// <param name="levelStr">The mode, the level, and how many are passed.</param>
    protected void ShowSuccessWindow(int stars, int best, bool immediate, GameSuccessCallback actions, string levelStr, int itemNum)
    {
        IsInGame = isNextBtnClicked = false;
        var data = new GameSuccessContextData(stars, oldStarCount, actions, levelStr, immediate ? null : AdjustLevelContext, null, itemNum, modeType, area_id)
        {
            gameType = GameType,
            currentLevelID = m_LevelData?.levelID ?? 0,
        };
        if (immediate)
        {
            UICenterMasterManager.I.ShowWindow(WindowID_GameSuccessB, data);
        }
        else
        {
            Rest(SuccessDelay);
            UICenterMasterManager.I.ShowWindowDelay(SuccessDelay, WindowID_GameSuccessB, new ShowWindowData(data));
        }
        oldStarCount = Math.Max(stars, best);
    }

    /// <summary>The same for levels of which the next may have to be opened first.</summary>
    protected GameSuccessCallback ListedActions(int stars)
    {
        var (actions, level) = (SuccessActions(stars), m_LevelData!);
        (actions.level, actions.nextLevelID) = ($"{GameType}_{level.chapterID}_{level.levelID}", level.levelID + 1);
        return actions;
    }

    /// <summary>Offers to skip what is left, and goes on as it was if the player doesn't want to.</summary>
    /// <param name="skip">Told 1 for a video, 2 for a magnifier.</param>
    protected void ShowSkipLevelWindow(Action<int> skip)
    {
        IsInGame = false;
        UICenterMasterManager.I.ShowWindow(WindowID_SkipLevel, new SkipLevelContextData(GetClipCountByStar(1), GetVideoADAdjust(), how =>
        {
            (IsInGame, attempt.Skipped) = (true, how == 1 ? 3 : 4);
            skip(how);
        }, () => IsInGame = true, area_id));
    }
}
