namespace Peekarium;

/// <summary>A page that lists the levels of a search, with cards of the host's among them.</summary>
public abstract class LevelListRect<TCard> : BaseMenuRect, IMessageCallback where TCard : Node
{
    protected LevelListRect(string name, CardList<LevelItemData, TCard> list) : base(name)
    {
        this.list = Add(list);
        list.Stretch();
        list.ToBack();
    }

    protected CardList<LevelItemData, TCard> list { get; }

    /// <summary>What the host calls the page.</summary>
    protected abstract string IdleName { get; }
    /// <summary>With so many open levels a button leads back to the top.</summary>
    protected abstract int ManyOpen { get; }
    protected abstract GameMode Mode { get; }
    protected abstract IReadOnlyList<NormalLevelConfig> Rows { get; }
    /// <summary>All that stands in the list, from above.</summary>
    protected abstract IReadOnlyList<object> Elements();
    protected abstract bool TakeAds(Message message);
    /// <summary>Puts cards for other games among the levels.</summary>
    protected abstract void MixAds();

    protected override void OnCreate()
    {
        foreach (var key in (int[])[SystemDefine.ADListCode, SystemDefine.RefreshADCode]) MessageFlow.Register(key, this);
    }

    public override void Show(Action? onComplete)
    {
        base.Show(onComplete);
        (m_BottomBtn.Clicked, m_TopBtn.Clicked) = (MoveToFirstUnlockItem, MoveToTop);
        KelboAgent.SendMessage(SystemDefine.UMengModeIdleTime, 0, IdleName);
        Initialize();
        Active = true;
        LoadInfo();
        list.SlideIn(() =>
        {
            onComplete?.Invoke();
            MoveToFirstUnlockItem();
        });
        RedDotHelper.RedDotEvent.Trigger(RedDotHelper.FindItemRectRedDot);
    }

    void LoadInfo()
    {
        DownloadManager.I.ClearStack();
        foreach (var row in Rows)
            if (!Load(Mode, 0, Mode.Group, row)) Stage.Now.Log(LogKind.Error, $"{Mode.Group}:未找到匹配的解锁信息");
        MixAds();
        RefreshLevelItems();
    }

    protected void RefreshLevelItems() => list.Items = Elements();

    public override void MoveToFirstUnlockItem()
    {
        m_BottomBtn.Active = false;
        var open = levelItemDatas.FindAll(static level => level.m_Unlock);
        if (open.Find(static level => !level.m_PassLevel) is { } next) list.ScrollTo(next, Moved);
        else if (open.Count == levelItemDatas.Count) list.ScrollTo(float.MaxValue, Moved);

        void Moved() => m_TopBtn.Active = open.Count >= ManyOpen;
    }

    void MoveToTop()
    {
        m_TopBtn.Active = false;
        list.ScrollTo(0f, () => m_BottomBtn.Active = true);
    }

    public void OnMessageReceived(Message message)
    {
        if (TakeAds(message) && Active) RefreshLevelItems();
    }

    public override void Hide()
    {
        list.Clear();
        base.Hide();
    }
}
