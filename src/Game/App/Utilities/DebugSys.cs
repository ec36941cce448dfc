namespace Peekarium;

/// <summary>Diagnostic lines in three colours, under the same switch as <see cref="Debuger"/>.</summary>
public static class DebugSys
{
    static readonly string[] colors = ["#00FF1D", "#00FFED", "#FF7300"];

    public static void EnableDebugLog(bool on) => Debuger.EnableLog = on;

    public static void Log(string content, int level, string color = "")
    {
        if (level is not (2 or 3)) level = 1;
        if (color.Length == 0) color = colors[level - 1];
        SLog($"<color={color}>KelboLog{level}:{content}</color>");
    }

    public static void SLog(object? message) => Debuger.Log(message);
    public static void LogError(object? message) => Debuger.LogError(message);
    public static void LogWarning(object? message) => Debuger.LogWarning(message);
}
