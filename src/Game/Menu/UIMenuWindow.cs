namespace Peekarium;

/// <summary>The hub of the game: its modes at the bottom, the page of the chosen one in the middle, the player at the top.</summary>
public sealed partial class UIMenuWindow : UIWindowBase
{
    const float TopHeight = 150, TabsHeight = 132;

    readonly Node LevelContainer, m_TopContainer, m_BottomContainer, ViceTopContainer;
    readonly Blocker maskImage, m_BottomMask;
    readonly MenuTopContent topContent;
    readonly MenuLeftItemList leftItems;
    readonly FestivalLevelList festivals;
    readonly DecodeTopMenu decodeTopMenu;
    readonly FindModeTopMenu findModeTopMenu;
    readonly PeekingFriend friend;
    readonly Image wall;
    readonly TooltipBubble m_RightTipDialog;
    readonly ModeButton findmode, decode, museum, challenge, marlo;
    readonly BaseMenuRect findHideRect, differentRect, findObjRect, challengeRect, museumRect;
    DecodeRect? decodeRect;
    FixGameRect? fixGameRect;
    MarloRect? marloRect;

    public UIMenuWindow()
    {
        windowData.windowSite = UIWindowSite.Bottom;
        windowData.showMode = UIWindowShowMode.HideOtherWindow;
        windowData.forceClearNavigation = true;
        (sortID, PageType) = (900, 1);
        Image topBar;
        TabBar bottomBar;
        Children =
        [
            wall = new Image("m_CoverBG") { Hits = true, Surface = new WallSurface() },
            LevelContainer = new Node("LevelContainer")
            {
                Clips = true,
                Children =
                [
                    findHideRect = new FindHideRect(),
                    differentRect = new DifferentRect(),
                    findObjRect = new FindObjRect(),
                    challengeRect = new ChallengeRect(),
                    museumRect = new MuseumRect(),
                ],
            },
            friend = new PeekingFriend("friend") { Anchor = new(0.5f, 0), AnchoredPosition = new(0, ModeButton.BarHeight) },
            m_TopContainer = new Node("TopContainer")
            {
                AnchorMin = new(0, 1), AnchorMax = Vector2.One, Pivot = new(0.5f, 1), SizeDelta = new(0, TopHeight),
                Children =
                [
                    topBar = new Image("bar") { Hits = true, Surface = new StripSurface(Palette.Teal) },
                    ViceTopContainer = new Node("ViceTopContainer") { AnchorMin = Vector2.Zero, AnchorMax = new(1, 0), Pivot = new(0.5f, 1), SizeDelta = new(0, TabsHeight) },
                    topContent = new MenuTopContent(),
                ],
            },
            m_BottomContainer = new Node("BottomContainer")
            {
                AnchorMax = new(1, 0), AnchorMin = Vector2.Zero, Pivot = new(0.5f, 0), SizeDelta = new(0, ModeButton.BarHeight),
                Children =
                [
                    bottomBar = new TabBar("bar"),
                    decode = new ModeButton("decode", Strings.Mode3, "tab-tap", DecodeBtnOnClick),
                    marlo = new ModeButton("marlo", Strings.Marlomode_tips_1, "tab-detective", MarloBtnOnClick),
                    museum = new ModeButton("museum", Strings.StoryMode, "museum", MuseumBtnOnClick),
                    findmode = new ModeButton("findmode", Strings.Mode2, "tab-hidden", FindModeBtnOnClick),
                    challenge = new ModeButton("challenge", Strings.JustFindit, "tab-duel", ChallengeBtnOnClick),
                    m_BottomMask = new Blocker("m_BottomMask"),
                ],
            },
            leftItems = new MenuLeftItemList { Anchor = new(0, 1), Pivot = new(0, 1), AnchoredPosition = new(10, -TopHeight - TabsHeight - 30) },
            festivals = new FestivalLevelList { Anchor = new(1, 1), Pivot = new(1, 1), AnchoredPosition = new(-10, -TopHeight - TabsHeight - 30), Active = false },
            m_RightTipDialog = new TooltipBubble("m_RightTipDialog", width: 520) { Anchor = new(0.5f, 0), Pivot = new(0.5f, 0), Active = false },
            maskImage = new Blocker("maskImage") { Active = false },
            new ItemCollectManager(),
        ];
        foreach (var image in (ReadOnlySpan<Image>)[wall, topBar, bottomBar]) image.Stretch();
        m_BottomContainer.Add(new MenuRedDotDisplay("MenuRedDotDisplay")
        {
            DecodeRectRedDot = decode.RedDot,
            MuseumRectRedDot = museum.RedDot,
            FindItemRectRedDot = findmode.RedDot,
            PvpModeRedDot = challenge.RedDot,
        });
        decodeTopMenu = ViceTopContainer.Add(new DecodeTopMenu(this));
        findModeTopMenu = ViceTopContainer.Add(new FindModeTopMenu(this));
        AdaptRectModeBtns();
        PlaceLevelContainer();
        RegisterReturnLogic(ReturnLogic);
    }

    protected override void InitWindowOnAwake()
    {
        On<ScreenResized>(_ =>
        {
            AdaptRectModeBtns();
            FitEntrances();
        });
        On<FocusChanged>(_ => LookForGifts());
        m_BottomMask.Active = false;
    }

    /// <summary>The menu if it exists, shown or not.</summary>
    public static UIMenuWindow? I => UICenterMasterManager.I.GetGameWindowScript<UIMenuWindow>(WindowID_Menu);

    /// <summary>Shows how far the player is.</summary>
    public Node Level => topContent.Level;

    /// <summary>Where what the player owns is to be found.</summary>
    public Node Shop => topContent.Shop;

    /// <summary>The pages stand between the bars; the tabs take their room when there are any.</summary>
    public void PlaceLevelContainer() =>
        LevelContainer?.Stretch(bottom: ModeButton.BarHeight, top: TopHeight + (decodeTopMenu is { Active: true, HasTabs: true } || findModeTopMenu is { Active: true } ? TabsHeight : 0));

    ModeButton[] Modes => [decode, marlo, museum, findmode, challenge];

    /// <summary>The buttons that lead away from this page.</summary>
    public IEnumerable<Node> OtherModes => Modes.Where(static button => !button.Selected);

    void AdaptRectModeBtns()
    {
        marlo.Active = ABTest_017.ContainMarloMode();
        var buttons = Modes.Where(static button => button.Active).ToArray();
        var width = SystemDefine.RealWidth() / buttons.Length;
        for (var i = 0; i < buttons.Length; i++)
        {
            buttons[i].Size = new(width + 6, ModeButton.BarHeight);
            buttons[i].X = (i - (buttons.Length - 1) / 2f) * width;
        }
    }

    void DecodeBtnOnClick() => decodeTopMenu.DecodeBtnOnClick();

    void MarloBtnOnClick()
    {
        if (ConfigurationManager.I.props.unlockMarlo) ChangeOption(MenuPanel.Marlo, true, false);
        else GameUtility.ShowTooltip(I18n.GetFormattedText(Strings.UnlockMuseumTip, ABTest_021.GetUnlockMarloCondition()));
    }

    void MuseumBtnOnClick()
    {
        AdjustHelper.SendMuseumBtnDepthReport("art");
        if (ConfigurationManager.I.props.unlockMuseum) ChangeOption(MenuPanel.Museum, true, false);
        else GameUtility.ShowTooltip(I18n.GetFormattedText(Strings.UnlockMuseumTip, UnlockModeUtils.MuseumCondition));
    }

    void FindModeBtnOnClick()
    {
        if (!AnyFindMode)
        {
            ShowBtnModeUnlockTip(Math.Min(ABTest_007.GetFindObjUnlockCondition(), Math.Min(ABTest_007.GetFindHideUnlockCondition(), ABTest_007.GetDifferentUnlockCondition())));
            return;
        }
        ChangeOption(0, true, false);
        SystemDefine.WriteTutorial(Lesson.FindModes);
        m_RightTipDialog.Active = false;
    }

    void ChallengeBtnOnClick()
    {
        if (ConfigurationManager.I.props.unlockPvP) ChangeOption(MenuPanel.PvP, true, false);
        else ShowBtnModeUnlockTip(ABTest_007.GetPvPUnlockCondition());
    }

    static bool AnyFindMode => ConfigurationManager.I.props is var props && (props.unlockFindHide || props.unlockFindObj || props.unlockDifferent);

    /// <summary>Says which level opens a mode.</summary>
    public void ShowBtnModeUnlockTip(int condition)
    {
        var tables = ConfigurationManager.I;
        string label;
        if (ABTest_007.FromDecodeStart)
        {
            if (tables.DecodeLevels.ElementAtOrDefault(condition - 1) is not { } level) return;
            label = $"{level.levelID}.{I18n.GetText(level.levelName)}";
        }
        else
        {
            var third = tables.findHideConfig.ElementAtOrDefault(2)?.levels ?? [];
            var (chapter, levels, index) = condition <= third.Count ? (1, third, condition) : (2, tables.findHideConfig.ElementAtOrDefault(3)?.levels ?? [], condition - third.Count);
            if (levels.ElementAtOrDefault(index - 1) is not { } level) return;
            label = $"{I18n.GetFormattedText(Strings.Chapter, chapter)} {I18n.GetText(Strings.Level)} {level.levelID}";
        }
        GameUtility.ShowTooltip(I18n.GetFormattedText(Strings.Museum_tip_lockGuide, label));
    }

    public void RefreshMenuBottomBtn()
    {
        // The window may have got another shape while the menu was away.
        AdaptRectModeBtns();
        var props = ConfigurationManager.I.props;
        decode.Locked = !props.unlockDecode;
        RedDotHelper.RedDotEvent.Trigger(RedDotHelper.DecodeRectRedDot);
        museum.Locked = !props.unlockMuseum;
        RedDotHelper.RedDotEvent.Trigger(RedDotHelper.ChallengeRect);
        challenge.Locked = !props.unlockPvP;
        RefreshFindModeBtn();
        marlo.Locked = !props.unlockMarlo;
    }

    public void RefreshFindModeBtn()
    {
        findmode.Icon!.Gray = AnyFindMode ? 0 : 1;
        RedDotHelper.RedDotEvent.Trigger(RedDotHelper.FindItemRectRedDot);
        findmode.Locked = !AnyFindMode;
    }

    /// <summary>The back key asks before the game is left. The host may want it back without a question.</summary>
    static bool ReturnLogic()
    {
        if (MuseumRect.I.GoBack()) return true;
        if (!GameCenterController.I.IsNormalReturn) KelboAgent.Return(ReturnState.Refresh, 0);
        else if (UICenterMasterManager.I.GetGameWindow(WindowID_Confirm) is null)
            UICenterMasterManager.I.ShowWindow(WindowID_Confirm, new ConfirmContextData(null, static () => KelboAgent.Return(ReturnState.Normal, 0), I18n.GetText(Strings.ExitGame)));
        return true;
    }

    public override void RefreshText()
    {
        base.RefreshText();
        decodeRect?.RefreshText();
        EnterAnimation(null);
    }

    /// <summary>The progress was replaced by another.</summary>
    public void RefreshProgress()
    {
        RefreshMenuBottomBtn();
        topContent.FreshLevelState();
        ForceFreshCurrentRect();
    }

    public void RefreshHeadImage() => topContent.RefreshHeadImage();
    public void RefreshNameText() => topContent.RefreshNameText();

    /// <summary>Clears the screen for what covers it.</summary>
    public void ActiveAllRect(bool active)
    {
        m_TopContainer.Active = m_BottomContainer.Active = leftItems.Active = active;
        festivals.Active = active && lastPanelID is MenuPanel.Decode or MenuPanel.FixGame;
    }

    public void SalePackageCheck()
    {
        if (lastPanelID != MenuPanel.Museum) leftItems.CheckSalePackage();
    }

    public void HideAllOther() => ActiveAllRect(false);
    public void ShowAllOther() => ActiveAllRect(true);

    public DecodeRect? DecodePage => decodeRect.Alive() ? decodeRect : null;
    public void Tutorial_ForbidMoveDecode(bool active) => decodeRect?.ForbidMove(active);
    public ColumnCard? Tutor_GetFirstDecodeLevel() => decodeRect?.FirstCard();
    public Button Tutorial_GetDecodeModeBtn() => decode;
    public Button GetHalloweenEnterBtn() => festivals.HalloweenBtn;
    public Button GetChristmasEnterBtn() => festivals.ChristmasBtn;
    public Button GetFestivalChapterEnterBtn() => festivals.FestivalChapterBtn;
    public Node optionbg_decode => decode;
    public Node optionbg_findmode => findmode;
    public Node optionbg_challenge => challenge;
    public Button GetFixGameEnterBtn() => decodeTopMenu.GetFixGameBtn();
}
