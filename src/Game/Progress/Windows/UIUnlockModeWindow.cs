namespace Peekarium;

/// <summary>Leads to an open mode.</summary>
public sealed record UnlockModeContextData(ZQ_AREA_ID area_id, Action? gotoCallBack) : BaseWindowContextData;

public sealed class UIUnlockModeWindow : ModeWindow<UnlockModeContextData>
{
    readonly record struct Area(ZQ_AREA_ID Id, string Icon, string Guide, string? Name = null, int Panel = MenuPanel.Decode);

    // The first texts stand as they are; the later ones are keys.
    static readonly Area[] areas =
    [
        new(ZQ_AREA_ID.Decode, "tab-tap", "解密模块"),
        new(ZQ_AREA_ID.FindHide, "tab-hidden", "找隐藏模块", Panel: MenuPanel.FindHide),
        new(ZQ_AREA_ID.FindObject, "tab-objects", "寻物模块", Panel: MenuPanel.FindObj),
        new(ZQ_AREA_ID.FindDifferent, "tab-differences", "找茬模块", Panel: MenuPanel.Different),
        new(ZQ_AREA_ID.PVP, "tab-duel", "对战找茬系列", Panel: MenuPanel.PvP),
        new(ZQ_AREA_ID.FindCrazy, "tab-endless", "无限找找找", Panel: MenuPanel.PvP),
        new(ZQ_AREA_ID.LimitTime, "tab-stopwatch", "限时关卡"),
        new(ZQ_AREA_ID.Art, "museum", Strings.ABTestUnlock_2, "artguide", MenuPanel.Museum),
        new(ZQ_AREA_ID.Marlo, "tab-detective", Strings.Unlock_tips_10, "marloguide", MenuPanel.Marlo),
        new(ZQ_AREA_ID.Hallows_2021, "pumpkin", Strings.Unlock_tips_8, "festivalguide"),
        new(ZQ_AREA_ID.Christmas_2021, "tree", Strings.Unlock_tips_8, "festivalguide"),
        new(ZQ_AREA_ID.FixGame, "tab-repair", Strings.FixGame_tips_2, Panel: MenuPanel.FixGame),
    ];

    public UIUnlockModeWindow()
    {
        Later.Clicked = LaterBtnOnClick;
        Go.Clicked = GotoBtnOnClick;
    }

    static Area Of(ZQ_AREA_ID area) => areas.FirstOrDefault(one => one.Id == area, new(area, "museum", "解密模块"));

    /// <summary>A page of the menu by its picture: that of the first area that it has.</summary>
    internal static string IconOf(int panel) => Array.Find(areas, one => one.Panel == panel).Icon ?? "star";

    public static int GetMode(int id) => Of((ZQ_AREA_ID)id).Panel;

    protected override void Take(UnlockModeContextData given)
    {
        var area = Of(given.area_id);
        Icon.Sprite = Resources.Sprite(area.Icon);
        Guide.Text = I18n.GetTextOrNull(area.Guide) ?? area.Guide;
        if (area.Name is { } name) ZQReportHelper.WindowShowReport($"{name}_popup");
    }

    void Report(string button)
    {
        if (Given.area_id == ZQ_AREA_ID.Art) AdjustHelper.SendMuseumBtnDepthReport($"art_guide_{button}");
        if (Of(Given.area_id).Name is { } name) ZQReportHelper.BtnClickReport($"{name}_{button}_button");
    }

    void LaterBtnOnClick()
    {
        Report("later");
        Close();
    }

    void GotoBtnOnClick()
    {
        Report("go");
        if (GameCenterController.I.InGameWindow is not { } play)
        {
            Close(Arrive);
            return;
        }
        play.returnAddAction = Arrive;
        Given.gotoCallBack?.Invoke();
        Close();
    }

    void Arrive()
    {
        // A festival's levels lead back to their list.
        if (UIMenuWindow.I is not { ActiveInTree: true }) GameCenterController.I.ReturnToMenuWindow();
        UIMenuWindow.I?.GotoTargetPanel(Of(Given.area_id).Panel, true, false);
        // The festivals have a page of their own beside the riddles.
        if (Given.area_id is ZQ_AREA_ID.Hallows_2021 or ZQ_AREA_ID.Christmas_2021) UIMenuWindow.I?.GetFestivalChapterEnterBtn().Click();
    }

    public override bool HoldsBack => true;
}
