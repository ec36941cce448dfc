namespace Peekarium;

/// <summary>The staff of one quality, under its name and how many of them the player has.</summary>
public sealed class AvatarSection : Column
{
    public static readonly Hue[] Hues = [Palette.Green, Palette.Blue, Palette.Purple];
    static readonly string[] names = [Strings.Avatar_list_normal, Strings.Avatar_list_superior, Strings.Avatar_list_epic];
    static readonly string[] ranks = [Strings.Avatar_normal, Strings.Avatar_superior, Strings.Avatar_epic];

    /// <summary>All who can work here, the best first.</summary>
    public static IEnumerable<AvatarConfig> Everybody => AvatarResources.I.AvatarPairs.Values.OrderByDescending(static avatar => avatar.quality);

    public static string RankOf(AvatarConfig avatar) => I18n.GetText(ranks[avatar.quality]);

    readonly Label title_Text_R;

    public AvatarSection(int quality) : base($"Section_{quality}")
    {
        (Width, Spacing, Fits) = (880, 18, true);
        Children =
        [
            new Card("Avatar_title", Hues[quality], 852, 78)
            {
                Children =
                [
                    new Heading("title_Text_L", names[quality], 44) { Size = new(560, 70), X = -120, Align = Align.Left },
                    title_Text_R = new Heading("title_Text_R", fontSize: 40) { Size = new(200, 70), X = 300, Align = Align.Right },
                ],
            },
        ];
    }

    /// <summary>How many of them the player has.</summary>
    public void Count(int there, int all) => title_Text_R.Text = $"({there}/{all})";
}
