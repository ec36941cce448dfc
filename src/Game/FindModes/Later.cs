namespace Peekarium;

// Types of this room that are still to be built, with the least that keeps their callers whole.

public static class RankHelper
{
    /// <summary>New robots for the leaderboard.</summary>
    public static void CreatNewRankInfos_Different()
    {
        var tables = ConfigurationManager.I;
        tables.SetRankInfos_Different(
        [
            .. from rule in tables.rankAIRule1_different
               from _ in Enumerable.Range(0, rule.robotNum)
               select new RankInfo { groupID = rule.id, headIndex = Stage.Now.Random.Next(22), name = tables.GetRandomName() },
        ]);
    }
    public static void Check_OpenGame() { }
}

public sealed class PVPGameSuccessContextData(
    int starCount, int oldStarCount, CallbackContextData? callback, string? levelStr, string? packageStr, string? topButtonStr) : BaseWindowContextData
{
    public int oldStarCount = oldStarCount, starCount = starCount;
    public CallbackContextData? callback = callback;
    public string? levelStr = levelStr, packageStr = packageStr, topButtonStr = topButtonStr;
}

public static class PVPFailHelper
{
    public static void ClearFailTime() => Store.Delete("pvpfail_different_date");
}
