using System.Text.Json.Serialization;

namespace Peekarium;

public sealed class MuseumThingsInfos : SavedRecord
{
    public List<MuseumThingsInfo> infos = [];
}

/// <summary>A curio or painting of the player's, or one that is still to be found.</summary>
public sealed class MuseumThingsInfo : SavedRecord
{
    public int id;
    /// <summary>Where it stands; 0 for nowhere.</summary>
    public int floorID;
    public int tableID;
    public string name = "";
    public string name_id = "";
    /// <summary>1 for a curio.</summary>
    public int type;
    [JsonIgnore] public bool IsCurio => type == 1;
    public int page;
    public bool isPlace;
    /// <summary>The player owns it.</summary>
    public bool unlock;
    /// <summary>Chosen in the list of things.</summary>
    public bool isCurrent;
}

/// <summary>The groups that the player has completed.</summary>
public sealed class GroupInfos : SavedRecord
{
    public List<GroupInfo> infos = [];
}

public sealed class MuseumAppearanceSaveData : SavedRecord
{
    /// <summary>The looks that the player owns, by their id.</summary>
    public Dictionary<string, MuseumAppearanceConfig?> appearanceData = [];
}
