namespace Peekarium;

/// <summary>The card of one riddle.</summary>
public sealed class DecodeItem : ColumnCard
{
    readonly Node m_MuseumMask;
    readonly Label m_MuseumText;
    readonly FreePictureOffer acquire;
    readonly PushButton m_MuseumADBtn;
    readonly DecodeRect page;

    public DecodeItem(DecodeRect page) : base("DecodeItem")
    {
        this.page = page;
        Children =
        [
            m_MuseumMask = new Image("m_MuseumMask") { Corner = 24, Size = Picture, Tint = Label.Ink.Fade(0.55f) },
            acquire = new FreePictureOffer(420, OnAcquireButtonClick, AcquirePicHelper.GetRemainTime_Decode, page.LoadInfo),
            m_MuseumText = new Heading("m_MuseumText", fontSize: 40) { Size = new(760, 110), Y = 70 },
            m_MuseumADBtn = new YellowButton("m_MuseumADBtn", Strings.GetitNow, "video") { Y = -70, Clicked = OnAcquireButtonClick },
        ];
        m_MuseumMask.SiblingIndex = showingImg.SiblingIndex + 1;
    }

    protected override string Title(LevelItemData level) => $"{Under18Helper.GetShowIndex(level.m_AssetName)}. {level.m_TitleName}";

    // A free picture that is still shut has buttons of its own.
    protected override void RefreshDisplay(LevelItemData level)
    {
        base.RefreshDisplay(level);
        var open = level.m_Unlock;
        var free = level.m_Free && !(DecodeRect.EarlyChapters && level.AcquireState == AcquireState.NotStart);
        var byMuseum = ABTest_019.ContainNeedDecodeConfig() && level.m_AdUnlock;
        playable = open || !free || byMuseum;
        lockImg.Active = !open && !free && !byMuseum;
        acquire.Active = !open && free && !byMuseum;
        if (acquire.Active) acquire.Show(level);
        m_MuseumMask.Active = m_MuseumText.Active = m_MuseumADBtn.Active = !open && byMuseum;
        if (m_MuseumText.Active) m_MuseumText.Text = MuseumText(level.m_LevelID, "yellow");
    }

    static string MuseumText(int level, string color) => ABTest_019.ContainDecodeLevelUnlockByMuseumTask()
        ? I18n.GetFormattedText(Strings.UnlockByMuseumTask, ABTest_019.GetMissionIndexByLevelID(level))
        : I18n.GetFormattedText(Strings.UnlockByFloor, $" <color={color}>{I18n.GetFormattedText(Strings.FloorNum, ABTest_019.GetUnlockFloorID(level))}</color> ");

    protected override void OnPlayButtonClick()
    {
        if (!playable || m_LevelData is not { } level) return;
        if (level.m_Unlock)
        {
            level.EnterGame();
        }
        else if (m_MuseumMask.Active)
        {
            UICenterMasterManager.I.ShowWindow(WindowID_Tooltip,
                new TooltipContextData(MuseumText(level.m_LevelID, "red"), m_MuseumText, duration: 4, gotoAction: () => UIMenuWindow.I?.GotoMuseumFloor(ABTest_019.GetUnlockFloorID(level.m_LevelID))));
        }
        else if (level.m_AdUnlock)
        {
            UICenterMasterManager.I.ShowWindow(WindowID_UnlockLevel_headline,
                new UnlockLevelContextData(SystemDefine.AD_UnlockDecodeLevel, level.m_LevelID, level.m_AssetName, level.texture, page.RealEarlyAcquire));
        }
        else if (!(DecodeRect.EarlyChapters && level.m_Free))
        {
            UICenterMasterManager.I.ShowWindow(WindowID_Tooltip,
                new TooltipContextData(I18n.GetText(Strings.Unlockother), gotoAction: UICenterMasterManager.I.MoveToFirstItemPos_Menu));
        }
    }

    public void OnAcquireButtonClick()
    {
        if (m_LevelData is not { } level) return;
        if (level.OnCountdown || level.m_AdUnlock)
        {
            page.RegisterUnlockAction(level.m_AdUnlock ? () => page.Unlock(level.m_AssetName) : null);
            if (KelboAgent.HasIncentiveVideo()) WatchVideo(level);
            else OpenByMagnifier(level);
        }
        else if (level.m_Free && level.AcquireState == AcquireState.TimeComplete)
        {
            page.Unlock(level.m_AssetName);
            AcquirePicHelper.AcquireDecodeLevel(level.m_AssetName);
            page.RefreshAcquireState();
            page.RefreshLevelItems();
            RedDotHelper.RedDotEvent.Trigger(RedDotHelper.DecodeRectRedDot);
        }
    }

    void OpenByMagnifier(LevelItemData level)
    {
        var optimized = ABTest_012.ContainOptimizedNoAds2();
        if (!optimized && !ABTest_012.ContainOptimizedNoAds()) return;
        if (optimized && PropsHelper.GetProp_Glass() < 1) page.RealEarlyAcquire();
        else UICenterMasterManager.I.ShowWindow(WindowID_UnlockLevelByPropWindow, new UnlockLevelByPropWContextData(page.RealEarlyAcquire, () => page.RegisterUnlockAction(null), optimized ? 1 : 0));
    }

    void WatchVideo(LevelItemData level) => GameUtility.WatchVideo(SystemDefine.AD_AcquireFreeLevel_Decode, AdjustHelper.AD_EARLY_ACQUIRE_LEVEL_1, page.RealEarlyAcquire,
        result => new AdjustHelper.ADEvent_Old { stage_type = 1, stage = level.m_LevelID, type = 1, type_sub = 1, channel = 4, reward_type = 8, result = result }.ToJson(), contexts: $"{level.m_LevelID}");
}
