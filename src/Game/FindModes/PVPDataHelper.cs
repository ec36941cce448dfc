namespace Peekarium;

/// <summary>The scores that leaderboards and challenges compare.</summary>
public static class PVPDataHelper
{
    const string WeekScore_Challenge = "flag_weekScore_challenge", TotalScore_Challenge = "flag_totalScore_challenge";

    /// <summary>The endless mode's best score of this week, or of all time.</summary>
    public static int GetChallengeScore(bool week) => Store.GetInt(week ? WeekScore_Challenge : TotalScore_Challenge);

    /// <param name="force">The week begins anew with this score.</param>
    public static void SetChallengeScore(int score, bool force)
    {
        if (force || score > GetChallengeScore(week: true)) Store.SetInt(WeekScore_Challenge, score);
        if (score <= GetChallengeScore(week: false)) return;
        Store.SetInt(TotalScore_Challenge, score);
        TaskHelper.UpdateTaskProcess(15, $"{score}");
    }
}
