namespace Peekarium;

/// <summary>A page of the menu with one long list of large cards.</summary>
public abstract class LevelColumn : BaseMenuRect
{
    const float TopRest = 10;
    const int ManyOpen = 5;

    readonly CardList<LevelItemData, ColumnCard> list;
    Action? unlockAction;

    protected LevelColumn(string name, float head) : base(name)
    {
        list = Add(new CardList<LevelItemData, ColumnCard>("ScrollView") { Cell = ColumnCard.Cell, Gap = new(0, 140), Head = head, Foot = 60, Make = MakeCard, Show = static (card, level) => card.SetInfo(level) });
        list.Stretch();
        list.ToBack();
    }

    /// <summary>The next showing goes to the first open level.</summary>
    public bool needMove { get; set; }

    protected abstract ColumnCard MakeCard();

    /// <summary>Reads the levels and how far the player is in them.</summary>
    public abstract void LoadInfo();

    /// <summary>Something has changed that the page in sight shows.</summary>
    public static void Refresh()
    {
        if (UIMenuWindow.I is not { } menu) return;
        foreach (var page in menu.All<LevelColumn>(inactive: false).ToArray()) page.LoadInfo();
    }

    /// <summary>All that stands in the list, from above.</summary>
    protected abstract IReadOnlyList<object> Elements();

    public void SetViewPoint(Node viewport) => list.Viewport = viewport;
    public void ForbidMove(bool allowed) => list.Enabled = allowed;

    public override void Show(Action? onComplete)
    {
        base.Show(onComplete);
        m_BottomBtn.Clicked = MoveToFirstUnlockItem;
        m_TopBtn.Clicked = MoveToTop;
        Active = true;
        LoadInfo();
        var open = levelItemDatas.Count(static level => level.m_Unlock);
        list.SlideIn(() =>
        {
            if (open > 2 && needMove) MoveToFirstUnlockItem();
            else if (open > 2) m_TopBtn.Active = true;
            onComplete?.Invoke();
        });
        RedDotHelper.RedDotEvent.Trigger(RedDotHelper.DecodeRectRedDot);
    }

    public void RefreshAcquireState()
    {
        foreach (var level in levelItemDatas) level.RefreshAcquireState();
    }

    public void RefreshLevelItems() => list.Items = Elements();

    public override void MoveToFirstUnlockItem()
    {
        m_BottomBtn.Active = false;
        var many = levelItemDatas.Count(static level => level.m_Unlock) > ManyOpen;
        // Where all that is open is won: to the one that comes next, which says what opens it, or else to the last one.
        var level = levelItemDatas.Find(static level => level is { m_Unlock: true, m_PassLevel: false })
            ?? list.Items.OfType<LevelItemData>().FirstOrDefault(static level => !level.m_Unlock)
            ?? levelItemDatas.FindLast(static level => level.m_Unlock);
        // Who has won everything sees that more is to come.
        if (levelItemDatas.TrueForAll(static level => level.m_PassLevel)) list.ScrollTo(float.MaxValue, Moved);
        else if (level is not null) list.ScrollTo(level, Moved);

        void Moved() => m_TopBtn.Active = many;
    }

    public void MoveToTargetSite(int levelID, Action? onComplete)
    {
        if (GetLevelItemData(levelID) is not { } level || !list.Items.Contains(level)) return;
        // The page may still be on its way in.
        needMove = false;
        list.ScrollTo(level, onComplete);
    }

    protected void MoveTo(Node tile, Action? onComplete) => list.ScrollTo(tile, onComplete);

    public void MoveToTop()
    {
        m_TopBtn.Active = false;
        list.ScrollTo(TopRest, () => m_BottomBtn.Active = true);
    }

    /// <summary>The card of the first level in the list.</summary>
    public ColumnCard? FirstCard() => levelItemDatas.FirstOrDefault() is { } first ? list.CardOf(first) : null;

    /// <summary>What a watched video does next; the level is named, since its card may show another by then.</summary>
    public void RegisterUnlockAction(Action? action) => unlockAction = action;

    /// <summary>Runs it, once. False where there is none.</summary>
    protected bool UnlockPending()
    {
        var action = unlockAction;
        unlockAction = null;
        action?.Invoke();
        return action is not null;
    }

    /// <summary>Opens a level. It is named, since its card may show another by now.</summary>
    public void Unlock(string assetName)
    {
        KeepOpen(assetName);
        if (levelItemDatas.Find(level => level.m_AssetName == assetName) is { } level) level.m_Unlock = true;
    }

    protected abstract void KeepOpen(string assetName);

    /// <summary>After a picture was opened: lists it anew.</summary>
    protected void ListAnew()
    {
        RefreshAcquireState();
        RefreshLevelItems();
        RedDotHelper.RedDotEvent.Trigger(RedDotHelper.DecodeRectRedDot);
    }

    public void HideWithOutDestroy()
    {
        base.Hide();
        list.Clear();
    }

    public override void Hide()
    {
        HideWithOutDestroy();
        Destroy();
    }
}
