namespace Peekarium;

/// <summary>The scores that leaderboards and challenges compare.</summary>
public static class PVPDataHelper
{
    const int maxScore = 999999999;
    const string WeekScore_Different = "flag_weekScore_different", TotalScore_Different = "flag_totalScore_different", WeekRankScore_Different = "flag_weekRankScore_different",
        WeekScore_Challenge = "flag_weekScore_challenge", TotalScore_Challenge = "flag_totalScore_challenge",
        WeekScore_PVPChallenge = "flag_weekScore_pvpchallenge", TotalScore_PVPChallenge = "flag_totalScore_pvpchallenge";

    static void Set(string key, long score) => Store.SetInt(key, (int)Math.Min(score, maxScore));

    /// <summary>What duels have brought this week, or how many were won in it.</summary>
    public static int GetDifferentScore(bool week) => Store.GetInt(week ? WeekScore_Different : TotalScore_Different);
    public static void SetDifferentScore(bool week, int value) => Set(week ? WeekScore_Different : TotalScore_Different, value);

    public static void AddDifferentScore(int score, bool won)
    {
        Set(WeekScore_Different, (long)GetDifferentScore(week: true) + score);
        if (won) Set(TotalScore_Different, (long)GetDifferentScore(week: false) + 1);
    }

    /// <summary>The week's score as the leaderboard counts it.</summary>
    public static int GetDifferentWeekRankScore() => Store.GetInt(WeekRankScore_Different);
    public static void SetDifferentWeekRankScore(int value) => Set(WeekRankScore_Different, value);
    public static void AddDifferentWeekRankScore(int score) => Set(WeekRankScore_Different, (long)GetDifferentWeekRankScore() + score);
    public static void RefreshRankScore() => SetDifferentWeekRankScore(GetDifferentScore(week: true));

    /// <summary>The endless mode's best score of this week, or of all time.</summary>
    public static int GetChallengeScore(bool week) => Store.GetInt(week ? WeekScore_Challenge : TotalScore_Challenge);

    /// <param name="force">The week begins anew with this score.</param>
    public static void SetChallengeScore(int score, bool force)
    {
        if (force || score > GetChallengeScore(week: true)) Set(WeekScore_Challenge, score);
        if (score <= GetChallengeScore(week: false)) return;
        Set(TotalScore_Challenge, score);
        TaskHelper.UpdateTaskProcess(TaskTarget.EndlessScore, $"{score}");
    }

    public static int GetPVPChallengeScore(bool week) => Store.GetInt(week ? WeekScore_PVPChallenge : TotalScore_PVPChallenge);
    public static void SetPVPChallengeScore(bool week, int value) => Set(week ? WeekScore_PVPChallenge : TotalScore_PVPChallenge, value);

    /// <summary>The week is over. What the endless mode brought at its best stays.</summary>
    public static void ClearAllScore()
    {
        foreach (var week in (bool[])[true, false])
        {
            SetDifferentScore(week, 0);
            SetPVPChallengeScore(week, 0);
        }
        SetChallengeScore(0, force: true);
    }
}
