namespace Peekarium;

// Types of rooms that are not built yet, with the least that keeps their callers whole.

/// <summary>The coins that a museum begins with, and that older versions kept here.</summary>
public sealed class MuseumProfitSaveData
{
    public BigNum UserProfit = new(20);
}

public sealed class ProfitManager
{
    public static ProfitManager I => Stage.Now.One<ProfitManager>();
    public bool IsTutorial { get; set; }
    /// <summary>Gives back what the museum's scene has loaded.</summary>
    public void Unload() { }
    /// <summary>What all floors of the museum earn in that time.</summary>
    public BigNum AllFloorsProfitWithTime(int seconds) => default;
}

public static class Under18Helper
{
    public static List<int> GetDecodeBannedList() => OnlineParaManager.I.bannedList?.decode ?? [14];
    /// <summary>The level's number for the player; 0 for none.</summary>
    public static int GetShowIndex(string assetName) => OnlineParaManager.I.decodeIndexList.IndexOf(assetName.Head()) + 1;
    public static void SetDecodeIndexList(List<int> bannedList)
    {
        OnlineParaManager.I.InitDecodeIndexList();
        OnlineParaManager.I.SetDecodeIndesList(bannedList);
    }
    public static bool IsBanned(string assetName, List<int> bannedList) => bannedList.Exists(level => assetName.Head() == $"{level}");
    public static bool IsSameBannedList(BannedList local, BannedList online) => Same(local.decode, online.decode) && Same(local.marlo, online.marlo);
    static bool Same(List<int> local, List<int> online) => local.Count == online.Count && online.TrueForAll(local.Contains);
}

/// <summary>The page of pictures to mend.</summary>
public static class FixGameRect { public static readonly Vector2 CellSize = new(866, 582), Spacing = new(0, 140); }

public static class TaskHelper
{
    public enum TaskType { Main, Pet }
    /// <summary>A task of this kind is done and its reward not taken.</summary>
    public static bool HasFinishAndUnacquireTask(TaskType taskType, int type) => false;
    public static void ReadMainTaskConfig() { }
    public static void UpdateTaskProcess(int type, string value) { }
    public static bool CanEnterNextTaskGroup { get => true; set { } }
    public static void UpdateTaskProcess() { }
}

public static class FestivalHelper
{
    /// <summary>When the player first started a version with festivals.</summary>
    public const string UpdateTime = "App_UpdateTime_Christmas";
    public static bool CanEnterChristmas() => false;
    public static bool CanEnterFestivalChapter() => false;
    public static bool IsUpdatedBeforeChristmas() => PersistentDate.LoadDatetime(UpdateTime) < new DateTime(2021, 12, 5);
}

public static class RankHelper
{
    /// <summary>New robots for the leaderboard.</summary>
    public static void CreatNewRankInfos_Different()
    {
        var tables = ConfigurationManager.I;
        tables.SetRankInfos_Different(
        [
            .. from rule in tables.rankAIRule1_different
               from _ in Enumerable.Range(0, rule.robotNum)
               select new RankInfo { groupID = rule.id, headIndex = Stage.Now.Random.Next(22), name = tables.GetRandomName() },
        ]);
    }
    public static void Check_OpenGame() { }
}

public sealed class CallbackContextData(Action? callback_1 = null, Action? callback_2 = null, Action? closeCallback = null) : BaseWindowContextData
{
    public Action? callback_1 = callback_1;
    public Action? callback_2 = callback_2;
    public Action? closeCallback = closeCallback;
}

public sealed class GameTypeConfirmWindowContextData(int gameType) : BaseWindowContextData
{
    public int gameType = gameType;
}

public sealed class ADShortTermGoalWindowContextData(int type) : BaseWindowContextData
{
    public int type = type;
}

public sealed class FacebookWindowContextData(int type) : BaseWindowContextData
{
    public int type = type;
}

public sealed class PVPGameSuccessContextData(
    int starCount, int oldStarCount, CallbackContextData? callback, string? levelStr, string? packageStr, string? topButtonStr) : BaseWindowContextData
{
    public int oldStarCount = oldStarCount, starCount = starCount;
    public CallbackContextData? callback = callback;
    public string? levelStr = levelStr, packageStr = packageStr, topButtonStr = topButtonStr;
}

/// <summary>Between two stages of the endless mode.</summary>
public sealed class LevelIntervalContextData(Action? closeCallback, int nextCount, int bonusTime, int score) : BaseWindowContextData
{
    public Action? closeCallback = closeCallback;
    public int nextCount = nextCount, bonusTime = bonusTime, score = score;
}

partial class ConfigurationManager
{
    public void ReadMuseumConfig() { }
    public void ReadMuseumTaskConfig() { }
    public void ReadAndWriteMuseumTaskSaveInfo() { }
    public void ReadOrCreateMuseumInfo() { }
    public void CheckMuseumUnlockDecode() { }
    public bool HasMuseumAppearanceID(int id) => false;
    public MuseumProfitSaveData museumProfitSaveData { get; } = new();
    public PetMoodConfig GetPetMoodConfig() => new();
    public int GetPet2_UnlockPetNum() => 0;
}

public static class NotifyHelper
{
    public static void SendDefaultNotifyData() { }
    public static void SendNotifyData() { }
    public static Dictionary<string, LocalNotificationData> GetNotifyData() => [];
    public static void SetAllNotifyChanged() { }
}

public static class TaskTipManager
{
    public static bool CanPushMainTask { get => true; set { } }
    public static bool CanShowTip { get => true; set { } }
}

public sealed class LocalNotificationData
{
    public bool changed;
}

public sealed class PurchaseManager() : Node("PurchaseManager")
{
    public static PurchaseManager I => Stage.Now.One<PurchaseManager>();
    public void Initialize() { }
}

public sealed class AccountManager() : Node("AccountManager")
{
    public static AccountManager I => Stage.Now.One<AccountManager>();
    public bool LoggedIn => false;
    public void Initialize() { }
}

/// <summary>What teaches the museum.</summary>
public sealed class UIFloorTutorialFirstWindow() : Node("UIFloorTutorialFirstWindow");

public sealed class UIRemainTimeWindow() : Node("UIRemainTimeWindow")
{
    public void ShowWindow(int minutes) { }
}

public static class SalePackageHelper
{
    public static void CloseSale() => Store.Delete("sale_state");
    public static int GetBuyState() => 0;
}

public sealed class SalePackage(string name) : Node(name)
{
    public void Check(bool forceClose) => Active = false;
}

public sealed class UIShop2Window : UIWindowBase
{
    public void RefreshSalePackage() { }
}

public sealed class PetMoodConfig
{
    public int naturalReduce;
    public float onlineCD = 600;
    /// <summary>The seconds between two drops, and how much each takes.</summary>
    public int[] onlineReduce = [60, 1];
}

public static class PetMoodHelper
{
    public static DateTime GetLastReduceMoodTime() => TimeUtility.Now;
    public static void NaturalReduceMood(int hours) { }
    public static bool HaveEmptyMoodPet() => false;
    public static int PickOnePet2ToFastReduce(int before) => 0;
    public static PetItemModel? PickOnePetToFastReduce(PetItemModel? before) => null;
    public static void MinusPet2Mood(int petID, int points) { }
    public static void MinusPetMood(PetItemModel pet, int points) { }
}

/// <summary>A pet's mood has dropped; -1 stands for all pets.</summary>
public readonly record struct ReducePetMoodEvent(int Pet)
{
    public static void Trigger(int pet) => Stage.Now.Publish(new ReducePetMoodEvent(pet));
}

/// <summary>Cards for other games.</summary>
public sealed class BlockAdManager() : Node("BlockAdManager")
{
    public static BlockAdManager I => Stage.Now.One<BlockAdManager>();
    public void SetChannel(string channelName) { }
}

/// <summary>A card of the host's in a list of levels: it takes the place that its number names.</summary>
public sealed class ADItem(string name) : LevelCard(name)
{
    public int id;
    public string typeStr = "";
    public void SetInfo(int position, string? name, string? image) => (id, Text.Text) = (position, name ?? "");
}

public static class CheckInUtils
{
    public static bool CanCheckIn() => false;
    public static bool IsOverDue(string key) => TimeUtility.Now >= PersistentDate.LoadDatetime(key);
    public static void SetOverDue(string key, int days) => PersistentDate.SaveDatetime(key, TimeUtility.Now.AddDays(days));
    public static void SaveGetDailyBonusDay(string key) => PersistentDate.SaveDatetime(key);
    public static bool HasDailyBonus(string key) => TimeUtility.Now.Date > PersistentDate.LoadDatetime(key).Date;
    public static void AddInterstitialShowTime() => Store.SetInt("InterstitialShowTimeKey", Store.GetInt("InterstitialShowTimeKey") + 1);

    public static void ClearInterstitialShowTime()
    {
        Store.SetInt("InterstitialShowTimeKey", 0);
        Store.SetInt("TakeoutADWindowShownKey", 0);
        SaveGetDailyBonusDay("InterstitialDailyKey");
    }
}

public static class PVPFailHelper
{
    public static void ClearFailTime() => Store.Delete("pvpfail_different_date");
}

public sealed class CertificationContextData(Action? closeCallback) : BaseWindowContextData
{
    public Action? closeCallback = closeCallback;
}

public sealed class PurchaseWindowContextData(int type, Action? OnCloseCallback) : BaseWindowContextData
{
    public int type = type;
    public Action? OnCloseCallback = OnCloseCallback;
}

public static class Avatar2Helper
{
    public static void CheckAllAvatarState() { }
}

public static class ActionMessageBase
{
    /// <summary>A new script for the level whose name begins so, if it has one.</summary>
    public static DecodeLevelBase? GetDecodeLevelBaseWithName(string? name) => null;
}

public sealed class UIFixGameWindow : BaseGameWindow
{
    public override int GameType => 11;
    public override string AdjustLevelContext => "fixgame-0";
    public override string ModeName => "FixGame";
    protected override void RefreshPropsCount() { }
    protected override void RealEnterNextLevel() { }
    protected override void RealRestartLevel() { }
    public KWTrigger? GetTriggerScriptByID(int id) => null;
    public void ClickGoalItemHandle(KWTrigger trigger) { }
}

/// <summary>Slides into a level and offers props for a video.</summary>
public sealed class LimitTimeAD(string name) : Node(name)
{
    public static void SetPlayerPrefsFlag() => Store.SetInt("PlayerPrefsFlag_ADMaxlevelID", ConfigurationManager.I.GetPassedLevelCount());

    /// <summary>Time counts towards the next offer.</summary>
    public bool canCountDown => false;
    /// <summary>The last offer of a level was made.</summary>
    public bool showedHuawei => true;
    /// <summary>After how many seconds of the level the next offer is due.</summary>
    public float ADIntervalTime => 900;
    public void Init(int type, BaseGameWindow window) { }
    public int GetGlassNum(float second) => 0;
    public void AddShowTime(int count) { }
    public bool CanShow() => false;
    public void Show(string adjustContext, AdjustHelper.ADEvent_Old adEvent, Action? clickCallback, int rewardNum) { }
    public void ForceShowReward(int type) { }
    public void Hide() { }
}

/// <summary>Shows what the museum gains by a level. Until there is one, it has nothing to show.</summary>
public sealed class AcquireGalleryItem(string name) : Node(name)
{
    /// <summary>Queues a curio; false where there is none to gain.</summary>
    public bool ReadyShow(string head, int triggerId, int type, ShowingItem_Decode card, Action<bool> callback) => false;
    /// <summary>Shows the next curio of the queue.</summary>
    public bool Show() => false;
    /// <summary>Shows a painting, and calls back when it was seen.</summary>
    public void Show(string head, int id, int type, Action<bool>? callback) => callback?.Invoke(true);
    public void Clear() { }
}

// Entrances of the menu whose events are still to be built: they stay away.
public sealed class TurnTable_Menu(string name) : Node(name) { public void RefreshShow() => Active = false; }
public sealed class Questionnaire_Menu(string name) : Node(name) { public void RefreshShow() => Active = false; }
public sealed class IOSTestflight_Menu(string name) : Node(name) { public void RefreshShow() => Active = false; }

public static class TurnTableHelper
{
    public static bool TurnTableEventVaild() => false;
    public static void ChangeStarCount(int starCount, bool force) { }
}

/// <summary>What the player thinks of a tip.</summary>
public sealed class TipsFeedBackMsg
{
    public string gameMode = "", levelCode = "";
    public int position;
    public string tag = "", language = "";
}

public sealed class TipsFeedBackContextData(string tips, TipsFeedBackMsg msg, Action? submitCallback) : BaseWindowContextData
{
    public string tips = tips;
    public TipsFeedBackMsg msg = msg;
    public Action? submitCallback = submitCallback;
}

/// <summary>The scene of a find-the-objects level.</summary>
public sealed class FindObjConfig
{
    public string mainName = "";
}

/// <summary>A level picture and the parts that were cut out of it.</summary>
public sealed class LevelTextureConfig
{
    public int width, height;
    public List<ClipSiteInfo> part = [];
}

public sealed class ClipSiteInfo
{
    public string name = "";
    public int width, height, dx, dy;
}

/// <summary>The magnifier that lies over a level.</summary>
public sealed class GlassToolShowingItem() : Node("GlassToolShowingItem")
{
    public void Hide() => Destroy();
}

/// <summary>Asks for a rating.</summary>
public sealed class UICommentViceWindow2() : Node("UICommentViceWindow2")
{
    public void ShowWindow(PauseContextData contextData)
    {
        Destroy();
        contextData.closeCallback?.Invoke();
    }
}

/// <summary>Told whether the video was watched.</summary>
public sealed class PackageContextData(string? levelStr, string? AdjustStr, Action<bool>? closeCallback, string? titleText, int GameType, ZQ_AREA_ID area_id) : BaseWindowContextData
{
    public string? levelStr = levelStr, AdjustStr = AdjustStr, titleText = titleText;
    public Action<bool>? closeCallback = closeCallback;
    public int GameType = GameType;
    public ZQ_AREA_ID area_id = area_id;
}

/// <summary>Stands for a window that whoever opens it waits for: it leads on at once.</summary>
public sealed class LaterWindow : UIWindowBase
{
    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        base.ShowWindow(contextData);
        After(0, () =>
        {
            Close();
            if (contextData is PackageContextData package) package.closeCallback?.Invoke(false);
            else GameUtility.ShowTooltip(I18n.GetText(Strings.StayTuned));
        });
    }
}

static partial class Windows
{
    public static void Later(WindowTable table)
    {
        table.Stand(WindowID_FourthMode, () => new LaterWindow());
        table.Stand(WindowID_Package, () => new LaterWindow());
    }
}
