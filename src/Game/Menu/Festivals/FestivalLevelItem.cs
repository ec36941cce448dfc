namespace Peekarium;

/// <summary>A level of a festival: open, shut, or with the time that is left and a video that opens it now.</summary>
public sealed class FestivalLevelItem : KWButton, IStep
{
    readonly Label m_CountDownText;
    readonly DateTime? opens;
    long shown = -1;

    public readonly PushButton m_ADGetBtn;

    /// <param name="opens">When the level opens by itself.</param>
    public FestivalLevelItem(LevelItemData level, DateTime? opens, bool winter) : base($"FestivalLevelItem_{level.m_LevelID}")
    {
        this.opens = opens;
        Size = ColumnCard.Cell;
        Surface = new CardSurface(Palette.Cream);
        var open = level.m_Unlock;
        LevelPreview picture;
        StarRow stars;
        CountPill clock;
        Children =
        [
            picture = new LevelPreview("m_ShowingImg") { Size = new(838, 554), Corner = 24, Hits = false, Gray = open ? 0 : 1 },
            new Image("m_Mask") { Size = new(838, 554), Corner = 24, Tint = Label.Ink.Fade(0.35f), Hits = false, Active = !open },
            new Image("snow") { Surface = new SnowCapSurface(), Size = new(890, 92), Y = 282, Hits = false, Active = winter },
            new Image("m_LockIcon", "lock") { Size = new(150), Hits = false, Active = !open && opens is null },
            stars = new StarRow("m_StarRoot", size: 92) { Y = 252, Active = open && level.m_PassLevel },
            new Card("plate", Palette.Cream, 700, 96)
            {
                Y = -268, Hits = false,
                Children = [new Label("m_LevelNameText") { Text = $"{level.m_LevelID}. {level.m_TitleName}", Look = TextLook.Heading, FontSize = 46, SmallestSize = 26, Wraps = false, Size = new(open ? 590 : 650, 80), X = open ? -30 : 0 }],
            },
            new GreenButton("play", icon: "play") { Size = new(150, 140), AnchoredPosition = new(352, -206), Active = open, Clicked = () => Clicked?.Invoke() },
            clock = new CountPill("clock", "timer", 360) { Y = 96, Active = opens is not null },
            m_ADGetBtn = new VideoButton("m_ADGetBtn", Strings.Halloween_tips_3) { Size = new(460, 140), Y = -60, Active = opens is not null },
        ];
        m_CountDownText = clock.Text;
        m_CountDownText.FontSize = 56;
        stars.Stars = level.m_StarCount;
        picture.Show(level);
    }

    public bool IsDue => opens <= TimeUtility.Now;

    public void Step(float seconds)
    {
        if (opens is not { } time) return;
        var left = Math.Max((long)(time - TimeUtility.Now).TotalSeconds, 0);
        if (left == shown) return;
        shown = left;
        m_CountDownText.Text = left < 86_400 ? $"{left / 3600:d2}:{left / 60 % 60:d2}:{left % 60:d2}" : I18n.GetFormattedText(Strings.Halloween_tips_4, left / 86_400, left % 86_400 / 3600);
    }
}
