namespace Peekarium;

/// <summary>The page of differences, in two columns.</summary>
public sealed class DifferentRect : LevelListRect<DifferentItem>
{
    readonly UrgeupdateItem UncompleteItem = new("UncompleteItem");
    readonly HostCards adItems_free, adItems_ad;

    public DifferentRect() : base("DifferentRect", new("ScrollView") { Cell = DifferentItem.Cell, Columns = 2, Gap = new(40, 35), Head = Entrances, Foot = 108, Make = static () => new(), Show = static (card, level) => card.SetInfo(level) }) =>
        (adItems_free, adItems_ad) = (Ads(SystemDefine.adlist_different_free), Ads(SystemDefine.adlist_different_ad));

    HostCards Ads(string tag) => new(tag, 1, () => list.Content.Add(new ADItem("FindHideADItem") { Size = DifferentItem.Cell }));

    protected override string IdleName => "different";
    protected override int ManyOpen => 8;
    protected override GameMode Mode => GameMode.Different;
    // Nothing opens a level for a video here.
    protected override IReadOnlyList<NormalLevelConfig> Rows => [.. ConfigurationManager.I.differentConfig.Where(static row => !row.adUnlock)];

    public override void Initialize()
    {
        adItems_free.Clear();
        adItems_ad.Clear();
    }

    protected override IReadOnlyList<object> Elements() => [.. adItems_free.Among(levelItemDatas), .. adItems_ad.Among([]), UncompleteItem];
    protected override void MixAds() => adItems_free.Mix(levelItemDatas.Count);
    // Those below the levels only come all at once.
    protected override bool TakeAds(Message message) => adItems_free.Take(message) || (message.Key == SystemDefine.ADListCode && adItems_ad.Take(message));
}

/// <summary>The card of a pair of pictures, which lie on it like photographs.</summary>
public sealed class DifferentItem : KWButton
{
    public static readonly Vector2 Cell = new(462, 558);

    readonly LevelPreview showingImg;
    readonly Image lockImg, newImg;
    readonly Label levelnameText;
    readonly StarRow stars;
    readonly PackageButton packageButton;

    public DifferentItem() : base("DifferentItem")
    {
        (Size, Clicked) = (Cell, Choose);
        Children =
        [
            showingImg = new LevelPreview("showingImg") { Size = new(440), Y = 44 },
            lockImg = new Image("lockImg", "lock") { Size = new(140), Y = 34 },
            levelnameText = new Label("levelnameText") { Look = TextLook.Heading, FontSize = 46, SmallestSize = 30, Size = new(400, 64), Y = -222 },
            stars = new StarRow("stars", size: 92) { Y = -212 },
            packageButton = new PackageButton { AnchoredPosition = new(176, 224) },
            newImg = new RedDot("newImg", 48),
        ];
    }

    public LevelItemData? m_LevelData { get; private set; }

    public void SetInfo(LevelItemData level)
    {
        m_LevelData = level;
        Name = $"DifferentItem_{level.m_LevelID}";
        packageButton.SetPackageButton(level);
        showingImg.Show(level);
        var (open, passed) = (level.m_Unlock, level.m_PassLevel);
        (showingImg.Gray, lockImg.Active, newImg.Active) = (open || passed ? 0 : 1, !open, level.m_NewLevel);
        (stars.Active, stars.Stars) = (passed, level.m_StarCount);
        levelnameText.Text = passed ? "" : $"{I18n.GetText(Strings.Level)} {level.m_LevelID}";
        Surface = new CardSurface(open && !passed ? Palette.Yellow : Palette.Cream);
    }

    void Choose() => m_LevelData?.Choose();
}
