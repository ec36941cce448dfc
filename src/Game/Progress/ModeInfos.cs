namespace Peekarium;

/// <summary>What a player has reached in the levels of one mode. Which levels there are, and their order, its table says.</summary>
public abstract class ModeInfos<T> : SavedRecord where T : NormalLevelInfo, new()
{
    public int version;
    /// <summary>Levels that the unlock rules have opened.</summary>
    public int unlockLevelCount;
    public List<T> infos = [];

    public T? Level(string name) => infos.Find(level => level.levelName.EqualsFirst(name));

    /// <summary>The rows with their records, in the table's order.</summary>
    public IEnumerable<(NormalLevelConfig Row, T Info)> Levels(IEnumerable<NormalLevelConfig> rows)
    {
        foreach (var row in rows)
            if (Level(row.assetName) is { } info) yield return (row, info);
    }

    public int Stars() => infos.Sum(static level => level.starCount);

    /// <summary>The number of open levels, or of passed ones.</summary>
    public int Count(bool onlyUnlock) => infos.Count(level => level.unlockLevel && (onlyUnlock || level.passLevel));

    public bool Open(string name)
    {
        if (Level(name) is not { } level) return false;
        level.unlockLevel = true;
        return true;
    }

    public void Open(IEnumerable<NormalLevelConfig> rows)
    {
        foreach (var (_, level) in Levels(rows)) level.unlockLevel = true;
    }

    /// <summary>Opens the first level that can open, unless one before it waits to be passed; what waits behind it is closed again. False when nothing had to change.</summary>
    public bool OpenOne(IEnumerable<NormalLevelConfig> table, Func<NormalLevelConfig, bool> waits, Func<NormalLevelConfig, bool> opens)
    {
        // What opened may be one that nobody waits for, like a banned level; then the next one opens too.
        for (var changed = false; ; changed = true)
        {
            T? next = null;
            foreach (var (row, level) in Levels(table))
            {
                if (!level.unlockLevel)
                {
                    if (next is null && opens(row)) next = level;
                }
                else if (!level.passLevel && waits(row))
                {
                    if (next is null) return changed;
                    level.unlockLevel = false;
                    unlockLevelCount--;
                }
            }
            if (next is null) return true;
            next.unlockLevel = true;
            unlockLevelCount++;
        }
    }

    /// <summary>Opens the first closed level, unless one waits to be passed; then it is false.</summary>
    public bool OpenFollowing(IEnumerable<NormalLevelConfig> table)
    {
        T? next = null;
        foreach (var (_, level) in Levels(table))
        {
            if (level is { unlockLevel: true, passLevel: false }) return false;
            if (!level.unlockLevel) next ??= level;
        }
        if (next is null) return true;
        next.unlockLevel = true;
        unlockLevelCount++;
        return true;
    }

    /// <summary>A new player's.</summary>
    public void Begin(IEnumerable<NormalLevelConfig> table, bool firstOpen = true)
    {
        (version, unlockLevelCount) = (SystemDefine.CurrentInfoVersion, 1);
        infos = [.. table.Select(static level => new T { levelName = level.assetName, gameType = level.gameType })];
        if (firstOpen && infos is [var first, ..]) first.unlockLevel = true;
    }

    /// <summary>Puts the records into the table's order under its names, with new ones for its new levels.</summary>
    public void Follow(IEnumerable<NormalLevelConfig> table, Func<string, string> identity, bool gameTypes, bool keepVanished, Action<T>? isNew = null)
    {
        var known = new Dictionary<string, T>();
        foreach (var level in infos) known.TryAdd(identity(level.levelName), level);
        List<T> levels = [];
        foreach (var row in table)
        {
            if (!known.TryGetValue(identity(row.assetName), out var level)) isNew?.Invoke(level = new());
            level ??= new();
            level.levelName = row.assetName;
            if (gameTypes) level.gameType = row.gameType;
            levels.Add(level);
        }
        infos = keepVanished ? [.. levels, .. infos.Except(levels)] : levels;
    }
}
