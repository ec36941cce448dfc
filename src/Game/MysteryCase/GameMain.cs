using static Peekarium.LangTextKey;
using static Peekarium.LangTextManager;

namespace Peekarium;

/// <summary>A case on the detective's desk: its picture, the question, the hearts, and two helpers.</summary>
public sealed partial class GameMain : Node
{
    const float TopHeight = 170, BottomHeight = 230;
    const string Page = $"{GlobalManager.FLAG}_game_main";

    static readonly Vector2 folderSize = new(1040, 1500);

    readonly Image gameRoot;
    readonly Node folder, topToolObj, btmBgObj, topLayerObj, gameMask, playViewObj;
    readonly Label titleText, numberText, contentText;
    readonly PropButton light, search;
    readonly IconButton storeObj;
    readonly OpenAnimation openAnimation;

    /// <summary>What goes on in the case. It is destroyed when the case is interrupted, and nothing of it comes later.</summary>
    Node? round;
    MarloGame? marloGame;
    GameBean? gameBean;
    int listIndex, resIndex;

    GameMain() : base("GameMain")
    {
        Stretch();
        Children =
        [
            new Blocker("mask"),
            gameRoot = new Image("gameRoot")
            {
                Surface = new DeskSurface(), Alpha = 0, BlocksHits = false,
                Children =
                [
                    folder = new Image("folder")
                    {
                        Size = folderSize, Surface = new FolderSurface(790),
                        Children =
                        [
                            (titleText = new Heading("titleText", fontSize: 50) { Size = new(610, 84) }).At(486, 56),
                            new Image("paper") { Surface = new SheetSurface(8), Size = new(962, 1126) }.At(520, 680),
                            (gameMask = new Viewport(this) { Corner = 8, Children = [playViewObj = new Node("playViewObj")] }).At(520, 680),
                            new Image("clip", "clip") { Size = new(74, 158) }.At(900, 66),
                            (storeObj = new IconButton("storeObj", "tab-detective", Palette.Blue) { Size = new(120), Clicked = ShowStory }).At(72, 74),
                            new Image("textObj")
                            {
                                Size = new(1000, 220), Surface = new NoteSurface(),
                                Children =
                                [
                                    new Image("dot") { Size = new(104), Surface = new DotSurface(Palette.Red), X = -434, Children = [numberText = new Heading("number", fontSize: 60) { Size = new(100) }] },
                                    contentText = new Label("content") { SmallestSize = 34, Look = TextLook.Bold, Size = new(810, 190), X = 56 },
                                ],
                            }.At(520, 1372),
                            rightObj = new DoneMark("rightObj", 360) { Active = false },
                            overObj = new Stamp("overObj", GetText(ui_game_finish), 800, 220) { Active = false },
                        ],
                    },
                    topToolObj = new Node("topToolObj")
                    {
                        AnchorMin = new(0, 1), AnchorMax = Vector2.One, Pivot = new(0.5f, 1), Size = new(0, TopHeight),
                        Children =
                        [
                            new IconButton("back", "back") { Size = new(116), Anchor = new(0, 0.5f), X = 86, Clicked = ShowExitDialog },
                            new HeartRow("loveObj", 100),
                            timeObj = new Pill("timeObj", 170, 60) { X = 274, Active = false, Children = [timeText = new Countdown("timeText", 38) { Size = new(150, 56), Short = true, Over = CheckHeartTimeDown }] },
                        ],
                    },
                    btmBgObj = new Node("btmBgObj")
                    {
                        AnchorMin = Vector2.Zero, AnchorMax = new(1, 0), Pivot = new(0.5f, 0), Size = new(0, BottomHeight),
                        Children =
                        [
                            light = new PropButton("light", "Sprites/Atlas/PropIconAtlas/magnifier", 300, 150) { X = -172, Clicked = ShowTipDialog },
                            search = new PropButton("search", "scanner", 300, 150) { X = 172, Clicked = OnClickBottomLight },
                        ],
                    },
                    circleImg = new Image("circleImg") { Size = new(150), Surface = new RingSurface(), FillWay = FillWay.Clockwise, Active = false },
                    handObj = new Image("handObj", "hand") { Size = new(170), Pivot = new(0.3f, 0.9f), Active = false },
                    doneObj = new SearchBanner(),
                ],
            },
            topLayerObj = new Node("topLayerObj"),
            openAnimation = new OpenAnimation(),
        ];
        gameRoot.Stretch();
        topLayerObj.Stretch();
        playViewObj.Stretch();
        gameMask.Add(searchAnimObj = new Image("searchAnimObj") { Surface = new BeamSurface(), Active = false });
    }

    /// <summary>Opens the case at this place of the list.</summary>
    public static GameMain OpenGame(Node parent, int listIndex)
    {
        MarloGameStateEvent.Trigger(GameState.LoadGame);
        var game = parent.Add(new GameMain());
        game.LoadListIndexGame(listIndex);
        return game;
    }

    protected override void OnCreate()
    {
        AdjustHelper.SendPageOpenEvent(Page, 1);
        GameCenterController.I.returnLogicAction = OnReturnLogic;
        On<PropChangeEvent>(_ => ShowProps());
        On<FocusChanged>(focus =>
        {
            if (focus.Gained) CheckHeartTimeDown();
        });
        On<ScreenResized>(_ => InitPlaySize());
        ShowProps();
        InitPlaySize();
    }

    void ShowProps()
    {
        (light.Count, search.Count) = (PropsHelper.GetProp_Glass(), PropsHelper.GetProp_Scanner());
        light.Endless = GlobalManager.IsInfiniteTip;
    }

    // The folder takes what the bars and the host's banner leave.
    void InitPlaySize()
    {
        var (top, bottom) = (TopHeight + PlatformUtils.GetNotchScreenOffset().Top, BottomHeight + GlobalManager.GetBannerHeight());
        (topToolObj.Y, btmBgObj.Y) = (TopHeight - top, bottom - BottomHeight);
        var scale = MathF.Min(1, (Height - top - bottom) / folderSize.Y);
        (folder.Scale, folder.Y) = (new(scale, scale, 1), (bottom - top) / 2);
    }

    void LoadListIndexGame(int index)
    {
        if (index >= BuildConfig.Dst_Res_list.Count)
        {
            BackGame();
            return;
        }
        (listIndex, resIndex, gameBean) = (index, BuildConfig.Dst_Res_list[index], null);
        MarloGameModeMiddleWare.SetCurrentLevelID(listIndex, resIndex);
        Begin(Load());
    }

    IEnumerator<Wait> Load()
    {
        var next = playViewObj.Add(new MarloGame { Alpha = 0 });
        var loaded = false;
        next.InitResView(resIndex, bean => (gameBean, loaded) = (bean, true));
        yield return Wait.Until(() => loaded);
        if (gameBean is null)
        {
            GameUtility.ShowTooltip(I18n.GetText(Strings.LoadFail));
            BackGame();
            yield break;
        }
        marloGame = next;
        MarloGameStateEvent.Trigger(GameState.InGame);
        CheckHeartTimeDown();
        yield return Wait.For(Going(Raise()));
    }

    /// <summary>Behind the curtain the picture is changed; then the story is told.</summary>
    IEnumerator<Wait> Raise()
    {
        yield return Wait.For(openAnimation.Close(gameBean!.title));
        foreach (var before in playViewObj.Children.ToArray())
            if (before != marloGame) before.Destroy();
        (marloGame!.Alpha, gameRoot.Alpha, gameRoot.BlocksHits, titleText.Text) = (1, 1, true, gameBean.title);
        yield return Wait.For(openAnimation.Rest());
        yield return Wait.For(openAnimation.Open());
        yield return Wait.For(Going(StartGame()));
    }

    /// <summary>Begins something new in the case. Whatever was going on ends here.</summary>
    void Begin(IEnumerator<Wait> steps)
    {
        round?.Destroy();
        foreach (var dialog in topLayerObj.Children.ToArray()) dialog.Destroy();
        ResetGameState();
        round = Add(new Node("round"));
        Going(steps);
    }

    Routine Going(IEnumerator<Wait> steps) => round!.Run(steps);

    void OnClickReset()
    {
        if (gameBean is null) return;
        MarloGameModeMiddleWare.SendStageAdjust(2, 6);
        Begin(Raise());
    }

    /// <summary>What the back key does: closes what lies in front, else pauses.</summary>
    void OnReturnLogic()
    {
        var windows = UICenterMasterManager.I;
        if (windows.HoldsBack) return;
        var front = windows.GetTargetRoot(UIWindowSite.Top).Children.OfType<PopupWindow>().Where(static window => window.ActiveInTree).ToArray();
        // Behind them lies the menu, which would ask whether to leave the game.
        if (front.Any(static window => window.Leaving)) return;
        if (front.Any(static window => window.TakesPartInNavigation)) windows.PopNavigationWindow();
        else if (front.Reverse().Any(static window => window.ExecuteReturnLogic())) return;
        else if (topLayerObj.Children.LastOrDefault() is BaseDialog dialog) dialog.OnReturnLogic();
        else ShowExitDialog();
    }

    void ShowExitDialog() => MarloGameModeMiddleWare.ShowPauseWindow(OnClickReset, () =>
    {
        MarloGameModeMiddleWare.SendStageAdjust(2, 2);
        BackGame();
    });

    /// <summary>Leaves the case for the list.</summary>
    public void BackGame()
    {
        if (Destroyed) return;
        Destroy();
        MarloGameStateEvent.Trigger(GameState.Exit);
    }

    // The menu may take it along.
    protected override void OnDestroy()
    {
        AudioManager.I.StopAllSound();
        AdjustHelper.SendPageClosedEvent(Page, 1);
        GlobalManager.HideBanner();
    }

    /// <summary>The picture, which hears where it is tapped.</summary>
    sealed class Viewport : Diorama, IClick
    {
        readonly GameMain main;

        public Viewport(GameMain main) : base("gameMask", 926, 1090) => (this.main, Hits) = (main, true);

        public void PointerClick(Pointer p) => main.OnClickTarget(p.Position);
    }
}
