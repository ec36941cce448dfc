/*
 * Sets up and runs a level whose picture has two halves, with goals that are paired by name.
 * Initialize clears what the last level left, then LoadLevel finds the progress and asks for the
 * assets; their callback builds the scene through LoadImage. Loading the pages fills the pairs and
 * halves that the fitting, the restored finds and the goal count then read. Entered calls the
 * triggers once, and Step calls them again at intervals during play.
 */
namespace Peekarium;

/// <summary>Plays a picture to mend: above as it should be, below what has become of it.</summary>
public sealed partial class UIFixGameWindow : SceneGameWindow, ITriggerScene
{
    const float BottomSize = 358, Above = 98, GameCallInterval = 30;
    const string Party = "03";

    readonly Board m_BottomContainer;
    readonly Row m_TargetList;
    readonly MendTip tips;
    /// <summary>
    /// Cards are kept from level to level: Initialize only switches them off, and
    /// AddFixGameQuestion takes an inactive one before it makes another.
    /// </summary>
    readonly List<FixGameQuestion> fixGameQuestionList = [];
    readonly List<FixGameSuccessTip> suctips = [];
    readonly List<ErrorItem> errorItemList = [];

    TipClause? tipClause;
    float ShouShakeTimer;

    public UIFixGameWindow()
    {
        var wall = new Backdrop(new WallSurface());
        Children =
        [
            wall,
            m_BottomContainer = new Board("m_BottomContainer", Palette.Brown, BottomSize)
            {
                Children =
                [
                    m_TargetList = new Row("m_TargetList") { Size = new(1040, 136), Anchor = new(0.5f, 1), Y = -95, Spacing = 28 },
                    tips = new MendTip { Anchor = new(0.5f, 1), Y = -255 },
                ],
            },
        ];
        wall.SiblingIndex = 1;
        top.Add(new Board("board", Palette.Teal, topHeight, above: true)).ToBack();
        tips.m_GlassBtn.Clicked = GlassBtnOnClick;
        tips.m_FeedBackBtn.Clicked = FeedBackBtnOnClick;
    }

    /// <summary>The window if it exists, shown or not.</summary>
    public static UIFixGameWindow? I => UICenterMasterManager.I.GetGameWindowScript<UIFixGameWindow>(WindowID_FixGameMode);

    protected override GameMode Mode => GameMode.FixGame;
    public override string AdjustLevelContext => $"fixgame-{m_LevelData?.levelID ?? 0}";
    protected override string StateFile => "fixGame_";
    protected override float BarHeight => BottomSize;
    protected override float Rise => Above + bannerHeight / 2;

    protected override void Adapt()
    {
        base.Adapt();
        m_BottomContainer.Height = BottomSize + bannerHeight;
        // Returns at once while there are no halves, which is why LoadImage calls it again after
        // loading.
        AdaptContentSize();
    }

    protected override void Initialize()
    {
        base.Initialize();
        tips.Close(useAnimation: false);
        CanShowLimitAD(false);
        ShouShakeTimer = 0;
        // Pairs are looked up by name, so an old entry would take in the new level's goals of the
        // same name.
        targetDic.Clear();
        halves.Clear();
        foreach (var ring in suctips) ring.Destroy();
        suctips.Clear();
        foreach (var question in fixGameQuestionList) question.Active = false;
        // Puts the board just below the screen's edge, from where EnterAnimation slides it up to
        // 0.
        m_BottomContainer.Y = -m_BottomContainer.Height;
    }

    protected override void SetPassLevelConfig() => (oneStarRemianCount, twoStarRemianCount, threeStarRemianCount) = (3, 1, 0);

    protected override void LoadLevel()
    {
        if (m_LevelData is not { } level) return;
        var tables = ConfigurationManager.I;
        // A level without a record starts with an empty one.
        progress = tables.GetWebLevelInfo_FixGameForName(level.assetName) ?? new();
        hastutorial = level.assetName.Head() == Party && SystemDefine.HasTutorial(Lesson.Mending);
        // The pattern also covers an empty table, which makes no level the first.
        isFirstLevel = tables.fixGameConfig is [var first, ..] && first.assetName.Head() == level.assetName.Head();
        TakeProgress();
        // The first argument to BuildLevel tells whether sprites came at all; an empty array
        // counts as none.
        Load(TextureManager.I.GetLevelAsset_FixGame(level.assetName, (sprites, text, tips) =>
            BuildLevel(sprites is { Length: > 0 }, () => LoadImage(sprites!, text!, tips), 0.5f)), Enter);
    }

    void LoadImage(Sprite?[] sprites, string text, TipClause? tips)
    {
        tipClause = tips;
        // This must come first: the steps below read targetDic and the halves, which Initialize
        // has emptied.
        LoadPages(LevelFile.Parse(text), sprites);
        AdaptContentSize();
        ShowFound();
        ShowGoals(targetDic.Count);
        EndWhatWasUnderWay();
    }

    protected override void Entered()
    {
        Each(static trigger => trigger.GameCallBack());
        if (hastutorial) Teach(Lesson.Mending);
        // Cleared after its one use, so entering again doesn't teach the lesson twice.
        hastutorial = false;
    }

    protected override void EnterAnimation(Action then)
    {
        m_BottomContainer.MoveYTo(0, EnterSeconds);
        base.EnterAnimation(then);
    }

    public override void Step(float seconds)
    {
        base.Step(seconds);
        // The timer grows only in the game, since the first test skips the addition otherwise. The
        // limit itself isn't enough: 30 seconds waits, 30.01 calls the triggers and starts again
        // from 0.
        if (!IsInGame || (ShouShakeTimer += seconds) <= GameCallInterval) return;
        ShouShakeTimer = 0;
        Each(static trigger => trigger.GameCallBack());
    }

    /// <summary>
    /// No scroll position is kept in this mode, so an empty record is given.
    /// </summary>
    protected override DecodeScrollData GetCurrentScrollData() => new();
}
