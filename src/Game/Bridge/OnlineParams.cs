namespace Peekarium;

// What the publisher can change without an update, by the names of the host's answers.

/// <summary>A parameter's name and, in the answer, its value as text.</summary>
public sealed class OnlineParameterMessage
{
    public string? key;
    public string? context;
}

/// <summary>An offer: so many items for a video.</summary>
public sealed class PriceDiscriminateInfo
{
    public int purchaseCount;
    public int ADCount;
    public int itemNum;
    public float time;
}

public sealed class QuestionnaireInfo
{
    public string? id;
    public int showType;
    public bool switch_on;
    public int offset;
    /// <summary>The address by language.</summary>
    public Dictionary<string, string>? url;
}

public sealed class IOSTestflightInfo
{
    public string? id;
    public int showType;
    public bool switch_on;
    public int offset;
    public int hour;
    public string? url;
}

public sealed class TurnTableInfo
{
    public bool vaild;
    public int version;
    public bool reStart;
    public int inGameDay;
    public int ADCount;
    public int firstADTime;
    public int eventTime;
    public List<TurnTableConfig>? configs;
}

public sealed class TurnTableConfig
{
    public int ID;
    public int operate;
    public int[]? items_Ids;
    public int[]? weights;
    public int[]? num;
}

public sealed class MuseumVideoParam
{
    public bool vaild;
    public int startLevel;
    public int levelInterval;
    public int showInterval;
}

/// <summary>When a native ad may stand in three windows.</summary>
public sealed class NativeADOnlineParams
{
    public NativeADOnlineParam sucessWindow = new();
    public NativeADOnlineParam goalWindow = new();
    public NativeADOnlineParam delWindow = new();
}

public sealed class NativeADOnlineParam
{
    public bool valid = true;
    public int cd = 30;
    public double delay = 0.5;
    public int probability = 100;
    public bool cover = true;
}

public sealed class NotifyParam
{
    public string? eventID;
    public bool vaild;
}

/// <summary>Levels that minors don't get, by their numbers.</summary>
public sealed class BannedList
{
    public List<int> decode = [];
    public List<int> marlo = [];
}
