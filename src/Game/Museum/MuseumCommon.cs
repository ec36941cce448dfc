namespace Peekarium;

/// <summary>What all of the museum goes by.</summary>
public static class MuseumCommon
{
    public enum MuseumAvatarQuality { normal, superior, epic }
    public enum AvatarSkillType { money = 1, visitor, safe, star }

    /// <summary>The share of the income that is earned while nobody is there, the hours it is earned for, and how much a video gives.</summary>
    public const float OFFLINE_RATE = 0.6f;
    public const int OFFLINE_HOUR = 2, OFFLINE_MULTI = 3;
    /// <summary>A shorter absence is paid without a word.</summary>
    public static readonly TimeSpan OFFLINE_TS_LIMIT = TimeSpan.FromMinutes(1);

    /// <summary>A seat's level from which it can wear other looks.</summary>
    public const int DecorationLevel = 50;
    public const string TEXT_COL_RED = "{0}<color=#FF001F>{1}</color>";

    const string flag_getpetcount = "flag_getpetcount";

    /// <summary>Hours, minutes and seconds; the hours go on beyond a day.</summary>
    public static string SetTimeText(long second) => $"{second / 3600:d2}:{second / 60 % 60:d2}:{second % 60:d2}";
    public static string SetTimeTextNoHour(long second) => $"{second / 60 % 60:d2}:{second % 60:d2}";

    /// <summary>Capsules drawn so far.</summary>
    public static int AcquirePetCount() => Store.GetInt(flag_getpetcount);
    public static void AddAcquirePetCount() => Store.SetInt(flag_getpetcount, AcquirePetCount() + 1);

    /// <summary>One of the ids, by its weight; -1 where there is none.</summary>
    public static int GetRandomByWeight(IReadOnlyList<int>? ids, IReadOnlyList<int>? weights) => Pick(ids, () => GameUtility.GetIndexByWeight(weights));

    /// <summary>The same with a factor for each weight.</summary>
    public static int GetRandomByWeight(IReadOnlyList<int>? ids, IReadOnlyList<int>? weights, IReadOnlyList<float>? weightFactor) =>
        Pick(ids, () => GameUtility.GetIndexByWeight(weights, weightFactor));

    static int Pick(IReadOnlyList<int>? ids, Func<int> draw) =>
        ids is null or [] ? -1 : ids is [var only] ? only : draw() is >= 0 and var index && index < ids.Count ? ids[index] : -1;
}
