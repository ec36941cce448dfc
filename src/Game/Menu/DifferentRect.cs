namespace Peekarium;

/// <summary>The page of differences, in two columns.</summary>
public sealed class DifferentRect : LevelListRect
{
    const float Margin = 54;
    static readonly CellGrid grid = new(DifferentItem.Cell, 35);

    readonly UrgeupdateItem UncompleteItem;
    readonly List<DifferentItem> levelItems = [];
    readonly HostCards adItems_free;
    int lastHideCount;

    public DifferentRect() : base("DifferentRect", new Node("Layout"))
    {
        UncompleteItem = scrollRect.Content.Add(new UrgeupdateItem("UncompleteItem") { Anchor = new(0.5f, 1) });
        adItems_free = new(SystemDefine.adlist_different_free, () => scrollRect.Content.Add(new ADItem("FindHideADItem") { Size = DifferentItem.Cell, Anchor = new(0.5f, 1) }), static card => card.AnchoredPosition = Spot(card.id));
        scrollRect.Scrolled = _ => LendCards(false);
    }

    protected override string IdleName => "different";
    protected override int ManyOpen => 8;
    protected override string Group => ResourcesUtils.GroupType_Different;
    // Nothing opens a level for a video here.
    protected override IReadOnlyList<NormalLevelConfig> Rows => [.. ConfigurationManager.I.differentConfig.Where(static row => !row.adUnlock)];
    protected override NormalLevelInfo? Progress(string assetName) => ConfigurationManager.I.GetWebLevelInfo_DifferentForName(assetName);

    static Vector2 Spot(int place) => grid.Place(place) - new Vector2(0, Margin);

    public override void Initialize() => adItems_free.Clear();

    protected override void RefreshLevelItems()
    {
        var length = Margin + grid.Length(levelItemDatas.Count + adItems_free.Shown.Count());
        UncompleteItem.Y = -length - UncompleteItem.Height / 2;
        scrollRect.Content.Height = length + UncompleteItem.Height + 2 * Margin;
        LendCards(true);
    }

    void LendCards(bool force)
    {
        var above = grid.Above(scrollRect.Content.Y);
        if (above == lastHideCount && !force) return;
        lastHideCount = above;
        foreach (var card in levelItems) card.Active = false;
        foreach (var level in levelItemDatas)
        {
            var place = CellGrid.PlaceOf(level.m_LevelID, adItems_free.Shown);
            if (place <= above || place > above + grid.InView) continue;
            var card = levelItems.Find(static one => !one.Active);
            if (card is null) levelItems.Add(card = scrollRect.Content.Add(new DifferentItem { Anchor = new(0.5f, 1) }));
            card.Active = true;
            card.AnchoredPosition = Spot(place);
            card.SetInfo(level);
        }
    }

    protected override float PlaceOf(LevelItemData level) => -Spot(CellGrid.PlaceOf(level.m_LevelID, adItems_free.Shown)).Y;
    protected override bool MixAds() => adItems_free.Mix(levelItemDatas.Count, 1);
    protected override bool TakeAds(Message message) => adItems_free.Take(message);

    public override void Hide()
    {
        foreach (var card in levelItems) card.Destroy();
        levelItems.Clear();
        base.Hide();
    }
}

/// <summary>The card of a pair of pictures, which lie on it like photographs.</summary>
public sealed class DifferentItem : KWButton
{
    public static readonly Vector2 Cell = new(462, 558);

    readonly LevelPreview showingImg;
    readonly Image lockImg, newImg;
    readonly Label levelnameText;
    readonly StarRow stars;

    public DifferentItem() : base("DifferentItem")
    {
        (Size, Clicked) = (Cell, Choose);
        Children =
        [
            showingImg = new LevelPreview("showingImg") { Size = new(440), Y = 44 },
            lockImg = new Image("lockImg", "lock") { Size = new(140), Y = 34 },
            levelnameText = new Label("levelnameText") { Look = TextLook.Heading, FontSize = 46, Size = new(400, 64), Y = -222 },
            stars = new StarRow("stars", size: 92) { Y = -212 },
            newImg = new RedDot("newImg", 48),
        ];
    }

    public LevelItemData? m_LevelData { get; private set; }

    public void SetInfo(LevelItemData level)
    {
        m_LevelData = level;
        Name = $"DifferentItem_{level.m_LevelID}";
        showingImg.Show(level);
        var (open, passed) = (level.m_Unlock, level.m_PassLevel);
        (showingImg.Gray, lockImg.Active, newImg.Active) = (open || passed ? 0 : 1, !open, level.m_NewLevel);
        (stars.Active, stars.Stars) = (passed, level.m_StarCount);
        levelnameText.Text = passed ? "" : $"{I18n.GetText(Strings.Level)} {level.m_LevelID}";
        Surface = new CardSurface(open && !passed ? Palette.Yellow : Palette.Cream);
    }

    void Choose()
    {
        if (m_LevelData is { } level) LevelListRect.Choose(level, WindowID_EighthMode);
    }
}
