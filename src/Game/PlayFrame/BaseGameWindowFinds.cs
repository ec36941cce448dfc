namespace Peekarium;

// What the player finds counts at the tap, once and for good: his stars, the level that he passes and the next one, tasks, reports.
// The star that flies, the bar that grows and the window at the end only show it. They belong to the attempt, and end with it.
partial class BaseGameWindow
{
    const int LevelADScene = 35;
    /// <summary>So long what the museum has gained waits for the picture to come to rest.</summary>
    protected const float LongestRest = 3;

    Routine? passed, end;
    Tween? success;

    // What differs from mode to mode.
    /// <summary>The level's progress.</summary>
    protected virtual NormalLevelInfo info { get; } = new();
    protected virtual void WriteInfo() => Mode.Write();
    protected virtual void UnlockNext() => Mode.UnlockNext();
    protected int FoundCount => info.foundClips.Count;
    /// <summary>So many stars pass a level.</summary>
    protected virtual int PassStars => 1;
    /// <summary>Who has found more than this is told how many it takes.</summary>
    protected virtual int HoldbackAfter => int.MaxValue;
    /// <summary>So long the player looks at what he has done; a press ends it.</summary>
    protected virtual float SuccessDelay => 0.5f;
    /// <summary>The host may show an ad in the level when the first star is won, and the second.</summary>
    protected virtual bool HasLevelAD => false;
    protected virtual Node? NextButton => null;
    protected virtual ProcessOverlay? Process => null;

    /// <param name="first">It was never found before.</param>
    protected virtual void TellFind(bool first)
    {
        if (first) TaskHelper.UpdateTaskProcess(TaskTarget.FindThings, "1");
    }

    /// <param name="gained">So many more than ever before.</param>
    protected virtual void TellStars(int stars, int gained) => TaskHelper.UpdateTaskProcess(TaskTarget.WinStars, $"{gained}");

    /// <param name="skipped">For a video or a magnifier.</param>
    protected virtual void TellPass(bool skipped) => KelboAgent.SendMessage(SystemDefine.SendPassedLevel, 0);

    /// <summary>What the level's card shows: its row, and the group of its picture.</summary>
    protected virtual (NormalLevelConfig? Row, string Group) LevelPicture => default;

    /// <summary>For the window at the end, when it opens; null is the picture of the level's card.</summary>
    /// <param name="won">All was found just now.</param>
    protected virtual Sprite? TakePhoto(bool won) => null;

    /// <summary>Says that the level is over, and leads on.</summary>
    /// <param name="immediate">The player asked for it.</param>
    protected virtual void ShowCompleteWindow(bool immediate) { }

    protected bool AllFound => maxClipCount > 0 && FoundCount >= maxClipCount;

    /// <summary>The level's progress is known. What was found before a restart is forgotten.</summary>
    protected void TakeProgress()
    {
        oldStarCount = info.starCount;
        if (m_LevelData is { restart: true }) ForgetProgress();
    }

    protected virtual void ForgetProgress()
    {
        info.foundClips.Clear();
        (info as SceneLevelInfo)?.forbidItem.Clear();
        WriteInfo();
    }

    /// <summary>The level is built.</summary>
    protected void ShowGoals(int goals)
    {
        maxClipCount = goals;
        Process?.Init(goals, oneStarRemianCount, twoStarRemianCount, threeStarRemianCount);
        SendAdjust(-3, 0);
        Book();
        ShowProgress();
    }

    /// <summary>Books a find, and says whether it is one.</summary>
    /// <param name="index">The goal's place in the bar.</param>
    protected bool Find(int id, int index)
    {
        if (info.foundClips.Contains(id)) return false;
        AudioManager.I.PlaySound(AudioName.FindItem);
        huaweiTimer = 0;
        attempt.Found(index);
        var first = !info.foundClipsCache.Contains(id);
        if (first) info.foundClipsCache.Add(id);
        info.foundClips.Add(id);
        Count();
        TellFind(first);
        return true;
    }

    /// <summary>Books what the finds are worth, and ends the level with the last.</summary>
    protected void Count()
    {
        Book();
        if (!AllFound) return;
        maskObj.Active = true;
        end = Run(End());
    }

    void Book()
    {
        var stars = ComputeStarCount(FoundCount);
        if (stars - info.starCount is > 0 and var gained)
        {
            info.starCount = stars;
            TellStars(stars, gained);
            if (TurnTableHelper.TurnTableEventVaild()) TurnTableHelper.ChangeStarCount(gained, false);
        }
        if (!info.passLevel && FoundCount >= GetClipCountByStar(PassStars)) Pass(skipped: false);
        WriteInfo();
    }

    void Pass(bool skipped)
    {
        info.passLevel = true;
        TellPass(skipped);
        UnlockNext();
        if (!skipped && Process is { } process) passed = Run(TellPassed(process));
    }

    /// <summary>Gives what is to be called when a find has been shown. What an attempt has left in the air is nothing to the next one.</summary>
    protected Action Flight(Action landed)
    {
        var now = attempt;
        now.Flying++;
        return () =>
        {
            if (now != attempt) return;
            now.Flying--;
            landed();
            ShowFind();
        };
    }

    protected void ShowFind()
    {
        ShowProgress();
        if (FoundCount > HoldbackAfter && SystemDefine.HasTutorial(TutorialFlag.StarGoals))
        {
            SystemDefine.WriteTutorial(TutorialFlag.StarGoals);
            if (FoundCount < GetClipCountByStar(1)) ShowHoldbackTootip(NextButton!);
        }
        if (HasLevelAD && !isFirstLevel && (FoundCount == GetClipCountByStar(1) || FoundCount == GetClipCountByStar(2)))
            GameCenterController.I.ShowNativeAd(GameCenterController.NativeADID_1, LevelADScene, topHeight);
    }

    protected virtual void ShowProgress() => Process?.RefreshShowing(FoundCount);

    /// <summary>What the player has set off is over.</summary>
    protected virtual bool Settled => true;

    /// <summary>Something that the museum has gained covers the level, or is about to.</summary>
    protected virtual bool ShowsGain => false;
    /// <summary>Shows what the museum has gained and the player hasn't seen yet.</summary>
    protected virtual bool ShowGain() => false;

    // Whoever is being taught, or looks at something else, is told later; beside the way on, not over what is still to be found.
    IEnumerator<Wait> TellPassed(Node bar)
    {
        do yield return Wait.Frame;
        while (!IsInGame || attempt.Flying > 0 || ShowsGain || !GameCenterController.I.CanPopWindow);
        if (!AllFound) UICenterMasterManager.I.ShowWindow(WindowID_Tooltip, new TooltipContextData(I18n.GetText(Strings.M_31), bar, duration: 3));
    }

    // The last star lands, the picture comes to rest, what the museum has gained is seen, and nobody pauses.
    IEnumerator<Wait> End()
    {
        var latest = Stage.Now.Time + LongestRest;
        do yield return Wait.Frame;
        while (!IsInGame || attempt.Flying > 0 || (!Settled && Stage.Now.Time < latest) || ShowGain());
        ShowCompleteWindow(immediate: false);
    }

    // Who goes on before all is found sees it, too.
    IEnumerator<Wait> GoOn()
    {
        while (!IsInGame || ShowGain()) yield return Wait.Frame;
        ShowCompleteWindow(immediate: true);
    }

    void ForgetFinds()
    {
        passed?.Stop();
        end?.Stop();
        success?.Kill();
        maskObj.Clicked = null;
        EffectManager.I.Clear();
    }

    /// <summary>The stars that the player had before, or was last told of.</summary>
    protected int oldStarCount { get; set; }

    /// <param name="levelStr">The mode, the level, and how many are passed.</param>
    protected void ShowSuccessWindow(int stars, bool immediate, GameSuccessCallback actions, string levelStr, int itemNum)
    {
        // Who asked for it is sold nothing.
        ShowSuccessWindow(immediate, new(stars, oldStarCount, actions, levelStr, immediate ? null : AdjustLevelContext, null, itemNum, modeType, area_id)
        {
            gameType = GameType,
            currentLevelID = m_LevelData?.levelID ?? 0,
        });
        oldStarCount = Math.Max(stars, info.starCount);
    }

    protected void ShowSuccessWindow(bool immediate, GameSuccessContextData data)
    {
        IsInGame = isNextBtnClicked = false;
        maskObj.Active = true;
        (data.picture, data.skipped) = (LevelPicture, attempt.Skipped > 0);
        if (immediate)
        {
            Show();
            return;
        }
        success = After(SuccessDelay, Show);
        // Whoever still taps where he has searched has not asked for the window: it comes by itself all the same.
        maskObj.Clicked = () =>
        {
            success.Kill();
            success = After(0, Show);
        };

        void Show()
        {
            maskObj.Clicked = null;
            data.photo = TakePhoto(AllFound && !immediate);
            // Its stars stand where the last words of the level do.
            UICenterMasterManager.I.CloseWindow(WindowID_Tooltip);
            UICenterMasterManager.I.ShowWindow(WindowID_GameSuccessB, data, unasked: !immediate);
        }
    }

    /// <summary>The next button where the way on skips what is left.</summary>
    protected void GoOnOrSkip()
    {
        if (info.passLevel) end = Run(GoOn());
        else ShowSkipLevelWindow();
    }

    /// <summary>What is done in the level is to put a picture together.</summary>
    protected virtual bool InPieces => false;

    void ShowSkipLevelWindow()
    {
        IsInGame = false;
        var level = info;
        UICenterMasterManager.I.ShowWindow(WindowID_SkipLevel,
            new SkipLevelContextData(GetClipCountByStar(1), GetVideoADAdjust(), how => Skip(level, how), () => IsInGame = true, area_id) { Pieces = InPieces });
    }

    // A video may end when the player has left the level, or has passed it himself.
    void Skip(NormalLevelInfo level, int how)
    {
        if (UICenterMasterManager.I.IsShown(WindowID_SkipLevel)) IsInGame = true;
        if (level != info || level.passLevel) return;
        Pass(skipped: true);
        WriteInfo();
        if (!this.Alive())
        {
            LevelColumn.Refresh();
            return;
        }
        attempt.Skipped = how == 1 ? 3 : 4;
        maskObj.Active = true;
        end = Run(End());
    }
}
