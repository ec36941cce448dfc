namespace Peekarium;

/// <summary>The card of a level in which hidden things are looked for.</summary>
public sealed class FindHideItem : LevelCard
{
    public static readonly Vector2 Cell = new(462, 582);

    readonly Image newImg, adImg;
    readonly FreePictureOffer acquire;

    public FindHideItem() : base("FindHideItem", Cell.X, Cell.Y)
    {
        Clicked = OnPlayButtonClick;
        newImg = Add(new RedDot("newImg", 48) { Active = false });
        adImg = Add(new Image("adImg", "video") { Size = new(150), Y = 20 });
        acquire = Add(new FreePictureOffer(400, OnAcquireButtonClick, AcquirePicHelper.GetRemainTime_FindHide, CountdownComplete));
    }

    public LevelItemData? m_LevelData { get; private set; }

    public void SetInfo(LevelItemData level)
    {
        m_LevelData = level;
        Picture.Show(level);
        Name = $"FindHideItem_{level.m_LevelID}";
        RefreshDisplay(level);
    }

    void RefreshDisplay(LevelItemData level)
    {
        var open = level.m_Unlock;
        Surface = new CardSurface(open && level.m_StarCount == 0 ? Palette.Yellow : Palette.Cream);
        Text.Text = $"{I18n.GetText(Strings.Level)} {level.m_LevelID}";
        Locked = !open;
        Lock.Active = !open && !level.m_Free && !level.m_AdUnlock;
        adImg.Active = !open && level.m_AdUnlock;
        newImg.Active = level.m_NewLevel;
        Stars.Active = open && level.m_PassLevel;
        Stars.Stars = level.m_StarCount;
        acquire.Active = level.m_Free && !open;
        if (acquire.Active) acquire.Show(level);
    }

    void CountdownComplete()
    {
        AcquirePicHelper.CalculateFindHideAcquiredPicture();
        Above<UIChapterWindow>()?.Refresh();
    }

    void OnPlayButtonClick()
    {
        if (m_LevelData is not { } level || (!level.m_Unlock && level.m_Free)) return;
        if (level.m_Unlock)
        {
            level.EnterGame();
        }
        else if (level.m_AdUnlock)
        {
            UICenterMasterManager.I.ShowWindow(WindowID_UnlockLevel_headline,
                new UnlockLevelContextData(SystemDefine.AD_UnlockHideLevel, level.m_LevelID, level.m_AssetName, level.texture, () => Unlock(level), () => UnlockAndPlay(level)));
        }
        else
        {
            UICenterMasterManager.I.ShowWindow(WindowID_Tooltip,
                new TooltipContextData(I18n.GetText(Strings.Unlockother), gotoAction: UICenterMasterManager.I.MoveToFirstItemPos_Chapter));
        }
    }

    public static void Unlock(LevelItemData level)
    {
        var news = !level.m_Unlock;
        level.Unlock();
        ConfigurationManager.I.WriteFindHideinfo();
        if (news) TaskHelper.UpdateTaskProcess(TaskTarget.OpenRiddles, "");
    }

    void UnlockAndPlay(LevelItemData level)
    {
        Unlock(level);
        if (this.Alive()) level.EnterGame();
    }

    void OnAcquireButtonClick()
    {
        if (m_LevelData is not { } level) return;
        if (level.OnCountdown)
        {
            if (ABTest_012.ContainOptimizedNoAds() && !KelboAgent.HasIncentiveVideo())
                UICenterMasterManager.I.ShowWindow(WindowID_UnlockLevelByPropWindow, new UnlockLevelByPropWContextData(() => Above<UIChapterWindow>()?.RealEarlyAcquire(), null, 0));
            else
                WatchVideo(level);
        }
        else if (level.m_Free && level.AcquireState == AcquireState.TimeComplete)
        {
            Unlock(level);
            AcquirePicHelper.AcquireFindHideLevel(level.m_AssetName);
            Above<UIChapterWindow>()?.Refresh();
            RedDotHelper.RedDotEvent.Trigger(RedDotHelper.FindItemRectRedDot);
        }
    }

    void WatchVideo(LevelItemData level)
    {
        var page = Above<UIChapterWindow>();
        AdjustHelper.SendToken(SystemDefine.Adjust_FindHideUnlock_Click);
        GameUtility.WatchVideo(SystemDefine.AD_AcquireFreeLevel, AdjustHelper.AD_EARLY_ACQUIRE_LEVEL_2, () =>
        {
            page?.RealEarlyAcquire();
            RedDotHelper.RedDotEvent.Trigger(RedDotHelper.FindItemRectRedDot);
        }, result => new AdjustHelper.ADEvent_Old
        {
            stage_type = 2,
            stage = level.m_LevelID,
            stage_sub = level.m_ChapterID,
            result = result,
            type = 1,
            type_sub = 1,
            channel = 4,
            reward_type = 8,
        }.ToJson(), contexts: $"{level.m_LevelID}");
    }
}
