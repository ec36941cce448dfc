namespace Peekarium;

/// <summary>What a floor earns a second with all its bonuses, and where that comes from.</summary>
public sealed class FloorInfoProducePeople
{
    public BigNum profitSp;
    /// <summary>How popular it is, as a fraction.</summary>
    public double peopleNum;
    public float thingBuff, avaProfitBuff, thiefBuff, starBuff;
    /// <summary>The seats with something on them: tables first.</summary>
    public List<TabelProfit> tabelProfits = [];
}

/// <summary>What a seat earns a second before bonuses.</summary>
public readonly record struct TabelProfit(int table_ID, BigNum profitSp);

partial class ConfigurationManager
{
    /// <summary>What the floor earns; nothing while it is locked.</summary>
    public FloorInfoProducePeople GetFloorProducePeopleByID(int floorID)
    {
        var produce = new FloorInfoProducePeople();
        var (people, staff) = (0f, default(AvatarSkillValue));
        if (GetWebMuseumFloorInfosForID(floorID) is { unlock: true } floor)
        {
            foreach (var seat in floor.tableInfos.Concat(floor.frameInfos))
            {
                if (!seat.isPlace || OutputOf(floorID, seat) is not { } row) continue;
                var profit = new BigNum(row.outputGold);
                produce.tabelProfits.Add(new(seat.id, profit));
                produce.profitSp += profit;
                people += (float)row.peopleNum;
            }
            if (ABTest_022.ContainNewAvatar()) staff = AvatarResources.I.CurrentAvatar2SkillValue;
            else if (floor.admin_ID != 0) staff = AvatarResources.I.GetCurAvatarSkillValue(floor.admin_ID);
        }
        people += (float)staff.popValue;
        (produce.avaProfitBuff, produce.thiefBuff, produce.starBuff) = ((float)staff.profitValue, (float)staff.thiefValue, (float)staff.starValue);
        if (!ABTest_022.ContainNewAvatar()) produce.thingBuff = webGroupInfos.infos.Sum(static group => (float)group.multiply);
        produce.profitSp = produce.profitSp * (people + 1) * (produce.thingBuff + 1) * (produce.avaProfitBuff + 1);
        produce.peopleNum = people;
        return produce;
    }

    /// <summary>What the whole museum earns.</summary>
    public FloorInfoProducePeople GetALLFloorProduce()
    {
        var all = new FloorInfoProducePeople();
        foreach (var floor in webMuseumFloorInfos.infos)
        {
            var produce = GetFloorProducePeopleByID(floor.id);
            all.profitSp += produce.profitSp;
            all.peopleNum += produce.peopleNum;
        }
        return all;
    }

    // A level that the table doesn't know earns like the highest below it.
    WebMuseumBasicOutputConfig? OutputOf(int floorID, TableInfo seat)
    {
        var key = SeatKey(floorID, seat.id);
        return GetWebMuseumBasicOutputConfig(key, seat.level) ?? levelsOfSeats[key].Where(row => row.level < seat.level).MaxBy(static row => row.level);
    }
}
