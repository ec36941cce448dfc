namespace Peekarium;

/// <summary>When the festivals are, and when their levels open. Their levels belong to a mode type of their own.</summary>
public static class FestivalHelper
{
    public const int Halloween = 11, Christmas = 12;

    /// <summary>When the player first started a version with festivals.</summary>
    public const string UpdateTime = "App_UpdateTime_Christmas";
    public const string HalloweenAllReadyFreeKey = "HalloweenAllReadyFreeKey", ChristmasAlreadyFreeKey = "ChristmasAlreadyFreeKey";
    public const string HalloweenCoutDownComplete = "HalloweenCoutDownComplete", ChristmasCoutDownComplete = "ChristmasCoutDownComplete";
    public const string HalloweenWatchedADKey = "HalloweenWatchedADKey", ChristmasWatchedADKey = "ChristmasWatchedADKey";
    const string FirstEnterChristmasDateTime = "FirstEnterChristmasDateTime", GuidWindowShowedKey = "ChristmasGuidWindowShowedKey";

    const int MostTries = 5;

    static readonly DateTime HalloweenFreeTime = new(2021, 10, 22), ChristmasFreeTime = new(2021, 12, 5);

    /// <summary>The menu's own dress: none.</summary>
    public static int CurrentFestivalType => 0;

    static int Passed => ConfigurationManager.I.GetMaxLevel_Decode(onlyUnlock: false);

    /// <summary>The passed riddles that open the way to the festivals, and for which they are announced.</summary>
    public static int GetChrismasUnlockCondition() => ABTest_021.ContainNewFestivalUnlock() ? ABTest_021.GetUnlockFestivalContidion() : ABTest_018.GetUnlockChristmasCondition();
    public static bool CanEnterFestivalChapter() => Passed >= GetChrismasUnlockCondition();
    public static bool CanEnterChristmas() => Passed >= GetChrismasUnlockCondition();
    public static bool CanEnterHalloween() => Passed >= OnlineParaManager.I.HalloweenUnlockCondition;

    public static DateTime GetHalloweenLevelFreeTime() => HalloweenFreeTime;
    public static DateTime GetChristmasLevelFreeTime() => PersistentDate.LoadDatetime(OnlineParaManager.ChristmasFreeTimeKey) is { Ticks: > 0 } told ? told : ChristmasFreeTime;

    /// <summary>The seconds until the winter levels open; below 1 once they have.</summary>
    public static long CheckChristmasUnlock()
    {
        if (Store.GetInt(ChristmasAlreadyFreeKey) == 1) return 0;
        var left = (long)(GetChristmasLevelFreeTime() - TimeUtility.Now).TotalSeconds;
        if (left >= 1) return left;
        if (Store.Has(ChristmasWatchedADKey))
        {
            foreach (var level in ConfigurationManager.I.christmasLevelConfig) ConfigurationManager.I.UnlockLevel_Festival(level.assetName, autoSave: false);
            ConfigurationManager.I.WriteFestivalInfo();
            left = 0;
        }
        Store.SetInt(ChristmasAlreadyFreeKey, 1);
        return left;
    }

    /// <summary>Brings a time server's clock in Unix milliseconds, or 0 after so many tries, at most five.</summary>
    public static void GetOnlineTime(Action<long> completeAction, int requestCount)
    {
        Stage.Now.Root.Run(Ask());

        IEnumerator<Wait> Ask()
        {
            for (var tries = 1; ; tries++)
            {
                var time = KelboAgent.RequestTimestampFromNtp(Deployment.Value("TimeServer"), 3000, 3000);
                yield return Wait.For(time);
                if (time.Result > 0 || tries >= Math.Min(requestCount, MostTries))
                {
                    completeAction(time.Result);
                    yield break;
                }
                yield return Wait.Seconds(0.5f);
            }
        }
    }

    public static DateTime MilisecondsToDateTime(long ms) => TimeUtility.FromMilliseconds(ms);

    public static bool IsUpdatedBeforeChristmas() => PersistentDate.LoadDatetime(UpdateTime) < ChristmasFreeTime;

    public static void SetFirstEnterChristmasWindowTime()
    {
        if (!Store.Has(FirstEnterChristmasDateTime)) PersistentDate.SaveDatetime(FirstEnterChristmasDateTime);
    }

    public static DateTime GetFirstEnterChristmasWindowTime()
    {
        SetFirstEnterChristmasWindowTime();
        return PersistentDate.LoadDatetime(FirstEnterChristmasDateTime);
    }

    /// <summary>So many hours after the first visit a level opens by itself.</summary>
    public static int GetChristmasHourByLevelID(int levelID) => levelID switch { 4 => 6, 5 => 12, 6 => 18, _ => 0 };

    public static bool HasShowedChristmasGuidWindow() => Store.GetInt(GuidWindowShowedKey) == 1;
    public static void ShowedChristmasGuidWindow() => Store.SetInt(GuidWindowShowedKey, 1);
}
