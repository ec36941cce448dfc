namespace Peekarium;

/// <summary>Who can work in the museum, and what staff adds to its floors.</summary>
public sealed class AvatarResources
{
    public static AvatarResources I => Stage.Now.One<AvatarResources>();

    static ConfigurationManager Tables => ConfigurationManager.I;

    /// <summary>Everybody by id. Of the second generation only those who can be hired by the hour.</summary>
    public Dictionary<int, AvatarConfig> AvatarPairs => field ??= Tables.museumAvatarConfig
        .Where(static row => !ABTest_022.ContainNewAvatar() || Tables.GetAvatar2ConfigByID(row.ID) is not null).ToDictionary(static row => row.ID);

    /// <summary>The same by quality, as the table has them.</summary>
    public ILookup<int, AvatarConfig> AvatarQualityPair => field ??= AvatarPairs.Values.ToLookup(static row => row.quality);

    Dictionary<int, AvatarSkillDataConfig> SkillDataPair => field ??= Tables.museumAvatarSkillDataConfigs.DistinctBy(static row => row.skill_ID).ToDictionary(static row => row.skill_ID);

    public AvatarSkillDataConfig? GetSkill(int id) => SkillDataPair.GetValueOrDefault(id);

    /// <summary>A supervisor's level; 0 before he is hired.</summary>
    public static int GetLevel(int id) => Tables.museumAvatarSaveData.avatarPairs.GetValueOrDefault($"{id}");

    /// <summary>What a supervisor can do at each level, from 0 on; nothing for one who has no levels.</summary>
    public static List<AvatarDataConfig> GetLevels(int id) => Tables.museumAvatarDataConfigs.Find(row => row.id == id)?.infos ?? [];

    /// <summary>The same at one level. Beyond his last he can do what he could there.</summary>
    public static AvatarDataConfig? GetLevelRow(int id, int level) => GetLevels(id) is [_, ..] rows ? rows[Math.Min(level, rows.Count - 1)] : null;

    /// <summary>What a supervisor adds to his floor at his level. Of two skills of a kind the later counts.</summary>
    public AvatarSkillValue GetCurAvatarSkillValue(int id)
    {
        Span<double> values = stackalloc double[5];
        foreach (var skill in GetLevelRow(id, GetLevel(id))?.skills ?? [])
            if (GetSkill(skill) is { skillType: >= 1 and <= 4 } row) values[row.skillType] = row.value;
        return Values(values);
    }

    /// <summary>What all staff at work adds to every floor. It was counted when somebody last came or went.</summary>
    public AvatarSkillValue CurrentAvatar2SkillValue { get; private set; }

    public void UpdateAvatar2SkillValue()
    {
        Span<double> values = stackalloc double[5];
        foreach (var staff in Avatar2Helper.GetWorkingAvatarConfigList())
            foreach (var skill in staff.skills)
                if (GetSkill(skill) is { skillType: >= 1 and <= 4 } row) values[row.skillType] += row.value;
        foreach (ref var value in values) value = (float)value;
        CurrentAvatar2SkillValue = Values(values);
    }

    static AvatarSkillValue Values(ReadOnlySpan<double> byType) => new(
        byType[(int)MuseumCommon.AvatarSkillType.money],
        byType[(int)MuseumCommon.AvatarSkillType.visitor],
        byType[(int)MuseumCommon.AvatarSkillType.star],
        byType[(int)MuseumCommon.AvatarSkillType.safe]);
}
