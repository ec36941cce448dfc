namespace Peekarium;

/// <summary>The endless mode: a long cloth full of stickers. Tasks below say what to look for; the clock above never rests.</summary>
public sealed partial class InfiniteGameWindow : TimedGameWindow, IClick
{
    const float lower = 230, WindowDelay = 0.6f;
    const string Bundle = "publicspriteslice.kelbo3d";

    readonly Node MainContainer, TopContainer;
    readonly KWScrollRect mainImage;
    readonly Label processLevelText, scoreText;
    readonly CountBadge remainSize;
    readonly PropButton timerTool, glassTool;
    readonly TaskCard[] taskCards = [new("type_1", "Text"), new("type_2", "Text")];
    readonly Board bar, itemShowing;
    readonly StartTipsWindow StartTips = new();

    /// <summary>The lesson has taken over the taps.</summary>
    public bool onTutorial { get; set; }

    public InfiniteGameWindow() : base(new Clock("information", "time") { Anchor = new(0.5f, 1), Y = -82 })
    {
        Children =
        [
            new Backdrop(new MatSurface(Palette.Purple)),
            MainContainer = new Node("MainContainer")
            {
                Children =
                [
                    mainImage = new KWScrollRect("mainImage")
                    {
                        Horizontal = true, Vertical = false, Pivot = new(0, 0.5f), Anchor = new(0, 0.5f),
                        beginDragAction = StartShakeItems, endDragAction = StopShakeItems,
                    },
                ],
            },
            .. Overlays,
            bar = new Board("bar", Palette.Teal, topHeight, above: true),
            TopContainer = new Node("TopContainer")
            {
                Pivot = new(0.5f, 1), AnchorMin = new(0, 1), AnchorMax = Vector2.One, SizeDelta = new(0, topHeight),
                Children =
                [
                    new IconButton("pauseButton", "pause") { Anchor = new(0, 1), AnchoredPosition = new(86, -82), Clicked = PauseBtnOnClick },
                    clock,
                    new Pill("scorePanel", 300, 76) { Anchor = Vector2.One, AnchoredPosition = new(-176, -82), Children = [scoreText = new Heading("Text", fontSize: 40) { Size = new(270, 60) }] },
                    new Pill("processLevel", 190, 84)
                    {
                        Anchor = new(0, 0), AnchoredPosition = new(148, 78),
                        Children = [new Image("icon", "tab-endless") { Size = new(116), X = -52 }, processLevelText = new Heading("Text", fontSize: 56) { Size = new(80, 70), X = 44 }],
                    },
                    timerTool = new PropButton("timerTool", "timer") { Anchor = new(0.5f, 0), AnchoredPosition = new(-127, 78), Clicked = TimerToolOnClick },
                    glassTool = new PropButton("glassTool", "Sprites/Atlas/PropIconAtlas/magnifier") { Anchor = new(0.5f, 0), AnchoredPosition = new(127, 78), Clicked = () => GlassToolOnClick(-1, false) },
                ],
            },
            itemShowing = new Board("itemShowing", Palette.Brown, lower)
            {
                Children =
                [
                    new Image("tasks", "tasks") { Size = new(136), X = -460 },
                    remainSize = new CountBadge("remainSize") { Anchor = new(0.5f, 0.5f), AnchoredPosition = new(-408, -46) },
                    .. taskCards,
                ],
            },
            StartTips.Shade,
            StartTips,
        ];
    }

    public override int GameType => 5;
    public override bool? TakesWidth => true;
    public override string AdjustLevelContext => "infinite-0";
    public override string ModeName => "Infinite";

    protected override void RefreshPropsCount() => (glassTool.Count, timerTool.Count) = (PropsHelper.GetProp_Glass(), PropsHelper.GetProp_Timer());

    // Whoever comes for the first time is taught before he leaves.
    public override bool HoldsBack => SystemDefine.HasTutorial(TutorialFlag.Endless);

    protected override void OpenLevel()
    {
        hastutorial = SystemDefine.HasTutorial(TutorialFlag.Endless);
        currentLevelIndex = 0;
        m_LevelData ??= new();
        processLevelText.Text = $"{currentLevelIndex + 1}";
        Adapt();
        SetSpriteRefreshConfig();
        Initialize();
        SendGameState(0, 0, AdjustLevelContext);
        StartLoadImage();
    }

    // A strip that was packed for another screen is shown smaller or larger.
    protected override void Adapt()
    {
        base.Adapt();
        var beside = Math.Max(0, (Stage!.Screen.X - StripLength) / 2);
        MainContainer.Stretch(beside, lower + bannerHeight, beside, topHeight);
        itemShowing.Height = lower + bannerHeight;
        foreach (var part in itemShowing.Children) part.Y = part == remainSize ? bannerHeight / 2 - 46 : bannerHeight / 2;
        if (mainImage.Height > 0) mainImage.Scale = new(MainContainer.Height / mainImage.Height);
        // What is pointed at is the only thing that can be touched.
        if (targetGlassItem.Alive()) MoveSpawnItemToCenter(targetGlassItem, static () => { });
    }

    protected override void Initialize()
    {
        base.Initialize();
        onTutorial = false;
        _groupIndex = 1;
        refreshKeyCache.Clear();
        (currentScore, task_1, task_2) = (0, null, null);
        AddScore(0);
        StartTips.Hide();
        ClearStrip();
        mainImage.X = 0;
        RefreshLevelData();
    }

    /// <summary>The level stands: the player is taught, or the countdown runs.</summary>
    void Begin()
    {
        ShowBanner();
        Flag.Set("infinite_enter_2");
        var taught = !SystemDefine.HasTutorial(TutorialFlag.Endless);
        EnterAnimation(() =>
        {
            if (taught) return;
            SystemDefine.WriteTutorial(TutorialFlag.Endless);
            Teach(Lesson.Endless, EndTutorial);
        });
        RefreshSingleItemScore();
        if (taught) ShowStartTip(0, 0, true, () => IsInGame = true);
    }

    // What was found last may have brought the next tasks: then the clock waits until they are read.
    void EndTutorial()
    {
        onTutorial = false;
        if (!StartTips.Active) IsInGame = true;
    }

    protected override void EnterAnimation(Action then)
    {
        (TopContainer.Y, bar.Y, itemShowing.Y) = (topHeight, topHeight, -itemShowing.Height);
        for (var i = 0; i < spawnItems.Count; i++)
            if (spawnItems[i].IsValid) spawnItems[i].ScaleAnimation(0.2f + 0.002f * i);
        TopContainer.MoveYTo(0, EnterSeconds);
        bar.MoveYTo(0, EnterSeconds);
        itemShowing.MoveYTo(0, EnterSeconds).Then(then);
    }

    void ShowStartTip(float startTime, float delay, bool countdown, Action done)
    {
        StartTips.Show(I18n.GetText(Strings.JustFindit), task_1, task_2, startTime, delay, countdown, done);
        ZQReportHelper.PublicContentReport(area_id, $"{currentLevelIndex + 1}-{currentGrounpIndex}", currentLevelIndex + 1);
    }

    /// <summary>A tap on a sticker.</summary>
    public void PointerClick(Pointer p)
    {
        if (p.Pressed is SpawnItem { IsValid: true } item && (IsInGame || (onTutorial && item == targetGlassItem))) CheckClickHandle(item, p.Position);
    }

    /// <summary>Who leaves is shown how far he came, and can still go on.</summary>
    public override void LeaveOn()
    {
        LoseTime(MaxTime);
        ShowGameOverWindow(true);
    }

    public Node Tutor_GetTargetTypePos => taskCards[0];
    public Node Tutor_GetRemainSizeTextPos => remainSize;
    public Node Tutor_GetTimerPos => clock;

    public Node Tutor_GetStrip => MainContainer;

    /// <summary>Pulls the strip a way and back, if more lies on it than is in sight.</summary>
    public bool Tutor_Move(float way, float duration)
    {
        if (mainImage.Width * mainImage.Scale.X <= MainContainer.Width) return false;
        mainImage.MoveXTo(-way, duration).Delay(duration / 2).Loop(2, Loop.BackAndForth);
        return true;
    }
}
