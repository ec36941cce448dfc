namespace Peekarium;

/// <summary>What a supervisor does for the museum: now, and from which level on more.</summary>
public sealed class AvatarBuffer : Node
{
    AvatarBuffer(AvatarSkillTypeConfig type, string now, string later, bool locked, float width) : base("Avatar_buffer")
    {
        Size = new(width, 300);
        Children =
        [
            new Image("iconImg", $"MuseumAvatar/AvatarAtlas/{type.iconName}") { Size = new(92), Y = 100, Gray = locked ? 1 : 0 },
            new Label("guideText_1") { Text = now, FontSize = 46, SmallestSize = 30, Look = TextLook.Bold, Size = new(width - 20, 84), Y = 6 },
            new Label("guideText_2") { Text = later, FontSize = 38, SmallestSize = 28, Size = new(width - 20, 100), Y = -90 },
        ];
    }

    /// <summary>All that somebody can do at a level, and what he is still to learn, in a row of this width.</summary>
    public static IReadOnlyList<Node> Of(AvatarDataConfig? level, float width)
    {
        if (level is null) return [];
        return [.. level.skills.Select((skill, slot) => Show(skill, level.targetSkills[slot], level.limit[slot], width / level.skills.Length))];
    }

    static AvatarBuffer Show(int skill, int target, int limit, float width)
    {
        var (locked, next) = (skill < 0, AvatarResources.I.GetSkill(target));
        var shown = locked ? next : AvatarResources.I.GetSkill(skill);
        var type = ConfigurationManager.I.GetSkillConfgByTypeID(shown?.skillType ?? 0) ?? new();
        var now = locked || shown is null ? I18n.GetText(Strings.Locked) : I18n.GetFormattedText(type.detail_1_key, Percent(shown.value));
        var later = limit < 0 || next is null ? "" : I18n.GetFormattedText(type.detail_2_key, limit, Percent(next.value));
        return new(type, now, later, locked, width);
    }

    public static int Percent(double share) => (int)Math.Round(share * 100);
}
