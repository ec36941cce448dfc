namespace Peekarium;

/// <summary>What the museum earns and has earned.</summary>
public sealed class MuseumProfitSaveData : SavedRecord
{
    public double eventBuff;
    /// <summary>The coins that older versions kept here. A new museum begins with them.</summary>
    public BigNum UserProfit;
    /// <summary>By the floor's id.</summary>
    public Dictionary<string, FloorProfitData> floorProfitDatas = [];
    /// <summary>The last moment at which the museum ran.</summary>
    public string offlineDT = "";

    SavedMoment offline;

    public DateTime GetOfflineDT() => offline.Read(offlineDT);

    public void SetOfflineDT()
    {
        offlineDT = offline.Now();
        NotifyHelper.SetNotifyData("2_3", true, MuseumCommon.OFFLINE_HOUR * 3600);
    }
}

/// <summary>A floor's income: its bonuses as fractions, its seats, and the coins that guests have left on it.</summary>
public sealed class FloorProfitData : SavedRecord
{
    public double thief;
    public double star;
    public double popularity;
    public double avaProfitBuff;
    public double thingBuff;
    /// <summary>By the seat's id.</summary>
    public Dictionary<string, SeatProfitData> seatProfitDatas = [];
    public Dictionary<string, double[]> spCoinPos = [];
    public Dictionary<string, BigNum> spCoinBigNum = [];
}
