namespace Peekarium;

/// <summary>
/// Notices for times when the game is shut. The host plans and shows them; the game says which, and remembers what it has said.
/// </summary>
public static class NotifyHelper
{
    const string NotifyDataSaveKey = "NotifyDataSaveKey";
    static readonly int[] dailyHours = [6, 21];

    static Dictionary<string, LocalNotificationData> Registry => GameCenterController.I.notifyDic;

    public static Dictionary<string, LocalNotificationData> GetNotifyData() => Json.Read(Store.GetText(NotifyDataSaveKey), ProgressJson.Of<Dictionary<string, LocalNotificationData>>()) ?? [];

    static void SaveNotifyData(Dictionary<string, LocalNotificationData> registry) =>
        Store.SetText(NotifyDataSaveKey, Json.Write(registry, ProgressJson.Of<Dictionary<string, LocalNotificationData>>()));

    /// <param name="eventID">What the notice is about; a later one takes its place.</param>
    /// <param name="vaild">Off, it is called back.</param>
    /// <param name="endSeconds">In how many seconds it is due.</param>
    /// <param name="subData">Numbers for its text.</param>
    public static void SetNotifyData(string eventID, bool vaild, long endSeconds, int[]? subData = null)
    {
        if (endSeconds > 0) endSeconds = TimeUtility.GetTarTimestamp(endSeconds);
        if (Registry.TryGetValue(eventID, out var known)) known.ChangeData(vaild, endSeconds, subData);
        else Registry[eventID] = known = new(eventID, vaild, endSeconds, subData);
        SaveNotifyData(Registry);
        Debuger.Log($"Kelbo:NotifyHelper:{known}");
    }

    /// <summary>The publisher can switch off each kind.</summary>
    public static bool IsNotifyVaild(string eventID) => OnlineParaManager.I.notifyParam.Find(rule => rule.eventID == eventID)?.vaild ?? true;

    /// <summary>After a change of the language all are told anew.</summary>
    public static void SetAllNotifyChanged()
    {
        foreach (var notice in Registry.Values) notice.changed = true;
        SaveNotifyData(Registry);
    }

    /// <summary>What reminds of the game on every day.</summary>
    public static void SendDefaultNotifyData()
    {
        string[] riddles = [Strings.Message_push_1_1, Strings.Message_push_1_2];
        Send(new("1_1", IsNotifyVaild("1_1"), 0, I18n.GetText(riddles[Stage.Now.Random.Next(riddles.Length)]), dailyHours));
        Send(new("3_1", IsNotifyVaild("3_1"), 0, I18n.GetText(Strings.Message_push_3_1), null));
    }

    /// <summary>Tells the host what it doesn't know yet.</summary>
    public static void SendNotifyData()
    {
        SendDefaultNotifyData();
        if (Registry.Count == 0) return;
        foreach (var notice in Registry.Values)
        {
            if (notice.vaild && !IsNotifyVaild(notice.eventID)) (notice.vaild, notice.changed) = (false, true);
            if (notice.vaild && notice.endSeconds <= TimeUtility.GetCurrentTimestamp()) notice.ChangeData(false, 0, null);
            if (!notice.changed) continue;
            Send(new(notice.eventID, notice.vaild, notice.endSeconds, notice.vaild ? Describe(notice) : "", null));
            notice.changed = false;
        }
        SaveNotifyData(Registry);
    }

    static string Describe(LocalNotificationData notice) => notice.eventID switch
    {
        "2_3" => I18n.GetText(Strings.Message_push_2_3),
        "2_4" => I18n.GetText(Strings.Message_push_2_4),
        "2_5" when notice.subData is [var floor, ..] => I18n.GetFormattedText(Strings.Message_push_2_5, floor),
        _ => "",
    };

    static void Send(NotificationData notice)
    {
        KelboAgent.CallNative(SystemDefine.SendNotifyData, notice);
        Debuger.Log($"Kelbo:NotifyHelper:{notice}");
    }
}

/// <summary>A notice as the host gets it: due at this Unix second, or called back.</summary>
public sealed class NotificationData(string? eventID, bool vaild, long endSeconds, string? des, int[]? subInfos) : INativeData
{
    public NotificationData() : this(null, false, 0, null, null) { }

    public string? eventID = eventID;
    public bool vaild = vaild;
    public long endSeconds = endSeconds;
    public string? des = des;
    public int[]? subInfos = subInfos;

    public void Writer(NativeDataWriter writer)
    {
        writer.WriteString(eventID);
        writer.Write(vaild);
        writer.Write(endSeconds);
        writer.WriteString(des);
        writer.WriteIntArray(subInfos);
    }

    public void Reader(NativeDataReader reader) =>
        (eventID, vaild, endSeconds, des, subInfos) = (reader.ReadString(), reader.ReadBoolean(), reader.ReadLong(), reader.ReadString(), reader.ReadIntArray());

    public override string ToString() => $"eventID:{eventID} vaild:{vaild} endSeconds:{endSeconds} des:{des} subInfos:{string.Join(',', subInfos ?? [])}";
}

/// <summary>A notice as the game remembers it.</summary>
public sealed class LocalNotificationData
{
    public string eventID = "";
    public bool vaild;
    public long endSeconds;
    public int[]? subData;
    /// <summary>The host doesn't know it yet.</summary>
    public bool changed;

    public LocalNotificationData() { }
    public LocalNotificationData(string eventID, bool vaild, long endSeconds, int[]? subData) =>
        (this.eventID, this.vaild, this.endSeconds, this.subData, changed) = (eventID, vaild, endSeconds, subData, true);

    public void ChangeData(bool vaild, long endSeconds, int[]? subData)
    {
        changed |= vaild != this.vaild || endSeconds != this.endSeconds || subData != this.subData;
        (this.vaild, this.endSeconds, this.subData) = (vaild, endSeconds, subData);
    }

    public override string ToString() => $"eventID:{eventID} vaild:{vaild} endSeconds:{endSeconds} subData:{string.Join(',', subData ?? [])}";
}
