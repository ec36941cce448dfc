namespace Peekarium;

/// <summary>A page that lists the levels of a search, with cards of the host's among them.</summary>
public abstract class LevelListRect : BaseMenuRect, IMessageCallback
{
    protected readonly AutoVelocityScrollRect scrollRect;

    protected LevelListRect(string name, Node layout) : base(name)
    {
        (layout.AnchorMin, layout.AnchorMax, layout.Pivot) = (new(0, 1), Vector2.One, new(0.5f, 1));
        scrollRect = Add(new AutoVelocityScrollRect("ScrollView") { Content = layout });
        scrollRect.Stretch();
        scrollRect.ToBack();
    }

    /// <summary>What the host calls the page.</summary>
    protected abstract string IdleName { get; }
    /// <summary>With so many open levels a button leads back to the top.</summary>
    protected abstract int ManyOpen { get; }
    protected abstract string Group { get; }
    protected abstract IReadOnlyList<NormalLevelConfig> Rows { get; }
    protected abstract NormalLevelInfo? Progress(string assetName);
    /// <summary>Shows the levels as they are now.</summary>
    protected abstract void RefreshLevelItems();
    /// <summary>The middle of a level's card, from the top of the list.</summary>
    protected abstract float PlaceOf(LevelItemData level);
    protected abstract bool TakeAds(Message message);
    /// <summary>Puts cards for other games among the levels. True when there are any.</summary>
    protected abstract bool MixAds();

    protected override void OnCreate()
    {
        foreach (var key in (int[])[SystemDefine.ADListCode, SystemDefine.RefreshADCode, SystemDefine.IncentiveVideo]) MessageFlow.Register(key, this);
    }

    protected override void OnDestroy() => MessageFlow.UnRegister(this);

    public override void Show(Action? onComplete)
    {
        base.Show(onComplete);
        (m_BottomBtn.Clicked, m_TopBtn.Clicked) = (MoveToFirstUnlockItem, MoveToTop);
        KelboAgent.SendMessage(SystemDefine.UMengModeIdleTime, 0, IdleName);
        Initialize();
        Active = true;
        LoadInfo();
        SlideIn(scrollRect, () =>
        {
            onComplete?.Invoke();
            MoveToFirstUnlockItem();
        });
        RedDotHelper.RedDotEvent.Trigger(RedDotHelper.FindItemRectRedDot);
    }

    protected void LoadInfo()
    {
        DownloadManager.I.ClearStack();
        foreach (var row in Rows)
        {
            if (GetLevelItemData(row.levelID) is not { } level) levelItemDatas.Add(level = new());
            level.ResetConfig(0, Group, row);
            if (Progress(row.assetName) is { } info)
                level.ChangeInfo(info.unlockLevel, info.passLevel, info.starCount, I18n.GetTextOrNull(row.levelName) ?? "", info.packageAcquired, ConfigurationManager.I.NewLevelsInfo.Contains(info));
            else Stage.Now.Log(LogKind.Error, $"{Group}:未找到匹配的解锁信息");
        }
        RefreshLevelItems();
        if (MixAds()) RefreshLevelItems();
    }

    public override void MoveToFirstUnlockItem()
    {
        m_BottomBtn.Active = false;
        var open = levelItemDatas.FindAll(static level => level.m_Unlock);
        if (open.Find(static level => !level.m_PassLevel) is { } next) ScrollTo(scrollRect, PlaceOf(next), () => m_TopBtn.Active = open.Count >= ManyOpen);
    }

    void MoveToTop()
    {
        m_TopBtn.Active = false;
        ScrollTo(scrollRect, 0, () => m_BottomBtn.Active = true);
    }

    public void OnMessageReceived(Message message)
    {
        if (message.Key == SystemDefine.IncentiveVideo) TakeVideo(message);
        else if (TakeAds(message) && Active) RefreshLevelItems();
    }

    protected virtual void TakeVideo(Message message) { }

    /// <summary>Plays an open level; a shut one says what opens it.</summary>
    public static void Choose(LevelItemData level, WindowID window, int video = 0)
    {
        if (level.m_Unlock)
        {
            UICenterMasterManager.I.ShowWindow(window, new LevelContextData(0, level.m_LevelID, level.m_AssetName, restart: false, nextBtnAction: null, modeType: 0));
        }
        else if (level.m_AdUnlock && video > 0)
        {
            UICenterMasterManager.I.ShowWindow(WindowID_UnlockLevel_headline, new UnlockLevelContextData(video, level.m_LevelID, level.m_AssetName, level.texture, level.Unlock));
        }
        else
        {
            UICenterMasterManager.I.ShowWindow(WindowID_Tooltip, new TooltipContextData(I18n.GetText(Strings.Unlockother), gotoAction: UICenterMasterManager.I.MoveToFirstItemPos_Menu));
        }
    }
}
