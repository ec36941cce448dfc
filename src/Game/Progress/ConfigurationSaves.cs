namespace Peekarium;

// The player's progress: one file a record, rewritten whole after each change.
partial class ConfigurationManager
{
    public Props props { get; private set; } = new();
    public AudioInfo audioInfo { get; private set; } = new();
    public List<ChapterInfo> chapterInfos { get; private set; } = [];
    public LevelInfos levelInfos_findHide { get; private set; } = new();
    public LevelInfos levelInfos_findObj { get; private set; } = new();
    public LevelInfos levelInfos_different { get; private set; } = new();
    public DecodeLevelInfos levelInfos_decode { get; private set; } = new();
    public DecodeLevelInfos levelInfos_fixGame { get; private set; } = new();
    public LimitTimeLevelInfos levelInfos_limitTime { get; private set; } = new();
    public FestivalLevelInfos festivalInfos { get; private set; } = new();
    public List<PVPLibCache> pvpLibCache { get; private set; } = [];
    public RankInfos rankInfos { get; private set; } = new();

    /// <summary>Levels that are new in their table since the last start.</summary>
    public List<NormalLevelInfo> NewLevelsInfo { get; } = [];
    public bool HasNewLevel_FindHide { get; private set; }
    public bool HasNewLevel_FindObj { get; private set; }
    public bool HasNewLevel_Decode { get; private set; }
    public bool HasNewLevel_Different { get; private set; }

    public void WriteProps() { }
    public void WriteAudioInfo() { }
    public void WriteChapterinfo() { }
    public void WriteFindHideinfo() { }
    public void WriteFindObjInfo() { }
    public void WriteDifferentInfo() { }
    public void WriteDecodeInfo() { }
    public void WriteFixGameInfo() { }
    public void WriteLimitTimeInfo() { }
    public void WriteFestivalInfo() { }
    public void WritePVPLibCache() { }
    public void WriteRankInfos() { }

    public void AddLevelBonus(int levelID) { }
    public void AddFreeLevel(string levelName) { }
    public bool ChangeHead(int index) => false;
    public bool UmengAdjust_GameTime(string key) => false;
    public void ChangeAudioInfo(bool music, bool sound, bool shake) { }
    public void DeleteAllSavedInfo() { }
}
