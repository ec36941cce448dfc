namespace Peekarium;

// Types of this room that are still to be built, with the least that keeps their callers whole.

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

public sealed class FacebookWindowContextData(int type) : BaseWindowContextData
{
    public int type = type;
}

public static class NotifyHelper
{
    public static void SendDefaultNotifyData() { }
    public static void SendNotifyData() { }
    public static Dictionary<string, LocalNotificationData> GetNotifyData() => [];
    public static void SetAllNotifyChanged() { }
    public static void SetNotifyData(string eventID, bool valid, int endSeconds, int[]? subData = null) { }
}

public sealed class LocalNotificationData
{
    public bool changed;
}

public sealed class UIRemainTimeWindow() : Node("UIRemainTimeWindow")
{
    public void ShowWindow(int minutes) { }
}

public sealed class CertificationContextData(Action? closeCallback) : BaseWindowContextData
{
    public Action? closeCallback = closeCallback;
}

public sealed class Questionnaire_Menu(string name) : Node(name) { public void RefreshShow() => Active = false; }

public sealed class IOSTestflight_Menu(string name) : Node(name) { public void RefreshShow() => Active = false; }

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

/// <summary>Asks for a rating.</summary>
public sealed class UICommentViceWindow2() : Node("UICommentViceWindow2")
{
    public void ShowWindow(PauseContextData contextData)
    {
        Destroy();
        contextData.closeCallback?.Invoke();
    }
}
