namespace Peekarium;

/// <summary>A seat's income: what it earns a second before bonuses, what has gathered, and the coins that lie beside it.</summary>
public sealed class SeatProfitData : SavedRecord
{
    public Dictionary<string, BigNum> coinProfitPair = [];
    public BigNum curProfitPool;
    public BigNum speed;
    /// <summary>Up to when the pool is counted.</summary>
    public string dt = "";

    SavedMoment last;

    public DateTime GetLastDT() => last.Read(dt);
    public void SetDT() => dt = last.Now();
    public void ClearCurProfitPool() => curProfitPool.Clear();

    /// <summary>All that has gathered until now. It is given, not kept.</summary>
    public BigNum GetCurProfitPool(bool clear, double thingBuff, double popBuff, double profitBuff, double eventBuff)
    {
        var pool = speed.TempValue == 0 ? default : curProfitPool + Income(TimeUtility.Now - GetLastDT(), thingBuff, popBuff, profitBuff) * eventBuff;
        if (!clear) return pool;
        ClearCurProfitPool();
        SetDT();
        return pool;
    }

    /// <summary>What the seat earns in that time, events aside.</summary>
    public BigNum GetCurProfitPoolOffline(TimeSpan ts, double thingBuff, double popBuff, double profitBuff, bool clearDT)
    {
        if (clearDT) SetDT();
        return Income(ts, thingBuff, popBuff, profitBuff);
    }

    /// <summary>Keeps what was earned up to then.</summary>
    public void GatherUntil(DateTime moment, double thingBuff, double popBuff, double profitBuff, double eventBuff) =>
        curProfitPool += Income(moment - GetLastDT(), thingBuff, popBuff, profitBuff) * eventBuff;

    BigNum Income(TimeSpan time, double thingBuff, double popBuff, double profitBuff) =>
        speed * (thingBuff + 1) * (popBuff + 1) * (profitBuff + 1) * time.TotalSeconds;
}
