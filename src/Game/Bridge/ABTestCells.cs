namespace Peekarium;

public sealed class ABTestCell_02() : ABTestCell<ABTestCell_02>("QuilletABTest_02", 3, "A")
{
    public static string GetPassLevelConfigName() => Answer("PassLevelConfig");
    public static string GetLocalDecodeConfigName(bool local) => local ? "Configs/WebDecodeConfig_III" : "WebDecodeConfig_III.json";

    public override void OnConfirmed() => ConfigurationManager.I.ReadDecodeConfig();
}

public sealed class ABTestCell_DecodeLeave1() : ABTestCell<ABTestCell_DecodeLeave1>("decodeLeave", 3, "A")
{
    public static string GetConfigPath(bool local) => local ? "Configs/WebDecodeConfig_III" : "WebDecodeConfig_III.json";

    public override void OnConfirmed() => ConfigurationManager.I.ReadDecodeConfig();
}

public sealed class ABTestCell_DecodeLeave2() : ABTestCell<ABTestCell_DecodeLeave2>("decodeLeave2", 3, "A")
{
    /// <summary>The passed level from which a pop-up may show.</summary>
    public static int GetShowLevelID(string? popup) => popup switch { "ThreeStar" => Answer(1), "SalePackage" => 3, "FirstComment" => 2, _ => 0 };
}

public sealed class ABTestCell_DecodeLeave3() : ABTestCell<ABTestCell_DecodeLeave3>("decodeLeave3", 3, "A")
{
    public static bool ShowNewIncentiveVideo() => Answer(true);
    public static bool NeedUsePersistentThreePackage() => Answer(false);
}

public sealed class ABTestCell_NewTask() : ABTestCell<ABTestCell_NewTask>("newTaskAB", 3, "A")
{
    public override void OnConfirmed()
    {
        ABTestManager.SaveOption(ABTestCell_Task.Key, ABTestManager.GetOption(GetKey()));
        ConfigurationManager.I.ReadDecodeConfig();
    }
}

public sealed class ABTestCell_NewTask1() : ABTestCell<ABTestCell_NewTask1>(Key, 3, "A")
{
    const string Key = "NewTask1";

    public static bool HasTask() => Answer(false);
    public static bool UseLastTask() => Answer(false);
    public static string MainTaskGroupConfigPath() => "Configs/TaskDataConfig_" + Table;
    public static string MainTaskListConfigPath() => "Configs/TaskDetailDataConfig_" + Table;
    public static string BadgeDataConfigPath() => "Configs/BadgeDataConfig_" + Table;
    public static int GetGlassFragmentID() => Table is "B" ? 0 : 43023;
    public static int GetTimerFragmentID() => Table is "B" ? 0 : 43024;

    static string Table => ABTestManager.GetOption(Key) switch { "C" => "C", "D" => "D", _ => "B" };

    public override void OnConfirmed() => ConfigurationManager.I.ReadDecodeConfig();
}

public sealed class ABTestCell_Pet() : ABTestCell<ABTestCell_Pet>("PetAB", 3, "A")
{
    public static bool HasPet() => Answer(false);
}

public sealed class ABTestCell_Task() : ABTestCell<ABTestCell_Task>(Key, 3, "A")
{
    public const string Key = "taskAB";

    public static bool HasTask() => ABTestManager.GetOption(Key) is "B";
    public static string MainTaskGroupConfigPath() => "Configs/TaskDataConfig";
    public static string MainTaskListConfigPath() => "Configs/TaskDetailDataConfig";
    public static string BadgeDataConfigPath() => "Configs/BadgeDataConfig";
    public static int GetGlassFragmentID() => PropsHelper.PropID_GlassFragment;
    public static int GetTimerFragmentID() => PropsHelper.PropID_TimerFragment;

    public override void OnConfirmed() => ConfigurationManager.I.ReadDecodeConfig();
}

public sealed class ABTest_001() : ABTestCell<ABTest_001>("QuilletABTest_001", 3, "A")
{
    public static string GetPassLevelConfigName() => Answer("PassLevelConfig");

    public override void OnConfirmed() => ConfigurationManager.I.ReadPassLevelConfig();
}

public sealed class ABTest_002() : ABTestCell<ABTest_002>("2_Ret_Sort_20210423", 11, "H")
{
    public static string GetLocalDecodeConfigName(bool local) => local ? SystemDefine.Path_LocalDecodeConfig : "WebDecodeConfig_V.json";
    public static string GetLocalFindHideConfigName(bool local) => local ? SystemDefine.Path_LocalFindHideConfig : "WebFindHideConfig_III.json";
}

public sealed class ABTest_003() : ABTestCell<ABTest_003>("3_Ret_Unlock_20210508", 9, "A")
{
    const string FirstInDecode = "ABTest_003_FirstInDecode";

    public static bool IsABTest_003Option(string s) => s == GetABTest_003Option();
    public static string GetABTest_003Option() => Answer("A");
    public static bool FromDecodeStart { get => Answer(true); set => Store.SetInt(FirstInDecode, value ? 1 : 0); }
    public static bool IsFirstInDecode() => ABTest_007.FirstIn(FirstInDecode);
    public static int GetDecodeUnlockCondition() => Answer(0);
    public static int GetMuseumUnlockCondition() => Answer(3);
    public static int GetFindHideUnlockCondition() => Answer(0);
    public static int GetFindObjUnlockCondition() => Answer(0);
    public static int GetDifferentUnlockCondition() => Answer(0);
    public static int GetPvPUnlockCondition() => Answer(0);

    public static void ResetABTest002()
    {
        ConfigurationManager.I.ReadDecodeConfig();
        ConfigurationManager.I.ReadFindHideConfig();
    }
}

public sealed class ABTest_004() : ABTestCell<ABTest_004>("4_Int_Rew_Target_20210519", 7, "D")
{
    public static bool CanPopInterstitialGoalWindow() => Answer(false);
    public static bool CanPopInspiringGoalWindow() => Answer(false);
}

public sealed class ABTest_005() : ABTestCell<ABTest_005>(Key, 8, "A")
{
    public const string Key = "5_Rew_Scan_20210526";

    public static string GetABTestOption() => Answer("F");
    public static bool HaveScanFunction() => Answer(true);
    public static int GetGainScanType() => Answer(2);
    public static int GetGlassFunctionType() => Answer(2);
    /// <summary>Rewarded videos for a free scanner.</summary>
    public static int GetADForScannerTime() => Answer(2);

    public override void OnConfirmed()
    {
        if (HaveScanFunction()) MessageManager.GiveFirstScanner();
    }
}

public sealed class ABTest_006() : ABTestCell<ABTest_006>("6_Rew_End_20210602", 6, "B")
{
    const string UnClicked = "SW_Item_UnClicked";

    public static int GetCheckInBtnShowType() => Answer(1);
    public static int GetItemBtnShowType() => Answer(1);

    /// <summary>How many items an offer shows: one more each time that it was let go, then by chance.</summary>
    public static int GetItemNum()
    {
        var count = GetUnClickedCount();
        Store.SetInt(UnClicked, count + 1);
        return count is >= 0 and <= 2 ? count + 1 : GetRandomItemNum();
    }

    public static int GetRandomItemNum() => 1 + GameUtility.GetIndexByWeight([45, 45, 10]);
    public static void ItemBtnClicked() => Store.SetInt(UnClicked, 0);
    public static int GetUnClickedCount() => Store.GetInt(UnClicked);
}

public sealed class ABTest_007() : ABTestCell<ABTest_007>(Key, 4, "A")
{
    const string Key = "7_Ret_Unlock2_20210609";
    internal const string FirstInDecode = "ABTest_007_FirstInDecode";

    public static string GetOption() => Answer("A");
    /// <summary>The player began with Decode, not with the museum.</summary>
    public static bool FromDecodeStart { get => IsFirstInDecode(); set => Store.SetInt(FirstInDecode, value ? 1 : 0); }
    public static bool IsFirstInDecode() => FirstIn(FirstInDecode);
    public static int GetDecodeUnlockCondition() => Answer(0);
    public static int GetMuseumUnlockCondition() => Answer(1);
    public static int GetFindHideUnlockCondition() => Answer(0);
    public static int GetFindObjUnlockCondition() => Answer(0);
    public static int GetDifferentUnlockCondition() => Answer(0);
    public static int GetPvPUnlockCondition() => Answer(0);

    internal static bool FirstIn(string key)
    {
        if (!Store.Has(key)) Store.SetInt(key, 1);
        return Store.GetInt(key) is 1;
    }

    public override void OnConfirmed()
    {
        if (ABTestManager.GetOption(Key) is not ("A" or "C")) return;
        FromDecodeStart = true;
        GameCenterController.I.needRecheck = true;
        UnlockModeUtils.CheckAllGameModeUnlockState(null, false, null);
        if (ABTestManager.GetOption(Key) is "C") CloseTutorial();
    }
}

public sealed class ABTest_008() : ABTestCell<ABTest_008>("5_history_review_20210618", 2, "B")
{
    public static bool ContainFindHideChapter() => Answer(true);
    public static bool ContainVedioWeekCard() => Answer(true);
    public static bool ContainLimitTimeAD() => Answer(true);
    public static bool ContainTutorial() => Answer(true);
    public static bool ContainUnlockDecode() => Answer(true);

    public override void OnConfirmed()
    {
        if (ContainTutorial()) CloseTutorial();
    }
}

public sealed class ABTest_009() : ABTestCell<ABTest_009>("1_Turntable_20210707", 5, "D")
{
    public static bool ContainTurnTable() => Answer(true);
    public static string GetTurnTableParamKey() => Answer("TurnTable_OnlinePara");
    public static bool ContainTakeoutAD() => Answer(false);
    public static bool ContainGlassPackage() => Answer(false);
}

public sealed class ABTest_010() : ABTestCell<ABTest_010>(Key, 5, "D")
{
    const string Key = "2_Beginners_guide_20210806";

    public static int GetOptionType() => Answer(1);
    public static bool ContainNewTutorial() => Answer(false);
    public static bool ContainThirdLevelTutorial() => Answer(false);
    public static string GetDecodeConfigPath() => Answer(SystemDefine.Path_LocalDecodeConfig);

    public override void OnConfirmed()
    {
        if (ABTestManager.GetOption(Key) is not "A") ConfigurationManager.I.ReadDecodeConfig();
    }
}

public sealed class ABTest_011() : ABTestCell<ABTest_011>(Key, 5, "E")
{
    const string Key = "2_3_Beginners_guide_2_20210813";

    public static int GetOptionType() => Answer(2);
    public static bool ContainNewTutorial() => Answer(true);
    public static string GetDecodeConfigPath() => Answer("Configs/WebDecodeConfig_V_Inland");

    public override void OnConfirmed()
    {
        if (ABTestManager.GetOption(Key) is not "A") ConfigurationManager.I.ReadDecodeConfig();
    }
}

public sealed class ABTest_012() : ABTestCell<ABTest_012>(Key, 5, "C")
{
    const string Key = "2_3_optimize_1_20210823";

    public static bool ContainDecodeThirdChUnlcok_1() => Answer(false);
    public static bool ContainDecodeThirdChUnlcok_2() => Answer(false);
    public static bool ContainDecodeThirdChUnlcok_3() => Answer(true);
    public static bool ContainOptimizedNoAds() => Answer(true);
    public static bool ContainOptimizedNoAds2() => Answer(false);
    public static string GetTargetDecodeConfig() => Answer("Configs/WebDecodeConfig_V_012_D");

    public override void OnConfirmed()
    {
        if (ABTestManager.GetOption(Key) is not "A") ConfigurationManager.I.ReadDecodeConfig();
    }
}

public sealed class ABTest_013() : ABTestCell<ABTest_013>("2_5_marlo_1_20210830", 3, "C")
{
    public static bool ContainPassLevelPackage() => Answer(true);
    public static bool ContainMarloMode() => Answer(true);
}

public sealed class ABTest_014() : ABTestCell<ABTest_014>("2_6_gallery_1_20211019", 5, "F")
{
    static readonly MuseumLevels levels = new([(3, 15, 23), (4, 24, 29), (5, 30, 35), (6, 36, 40)], FirstTask: 10, FirstLevel: 15, Count: 26);

    public static bool ContainNeedDecodeConfig() => Answer(false);
    public static bool ContainLimitTimeLevelUnlockByMuseum() => Answer(false);
    public static bool ContainDecodeLevelUnlockByMuseumFloor() => Answer(false);
    public static bool ContainDecodeLevelUnlockByMuseumTask() => Answer(false);
    public static bool ContainUnlockMuseumCondition() => Answer(false);
    public static bool ContainMuseumUnlockGuide() => Answer(false);
    public static bool ContainMuseumTask() => Answer(false);
    public static bool ContainPetFunction() => Answer(false);
    public static string GetDecodeConfigPath() => Answer("Configs/WebDecodeConfig_V_Inland");
    public static string GetMuseumTaskConfigName() => Answer("MuseumTaskDataConfig_B");
    public static int GetUnlockLimitTimeLevelCondition() => Answer(2);
    public static int GetUnlockMuseumConditoin() => Answer(3);
    public static int[]? GetUnlockDecodeLevelList(int floor) => levels.OfFloor(floor);
    public static int GetUnlockFloorID(int level) => levels.FloorOf(level);
    public static int GetLevelIDByMissionIndex(int missionIndex) => levels.OfTask(missionIndex + 1);
    public static int GetMissionIndexByLevelID(int level) => levels.TaskOf(level);

    public override void OnConfirmed()
    {
        ConfigurationManager.I.ReadDecodeConfig();
        ConfigurationManager.I.ReadMuseumTaskConfig();
        ConfigurationManager.I.ReadAndWriteMuseumTaskSaveInfo();
    }
}

public sealed class ABTest_015() : ABTestCell<ABTest_015>("2_7_Jigsaw_1_20210929", 6, "D")
{
    public static float GetLightCoverTransparence() => Answer(0.4f);
    public static bool ContainClassPuzzleMode2() => Answer(true);
    public static bool ContainHalloween() => Answer(true);
    public static string GetDecodeConfig() => Answer("Configs/WebDecodeConfig_V_Inland");

    public override void OnConfirmed() => ConfigurationManager.I.ReadDecodeConfig();
}

public sealed class ABTest_016() : ABTestCell<ABTest_016>(Key, 5, "D")
{
    const string Key = "3_1_Relaxlevel_1_20211104";

    public static bool IsAOption() => ABTestManager.GetOption(Key) is "A";
    public static bool ContainClassPuzzleMode2() => Answer(false);
    public static bool ContainDecodeTipsOps() => Answer(true);
    public static string GetDecodeConfigPath() => Answer("Configs/WebDecodeConfig_V_Inland");

    public override void OnConfirmed() => ConfigurationManager.I.ReadDecodeConfig();
}

public sealed class ABTest_017() : ABTestCell<ABTest_017>("3_2_marlo_2_20211109", 2, "B")
{
    public static bool ContainMarloMode() => Answer(true);
}

public sealed class ABTest_018() : ABTestCell<ABTest_018>("3_2_marlo_2_20211118", 5, "B")
{
    public static bool ContainChristmas() => Answer(true);
    public static int GetUnlockChristmasCondition() => Answer(4);
    public static bool ContainGameEndTutorial() => Answer(false);
    public static bool ContainGotoMenu() => Answer(false);
    public static bool ContainGotoNextUnpassLevel() => Answer(true);
}

public sealed class ABTest_019() : ABTestCell<ABTest_019>("3_4_gallery_2_20211218", 5, "E")
{
    static readonly MuseumLevels levels = new(
        [(3, 16, 23), (4, 24, 29), (5, 30, 35), (6, 36, 41), (7, 42, 47), (8, 48, 53), (9, 54, 59), (10, 60, 65)], FirstTask: 13, FirstLevel: 16, Count: 25);

    public static bool ContainNeedDecodeConfig() => Answer(true);
    public static bool ContainLimitTimeLevelUnlockByMuseum() => Answer(false);
    public static int GetUnlockLimitTimeLevelCondition() => Answer(2);
    public static bool ContainDecodeLevelUnlockByMuseumFloor() => Answer(true);
    public static bool ContainDecodeLevelUnlockByMuseumTask() => Answer(false);
    public static bool ContainUnlockMuseumCondition() => Answer(true);
    public static bool ContainMuseumPrompt() => Answer(true);
    public static int GetUnlockMuseumConditoin() => Answer(3);
    public static bool ContainMuseumUnlockGuide() => Answer(false);
    public static bool ContainMuseumTip() => Answer(true);
    public static bool ContainMuseumTask() => Answer(true);
    public static bool ContainPetFunction() => Answer(true);
    public static string GetDecodeConfigPath() => Answer("Configs/WebDecodeConfig_V_Inland");

    /// <summary>The Decode levels that a museum floor opens, or null.</summary>
    public static int[]? GetUnlockDecodeLevelList(int floor) => levels.OfFloor(floor);
    public static int GetUnlockFloorID(int level) => levels.FloorOf(level);
    /// <summary>The index counts from 0, the task's number that comes back from a level from 1.</summary>
    public static int GetLevelIDByMissionIndex(int missionIndex) => levels.OfTask(missionIndex + 1);
    public static int GetMissionIndexByLevelID(int level) => levels.TaskOf(level);

    public override void OnConfirmed() => ConfigurationManager.I.ReadDecodeConfig();
}

public sealed class ABTest_020() : ABTestCell<ABTest_020>("3_5_Fixgame_1_20211230", 2, "B")
{
    public static bool ContainFixGame() => Answer(false);
}

public sealed class ABTest_021() : ABTestCell<ABTest_021>("4_2_unlock_1_20220215", 6, "E")
{
    public static bool ContainFixGame() => Answer(false);
    public static bool ContainNewGuideWindow() => Answer(true);
    public static bool ContainFindHideGuide() => Answer(true);
    public static int GetUnlockMuseumCondition() => Answer(3);
    public static int GetUnlockMarloCondition() => Answer(5);
    public static bool ContainNewFestivalUnlock() => Answer(true);
    public static int GetUnlockFestivalContidion() => Answer(7);

    public override void OnConfirmed() => ConfigurationManager.I.ReadFestivalChapterConfig(true);
}

public sealed class ABTest_022() : ABTestCell<ABTest_022>("4_4_gallery_3_20220311", 5, "D")
{
    public static bool ContainNewPet() => Answer(false);
    public static bool ContainNewAvatar() => Answer(false);
    public static bool ContainNewMuseumTask() => Answer(false);
    public static bool ForbidHandbook() => Answer(false);

    /// <summary>Lets the second generation of staff and pets move in, with the tasks about them. To be said before there is a game: it makes room for their windows, and reads their tables.</summary>
    public static void MoveIn()
    {
        foreach (var question in (string[])[nameof(ContainNewPet), nameof(ContainNewAvatar), nameof(ContainNewMuseumTask)]) ABAnswers.Set(nameof(ABTest_022), question, true);
    }

    public override void OnConfirmed()
    {
        ConfigurationManager.I.ReadMuseumConfig();
        ConfigurationManager.I.ReadOrCreateMuseumInfo();
    }
}

public sealed class ABTest_023() : ABTestCell<ABTest_023>(Key, 2, "B")
{
    const string Key = "rate_20221118";

    public static bool ContainCommentBtn() => ABTestManager.GetOption(Key) is not "B";
}

/// <summary>Decode levels that the museum opens: a run of them by each floor, and one by every third task.</summary>
sealed record MuseumLevels((int Floor, int First, int Last)[] Floors, int FirstTask, int FirstLevel, int Count)
{
    const int TaskStep = 3;

    public int[]? OfFloor(int floor)
    {
        foreach (var run in Floors)
            if (run.Floor == floor) return [.. Enumerable.Range(run.First, run.Last - run.First + 1)];
        return null;
    }

    public int FloorOf(int level)
    {
        foreach (var run in Floors)
            if (level >= run.First && level <= run.Last) return run.Floor;
        return -1;
    }

    public int OfTask(int task)
    {
        var (index, rest) = Math.DivRem(task - FirstTask, TaskStep);
        return rest == 0 && index >= 0 && index < Count ? FirstLevel + index : -1;
    }

    public int TaskOf(int level) => level >= FirstLevel && level < FirstLevel + Count ? FirstTask + (level - FirstLevel) * TaskStep : -1;
}
