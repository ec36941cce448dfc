namespace Peekarium;

/// <summary>Leads to an open mode.</summary>
public sealed class UnlockModeContextData(ZQ_AREA_ID area_id, Action? gotoCallBack) : BaseWindowContextData
{
    public readonly ZQ_AREA_ID area_id = area_id;
    public readonly Action? gotoCallBack = gotoCallBack;
}

public sealed class UIUnlockModeWindow : ModeWindow
{
    readonly record struct Area(string Icon, string Guide, string? Name = null, int Panel = MenuPanel.Decode);

    UnlockModeContextData data = new(ZQ_AREA_ID.Non, null);

    public UIUnlockModeWindow()
    {
        Later.Clicked = LaterBtnOnClick;
        Go.Clicked = GotoBtnOnClick;
    }

    // The first texts stand as they are; the later ones are keys.
    static Area Of(ZQ_AREA_ID area) => area switch
    {
        ZQ_AREA_ID.Decode => new("tab-tap", "解密模块"),
        ZQ_AREA_ID.FindHide => new("tab-hidden", "找隐藏模块", Panel: MenuPanel.FindHide),
        ZQ_AREA_ID.FindObject => new("tab-objects", "寻物模块", Panel: MenuPanel.FindObj),
        ZQ_AREA_ID.FindDifferent => new("tab-differences", "找茬模块", Panel: MenuPanel.Different),
        ZQ_AREA_ID.FindCrazy => new("tab-endless", "无限找找找", Panel: MenuPanel.PvP),
        ZQ_AREA_ID.PVP => new("tab-duel", "对战找茬系列", Panel: MenuPanel.PvP),
        ZQ_AREA_ID.LimitTime => new("tab-stopwatch", "限时关卡"),
        ZQ_AREA_ID.Art => new("museum", Strings.ABTestUnlock_2, "artguide", MenuPanel.Museum),
        ZQ_AREA_ID.Marlo => new("tab-detective", Strings.Unlock_tips_10, "marloguide", MenuPanel.Marlo),
        ZQ_AREA_ID.Hallows_2021 => new("pumpkin", Strings.Unlock_tips_8, "festivalguide"),
        ZQ_AREA_ID.Christmas_2021 => new("tree", Strings.Unlock_tips_8, "festivalguide"),
        ZQ_AREA_ID.FixGame => new("tab-repair", Strings.FixGame_tips_2, Panel: MenuPanel.FixGame),
        _ => new("museum", "解密模块"),
    };

    public static int GetMode(int id) => Of((ZQ_AREA_ID)id).Panel;

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        if (contextData is UnlockModeContextData given) data = given;
        var area = Of(data.area_id);
        Icon.Sprite = Resources.Sprite(area.Icon);
        Guide.Text = I18n.GetTextOrNull(area.Guide) ?? area.Guide;
        if (area.Name is { } name) ZQReportHelper.WindowShowReport($"{name}_popup");
        base.ShowWindow(contextData);
    }

    void Report(string button)
    {
        if (data.area_id == ZQ_AREA_ID.Art) AdjustHelper.SendMuseumBtnDepthReport($"art_guide_{button}");
        if (Of(data.area_id).Name is { } name) ZQReportHelper.BtnClickReport($"{name}_{button}_button");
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
        data.gotoCallBack?.Invoke();
        Close();
    }

    void Arrive()
    {
        UIMenuWindow.I?.GotoTargetPanel(Of(data.area_id).Panel, true, false);
        // The festivals have a page of their own beside the riddles.
        if (data.area_id is ZQ_AREA_ID.Hallows_2021 or ZQ_AREA_ID.Christmas_2021) UIMenuWindow.I?.GetFestivalChapterEnterBtn().Click();
    }

    public override bool HoldsBack => true;
}
