using System.ComponentModel.DataAnnotations;
using System.Text.Json.Serialization;

namespace Peekarium;

// What a player has reached in each level, as the save files hold it.

public class NormalLevelInfo : SavedRecord
{
    public string levelName = "";
    public bool unlockLevel;
    public bool passLevel;
    [Range(0, 3)] public int starCount;
    public bool sendAdjust_enter;
    public bool packageAcquired;
    /// <summary>Goal items ever found.</summary>
    public List<int> foundClipsCache = [];
    /// <summary>Goal items found in the current attempt.</summary>
    public List<int> foundClips = [];
    public int gameType;

    /// <summary>Nothing is left to be found or won: the way on begins such a level anew.</summary>
    public bool IsSolved() => starCount > 2 && foundClips.Count >= foundClipsCache.Count;
}

/// <summary>A level that is played on a scene: with hints and triggers.</summary>
public abstract class SceneLevelInfo : NormalLevelInfo
{
    // A derived record's own fields would be written first; the order keeps them behind.
    /// <summary>Hint tags already opened.</summary>
    [JsonPropertyOrder(1)] public List<string> unlockTips = [];
    [JsonPropertyOrder(1)] public List<int> adjustClip = [];
    /// <summary>Triggers switched off.</summary>
    [JsonPropertyOrder(1)] public List<int> forbidItem = [];
}

public sealed class DecodeLevelInfo : SceneLevelInfo;
public sealed class FestivalLevelInfo : SceneLevelInfo;

public sealed class LimitTimeLevelInfo : NormalLevelInfo
{
    [JsonPropertyOrder(1)] public int passLevelTime = -1;
}

public sealed class LevelInfos : ModeInfos<NormalLevelInfo>;
public sealed class DecodeLevelInfos : ModeInfos<DecodeLevelInfo>;
public sealed class LimitTimeLevelInfos : ModeInfos<LimitTimeLevelInfo>;
public sealed class FestivalLevelInfos : ModeInfos<FestivalLevelInfo>;

/// <summary>A find-the-hidden-items chapter; the entry at n - 1 belongs to chapter n.</summary>
public sealed class ChapterInfo : SavedRecord
{
    public bool unlock;
}

/// <summary>Duel pictures already drawn from a library, oldest first.</summary>
public sealed class PVPLibCache : SavedRecord
{
    public int libID;
    public List<int> libGroups = [];
}

public sealed class RankInfos : SavedRecord
{
    public List<RankInfo> different = [];
    public List<RankInfo> challenge = [];
    public List<RankInfo> pvpchallenge = [];
}

public sealed class RankInfo : SavedRecord
{
    public int groupID;
    public string name = "";
    public int headIndex;
    public int score;
}

/// <summary>The pictures of one duel round.</summary>
public sealed class LevelSetInfo
{
    public int round;
    public List<int> ids = [];
    public List<string> names = [];
}
