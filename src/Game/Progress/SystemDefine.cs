namespace Peekarium;

/// <summary>Constants that the whole game shares, the level in play, and the flags of finished tutorials.</summary>
public static partial class SystemDefine
{
    public const int CurrentInfoVersion = 1;
    public const char separatorChar = '_';
    public const int CHECKIN_RESET_HOUR = 0;
    public const int CHECKIN_REWARD = 2;
    public const float CheckIncentiveVideoInterval = 3;
    public const int MaxDialCount = 2;
    public const string DialCountStr = "DialCount";
    public const string umengAdjust1 = "ab_network_def";
    public const string uA_tools = "ab_tools_def";
    public const string uA_enterlev = "ab_enterlevel_def";
    public const string uA_passlev = "ab_passlevel_def";

    public const string Path_FindHideConfig = "WebFindHideConfig_II.json";
    public const string Path_FindObjConfig = "WebFindObjConfig_I.json";
    public const string Path_DecodeConfig = "WebDecodeConfig_III.json";
    public const string Path_DifferentConfig = "WebDifferentConfig_I.json";
    public const string Path_LocalFindHideConfig = "Configs/WebFindHideConfig_III";
    public const string Path_LocalFindObjConfig = "Configs/WebFindObjConfig_I";
    public const string Path_LocalDecodeConfig = "Configs/WebDecodeConfig_V";
    public const string Path_LocalDecodeU18Config = "Configs/WebDecodeConfig_V_Inland_U18";
    public const string Path_LocalDecodeAuditConfig = "Configs/WebDecodeConfig_V_Inland_Audit";
    public const string Path_LocalDifferentConfig = "Configs/WebDifferentConfig_I";
    public const string Path_SpriteTagsConfig_1 = "SpriteTagsConfig_1.csv";
    public const string Path_SpriteTagsConfig_2 = "SpriteTagsConfig_2.csv";
    public const string Path_SpriteTagsConfig_3 = "SpriteTagsConfig_3.csv";
    public const string Path_SpriteTagsConfig_infinite = "SpriteTagsConfig_infinite.csv";

    public static string CommunityPage => Deployment.Value();

    public const float StandardScale = 0.5625f;
    public const float MaxScale = 0.75f;
    public const float TotalZoomScaleValue = 0.2f;

    static readonly string[] tutorials =
    [
        "startTutorial", "Level1Tutorial", "Level2Tutorial", "Level3Tutorial", "findFiveItem", "glassTutorial", "",
        "menuTutotail", "decodeTutotail", "", "", "decodeEnterTutorial", "decodeFirstLevel", "decodeSecondLevel", "decodeThirdLevel",
        "halloweenTutorial", "christmasTutorial", "festivalChapterTutorial", "fixGameFirstLevel", "fixGameEnterTutorial", "newFindHideGuide",
    ];

    static readonly string[] museumTutorials =
    [
        "", "FirstTutorial", "SecondTutorial", "Second2Tutorial", "ThirdTutorial", "", "DecorationTutorial", "PetTutorial",
        "StartFromMuseumTutorial", "PetTutorial2", "MuseumNewPet_1", "MuseumNewPet_2", "MuseumNewAvatar_1", "MuseumNewAvatar_2",
    ];

    public static IReadOnlyList<int> DialGroup { get; } = [1, 2, 3, 4];

    /// <summary>The level in play; each play window sets all three when it opens.</summary>
    public static int CurrentGameType { get => Stage.Now.One<Memory>().GameType; set => Stage.Now.One<Memory>().GameType = value; }
    public static int CurrentChapterID { get => Stage.Now.One<Memory>().ChapterID; set => Stage.Now.One<Memory>().ChapterID = value; }
    public static int CurrentLevelID { get => Stage.Now.One<Memory>().LevelID; set => Stage.Now.One<Memory>().LevelID = value; }

    /// <summary>What a scene zooms in further on a screen wider than the canvas; takes the screen's width by its height.</summary>
    public static float CalculateZoomValue(float currentScale) =>
        Math.Clamp((currentScale - StandardScale) / (MaxScale - StandardScale), 0, 1) * TotalZoomScaleValue;

    public static bool IsWidthScaler() => Screen.X / Screen.Y <= 1100f / 1920;
    public static float RealWidth() => IsWidthScaler() ? 1080 : Screen.X / (Screen.Y / 1920);
    public static float RealHeight() => IsWidthScaler() ? Screen.Y / (Screen.X / 1080) : 1920;
    public static float GetRealScale() => Math.Max(Screen.X / 1080, Screen.Y / 1920);

    public static string GetTutorialStr(int id) => id >= 0 && id < tutorials.Length ? tutorials[id] : "";
    public static string GetMuseumTutorialStr(int id) => id >= 0 && id < museumTutorials.Length ? museumTutorials[id] : "";

    /// <summary>The tutorial is still to be shown.</summary>
    public static bool HasTutorial(int id) => GetTutorialStr(id) is { Length: > 0 } key && !Store.Has(key);
    public static void WriteTutorial(int id) => SetFlag(GetTutorialStr(id));
    public static void ResetTutorial(int id) => Store.Delete(GetTutorialStr(id));
    public static bool CompletedMuseumTutorial(int id) => GetMuseumTutorialStr(id) is { Length: > 0 } key && Store.Has(key);
    public static void WriteMuseumTutorial(int id) => SetFlag(GetMuseumTutorialStr(id));
    public static void ResetMuseumTutorial(int id) => Store.Delete(GetMuseumTutorialStr(id));

    public static bool IsFirstPurchase => !Store.Has(firstPurchase);
    public static void WriteFirstPurchase() => Flag.Set(firstPurchase);
    public static bool IsNewwelfare => !Store.Has(newwelfare);
    public static void WriteNewwelfare() => Flag.Set(newwelfare);
    public static bool NeedShowAcquirePanel() => !Store.Has(AcquirePanelStr);
    public static void WriteAcquirePanel() => Store.SetText(AcquirePanelStr, "true");
    public static void DeleteAcquirePanel() => Store.Delete(AcquirePanelStr);
    public static bool GetInfinitePower() => Store.Has(infinitePower);
    public static void SetInfinitePower() => Flag.Set(infinitePower);
    public static string GetTestDialState() => Store.GetText(TestDial_state, TestDial_origin);

    static Vector2 Screen => Stage.Now.Screen;

    static void SetFlag(string key)
    {
        if (key.Length > 0) Flag.Set(key);
    }

    sealed class Memory
    {
        public int GameType, ChapterID, LevelID;
    }
}
