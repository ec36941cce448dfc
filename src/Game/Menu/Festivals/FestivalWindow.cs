namespace Peekarium;

/// <summary>The levels of a festival below one another. They open by passing the one before, by time, or for a video.</summary>
public abstract class FestivalWindow : PageWindow
{
    readonly ScrollColumn m_MainRect = new("m_MainRect", 1080) { Spacing = 140, Padding = new(0, 0, 160, 140) };
    readonly List<FestivalLevelItem> levelItems = [];
    float timer = 1;

    protected FestivalWindow(Backdrop wall, string title) : base(wall, title)
    {
        (sortID, PreWindowID) = (sortID + 10, WindowID_FestivalChapter);
        Lay(new KWScrollRect("m_RectView") { Content = m_MainRect });
    }

    /// <summary>Whether the page of all festivals leads here, or the menu.</summary>
    protected abstract bool InChapter { get; }
    protected abstract GameMode Mode { get; }
    protected abstract string FreeKey { get; }
    protected abstract string StepKey { get; }
    protected abstract string VideoKey { get; }
    /// <summary>When a shut level opens by itself.</summary>
    protected virtual DateTime? OpensAt(NormalLevelConfig level) => null;

    int ModeType => (int)Mode.Area;

    /// <summary>The seconds until all of them are free.</summary>
    protected long lastSeconds { get; set; }

    protected override bool ShownOnce => true;

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        Mode.UnlockNext();
        DownloadManager.I.ClearStack();
        base.ShowWindow(contextData);
        List();
    }

    void List()
    {
        foreach (var old in levelItems) old.Destroy();
        levelItems.Clear();
        foreach (var row in Mode.Levels())
        {
            var level = new LevelItemData { modeType = ModeType };
            level.ResetConfig(0, row.ListedGroup, row);
            level.Follow(Mode, row);
            var opens = level.m_Unlock ? null : lastSeconds > 0 ? TimeUtility.Now.AddSeconds(lastSeconds) : OpensAt(row);
            if (opens <= TimeUtility.Now)
            {
                Unlock(level);
                opens = null;
            }
            var card = new FestivalLevelItem(level, opens, winter: ModeType == FestivalHelper.Christmas);
            if (opens is null) card.Clicked = () => Play(level);
            card.m_ADGetBtn.Clicked = () => WatchFor(level);
            levelItems.Add(m_MainRect.Add(card));
        }
    }

    void Play(LevelItemData level)
    {
        if (level.m_Unlock)
            UICenterMasterManager.I.ShowWindow(GameMode.Of(level.m_GroupType).Window,
                new LevelContextData(0, level.m_LevelID, level.m_AssetName, restart: false, nextBtnAction: null, ModeType));
        else GameUtility.ShowTooltip(I18n.GetText(Strings.Unlockother));
    }

    // The level, not its card, since the list is made anew.
    void WatchFor(LevelItemData level) =>
        GameUtility.WatchVideo(SystemDefine.AD_AcquireFreeLevel_Halloween, AdjustHelper.AD_EARLY_ACQUIRE_LEVEL_FESTIVAL, () => Watched(level), contexts: $"{level.m_LevelID}");

    void Watched(LevelItemData level)
    {
        Unlock(level);
        Store.SetInt(VideoKey, 1);
        if (Mode.Levels().All(row => Mode.Info(row.assetName) is { unlockLevel: true }))
        {
            Store.SetInt(FreeKey, 1);
            Store.SetInt(StepKey, 1);
        }
        if (this.Alive()) List();
    }

    static void Unlock(LevelItemData level)
    {
        level.m_Unlock = true;
        ConfigurationManager.I.UnlockLevel_Festival(level.m_AssetName, autoSave: true);
    }

    public void Tick(float seconds)
    {
        timer += seconds;
        if (timer < 1) return;
        timer -= 1;
        if (lastSeconds > 0 && --lastSeconds < 1) CountDownComplete();
        if (levelItems.Exists(static card => card.IsDue)) List();
    }

    /// <summary>The festival has begun: the first level opens, or all for whoever has watched a video before.</summary>
    protected void CountDownComplete()
    {
        lastSeconds = 0;
        Store.SetInt(FreeKey, 1);
        Store.SetInt(StepKey, 1);
        foreach (var row in Mode.Levels().Take(Store.GetInt(VideoKey) == 1 ? int.MaxValue : 1)) ConfigurationManager.I.UnlockLevel_Festival(row.assetName, autoSave: false);
        ConfigurationManager.I.WriteFestivalInfo();
        List();
    }

    protected override void Leave()
    {
        if (!InChapter)
        {
            GameCenterController.I.ReturnToMenuWindow();
            return;
        }
        // Also the page of all festivals, which may lie under this one.
        UICenterMasterManager.I.HideAllShownWindow(true);
        UICenterMasterManager.I.ShowWindow(WindowID_FestivalChapter);
    }
}
