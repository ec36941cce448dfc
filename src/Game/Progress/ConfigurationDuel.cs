/*
 * Answers for duels without looking at any table: single records and the library cache come back
 * as null, name lists as empty, yes-or-no questions as false. The Set, Add and Clear methods keep
 * nothing, so callers must cope with null.
 */
namespace Peekarium;

// The pictures of a duel's rounds, and what a player has met in duels.
partial class ConfigurationManager
{
    public LevelSet? GetPVPLevelSet(int levelid) => null;
    /// <summary>
    /// The list is new at each call; what a caller adds to it stays with that caller.
    /// </summary>
    public List<LevelSetInfo> GetPVPLevelNames(int levelid) => [];
    public List<LevelSetInfo> GetPVPLevelNames(LevelSet set) => [];
    public RandomLibSet? GetPVPLib(int libID) => null;
    public List<int>? GetPVPLibCahce(int libID) => null;
    public void ClearPVPLibCache(int libID) { }
    public void AddNameToPVPLibCache(int libID, int SublevelId) { }
    public SublevelSet? GetPvPSublevelSetForSublevelId(int sublevelId) => null;
    public SublevelSet? GetPvPSublevelSetForName(string name) => null;
    public void SetRankInfos_Different(List<RankInfo> rankInfos) { }
    public void AddPVPModeStarCount(int count) { }
    public bool HasSublevelCache(int sublevelid) => false;
    public bool NeedAdjustPvpLevel(int levelID) => false;
    public bool IsAcquiredRankBonusItem(int id) => false;
}
