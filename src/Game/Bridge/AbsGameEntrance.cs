namespace Peekarium;

/// <summary>The scene's root object, by whose name the host starts the game.</summary>
public abstract class AbsGameEntrance() : Node("_TV_GE_")
{
    public void StartGame(string command) => StartGame(GameInfo.Create(command));

    /// <summary>Null when the command could not be read; the game starts all the same.</summary>
    protected abstract void StartGame(GameInfo? info);
}

/// <summary>The host's start command: two numbers and a text, with # between them.</summary>
public sealed record GameInfo(long Map, long Archive, string? Param)
{
    public static GameInfo? Create(string param)
    {
        var parts = param.Split('#');
        if (parts.Length >= 2 && long.TryParse(parts[0], out var map) && long.TryParse(parts[1], out var archive)) return new(map, archive, parts.ElementAtOrDefault(2));
        Stage.Now.Log(LogKind.Error, "Analyzed Game Info Error:" + param);
        return null;
    }
}
