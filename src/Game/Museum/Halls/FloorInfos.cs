namespace Peekarium;

public sealed class FloorInfos : SavedRecord
{
    /// <summary>Supervisors who have a floor.</summary>
    public List<int> assignedAdmin => [.. infos.Where(static floor => floor.admin_ID != 0).Select(static floor => floor.admin_ID)];
    public List<FloorInfo> infos = [];
}

public sealed class FloorInfo : SavedRecord
{
    public int id;
    public bool unlock;
    /// <summary>It is bought and being built.</summary>
    public bool showTime;
    public long time;
    public int frameNumber;
    public int tableNumber;
    /// <summary>Its supervisor; 0 for none.</summary>
    public int admin_ID;
    /// <summary>From 201.</summary>
    public List<TableInfo> frameInfos = [];
    /// <summary>From 101.</summary>
    public List<TableInfo> tableInfos = [];
    public List<int> decorationPinot = [];
}

/// <summary>A seat: a table for a curio or a frame for a painting.</summary>
public sealed class TableInfo : SavedRecord
{
    public int id;
    public int floorID;
    /// <summary>Its look.</summary>
    public int stage;
    public int level;
    public bool unlock;
    /// <summary>Something stands on it.</summary>
    public bool isPlace;
    public MuseumThingsInfo? thingsInfo;
    /// <summary>Its look no longer follows its level.</summary>
    public bool decoration;

    /// <summary>Takes over what the account has saved of this seat.</summary>
    public void Merge(AccountManager.TableSaveData info)
    {
        if (info.id == id) (stage, level, unlock) = (info.stage, info.level, info.unlock);
    }
}
