namespace Peekarium;

/// <summary>The page of hidden things: its chapters in two columns.</summary>
public sealed class FindHideRect : BaseMenuRect
{
    const float NewPlayerSeconds = 86400;

    readonly CardList<ChapterItemData, ChapterItem> list;
    readonly UrgeupdateItem UncompleteItem = new("UncompleteItem");
    readonly List<ChapterItemData> chapterItemDatas = [];
    bool canshowChapter = true;

    public FindHideRect() : base("FindHideRect")
    {
        list = Add(new CardList<ChapterItemData, ChapterItem>("ScrollView") { Cell = ChapterItem.Cell, Columns = 2, Gap = new(40, 60), Head = Entrances, Foot = 108, Make = static () => new(), Show = static (card, data) => card.SetInfo(data) });
        list.Stretch();
        list.ToBack();
    }

    public override void Show(Action? onComplete)
    {
        base.Show(onComplete);
        KelboAgent.SendMessage(SystemDefine.UMengModeIdleTime, 0, "findHide");
        ConfigurationManager.I.CheckFindHideChapterUnlock();
        HideFirstChapters();
        Active = true;
        LoadInfo();
        list.SlideIn(onComplete);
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
        ListChapters();
    }

    // Those that come a day later stand before the others.
    void ListChapters() => list.Items = [.. chapterItemDatas.OrderBy(static data => data.config.chapterID), UncompleteItem];

    public override void Hide()
    {
        list.Clear();
        base.Hide();
    }
}
