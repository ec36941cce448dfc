/*
 * Runs a level in which things are sought in a zoomable picture, for subclasses that supply
 * picture and goals. Initialize empties the window; a subclass then calls ShowPicture, AddGoal for
 * each goal, and ShowGoals once the list is complete. A tap goes from PointerClick through
 * TapPicture to ClickSuccessHandle, which completes the clip and sends a star to its card. Scanner
 * and magnifier work on the same spriteClips, and cards are matched to clips by id.
 */
namespace Peekarium;

/// <summary>A crowded picture: above it what helps, below it what is looked for. All searches are one; only the picture differs.</summary>
public abstract partial class SearchWindow : LevelGameWindow, IClick, ILateStep
{
    readonly PropButton scanBtn, glassToolBtn;
    readonly NoAdsButton m_TakeoutADBtn;
    readonly SearchRoom mainImageView;
    readonly Row centerList;

    protected readonly ZoomPicture root;
    protected readonly GoalBar bottombg = new();

    /// <summary>The things of the level that are looked for, in its order.</summary>
    protected List<SpriteClip> spriteClips { get; private set; } = [];
    /// <summary>
    /// The cards in the bar, in step with spriteClips: AddGoal adds to both, Initialize replaces
    /// both.
    /// </summary>
    protected List<ShowingItem> showingItems { get; private set; } = [];

    protected SearchWindow(string rootName)
    {
        root = new ZoomPicture(rootName) { Children = [scanMask, scanImage] };
        centerList = top.Add(new Row("centerList")
        {
            Size = new(1000, 124),
            Anchor = new(0.5f, 0),
            Y = 78,
            Children =
            [
                scanBtn = new PropButton("m_ScanPanel", "Sprites/Atlas/PropIconAtlas/scanner") { Clicked = ScannBtnOnClick },
                glassToolBtn = new PropButton("m_GlassToolPanel", "Sprites/Atlas/PropIconAtlas/magnifier") { Clicked = () => GlassToolOnClick(-1, true) },
                m_TakeoutADBtn = new NoAdsButton("m_TakeoutADPanel", 2) { Size = new(124) },
            ],
        });
        scanGetNumText = scanBtn.Add(new Heading("scanGetNumText", fontSize: 96) { Size = new(200, 110), Y = 6, Active = false });
        // Has no parent until ShowTipWindow adds it to the window. It asks for the goal of
        // targetItem, where glassToolBtn passes -1 for any open one.
        m_TipWindowBtn = new PropButton("m_TipWindowBtn", "Sprites/Atlas/PropIconAtlas/magnifier") { Active = false, Clicked = TipWindowBtnOnClick };
        var wall = new Backdrop(new WallSurface());
        Children =
        [
            wall,
            // An offer comes between pause and the way on where else it would cover the picture.
            mainImageView = new SearchRoom(root, top, bottombg, wall) { Parts = [(top.process, new(0, -81), new(0, -205)), (top.Add(limitTimeAD), new(-388, -212), new(0, -81))] },
            top,
            bottombg,
            maskObj,
        ];
    }

    public override bool? TakesWidth => true;

    /// <summary>Off, there is neither a picture nor what helps in it: the place is free for something else.</summary>
    protected bool Searches
    {
        set => mainImageView.Active = bottombg.Active = centerList.Active = value;
    }

    /// <summary>Shows the picture in which is searched.</summary>
    protected void ShowPicture(Sprite? picture, Vector2 size)
    {
        root.Show(picture, size);
        Adapt();
    }

    protected override void Adapt()
    {
        base.Adapt();
        topHeight = mainImageView.Fit(bannerHeight);
        bottombg.CheckOnCenter();
    }

    protected override void Initialize()
    {
        base.Initialize();
        TopMenuRefreshShow();
        ClearScanThings();
        CloseTipWindow();
        root.Initialize();
        foreach (var clip in spriteClips) clip.Destroy();
        // Works on a copy, so the list of children may change while they are destroyed.
        foreach (var part in root.mainImage.Children.ToArray()) part.Destroy();
        (spriteClips, showingItems) = ([], []);
        // The lists are new ones, not emptied, so the bar has to be given the empty one in place
        // of the last level's.
        bottombg.Show(showingItems);
    }

    protected override void TopMenuRefreshShow()
    {
        scanBtn.Active = ABTest_005.HaveScanFunction();
        // Type 1 has the magnifier up here; type 2 offers it over a card, through TipBtnOnClick.
        glassToolBtn.Active = ABTest_005.GetGlassFunctionType() == 1;
        m_TakeoutADBtn.Refresh();
        centerList.Spacing = 35;
    }

    protected override void RefreshPropsCount()
    {
        // Two buttons, one stock: both magnifiers have to show the same count.
        glassToolBtn.Count = m_TipWindowBtn.Count = PropsHelper.GetProp_Glass();
        glassToolBtn.Endless = m_TipWindowBtn.Endless = IsInfinite();
        scanBtn.Count = PropsHelper.GetProp_Scanner();
    }

    /// <summary>Takes a goal of the level with its card.</summary>
    protected void AddGoal(SpriteClip clip, Sprite? card)
    {
        // Added first, so that index counts from 1. A goal already in info.foundClips gets a card
        // marked as found and is completed at once, without the effects of a find.
        spriteClips.Add(clip);
        var found = info.foundClips.Contains(clip.id);
        var item = new ShowingItem($"ShowingItem_{ModeName}", clip.id, card ?? clip.Sprite, found) { index = spriteClips.Count };
        item.Clicked = () => TipBtnOnClick(item);
        showingItems.Add(item);
        if (found) clip.Complete();
    }

    /// <summary>All goals are there.</summary>
    protected void ShowGoals()
    {
        bottombg.Show(showingItems);
        ShowGoals(spriteClips.Count);
    }

    protected override void EnterAnimation(Action then)
    {
        // Zoom and entry take the same time; only the entry calls back when it is done.
        root.ZoomFrom(root.maxScale, EnterSeconds);
        mainImageView.Enter(EnterSeconds).Then(then);
    }

    protected override void Entered()
    {
        bottombg.CheckOnCenter();
        base.Entered();
    }

    public void PointerClick(Pointer p)
    {
        // While Pinched holds the tap is dropped; otherwise it closes the offer even if it hits no
        // goal.
        if (root.Pinched) return;
        CloseTipWindow();
        TapPicture(p, ClickSuccessHandle);
    }

    void ClickSuccessHandle(SpriteClip clip)
    {
        CheckCloseGlassToolView(clip);
        if (findScanItemDic.Remove(clip.id, out var scanned)) scanned.Hide();
        // Completed before Find is asked, so it stays so even if Find answers false and no effects
        // follow.
        clip.Complete();
        if (!Find(clip.id, clip.index)) return;
        clip.ToFront();
        EffectManager.I.PlayStarBoomParticle(clip.GetCenterWorldPosition());
        clip.Parent!.Add(new FindItem()).Show(clip, null, null);
        if (GetShowingItemForID(clip.id) is not { } card) return;
        // The position goes as a method, not a value, so it can still be read after the picture
        // has moved.
        bottombg.FlyStar(clip.GetCenterWorldPosition, card, Flight);
    }

    public ShowingItem? GetShowingItemForID(int id) => showingItems.Find(card => card.id == id);
    public void MoveShowingItemToCenter(ShowingItem card, Action? onComplete) => bottombg.MoveToCenter(card, onComplete);

    // For the tutorial.
    public void CloseZoom(bool close) => root.Zooms = !close;
    /// <summary>
    /// The argument says closed, the property open, hence the negation.
    /// </summary>
    public void CloseScroll(bool close) => root.Enabled = !close;

    public void Tutor_Zoom(float duration) => root.Tutor_Zoom(duration);

    /// <summary>What the player pulls; a hand that points at it follows it.</summary>
    public Node Picture => root;

    /// <summary>The picture moves up and back.</summary>
    public void Tutor_Move(float duration)
    {
        var rest = root.Y;
        root.MoveYTo(rest + 200, duration);
        // The way back waits twice the duration: with 1 second the picture rises until 1, rests
        // until 2 and is back at 3.
        root.After(2 * duration, () => root.MoveYTo(rest, duration));
    }
}
