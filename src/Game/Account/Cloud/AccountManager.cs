using System.Text.Json;

namespace Peekarium;

/// <summary>The player's account at the host's login service, and his progress in the cloud. The host alone knows who somebody is.</summary>
public sealed partial class AccountManager() : Node("AccountManager"), IMessageCallback
{
    public const string AccountInfo_SaveKey = "Account_AccountInfo_SaveKey", OnlineSaveInfo_SaveKey = "Account_OnlineSaveInfo_SaveKey", SaveDataUpLoadTime_SaveKey = "SaveDataUpLoadTime_SaveKey";
    const int SecondsBetweenUploads = 600;

    /// <summary>The third kind of account. No window offers it.</summary>
    internal const string Apple = "Apple";

    Action<bool>? loginAction;
    Action<string?>? XTokenAction;
    int tempLoginType;

    public static AccountManager I => Stage.Now.One<AccountManager>();

    public void Initialize()
    {
        MessageFlow.Register(SystemDefine.Account_Login, this);
        MessageFlow.Register(SystemDefine.Account_GetXToken, this);
    }

    /// <param name="loginType">1 for a social account, 2 for a mail account, 3 for the device maker's.</param>
    public void Login(int loginType, Action<bool>? completeAction)
    {
        (loginAction, tempLoginType) = (completeAction, loginType);
        KelboAgent.SendMessage(SystemDefine.Account_Login, loginType);
    }

    /// <summary>Ends a login that waits as one that has failed.</summary>
    public static void SendBackMessage() => MessageFlow.SendMessage(SystemDefine.Account_Login, 0);

    /// <summary>A late answer reaches nobody.</summary>
    public void RemoveLoginCallBack() => loginAction = null;

    /// <summary>Asks for what opens the service. Of several who ask, the last hears it.</summary>
    void GetX_Token(Action<string?> completeAction)
    {
        XTokenAction = completeAction;
        KelboAgent.SendMessage(SystemDefine.Account_GetXToken, 0);
    }

    public void OnMessageReceived(Message message)
    {
        if (message.Key == SystemDefine.Account_GetXToken)
        {
            XTokenAction?.Invoke(message.State == 1 ? message.Text : null);
            return;
        }
        var account = message.State == 1 ? Json.Read(message.Text, ProgressJson.Of<AccountInfo>()) : null;
        var known = account is { UID.Length: > 0 };
        if (known)
        {
            account!.accountType = tempLoginType;
            SavePlayerAccountInfo(account);
        }
        loginAction?.Invoke(known);
    }

    void SavePlayerAccountInfo(AccountInfo opm)
    {
        if (GetSaveUID() != opm.UID) ForgetSave();
        Keep(AccountInfo_SaveKey, opm);
        if (opm.UserName.Length == 0) return;
        Saves.props.accountName = opm.UserName;
        Saves.WriteProps();
    }

    /// <summary>Nothing of one account may reach another.</summary>
    void ForgetSave()
    {
        StopCurrentHttpRequest();
        onlineSave = null;
        Store.Delete(OnlineSaveInfo_SaveKey);
    }

    /// <summary>Forgets the account on this device. The host is told by whoever calls it.</summary>
    public void Unbind()
    {
        ForgetSave();
        Store.Delete(AccountInfo_SaveKey);
        Store.SetInt(SystemDefine.PLAYER_HAVE_SAVE_FILE, 0);
    }

    public AccountInfo? GetAccountInfo() => Kept<AccountInfo>(AccountInfo_SaveKey);
    public bool IsLoggedIn() => Store.GetText(AccountInfo_SaveKey).Length > 0;
    public string? GetSaveUID() => GetAccountInfo()?.UID;
    public bool CanShowSaveFile() => Store.GetInt(SystemDefine.PLAYER_HAVE_SAVE_FILE) == 1 || !ABTestManager.I.HasTest();

    /// <summary>When the save in the cloud was made, by the player's clock.</summary>
    public DateTime GetUpdatedTime() => Slot is { } slot ? TimeUtility.FromMilliseconds(slot.updatedTime) : default;

    /// <summary>False for ten minutes after an upload.</summary>
    public static bool CheckCanUpLoad() =>
        TimeUtility.Left((PersistentDate.LoadDatetime(SaveDataUpLoadTime_SaveKey) - TimeUtility.Now).TotalSeconds + SecondsBetweenUploads, SecondsBetweenUploads) == 0;

    static ConfigurationManager Saves => ConfigurationManager.I;

    OnlineSaveInfo? Slot => Kept<OnlineSaveInfo>(OnlineSaveInfo_SaveKey);

    static T? Kept<T>(string key) where T : class => Json.Read(Store.GetText(key), ProgressJson.Of<T>());
    static void Keep<T>(string key, T record) => Store.SetText(key, Json.Write(record, ProgressJson.Of<T>()));

    /// <summary>The record, or null with the trouble in the log.</summary>
    static T? Parse<T>(string text, string trouble) where T : class
    {
        try { return JsonSerializer.Deserialize(text, ProgressJson.Of<T>()); }
        catch (JsonException e)
        {
            Stage.Now.Log(LogKind.Error, trouble + e.Message);
            return null;
        }
    }
}
