namespace Peekarium;

// Rows of the other tables: the endless mode, the turntable, duels and their leaderboard, prices.

public sealed class SpriteRefreshConfig_infinite
{
    public int id;
    public int taskTotalCount;
    public int maxRefreshCount;
    public int onceRefreshCount;
    public int bonusTime;
    public int includeSourceCount;
    public int taskScore;
    public double rankIndex;
    public bool needRefresh;
}

public sealed record SpawnItemConfig(string itemname, int needrefresh, int[] tag);

/// <summary>An item's name in each language.</summary>
public sealed class MultiName
{
    public string zhs = "", en = "", zht = "", jp = "", ko = "", ar = "", de = "", es = "", fr = "", idn = "", it = "", pt = "", ru = "", th = "", vi = "", ms = "", pl = "";
}

public sealed class DialClipConfig
{
    public int id;
    public double minAngle = 5;
    public double maxAngle = 3;
    public double probability;
    public PropCount prop = new();
}

/// <summary>A library of duel pictures.</summary>
public sealed class RandomLibSet
{
    public int randomLibID;
    public List<int> sublevelGroup = [];
}

/// <summary>A duel: for each round the libraries that its pictures come from.</summary>
public sealed class LevelSet
{
    public int levelID;
    public int turnNum;
    public List<List<int>> randomLibID = [];
    public double difficultyCoe;
}

public sealed class SublevelSet
{
    public int SublevelId;
    public string SublevelName = "";
    public int TargetNum;
    public List<TimeOffsetGroup> Group = [];
}

public sealed class TimeOffsetGroup
{
    public int Group;
    public int minTime;
    public int maxTime;
}

public sealed class RankAIRuleGroup
{
    public int id;
    public int robotNum;
    public int natureMin;
    public int natureMax;
    public int accelerateLimit;
    public int accelerateMin;
    public int accelerateMax;
    public double followMin;
    public double followMax;
}

public sealed class RankGiftCfg
{
    public int id;
    public int minRankIndex;
    public int maxRankIndex;
    public List<Gift> gifts = [];
}

public sealed class Gift
{
    public bool once;
    public int type;
    public int count;
    public string iconName = "";
    public string iconName2 = "";
    public string nameKey = "";
}

/// <summary>The built-in price of a product, with a point.</summary>
public sealed class LocalPriceConfig
{
    public string id = "";
    public string price = "";
}

/// <summary>The host's price of a product, as it is shown.</summary>
public sealed class PriceConfig
{
    public string sku = "";
    public string price = "";
}
