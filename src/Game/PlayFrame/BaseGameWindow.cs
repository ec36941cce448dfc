namespace Peekarium;

/// <summary>The base of every window in which a level is played: its level, the state of the attempt, the star rule, pause and the back key.</summary>
public abstract partial class BaseGameWindow : UIWindowBase, IStep
{
    /// <summary>The height of the bar below the picture.</summary>
    protected const float bottomHeight = 230;
    protected const float huaweiInterval = 30;

    /// <summary>So long the bars take to slide in.</summary>
    protected const float EnterSeconds = 0.5f;

    protected virtual GameMode Mode => GameMode.None;
    public virtual int GameType => Mode.GameType;
    /// <summary>What reports call the level.</summary>
    public abstract string AdjustLevelContext { get; }
    public virtual string ModeName => Mode.Group;

    public LevelContextData? m_LevelData { get; protected set; }
    public ZQ_AREA_ID area_id { get; private set; }
    /// <summary>0 for ordinary levels, 11 and 12 for those of a festival.</summary>
    public int modeType { get; set; }
    protected bool IsFestival => m_LevelData is { IsFestival: true };

    /// <summary>The level can be played: neither loading nor paused nor over.</summary>
    public bool IsInGame { get; set; }
    protected Attempt attempt { get => field ??= new(); private set; }
    /// <summary>The play clock, pauses counted.</summary>
    public float duration => attempt.Seconds;

    /// <summary>Keeps every touch and the back key away while it is shown.</summary>
    protected readonly Blocker maskObj = new("mask") { Active = false };

    protected float topHeight = 162;
    /// <summary>Where the picture rests.</summary>
    protected Vector2 originPos;

    /// <summary>The goals of the level, and how many of them may stay unfound for each number of stars.</summary>
    public int maxClipCount, oneStarRemianCount, twoStarRemianCount, threeStarRemianCount;
    public int currentStarCount => attempt.Stars;

    /// <summary>The player's very first level.</summary>
    protected bool isFirstLevel;
    /// <summary>The clock of the reward that a window forces on the player, and that of the one with a time limit.</summary>
    protected float huaweiTimer, limitADTimer;
    public bool canShowLimitAD { get; private set; }
    protected string ZQPasslevelSaveKey { get; private set; } = "";

    protected BaseGameWindow()
    {
        (windowData.forceClearNavigation, windowData.showMode) = (true, UIWindowShowMode.HideOtherWindow);
        PageType = 1;
    }

    protected override void InitWindowOnAwake()
    {
        KelboAgent.SendMessage(SystemDefine.GetADInterval, 0);
        needCheck = SystemDefine.HasTutorial(TutorialFlag.Magnifier);
        returnPreLogic = ReturnLogic;
        RefreshPropsCount();
        On<PropChangeEvent>(_ => RefreshPropsCount());
        On<ScreenResized>(_ =>
        {
            Adapt();
            // What it shows has another size now.
            if (GlassToolUsed && targetGlassItem.Alive()) Spotlight(targetGlassItem);
        });
    }

    protected override void OnEnable() => GameCenterController.I.InGameWindow = this;

    protected override void OnDisable()
    {
        if (GameCenterController.I.InGameWindow == this) GameCenterController.I.InGameWindow = null;
    }

    /// <summary>Opens a level. Without a record, as when it comes back from behind another window, it is the same one again.</summary>
    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        ProfitManager.I.Unload();
        GameCenterController.I.AddADStep();
        if (contextData is LevelContextData level) m_LevelData = level;
        else m_LevelData?.restart = false;
        TakeLevel();
        base.ShowWindow(contextData);
        ZQReportHelper.LevelStartReport();
        ZQPasslevelSaveKey = string.IsNullOrEmpty(m_LevelData?.assetName) ? $"{GameType}" : $"{GameType}_{m_LevelData.assetName.Head()}";
        huaweiTimer = 0;
        maskObj.Active = false;
        OpenLevel();
    }

    void TakeLevel()
    {
        SystemDefine.CurrentGameType = GameType;
        if (m_LevelData is { } level)
        {
            (SystemDefine.CurrentChapterID, SystemDefine.CurrentLevelID) = (level.chapterID, level.levelID);
            modeType = level.modeType;
        }
        area_id = ZQReportHelper.GetAreaIDByModeType(modeType, GameType);
        ZQReportHelper.PublicContentReport(area_id, m_LevelData?.assetName, LevelPosition);
    }

    /// <summary>The level's number in its list.</summary>
    int LevelPosition => m_LevelData switch
    {
        null => -1,
        var level when GameType == 2 => ConfigurationManager.I.GetFindHidePosition(level.chapterID, level.levelID),
        var level => level.levelID,
    };

    /// <summary>After the reports of the opening: lays the window out, begins the attempt and loads the level.</summary>
    protected virtual void OpenLevel()
    {
        Adapt();
        Initialize();
        SetPassLevelConfig();
        LoadLevel();
        SendGameState(0, 0, StartText);
    }

    /// <summary>What the host is told when the level opens.</summary>
    protected virtual string StartText => AdjustLevelContext;

    /// <summary>The height of the host's banner below the level.</summary>
    protected float bannerHeight { get; private set; }

    /// <summary>Fits the window to the banner and the screen.</summary>
    protected virtual void Adapt() => bannerHeight = PlatformUtils.GetBannerHeight();
    /// <summary>Sets the counts of the star rule.</summary>
    protected virtual void SetPassLevelConfig() { }

    /// <summary>Those of the mode's table. A level without a rule has the usual one, not that of the level before.</summary>
    protected void TakeRule(int chapterID)
    {
        var rule = m_LevelData is { } level ? ConfigurationManager.I.GetPasscfgForID(Mode.PassRules, level.assetName, chapterID) : null;
        if (rule is null) Debuger.LogWarning("未找到合适的过关条件配置");
        rule ??= new();
        (oneStarRemianCount, twoStarRemianCount, threeStarRemianCount) = (rule.oneValue, rule.twoValue, rule.threeValue);
    }

    /// <summary>Takes the level's progress record and starts to load it.</summary>
    protected virtual void LoadLevel() { }

    /// <summary>Begins a new attempt.</summary>
    protected virtual void Initialize()
    {
        ForgetLoading();
        // What they point at goes with the attempt before.
        GameCenterController.I.tutorialWindow?.HideWindow();
        if (GlassToolUsed) CloseGlassToolView();
        ForgetFinds();
        TextureManager.I.DestroyTextures();
        TaskTipManager.CanShowTip = TaskHelper.CanEnterNextTaskGroup = false;
        attempt = new();
        limitADTimer = 0;
        showedCommentWindow = skipIncentiveAD = false;
        canShowLimitAD = true;
    }

    public virtual void Step(float seconds) => attempt.Seconds += seconds;

    // On the way to the next level the window stays.
    protected override bool ShownOnce => !onEnterNextLevel;

    protected override void BeforeHide()
    {
        if (GlassToolUsed) CloseGlassToolView();
        AudioManager.I.StopSound(AudioName.RedTime);
        HideBanner();
        UnLoadABAsset();
    }

    protected static void UnLoadABAsset()
    {
        ResourcesUtils.ClearAssetDic();
        AudioManager.I.UnloadABAudioClip();
        EffectManager.I.Clear();
    }

    /// <summary>The finds that so many stars take; one star takes at least one.</summary>
    public int GetClipCountByStar(int starCount) => starCount switch
    {
        1 => Math.Max(maxClipCount - oneStarRemianCount, 1),
        2 => Math.Max(maxClipCount - twoStarRemianCount, 0),
        _ => Math.Max(maxClipCount - threeStarRemianCount, 0),
    };

    public int ComputeStarCount(int clipCount)
    {
        var stars = 3;
        while (stars > 0 && clipCount < GetClipCountByStar(stars)) stars--;
        return attempt.Stars = stars;
    }

    /// <summary>Says at the next button how many finds it takes.</summary>
    protected void ShowHoldbackTootip(Node nextBtn) => UICenterMasterManager.I.ShowWindow(WindowID_Tooltip,
        new TooltipContextData(I18n.GetFormattedText(Strings.M_29, GetClipCountByStar(1)), nextBtn, type: 1, duration: 2));

    /// <summary>Who comes back to a level without anything left to find wants to play it again.</summary>
    protected static void OfferRestart(Node pauseButton) =>
        UICenterMasterManager.I.ShowWindow(WindowID_Tooltip, new TooltipContextData(I18n.GetText(Strings.Restart), pauseButton, type: 1, duration: 3));

    /// <summary>Can be pressed in the middle of a lesson, too.</summary>
    public virtual Node? PauseButton => null;

    public override bool HoldsBack => maskObj.Active;

    /// <summary>Whether the pause window offers to begin anew.</summary>
    protected virtual bool CanRestart => true;

    public virtual void PauseBtnOnClick()
    {
        IsInGame = false;
        SendGameState(2, 0, AdjustLevelContext);
        UICenterMasterManager.I.ShowWindow(WindowID_Pause, new PauseContextData(PauseCallback, CanRestart ? RestartLevel : null, LeaveOn));
    }

    public virtual void PauseCallback()
    {
        IsInGame = true;
        SendGameState(3, 0, AdjustLevelContext);
    }

    public virtual void ADCallback() => IsInGame = true;

    /// <summary>As a press of the pause button; nothing when no level is in play.</summary>
    public void Pause()
    {
        if (!IsInGame) return;
        PauseBtnOnClick();
        UICenterMasterManager.I.GetGameWindow(WindowID_Pause)?.SeenFirst();
    }

    /// <summary>The back key pauses; it never closes a play window.</summary>
    protected bool ReturnLogic()
    {
        if (!UICenterMasterManager.I.IsShown(WindowID_Pause)) PauseBtnOnClick();
        return true;
    }

    public void CanShowLimitAD(bool canShow) => canShowLimitAD = canShow;

    protected void ShowBanner()
    {
        if (bannerHeight > 0) KelboAgent.ShowBanner("101");
    }

    protected static void HideBanner() => KelboAgent.SendMessage(SystemDefine.HideBanner, 101);
}
