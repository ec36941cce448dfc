namespace Peekarium;

public sealed class MuseumPetDataConfig
{
    public int id;
    public int quality;
    /// <summary>The seconds of income that letting it go pays.</summary>
    public int overflow;
    public int showWeights;
    public string iconName = "";
    public string portraitName = "";
    public string nameKey = "";
    public string animatorKey = "";
    public double aniSpeed;
    public double minSpeed;
    public double maxSpeed;
    public double actionDur;
    public double actionMoveSpeed;
}

/// <summary>What the capsule machine holds, until it was drawn from so often.</summary>
public sealed class MuseumPetPoolDataConfig
{
    public int ID;
    public List<int> PetIds = [];
    public List<int> weights = [];
    public int SkipCondition;
    public int TarID;
}

/// <summary>How moods drop, by the number of pets.</summary>
public sealed class MuseumPetMoodConfig
{
    public int number;
    public int naturalReduce;
    public int onlineCD;
    /// <summary>The seconds between two drops, and how much each takes.</summary>
    public int[] onlineReduce = [];
}

public sealed class MuseumPetDialogConfig
{
    public int id;
    public string[] text = [];
}

public sealed class Pet2_PetConfig
{
    public int id;
    public string nameKey = "";
    public int petType;
    public int unlockType;
    public int unlockValue;
    public int foodType;
    public List<Pet2_PetLevelInfo> infos = [];
}

public sealed class Pet2_PetLevelInfo
{
    public int level;
    public int expNeed;
    public string headIcon = "";
    public string img = "";
    public string animation = "";
    public string desKey = "";
    public double coinMultiple;
}

public sealed class Pet2_FoodConfig
{
    public int id;
    public int type;
    public int level;
    public string nameKey = "";
    public string desKey = "";
    public string icon = "";
    public int exp;
    /// <summary>For a pet that likes it best.</summary>
    public int expFavor;
}

public sealed class Pet2_GashaponConfig
{
    public int id;
    public int operate;
    public int tarId;
    public List<int> foodId = [];
    public List<int> foodWeight = [];
}
