namespace Peekarium;

/// <summary>Plain diagnostic lines, written while the log is switched on.</summary>
public static class Debuger
{
    public static bool EnableLog { get => Stage.Now.One<Memory>().On; set => Stage.Now.One<Memory>().On = value; }

    public static void Log(object? message) => Write(LogKind.Log, message);
    public static void LogError(object? message) => Write(LogKind.Error, message);
    public static void LogWarning(object? message) => Write(LogKind.Warning, message);

    static void Write(LogKind kind, object? message)
    {
        if (EnableLog) Stage.Now.Log(kind, $"{message}");
    }

    sealed class Memory { public bool On; }
}
