namespace Peekarium;

/// <summary>A page of the menu with one long list of large cards. Only what is in sight has cards; each is lent to one level after another.</summary>
public abstract class LevelColumn : BaseMenuRect, IMessageCallback
{
    const float SlideFrom = -1000, Slide = 0.3f, TopRest = 10;
    const int ManyOpen = 5;

    readonly AutoVelocityScrollRect m_ScrollRect;
    readonly Node layout, FreeLayout;
    readonly CustomLayout m_CustomLayout;
    readonly List<ColumnCard> levelItems = [];
    Action? unlockAction;
    Tween? scroll;

    protected LevelColumn(string name, float head) : base(name)
    {
        layout = new Node("Layout") { AnchorMin = new(0, 1), AnchorMax = Vector2.One, Pivot = new(0.5f, 1) };
        m_ScrollRect = Add(new AutoVelocityScrollRect("ScrollView") { Content = layout, Scrolled = _ => RefreshLevelItems(false) });
        m_ScrollRect.Stretch();
        m_ScrollRect.ToBack();
        m_CustomLayout = new CustomLayout { Layout = layout, Padding = new(head, 60, 0, 0) };
        FreeLayout = List(new Node("FreeLayout"));
    }

    /// <summary>The next showing goes to the first open level.</summary>
    public bool needMove { get; set; }

    /// <summary>Puts something on the list. Its place counts from the middle of the upper edge.</summary>
    protected T List<T>(T node) where T : Node
    {
        node.AnchorMin = node.AnchorMax = new(0.5f, 1);
        return layout.Add(node);
    }

    protected abstract ColumnCard MakeCard();

    /// <summary>Reads the levels and how far the player is in them.</summary>
    public abstract void LoadInfo();

    /// <summary>All that stands in the list, from above.</summary>
    protected abstract List<SortElement> Elements();

    protected override void OnCreate() => MessageFlow.Register(SystemDefine.IncentiveVideo, this);
    protected override void OnDestroy() => MessageFlow.UnRegister(this);
    public abstract void OnMessageReceived(Message message);

    public void SetViewPoint(Node viewport) => m_ScrollRect.Viewport = viewport;
    public void ForbidMove(bool allowed) => m_ScrollRect.Enabled = allowed;

    public override void Show(Action? onComplete)
    {
        base.Show(onComplete);
        m_BottomBtn.Clicked = MoveToFirstUnlockItem;
        m_TopBtn.Clicked = MoveToTop;
        Initialize();
        Active = true;
        LoadInfo();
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

    public void RefreshAcquireState()
    {
        foreach (var level in levelItemDatas) level.RefreshAcquireState();
    }

    /// <summary>Lends cards to the levels in sight; with <paramref name="rearrange"/> the list itself is made anew.</summary>
    public void RefreshLevelItems(bool rearrange)
    {
        if (rearrange) Rearrange();
        var seen = m_CustomLayout.GetInScreenElements();
        var free = new Queue<ColumnCard>(levelItems.Where(card => !card.Active || !seen.Exists(one => one.Element == card.m_LevelData)));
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

    ColumnCard NewCard()
    {
        var card = FreeLayout.Add(MakeCard());
        levelItems.Add(card);
        return card;
    }

    void Rearrange()
    {
        var elements = Elements();
        m_CustomLayout.ClearElement();
        foreach (var element in elements) m_CustomLayout.AddElement(element);
        m_CustomLayout.Sort(elements[^1]);
    }

    protected void ScrollTo(SortElement element, Action? onComplete)
    {
        var view = (m_ScrollRect.Viewport ?? m_ScrollRect).Height;
        var y = Math.Clamp(-view / 2 - m_CustomLayout.GetPositon(element).Y, 0, Math.Max(0, layout.Height - view));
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
        // Where all that is open is won: to the picture that comes next, or else to the last one.
        var level = levelItemDatas.Find(static level => level is { m_Unlock: true, m_PassLevel: false })
            ?? levelItemDatas.Find(static level => level is { m_Unlock: false, m_Free: true, AcquireState: AcquireState.InTiming or AcquireState.TimeComplete })
            ?? levelItemDatas.FindLast(static level => level.m_Unlock);
        if (level is not null) ScrollTo(level, () => m_TopBtn.Active = many);
    }

    public void MoveToTargetSite(int levelID, Action? onComplete)
    {
        if (GetLevelItemData(levelID) is { } level) ScrollTo(level, onComplete);
    }

    public void MoveToTop()
    {
        m_TopBtn.Active = false;
        ScrollTo(TopRest, () => m_BottomBtn.Active = true);
    }

    /// <summary>The card of the first level in the list.</summary>
    public ColumnCard? FirstCard() => levelItems.Find(card => card.Active && card.m_LevelData == levelItemDatas.FirstOrDefault());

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

    /// <summary>After a picture was opened: lists it anew.</summary>
    protected void ListAnew()
    {
        RefreshAcquireState();
        RefreshLevelItems(true);
        RedDotHelper.RedDotEvent.Trigger(RedDotHelper.DecodeRectRedDot);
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
