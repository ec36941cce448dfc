namespace Peekarium;

/// <summary>How many goals one use of the scanner reveals: plenty the first three times, then by chance.</summary>
public static class ScanHelper
{
    const string UsedCount = "Scan_Used_Count", LastZero = "Last_Scann_Zero", WatchCount = "Scan_Watch_AD";

    static readonly int[] beginScanList = [4, 3, 4], scanWeight_1 = [10, 30, 25, 25, 10], scanWeight_2 = [15, 35, 30, 15, 5], scanWeight_3 = [40, 30, 20, 10];

    /// <param name="type">1 while more than ten goals are open, 2 while more than four are, else 3.</param>
    public static int GetScanGoalNum(int type)
    {
        var used = Store.GetInt(UsedCount);
        Store.SetInt(UsedCount, used + 1);
        var num = used < beginScanList.Length ? beginScanList[used] : type switch
        {
            1 => GetNum(scanWeight_1) + 1,
            2 => GetNum(scanWeight_2) + 1,
            3 => GetNum(scanWeight_3) + 1,
            _ => 0,
        };
        if (ABTestManager.GetOption(ABTest_005.Key) == "H") num--;
        if (num != 0) return num;
        // Never twice in a row nothing.
        if (Store.Has(LastZero))
        {
            Store.Delete(LastZero);
            return 1;
        }
        Flag.Set(LastZero);
        return 0;
    }

    /// <summary>A place drawn by its weight.</summary>
    public static int GetNum(IReadOnlyList<int> scanWeightList)
    {
        var drawn = Stage.Now.Random.Next(1, scanWeightList.Sum() + 1);
        for (var i = 0; i < scanWeightList.Count; i++)
            if (scanWeightList[i] > 0 && (drawn -= scanWeightList[i]) <= 0) return i;
        return 0;
    }

    public static int GetWatchADForScanTime() => Store.GetInt(WatchCount);
    public static void WatchADForScan(int more = 1) => Store.SetInt(WatchCount, GetWatchADForScanTime() + more);
}
