namespace Peekarium;

/// <summary>How far the player is in the cases. Passed cases and gifts go by places in the list, hints by the case's id.</summary>
public static class PrefsData
{
    const string DB_FLAG = "bk_vix_", KEY_CUR_LEVEL = "cur_level", KEY_TIP_LEVEL = "tip_level", KEY_SHOW_CLICK_GUIDE = "show_click_guide",
        KEY_GLOBAL_HEART = "global_heart", KEY_GLOBAL_HEART_LAST_TIME = "global_heart_last_time", KEY_RES_IS_PASS = "level_is_pass", KEY_RES_IS_GIFT = "level_is_gift";

    static string GetDstKey(string srcKey) => DB_FLAG + srcKey;
    static bool Is(string srcKey, bool otherwise = false) => Store.GetInt(GetDstKey(srcKey), otherwise ? 1 : 0) == 1;
    static void Set(string srcKey, bool on) => Store.SetInt(GetDstKey(srcKey), on ? 1 : 0);

    /// <summary>The furthest case that is open.</summary>
    public static int GetCurLevel() => Store.GetInt(GetDstKey(KEY_CUR_LEVEL));
    public static void UpCurLevel(int level) => Store.SetInt(GetDstKey(KEY_CUR_LEVEL), level);

    public static bool IsLevelPass(int level) => Is($"{KEY_RES_IS_PASS}_{level}");
    public static void UpLevelPass(int level, bool isPass) => Set($"{KEY_RES_IS_PASS}_{level}", isPass);

    /// <summary>Whether the gift for this case is still to be offered.</summary>
    public static bool IsLevelGift(int level) => !Is($"{KEY_RES_IS_GIFT}_{level}");
    public static void UpLevelGift(int level, bool isGet) => Set($"{KEY_RES_IS_GIFT}_{level}", isGet);

    /// <summary>Whether the hint of a question was bought.</summary>
    public static bool IsTipLevel(int resLevel, int childIndex) => Is($"{KEY_TIP_LEVEL}_{resLevel}_{childIndex}");
    public static void UpTipLevelState(int resLevel, int childIndex, bool isTip) => Set($"{KEY_TIP_LEVEL}_{resLevel}_{childIndex}", isTip);

    public static bool IsShowClickGuide() => Is(KEY_SHOW_CLICK_GUIDE, otherwise: true);
    public static void UpShowClickGuideState(bool isShow) => Set(KEY_SHOW_CLICK_GUIDE, isShow);

    public static int GetGlobalHeart() => Store.GetInt(GetDstKey(KEY_GLOBAL_HEART));

    /// <summary>Gives the hearts that there are then.</summary>
    public static int AddGlobalHeart(int addCount)
    {
        var hearts = (int)Math.Clamp((long)GetGlobalHeart() + addCount, 0, BuildConfig.LOVE_COUNT);
        Store.SetInt(GetDstKey(KEY_GLOBAL_HEART), hearts);
        return hearts;
    }

    /// <summary>Since when the next heart is on its way, in milliseconds. What is no number counts as never.</summary>
    public static long GetGlobalHeartLastTime() => PersistentDate.LoadTimestamp(GetDstKey(KEY_GLOBAL_HEART_LAST_TIME));
    public static void UpGlobalHeartLastTime(long time) => PersistentDate.SaveTimestamp(GetDstKey(KEY_GLOBAL_HEART_LAST_TIME), time);
}
