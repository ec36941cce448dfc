namespace Peekarium;

// The pictures of a duel's rounds, and what a player has met in duels.
partial class ConfigurationManager
{
    /// <summary>The row at this place; the last one outside the table.</summary>
    public LevelSet? GetPVPLevelSet(int levelid) => pvpLevelSet.ElementAtOrDefault(levelid) ?? pvpLevelSet.LastOrDefault();

    public List<LevelSetInfo> GetPVPLevelNames(int levelid) => GetPVPLevelSet(levelid) is { } set ? GetPVPLevelNames(set) : [];

    /// <summary>Draws a picture from each library of each round.</summary>
    public List<LevelSetInfo> GetPVPLevelNames(LevelSet set)
    {
        List<LevelSetInfo> rounds = [];
        foreach (var libraries in set.randomLibID)
        {
            var round = new LevelSetInfo { round = rounds.Count };
            foreach (var picture in libraries.Select(Draw).OfType<SublevelSet>())
            {
                round.ids.Add(picture.SublevelId);
                round.names.Add(picture.SublevelName);
            }
            rounds.Add(round);
        }
        WritePVPLibCache();
        return rounds;
    }

    public RandomLibSet? GetPVPLib(int libID) => pvpLibTable.Find(library => library.randomLibID == libID);

    /// <summary>The pictures already drawn, oldest first. The live list.</summary>
    public List<int>? GetPVPLibCahce(int libID) => pvpLibCache.Find(library => library.libID == libID)?.libGroups;

    // These two leave the saving to the caller.
    public void ClearPVPLibCache(int libID) => GetPVPLibCahce(libID)?.Clear();

    public void AddNameToPVPLibCache(int libID, int SublevelId)
    {
        if (GetPVPLibCahce(libID) is { } used && !used.Contains(SublevelId)) used.Add(SublevelId);
    }

    public SublevelSet? GetPvPSublevelSetForSublevelId(int sublevelId) => pvpSublevelSet.Find(picture => picture.SublevelId == sublevelId);
    public SublevelSet? GetPvPSublevelSetForName(string name) => pvpSublevelSet.Find(picture => picture.SublevelName == name);

    public void SetRankInfos_Different(List<RankInfo> rankInfos)
    {
        this.rankInfos.different = rankInfos;
        WriteRankInfos();
    }

    public void AddPVPModeStarCount(int count)
    {
        props.pvpStarCount += count;
        WriteProps();
    }

    /// <summary>False the first time that a picture is given.</summary>
    public bool HasSublevelCache(int sublevelid) => !AddOnce(props.subLevelIdCache, sublevelid);

    /// <summary>True the first time that a level is given.</summary>
    public bool NeedAdjustPvpLevel(int levelID) => AddOnce(props.umengadjust_pvp, levelID);

    /// <summary>The museum has the decoration that a place on the leaderboard gives.</summary>
    public bool IsAcquiredRankBonusItem(int id) => HasMuseumAppearanceID(id);

    // Every picture of a library comes once before any comes again; then the one that was drawn longest ago.
    SublevelSet? Draw(int libID)
    {
        if (GetPVPLib(libID) is not { } library)
        {
            Debuger.Log($"{libID}was null");
            return null;
        }
        if (GetPVPLibCahce(libID) is not { } used)
        {
            // The library is younger than the player's file.
            pvpLibCache.Add(new() { libID = libID });
            used = pvpLibCache[^1].libGroups;
        }
        List<int> pictures = [.. library.sublevelGroup.Where(id => GetPvPSublevelSetForSublevelId(id) is not null)];
        if (pictures is []) return null;
        List<int> fresh = [.. pictures.Where(id => !used.Contains(id))];
        var drawn = fresh is [] ? used.Find(pictures.Contains) : fresh[Stage.Now.Random.Next(fresh.Count)];
        used.Remove(drawn);
        used.Add(drawn);
        return GetPvPSublevelSetForSublevelId(drawn);
    }
}
