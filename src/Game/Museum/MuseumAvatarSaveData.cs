namespace Peekarium;

/// <summary>The supervisors.</summary>
public sealed class MuseumAvatarSaveData
{
    /// <summary>Who works here, and at which level.</summary>
    public Dictionary<string, int> avatarPairs = [];
    public string freeGetDT = "";
    /// <summary>Drawn today for a video.</summary>
    public int adGetCount;
    public int allGetCount;
    public string adRefreshDT = "";
    public int AdFreshDays;
}

public sealed class Pet2_PetSaveData
{
    public int id;
    public bool unlock;
    public int cLevel;
    public int cExp;
}
