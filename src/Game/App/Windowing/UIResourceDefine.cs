namespace Peekarium;

/// <summary>The names that windows have in the scene.</summary>
public static class UIResourceDefine
{
    const string Prefix = "WindowID_";

    static readonly Dictionary<WindowID, string> exceptions = new()
    {
        [WindowID_ClassicPuzzleGameMode] = "UIClassicPuzzleGameWindow",
        [WindowID_FixGameMode] = "UIFixGameWindow",
        [WindowID_Settting] = "UISettingWindow",
        [WindowID_Settting2] = "UISetting2Window",
        [WindowID_Shop_headline] = "UIShopWindow_headline",
        [WindowID_UnlockLevel_headline] = "UIUnlockLevelWindow_headline",
        [WindowID_Settting_headline] = "UISettingWindow_headline",
        [WindowID_MuseumOfflineProfitInfo] = "UIMuseumOfflineProfitWindow",
        [WindowID_MuseumFloorSupervisorWindow] = "UIFloorSupervisorWindow",
        [WindowID_UIMuseumHoboEventWindow] = "UIMuseumHoboEventWindow",
        [WindowID_Avatar2Window] = "UIAvatar2WIndow",
        [WindowID_LimitShellTimeMode] = "UILimitTimeShellModeWindow",
        [WindowID_PetEveryDayFeedWindow] = "UIEveryDayFeedWindow",
        [WindowID_PetSquareTipWindow] = "UISquareTip",
        [WindowID_PetSharpTipWindow] = "UIPetSharpTip",
        [WindowID_PetGetFeedItemWindow] = "UIGetFeedItemWindow",
        [WindowID_QuestionnaireInland] = "UIQuestoinnaireInlandWindow",
    };

    public static string WindowName(WindowID id)
    {
        if (exceptions.TryGetValue(id, out var name)) return name;
        name = "UI" + id.ToString()[Prefix.Length..];
        return name.EndsWith("Window", StringComparison.Ordinal) ? name : name + "Window";
    }

    public static WindowID? Named(string name)
    {
        foreach (var id in Enum.GetValues<WindowID>())
            if (id != WindowID_Invaild && WindowName(id) == name) return id;
        return null;
    }
}
