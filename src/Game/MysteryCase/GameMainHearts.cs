namespace Peekarium;

// Three hearts for all cases. One comes back every two minutes, also while the game is shut.
partial class GameMain
{
    readonly Node timeObj;
    readonly Countdown timeText;

    /// <summary>Gives the hearts for the time since the last look, in whole seconds like the clock beside them. A clock that was set back takes some away, until it is right again.</summary>
    void CheckHeartTimeDown()
    {
        if (PrefsData.GetGlobalHeart() < BuildConfig.LOVE_COUNT)
        {
            var (now, last) = (TimeUtility.GetCurTimeM(), PrefsData.GetGlobalHeartLastTime());
            var periods = (now / 1000 - last / 1000) * 1000 / BuildConfig.HEART_TIME_DOWN;
            var hearts = PrefsData.AddGlobalHeart((int)Math.Clamp(periods, -BuildConfig.LOVE_COUNT, BuildConfig.LOVE_COUNT));
            PrefsData.UpGlobalHeartLastTime(hearts < BuildConfig.LOVE_COUNT ? last + periods * BuildConfig.HEART_TIME_DOWN : now);
        }
        FixLoveCountState();
    }

    /// <summary>Shows the hearts, and when the next one comes.</summary>
    void FixLoveCountState()
    {
        var hearts = PrefsData.GetGlobalHeart();
        foreach (var row in All<HeartRow>(inactive: true)) row.Hearts = hearts;
        timeText.Until = (PrefsData.GetGlobalHeartLastTime() + BuildConfig.HEART_TIME_DOWN) / 1000;
        timeObj.Active |= hearts < BuildConfig.LOVE_COUNT;
        timeObj.FadeTo(hearts < BuildConfig.LOVE_COUNT ? 1 : 0, 0.3f).Then(() => timeObj.Active = PrefsData.GetGlobalHeart() < BuildConfig.LOVE_COUNT);
    }

    void AddLoveClue(int count)
    {
        PrefsData.AddGlobalHeart(count);
        PrefsData.UpGlobalHeartLastTime(TimeUtility.GetCurTimeM());
        FixLoveCountState();
    }

    // The clock begins with the first heart that is lost.
    void LoseHeart()
    {
        if (PrefsData.AddGlobalHeart(-1) == BuildConfig.LOVE_COUNT - 1) PrefsData.UpGlobalHeartLastTime(TimeUtility.GetCurTimeM());
        FixLoveCountState();
    }

    void ShowGetLoveDialog() => Open(new GetLoveDialog(() => AddLoveClue(BuildConfig.LOVE_COUNT)));
}
