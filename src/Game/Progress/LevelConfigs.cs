using System.Text.Json.Serialization;

namespace Peekarium;

// Rows of the level tables. A level is known by the head of its asset name: the text before the first '_'.

public sealed class NormalLevelConfig
{
    public int levelID;
    public string levelName = "";
    public string assetName = "";
    public string showingImgName = "";
    public bool adUnlock;
    public bool free;
    public int gameType;

    /// <summary>Among riddles and festival levels: a picture in pieces, or one of these that is searched at once. They have a window of their own.</summary>
    [JsonIgnore] public bool IsJigsaw => gameType is 2 or 10;

    /// <summary>Among the same: the group of its pictures.</summary>
    [JsonIgnore] public string ListedGroup => IsJigsaw ? ResourcesUtils.GroupType_ClassicPuzzle : ResourcesUtils.GroupType_Decode;
}

/// <summary>A chapter of the find-the-hidden-items mode.</summary>
public sealed class ChapterConfig
{
    public int chapterID;
    public bool adUnlock;
    public bool free;
    public string showingImgName = "";
    /// <summary>Stars of the chapter before that open this one.</summary>
    public int unlockStar;
    public List<NormalLevelConfig> levels = [];
}

public sealed class DecodeChapterConfig
{
    public int chapterID;
    public bool free;
    public List<NormalLevelConfig> levels = [];
}

public sealed class FestivalChapterConfig
{
    public int chapterID;
    public int modeType;
}

/// <summary>How many goal items may stay unfound for one, two and three stars, by mode.</summary>
public sealed class PassLevelConfig
{
    public List<ModePassLevels> decode = [];
    public List<ModePassLevels> findObj = [];
    public List<ModePassLevels> findHide = [];
    public List<ModePassLevels> different = [];
}

public sealed class ModePassLevels
{
    public string chapterID = "1";
    public List<PassLevelCondition> levels = [];
}

public sealed class PassLevelCondition
{
    public string levelID = "";
    public int oneValue = 5;
    public int twoValue = 3;
    public int threeValue;
}

/// <summary>A player level and the star total that completes it.</summary>
public sealed class LevelBonusCfg
{
    public int levelID;
    public int maxCount;
    public string levelname = "";
    public int bonusIndex;
}
