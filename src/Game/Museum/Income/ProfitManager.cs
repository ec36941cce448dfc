namespace Peekarium;

/// <summary>The museum's till: its balance, what its seats earn, and the frame of everything that lives in it.</summary>
public sealed partial class ProfitManager
{
    const float SaveEach = 1;

    static ConfigurationManager Saves => ConfigurationManager.I;

    Action<BigNum>? coinAddCallback;
    float timmer;

    public static ProfitManager I => Stage.Now.One<ProfitManager>();

    /// <summary>Off while the museum is not shown or still loads.</summary>
    public bool CanUpdate { get; set; }

    public BigNum GetUserProfit() => PropsHelper.GetProp_MuseumCoin();

    /// <summary>Credits coins. They reach the disk before whatever is written next: a note that they were paid never comes without them.</summary>
    public void AddCoin(BigNum num)
    {
        PropsHelper.AddProp_MuseumCoin(num);
        Store.Commit();
        TellBalance();
    }

    public void SetProfit(BigNum num)
    {
        PropsHelper.AddProp_MuseumCoin(num, force: true);
        TellBalance();
    }

    /// <summary>A price above the balance leaves nothing.</summary>
    public void ReduceCoin(BigNum num)
    {
        if (num > GetUserProfit()) PropsHelper.AddProp_MuseumCoin(default(BigNum), force: true);
        else PropsHelper.RemoveProp_MuseumCoin(num);
        TellBalance();
    }

    /// <summary>Credits coins, and reports where they come from.</summary>
    public void AddCoin(BigNum num, string key, int about)
    {
        AddCoin(num);
        Report(1, num, key, about);
    }

    /// <summary>Takes coins, and reports what for.</summary>
    public void ReduceCoin(BigNum num, string key, int about)
    {
        ReduceCoin(num);
        Report(2, num, key, about);
    }

    /// <summary>A floor is opened, or one of its seats: takes the price, unless a video was watched instead, and reports it.</summary>
    public void Buy(int floor, int? seat, string cost, bool byAd)
    {
        const int OpenSeat = 4, OpenFloor = 5, Opened = 30;
        var (about, key) = seat is { } id ? (ConfigurationManager.SeatKey(floor, id), AdjustHelper.Prop_DepthReport_Key_12) : (floor, AdjustHelper.Prop_DepthReport_Key_11);
        if (!byAd) ReduceCoin(new(cost), key, about);
        AdjustHelper.SendGalleryControlEvent(new()
        {
            control = seat is null ? OpenFloor : OpenSeat,
            layer = floor,
            control_sub = seat ?? floor,
            control_type = Opened,
            cost_type = byAd ? 2 : 1,
            cost_num = byAd ? "" : cost,
        });
        var (report, target) = seat is null ? (AdjustHelper.MUM_UNLOCK_FLOOR, null) : (AdjustHelper.MUM_UNLOCK_TABLE, $"{about}");
        AdjustHelper.SendMuseumDepthReport(report, $"{floor}", target, null, 0, 0, byAd ? null : $"{PropsHelper.PropID_MuseumCoin}", null);
    }

    void Report(int type, BigNum num, string key, int about) => AdjustHelper.SendPropsDepthReport(type, "4", $"{num}", $"{GetUserProfit()}", key, $"{about}", 0);

    void TellBalance() => coinAddCallback?.Invoke(GetUserProfit());

    /// <summary>What all seats earn in that time, as their floors were last seen.</summary>
    public BigNum AllFloorsProfitWithTime(int seconds) => seconds == 0 ? default : Sum(Floors.Select(floor => Income(floor, TimeSpan.FromSeconds(seconds))));

    /// <summary>What the richest floor earns a second.</summary>
    public BigNum FloorMaxSp() => Floors.Select(static floor => Income(floor, TimeSpan.FromSeconds(1))).Aggregate(default(BigNum), static (most, sum) => sum > most ? sum : most);

    /// <summary>How much the floors draw stars, and how much they keep thieves away.</summary>
    public (float Star, float Thief) EventBuff() => (Floors.Sum(static floor => (float)floor.star), Floors.Sum(static floor => (float)floor.thief));

    static IEnumerable<FloorProfitData> Floors => Saves.museumProfitSaveData.floorProfitDatas.Values;

    static BigNum Income(FloorProfitData floor, TimeSpan time) => Sum(floor.seatProfitDatas.Values
        .Select(seat => seat.GetCurProfitPoolOffline(time, floor.thingBuff, floor.popularity, floor.avaProfitBuff, clearDT: false)));

    static BigNum Sum(IEnumerable<BigNum> numbers) => numbers.Aggregate(default(BigNum), static (sum, number) => sum + number);

    /// <summary>A frame of the museum.</summary>
    public void Update()
    {
        if (!CanUpdate) return;
        var seconds = Stage.Now.FrameSeconds;
        StepEffects(seconds);
        StepScene(seconds);
        timmer += seconds;
        if (timmer < SaveEach) return;
        timmer = 0;
        RefreshProfitSaveData(updateOffline);
    }

    public void RefreshProfitSaveData(bool updateOff)
    {
        if (updateOff) Saves.museumProfitSaveData.SetOfflineDT();
        Saves.WriteMuseumProfitSaveData();
    }
}
