namespace Peekarium;

/// <summary>Opens the game's modes and the museum as the player passes levels. A mode closes again when too few passed levels count for it.</summary>
public static class UnlockModeUtils
{
    // Flags of a first visit.
    public const string FirstIntoDecodeMode = "FirstIntoDecodeMode";
    public const string FirstIntoFindHideMode = "FirstIntoFindHideMode";
    public const string FirstIntoFindObjMode = "FirstIntoFindObjMode";
    public const string FirstIntoDifferentMode = "FirstIntoDifferentMode";
    public const string FirstIntoPVPMode = "FirstIntoPVPMode";
    public const string FirstIntoMuseum = "FirstEnterMuseumFlag";
    /// <summary>1 once the way to the festival chapters is open.</summary>
    public const string ShowedFestivalChapterKey = "22_ShowedFestivalChapterKey";

    static ConfigurationManager Tables => ConfigurationManager.I;
    static Props Props => Tables.props;
    static bool Recheck => GameCenterController.I.needRecheck;

    /// <summary>True when something opened, or with a recheck is open.</summary>
    public static bool CheckAllGameModeUnlockState(Action? onCloseCallback, bool showTip, GameSuccessCallback? callback)
    {
        var museum = CheckMuseumUnlockState(onCloseCallback, showTip, callback);
        var decode = CheckDecodeModeUnlockState(null, showTip);
        var duel = CheckPVPModeUnlockState(null, showTip);
        var findHide = CheckFindHideModeUnlockState(null, showTip);
        var findObj = CheckFindOjbModeUnlockState(null, showTip);
        var different = CheckDifferentModeUnlockState(null, showTip);
        var marlo = CheckMarloModeUnlockState(onCloseCallback, showTip, callback);
        var festival = CheckFestivalChapterUnlockState(onCloseCallback, showTip, callback);
        GameCenterController.I.needRecheck = false;
        // The mode that the player began with is no news.
        return museum || duel || findObj || different || marlo || festival || (ABTest_007.FromDecodeStart ? findHide : decode);
    }

    public static bool CheckDecodeModeUnlockState(Action? onCloseCallback, bool showTip) =>
        Check(ZQ_AREA_ID.Decode, ABTest_007.GetDecodeUnlockCondition(), onCloseCallback, ref Props.unlockDecode, showTip);

    public static bool CheckFindHideModeUnlockState(Action? onCloseCallback, bool showTip) =>
        Check(ZQ_AREA_ID.FindHide, ABTest_007.GetFindHideUnlockCondition(), onCloseCallback, ref Props.unlockFindHide, showTip);

    public static bool CheckFindOjbModeUnlockState(Action? onCloseCallback, bool showTip) =>
        Check(ZQ_AREA_ID.FindObject, ABTest_007.GetFindObjUnlockCondition(), onCloseCallback, ref Props.unlockFindObj, showTip);

    public static bool CheckDifferentModeUnlockState(Action? onCloseCallback, bool showTip) =>
        Check(ZQ_AREA_ID.FindDifferent, ABTest_007.GetDifferentUnlockCondition(), onCloseCallback, ref Props.unlockDifferent, showTip);

    public static bool CheckPVPModeUnlockState(Action? onCloseCallback, bool showTip) =>
        Check(ZQ_AREA_ID.PVP, ABTest_007.GetPvPUnlockCondition(), onCloseCallback, ref Props.unlockPvP, showTip);

    /// <summary>How many riddles open the museum.</summary>
    public static int MuseumCondition => ABTest_021.ContainNewGuideWindow() ? ABTest_021.GetUnlockMuseumCondition() : ABTest_019.GetUnlockMuseumConditoin();

    public static bool CheckMuseumUnlockState(Action? onCloseCallback, bool showTip, GameSuccessCallback? callback)
    {
        if (!Props.unlockMuseum || Recheck)
        {
            var news = !Props.unlockMuseum;
            if (Set(ref Props.unlockMuseum, PassedDecodeLevels().Count(static passed => passed) >= MuseumCondition))
            {
                if (news && showTip && !ABTest_021.ContainNewGuideWindow()) ShowTip(MenuPanel.Museum, I18n.GetText(Strings.ABTestUnlock_2), onCloseCallback, callback);
                else if (news) Announce(ZQ_AREA_ID.Art, showTip, callback);
                RefreshMenu();
                return true;
            }
        }
        onCloseCallback?.Invoke();
        return false;
    }

    public static bool CheckMarloModeUnlockState(Action? onCloseCallback, bool showTip, GameSuccessCallback? callback)
    {
        if (!Check(ZQ_AREA_ID.Marlo, ABTest_021.GetUnlockMarloCondition(), onCloseCallback, ref Props.unlockMarlo, showTip: false)) return false;
        if (showTip) TellNews(callback);
        return true;
    }

    /// <summary>True once.</summary>
    public static bool CheckFestivalChapterUnlockState(Action? onCloseCallback, bool showTip, GameSuccessCallback? callback)
    {
        if (Store.GetInt(ShowedFestivalChapterKey) is 1) return false;
        if (Tables.GetMaxLevel_Decode(onlyUnlock: false) < ABTest_021.GetUnlockFestivalContidion()) return NotYet(onCloseCallback);
        Store.SetInt(ShowedFestivalChapterKey, 1);
        Announce(ZQ_AREA_ID.Christmas_2021, showTip, callback);
        return true;
    }

    static string Untold(ZQ_AREA_ID area) => $"Untold_{area}";

    static void Announce(ZQ_AREA_ID area, bool now, GameSuccessCallback? callback)
    {
        Flag.Set(Untold(area));
        if (now) TellNews(callback);
    }

    // What can open, in the order in which it is told. The festivals have a page of their own beside the riddles.
    static readonly (ZQ_AREA_ID Area, int Panel, string Guide)[] announced =
    [
        (ZQ_AREA_ID.Art, MenuPanel.Museum, Strings.ABTestUnlock_2),
        (ZQ_AREA_ID.Decode, MenuPanel.Decode, Strings.ABTestUnlock_1),
        (ZQ_AREA_ID.PVP, MenuPanel.PvP, Strings.ABTestUnlock_6),
        (ZQ_AREA_ID.FindHide, MenuPanel.FindHide, Strings.ABTestUnlock_3),
        (ZQ_AREA_ID.FindObject, MenuPanel.FindObj, Strings.ABTestUnlock_4),
        (ZQ_AREA_ID.FindDifferent, MenuPanel.Different, Strings.ABTestUnlock_5),
        (ZQ_AREA_ID.Marlo, MenuPanel.Marlo, ""),
        (ZQ_AREA_ID.Christmas_2021, 0, ""),
    ];

    public static bool HasNews => announced.Any(static one => Store.Has(Untold(one.Area)));

    /// <summary>Leads to what has opened, one thing at a time. What opens where nobody can be told waits for the next to ask, also beyond the end of the program.</summary>
    public static bool TellNews(GameSuccessCallback? callback)
    {
        if (UICenterMasterManager.I.IsShown(WindowID_UnlockModeWindow) || UICenterMasterManager.I.IsShown(WindowID_UnlockModeTipWindow)) return false;
        foreach (var (area, panel, guide) in announced)
        {
            if (!Store.Has(Untold(area))) continue;
            Know(area);
            if (guide != "" && (area is not ZQ_AREA_ID.Art || !ABTest_021.ContainNewGuideWindow())) ShowTip(panel, I18n.GetText(guide), null, callback);
            else UICenterMasterManager.I.ShowWindow(WindowID_UnlockModeWindow, new UnlockModeContextData(area, area is ZQ_AREA_ID.Art ? callback?.MuseumAction : callback?.MenuAction), unasked: true);
            return true;
        }
        return false;
    }

    /// <summary>The player has been told, or has found the way there himself.</summary>
    public static void Know(ZQ_AREA_ID area) => Store.Delete(Untold(area));

    /// <summary>The same for a page of the menu.</summary>
    public static void Know(int panel) => Know(Array.Find(announced, one => one.Panel == panel).Area);

    /// <summary>Sets a mode's flag by the levels that count, and tells of it.</summary>
    public static bool CheckUnlock(int condition, string guideStr, int mode, Action? onCloseCallback, ref bool unlockType, bool showTip)
    {
        var levels = CountedLevels();
        if (levels is [] && condition <= 0) return false;
        var known = unlockType;
        if (!Set(ref unlockType, levels.Count(static passed => passed) >= condition)) return false;
        // One that was open is told again only to those who began with the find modes.
        if (showTip && !(known && ABTest_007.FromDecodeStart)) ShowTip(mode, guideStr, onCloseCallback, null);
        return true;
    }

    /// <summary>How many more levels a mode needs; 0 or less when it has them.</summary>
    public static int UnlockModeNeedCondition(int condition) => condition - CountedLevels().Count(static passed => passed);

    static bool NotYet(Action? onCloseCallback)
    {
        onCloseCallback?.Invoke();
        return false;
    }

    static bool Check(ZQ_AREA_ID area, int condition, Action? onCloseCallback, ref bool flag, bool showTip)
    {
        var (_, panel, guide) = Array.Find(announced, one => one.Area == area);
        var news = !flag;
        if ((news || Recheck) && CheckUnlock(condition, showTip ? I18n.GetText(guide) : "", panel, onCloseCallback, ref flag, showTip))
        {
            // What is open from the start is no news.
            if (news && condition > 0 && !showTip) Flag.Set(Untold(area));
            RefreshMenu();
            return true;
        }
        onCloseCallback?.Invoke();
        return false;
    }

    static bool Set(ref bool flag, bool open)
    {
        if (flag == open) return open;
        flag = open;
        Tables.WriteProps();
        return open;
    }

    // Whether each of the levels that count is passed: those of the mode that the player began with.
    static List<bool> CountedLevels() => ABTest_007.FromDecodeStart ? PassedDecodeLevels() :
    [
        .. from chapter in Tables.findHideConfig
           where !chapter.adUnlock && !chapter.free
           from level in chapter.levels
           select Tables.GetWebLevelInfo_FindHideForName(level.assetName) is { passLevel: true },
    ];

    static List<bool> PassedDecodeLevels() => Tables.levelInfos_decode.infos.ConvertAll(static level => level.passLevel);

    static void RefreshMenu() => UIMenuWindow.I?.RefreshMenuBottomBtn();

    static void ShowTip(int mode, string guide, Action? onCloseCallback, GameSuccessCallback? callback) =>
        UICenterMasterManager.I.ShowWindow(WindowID_UnlockModeTipWindow, new UnlockModeTipContextData(mode, guide, onCloseCallback, callback), unasked: true);
}
