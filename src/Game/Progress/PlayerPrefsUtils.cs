/*
 * Passes reads, writes, deletion and saving straight on to Store, so a value written here and one
 * written through Store are the same entry under the same key. It keeps no state; only the
 * defaults of reads, 0 or empty text, are its own.
 */
namespace Peekarium;

/// <summary>The key-value store by its older names, with the keys of the turntable and of a few host switches.</summary>
public static class PlayerPrefsUtils
{
    /// <summary>
    /// These texts are keys in saved data, spelling included: a changed one leaves the stored value
    /// behind.
    /// </summary>
    public const string TURN_TABLE_START_DAY = "Turn_Table_Start_Day";
    public const string TURN_TABLE_END_DAY = "Turn_Table_End_Day";
    public const string TURN_TABLE_STAR_COUNT = "Turn_Table_Star_Count";
    public const string TURN_TABLE_TURN_COUNT = "Turn_Table_Turn_Count";
    public const string TURN_TABLE_CONFIG = "Turn_Table_Config";
    public const string COMMUNITY_WECHET_SHOW = "Community_Wechet_Show";
    public const string HIDE_MORE_GAME = "Hide_More_Game";
    public const string HIDE_TIMEOUT_CERTIFICATIONBTN = "Hide_Timeout_CertificationBtn";
    public const string HIDE_CERTIFICATION_CLOSEBTN = "Hide_Certification_CloseBtn";
    public const string MUSEUM_TIME_SAVE_KEY = "Museum_Time_Save_Key";

    public static void SetInt(string key, int data) => Store.SetInt(key, data);
    public static void SetFloat(string key, float data) => Store.SetFloat(key, data);
    public static void SetString(string key, string data) => Store.SetText(key, data);
    public static int GetInt(string key, int defaultValue = 0) => Store.GetInt(key, defaultValue);
    public static float GetFloat(string key, float defaultValue = 0) => Store.GetFloat(key, defaultValue);
    public static string GetString(string key, string defaultValue = "") => Store.GetText(key, defaultValue);
    public static bool HasKey(string key) => Store.Has(key);
    public static void DeleteKey(string key) => Store.Delete(key);
    /// <summary>
    /// Clears the whole store, which also holds the counters of PlayerDataHelper and the prop
    /// counts of PropsHelper.
    /// </summary>
    public static void DeleteAll() => Store.DeleteAll();
    public static void Save() => Store.Commit();
}
