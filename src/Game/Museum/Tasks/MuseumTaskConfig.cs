namespace Peekarium;

/// <summary>A step of the museum's chain of tasks.</summary>
public sealed class MuseumTaskConfig
{
    public int id;
    public string taskName = "";
    public string taskType = "";
    public List<MuseumTaskCondition> typeValue = [];
    public MuseumTaskReward reward = new();
}

public sealed class MuseumTaskCondition
{
    public int type;
    public int value;
}

public sealed class MuseumTaskReward
{
    public int propID;
    public int num;
}

public sealed class MuseumTaskSaveInfo : SavedRecord
{
    /// <summary>The task at hand.</summary>
    public int currentIndex;
    public List<MuseumTaskSaveData> infos = [];
}

public sealed class MuseumTaskSaveData : SavedRecord
{
    public int id;
    public bool finished;
    /// <summary>Its goal was met by something that can't be counted afterwards.</summary>
    public bool canComplete;
}
