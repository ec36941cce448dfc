namespace Peekarium;

/// <summary>Told whether the video was watched.</summary>
public sealed record PackageContextData(string? levelStr, string? AdjustStr, Action<bool>? closeCallback, string? titleText, int GameType, ZQ_AREA_ID area_id) : BaseWindowContextData
{
    /// <summary>Notes that the present was taken: before anything is given, so that nobody gets it twice.</summary>
    public Action? Taken { get; init; }
}
