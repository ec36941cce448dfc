namespace Peekarium;

/// <summary>The player's profile. What it calls old is read by the save migrations only.</summary>
public sealed class Props : SavedRecord
{
    public int glassCount = 1;
    public int timerCount = 1;
    public int historyScore;
    public List<string> preAcquire_findhide = [];
    public List<string> acquiredFreeLevel = [];
    public List<string> preAcquire_decode = [];
    public List<string> acquired_decode = [];
    public List<string> umengadjust_gametime = [];
    /// <summary>Avatar heads that the player may choose.</summary>
    public List<int> unlcokHeads = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9];
    public List<int> subLevelIdCache = [];
    public List<int> rankGiftCache = [];
    public List<int> umengadjust_pvp = [];
    public List<PetItemModel> petItems = [];
    public List<string> getPropsKeys = [];
    /// <summary>The interface language that the player chose; -1 for none.</summary>
    public int language = -1;
    public int bombADCount;
    public int currentHeadIndex;
    public string currentName = "";
    public int pvpStarCount;
    public bool unlockMuseum;
    public bool unlockFindHide;
    public bool unlockFindObj;
    public bool unlockDifferent;
    public bool unlockPvP;
    public bool unlockDecode = true;
    public bool unlockMarlo;
    public string accountName = "";
}

public sealed class PetItemModel : SavedRecord
{
    public int index;
    public int petID;
}

public sealed class PropConfig
{
    public int id;
    public string nameTextId = "";
    /// <summary>Kinds of props that are more than a count.</summary>
    public const int Pet = 2, LevelPiece = 12, Badge = 13;

    public int propType;
    /// <summary>Counted as a <see cref="BigNum"/>.</summary>
    public bool isHugeNumber;
    /// <summary>A fragment: <see cref="composeNum"/> of them make one whole item.</summary>
    public bool isPiece;
    public string propIcon = "";
    public string propBareIcon = "";
    public int propQuality;
    public int petId;
    public int composeNum;
    public string linkLevelId = "";
}

/// <summary>The props of one field of the turntable.</summary>
public sealed class PropCount
{
    public int glass;
    public int timer;
    public int bomb;
}

/// <summary>One kind of prop used in a level.</summary>
public sealed class PropClip(int propID, int propQuantity)
{
    public int PropID = propID;
    public int PropQuantity = propQuantity;

    public string ToCustomString() => $"{PropID}:{PropQuantity}";
}

/// <summary>A prop count has changed; <see cref="PropsHelper"/> names the kinds.</summary>
public readonly record struct PropChangeEvent(string EventType)
{
    public static void Trigger(string eventType) => Stage.Now.Publish(new PropChangeEvent(eventType));
}
