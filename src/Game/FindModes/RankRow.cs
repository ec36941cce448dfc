/*
 * Shows one entry of a ranking as a card. The Show with a RankInfo picks the hue and hands over to
 * the general Show, which fills badge, portrait and texts. Leave has to follow Show, which would
 * put badge and place number back.
 */
namespace Peekarium;

/// <summary>A player in a list: place, portrait, name and a number, with a line below the name where one is given.</summary>
public sealed class RankRow : Card
{
    readonly Image m_RankImage;
    readonly Label m_RankText, m_NameText, note, m_ScoreText;
    readonly Portrait m_HeadImage;

    public RankRow(string name, float height = 180) : base(name, null, 884, height) => Children =
    [
        m_RankImage = new Image("m_RankImage") { Size = new(118), X = -362, Hits = false, Children = [m_RankText = new Heading("m_RankText", fontSize: 46) { Size = new(90, 60), Y = 14 }] },
        m_HeadImage = new Portrait("m_HeadImage", height * 0.76f) { X = -214, Interactable = false },
        m_NameText = new Label("m_NameText") { Look = TextLook.Heading, FontSize = 48, SmallestSize = 26, Tags = false, Align = Align.Left, Size = new(330, 66), X = 44 },
        note = new Label("note") { FontSize = 36, SmallestSize = 24, Align = Align.Left, Size = new(330, 50), AnchoredPosition = new(44, -36) },
        new Pill("number", 200, 80) { X = 316, Children = [m_ScoreText = new Heading("m_ScoreText", fontSize: 46) { Size = new(180, 66) }] },
    ];

    public Hue Hue { set => Surface = new CardSurface(value); }

    /// <summary>
    /// With below given, even empty, the name moves up by 36 to make room for the note; null puts
    /// it back to 0.
    /// </summary>
    public void Show(int place, Sprite? head, string name, string number, string? below = null)
    {
        // Badges count from 0: places 1 to 3 take 0 to 2, and all from 4 on share index 3.
        m_RankImage.Sprite = SpriteManager.I.GetRankBG(Math.Min(place, 4) - 1);
        // The first three show no digit; place 50 is written out, 51 becomes "50+".
        m_RankText.Text = place > 50 ? "50+" : place > 3 ? $"{place}" : "";
        m_HeadImage.Show(head);
        (m_NameText.Text, m_NameText.Y, note.Text, m_ScoreText.Text) = (name, below is null ? 0 : 36, below ?? "", number);
    }

    /// <summary>Somebody on the leaderboard; the player in yellow.</summary>
    public void Show(int place, RankInfo entry)
    {
        // RankHelper leaves groupID unset, so 0, on the player's entry; robots carry the id of
        // their rule.
        Hue = entry.groupID == 0 ? Palette.Yellow : Palette.Cream;
        Show(place, SpriteManager.I.GetHead(entry.headIndex), entry.name, $"{entry.score}");
    }

    /// <summary>Somebody leaves, with a suitcase in place of a badge.</summary>
    public void Leave()
    {
        (m_RankImage.Sprite, m_RankText.Text) = (Resources.Sprite("suitcase"), "");
        (m_RankImage.Size, m_RankImage.Rotation, Rotation) = (new(150), new(0, 0, 8), new(0, 0, -2));
        Alarmed = true;
    }

    /// <summary>Red.</summary>
    public bool Alarmed
    {
        set
        {
            // False gives cream, not the hue held before, so a player's yellow has to be set
            // again.
            Hue = value ? Palette.Red : Palette.Cream;
            m_NameText.Tint = note.Tint = value ? Color.White : Label.Ink;
        }
    }
}
