namespace Peekarium;

/// <summary>What the places of the leaderboard bring. Each pays once.</summary>
public sealed class UIRankGiftWindow : PopupWindow<CallbackContextData>
{
    const float RowHeight = 190, Gap = 16;

    public UIRankGiftWindow()
    {
        PageType = 3;
        var tiers = ConfigurationManager.I.RankGiftConfigs;
        var height = tiers.Count * (RowHeight + Gap) + 190;
        Add(Container = new PopupFrame("m_ContainerRect", 980, height)
        {
            Y = -60,
            Children =
            [
                new Friend("friend", "bear", 330) { Anchor = new(0.5f, 1), Y = 52, Glad = true },
                new Title("m_TitleText", Strings.Rank_BounsTitle),
                new CloseButton { Clicked = Close },
            ],
        });
        for (var i = 0; i < tiers.Count; i++)
        {
            Container.Add(new RankGiftItem(RowHeight) { Anchor = new(0.5f, 1), Y = -130 - RowHeight / 2 - i * (RowHeight + Gap) })
                .SetInfo(tiers[i], RankHelper.currentRankIndex_different, IsAcquired(tiers[i]));
        }
    }

    static bool IsAcquired(RankGiftCfg tier) => ConfigurationManager.I.props.rankGiftCache.Contains(tier.id);

    /// <summary>The player has a place that still pays.</summary>
    public static bool HasGift => ConfigurationManager.I.RankGiftConfigs.Exists(static tier => !IsAcquired(tier) && RankHelper.currentRankIndex_different <= tier.maxRankIndex);

    protected override bool ShownOnce => true;
    protected override void AfterSlideOut() => Given?.closeCallback?.Invoke();
}

/// <summary>A range of places and its gifts.</summary>
public sealed class RankGiftItem : Card
{
    static string Adjust_UnlockAppearance => Deployment.Token();

    readonly Image badge;
    readonly Label m_ConditionText;
    readonly Row gifts;
    readonly PushButton m_AcqureButton;
    readonly DoneMark m_AcquiredIcon;
    RankGiftCfg cfg = new();

    public RankGiftItem(float height) : base("RankGiftItem", null, 884, height) => Children =
    [
        badge = new Image("badge") { Size = new(118), X = -362, Hits = false },
        m_ConditionText = new Label("m_ConditionText") { Look = TextLook.Heading, FontSize = 44, SmallestSize = 26, Align = Align.Left, Wraps = false, Size = new(190, 70), X = -196 },
        gifts = new Row("gifts") { Size = new(280, 130), X = 50, Spacing = 14 },
        m_AcqureButton = new GreenButton("m_AcqureButton", Strings.Personal_CanAcquire) { Size = new(220, 118), X = 310, Clicked = OnAcquireButtonClick },
        m_AcquiredIcon = new DoneMark("m_AcquiredIcon") { X = 310 },
    ];

    /// <param name="rankIndex">The player's place.</param>
    public void SetInfo(RankGiftCfg cfg, int rankIndex, bool acquired)
    {
        this.cfg = cfg;
        badge.Sprite = SpriteManager.I.GetRankBG(Math.Min(cfg.minRankIndex, 4) - 1);
        m_ConditionText.Text = Condition;
        foreach (var gift in cfg.gifts)
            if (!gift.once || !Owned(gift)) gifts.Add(new ItemTile("RankGift", 118)).Show(SpriteManager.I.GetRankGiftSprite(gift.iconName), gift.once ? "" : $"{gift.count}");
        gifts.Scale = new(gifts.Children.Count > 2 ? 0.74f : 1);
        Refresh(rankIndex <= cfg.maxRankIndex, acquired);
    }

    void Refresh(bool reached, bool acquired)
    {
        (m_AcquiredIcon.Active, m_AcqureButton.Active) = (acquired, reached && !acquired);
        Surface = new CardSurface(m_AcqureButton.Active ? Palette.Yellow : Palette.Cream);
    }

    string Condition
    {
        get
        {
            var (first, last) = (cfg.minRankIndex, cfg.maxRankIndex);
            if (I18n.Instance.IsChinese) return first == last ? $"第{first}名" : $"第{first}名~第{last}名";
            return $"{I18n.GetText(Strings.Rank_Rank)} {(first == last ? first : $"{first}–{last}")}";
        }
    }

    static bool Owned(Gift gift) => ConfigurationManager.I.IsAcquiredRankBonusItem(gift.type);

    // Noted before anything is given: nobody gets it twice. All of it is the player's before he sees it.
    void OnAcquireButtonClick()
    {
        ConfigurationManager.I.props.rankGiftCache.Add(cfg.id);
        ConfigurationManager.I.WriteProps();
        Refresh(reached: true, acquired: true);
        RedDotHelper.RedDotEvent.Trigger(RedDotHelper.ChallengeRect);
        var (once, props) = (cfg.gifts.FindAll(static gift => gift.once && !Owned(gift)), cfg.gifts.FindAll(static gift => !gift.once));
        List<AcquirePropInfo> given = [.. props.Select(static gift => new AcquirePropInfo { id = gift.type == 1 ? PropsHelper.PropID_Glass : PropsHelper.PropID_Timer, num = gift.count })];
        foreach (var prop in given) PropsHelper.ChangeProp(prop.id, prop.num);
        if (once is [])
        {
            PropsHelper.ShowAcquirePropWindow(given);
            return;
        }
        foreach (var gift in once)
        {
            ConfigurationManager.I.WriteMuseumAppearanceByID(gift.type, true);
            AdjustHelper.SendMuseumDepthReport("unlockItem", null, null, $"{gift.type}", 0, 0, null, null);
            AdjustHelper.SendToken(Adjust_UnlockAppearance);
        }
        UICenterMasterManager.I.ShowWindow(WindowID_AcquireTable, new AcquireAppearanceContextData(once, () => PropsHelper.ShowAcquirePropWindow(given)));
    }
}
