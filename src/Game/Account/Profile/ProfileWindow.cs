/*
 * Builds the profile page shared by its subclasses: a card with portrait and name above a
 * scrolling list of star goals. ShowWindow refreshes the card each time, but makes the goal rows
 * only when the list is empty; RefreshAchievements clears them first when the progress was
 * replaced. Subclasses add their own controls to Container, set Foot to make room for them and may
 * override the shown name. Other windows reach the existing profiles through All to refresh or
 * fade them.
 */
namespace Peekarium;

/// <summary>The player's card over the portraits that stars bring.</summary>
public abstract class ProfileWindow : PopupWindow
{
    readonly Portrait m_HeadImage;
    readonly Label m_NameText;
    /// <summary>
    /// Kept because Foot resizes it and the scroll limit reads its height. A Foot of 150 makes it
    /// 860 high at Y = -207, and the top edge stays at 223, as with 1010 at -282.
    /// </summary>
    readonly KWScrollRect list;
    readonly Column m_AchievementScrollRect;

    // The ground stays dark while another window stands in the panel's place.
    protected sealed override Node CanvasGroup => Container;

    protected ProfileWindow()
    {
        PageType = 3;
        Add(Container = new PopupFrame("m_ContainerRect", 980, 1640)
        {
            Y = -30,
            Children =
            [
                Panel = new Node("m_PersonalPanel")
                {
                    Children =
                    [
                        new Card("card", Palette.Teal, 884, 400)
                        {
                            Y = 536,
                            Children =
                            [
                                Paw(284, -146, -40), Paw(372, -124, -24),
                                new Heading("m_PersonalTitleText", Strings.Personal_Card, 48) { Size = new(500, 64), AnchoredPosition = new(146, 132), Align = Align.Left },
                                m_HeadImage = new Portrait("m_HeadImage", 290, Palette.Yellow)
                                {
                                    X = -268, Clicked = static () => Open(WindowID_HeadSetting),
                                    Children = [new IconButton("change", "pencil") { Size = new(100), Anchor = new(1, 0), AnchoredPosition = new(-34, 34), Clicked = static () => Open(WindowID_HeadSetting) }],
                                },
                                new Label("m_PersonalNameText", Strings.Personal_Nickname) { FontSize = 34, SmallestSize = 24, Align = Align.Left, Size = new(500, 46), AnchoredPosition = new(146, 46), Tint = Color.White },
                                new Image("paper")
                                {
                                    Surface = new PaperSurface(), Size = new(410, 100), AnchoredPosition = new(100, -30), Hits = false,
                                    Children = [m_NameText = new Label("m_NameText") { Look = TextLook.Heading, FontSize = 50, SmallestSize = 22, Tags = false, Size = new(370, 80) }],
                                },
                                Rename = new IconButton("m_RenameBtn", "pencil") { Size = new(100), AnchoredPosition = new(368, -30), Clicked = static () => Open(WindowID_Rename) },
                            ],
                        },
                        new Label("m_AchievementTitleText", Strings.Personal_Achievement) { Look = TextLook.Heading, FontSize = 52, SmallestSize = 32, Size = new(800, 76), Y = 278 },
                        list = new KWScrollRect("list")
                        {
                            Size = new(920, 1010), Y = -282,
                            Content = m_AchievementScrollRect = Rows("m_AchievementScrollRect"),
                        },
                    ],
                },
                new Title("m_TitleText", Strings.Personal_Title),
                new CloseButton("m_CloseBtn") { Clicked = Close },
            ],
        });
    }

    /// <summary>The page with the card.</summary>
    protected Node Panel { get; }
    /// <summary>
    /// Exposed so that a subclass can hide it when the name is not the player's to change.
    /// </summary>
    protected IconButton Rename { get; }

    /// <summary>Keeps a strip below the list free.</summary>
    protected float Foot { init => (list.Height, list.Y) = (list.Height - value, list.Y + value / 2); }

    /// <summary>
    /// Shared with the badge page of UIPersonalWindow, so both lists have the same width and
    /// spacing.
    /// </summary>
    protected static Column Rows(string name) => new ScrollColumn(name, 920) { Spacing = 15, Padding = new(0, 8) };
    static Image Paw(float x, float y, float turn) => new("paw", "paw") { AnchoredPosition = new(x, y), Rotation = new(0, 0, turn), Alpha = 0.45f, Hits = false };
    static void Open(WindowID window) => UICenterMasterManager.I.ShowWindow(window);

    /// <summary>
    /// The one source of the name on the card; an override changes it for each refresh.
    /// </summary>
    protected virtual string ShownName => ConfigurationManager.I.props.currentName;

    /// <summary>
    /// The content is filled in before the base class shows the window.
    /// </summary>
    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        RefreshHeadImage();
        RefreshNameText();
        GenerateAchievmentItems();
        base.ShowWindow(contextData);
    }

    public void RefreshHeadImage() => m_HeadImage.Show(ConfigurationManager.I.props.currentHeadIndex);
    public virtual void RefreshNameText() => m_NameText.Text = ShownName;

    /// <summary>The progress was replaced by another.</summary>
    public void RefreshAchievements()
    {
        // The loop runs over a copy, so it holds even if Destroy takes the row out of Children.
        // The rows must be gone before the next call, which does nothing while one is left.
        foreach (var item in m_AchievementScrollRect.Children.ToArray()) item.Destroy();
        GenerateAchievmentItems();
    }

    void GenerateAchievmentItems()
    {
        // Showing the window again keeps the rows that are there, together with their state.
        if (m_AchievementScrollRect.Children.Count > 0) return;
        var (heads, goals) = (ConfigurationManager.I.props.unlcokHeads, ConfigurationManager.I.levelBonusCfg);
        // One row for each goal in config order, so a goal's index is also the index of its row;
        // the search below relies on that.
        foreach (var goal in goals) m_AchievementScrollRect.Add(new AchievementItem(goal, heads.Contains(goal.bonusIndex)));
        // What can be collected, or comes next, is in sight.
        m_AchievementScrollRect.LayoutNow();
        // Finds the first goal whose portrait is not unlocked. If there is none, FindIndex gives
        // -1, ElementAtOrDefault gives null and the list stays where it is. Otherwise the row's
        // top, less the padding, becomes the scroll offset: a LocalPosition.Y of -488, a height of
        // 180 and a padding of 8 give 488 - 90 - 8 = 390. The offset ends where the column's last
        // part fills the list, and the inner Max keeps that limit from going below 0, where Clamp
        // would throw.
        if (m_AchievementScrollRect.Children.ElementAtOrDefault(goals.FindIndex(goal => !heads.Contains(goal.bonusIndex))) is { } next)
            m_AchievementScrollRect.Y = Math.Clamp(-next.LocalPosition.Y - next.Height / 2 - m_AchievementScrollRect.Padding.Top, 0, Math.Max(0, m_AchievementScrollRect.Height - list.Height));
    }

    /// <summary>The profiles that there are; whoever changes the player's card tells them.</summary>
    public static IEnumerable<ProfileWindow> All =>
        ((WindowID[])[WindowID_Personal, WindowID_Personal2]).Select(UICenterMasterManager.I.GetGameWindow).OfType<ProfileWindow>();
}
