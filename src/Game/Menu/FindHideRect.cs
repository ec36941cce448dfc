namespace Peekarium;

/// <summary>The page of hidden things: its chapters in two columns.</summary>
public sealed class FindHideRect : BaseMenuRect, IMessageCallback
{
    const float Margin = 54, NewPlayerSeconds = 86400;
    static readonly CellGrid grid = new(new(465, 567), 60);

    readonly ScrollView scrollRect;
    readonly Node layout;
    readonly UrgeupdateItem UncompleteItem;
    readonly List<ChapterItem> chapterItems = [];
    readonly List<ChapterItemData> chapterItemDatas = [];
    bool canshowChapter = true;
    int lasthidecount;

    public FindHideRect() : base("FindHideRect")
    {
        layout = new Node("Layout") { AnchorMin = new(0, 1), AnchorMax = Vector2.One, Pivot = new(0.5f, 1) };
        scrollRect = Add(new AutoVelocityScrollRect("ScrollView") { Content = layout, Scrolled = _ => RefreshChapterItems(false) });
        scrollRect.Stretch();
        scrollRect.ToBack();
        UncompleteItem = layout.Add(new UrgeupdateItem("UncompleteItem") { Anchor = new(0.5f, 1) });
    }

    protected override void OnCreate() => MessageFlow.Register(SystemDefine.IncentiveVideo, this);
    protected override void OnDestroy() => MessageFlow.UnRegister(this);
    public void OnMessageReceived(Message message)
    {
        if (Active) RefreshChapterItems(true);
    }

    public override void Show(Action? onComplete)
    {
        base.Show(onComplete);
        KelboAgent.SendMessage(SystemDefine.UMengModeIdleTime, 0, "findHide");
        ConfigurationManager.I.CheckFindHideChapterUnlock();
        HideFirstChapters();
        Initialize();
        Active = true;
        LoadInfo();
        SlideIn(scrollRect, onComplete);
        RedDotHelper.RedDotEvent.Trigger(RedDotHelper.FindItemRectRedDot);
    }

    // New players see the special chapters after a day.
    void HideFirstChapters()
    {
        if (Store.GetInt(SystemDefine.Player_Type, 2) != 1 || !ABTest_008.ContainFindHideChapter()) return;
        canshowChapter = false;
        if (!Store.Has(PlayerDataHelper.NEW_START_GAME_TIME)) PlayerDataHelper.SetFirstInGameDay();
        else canshowChapter = (TimeUtility.Now - PersistentDate.LoadDatetime(PlayerDataHelper.NEW_START_GAME_TIME)).TotalSeconds > NewPlayerSeconds;
    }

    public override void Initialize()
    {
        foreach (var card in chapterItems) card.Active = false;
    }

    void LoadInfo()
    {
        AcquirePicHelper.CalculateFindHideAcquiredPicture();
        DownloadManager.I.ClearStack();
        var (rows, infos) = (ConfigurationManager.I.findHideConfig, ConfigurationManager.I.chapterInfos);
        for (var i = 0; i < rows.Count; i++)
        {
            var row = rows[i];
            if (!canshowChapter && row.chapterID <= 2) continue;
            var data = chapterItemDatas.Find(one => one.config.chapterID == row.chapterID);
            if (data is null) chapterItemDatas.Add(data = new(row));
            if (infos.ElementAtOrDefault(i) is { } info) data.ChangeInfo(info.unlock, 0, false);
            else Stage.Now.Log(LogKind.Error, "未找到匹配的解锁信息");
        }
        var length = Margin + grid.Length(chapterItemDatas.Count);
        UncompleteItem.Y = -length - UncompleteItem.Height / 2;
        layout.Height = length + UncompleteItem.Height + 2 * Margin;
        RefreshChapterItems(true);
    }

    void RefreshChapterItems(bool force)
    {
        var above = grid.Above(layout.Y);
        if (above == lasthidecount && !force) return;
        lasthidecount = above;
        Initialize();
        foreach (var data in chapterItemDatas)
        {
            var place = data.config.chapterID - (canshowChapter ? 0 : 2);
            if (place <= above || place > above + grid.InView) continue;
            var card = chapterItems.Find(static one => !one.Active);
            if (card is null) chapterItems.Add(card = layout.Add(new ChapterItem { Anchor = new(0.5f, 1) }));
            card.AnchoredPosition = grid.Place(place) - new Vector2(0, Margin);
            card.Active = true;
            card.SetInfo(data, force);
        }
    }

    public override void Hide()
    {
        foreach (var card in chapterItems) card.Destroy();
        chapterItems.Clear();
        base.Hide();
    }
}
