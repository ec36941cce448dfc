namespace Peekarium;

/// <summary>Told whether the video was watched.</summary>
public sealed class PackageContextData(string? levelStr, string? AdjustStr, Action<bool>? closeCallback, string? titleText, int GameType, ZQ_AREA_ID area_id) : BaseWindowContextData
{
    public string? levelStr = levelStr, AdjustStr = AdjustStr, titleText = titleText;
    public Action<bool>? closeCallback = closeCallback;
    public int GameType = GameType;
    public ZQ_AREA_ID area_id = area_id;
}
