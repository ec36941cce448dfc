namespace Peekarium;

/// <summary>The weekly leaderboard of the duels. Robots grow at each noon; a season ends when Wednesday begins, and the next one starts at its noon.</summary>
public static class RankHelper
{
    public const int maxRankCount = 50;

    const string RefreshRankTime = "Flag_RefreshRankTime", SeasonClering = "Flag_SeasonClering", LastFreshDate = "Flag_LastFreshDate";
    const int Noon = 12, SecondTableFrom = 20;

    /// <summary>Robots and player, the best first.</summary>
    public static List<RankInfo> completelyRankInfos_Different => Stage.Now.One<Memory>().Board;
    /// <summary>The player's place, from 1.</summary>
    public static int currentRankIndex_different => Stage.Now.One<Memory>().Place;

    static List<RankAIRuleGroup> Rules => PVPAIHelper.GetLevelID() < SecondTableFrom ? ConfigurationManager.I.rankAIRule1_different : ConfigurationManager.I.rankAIRule2_different;

    public static void CreatNewRankInfos_Different()
    {
        var heads = PVPAIHelper.OtherHeads;
        ConfigurationManager.I.SetRankInfos_Different(
        [
            .. from rule in Rules
               from _ in Enumerable.Range(0, rule.robotNum)
               select new RankInfo { groupID = rule.id, headIndex = heads[Stage.Now.Random.Next(heads.Length)], name = ConfigurationManager.I.GetRandomName() },
        ]);
    }

    public static RankInfo GetCurrentSelfRankInfo_Different()
    {
        var props = ConfigurationManager.I.props;
        return new() { name = props.currentName, headIndex = props.currentHeadIndex, score = PVPDataHelper.GetDifferentWeekRankScore() };
    }

    /// <summary>Among equal scores the player is the last: nobody leads before he has won anything.</summary>
    public static void RefreshCompletelyRankInfos_Different()
    {
        var (memory, player) = (Stage.Now.One<Memory>(), GetCurrentSelfRankInfo_Different());
        memory.Board = [.. ConfigurationManager.I.rankInfos.different.Append(player).OrderByDescending(static entry => entry.score)];
        memory.Place = memory.Board.IndexOf(player) + 1;
    }

    public static List<RankInfo> GetCompletelyRankInfos_Different(bool forceRefresh)
    {
        if (forceRefresh) RefreshCompletelyRankInfos_Different();
        return completelyRankInfos_Different;
    }

    public static TimeSpan GetWeekRemainTime() => PersistentDate.LoadDatetime(RefreshRankTime) - TimeUtility.Now;
    public static bool IsSeasonClearing() => Store.Has(SeasonClering);

    public static void SetSeasonClearing(bool isin)
    {
        if (isin) Flag.Set(SeasonClering);
        else Store.Delete(SeasonClering);
    }

    /// <summary>Ends the season if its time is up.</summary>
    public static void Check_OpenGame()
    {
        RefreshCompletelyRankInfos_Different();
        if (GetWeekRemainTime() > TimeSpan.Zero) return;
        PVPDataHelper.ClearAllScore();
        SetSeasonClearing(true);
        SaveNextWednesdayDate();
    }

    public static void SaveNextWednesdayDate() => PersistentDate.SaveDatetime(RefreshRankTime, TimeUtility.Now.Date.AddDays(7 - SinceWednesday(TimeUtility.Now)));

    /// <summary>The days back to the last Wednesday noon.</summary>
    public static int GetLastWednesdayDate(DateTime date) => date is { DayOfWeek: DayOfWeek.Wednesday, Hour: < Noon } ? 7 : SinceWednesday(date);

    static int SinceWednesday(DateTime date) => (date.DayOfWeek - DayOfWeek.Wednesday + 7) % 7;

    /// <summary>How often the robots have to grow: about once for each noon since they last did.</summary>
    public static int NeedRefreshRankingList()
    {
        var (now, last) = (TimeUtility.Now, PersistentDate.LoadDatetime(LastFreshDate));
        if (IsSeasonClearing())
        {
            var back = GetLastWednesdayDate(now);
            var wednesday = now.AddDays(-back);
            if (back >= 7 && last < wednesday)
            {
                RefreshRankingList(7);
                return 0;
            }
            last = wednesday.Date;
        }
        // A season that is over has to be seen to end first.
        if (last.Day > now.Day && GetWeekRemainTime() > TimeSpan.Zero) SaveNextWednesdayDate();
        return Math.Max((now - last).Days - (last.Hour >= Noon ? 1 : 0) + (now.Hour >= Noon ? 1 : 0), 0);
    }

    /// <summary>The board is looked at: it moves on, and a new season begins where one is due.</summary>
    public static void Check_OpenRankingList()
    {
        var steps = NeedRefreshRankingList();
        if (steps == 0) return;
        if (IsSeasonClearing())
        {
            PVPDataHelper.RefreshRankScore();
            CreatNewRankInfos_Different();
        }
        RefreshRankingList(steps);
        SaveRefreshRankingListDate();
        SetSeasonClearing(false);
        RefreshCompletelyRankInfos_Different();
    }

    public static void SaveRefreshRankingListDate() => PersistentDate.SaveDatetime(LastFreshDate);

    /// <summary>The robots grow so many times. While the player leads they follow him.</summary>
    public static void RefreshRankingList(int count)
    {
        var (player, rules) = (GetCurrentSelfRankInfo_Different().score, Rules);
        var follows = !IsSeasonClearing() && completelyRankInfos_Different is [var top, ..] && player >= top.score;
        foreach (var robot in ConfigurationManager.I.rankInfos.different)
        {
            if (rules.Find(rule => rule.id == robot.groupID) is not { } rule) continue;
            var part = count > 0 ? Math.Max(player - robot.score, 0) / count : 0;
            for (var step = 0; step < count; step++) robot.score += Growth(rule, follows ? part : null, player);
        }
        ConfigurationManager.I.WriteRankInfos();
    }

    static int Growth(RankAIRuleGroup rule, int? part, int player)
    {
        if (part is { } share && rule is { followMin: > 0, followMax: > 0 }) return (int)(PVPAIHelper.Between((float)rule.followMin, (float)rule.followMax) * share);
        return player < rule.accelerateLimit ? Stage.Now.Random.Next(rule.natureMin, rule.natureMax) : Stage.Now.Random.Next(rule.accelerateMin, rule.accelerateMax);
    }

    sealed class Memory
    {
        public List<RankInfo> Board = [];
        public int Place = 1;
    }
}
