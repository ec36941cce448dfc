namespace Peekarium;

/// <summary>A level against the clock, among the riddles: a stopwatch hangs on its card.</summary>
public sealed class LimitTimeLevel : AdditionLevelItem
{
    readonly LevelPreview m_ShowingImage;
    readonly Image m_LockImage;
    readonly Label m_DescriptionText;
    readonly StarRow m_StarsRoot;
    readonly PushButton m_PlayButton, m_OpenButton;
    readonly WindowID window;
    readonly int video, stage;

    LimitTimeLevel(string name, int stage, string title, WindowID window, int video) : base(name)
    {
        (this.stage, this.window, this.video, assetName) = (stage, window, video, $"{stage:00}");
        (Size, Surface, Clicked) = (ColumnCard.Cell, new CardSurface(Palette.Teal), OnPlayButtonClick);
        Children =
        [
            m_ShowingImage = new LevelPreview("m_ShowingImage") { Corner = 24, Size = ColumnCard.Cell - new Vector2(28, 20) },
            m_LockImage = new Image("m_LockImage", "lock") { Size = new(150), Y = 76 },
            m_StarsRoot = new StarRow("m_StarsRoot", size: 92) { Y = -168 },
            new Card("plate", Palette.Cream, 660, 92) { Y = -268, Children = [new Label("m_TitleText", title) { Look = TextLook.Heading, FontSize = 46, SmallestSize = 26, Wraps = false, Size = new(610, 80) }] },
            new Card("m_DescriptMask", Palette.Teal, 620, 88) { AnchoredPosition = new(94, 262), Children = [m_DescriptionText = new Heading("m_DescriptionText", fontSize: 40) { SmallestSize = 26, Size = new(480, 76), X = 40 }] },
            new Image("clock", "timer") { Size = new(230), AnchoredPosition = new(-300, 250), Rotation = new(0, 0, 10) },
            m_OpenButton = new VideoButton("m_OpenButton", Strings.Common_Open) { Size = new(400, 124), Y = -90, Clicked = OnOpenButtonClick },
            m_PlayButton = new GreenButton("m_PlayButton", icon: "play") { Size = new(132, 124), AnchoredPosition = new(356, -216), Clicked = OnPlayButtonClick },
        ];
    }

    /// <summary>The three cards in their order.</summary>
    public static IEnumerable<AdditionLevelItem> All() =>
    [
        new LimitTimeLevel("LimitTimeLevel", 1, Strings.LimitTime_LevelName_1, WindowID_LimitTimeMode, SystemDefine.AD_UnlockLimitTimeLevel),
        new LimitTimeLevel("LimitTimeLevelShell", 2, Strings.LimitTime_LevelName_2, WindowID_LimitShellTimeMode, SystemDefine.AD_UnlockShellLevel),
        new LimitTimeLevel("LimitTimeLevelPipelining", 3, Strings.LimitTime_LevelName_3, WindowID_LimitTimePipelining, SystemDefine.AD_UnlockPipeliningLevel),
    ];

    public override string assetName { get; }

    // A shut card has a button of its own.
    public override void PointerDown(Pointer p)
    {
        if (m_PlayButton.Active) base.PointerDown(p);
    }

    public override void Show()
    {
        var info = ConfigurationManager.I.GetWebLevelInfo_LimitTimeForName(assetName) ?? ConfigurationManager.I.AddWebLevelInfo_LimitTimeForName(assetName);
        var open = info.unlockLevel;
        m_ShowingImage.Show(new NormalLevelConfig { assetName = assetName, showingImgName = assetName }, ResourcesUtils.GroupType_LimitTime);
        if (!open && ABTest_019.ContainLimitTimeLevelUnlockByMuseum())
            m_DescriptionText.Text = I18n.GetFormattedText(Strings.UnlockByFloor, $" <color=yellow>{I18n.GetFormattedText(Strings.FloorNum, ABTest_019.GetUnlockLimitTimeLevelCondition())}</color> ");
        else if (info.passLevelTime < 1) m_DescriptionText.Key = Strings.LimitTime_Description;
        else m_DescriptionText.Text = $"{I18n.GetText(Strings.LimitTime_Best)}：{info.passLevelTime}s";
        (m_PlayButton.Active, m_OpenButton.Active, m_LockImage.Active, m_ShowingImage.Gray) = (open, !open, !open, open ? 0 : 1);
        (m_StarsRoot.Active, m_StarsRoot.Stars) = (info.passLevel, info.starCount);
        if (!open) GameUtility.OfferVideo(AdjustHelper.AD_ENTER_LIMIT_1);
    }

    void OnPlayButtonClick()
    {
        if (!m_PlayButton.Active) return;
        AdjustHelper.SendToken(SystemDefine.adjust_limittimeenter);
        UICenterMasterManager.I.ShowWindow(window);
    }

    void OnOpenButtonClick()
    {
        if (ABTest_012.ContainOptimizedNoAds() && !KelboAgent.HasIncentiveVideo())
            UICenterMasterManager.I.ShowWindow(WindowID_UnlockLevelByPropWindow, new UnlockLevelByPropWContextData(Unlock, null, 0));
        else GameUtility.WatchVideo(video, AdjustHelper.AD_ENTER_LIMIT_1, Unlock, result =>
            new AdjustHelper.ADEvent_Old { result = result, type = 1, type_sub = 1, channel = 4, reward_type = 8, stage_type = 7, stage = stage }.ToJson());
    }

    void Unlock()
    {
        ConfigurationManager.I.UnlockLevel_LimitTime(assetName);
        if (this.Alive()) Show();
    }
}
