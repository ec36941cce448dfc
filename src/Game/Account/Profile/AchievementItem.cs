/*
 * Shows one star goal and the portrait it brings, in one of three states: collected, ready to
 * collect, or still short of stars. RefreshShowing works out the state from the acquired field and
 * the current star count and sets all that depends on it. The constructor runs it once, and
 * OnAcquireButtonClick runs it again after it has handed over the portrait.
 */
namespace Peekarium;

/// <summary>So many stars bring this portrait.</summary>
public sealed class AchievementItem : Card
{
    static readonly Color CanAcquireColor = Color.Of("#E54806");

    readonly LevelBonusCfg cfg;
    readonly Portrait m_BunusImage;
    readonly Node granted, offer;
    readonly Label m_UnAcquireTitleText;
    /// <summary>
    /// A bar rather than a text; its width and place change with the state.
    /// </summary>
    readonly ProgressBar m_UnAcquireStarText;
    readonly PushButton m_AcqureButton;
    /// <summary>
    /// Starts with what the caller knows and only ever turns true, when the button is pressed.
    /// </summary>
    bool acquired;

    public AchievementItem(LevelBonusCfg cfg, bool acquired) : base($"AchievementItem_{cfg.levelID}", null, 884, 180)
    {
        (this.cfg, this.acquired) = (cfg, acquired);
        Children =
        [
            m_BunusImage = new Portrait("m_BunusImage", 148) { X = -346, Interactable = false },
            granted = new Node("granted")
            {
                Children =
                [
                    new Label("m_AcquiredText", Strings.Personal_Acquired) { Look = TextLook.Heading, FontSize = 48, SmallestSize = 30, Align = Align.Left, Size = new(540, 70), X = 22 },
                    new DoneMark("done", 92) { X = 356 },
                ],
            },
            offer = new Node("offer")
            {
                Children =
                [
                    m_UnAcquireTitleText = new Label("m_UnAcquireTitleText") { Look = TextLook.Heading, FontSize = 48, SmallestSize = 30, Align = Align.Left, Size = new(400, 64), AnchoredPosition = new(-46, 40) },
                    m_UnAcquireStarText = new ProgressBar("m_UnAcquireStarText", 400, 50)
                    {
                        Children = [new Image("star", "star") { Size = new(78), Anchor = new(0, 0.5f), X = 8, Hits = false }],
                    },
                    m_AcqureButton = new GreenButton("m_AcqureButton", Strings.Get) { Size = new(230, 126), X = 304, Clicked = OnAcquireButtonClick, Children = [new RedDot("dot", 44)] },
                ],
            },
        ];
        RefreshShowing();
    }

    void RefreshShowing()
    {
        // Surplus stars are cut off, so the comparison below can be an equality: with a goal of
        // 50, a player with 73 stars counts as 50 and is ready. A negative maxCount would make
        // Clamp throw.
        var stars = Math.Clamp(GameCenterController.I.GetStarCount(), 0, cfg.maxCount);
        var ready = !acquired && stars == cfg.maxCount;
        Surface = new CardSurface(ready ? Palette.Yellow : Palette.Cream);
        m_BunusImage.Frame = ready ? Palette.Orange : Palette.White;
        // Gray is left for the goal that is still out of reach; a ready portrait already has its
        // colours.
        m_BunusImage.Show(cfg.bonusIndex, gray: !acquired && !ready);
        (granted.Active, offer.Active, m_AcqureButton.Active) = (acquired, !acquired, ready);
        (m_UnAcquireTitleText.Text, m_UnAcquireTitleText.Tint) = ready ? (I18n.GetText(Strings.Personal_CanAcquire), CanAcquireColor)
            : (I18n.GetFormattedText(Strings.Personal_LevelTo, cfg.levelID), Label.Ink);
        // The bar gives way to the button when there is one. Measured from the middle, its left
        // edge stays in place: -46 - 200 and 64 - 310 are both -246.
        m_UnAcquireStarText.Width = ready ? 400 : 620;
        m_UnAcquireStarText.AnchoredPosition = new(ready ? -46 : 64, -36);
        m_UnAcquireStarText.Show(stars, cfg.maxCount);
    }

    void OnAcquireButtonClick()
    {
        // Has to be set before RefreshShowing, which would otherwise find the goal still ready and
        // leave the button active.
        acquired = true;
        UICenterMasterManager.I.ShowWindow(WindowID_AcquireHead, new AcquireHeadContextData(SpriteManager.I.GetHead(cfg.bonusIndex)));
        ConfigurationManager.I.AddLevelBonus(cfg.bonusIndex);
        RefreshShowing();
        // Raised after AddLevelBonus, so that a listener is not asked to look before the bonus has
        // been passed on.
        RedDotHelper.RedDotEvent.Trigger(RedDotHelper.PersonalRedDot);
    }
}
