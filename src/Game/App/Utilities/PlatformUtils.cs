namespace Peekarium;

/// <summary>What stands at the edges of the screen, in units of the canvas.</summary>
public readonly record struct ShareRectI(int Left, int Right, int Top, int Bottom)
{
    public override string ToString() => $"{{Left: {Left}, Right: {Right}, Top: {Top}, Bottom: {Bottom}}}";
}

/// <summary>What the game asks the device and its host for.</summary>
public static class PlatformUtils
{
    /// <summary>The program's version.</summary>
    public static string AppVersion { get; } = typeof(PlatformUtils).Assembly.GetName().Version!.ToString(2);

    public static float GetBannerHeight() => KelboAgent.GetBannerHeight(false);

    /// <summary>How far the top and the bottom bar keep from the edges. A window has no notch.</summary>
    public static ShareRectI GetNotchScreenOffset() => default;

    /// <summary>The answer comes to <see cref="OnlineParaManager"/>.</summary>
    public static void GetOnlineParamter(string key) =>
        KelboAgent.SendMessage(SystemDefine.GetOnlineParameter, 0, Json.Write(new() { key = key }, BridgeJson.Plain.OnlineParameterMessage));
}
