namespace Peekarium;

/// <summary>The page of wide scenes, one below the other; those for a video follow behind a line.</summary>
public sealed class FindObjRect : LevelListRect
{
    const float Gap = 96, Margin = 60;

    readonly Column FreeLayout = Cards("FreeLayout"), ADLayout = Cards("ADLayout");
    readonly Title SplitLine = new("SplitLine", Strings.SpecialLevel) { Hue = Palette.Purple };
    readonly List<FindObjItem> levelItems = [];
    readonly HostCards adItems_free, adItems_ad;

    public FindObjRect() : base("FindObjRect", new Column("Layout") { Fits = true, Spacing = Gap, Padding = new(0, 0, Margin, Margin) })
    {
        foreach (var part in (Node[])[FreeLayout, SplitLine, ADLayout, new UrgeupdateItem("UncompleteItem")]) scrollRect.Content.Add(part);
        (adItems_free, adItems_ad) = (Ads(SystemDefine.adlist_findobj_free, FreeLayout), Ads(SystemDefine.adlist_findobj_ad, ADLayout));
    }

    static Column Cards(string name) => new(name) { Width = FindObjItem.Cell.X, Fits = true, Spacing = Gap };
    static HostCards Ads(string tag, Node list) => new(tag, () => list.Add(new ADItem("FindObjADItem") { Size = FindObjItem.Cell }), static card => card.SiblingIndex = card.id);

    protected override string IdleName => "findObj";
    protected override int ManyOpen => 6;
    protected override string Group => ResourcesUtils.GroupType_FindObj;
    protected override IReadOnlyList<NormalLevelConfig> Rows => ConfigurationManager.I.findObjConfig;
    protected override NormalLevelInfo? Progress(string assetName) => ConfigurationManager.I.GetWebLevelInfo_FindObjForName(assetName);

    public override void Initialize()
    {
        adItems_free.Clear();
        adItems_ad.Clear();
        ConfigurationManager.I.SetAdjustCount_FindObj(Rows.Count(static row => !row.adUnlock));
    }

    protected override void RefreshLevelItems()
    {
        for (var i = 0; i < levelItemDatas.Count; i++)
        {
            var level = levelItemDatas[i];
            if (i == levelItems.Count) levelItems.Add((level.m_AdUnlock ? ADLayout : FreeLayout).Add(new FindObjItem()));
            levelItems[i].SetInfo(level);
        }
        SplitLine.Active = ADLayout.Active = levelItemDatas.Exists(static level => level.m_AdUnlock);
    }

    protected override float PlaceOf(LevelItemData level) =>
        levelItems.Find(card => card.m_LevelData == level) is { } card ? -scrollRect.Content.ScreenToLocal(card.Middle).Y : 0;

    protected override bool MixAds()
    {
        var special = levelItemDatas.Count(static level => level.m_AdUnlock);
        return adItems_free.Mix(levelItemDatas.Count - special, 0) | adItems_ad.Mix(special, 0);
    }

    protected override bool TakeAds(Message message) => adItems_free.Take(message) || adItems_ad.Take(message);

    // The level is known by its name: the card may show another by now.
    protected override void TakeVideo(Message message)
    {
        if (message.Watched is not { VideoName: SystemDefine.AD_UnlockObjLevel } video || video.Contexts?.ElementAtOrDefault(2) is not { } name) return;
        if (levelItemDatas.Find(level => level.m_AssetName.EqualsFirst(name)) is not { } level) return;
        AdjustHelper.SendToken(SystemDefine.adjust_adunlocklevel);
        level.Unlock();
        ConfigurationManager.I.WriteFindObjInfo();
        RefreshLevelItems();
        Choose(level, WindowID_SixthMode);
    }

    public void UnlockAllADLevel()
    {
        foreach (var level in levelItemDatas.Where(static level => level.m_AdUnlock)) level.Unlock();
        if (Active) RefreshLevelItems();
    }

    public override void Hide()
    {
        foreach (var card in levelItems) card.Destroy();
        levelItems.Clear();
        base.Hide();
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

    public FindObjItem() : base("FindObjItem")
    {
        (Size, Clicked) = (Cell, Choose);
        Children =
        [
            showingImg = new LevelPreview("showingImg") { Size = new(924, 640), Y = 4, Corner = 24 },
            lockImg = new Image("lockImg", "lock") { Size = new(170), Y = 40 },
            adImg = new Image("adImg", "video") { Size = new(210), Y = 40 },
            stars = new StarRow("stars", size: 104) { Y = -220 },
            new Card("title", Palette.Cream, 700, 100) { Y = -326, Children = [levelnameText = new Label("Text") { Look = TextLook.Heading, FontSize = 50, SmallestSize = 28, Wraps = false, Size = new(640, 86) }] },
            play = new GreenButton("play", icon: "play") { Size = new(140, 132), AnchoredPosition = new(410, -270), Clicked = Choose },
            newImg = new RedDot("newImg", 56),
        ];
    }

    public LevelItemData? m_LevelData { get; private set; }

    public void SetInfo(LevelItemData level)
    {
        m_LevelData = level;
        Name = $"FindObjItem_{level.m_LevelID}";
        showingImg.Show(level);
        var (open, ad) = (level.m_Unlock, level.m_AdUnlock);
        (levelnameText.Text, showingImg.Gray, newImg.Active) = (level.m_TitleName, open || level.m_PassLevel ? 0 : 1, level.m_NewLevel);
        (play.Active, lockImg.Active, adImg.Active) = (open, !open && !ad, !open && ad);
        (stars.Active, stars.Stars) = (level.m_StarCount > 0, level.m_StarCount);
        Surface = new CardSurface(level.m_StarCount > 2 ? Palette.Green : ad ? Palette.Purple : open && level.m_StarCount == 0 ? Palette.Yellow : Palette.Cream);
    }

    void Choose()
    {
        if (m_LevelData is { } level) LevelListRect.Choose(level, WindowID_SixthMode, SystemDefine.AD_UnlockObjLevel);
    }
}
