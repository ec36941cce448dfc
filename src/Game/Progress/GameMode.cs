using static Peekarium.ResourcesUtils;

namespace Peekarium;

/// <summary>What a mode is: how its files are called, where its levels are played, which there are, and what the player has reached in them.</summary>
/// <param name="group">The folder of its files. A festival has none: its levels are riddles and posters.</param>
/// <param name="bundle">How the name of a level's bundle begins.</param>
/// <param name="card">How the name of the picture on its card does.</param>
/// <param name="gameType">Its number in reports.</param>
/// <param name="passRules">That in <see cref="ConfigurationManager.GetPasscfgForID"/>.</param>
public sealed class GameMode(string group = "", string bundle = "", string card = "", int gameType = 0, int passRules = 0, WindowID window = WindowID_FourthMode)
{
    public static readonly GameMode None = new();

    public static readonly GameMode Decode = new(GroupType_Decode, "decodelevel_", "decodeshowing_", 1, 3, WindowID_SeventhMode)
    {
        Area = ZQ_AREA_ID.Decode,
        Previews = ResourcesType.ShowImgDecode,
        Levels = static () => Tables.DecodeLevels,
        Info = static name => Tables.GetWebLevelInfo_DecodeForName(name),
        Write = static () => Tables.WriteDecodeInfo(),
        Unlock = static name => Tables.UnlockLevel_Decode(name, autoSave: false),
        UnlockNext = static () => Tables.CheckUnlockNextLevel_Decode(autoSave: false),
        FreePicture = AcquirePicHelper.GetDecodeAcquireState,
    };

    public static readonly GameMode FindHide = new(GroupType_FindHide, "findhidelevel_", "findhideshowing_", 2, 1, WindowID_FourthMode)
    {
        Area = ZQ_AREA_ID.FindHide,
        Previews = ResourcesType.ShowImgFindHide,
        Levels = static () => Tables.FindHideLevels,
        Row = static (chapter, level) => Tables.GetWebAssetConfig_FindHide(chapter, level),
        Info = static name => Tables.GetWebLevelInfo_FindHideForName(name),
        Write = static () => Tables.WriteFindHideinfo(),
        Unlock = static name => Tables.UnlockLevel_FindHide(name),
        UnlockNext = static () => Tables.CheckUnlockNextLevel_FindHide(autoSave: false),
        FreePicture = AcquirePicHelper.GetFindHideAcquireState,
    };

    public static readonly GameMode FindObj = new(GroupType_FindObj, "findobjlevel_", "findobjshowing_", 3, 2, WindowID_SixthMode)
    {
        Area = ZQ_AREA_ID.FindObject,
        Previews = ResourcesType.ShowImgFindObj,
        Levels = static () => Tables.findObjConfig,
        Info = static name => Tables.GetWebLevelInfo_FindObjForName(name),
        Write = static () => Tables.WriteFindObjInfo(),
        Unlock = static name => Tables.UnlockLevel_FindObj(name),
        UnlockNext = static () => Tables.CheckUnlockNextLevel_FindObj(autoSave: false),
    };

    public static readonly GameMode Different = new(GroupType_Different, "differentlevel_", "differentshowing_", 4, 4, WindowID_EighthMode)
    {
        Area = ZQ_AREA_ID.FindDifferent,
        Previews = ResourcesType.ShowImgDifferent,
        Levels = static () => Tables.differentConfig,
        Info = static name => Tables.GetWebLevelInfo_DifferentForName(name),
        Write = static () => Tables.WriteDifferentInfo(),
        Unlock = static name => Tables.UnlockLevel_Different(name),
        UnlockNext = static () => Tables.CheckUnlockNextLevel_Different(autoSave: false),
    };

    public static readonly GameMode FixGame = new(GroupType_FixGame, "fixgame_", "fixgameshowing_", 11, 0, WindowID_FixGameMode)
    {
        Previews = ResourcesType.ShowImgFixGame,
        Levels = static () => Tables.fixGameConfig,
        Info = static name => Tables.GetWebLevelInfo_FixGameForName(name),
        Write = static () => Tables.WriteFixGameInfo(),
        UnlockNext = static () => Tables.CheckUnlockNextLevel_FixGame(autoSave: false),
    };

    /// <summary>Posters stand among the riddles and in festivals; those have their presents.</summary>
    public static readonly GameMode ClassicPuzzle = new(GroupType_ClassicPuzzle, "classicpuzzle_", "classicpuzzleshowing_", 10, 0, WindowID_ClassicPuzzleGameMode)
    {
        Previews = ResourcesType.ShowImgClassPuzzle,
        Info = static name => Tables.GetWebLevelInfo_FestivalForName(name),
        Write = static () => Tables.WriteFestivalInfo(),
        Unlock = Decode.Unlock,
        FreePicture = Decode.FreePicture,
    };

    public static readonly GameMode LimitTime = new(GroupType_LimitTime, "limittime_", "limittimeshowing_", 7)
    {
        Info = static name => Tables.GetWebLevelInfo_LimitTimeForName(name),
        Write = static () => Tables.WriteLimitTimeInfo(),
    };

    public static readonly GameMode PvpDifferent = new(GroupType_PvpDifferent, "pvpdifferentlevel_");

    public static readonly GameMode Halloween = new()
    {
        Area = ZQ_AREA_ID.Hallows_2021,
        Levels = static () => Tables.halloweenLevelConfig,
        Info = ClassicPuzzle.Info,
        Write = ClassicPuzzle.Write,
        UnlockNext = static () => Tables.CheckUnlockNextLevel_Halloween(autoSave: false),
    };

    public static readonly GameMode Christmas = new()
    {
        Area = ZQ_AREA_ID.Christmas_2021,
        Levels = static () => Tables.christmasLevelConfig,
        Info = ClassicPuzzle.Info,
        Write = ClassicPuzzle.Write,
        UnlockNext = static () => Tables.CheckUnlockNextLevel_Christmas(autoSave: false),
    };

    static readonly GameMode[] all = [None, Decode, FindHide, FindObj, Different, FixGame, ClassicPuzzle, LimitTime, PvpDifferent, Halloween, Christmas];

    public static GameMode Of(string? group) => Array.Find(all, mode => mode.Group == group) ?? None;
    public static GameMode Of(ZQ_AREA_ID area) => Array.Find(all, mode => mode.Area == area) ?? None;
    public static GameMode Of(ResourcesType previews) => Array.Find(all, mode => mode.Previews == previews) ?? None;

    static ConfigurationManager Tables => ConfigurationManager.I;

    public string Group => group;
    public int GameType => gameType;
    public int PassRules => passRules;
    public WindowID Window => window;

    /// <summary>The file of a level's bundle; empty for a mode without bundles.</summary>
    public string BundleFile(string level) => bundle.Length == 0 ? "" : $"{bundle}{(this == ClassicPuzzle ? level.Replace("CP", "") : level)}.kelbo3d";

    /// <summary>The file of the picture on a level's card; empty for a mode without cards.</summary>
    public string CardFile(string level) => card.Length == 0 ? "" : $"{card}{level}.png";

    /// <summary>What decides how they are called.</summary>
    public string FileNames => $"{group}/{bundle}/{card}";

    /// <summary>All pictures of cards in one bundle, where they ship so.</summary>
    public string PreviewsFile => Previews is ResourcesType.Non ? "" : $"{group.ToLowerInvariant()}.kelbo3d";
    public ResourcesType Previews { get; private init; } = ResourcesType.Non;

    /// <summary>Under which its reported downloads are kept, where each start forgets them.</summary>
    public ZQ_AREA_ID Area { get; private init; }

    public Func<IEnumerable<NormalLevelConfig>> Levels { get; private init; } = static () => [];

    /// <summary>A level by its chapter, where chapters count anew, and its number.</summary>
    public Func<int, int, NormalLevelConfig?> Row { get => field ?? ((_, level) => Levels().FirstOrDefault(row => row.levelID == level)); private init; }

    /// <summary>What the player has reached in a level.</summary>
    public Func<string, NormalLevelInfo?> Info { get; private init; } = static _ => null;

    /// <summary>Saves that.</summary>
    public Action Write { get; private init; } = static () => { };

    /// <summary>Opens a level, and leaves the saving to the caller.</summary>
    public Action<string> Unlock { get; private init; } = static _ => { };

    /// <summary>The same for what follows the levels that are passed.</summary>
    public Action UnlockNext { get; private init; } = static () => { };

    /// <summary>How far a picture is that comes free of charge.</summary>
    public Func<string, AcquireState> FreePicture { get; private init; } = static _ => AcquireState.NotStart;
}
