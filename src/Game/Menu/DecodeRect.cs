using static Peekarium.ResourcesUtils;

namespace Peekarium;

/// <summary>The page of riddles: one long list of cards, chapter by chapter.</summary>
public sealed class DecodeRect : BaseMenuRect, IMessageCallback
{
    public static readonly Vector2 CellSize = new(866, 582), Spacing = new(0, 140);
    static readonly int[] additionLevelIndexs = [5, 9, 13];

    const float SlideFrom = -1000, Slide = 0.3f, TopRest = 10;
    const int ManyOpen = 5;

    readonly AutoVelocityScrollRect m_ScrollRect;
    readonly Node layout, FreeLayout;
    readonly CustomLayout CustomLayout;
    readonly List<DecodeItem> levelItems = [];
    readonly List<AdditionLevelItem> additionLevelItems = [];
    readonly List<ChapterTitle> Chapters = [];
    readonly UrgeupdateItem UrgeupdateItem;
    readonly MoreGameItem moreGameItem;
    int maxPassedLevelCount;
    Action? unlockAction;
    Tween? scroll;

    public DecodeRect() : base("DecodeRect")
    {
        layout = new Node("Layout") { AnchorMin = new(0, 1), AnchorMax = Vector2.One, Pivot = new(0.5f, 1) };
        m_ScrollRect = Add(new AutoVelocityScrollRect("ScrollView") { Content = layout, Scrolled = _ => RefreshLevelItems(false) });
        m_ScrollRect.Stretch();
        m_ScrollRect.ToBack();
        CustomLayout = new CustomLayout { Layout = layout, Padding = new(70, 60, 0, 0) };
        FreeLayout = layout.Add(Top(new Node("FreeLayout")));
        foreach (var chapter in ConfigurationManager.I.decodeConfig) Chapters.Add(layout.Add(Top(new ChapterTitle($"Chapter_{chapter.chapterID}"))));
        UrgeupdateItem = layout.Add(Top(new UrgeupdateItem("UrgeupdateItem")));
        moreGameItem = layout.Add(Top(new MoreGameItem("moreGameItem")));
    }

    // Places count from the middle of the upper edge.
    static T Top<T>(T node) where T : Node
    {
        node.AnchorMin = node.AnchorMax = new(0.5f, 1);
        return node;
    }

    /// <summary>The next showing goes to the first open level.</summary>
    public bool needMove { get; set; }

    protected override void OnCreate() => MessageFlow.Register(SystemDefine.IncentiveVideo, this);
    protected override void OnDestroy() => MessageFlow.UnRegister(this);

    public void SetViewPoint(Node viewport) => m_ScrollRect.Viewport = viewport;
    public void ForbidMove(bool allowed) => m_ScrollRect.Enabled = allowed;

    public override void Show(Action? onComplete)
    {
        base.Show(onComplete);
        m_BottomBtn.Clicked = MoveToFirstUnlockItem;
        m_TopBtn.Clicked = MoveToTop;
        KelboAgent.SendMessage(SystemDefine.UMengModeIdleTime, 0, "decode");
        Initialize();
        Active = true;
        LoadInfo();
        foreach (var item in additionLevelItems) item.Show();
        var open = levelItemDatas.Count(static level => level.m_Unlock);
        // At rest while it slides: it would pull its content back into the view.
        m_ScrollRect.Enabled = false;
        m_ScrollRect.Y = SlideFrom;
        m_ScrollRect.MoveYTo(0, Slide).Then(() =>
        {
            m_ScrollRect.Enabled = true;
            if (open > 2 && needMove) MoveToFirstUnlockItem();
            else if (open > 2) m_TopBtn.Active = true;
            onComplete?.Invoke();
        });
        RedDotHelper.RedDotEvent.Trigger(RedDotHelper.DecodeRectRedDot);
    }

    public override void Initialize()
    {
        foreach (var card in levelItems) card.Active = false;
    }

    public void LoadInfo()
    {
        AcquirePicHelper.CalculateDecodeAcquiredPicture();
        DownloadManager.I.ClearStack();
        var banned = Under18Helper.GetDecodeBannedList();
        if (banned.Count > 0) Under18Helper.SetDecodeIndexList(banned);
        foreach (var chapter in ConfigurationManager.I.decodeConfig)
        {
            foreach (var row in chapter.levels)
                if (!Under18Helper.IsBanned(row.assetName, banned)) Load(chapter.chapterID, row);
        }
        maxPassedLevelCount = ConfigurationManager.I.GetMaxLevel_Decode(false);
        RefreshAcquireState();
        RefreshLevelItems(true);
    }

    void Load(int chapterID, NormalLevelConfig row)
    {
        if (GetLevelItemData(row.levelID) is not { } level) levelItemDatas.Add(level = new());
        level.ResetConfig(chapterID, row.gameType is 2 or 10 ? GroupType_ClassicPuzzle : GroupType_Decode, row);
        if (ConfigurationManager.I.GetWebLevelInfo_DecodeForName(row.assetName) is not { } info) return;
        level.ChangeInfo(info.unlockLevel, info.passLevel, info.starCount, I18n.GetTextOrNull(row.levelName) ?? "", info.packageAcquired, ConfigurationManager.I.NewLevelsInfo.Contains(info));
    }

    public void RefreshAcquireState()
    {
        foreach (var level in levelItemDatas) level.RefreshAcquireState();
    }

    /// <summary>Lends cards to the levels in sight; with <paramref name="rearrange"/> the list itself is made anew.</summary>
    public void RefreshLevelItems(bool rearrange)
    {
        if (rearrange) Rearrange();
        var seen = CustomLayout.GetInScreenElements();
        var free = new Queue<DecodeItem>(levelItems.Where(card => !card.Active || !seen.Exists(one => one.Element == card.m_LevelData)));
        foreach (var (element, place) in seen)
        {
            if (element is not LevelItemData level) continue;
            var card = levelItems.Find(card => card.Active && card.m_LevelData == level);
            if (card is not null && !rearrange) continue;
            card ??= free.Count > 0 ? free.Dequeue() : NewCard();
            card.Active = true;
            card.SetInfo(level);
            card.AnchoredPosition = place;
        }
        foreach (var card in free) card.Active = false;
    }

    DecodeItem NewCard()
    {
        var card = FreeLayout.Add(new DecodeItem(this));
        levelItems.Add(card);
        return card;
    }

    static bool ByMuseum => ABTest_019.ContainDecodeLevelUnlockByMuseumFloor() || ABTest_019.ContainDecodeLevelUnlockByMuseumTask();

    /// <summary>Free pictures are listed before their time begins.</summary>
    public static bool EarlyChapters => ABTest_012.ContainDecodeThirdChUnlcok_2() || ABTest_012.ContainOptimizedNoAds2();

    // A free picture shows up when its time has begun.
    static bool Started(LevelItemData level) => EarlyChapters || !level.m_Free || level.m_Unlock || level.AcquireState != AcquireState.NotStart;

    IEnumerable<LevelItemData> Listed()
    {
        const int MuseumLevelsAfter = 12;
        if (!ByMuseum) return levelItemDatas.Where(Started);
        var shut = levelItemDatas.Find(static level => level is { m_AdUnlock: true, m_Unlock: false });
        return levelItemDatas.Where(level => Started(level) && (!level.m_AdUnlock || (maxPassedLevelCount > MuseumLevelsAfter
            && (!ABTest_019.ContainDecodeLevelUnlockByMuseumTask() || level.m_Unlock || level == shut))));
    }

    void Rearrange()
    {
        List<SortElement> elements = [.. Listed()];
        for (var i = 0; i < additionLevelItems.Count; i++) elements.Insert(Math.Min(additionLevelIndexs[i], elements.Count), additionLevelItems[i]);
        for (var i = 0; i < Chapters.Count; i++)
        {
            // Its place is over the chapter's first level, where that one is listed.
            var opening = ConfigurationManager.I.decodeConfig[i].levels.FirstOrDefault();
            var first = elements.FindIndex(element => element is LevelItemData level && level.m_LevelID == opening?.levelID && !(ByMuseum && level.m_AdUnlock));
            Chapters[i].Active = first >= 0;
            if (first < 0) continue;
            Chapters[i].SetText(i + 1);
            elements.Insert(first, Chapters[i]);
        }
        elements.Add(UrgeupdateItem);
        moreGameItem.Active = Store.GetInt(PlayerPrefsUtils.HIDE_MORE_GAME) == 0;
        if (moreGameItem.Active) elements.Add(moreGameItem);
        CustomLayout.ClearElement();
        foreach (var element in elements) CustomLayout.AddElement(element);
        CustomLayout.Sort(elements[^1]);
    }

    void ScrollTo(SortElement element, Action? onComplete)
    {
        var view = (m_ScrollRect.Viewport ?? m_ScrollRect).Height;
        var y = Math.Clamp(-view / 2 - CustomLayout.GetPositon(element).Y, 0, Math.Max(0, layout.Height - view));
        ScrollTo(y, onComplete);
    }

    void ScrollTo(float y, Action? onComplete)
    {
        m_ScrollRect.Stop();
        scroll?.Kill();
        scroll = layout.MoveYTo(y, Slide).Then(() =>
        {
            onComplete?.Invoke();
            m_ScrollRect.Stop();
            RefreshLevelItems(false);
        });
    }

    public override void MoveToFirstUnlockItem()
    {
        m_BottomBtn.Active = false;
        var many = levelItemDatas.Count(static level => level.m_Unlock) > ManyOpen;
        if (levelItemDatas.Find(static level => level is { m_Unlock: true, m_PassLevel: false }) is { } level) ScrollTo(level, () => m_TopBtn.Active = many);
    }

    public void MoveToTargetSite(int levelID, Action? onComplete)
    {
        if (GetLevelItemData(levelID) is { } level) ScrollTo(level, onComplete);
    }

    public void MoveToTargetAdditionLevel(int index, Action? onComplete)
    {
        if (additionLevelItems.ElementAtOrDefault(index) is { } item) ScrollTo(item, onComplete);
    }

    public void MoveToFirstLimitLevelItem()
    {
        var first = additionLevelItems.Find(static item => ConfigurationManager.I.GetWebLevelInfo_LimitTimeForName(item.assetName) is not { unlockLevel: true, passLevel: true });
        if (first is not null) ScrollTo(first, null);
    }

    public void MoveToTop()
    {
        m_TopBtn.Active = false;
        ScrollTo(TopRest, () => m_BottomBtn.Active = true);
    }

    /// <summary>The card of the first level in the list.</summary>
    public DecodeItem? FirstCard() => levelItems.Find(card => card.Active && card.m_LevelData == levelItemDatas.FirstOrDefault());

    /// <summary>What a watched video does next; the level is named, since its card may show another by then.</summary>
    public void RegisterUnlockAction(Action? action) => unlockAction = action;

    public void OnMessageReceived(Message message)
    {
        if (message.Watched is { VideoName: SystemDefine.AD_AcquireFreeLevel_Decode }) RealEarlyAcquire();
    }

    public void RealEarlyAcquire()
    {
        if (unlockAction is { } action)
        {
            unlockAction = null;
            action();
        }
        else
        {
            AcquirePicHelper.EarlyAcquireDecodeLevel();
        }
        RefreshAcquireState();
        RefreshLevelItems(true);
        RedDotHelper.RedDotEvent.Trigger(RedDotHelper.DecodeRectRedDot);
    }

    public void Unlock(string assetName)
    {
        ConfigurationManager.I.UnlockLevel_Decode(assetName, autoSave: true);
        if (levelItemDatas.Find(level => level.m_AssetName == assetName) is { } level) level.m_Unlock = true;
    }

    public void HideWithOutDestroy()
    {
        base.Hide();
        foreach (var card in levelItems) card.Destroy();
        levelItems.Clear();
    }

    public override void Hide()
    {
        HideWithOutDestroy();
        Destroy();
    }
}
