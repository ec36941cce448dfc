namespace Peekarium;

public sealed class AvatarConfig
{
    public int ID;
    public int quality;
    public string iconName = "";
    public string portraitName = "";
    public string nameKey = "";
    public string animatorKey = "";
    public double moveDur;
    public double moveTimeCold;
    public double actionTimeCold;
    public double actionDur;
}

public sealed class AvatarSkillTypeConfig
{
    public int type_ID;
    public string iconName = "";
    public string detail_1_key = "";
    public string detail_2_key = "";
}

/// <summary>What somebody can do at each level.</summary>
public sealed class AvatarDataConfigs
{
    public int id;
    /// <summary>The seconds of income paid for one who can't rise any more.</summary>
    public int overflow;
    public List<AvatarDataConfig> infos = [];
}

public sealed class AvatarDataConfig
{
    public int level;
    public int[] skills = [];
    public int[] limit = [];
    public int[] targetSkills = [];
}

public sealed class AvatarSkillDataConfig
{
    public int skill_ID;
    public int skillType;
    public double value;
}

public sealed class AvatarPool
{
    public int ID;
    public int[] avatar_Ids = [];
    public int[] weights = [];
}

public sealed class AvatarPoolLimit
{
    public int ID;
    public int floor;
    public int operate;
    public int tarID;
}

public sealed class Avatar2Config
{
    public int id;
    public List<int> skills = [];
    public int workTime;
    public int restTime;
    /// <summary>Hired so often, somebody stays for good.</summary>
    public int adMax;
}

/// <summary>What staff adds to a floor, as fractions.</summary>
public readonly record struct AvatarSkillValue(double profitValue, double popValue, double starValue, double thiefValue);
