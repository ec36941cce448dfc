namespace Peekarium;

/// <summary>The page of wide scenes, one below the other; those for a video follow behind a line.</summary>
public sealed class FindObjRect : LevelListRect<FindObjItem>
{
    readonly Title SplitLine = new("SplitLine", Strings.SpecialLevel) { Hue = Palette.Purple };
    readonly UrgeupdateItem UncompleteItem = new("UncompleteItem");
    readonly HostCards adItems_free, adItems_ad;

    public FindObjRect() : base("FindObjRect", new("ScrollView") { Cell = FindObjItem.Cell, Gap = new(96), Head = Entrances, Foot = 60, Make = static () => new(), Show = static (card, level) => card.SetInfo(level) }) =>
        (adItems_free, adItems_ad) = (Ads(SystemDefine.adlist_findobj_free), Ads(SystemDefine.adlist_findobj_ad));

    HostCards Ads(string tag) => new(tag, 0, () => list.Content.Add(new ADItem("FindObjADItem") { Size = FindObjItem.Cell }));

    protected override string IdleName => "findObj";
    protected override int ManyOpen => 6;
    protected override GameMode Mode => GameMode.FindObj;
    protected override IReadOnlyList<NormalLevelConfig> Rows => ConfigurationManager.I.findObjConfig;

    IEnumerable<LevelItemData> Free => levelItemDatas.Where(static level => !level.m_AdUnlock);
    IEnumerable<LevelItemData> Special => levelItemDatas.Where(static level => level.m_AdUnlock);

    public override void Initialize()
    {
        adItems_free.Clear();
        adItems_ad.Clear();
        ConfigurationManager.I.SetAdjustCount_FindObj(Rows.Count(static row => !row.adUnlock));
    }

    protected override IReadOnlyList<object> Elements() =>
        [.. adItems_free.Among(Free), .. Special.Any() ? [SplitLine, .. adItems_ad.Among(Special)] : Array.Empty<object>(), UncompleteItem];

    protected override void MixAds()
    {
        adItems_free.Mix(Free.Count());
        adItems_ad.Mix(Special.Count());
    }

    protected override bool TakeAds(Message message) => adItems_free.Take(message) || adItems_ad.Take(message);

    /// <summary>After a video for it.</summary>
    internal void UnlockAndPlay(LevelItemData level)
    {
        level.Unlock();
        ConfigurationManager.I.WriteFindObjInfo();
        if (!this.Alive()) return;
        RefreshLevelItems();
        level.EnterGame();
    }

    public void UnlockAllADLevel()
    {
        foreach (var level in levelItemDatas.Where(static level => level.m_AdUnlock)) level.Unlock();
        if (Active) RefreshLevelItems();
    }
}

/// <summary>The card of a wide scene.</summary>
public sealed class FindObjItem : KWButton
{
    public static readonly Vector2 Cell = new(960, 684);

    readonly LevelPreview showingImg;
    readonly Image lockImg, adImg, newImg;
    readonly Label levelnameText;
    readonly StarRow stars;
    readonly PushButton play;
    readonly PackageButton packageButton;

    public FindObjItem() : base("FindObjItem")
    {
        (Size, Clicked) = (Cell, Choose);
        Children =
        [
            showingImg = new LevelPreview("showingImg") { Size = new(924, 640), Y = 4, Corner = 24 },
            lockImg = new Image("lockImg", "lock") { Size = new(170), Y = 40 },
            adImg = new Image("adImg", "video") { Size = new(210), Y = 40 },
            stars = new StarRow("stars", size: 104) { Y = 296 },
            new Card("title", Palette.Cream, 700, 100) { Y = -326, Children = [levelnameText = new Label("Text") { Look = TextLook.Heading, FontSize = 50, SmallestSize = 28, Wraps = false, Size = new(640, 86) }] },
            play = new GreenButton("play", icon: "play") { Size = new(140, 132), AnchoredPosition = new(410, -270), Clicked = Choose },
            packageButton = new PackageButton { Size = new(140, 132), AnchoredPosition = new(410, 276) },
            newImg = new RedDot("newImg", 56),
        ];
    }

    public LevelItemData? m_LevelData { get; private set; }

    public void SetInfo(LevelItemData level)
    {
        m_LevelData = level;
        Name = $"FindObjItem_{level.m_LevelID}";
        packageButton.SetPackageButton(level);
        showingImg.Show(level);
        var (open, ad) = (level.m_Unlock, level.m_AdUnlock);
        (levelnameText.Text, showingImg.Gray, newImg.Active) = (level.m_TitleName, open || level.m_PassLevel ? 0 : 1, level.m_NewLevel);
        (play.Active, lockImg.Active, adImg.Active) = (open, !open && !ad, !open && ad);
        (stars.Active, stars.Stars) = (level.m_StarCount > 0, level.m_StarCount);
        Surface = new CardSurface(level.m_StarCount > 2 ? Palette.Green : ad ? Palette.Purple : open && level.m_StarCount == 0 ? Palette.Yellow : Palette.Cream);
    }

    void Choose()
    {
        // The card may show another level when the video is over.
        if (m_LevelData is { } level && Above<FindObjRect>() is { } page) level.Choose(SystemDefine.AD_UnlockObjLevel, () => page.UnlockAndPlay(level));
    }
}
