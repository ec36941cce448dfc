namespace Peekarium;

/// <summary>A poster in pieces: its faint ghost on the board, the pieces in a tray below. Some posters are searched, whole or once they are whole.</summary>
public sealed partial class UIClassicPuzzleGameWindow : SearchWindow
{
    const string finishPuzzle = "FinishPuzzle_", oldStarCountKey = "ClassicPuzzle_OldStarCountKey";

    ListedLevel? listed;
    Dictionary<string, Sprite> spriteDic = [];
    LevelTextureConfig? findHideConfig;

    /// <summary>The poster is searched, not put together.</summary>
    bool puzzleOrHideSwitch;

    public UIClassicPuzzleGameWindow() : base("m_Root")
    {
        BottomContainer = Add(new Node("BottomContainer")
        {
            Children =
            [
                strip = new Image("strip") { Surface = new StripSurface(Palette.Brown) },
                tray = new Image("tray") { Surface = new WellSurface(Palette.Cream) },
                ScrollRect = new ScrollView("ScrollRect")
                {
                    Content = m_Content = new Node("m_Content") { Anchor = new(0, 1), Pivot = new(0, 1) },
                },
            ],
        });
        strip.Stretch();
        ScrollRect.Stretch();
        m_PuzzleMode = Add(new Node("m_PuzzleMode")
        {
            Children =
            [
                new Image("frame") { Surface = new CardSurface(Palette.White), Size = frame },
                m_PuzzleMainTexture = new PuzzleGround("m_PuzzleMainTexture") { Size = poster },
                m_SeatPoint = new Node("m_SeatPoint") { Size = poster },
                whole = new Image("whole") { Size = poster, Active = false },
                m_DragPoint = new Node("m_DragPoint") { Children = [shadow = new Image("shadow") { Tint = Color.Black.Fade(0.3f), Active = false }] },
            ],
        });
        maskObj.ToFront();
    }

    protected override GameMode Mode => GameMode.ClassicPuzzle;
    public override string AdjustLevelContext => $"classicpuzzle-{m_LevelData?.chapterID ?? 0}-{m_LevelData?.levelID ?? 0}";
    protected override int OfferType => 0;
    protected override bool HasLevelAD => false;
    protected override bool InPieces => !puzzleOrHideSwitch;
    protected override float SuccessDelay => whole.Active ? 2 : base.SuccessDelay;
    protected override NormalLevelInfo Progress(string assetName) => (listed = new(m_LevelData!)).info;
    protected override (NormalLevelConfig? Row, string Group) LevelPicture => (listed!.Row, Mode.Group);
    protected override void WriteInfo() => listed!.WriteInfo();
    protected override void UnlockNext() => listed!.UnlockNext();
    protected override string LevelText => $"21-{m_LevelData!.levelID}-{ConfigurationManager.I.GetMaxLevel_Decode(onlyUnlock: false)}";
    protected override GameSuccessCallback Actions(int stars) => ListedActions(stars);

    protected override (string?, string?) Milestones
    {
        get
        {
            if (IsFestival) return default;
            var level = m_LevelData!.levelID;
            return (
                level switch
                {
                    1 => SystemDefine.Adjust_Decode_1,
                    5 => SystemDefine.Adjust_Decode_5,
                    10 => SystemDefine.Adjust_Decode_10,
                    _ => ConfigurationManager.I.GetWebAssetConfig_Decode(level + 1) is null ? SystemDefine.Adjust_Decode_Final : null,
                },
                level switch
                {
                    1 => SystemDefine.adjust_decode1,
                    5 => SystemDefine.adjust_decode5,
                    10 => SystemDefine.adjust_decode10,
                    15 => SystemDefine.adjust_decode15,
                    _ => null,
                });
        }
    }

    string FinishKey => finishPuzzle + m_LevelData!.assetName;
    bool CanBeSearched => findHideConfig is { width: > 0, height: > 0, part: [_, ..] parts } && parts.TrueForAll(part => spriteDic.ContainsKey(part.name));
    static bool SearchFollows => ABTest_016.ContainClassPuzzleMode2();

    public override void Step(float seconds)
    {
        base.Step(seconds);
        // What is in the hand is nearer than all else, and throws a long shadow.
        if (shadow.Active) shadow.AnchoredPosition = onDragItem!.AnchoredPosition + new Vector2(14, -46);
    }

    protected override void Initialize()
    {
        base.Initialize();
        ResetLevelInfo();
    }

    protected override void Load(LevelContextData level)
    {
        oldStarCount = Store.GetInt(oldStarCountKey);
        if (level.restart) Store.SetInt(FinishKey, 0);
        top.Passed = info.passLevel;
        Choose(search: info.gameType == 2 || (SearchFollows && Store.GetInt(FinishKey) == 1));
        StartLoading(TextureManager.I.GetLevelAsset_ClassicPuzzle(level.assetName, LoadLevelAsset), puzzleOrHideSwitch ? 1 : 10, Enter);
    }

    void LoadLevelAsset(Dictionary<string, Sprite>? dic, LevelTextureConfig? config)
    {
        (spriteDic, findHideConfig) = (dic ?? [], config);
        var whole = spriteDic.ContainsKey("maintexture");
        if (!whole || puzzleOrHideSwitch) BuildLevel(whole && CanBeSearched, LoadFindHide);
        else Run(LoadClassicPuzzle());
    }

    /// <summary>Makes room for the search, or for the pieces.</summary>
    void Choose(bool search)
    {
        puzzleOrHideSwitch = Searches = search;
        m_PuzzleMode.Active = BottomContainer.Active = !search;
        Adapt();
        SetPassLevelConfig();
    }

    protected override void Adapt()
    {
        base.Adapt();
        AdaptPuzzle();
    }

    protected override void SetPassLevelConfig() => (oneStarRemianCount, twoStarRemianCount, threeStarRemianCount) = puzzleOrHideSwitch ? (4, 2, 0) : (0, 0, 0);

    // Of a poster that was put together only its milestone is told.
    protected override void TellPass(bool skipped)
    {
        if (skipped || puzzleOrHideSwitch) base.TellPass(skipped);
        else if (Milestones is (_, { } reached)) AdjustHelper.SendToken(reached);
        ZQReportHelper.LevelPassedReport(skipped ? 2 : 1, ZQPasslevelSaveKey);
    }

    protected override void ShowProgress()
    {
        base.ShowProgress();
        top.Passed = info.passLevel;
    }

    void LoadFindHide()
    {
        var picture = new Vector2(findHideConfig!.width, findHideConfig.height);
        // The pieces that it was put together from.
        info.foundClips.RemoveAll(id => id > findHideConfig.part.Count);
        ShowPicture(spriteDic["maintexture"], picture);
        foreach (var (i, part) in findHideConfig.part.Index())
        {
            var clip = root.mainImage.Add(new SpriteClip());
            clip.SetData(i + 1, i + 1, spriteDic[part.name], new(part.dx, -part.dy), picture, Vector2.One, alphaMode: false);
            AddGoal(clip, spriteDic.GetValueOrDefault($"{part.name}-d"));
        }
        ShowGoals();
        if (AllFound) oldStarCount = info.starCount;
    }

    // Who has never passed the first level has to play it.
    public override bool GetInteractable() => IsFestival || m_LevelData is not { levelID: 1 } || info.passLevel;

    protected override void NextButtonOnclick()
    {
        if (GetInteractable()) GoOnOrSkip();
    }

    protected override void RealEnterNextLevel()
    {
        HideLevelAD();
        AudioManager.I.StopAllSound();
        listed!.OpenNext(this);
    }
}
