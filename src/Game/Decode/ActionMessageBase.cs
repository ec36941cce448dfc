namespace Peekarium;

/// <summary>The levels that have a script of their own.</summary>
public static class ActionMessageBase
{
    /// <summary>A new script for the level whose name begins so, if it has one.</summary>
    public static DecodeLevelBase? GetDecodeLevelBaseWithName(string? name) => name switch
    {
        "32" => new Level_32(),
        "36" => new Level_36(),
        "45" => new Level_45(),
        "47" => new Level_47(),
        _ => null,
    };
}
