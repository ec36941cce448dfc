/*
 * Reports named events by handing them to AdjustHelper.SendEvent under the key
 * SystemDefine.FireBaseTapper, then writes a debug line. The FirebaseReport overloads differ in
 * what goes along: nothing, one pair, or two arrays matched by position. The more specific helpers
 * end in the overload with arrays.
 */
namespace Peekarium;

/// <summary>Named events for the host's analytics.</summary>
public static class FirebaseTapper
{
    public const string TakeOutADTapperID = "app_adfree";
    public const string Decode_1 = "find_01";
    public const string Decode_5 = "find_05";
    public const string Decode_10 = "find_10";
    public const string Decode_15 = "find_15";
    public const string FindHide_1 = "hidden_01";
    public const string FindHide_5 = "hidden_05";
    public const string FindHide_10 = "hidden_10";
    public const string SETTING_COMMUNITY = "community_conversion";
    public const string COMMUNITY_FACEBOOK = "facebook";
    public const string COMMUNITY_COMMUNITY = "community";
    public const string COMMUNITY_QQ = "qq";
    public const string COMMUNITY_WECHAT = "wechat";

    public static void FirebaseReport(string name)
    {
        Send(name, null);
        Debuger.Log($"Kelbo:Firebase打点：@event:{name}");
    }

    public static void FirebaseReport(string name, string? key, string? data)
    {
        // A dictionary throws on a null key, so it is replaced first. Null data may stay, as the
        // values are nullable.
        key ??= "";
        Send(name, new() { [key] = data });
        Debuger.Log($"Kelbo:Firebase打点：@event:{name}  key:{key}  data:{data}");
    }

    public static void FirebaseReport(string name, string[] keys, string[] values)
    {
        // Zip stops at the shorter array: three keys with two values send two pairs. A key that
        // occurs twice makes ToDictionary throw, and nothing is sent.
        var text = Send(name, keys.Zip(values).ToDictionary(static pair => pair.First, static pair => (string?)pair.Second));
        Debuger.Log($"Kelbo:Firebase打点：@event:{name}  msg:{text}");
    }

    public static void FireBaseReport(string name, string result, string button) => FirebaseReport(name, ["result", "button"], [result, button]);
    /// <summary>
    /// Both numbers travel as texts: result 1 and button 2 become "1" and "2".
    /// </summary>
    public static void SendTakeoutADBtnTapper(TakeoutADBtnTapper tapper) => FireBaseReport(TakeOutADTapperID, $"{tapper.result}", $"{tapper.button}");

    static string Send(string name, Dictionary<string, string?>? data) => AdjustHelper.SendEvent(SystemDefine.FireBaseTapper, 0, name, data);
}

/// <summary>A press of a button that offers to remove the ads.</summary>
public sealed class TakeoutADBtnTapper
{
    public int result;
    public int button;
}
