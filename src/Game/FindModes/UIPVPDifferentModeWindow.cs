/*
 * Lays out the duel window between two bars and passes input on to the code that runs the duel. A
 * tap that is no pinch goes through TapPicture to ClickSuccessHandle, and the bar of persons
 * reports through Finished to CheckStepResult, which ends the round. The magnifier's help works on
 * MainContainer: FindOneItem picks an unfound difference, MarkItem holds it in sight and LetGo
 * frees it. Both bars' heights decide what room the pictures get.
 */
namespace Peekarium;

/// <summary>A duel of differences: everybody searches the same pictures, and after each round the slowest has to go. Who plays stands above, what is found so far below.</summary>
public sealed partial class UIPVPDifferentModeWindow : BaseGameWindow, IClick
{
    const float BottomTall = 200;

    readonly Node TopContainer;
    readonly Board BottomContainer;
    readonly PersonItems m_PersonItems;
    readonly PVPDifferentFoundItemsBar m_FoundItemsBar;
    readonly PropButton glassTool;

    public readonly TwinPicture MainContainer = new();

    public UIPVPDifferentModeWindow()
    {
        // Has to be set before Children, because TopContainer takes its height from it; Adapt and
        // EnterAnimation read it again.
        topHeight = 300;
        Children =
        [
            new Backdrop(new DuelSurface()),
            MainContainer,
            TopContainer = new Node("TopContainer")
            {
                Anchor = new(0.5f, 1), Pivot = new(0.5f, 1), Size = new(1000, topHeight),
                Children = [m_PersonItems = new PersonItems("m_PersonItems") { Finished = CheckStepResult }],
            },
            BottomContainer = new Board("BottomContainer", Palette.Brown, BottomTall)
            {
                Children =
                [
                    new IconButton("pauseButton", "pause") { Size = new(128), X = -452, Clicked = PauseBtnOnClick },
                    m_FoundItemsBar = new PVPDifferentFoundItemsBar("m_FoundItemsBar"),
                    glassTool = new PropButton("glassTool", "Sprites/Atlas/PropIconAtlas/magnifier", 128, 128) { X = 452, Clicked = () => GlassToolOnClick(-1, false) },
                ],
            },
            maskObj,
        ];
    }

    public override int GameType => 6;
    public override bool? TakesWidth => true;
    public override string ModeName => "PVPDifferent";
    public override string AdjustLevelContext => $"pvpdifferent-{levelid}";

    protected override void RefreshPropsCount() => glassTool.Count = PropsHelper.GetProp_Glass();

    protected override void Adapt()
    {
        base.Adapt();
        BottomContainer.Height = BottomTall + bannerHeight;
        // With a banner of 150 the board is 350 high, and the pictures are fitted between that and
        // the 300 above.
        MainContainer.Fit(BottomTall + bannerHeight, topHeight);
    }

    protected override void EnterAnimation(Action then)
    {
        (TopContainer.Y, BottomContainer.Y) = (topHeight, -BottomContainer.Height);
        // Both bars start just outside the screen and slide in together, but only the pictures'
        // tween carries the callback.
        TopContainer.MoveYTo(0, EnterSeconds);
        BottomContainer.MoveYTo(0, EnterSeconds);
        MainContainer.EnterAnimation(EnterSeconds).Then(then);
    }

    public void PointerClick(Pointer p)
    {
        // Without this test the finger lifted after a pinch could count as a miss and help to use
        // up a chance.
        if (!MainContainer.Pinched) TapPicture(p, ClickSuccessHandle);
    }

    public override ItemBase? FindOneItem() => Aim(MainContainer.FindOneItem());
    protected override void MarkItem(ItemBase itemBase) => MainContainer.Hold(itemBase, maskObj, Spotlight);
    protected override void LetGo() => MainContainer.Free();

    // For the tutorial.
    public void CloseZoom(bool close) => MainContainer.CloseZoom(close);
    public void Tutor_Zoom(float duration) => MainContainer.Tutor_Zoom(duration);

    protected override void BeforeHide()
    {
        // GetCurrentLoader gives null from here on, so a star still in flight finds its picture
        // gone and does nothing.
        loaders.Clear();
        base.BeforeHide();
    }

    // There is no way back into a duel, only into the next one.
    protected override bool CanRestart => false;
    protected override void RealRestartLevel()
    {
        UnLoadABAsset();
        HideBanner();
        ShowWindow(null);
    }

    /// <summary>Who runs away waits like a loser. After the last round nothing is at stake.</summary>
    protected override void RealLeaveOn()
    {
        // At a count of 1 only the winner is left, so leaving costs nothing.
        if (PVPAIHelper.AIPersonCount > 1) PVPFailHelper.SaveFailTime();
        base.RealLeaveOn();
    }
}
