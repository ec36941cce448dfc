namespace Peekarium;

// What the host sends as JSON, and what it gets back. Its names are the protocol.

/// <summary>A rewarded video: asked for with these words, and named by them in the answer.</summary>
public sealed class IncentiveVideoMessage
{
    public int VideoName;
    public string[]? Contexts;
}

/// <summary>Before which ways out of a level an ad is shown.</summary>
public sealed class IncentiveVideoButtons
{
    public bool NextLevel = true;
    public bool ReturnMenu = true;
    public bool ReturnMuseum = true;
    public bool Restart = true;
    public bool Leave = true;
}

/// <summary>The seconds between interstitials.</summary>
public sealed class ADInterval
{
    public double coolTime = 180;
    public double adInterval = 150;
}

/// <summary>Which entries the settings have.</summary>
public sealed class SettingState
{
    public bool comment;
    public bool share = true;
    public bool oppo;
    public bool restore;
    public bool conversion;
    public bool logout = true;
    public bool community = true;
    public bool certification = true;
    public bool feedback = true;
    /// <summary>Whether these pages have an address.</summary>
    public bool policy = true, service = true, rating = true;
}

/// <summary>So many of a prop, both as decimal texts.</summary>
public sealed class GiftItem
{
    public string? id;
    public string? num;
}

/// <summary>Cards for other games in the level list of this tag.</summary>
public sealed class MsgAd
{
    public string? tag;
    public List<ADData>? adList;
}

public sealed class MsgAdUpdate
{
    public string? tag;
    public ADData? adInfo;
}

public sealed class ADData
{
    public int position;
    public string? name;
    public string? pkg;
    public string? image;
}
