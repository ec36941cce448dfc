using System.Text.Json.Serialization;

namespace Peekarium;

/// <summary>A floor: what it costs, how long it is built, how many seats it has.</summary>
public sealed class WebMuseumConfig
{
    public int id;
    public bool unlock;
    public string cost = "";
    /// <summary>The seconds of its construction.</summary>
    public int time;
    public int frameNumber;
    public int tableNumber;
    public string floorname_id = "";
}

/// <summary>What a seat costs. Its id is floor × 1000 + seat, as everywhere in the tables.</summary>
public sealed class WebMuseumTableUnlockConfig
{
    public int id;
    public int type;
    public string cost = "";
    public int nameNum;
    public string textID = "";
}

/// <summary>One level of one seat.</summary>
public sealed class WebMuseumBasicOutputConfig
{
    public int id;
    public int stage;
    public int level;
    public int minLevel;
    public int maxLevel;
    /// <summary>Coins a second, with something on the seat.</summary>
    public string outputGold = "";
    /// <summary>What the next level costs.</summary>
    public string upConsumption = "";
    public double peopleNum;
}

/// <summary>A look that seats can wear.</summary>
public sealed class MuseumAppearanceConfig
{
    public int id;
    /// <summary>1 for tables.</summary>
    public int app_type;
    [JsonIgnore] public bool ForTables => app_type == 1;
    /// <summary>1 for a look that comes with a level.</summary>
    public int use_type;
    public int original_stage;
    public int[] condition = [];
}
