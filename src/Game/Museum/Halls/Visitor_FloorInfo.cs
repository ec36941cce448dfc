namespace Peekarium;

/// <summary>What a floor's card tells the life on it, each time that something has changed.</summary>
public sealed class Visitor_FloorInfo(int id, FloorInfoProducePeople produce, HallLayers layers)
{
    public int id = id;
    /// <summary>The supervisor; -1 for none.</summary>
    public int avatarID = -1;
    /// <summary>The floor's bonuses as they were just counted.</summary>
    public float popularity = (float)produce.peopleNum, star = produce.starBuff, thief = produce.thiefBuff, thingBuff = produce.thingBuff, avaProfitBuff = produce.avaProfitBuff;
    /// <summary>Where on the card it goes on.</summary>
    public HallLayers layers = layers;
    /// <summary>Seats that earn: frames first.</summary>
    public List<Visitor_ArtPlatInfo> artPlats = [];
    /// <summary>All seats that are shown, for those who only pass.</summary>
    public List<Visitor_ArtPlatInfo> artPlatsUnlock = [];
    /// <summary>A tap on the supervisor; told the floor.</summary>
    public Action<int>? avatarClickCall;
}

/// <summary>A seat, and what it earns a second.</summary>
/// <param name="seat">1 for a table and 0 for a frame.</param>
public sealed record Visitor_ArtPlatInfo(int id, int seat, BigNum profit)
{
    public Visitor_ArtPlatInfo(int id, BigNum profit) : this(id, ConfigurationManager.IsTable(id) ? 1 : 0, profit) { }

    /// <summary>The first of the two lines from which it is looked at.</summary>
    public int Line => seat >= 1 ? 0 : 2;
}
