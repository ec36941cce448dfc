namespace Peekarium;

/// <summary>A picture in which things are found, with a record of each level: the road from its card to the next one. Modes differ by what a find means.</summary>
public abstract class LevelGameWindow : BaseGameWindow
{
    protected const float EnterSeconds = 0.5f;
    const int LevelADScene = 35;

    /// <summary>Keeps every touch away while it is shown.</summary>
    protected readonly Blocker maskObj = new("mask");
    protected readonly LimitTimeAD limitTimeAD = new("LimitTimeAD");
    protected readonly TopBar top = new();

    /// <summary>The level's progress.</summary>
    protected NormalLevelInfo info { get; private set; } = new();
    protected float bannerHeight { get; private set; }
    /// <summary>The mode's first tutorial is to begin with the level.</summary>
    protected bool hastutorial { get; private set; }

    protected LevelGameWindow()
    {
        top.pauseButton.Clicked = PauseBtnOnClick;
        top.nextButton.Clicked = NextButtonOnclick;
    }

    // What differs from mode to mode.
    /// <summary>The mode in <see cref="ConfigurationManager.GetPasscfgForID"/>.</summary>
    protected virtual int PassRules => 0;
    /// <summary>The group of the level's bundle.</summary>
    protected abstract string Group { get; }
    /// <summary>The tutorials' done flag, and the tutorial itself.</summary>
    protected virtual (int Flag, int Index) Tutorial => (-1, 0);
    /// <summary>Who has found more than this is told how many it takes.</summary>
    protected virtual int HoldbackAfter => int.MaxValue;
    protected virtual int PassTask => 0;
    protected virtual int ThreeStarTask => 0;
    /// <summary>What offers of the level hold: 1 magnifiers, 2 scanners; 0 for a mode without offers.</summary>
    protected virtual int OfferType => 1;
    protected virtual int ItemNum => 1;
    protected abstract override NormalLevelInfo? Progress(string assetName);
    protected abstract void WriteInfo();
    protected abstract void UnlockNext();
    /// <summary>For the success window: the mode, the level, and how many are passed.</summary>
    protected abstract string LevelText { get; }
    /// <summary>Tokens for the first passing of some levels: before it is noted, and after the host knows.</summary>
    protected abstract (string? Before, string? After) Milestones { get; }
    /// <summary>The same for those who count players.</summary>
    protected virtual string? MilestoneEvent => null;
    /// <summary>Builds the level behind the loading window, and goes on with <see cref="Enter"/>.</summary>
    protected abstract void Load(LevelContextData level);

    protected int FoundCount => info.foundClips.Count;

    protected override void InitWindowOnAwake()
    {
        base.InitWindowOnAwake();
        On<MessageFlowEvent>(happened =>
        {
            if (happened.VideoName == MessageManager.RefreshPackageAcquired && m_LevelData is { } level) ConfigurationManager.I.WritePacakgeAcquired(Group, level.assetName);
        });
        On<ScreenResized>(_ => Adapt());
        RefreshPropsCount();
    }

    protected override void Adapt() => bannerHeight = PlatformUtils.GetBannerHeight();

    protected override void Initialize()
    {
        base.Initialize();
        CanShowLimitAD(ABTestCell_DecodeLeave3.ShowNewIncentiveVideo());
        IsInGame = false;
        maskObj.Active = false;
        SetNextButtonInteractable(false);
        if (OfferType > 0 && ABTest_008.ContainLimitTimeAD()) limitTimeAD.Init(OfferType, this);
    }

    // A level without a rule has the usual one, not that of the level before.
    protected override void SetPassLevelConfig()
    {
        var rule = m_LevelData is { } level ? ConfigurationManager.I.GetPasscfgForID(PassRules, level.assetName, 1) : null;
        if (rule is null) Debuger.LogWarning("未找到合适的过关条件配置");
        rule ??= new();
        (oneStarRemianCount, twoStarRemianCount, threeStarRemianCount) = (rule.oneValue, rule.twoValue, rule.threeValue);
    }

    protected override void LoadLevel()
    {
        if (m_LevelData is not { } level) return;
        hastutorial = SystemDefine.HasTutorial(Tutorial.Flag);
        if (hastutorial) CanShowLimitAD(false);
        info = Progress(level.assetName) ?? new();
        oldStarCount = info.starCount;
        if (level.restart) info.foundClips.Clear();
        Load(level);
    }

    /// <summary>The level is built: shows how far the player is.</summary>
    protected void ShowProgress(int goals)
    {
        maxClipCount = goals;
        top.process.Init(goals, oneStarRemianCount, twoStarRemianCount, threeStarRemianCount);
        SendAdjust(-3, 0);
        Refresh();
    }

    void Refresh()
    {
        SetStarImage(ComputeStarCount(FoundCount));
        top.process.RefreshShowing(FoundCount);
        SetNextButtonInteractable(GetInteractable());
    }

    protected void Enter()
    {
        if (bannerHeight > 0) ShowBanner();
        info.sendAdjust_enter = true;
        TextureManager.I.PerLoadNextLevelAsset(m_LevelData!.levelID, Group, m_LevelData.chapterID);
        maskObj.Active = true;
        SetNextButtonInteractable(GetInteractable());
        EnterAnimation(() =>
        {
            (IsInGame, maskObj.Active) = (true, false);
            PassIfDue();
            Entered();
            StartTutorial();
            if (FoundCount == maxClipCount) OfferRestart(top.pauseButton);
        });
    }

    /// <summary>The bars slide in and the picture comes to rest.</summary>
    protected virtual void EnterAnimation(Action then)
    {
        top.Y = topHeight;
        top.MoveYTo(0, EnterSeconds).Then(then);
    }

    protected virtual void Entered() { }
    protected virtual bool WantsTutorial => FoundCount == 0 && m_LevelData!.levelID == 1;

    void StartTutorial()
    {
        if (!hastutorial) return;
        hastutorial = false;
        SystemDefine.WriteTutorial(Tutorial.Flag);
        if (WantsTutorial) GameCenterController.I.GetTutorialWindow().ShowWindow(new TutorialContextData(Tutorial.Index, null, true));
    }

    public override void Step(float seconds)
    {
        base.Step(seconds);
        if (IsInGame) CheckTutorial5(null);
        if (OfferType > 0) StepOffers(limitTimeAD, seconds, hastutorial, scanners: OfferType == 2);
    }

    /// <summary>Notes a find at once: whoever leaves before its star has landed has found it all the same.</summary>
    protected void Keep(SpriteClip clip)
    {
        SendAdjust_FoundItem(clip.index);
        huaweiTimer = 0;
        AudioManager.I.PlaySound(AudioName.FindItem);
        EffectManager.I.PlayStarBoomParticle(clip.GetCenterWorldPosition());
        if (!info.foundClipsCache.Contains(clip.id))
        {
            info.foundClipsCache.Add(clip.id);
            TaskHelper.UpdateTaskProcess(TaskTarget.FindThings, "1");
        }
        info.foundClips.Add(clip.id);
        if (FoundCount == maxClipCount) maskObj.Active = true;
        if (ComputeStarCount(FoundCount) > 2 && info.starCount <= 2) TaskHelper.UpdateTaskProcess(ThreeStarTask, "");
        WriteInfo();
    }

    /// <summary>After a find.</summary>
    /// <param name="last">Every goal has its star.</param>
    protected void CheckComplete(bool last)
    {
        var stars = ComputeStarCount(FoundCount);
        if (FoundCount > HoldbackAfter && SystemDefine.HasTutorial(TutorialFlag.StarGoals))
        {
            SystemDefine.WriteTutorial(TutorialFlag.StarGoals);
            if (FoundCount < GetClipCountByStar(1)) ShowHoldbackTootip(top.nextButton);
        }
        PassIfDue();
        if (last) ShowCompleteWindow(stars, immediate: false);
        if (!isFirstLevel && (FoundCount == GetClipCountByStar(1) || FoundCount == GetClipCountByStar(2)))
            GameCenterController.I.ShowNativeAd(GameCenterController.NativeADID_1, LevelADScene, topHeight);
        Refresh();
    }

    // Also when the player comes back to a level that he left before he was told.
    void PassIfDue()
    {
        if (info.passLevel || FoundCount < GetClipCountByStar(1)) return;
        var (before, after) = Milestones;
        if (before is not null) AdjustHelper.SendToken(before);
        if (MilestoneEvent is { } reached) FirebaseTapper.FirebaseReport(reached);
        info.passLevel = true;
        if (PassTask > 0) TaskHelper.UpdateTaskProcess(PassTask, "1");
        KelboAgent.SendMessage(SystemDefine.SendPassedLevel, 0);
        if (after is not null) AdjustHelper.SendToken(after);
        UnlockNext();
        WriteInfo();
        TellPassed(top.nextButton, () => FoundCount < maxClipCount);
    }

    /// <summary>Keeps the stars if there are more than ever before.</summary>
    protected override void SetStarImage(int starCount)
    {
        if (starCount - info.starCount is > 0 and var gained)
        {
            TaskHelper.UpdateTaskProcess(TaskTarget.WinStars, $"{gained}");
            if (TurnTableHelper.TurnTableEventVaild()) TurnTableHelper.ChangeStarCount(gained, false);
            info.starCount = starCount;
        }
        WriteInfo();
    }

    public virtual bool GetInteractable() => info.starCount > 1 || FoundCount >= GetClipCountByStar(1);

    // It answers all the same.
    void SetNextButtonInteractable(bool active) => top.nextButton.Alpha = active ? 1 : 0.5f;

    protected virtual void NextButtonOnclick()
    {
        if (GetInteractable()) ShowCompleteWindow(ComputeStarCount(FoundCount), immediate: true);
        else ShowHoldbackTootip(top.nextButton);
    }

    protected void ShowCompleteWindow(int stars, bool immediate)
    {
        TaskHelper.UpdateTaskProcess();
        TaskTipManager.CanShowTip = TaskHelper.CanEnterNextTaskGroup = true;
        var actions = Actions(stars);
        actions.CloseAction += () =>
        {
            maskObj.Active = false;
            TopMenuRefreshShow();
        };
        ShowSuccessWindow(stars, info.starCount, immediate, actions, LevelText, ItemNum);
    }

    /// <summary>What the success window's buttons do.</summary>
    protected virtual GameSuccessCallback Actions(int stars) => SuccessActions(stars);

    protected override void Rest(float seconds) => maskObj.Active = true;

    /// <summary>Shows what helps in the level.</summary>
    protected virtual void TopMenuRefreshShow() { }

    /// <summary>Whether the button against ads is to be shown; asking counts as showing it.</summary>
    protected static bool OffersNoAds()
    {
        if (!ABTest_009.ContainTakeoutAD() || Store.Has("takeout")) return false;
        FirebaseTapper.SendTakeoutADBtnTapper(new() { result = 1, button = 2 });
        return true;
    }

    protected void TakeoutADBtnOnClick()
    {
        FirebaseTapper.SendTakeoutADBtnTapper(new() { result = 2, button = 2 });
        UICenterMasterManager.I.ShowWindow(WindowID_TakeoutADWindow, new TakeoutADWContextData(null, TopMenuRefreshShow, bannerHeight));
    }

    protected override void RealEnterNextLevel()
    {
        HideLevelAD();
        limitTimeAD.Hide();
        base.RealEnterNextLevel();
    }

    protected override void RealRestartLevel()
    {
        HideLevelAD();
        base.RealRestartLevel();
    }

    public override Node PauseButton => top.pauseButton;
    public override bool HoldsBack => maskObj.Active;
    protected override bool ShownOnce => !onEnterNextLevel;

    protected override void BeforeHide()
    {
        if (GlassToolUsed) CloseGlassToolView();
        base.BeforeHide();
    }

    /// <summary>Whether this goal was found in this attempt.</summary>
    public bool Tutor_ClickTargetItem(int id) => info.foundClips.Contains(id);
}
