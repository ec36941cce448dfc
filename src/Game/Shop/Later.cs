namespace Peekarium;

// Types of this room that are still to be built, with the least that keeps their callers whole.

public sealed class ADShortTermGoalWindowContextData(int type) : BaseWindowContextData
{
    public int type = type;
}

public sealed class PurchaseManager() : Node("PurchaseManager")
{
    public static PurchaseManager I => Stage.Now.One<PurchaseManager>();
    public void Initialize() { }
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

public sealed class PurchaseWindowContextData(int type, Action? OnCloseCallback) : BaseWindowContextData
{
    public int type = type;
    public Action? OnCloseCallback = OnCloseCallback;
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
    public int GetScannerNum(float second) => 0;
    public void AddShowTime(int count) { }
    public bool CanShow() => false;
    public void Show(string adjustContext, AdjustHelper.ADEvent_Old adEvent, Action? clickCallback, int rewardNum) { }
    public void ForceShowReward(int type) { }
    public void Hide() { }
}

/// <summary>Told whether the video was watched.</summary>
public sealed class PackageContextData(string? levelStr, string? AdjustStr, Action<bool>? closeCallback, string? titleText, int GameType, ZQ_AREA_ID area_id) : BaseWindowContextData
{
    public string? levelStr = levelStr, AdjustStr = AdjustStr, titleText = titleText;
    public Action<bool>? closeCallback = closeCallback;
    public int GameType = GameType;
    public ZQ_AREA_ID area_id = area_id;
}

public sealed class TakeoutADWContextData(Action? closeAction, Action? purchaseAction, float bannerHeight) : BaseWindowContextData
{
    public Action? closeAction = closeAction, purchaseAction = purchaseAction;
    public float bannerHeight = bannerHeight;
}
