namespace Peekarium;

/// <summary>The card of one riddle. The page lends it to whatever level comes into sight.</summary>
public sealed class DecodeItem : KWButton, IStep
{
    const float CountdownStep = 1;

    readonly Image showingImg, lockImg, newImg;
    readonly Label levelnameText, m_MuseumText;
    readonly StarRow stars;
    readonly Node m_MuseumMask;
    readonly FreePictureOffer acquire;
    readonly PushButton play, m_MuseumADBtn;
    readonly DecodeRect page;
    Action? unlockAction;
    float nextTick;
    bool playable;

    public DecodeItem(DecodeRect page) : base("DecodeItem")
    {
        this.page = page;
        Size = DecodeRect.CellSize;
        Surface = new CardSurface(Palette.Cream);
        Clicked = OnPlayButtonClick;
        Children =
        [
            showingImg = new Image("showingImg") { Hits = false, Corner = 24, Size = DecodeRect.CellSize - new Vector2(28, 20) },
            m_MuseumMask = new Image("m_MuseumMask") { Hits = false, Corner = 24, Size = DecodeRect.CellSize - new Vector2(28, 20), Tint = Label.Ink.Fade(0.55f) },
            lockImg = new Image("lockImg", "lock") { Size = new(150), Hits = false },
            stars = new StarRow("stars", size: 92) { Y = -168 },
            new Card("plate", Palette.Cream, 660, 92)
            {
                Y = -268,
                Hits = false,
                Children = [levelnameText = new Label("levelnameText") { Look = TextLook.Heading, FontSize = 46, SmallestSize = 26, Wraps = false, Size = new(610, 80) }],
            },
            newImg = new Image("newImg") { Surface = new DotSurface(Palette.Red), Size = new(76), AnchoredPosition = new(-380, 246), Hits = false, Children = [new Heading("Text", fontSize: 44) { Text = "!", Size = new(60) }] },
            play = new GreenButton("play", icon: "play") { Size = new(132, 124), AnchoredPosition = new(356, -216), Clicked = OnPlayButtonClick },
            acquire = new FreePictureOffer(OnAcquireButtonClick, 420),
            m_MuseumText = new Heading("m_MuseumText", fontSize: 40) { Size = new(760, 110), Y = 70 },
            m_MuseumADBtn = new YellowButton("m_MuseumADBtn", Strings.GetitNow, "video") { Y = -70, Clicked = OnAcquireButtonClick },
        ];
    }

    public LevelItemData? m_LevelData { get; private set; }

    public Button GetPlayBtn() => this;

    // A free picture that is still shut has buttons of its own; the card itself rests.
    public override void PointerDown(Pointer p)
    {
        if (playable) base.PointerDown(p);
    }

    public void SetInfo(LevelItemData level, Action? unlockAction)
    {
        this.unlockAction = unlockAction;
        if (m_LevelData?.m_AssetName != level.m_AssetName)
        {
            Release();
            TexturePool.AddReference(level.m_SpriteName, level.m_GroupType);
            m_LevelData = level;
            showingImg.Sprite = level.IsCorrectTexture() ? level.texture : null;
            if (showingImg.Sprite is null) LoadPreview(level);
        }
        m_LevelData = level;
        Name = $"DecodeItem_{level.m_LevelID}";
        RefreshDisplay();
        Tick(true);
    }

    void LoadPreview(LevelItemData level)
    {
        // Until it is there the card is a calm page, not a hole.
        showingImg.Tint = Color.Of("#E9D9BC");
        level.RegisterSpriteAction(() =>
        {
            if (Destroyed || m_LevelData != level) return;
            (showingImg.Sprite, showingImg.Tint, showingImg.Alpha) = (level.texture, Color.White, 0);
            showingImg.FadeTo(1, 0.2f);
        });
        level.LoadSprite();
    }

    public void Release()
    {
        m_LevelData?.UnRegisterSpriteAction();
        m_LevelData = null;
    }

    // Two ways of handing out free pictures that both stay switched off.
    static bool EarlyChapters => ABTest_012.ContainDecodeThirdChUnlcok_2() || ABTest_012.ContainOptimizedNoAds2();

    public void RefreshDisplay()
    {
        if (m_LevelData is not { } level) return;
        var (open, state) = (level.m_Unlock, level.AcquireState);
        levelnameText.Text = $"{Under18Helper.GetShowIndex(level.m_AssetName)}.{level.m_TitleName}";
        if (showingImg.Sprite is not null) showingImg.Tint = Color.White;
        showingImg.Gray = open ? 0 : 1;
        newImg.Active = level.m_NewLevel;
        var waits = EarlyChapters && state == AcquireState.NotStart;
        var byMuseum = ABTest_019.ContainNeedDecodeConfig() && level.m_AdUnlock;
        var shut = byMuseum && !open;
        playable = open || (!shut && (!level.m_Free || waits));
        lockImg.Active = !open && (!level.m_Free || waits);
        play.Active = open;
        stars.Active = open && level.m_PassLevel;
        stars.Stars = level.m_StarCount;

        m_MuseumMask.Active = m_MuseumADBtn.Active = m_MuseumText.Active = shut;
        if (byMuseum)
        {
            acquire.Active = lockImg.Active = false;
            if (open) return;
            m_MuseumText.Text = ABTest_019.ContainDecodeLevelUnlockByMuseumTask()
                ? I18n.GetFormattedText(Strings.UnlockByMuseumTask, ABTest_019.GetMissionIndexByLevelID(level.m_LevelID))
                : I18n.GetFormattedText(Strings.UnlockByFloor, $" <color=yellow>{I18n.GetFormattedText(Strings.FloorNum, ABTest_019.GetUnlockFloorID(level.m_LevelID))}</color> ");
            return;
        }
        acquire.Active = level.m_Free && !open && (!EarlyChapters || !waits);
        acquire.Ready = state == AcquireState.TimeComplete;
    }

    public void Step(float seconds) => Tick(false);

    /// <summary>Shows how long the free picture still takes, once a second.</summary>
    public void Tick(bool force)
    {
        if (m_LevelData is not { OnCountdown: true } || (!force && Stage!.Time < nextTick)) return;
        nextTick = (float)Stage!.Time + CountdownStep;
        var left = AcquirePicHelper.GetRemainTime_Decode();
        if (left < 1)
        {
            AcquirePicHelper.CalculateDecodeAcquiredPicture();
            page.LoadInfo();
            return;
        }
        acquire.Count(left);
    }

    public void OnPlayButtonClick()
    {
        if (!playable || m_LevelData is not { } level) return;
        if (level.m_Unlock)
        {
            var window = level.m_GroupType == "ClassicPuzzle" ? WindowID_ClassicPuzzleGameMode : WindowID_SeventhMode;
            UICenterMasterManager.I.ShowWindow(window, new LevelContextData(level.m_ChapterID, level.m_LevelID, level.m_AssetName, restart: false, nextBtnAction: null, modeType: 0));
        }
        else if (level.m_AdUnlock)
        {
            UICenterMasterManager.I.ShowWindow(WindowID_UnlockLevel_headline,
                new UnlockLevelContextData(SystemDefine.AD_UnlockDecodeLevel, level.m_LevelID, level.m_AssetName, level.texture, unlockAction));
        }
        else if (!(EarlyChapters && level.m_Free))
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
            page.RefreshLevelItems(true);
            RedDotHelper.RedDotEvent.Trigger(RedDotHelper.DecodeRectRedDot);
        }
    }

    void OpenByMagnifier(LevelItemData level)
    {
        var optimized = ABTest_012.ContainOptimizedNoAds2();
        if (!optimized && !ABTest_012.ContainOptimizedNoAds()) return;
        page.RegisterUnlockAction(() => page.Unlock(level.m_AssetName));
        if (optimized && PropsHelper.GetProp_Glass() < 1) unlockAction?.Invoke();
        else UICenterMasterManager.I.ShowWindow(WindowID_UnlockLevelByPropWindow, new UnlockLevelByPropWContextData(unlockAction, () => page.RegisterUnlockAction(null), optimized ? 1 : 0));
    }

    static void WatchVideo(LevelItemData level)
    {
        AdjustHelper.SendADEvent(GetVideoAdjust(level, "onButtonClick"));
        AdjustHelper.SendADEventNew(AdjustHelper.AD_EARLY_ACQUIRE_LEVEL_1, 2, "0");
        if (GameUtility.SendADMessageButtonClick(SystemDefine.AD_AcquireFreeLevel_Decode, AdjustHelper.GetADEventMsg(AdjustHelper.AD_EARLY_ACQUIRE_LEVEL_1, "0"),
            GetVideoAdjust(level, "onButtonClick"), $"{level.m_LevelID}")) return;
        AdjustHelper.SendADEvent(GetVideoAdjust(level, "noads"));
        AdjustHelper.SendADEventNew(AdjustHelper.AD_EARLY_ACQUIRE_LEVEL_1, 3, "0");
    }

    static string GetVideoAdjust(LevelItemData level, string result) =>
        new AdjustHelper.ADEvent_Old { stage_type = 1, stage = level.m_LevelID, type = 1, type_sub = 1, channel = 4, reward_type = 8, result = result }.ToJson();
}
