/*
 * Builds small chips with a skill's icon and its bonus. They are made through Of, which looks each
 * id up in AvatarResources, drops ids without a row and lines up the rest. A chip reacts to taps
 * only when tell is given, and then hands over itself and its text, so that the listener knows
 * where to show it.
 */
namespace Peekarium;

/// <summary>A skill at a glance: its sign and how much it adds. A tap says it in words.</summary>
public sealed class AvatarSkillItem : KWButton
{
    AvatarSkillItem(AvatarSkillDataConfig skill, Action<Node, string>? tell) : base("AvatarSkillItem")
    {
        var type = ConfigurationManager.I.GetSkillConfgByTypeID(skill.skillType) ?? new();
        // A share of 0.125 becomes 12, since Math.Round takes halves to the even number. Visitors
        // read "+12", all other kinds "+12%".
        var percent = AvatarBuffer.Percent(skill.value);
        (Size, Surface, Interactable) = (new(128, 56), new CardSurface(Palette.Cream), tell is not null);
        Children =
        [
            new Image("m_SkillIcon", $"MuseumAvatar/AvatarAtlas/{type.iconName}") { Size = new(44), X = -40 },
            new Label("m_SkillText") { Text = type.type_ID == (int)MuseumCommon.AvatarSkillType.visitor ? $"+{percent}" : $"+{percent}%", FontSize = 30, SmallestSize = 20, Look = TextLook.Bold, Size = new(72, 44), X = 20 },
        ];
        Clicked = () => tell?.Invoke(this, I18n.GetFormattedText(type.detail_1_key, percent));
    }

    /// <summary>All of these skills side by side.</summary>
    public static Row Of(IEnumerable<int> skills, float width, Vector2 place, Action<Node, string>? tell = null) => new("skillList")
    {
        Size = new(width, 60),
        AnchoredPosition = place,
        Spacing = 8,
        Align = Align.Left,
        Children = [.. skills.Select(AvatarResources.I.GetSkill).OfType<AvatarSkillDataConfig>().Select(skill => new AvatarSkillItem(skill, tell))],
    };
}
