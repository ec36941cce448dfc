namespace Peekarium;

/// <summary>The page of riddles: one long list of cards, chapter by chapter.</summary>
public sealed class DecodeRect : LevelColumn
{
    static readonly int[] additionLevelIndexs = [5, 9, 13];

    readonly List<AdditionLevelItem> additionLevelItems = [.. LimitTimeLevel.All()];
    readonly List<ChapterTitle> Chapters = ConfigurationManager.I.decodeConfig.ConvertAll(static chapter => new ChapterTitle($"Chapter_{chapter.chapterID}"));
    readonly UrgeupdateItem UrgeupdateItem = new("UrgeupdateItem");
    readonly MoreGameItem moreGameItem = new("moreGameItem");
    int maxPassedLevelCount;

    public DecodeRect() : base("DecodeRect", 70) { }

    protected override ColumnCard MakeCard() => new DecodeItem(this);

    public override void Show(Action? onComplete)
    {
        KelboAgent.SendMessage(SystemDefine.UMengModeIdleTime, 0, "decode");
        base.Show(onComplete);
        foreach (var item in additionLevelItems) item.Show();
    }

    public override void LoadInfo()
    {
        AcquirePicHelper.CalculateDecodeAcquiredPicture();
        DownloadManager.I.ClearStack();
        var banned = Under18Helper.GetDecodeBannedList();
        Under18Helper.SetDecodeIndexList(banned);
        // The host may say later what is held back. What stays keeps its card: one that is made anew would lose a tap.
        levelItemDatas.RemoveAll(level => Under18Helper.IsBanned(level.m_AssetName, banned));
        foreach (var chapter in ConfigurationManager.I.decodeConfig)
        {
            foreach (var row in chapter.levels)
                if (!Under18Helper.IsBanned(row.assetName, banned)) Load(GameMode.Decode, chapter.chapterID, row.ListedGroup, row);
        }
        levelItemDatas.Sort(static (a, b) => a.m_LevelID.CompareTo(b.m_LevelID));
        maxPassedLevelCount = ConfigurationManager.I.GetMaxLevel_Decode(false);
        RefreshAcquireState();
        RefreshLevelItems();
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

    protected override IReadOnlyList<object> Elements()
    {
        List<object> elements = [.. Listed()];
        for (var i = 0; i < additionLevelItems.Count; i++) elements.Insert(Math.Min(additionLevelIndexs[i], elements.Count), additionLevelItems[i]);
        for (var i = 0; i < Chapters.Count; i++)
        {
            // Its place is over the chapter's first level, where that one is listed.
            var opening = ConfigurationManager.I.decodeConfig[i].levels.FirstOrDefault();
            var first = elements.FindIndex(element => element is LevelItemData level && level.m_LevelID == opening?.levelID && !(ByMuseum && level.m_AdUnlock));
            if (first < 0) continue;
            Chapters[i].SetText(i + 1);
            elements.Insert(first, Chapters[i]);
        }
        UrgeupdateItem.ByMuseum = ByMuseum && ConfigurationManager.I.props.unlockMuseum && levelItemDatas.Exists(static level => level is { m_AdUnlock: true, m_Unlock: false });
        elements.Add(UrgeupdateItem);
        if (Store.GetInt(PlayerPrefsUtils.HIDE_MORE_GAME) == 0) elements.Add(moreGameItem);
        return elements;
    }

    public void MoveToTargetAdditionLevel(int index, Action? onComplete)
    {
        if (additionLevelItems.ElementAtOrDefault(index) is { } item) MoveTo(item, onComplete);
    }

    public void MoveToFirstLimitLevelItem()
    {
        var first = additionLevelItems.Find(static item => ConfigurationManager.I.GetWebLevelInfo_LimitTimeForName(item.assetName) is not { unlockLevel: true, passLevel: true });
        if (first is not null) MoveTo(first, null);
    }

    public void RealEarlyAcquire()
    {
        if (!UnlockPending() && levelItemDatas.Find(static level => level.AcquireState is AcquireState.InTiming) is { m_AssetName: var name })
        {
            AcquirePicHelper.EarlyAcquireDecodeLevel();
            // Who has watched for a picture need not ask for it again.
            Unlock(name);
            AcquirePicHelper.AcquireDecodeLevel(name);
        }
        ListAnew();
    }

    protected override void KeepOpen(string assetName) => ConfigurationManager.I.UnlockLevel_Decode(assetName, autoSave: true);
}
