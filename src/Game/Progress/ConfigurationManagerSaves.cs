/*
 * Keeps the player's progress in memory and on disk. Each record has a ProgressFile, a property
 * that hands out its live Record and a method that writes it. Changing a record saves nothing by
 * itself: the matching write has to follow, as the small setters here do. At start the
 * ReadOrCreate methods load a record and fill in what a new player lacks. Those for chapters and
 * duel libraries size their records by the tables, so the tables must be read before them.
 */
namespace Peekarium;

// The player's progress: one file a record, rewritten whole after each change.
partial class ConfigurationManager
{
    /// <summary>
    /// The first argument is the name that the record is stored under, and DeleteAllSavedInfo
    /// compares file names with it. Renaming one would part players from what they have saved.
    /// </summary>
    readonly ProgressFile<Props> profile = new("Props", ProgressJson.Of<Props>(), "props was null");
    readonly ProgressFile<AudioInfo> audio = new("AudioInfo", ProgressJson.Of<AudioInfo>());
    readonly ProgressFile<List<ChapterInfo>> chapters = new("ChapterInfo_FindHide", ProgressJson.Of<List<ChapterInfo>>(), "chapterInfos was null");
    readonly ProgressFile<LevelInfos> findHide = new("WebLevelInfo_FindHide", ProgressJson.Of<LevelInfos>(), "levelInfos_findHide was null");
    readonly ProgressFile<LevelInfos> findObj = new("WebLevelInfo_FindObj", ProgressJson.Of<LevelInfos>(), "levelInfos_findObj was null");
    readonly ProgressFile<LevelInfos> different = new("WebLevelInfo_Different", ProgressJson.Of<LevelInfos>(), "levelInfos_different was null");
    readonly ProgressFile<DecodeLevelInfos> decode = new("WebLevelInfo_Decode", ProgressJson.Of<DecodeLevelInfos>(), "levelInfos_decode was null");
    readonly ProgressFile<DecodeLevelInfos> fixGame = new("WebLevelInfo_FixGame", ProgressJson.Of<DecodeLevelInfos>(), "FixGameData was null");
    readonly ProgressFile<LimitTimeLevelInfos> limitTime = new("WebLevelInfo_LimitTime", ProgressJson.Of<LimitTimeLevelInfos>(), "levelInfos_limitTime was null");
    readonly ProgressFile<FestivalLevelInfos> festival = new("FestivalInfo", ProgressJson.Of<FestivalLevelInfos>(), "festivalInfos was null");
    /// <summary>
    /// Holds, for each duel library, the pictures already drawn from it. Draw changes it, and
    /// GetPVPLevelNames saves it once after all rounds.
    /// </summary>
    readonly ProgressFile<List<PVPLibCache>> drawn = new("PVPLibCache", ProgressJson.Of<List<PVPLibCache>>(), "pvpLibCache was null");
    readonly ProgressFile<RankInfos> ranks = new("RankInfos", ProgressJson.Of<RankInfos>(), "rankInfos was null");

    /// <summary>
    /// Reads Record at each access instead of keeping a reference, so it stays right even if
    /// loading puts another object there. The properties below work the same way.
    /// </summary>
    public Props props => profile.Record;
    public AudioInfo audioInfo => audio.Record;
    public List<ChapterInfo> chapterInfos => chapters.Record;
    public LevelInfos levelInfos_findHide => findHide.Record;
    public LevelInfos levelInfos_findObj => findObj.Record;
    public LevelInfos levelInfos_different => different.Record;
    public DecodeLevelInfos levelInfos_decode => decode.Record;
    public DecodeLevelInfos levelInfos_fixGame => fixGame.Record;
    public LimitTimeLevelInfos levelInfos_limitTime => limitTime.Record;
    public FestivalLevelInfos festivalInfos => festival.Record;
    public List<PVPLibCache> pvpLibCache => drawn.Record;
    public RankInfos rankInfos => ranks.Record;

    /// <summary>Levels that are new in their table since the last start.</summary>
    public List<NormalLevelInfo> NewLevelsInfo { get; } = [];
    /// <summary>
    /// These flags are raised while stored levels are merged with their table. When no record could
    /// be loaded they stay false, since then the whole table would count as new. New FixGame levels
    /// raise no flag and only join NewLevelsInfo.
    /// </summary>
    public bool HasNewLevel_FindHide { get; private set; }
    public bool HasNewLevel_FindObj { get; private set; }
    public bool HasNewLevel_Decode { get; private set; }
    public bool HasNewLevel_Different { get; private set; }

    /// <summary>
    /// Stores the whole profile, so other changes to props that are still waiting go to disk with
    /// it.
    /// </summary>
    public void WriteProps() => profile.Write();
    public void WriteAudioInfo() => audio.Write();
    public void WriteChapterinfo() => chapters.Write();
    public void WriteFindHideinfo() => findHide.Write();
    public void WriteFindObjInfo() => findObj.Write();
    public void WriteDifferentInfo() => different.Write();
    public void WriteDecodeInfo() => decode.Write();
    public void WriteFixGameInfo() => fixGame.Write();
    public void WriteLimitTimeInfo() => limitTime.Write();
    public void WriteFestivalInfo() => festival.Write();
    public void WritePVPLibCache() => drawn.Write();
    public void WriteRankInfos() => ranks.Write();

    public void AddLevelBonus(int levelID)
    {
        // The list of unlocked heads holds level numbers: a head is known by the level that gave
        // it.
        props.unlcokHeads.Add(levelID);
        WriteProps();
    }

    public void AddFreeLevel(string levelName)
    {
        // Only the Head of the name is stored, so a lookup must cut its own name the same way
        // before comparing.
        props.acquiredFreeLevel.Add(levelName.Head());
        WriteProps();
    }

    /// <summary>
    /// False means that this head is already worn and nothing was written. The index is stored as
    /// given, so the caller must first see to it that the player may wear the head.
    /// </summary>
    public bool ChangeHead(int index)
    {
        if (index == props.currentHeadIndex) return false;
        props.currentHeadIndex = index;
        WriteProps();
        return true;
    }

    /// <summary>True the first time that a key is given.</summary>
    public bool UmengAdjust_GameTime(string key) => AddOnce(props.umengadjust_gametime, key);

    /// <summary>
    /// True means muted. All three are overwritten together, so a caller that changes one must pass
    /// the present values of the other two.
    /// </summary>
    public void ChangeAudioInfo(bool music, bool sound, bool shake)
    {
        (audioInfo.muteMusic, audioInfo.muteSound, audioInfo.muteShake) = (music, sound, shake);
        WriteAudioInfo();
    }

    /// <summary>Deletes what belongs to the player who logs out. What is in memory stays: the game ends after it.</summary>
    /// <param name="signedIn">He can fetch his online save again. What it doesn't hold waits here for him.</param>
    public void DeleteAllSavedInfo(bool signedIn)
    {
        // A guest keeps nothing. Names are compared after the start of the path is cut off, so a
        // kept name stays in all three places. What still has a slash after the cut lies in a
        // subfolder and is passed over.
        string[] kept = signedIn ? [fixGame.Name, museumTasks.Name, pets2.Name] : [];
        // The copies first: a file that is missing comes back from its own.
        foreach (var start in (ReadOnlySpan<string>)[PathUtilsEx.LastGood(""), PathUtilsEx.SavedDir, PathUtilsEx.MapDir + "/"])
            foreach (var file in Files.List(start))
                if (file[start.Length..] is var name && !name.Contains('/') && !kept.Contains(name)) Files.Delete(file);
    }

    /// <summary>
    /// Asking also marks: the first call with an item returns true and saves it, and later calls
    /// return false, even after a restart. The list must belong to props, because that is the
    /// record written here.
    /// </summary>
    bool AddOnce<T>(List<T> known, T item)
    {
        if (known.Contains(item)) return false;
        known.Add(item);
        WriteProps();
        return true;
    }

    void ReadOrCreateInfo_Props()
    {
        var stored = profile.Load();
        // The flag alone is not enough: without a stored profile the record is new and still needs
        // its name.
        if (stored && Store.Has("generateguestname")) return;
        // The upper bound is exclusive, so names run from guest100000 to guest999998. A player who
        // already has a name keeps it.
        if (props.currentName is "") props.currentName = $"guest{Stage.Now.Random.Next(100000, 999999)}";
        // The flag waits for a stored profile. The first start writes the new profile, the second
        // finds it and sets the flag, and the third returns early.
        if (stored) Flag.Set("generateguestname");
        else WriteProps();
    }

    void ReadOrCreateInfo_PVPLibCache()
    {
        // A stored record is left as it is, even if the table has gained libraries since; Draw
        // adds an entry for such a library when it first needs one.
        if (drawn.Load()) return;
        // Every library starts with an empty list of drawn pictures, so all its pictures count as
        // fresh.
        pvpLibCache.AddRange(pvpLibTable.Select(static library => new PVPLibCache { libID = library.randomLibID }));
        WritePVPLibCache();
    }

    void ReadOrCreateInfo_RankInfos()
    {
        // The ranking is made up once only: it is written below, and the next start stops here.
        if (ranks.Load()) return;
        RankHelper.CreatNewRankInfos_Different();
        WriteRankInfos();
    }

    void ReadOrCreateInfo_ChapterInfo()
    {
        // The result doesn't matter, because an empty list and a short one are filled up alike.
        // With 3 stored entries and 5 chapters, 2 locked or default entries are added at the end;
        // surplus entries stay.
        chapters.Load();
        while (chapterInfos.Count < findHideConfig.Count) chapterInfos.Add(new());
        // The first two chapters are opened again at every start, whatever was stored. The pattern
        // needs at least two entries, so with fewer nothing is opened here.
        if (chapterInfos is [var first, var second, ..]) first.unlock = second.unlock = true;
        WriteChapterinfo();
    }
}
