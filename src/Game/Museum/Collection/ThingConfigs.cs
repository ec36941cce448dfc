namespace Peekarium;

/// <summary>A curio or a painting.</summary>
public sealed class WebMuseumThingsConfig
{
    public int id;
    /// <summary>1 for a curio.</summary>
    public int type;
    /// <summary>Its picture.</summary>
    public string name = "";
    /// <summary>The riddle that gives it: "12_painting", or "12_7" for its goal 7.</summary>
    public string name_id = "";
    public int page;
    public string itemname_id = "";
    public string itemdes_id = "";
}

/// <summary>A tab of the handbook.</summary>
public sealed class WebMuseumThingsGroupConfig
{
    public int id;
    public List<GroupInfo> infos = [];
}

/// <summary>Things that belong together and earn more once all are owned.</summary>
public sealed class GroupInfo : SavedRecord
{
    public int group_id;
    public double multiply;
    public string text_id = "";
    public int[] item = [];
}
