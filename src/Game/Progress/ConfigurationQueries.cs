namespace Peekarium;

// What the screens ask about the player's progress.
partial class ConfigurationManager
{
    public NormalLevelInfo? GetWebLevelInfo_FindHideForName(string levelName) => null;
    public NormalLevelInfo? GetWebLevelInfo_FindObjForName(string levelName) => null;
    public NormalLevelInfo? GetWebLevelInfo_DifferentForName(string levelName) => null;
    public DecodeLevelInfo? GetWebLevelInfo_DecodeForName(string levelName) => null;
    public DecodeLevelInfo? GetWebLevelInfo_FixGameForName(string assetName) => null;
    public FestivalLevelInfo? GetWebLevelInfo_FestivalForName(string assetName) => null;
    public LimitTimeLevelInfo? GetWebLevelInfo_LimitTimeForName(string levelName) => null;
    public DecodeLevelInfo? GetWebLevelInfo_DecodeByLevelID(int levelID) => null;
    public bool IsPassedDecodeLevel(int levelID) => false;
    public bool DecodeLevelUnlockd(int levelID) => false;
    public DecodeLevelInfo? GetFirstUnPassedDecodeLevelInfo() => null;

    public int GetStarCount() => 0;
    public int GetDecodeStarCount() => 0;
    public int GetFixgameStarCount() => 0;
    public int GetFestivalStarCount() => 0;
    public int GetMaxLevel_FindHide(bool onlyUnlock) => 0;
    public int GetMaxLevel_FindObj(bool onlyUnlock) => 0;
    public int GetMaxLevel_Different(bool onlyUnlock) => 0;
    public int GetMaxLevel_Decode(bool onlyUnlock) => 0;
    public int GetMaxLevel_FixGame(bool onlyUnlock) => 0;
    public int GetPassedLevelCount() => 0;
    public int GetUnlockedLevelCount() => 0;
    public int GetDifferentThreeStarPassedQuantity() => 0;
    public int GetFindObjThreeStarPassedQuantity() => 0;
    public int GetFindHideChapterStar(int chapterID) => 0;
    public bool PassedAllFindHideLevel(int chapterID) => true;
    public int GetDecodeLevelStarQuantity(int chapterId) => 0;
    public int GetDecodeUnlockedLevelQuantity(int chapterId) => 0;
    public int GetDecodePassedLevelQuantity(int chapterId, int starQuantity) => 0;

    public void WritePacakgeAcquired(string? type, string name) { }
    public LimitTimeLevelInfo AddWebLevelInfo_LimitTimeForName(string levelName) => new();
}
