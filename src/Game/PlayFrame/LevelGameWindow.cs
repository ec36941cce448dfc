namespace Peekarium;

/// <summary>A picture in which things are found, with a record of each level: the road from its card to the next one. Modes differ by what a find means.</summary>
public abstract class LevelGameWindow : BaseGameWindow
{
    protected readonly LimitTimeAD limitTimeAD = new("LimitTimeAD");
    protected readonly TopBar top = new();

    NormalLevelInfo progress = new();

    protected override NormalLevelInfo info => progress;

    protected LevelGameWindow()
    {
        top.pauseButton.Clicked = PauseBtnOnClick;
        top.nextButton.Clicked = NextButtonOnclick;
    }

    // What differs from mode to mode.
    protected abstract override GameMode Mode { get; }
    protected override (NormalLevelConfig? Row, string Group) LevelPicture => (Mode.Row(m_LevelData!.chapterID, m_LevelData.levelID), Mode.Group);
    /// <summary>The tutorials' done flag, and the tutorial itself.</summary>
    protected virtual (int Flag, int Index) Tutorial => (-1, 0);
    protected virtual int PassTask => 0;
    protected virtual int ThreeStarTask => 0;
    /// <summary>What offers of the level hold: 1 magnifiers, 2 scanners; 0 for a mode without offers.</summary>
    protected virtual int OfferType => 1;
    protected virtual int ItemNum => 1;
    /// <summary>For the success window: the mode, the level, and how many are passed.</summary>
    protected abstract string LevelText { get; }
    /// <summary>Tokens for the first passing of some levels: before it is noted, and after the host knows.</summary>
    protected abstract (string? Before, string? After) Milestones { get; }
    /// <summary>The same for those who count players.</summary>
    protected virtual string? MilestoneEvent => null;
    /// <summary>Builds the level behind the loading window, and goes on with <see cref="Enter"/>.</summary>
    protected abstract void Load(LevelContextData level);

    protected override void Initialize()
    {
        base.Initialize();
        CanShowLimitAD(ABTestCell_DecodeLeave3.ShowNewIncentiveVideo());
        IsInGame = false;
        SetNextButtonInteractable(false);
        if (OfferType > 0 && ABTest_008.ContainLimitTimeAD()) limitTimeAD.Init(OfferType, this);
    }

    protected override void SetPassLevelConfig() => TakeRule(chapterID: 1);

    protected override void LoadLevel()
    {
        if (m_LevelData is not { } level) return;
        hastutorial = SystemDefine.HasTutorial(Tutorial.Flag);
        if (hastutorial) CanShowLimitAD(false);
        progress = Progress(level.assetName) ?? new();
        TakeProgress();
        Load(level);
    }

    protected override void ShowProgress()
    {
        base.ShowProgress();
        SetNextButtonInteractable(GetInteractable());
    }

    protected override void EnterAnimation(Action then)
    {
        top.Y = topHeight;
        top.MoveYTo(0, EnterSeconds).Then(then);
    }

    protected virtual bool WantsTutorial => FoundCount == 0 && m_LevelData!.levelID == 1;

    protected override void Entered()
    {
        if (!hastutorial) return;
        hastutorial = false;
        SystemDefine.WriteTutorial(Tutorial.Flag);
        if (WantsTutorial) Teach(Tutorial.Index);
    }

    public override void Step(float seconds)
    {
        base.Step(seconds);
        if (IsInGame) CheckTutorial5(null);
        if (OfferType > 0) StepOffers(limitTimeAD, seconds, scanners: OfferType == 2);
    }

    protected override void TellStars(int stars, int gained)
    {
        if (stars > 2) TaskHelper.UpdateTaskProcess(ThreeStarTask, "");
        base.TellStars(stars, gained);
    }

    protected override void TellPass(bool skipped)
    {
        var (before, after) = skipped ? default : Milestones;
        if (before is not null) AdjustHelper.SendToken(before);
        if (!skipped && MilestoneEvent is { } reached) FirebaseTapper.FirebaseReport(reached);
        if (!skipped && PassTask > 0) TaskHelper.UpdateTaskProcess(PassTask, "1");
        base.TellPass(skipped);
        if (after is not null) AdjustHelper.SendToken(after);
    }

    public virtual bool GetInteractable() => info.starCount > 1 || FoundCount >= GetClipCountByStar(1);

    // It answers all the same.
    void SetNextButtonInteractable(bool active) => top.nextButton.Alpha = active ? 1 : 0.5f;

    protected virtual void NextButtonOnclick()
    {
        if (GetInteractable()) ShowCompleteWindow(immediate: true);
        else ShowHoldbackTootip(top.nextButton);
    }

    protected override void ShowCompleteWindow(bool immediate)
    {
        TaskHelper.UpdateTaskProcess();
        TaskTipManager.CanShowTip = TaskHelper.CanEnterNextTaskGroup = true;
        var stars = ComputeStarCount(FoundCount);
        var actions = Actions(stars);
        actions.CloseAction += TopMenuRefreshShow;
        ShowSuccessWindow(stars, immediate, actions, LevelText, ItemNum);
    }

    /// <summary>What the success window's buttons do.</summary>
    protected virtual GameSuccessCallback Actions(int stars) => SuccessActions(stars);

    /// <summary>Shows what helps in the level.</summary>
    protected virtual void TopMenuRefreshShow() { }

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
    protected override Node NextButton => top.nextButton;
    protected override ProcessOverlay Process => top.process;
    protected override bool HasLevelAD => true;

    /// <summary>Whether this goal was found in this attempt.</summary>
    public bool Tutor_ClickTargetItem(int id) => info.foundClips.Contains(id);
}
