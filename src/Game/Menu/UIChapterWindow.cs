namespace Peekarium;

public sealed class ChapterContextData(int chapterID) : BaseWindowContextData
{
    public int chapterID = chapterID;
}

/// <summary>The levels of one chapter of hidden things, in two columns.</summary>
public sealed class UIChapterWindow : UIWindowBase, IMessageCallback
{
    const float SlideFrom = -1000, Slide = 0.3f, Margin = 54, TopHeight = 170;
    const int ManyOpen = 8;
    static readonly CellGrid grid = new(new(462, 582), 35);

    readonly List<FindHideItem> levelItems = [];
    readonly List<LevelItemData> levelItemDatas = [];
    readonly HostCards adItems;
    readonly Node mainRect, layout;
    readonly ScrollView scrollRect;
    readonly Title titleText;
    readonly SalePackage salePackage;
    readonly JumpButton m_BottomBtn, m_TopBtn;
    int currentChapterID, lasthidecount;
    ChapterConfig currentChapterConfig = new();

    public UIChapterWindow()
    {
        PreWindowID = WindowID_Menu;
        PageType = 1;
        Image wall;
        Node view;
        mainRect = new Node("Rect") { AnchorMin = new(0, 1), AnchorMax = Vector2.One, Pivot = new(0.5f, 1) };
        Children =
        [
            wall = new Image("bg") { Hits = true, Surface = new WallSurface() },
            view = new Node("View")
            {
                Clips = true,
                Children = [scrollRect = new AutoVelocityScrollRect("ScrollView") { Content = mainRect }],
            },
            new Node("Container")
            {
                AnchorMin = new(0, 1), AnchorMax = Vector2.One, Pivot = new(0.5f, 1), SizeDelta = new(0, TopHeight),
                Children =
                [
                    titleText = new Title("title", width: 700) { Anchor = new(0.5f, 0.5f), AnchoredPosition = Vector2.Zero },
                    new CloseButton { Anchor = new(1, 0.5f), AnchoredPosition = new(-84, 0), Clicked = GoBack },
                ],
            },
            salePackage = new SalePackage("SalePackage") { Anchor = Vector2.Zero, AnchoredPosition = new(100, 130) },
            m_BottomBtn = new JumpButton("bottomBtn", "arrow-down") { Clicked = MoveToFirstUnlockItem },
            m_TopBtn = new JumpButton("topBtn", "arrow-up") { Clicked = MoveToTop },
        ];
        wall.Stretch();
        view.Stretch(top: TopHeight);
        scrollRect.Stretch();
        scrollRect.Scrolled = _ => RefreshLevelItems(false);
        layout = mainRect.Add(new Node("Layout") { AnchorMin = new(0.5f, 1), AnchorMax = new(0.5f, 1) });
        adItems = new(SystemDefine.adlist_chapter, () => layout.Add(new ADItem("FindHideADItem")), static card => card.AnchoredPosition = Spot(card.id));
    }

    protected override void InitWindowOnAwake()
    {
        foreach (var key in (int[])[SystemDefine.ADListCode, SystemDefine.RefreshADCode, SystemDefine.IncentiveVideo]) MessageFlow.Register(key, this);
        RegisterReturnLogic(() =>
        {
            GoBack();
            return true;
        });
    }

    protected override void OnDestroy() => MessageFlow.UnRegister(this);

    bool IsSpecialChapter => currentChapterID < 3;

    /// <summary>Levels of the daily chapter show up when their time has begun.</summary>
    IEnumerable<LevelItemData> Listed => levelItemDatas.Where(level => !currentChapterConfig.free || level.m_Unlock || level.AcquireState != AcquireState.NotStart);

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        base.ShowWindow(contextData);
        if (contextData is ChapterContextData data) currentChapterID = data.chapterID;
        ConfigurationManager.I.CheckFindHideChapterUnlock();
        salePackage.Check(false);
        adItems.Clear();
        LoadInfo();
        RefreshTitle();
        (scrollRect.Enabled, scrollRect.Y, scrollRect.Alpha) = (false, SlideFrom, 0);
        scrollRect.MoveYTo(0, Slide);
        scrollRect.FadeTo(1, Slide).Then(() =>
        {
            scrollRect.Enabled = true;
            RefreshLevelItems(true);
            MoveToFirstUnlockItem();
        });
    }

    void LoadInfo()
    {
        var tables = ConfigurationManager.I;
        DownloadManager.I.ClearStack();
        currentChapterConfig = tables.GetChapterConfig_FindHide(currentChapterID) ?? new();
        levelItemDatas.RemoveAll(level => level.m_ChapterID != currentChapterID);
        foreach (var row in currentChapterConfig.levels)
        {
            if (GetLevelItemData(currentChapterID, row.levelID) is not { } level) levelItemDatas.Add(level = new());
            level.ResetConfig(currentChapterID, currentChapterConfig.free, currentChapterConfig.adUnlock, ResourcesUtils.GroupType_FindHide, row);
            if (tables.GetWebLevelInfo_FindHideForName(row.assetName) is { } info)
                level.ChangeInfo(info.unlockLevel, info.passLevel, info.starCount, "", info.packageAcquired, tables.NewLevelsInfo.Contains(info));
        }
        adItems.Mix(Listed.Count(), 1);
        RecalculateContentLength();
        RefreshLevelItems(true);
    }

    public LevelItemData? GetLevelItemData(int chapterId, int levelId) => levelItemDatas.Find(level => level.m_ChapterID == chapterId && level.m_LevelID == levelId);

    void RecalculateContentLength() => mainRect.Height = grid.Length(Listed.Count() + adItems.Shown.Count()) + 2 * Margin;

    void RefreshTitle()
    {
        if (currentChapterConfig.free) titleText.Key = Strings.Dailyupdate;
        else if (currentChapterConfig.adUnlock) titleText.Key = Strings.SpecialLevel;
        else titleText.Text = I18n.GetFormattedText(Strings.Chapter, currentChapterID - 2);
    }

    void RefreshLevelItems(bool force)
    {
        var above = grid.Above(mainRect.Y);
        if (above == lasthidecount && !force) return;
        lasthidecount = above;
        var first = above - adItems.Shown.Count(ad => ad.id <= above);
        foreach (var card in levelItems) card.Active = false;
        foreach (var level in Listed)
            if (level.m_LevelID > first && level.m_LevelID <= first + grid.InView) Place(GetLevelItem(), level, force);
    }

    void Place(FindHideItem card, LevelItemData level, bool force)
    {
        card.Active = true;
        card.SetInfo(level, force, RealEarlyAcquire);
        card.AnchoredPosition = Spot(CellGrid.PlaceOf(level.m_LevelID, adItems.Shown));
    }

    static Vector2 Spot(int place) => grid.Place(place) - new Vector2(0, Margin);

    FindHideItem GetLevelItem()
    {
        var card = levelItems.Find(static one => !one.Active);
        if (card is null) levelItems.Add(card = layout.Add(new FindHideItem()));
        return card;
    }

    public void Refresh()
    {
        foreach (var level in levelItemDatas) level.RefreshAcquireState();
        RecalculateContentLength();
        RefreshLevelItems(true);
    }

    public void MoveToFirstUnlockItem()
    {
        m_BottomBtn.Active = false;
        var open = levelItemDatas.FindAll(static level => level.m_Unlock);
        var target = IsSpecialChapter ? open.LastOrDefault() : open.Find(static level => !level.m_PassLevel);
        if (target is null) return;
        var row = CellGrid.RowOf(CellGrid.PlaceOf(target.m_LevelID, adItems.Shown));
        ScrollTo(Math.Min(grid.Row * row, Math.Max(0, mainRect.Height - scrollRect.Height)), () => m_TopBtn.Active = open.Count >= ManyOpen);
    }

    void MoveToTop()
    {
        m_TopBtn.Active = false;
        ScrollTo(0, () => m_BottomBtn.Active = true);
    }

    void ScrollTo(float y, Action then)
    {
        scrollRect.Stop();
        mainRect.MoveYTo(y, Slide).Then(() =>
        {
            scrollRect.Stop();
            then();
        });
    }

    public void UnlockAllADLevel()
    {
        foreach (var level in levelItemDatas.Where(static level => level.m_AdUnlock)) level.Unlock();
        if (Active) ShowWindow(null);
    }

    // Who has watched for a picture need not ask for it again.
    void RealEarlyAcquire()
    {
        var waited = levelItemDatas.Find(static level => level.AcquireState is AcquireState.InTiming);
        AcquirePicHelper.EarlyAcquireFindHideLevel();
        if (waited is not null)
        {
            FindHideItem.Unlock(waited);
            AcquirePicHelper.AcquireFindHideLevel(waited.m_AssetName);
        }
        Refresh();
    }

    public void OnMessageReceived(Message message)
    {
        if (message.Key == SystemDefine.IncentiveVideo) TakeVideo(message);
        else adItems.Take(message);
        if (!Destroyed) Refresh();
    }

    void TakeVideo(Message message)
    {
        if (message.Watched is not { } video) return;
        if (video.VideoName == SystemDefine.AD_AcquireFreeLevel)
        {
            RealEarlyAcquire();
            RedDotHelper.RedDotEvent.Trigger(RedDotHelper.FindItemRectRedDot);
        }
        else if (video.VideoName == SystemDefine.AD_UnlockHideLevel && video.Contexts?.ElementAtOrDefault(2) is { } name
            && levelItemDatas.Find(level => level.m_AssetName.EqualsFirst(name)) is { } level)
        {
            AdjustHelper.SendToken(SystemDefine.adjust_adunlocklevel);
            level.Unlock();
            level.EnterGame();
            ConfigurationManager.I.WriteFindHideinfo();
        }
    }

    void GoBack()
    {
        Close();
        UICenterMasterManager.I.ShowWindow(WindowID_Menu);
    }

    protected override bool ShownOnce => true;
    protected override void BeforeHide() => TexturePool.ClearPool();
}
