/*
 * Runs a level that is either a puzzle or a search in the same poster. LoadLevel reads the
 * player's record into listed and info and starts the loading; LoadLevelAsset then receives the
 * sprites and picks the phase, which puzzleOrHideSwitch holds for the star limits and the count of
 * what is found. Passing or skipping marks the level in info and unlocks the next through listed,
 * so both need LoadLevel to have run with a level.
 */
namespace Peekarium;

/// <summary>A poster in pieces: its faint ghost on the board, the pieces in a tray below. Some posters are searched, whole or once they are whole.</summary>
public sealed partial class UIClassicPuzzleGameWindow : BaseGameWindow
{
    const string finishPuzzle = "FinishPuzzle_", oldStarCountKey = "ClassicPuzzle_OldStarCountKey";

    readonly TopBar TopContainer;
    readonly Blocker m_Mask = new("m_Mask") { Active = false };

    ListedLevel? listed;
    /// <summary>
    /// Begins as a fresh record, so that what reads it before LoadLevel meets no null.
    /// </summary>
    SceneLevelInfo info = new DecodeLevelInfo();
    Dictionary<string, Sprite> spriteDic = [];
    LevelTextureConfig? findHideConfig;

    /// <summary>The poster is searched, not put together.</summary>
    bool puzzleOrHideSwitch;

    public UIClassicPuzzleGameWindow()
    {
        Image tray;
        Children =
        [
            new Backdrop(new WallSurface()),
            m_PuzzleMode = new Node("m_PuzzleMode")
            {
                Children =
                [
                    new Image("frame") { Surface = new CardSurface(Palette.White), Size = frame },
                    m_PuzzleMainTexture = new PuzzleGround("m_PuzzleMainTexture") { Size = poster },
                    m_SeatPoint = new Node("m_SeatPoint") { Size = poster },
                ],
            },
            new Board("bar", Palette.Teal, topHeight, above: true),
            TopContainer = new TopBar(),
            BottomContainer = new Board("BottomContainer", Palette.Brown, Tray)
            {
                Children =
                [
                    tray = new Image("tray") { Surface = new WellSurface(Palette.Cream) },
                    ScrollRect = new ScrollView("ScrollRect")
                    {
                        AnchorMin = Vector2.Zero, AnchorMax = Vector2.One, Vertical = false, Horizontal = true,
                        Content = m_Content = new Node("m_Content") { Anchor = new(0, 0.5f), Pivot = new(0, 0.5f), Size = new(0, Tray) },
                    },
                ],
            },
            m_DragPoint, m_Mask,
        ];
        tray.Stretch(-40, 26, -40, 30);
        shadow = m_DragPoint.Add(new Image("shadow") { Tint = Color.Black.Fade(0.3f), Active = false });
        TopContainer.pauseButton.Clicked = PauseBtnOnClick;
        TopContainer.nextButton.Clicked = NextButtonOnclick;
    }

    public override int GameType => 10;
    public override string ModeName => "ClassicPuzzle";
    /// <summary>
    /// Without a level this gives classicpuzzle-0-0 rather than failing.
    /// </summary>
    public override string AdjustLevelContext => $"classicpuzzle-{m_LevelData?.chapterID ?? 0}-{m_LevelData?.levelID ?? 0}";

    /// <summary>
    /// One mark for each asset name: 1 lets the search follow, and a restart sets it back to 0. It
    /// needs a level, as m_LevelData is read unchecked.
    /// </summary>
    string FinishKey => finishPuzzle + m_LevelData!.assetName;
    static bool SearchFollows => ABTest_016.ContainClassPuzzleMode2();

    protected override void InitWindowOnAwake()
    {
        base.InitWindowOnAwake();
        On<ScreenResized>(_ => Adapt());
        On<MessageFlowEvent>(happened =>
        {
            if (happened.VideoName == MessageManager.RefreshPackageAcquired && m_LevelData is { } level) ConfigurationManager.I.WritePacakgeAcquired(ResourcesUtils.GroupType_ClassicPuzzle, level.assetName);
        });
    }

    protected override void Adapt() => AdaptPuzzle(PlatformUtils.GetBannerHeight());

    /// <summary>
    /// The shadow may be active only while onDragItem is set, since its position is read without a
    /// check.
    /// </summary>
    public override void Step(float seconds)
    {
        base.Step(seconds);
        // What is in the hand is nearer than all else, and throws a long shadow.
        if (shadow.Active) shadow.AnchoredPosition = onDragItem!.AnchoredPosition + new Vector2(14, -46);
    }

    /// <summary>
    /// The phase goes back to the puzzle here and is chosen anew once the assets of the level have
    /// come.
    /// </summary>
    protected override void Initialize()
    {
        base.Initialize();
        IsInGame = m_Mask.Active = puzzleOrHideSwitch = false;
    }

    /// <summary>
    /// The limits hang on the phase, so they are right only after LoadLevelAsset has chosen it. A
    /// search has three different limits, while a puzzle has 0 for all of them.
    /// </summary>
    protected override void SetPassLevelConfig() => (oneStarRemianCount, twoStarRemianCount, threeStarRemianCount) = puzzleOrHideSwitch ? (4, 2, 0) : (0, 0, 0);

    protected override void LoadLevel()
    {
        if (m_LevelData is not { } level) return;
        // The record has to be there before the loading starts, because LoadLevelAsset reads and
        // clears parts of info.
        info = (listed = new(level)).info;
        oldStarCount = Store.GetInt(oldStarCountKey);
        StartLoading(TextureManager.I.GetLevelAsset_ClassicPuzzle(level.assetName, LoadLevelAsset), 10, () =>
        {
            if (PlatformUtils.GetBannerHeight() > 0) ShowBanner();
            IsInGame = true;
        });
        // This needs only info and the level, not the sprites, so it doesn't have to wait for the
        // loading.
        CheckNextButton();
    }

    void LoadLevelAsset(Dictionary<string, Sprite>? dic, LevelTextureConfig? config)
    {
        (spriteDic, findHideConfig) = (dic ?? [], config);
        // A restart has to wipe the mark before the phase is chosen below. With the mark still at
        // 1, a poster whose search may follow would open as a search again instead of in pieces.
        if (m_LevelData!.restart)
        {
            info.foundClips.Clear();
            Store.SetInt(FinishKey, 0);
        }
        // Game type 2 is searched whatever the mark says. Other types are searched only if the
        // test allows it and the puzzle was finished before.
        puzzleOrHideSwitch = info.gameType == 2 || (SearchFollows && Store.GetInt(FinishKey) == 1);
        var whole = spriteDic.ContainsKey("maintexture");
        // Only a poster with a maintexture sprite can be put together, so one without it comes
        // here even in the puzzle phase, and BuildLevel then gets false. A search gets true only
        // if its config has come as well.
        if (!whole || puzzleOrHideSwitch) BuildLevel(whole && findHideConfig is not null, () => LoadFindHide(false));
        else Run(LoadClassicPuzzle());
    }

    // Who has never passed a level has to play it.
    void CheckNextButton() => TopContainer.nextButton.Off = !IsFestival && m_LevelData is { levelID: 1 } && !info.passLevel;

    /// <summary>Those of the phase that is played.</summary>
    int FoundNum => puzzleOrHideSwitch ? info.foundClips.Count : FoundItemNum();

    void UnlockNext()
    {
        info.passLevel = true;
        listed!.UnlockNext();
        if (!IsFestival) CheckAdjustCode();
    }

    /// <summary>
    /// Only the levels listed have a token: level 5 sends adjust_decode5. The check of the length
    /// keeps an empty token from being sent.
    /// </summary>
    void CheckAdjustCode()
    {
        var token = m_LevelData!.levelID switch
        {
            1 => SystemDefine.adjust_decode1,
            5 => SystemDefine.adjust_decode5,
            10 => SystemDefine.adjust_decode10,
            15 => SystemDefine.adjust_decode15,
            _ => "",
        };
        if (token.Length > 0) AdjustHelper.SendToken(token);
    }

    void ShowCompleteWindow(int stars, bool immediate)
    {
        var actions = ListedActions(stars);
        // Added to the actions that ListedActions has made, so those still run when the window
        // closes.
        actions.CloseAction += () => m_Mask.Active = false;
        ShowSuccessWindow(stars, info.starCount, immediate, actions, $"21-{m_LevelData!.levelID}-{ConfigurationManager.I.GetMaxLevel_Decode(onlyUnlock: false)}", 1);
    }

    /// <summary>
    /// A passed level shows its result at once, with stars for what is found in the present phase;
    /// any other offers the skip.
    /// </summary>
    void NextButtonOnclick()
    {
        if (info.passLevel) ShowCompleteWindow(ComputeStarCount(FoundNum), immediate: true);
        else ShowSkipLevelWindow(Skip);
    }

    /// <summary>
    /// Marks and unlocks by itself instead of through UnlockNext, so a skipped level sends no
    /// adjust token.
    /// </summary>
    void Skip(int how)
    {
        KelboAgent.SendMessage(SystemDefine.SendPassedLevel, 0);
        info.passLevel = true;
        listed!.UnlockNext();
        ShowCompleteWindow(ComputeStarCount(info.foundClips.Count), immediate: false);
        ZQReportHelper.LevelPassedReport(2, ZQPasslevelSaveKey);
        // Has to come after passLevel is set: on level 1 the button stays off until then.
        CheckNextButton();
    }

    protected override void RealEnterNextLevel()
    {
        AudioManager.I.StopAllSound();
        listed!.OpenNext(this);
    }

    // On the way to the next level the window stays.
    protected override bool ShownOnce => !onEnterNextLevel;

    protected override void BeforeHide()
    {
        CloseGlassToolView();
        base.BeforeHide();
    }
}
