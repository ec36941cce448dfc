namespace Peekarium;

/// <summary>The menu's top bar: who plays, how many stars there are on the way to the next level, and the way to what lies beside the game.</summary>
public sealed class MenuTopContent : Node
{
    readonly Image m_HeadImg;
    readonly Label m_NameText;
    readonly ProgressBar m_ExperienceBG;
    readonly IconButton shop;
    readonly Node m_CheckInRedDot, m_PersonalRedDot, m_ShopRedDot, m_SettingRedDot, m_WeekCardRedDot;

    public MenuTopContent() : base("MenuTopContent")
    {
        Stretch();
        Children =
        [
            new KWButton("m_PersonalBtn")
            {
                Surface = new CardSurface(Palette.Yellow), Size = new(124), Anchor = new(0, 0.5f), AnchoredPosition = new(84, 0), Clicked = PersonalBtnOnClick,
                Children = [m_HeadImg = new Image("m_HeadImg") { Size = new(108), Corner = 26 }, m_PersonalRedDot = new RedDot("m_PersonalRedDot")],
            },
            m_NameText = new Heading("m_NameText", fontSize: 36) { Size = new(300, 46), Anchor = new(0, 0.5f), AnchoredPosition = new(316, 34), Align = Align.Left, Wraps = false, Tags = false },
            m_ExperienceBG = new ProgressBar("m_ExperienceBG", 260, 50) { Anchor = new(0, 0.5f), AnchoredPosition = new(316, -24), Hue = Palette.Yellow },
            new Image("star", "star") { Size = new(76), Anchor = new(0, 0.5f), AnchoredPosition = new(190, -20) },
            new Row("buttons")
            {
                Anchor = new(1, 0.5f), Pivot = new(1, 0.5f), AnchoredPosition = new(-24, 0), Size = new(470, 120), Spacing = 12, Align = Align.Right,
                Children =
                [
                    Entrance("m_WeekCardBtn", "week", Palette.Purple, WeekCardBtnOnClick, m_WeekCardRedDot = new RedDot("m_WeekCardRedDot")),
                    Entrance("m_CheckInBtn", "calendar", Palette.Green, CheckInBtnOnClick, m_CheckInRedDot = new RedDot("m_CheckInRedDot")),
                    shop = Entrance("m_ShopBtn", "shop", Palette.Orange, ShopBtnOnClick, m_ShopRedDot = new RedDot("m_ShopRedDot")),
                    Entrance("m_SettingBtn", "gear", Palette.Blue, SettingBtnOnClick, m_SettingRedDot = new RedDot("m_SettingRedDot")),
                ],
            },
        ];
        m_ShopRedDot.Active = false;
    }

    static IconButton Entrance(string name, string icon, Hue hue, Action clicked, Node dot) => new(name, icon, hue) { Clicked = clicked, Children = [dot] };

    protected override void OnCreate() => On<RedDotHelper.RedDotEvent>(told => Look(told.RedDotType));

    public void Show(bool active)
    {
        Active = active;
        if (!active) return;
        FreshLevelState();
        RefreshHeadImage();
        RefreshNameText();
    }

    public void FreshLevelState()
    {
        var stars = ConfigurationManager.I.GetStarCount();
        if (PlayerLevelBar.LevelOf(stars) is not { } next)
        {
            DebugSys.Log("Kelbo:MenuTopContent:FreshLevelState:no level bonus", 1);
            return;
        }
        m_ExperienceBG.Show(stars, next.maxCount);
    }

    public void RefreshHeadImage() => m_HeadImg.Sprite = SpriteManager.I.GetHead(ConfigurationManager.I.props.currentHeadIndex);
    public Node GetHeadT() => m_HeadImg;
    public Node Level => m_ExperienceBG;
    public Node Shop => shop;

    public void RefreshNameText()
    {
        var props = ConfigurationManager.I.props;
        m_NameText.Text = AccountManager.I.IsLoggedIn() && props.accountName.Length > 0 ? props.accountName : props.currentName;
    }

    void Look(string type)
    {
        var all = type == RedDotHelper.MenuRedDot;
        if (all || type == RedDotHelper.CheckinRedDot) m_CheckInRedDot.Active = CheckInUtils.CanCheckIn();
        if (all || type == RedDotHelper.PersonalRedDot) m_PersonalRedDot.Active = HasNewHead();
        if (all || type == RedDotHelper.WeekCard) m_WeekCardRedDot.Active = WeekCardHelper.Due || WeekCardHelper.FreeDue;
        if (all || type == RedDotHelper.MenuSetting) m_SettingRedDot.Active = GameCenterController.I.settingState.community && Store.GetInt(SystemDefine.SETTING_COMMUNITY_CLICKED) == 0;
        if (type == RedDotHelper.ShopRedDot) m_ShopRedDot.Active = CheckInUtils.HasDailyBonus(CheckInUtils.ShopDay);
    }

    static bool HasNewHead()
    {
        var (tables, stars) = (ConfigurationManager.I, ConfigurationManager.I.GetStarCount());
        return tables.levelBonusCfg.Exists(level => level.maxCount <= stars && !tables.props.unlcokHeads.Contains(level.bonusIndex));
    }

    static void PersonalBtnOnClick() => UICenterMasterManager.I.ShowWindow(WindowID_Personal);

    static void WeekCardBtnOnClick() => UICenterMasterManager.I.ShowWindow(WindowID_WeekCardWindow);
    static void CheckInBtnOnClick() => UICenterMasterManager.I.ShowWindow(WindowID_DailyBonus);
    static void ShopBtnOnClick() => GameCenterController.I.ShowShopWindow(new ShowWindowData(new ShopContextData(null, 0, "", null, ZQ_AREA_ID.Non)));

    static void SettingBtnOnClick()
    {
        if (Store.GetInt(SystemDefine.SETTING_COMMUNITY_CLICKED) == 0) Store.SetInt(SystemDefine.SETTING_COMMUNITY_CLICKED, 1);
        RedDotHelper.RedDotEvent.Trigger(RedDotHelper.MenuSetting);
        UICenterMasterManager.I.ShowWindow(WindowID_Settting);
    }
}
