namespace Peekarium;

/// <summary>What a task can count, as its row in the tables says it; "TaskTargetType_" with the number is its text.</summary>
public static class TaskTarget
{
    public const int PassRiddles = 1, FindInRiddles = 2, StarsOfRiddles = 3, PassRiddle = 4, OpenRiddles = 6, FirstPassOfRiddle = 24, RiddlesWithStars = 31;
    public const int PassHidden = 5, MasterHidden = 13, MasterDifferent = 17, MasterObjects = 18, PassDifferent = 29, PassTimed = 30;
    public const int DuelScore = 14, EndlessScore = 15;
    public const int FindThings = 25, WinStars = 26, OpenLevels = 28;
    public const int OpenHall = 7, BestSeatOfHall = 8, WorstSeatOfHall = 11, AllSeatsOfHall = 12, EarnCoins = 9, SpendCoins = 10, OpenCurios = 27;
    public const int VideosToday = 19, Videos = 20, Magnifiers = 21, Timers = 22, CheckIns = 23;
    /// <summary>Counts nothing, and is reached by itself.</summary>
    public const int Nothing = 16;
}
