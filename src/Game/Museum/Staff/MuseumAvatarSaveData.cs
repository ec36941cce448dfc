namespace Peekarium;

/// <summary>The supervisors.</summary>
public sealed class MuseumAvatarSaveData : SavedRecord
{
    /// <summary>Who works here, and at which level.</summary>
    public Dictionary<string, int> avatarPairs = [];
    public string freeGetDT = "";
    /// <summary>Drawn today for a video.</summary>
    public int adGetCount;
    public int allGetCount;
    public string adRefreshDT = "";
    public int AdFreshDays;

    SavedMoment free, adRefresh;

    /// <summary>The last draw that cost nothing.</summary>
    public DateTime GetLastFreeGetDT() => free.Read(freeGetDT);

    public void SetFreeDT()
    {
        freeGetDT = free.Now();
        NotifyHelper.SetNotifyData("2_4", true, (int)TimeSpan.FromDays(1).TotalSeconds);
    }

    /// <summary>The day on which the draws for a video were last counted anew.</summary>
    public DateTime GetAdRefreshDT() => adRefresh.Read(adRefreshDT);
    public void SetAdRefreshDT() => adRefreshDT = PersistentDate.DateTimeToString(TimeUtility.Now.Date);
}

public sealed class Pet2_PetSaveData : SavedRecord
{
    public int id;
    public bool unlock;
    public int cLevel;
    public int cExp;
}
