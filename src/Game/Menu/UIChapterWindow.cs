namespace Peekarium;

public sealed record ChapterContextData(int chapterID) : BaseWindowContextData;

/// <summary>The levels of one chapter of hidden things, in two columns.</summary>
public sealed class UIChapterWindow : PageWindow, IMessageCallback
{
    const int ManyOpen = 8;

    readonly List<LevelItemData> levelItemDatas = [];
    readonly HostCards adItems;
    readonly CardList<LevelItemData, FindHideItem> scrollRect;
    readonly SalePackage salePackage;
    readonly JumpButton m_BottomBtn, m_TopBtn;
    int currentChapterID;
    ChapterConfig currentChapterConfig = new();

    public UIChapterWindow() : base(new(new WallSurface()))
    {
        PreWindowID = WindowID_Menu;
        scrollRect = Lay(new CardList<LevelItemData, FindHideItem>("ScrollView") { Cell = FindHideItem.Cell, Columns = 2, Gap = new(40, 35), Head = 54, Foot = 54, Make = static () => new(), Show = static (card, level) => card.SetInfo(level) });
        Children =
        [
            salePackage = new SalePackage("SalePackage") { Anchor = Vector2.Zero, AnchoredPosition = new(100, 130) },
            m_BottomBtn = new JumpButton("bottomBtn", "arrow-down") { Clicked = MoveToFirstUnlockItem },
            m_TopBtn = new JumpButton("topBtn", "arrow-up") { Clicked = MoveToTop },
        ];
        adItems = new(SystemDefine.adlist_chapter, 1, () => scrollRect.Content.Add(new ADItem("FindHideADItem")));
    }

    protected override void InitWindowOnAwake()
    {
        foreach (var key in (int[])[SystemDefine.ADListCode, SystemDefine.RefreshADCode]) MessageFlow.Register(key, this);
    }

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
        scrollRect.SlideIn(MoveToFirstUnlockItem);
    }

    void LoadInfo()
    {
        DownloadManager.I.ClearStack();
        currentChapterConfig = ConfigurationManager.I.GetChapterConfig_FindHide(currentChapterID) ?? new();
        levelItemDatas.RemoveAll(level => level.m_ChapterID != currentChapterID);
        foreach (var row in currentChapterConfig.levels)
        {
            if (GetLevelItemData(currentChapterID, row.levelID) is not { } level) levelItemDatas.Add(level = new());
            level.ResetConfig(currentChapterID, currentChapterConfig.free, currentChapterConfig.adUnlock, ResourcesUtils.GroupType_FindHide, row);
            level.Follow(GameMode.FindHide, row);
        }
        adItems.Mix(Listed.Count());
        RefreshLevelItems();
    }

    public LevelItemData? GetLevelItemData(int chapterId, int levelId) => levelItemDatas.Find(level => level.m_ChapterID == chapterId && level.m_LevelID == levelId);

    void RefreshLevelItems()
    {
        scrollRect.Items = adItems.Among(Listed);
        var (free, special) = (currentChapterConfig.free, currentChapterConfig.adUnlock);
        foreach (var card in scrollRect.Items.OfType<ADItem>()) card.SetBg(!special, free ? 1 : special ? 2 : 0);
    }

    void RefreshTitle()
    {
        if (currentChapterConfig.free) Title.Key = Strings.Dailyupdate;
        else if (currentChapterConfig.adUnlock) Title.Key = Strings.SpecialLevel;
        else Title.Text = I18n.GetFormattedText(Strings.Chapter, currentChapterID - 2);
    }

    public void Refresh()
    {
        foreach (var level in levelItemDatas) level.RefreshAcquireState();
        RefreshLevelItems();
    }

    public void MoveToFirstUnlockItem()
    {
        m_BottomBtn.Active = false;
        var open = levelItemDatas.FindAll(static level => level.m_Unlock);
        var target = IsSpecialChapter ? open.LastOrDefault() : open.Find(static level => !level.m_PassLevel);
        if (target is not null) scrollRect.ScrollTo(target, () => m_TopBtn.Active = open.Count >= ManyOpen);
    }

    void MoveToTop()
    {
        m_TopBtn.Active = false;
        scrollRect.ScrollTo(0f, () => m_BottomBtn.Active = true);
    }

    public void UnlockAllADLevel()
    {
        foreach (var level in levelItemDatas.Where(static level => level.m_AdUnlock)) level.Unlock();
        if (Active) ShowWindow(null);
    }

    // Who has watched for a picture need not ask for it again.
    internal void RealEarlyAcquire()
    {
        var waited = levelItemDatas.Find(static level => level.AcquireState is AcquireState.InTiming);
        AcquirePicHelper.EarlyAcquireFindHideLevel();
        if (waited is not null)
        {
            FindHideItem.Unlock(waited);
            AcquirePicHelper.AcquireFindHideLevel(waited.m_AssetName);
        }
        if (!Destroyed) Refresh();
    }

    public void OnMessageReceived(Message message)
    {
        if (adItems.Take(message)) Refresh();
    }

    protected override void Leave()
    {
        Close();
        UICenterMasterManager.I.ShowWindow(WindowID_Menu);
    }

    protected override bool ShownOnce => true;
    protected override void BeforeHide() => TexturePool.ClearPool();
}
