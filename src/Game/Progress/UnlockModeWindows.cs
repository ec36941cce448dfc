namespace Peekarium;

/// <summary>A new mode is open: says so and leads there. It grows out of the middle.</summary>
public abstract class ModeWindow : PopupWindow
{
    protected override Node Container { get; }

    protected ModeWindow()
    {
        sortID += 999;
        PageType = 3;
        Mask.Tint = Label.Ink.Fade(0.8f);
        Mask.Add(new Rays("rays", Palette.Yellow));
        Children =
        [
            Container = new PopupFrame("Container", 900, 860)
            {
                Children =
                [
                    new Title("title", Strings.Unlock_tips_13, 780),
                    Icon = new Image("icon") { Size = new(330), Y = 158, Hits = false },
                    Guide = new Label("Text") { FontSize = 50, SmallestSize = 30, Size = new(770, 190), Y = -112 },
                    Later = new BlueButton("later", Strings.Museum_tip_cancel) { AnchoredPosition = new(-204, -298) },
                    Go = new GreenButton("go", Strings.Goto) { AnchoredPosition = new(204, -298) },
                ],
            },
        ];
    }

    protected Image Icon { get; }
    protected Label Guide { get; }
    protected PushButton Later { get; }
    protected PushButton Go { get; }

    public override void EnterAnimation(Action? onComplete)
    {
        Shade(1, 0.3f);
        Container.Scale = new(0, 0, 1);
        Container.ScaleTo(1, 1).Ease(Curves.WindowEnterCurve).Then(() => onComplete?.Invoke());
    }
}

public sealed class UIUnlockModeTipWindow : ModeWindow
{
    UnlockModeTipContextData data = new(0, "", null, null);
    readonly Image hand;

    public UIUnlockModeTipWindow()
    {
        windowData.navigationMode = UIWindowNavigationMode.IgnoreNavigation;
        Later.Clicked = OnCloseButtonClick;
        Go.Clicked = OnGotoButtonClick;
        hand = Container.Add(new Image("hand", "hand") { Size = new(150), AnchoredPosition = new(260, -380), Hits = false, Active = false });
    }

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        if (contextData is UnlockModeTipContextData given) data = given;
        Guide.Text = data.guideStr;
        Icon.Sprite = Resources.Sprite(data.mode switch
        {
            MenuPanel.FindHide => "tab-hidden",
            MenuPanel.Different => "tab-differences",
            MenuPanel.FindObj => "tab-objects",
            MenuPanel.Decode => "tab-tap",
            MenuPanel.PvP => "tab-duel",
            MenuPanel.Museum => "museum",
            MenuPanel.FixGame => "tab-repair",
            _ => "star",
        });
        if (data.mode == MenuPanel.Museum && ABTest_019.ContainMuseumUnlockGuide())
        {
            (Later.Active, hand.Active, Go.X) = (false, true, 0);
            hand.ScaleTo(1.1f, 0.4f).Loop(-1, Loop.BackAndForth);
        }
        base.ShowWindow(contextData);
    }

    void OnCloseButtonClick()
    {
        if (data.mode == MenuPanel.Museum) AdjustHelper.SendMuseumBtnDepthReport(AdjustHelper.MUM_BTN_ART_GUIDE_LATER);
        data.onCloseCallback?.Invoke();
        Close();
    }

    void OnGotoButtonClick()
    {
        if (data.mode != MenuPanel.Museum)
        {
            GameCenterController.I.ReturnToMenuWindow();
            UIMenuWindow.I?.GotoTargetPanel(data.mode, true, false);
        }
        else if (data.callback?.MuseumAction is { } museum)
        {
            AdjustHelper.SendMuseumBtnDepthReport(AdjustHelper.MUM_BTN_ART_GUIDE_GO);
            museum();
        }
        data.onCloseCallback?.Invoke();
        Close();
    }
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
        GameCenterController.I.CanPopWindowTwo = false;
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
        var panel = Of(data.area_id).Panel;
        if (UICenterMasterManager.I.GetGameWindowScript<BaseGameWindow>(WindowID_SeventhMode) is { } play)
            play.returnAddAction = () => UIMenuWindow.I?.GotoTargetPanel(panel, true, false);
        data.gotoCallBack?.Invoke();
        Close();
    }

    protected override void AfterSlideOut() => GameCenterController.I.CanPopWindowTwo = true;
}

/// <summary>Slides down from the top for a moment: how many levels a mode still needs.</summary>
public sealed class UIUnlockModeConditionTipWindow : PopupWindow
{
    const float ShowWindowDuration = 3, Hidden = 300, Resting = -130;
    static readonly string[] icons = ["tab-tap", "museum", "tab-hidden", "tab-duel"];

    readonly Label description;
    readonly ProgressBar process;
    readonly Image icon;

    protected override Node Container { get; }

    public UIUnlockModeConditionTipWindow()
    {
        windowData.fixedWindow = true;
        sortID += 999;
        Mask.Active = false;
        Children =
        [
            Container = new Card("Container", Palette.Cream, 860, 190)
            {
                Anchor = new(0.5f, 1),
                AnchoredPosition = new(0, Hidden),
                Children =
                [
                    icon = new Image("icon") { Size = new(130), X = -336, Hits = false },
                    description = new Label("Text") { FontSize = 42, SmallestSize = 26, Size = new(600, 60), AnchoredPosition = new(70, 36) },
                    process = new ProgressBar("process", 522, 56) { AnchoredPosition = new(70, -36) },
                ],
            },
        ];
    }

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        if (contextData is UnlockModeConditionTipWindowContextData data)
        {
            icon.Sprite = data.mode >= 1 && data.mode <= icons.Length ? Resources.Sprite(icons[data.mode - 1]) : null;
            icon.Active = icon.Sprite is not null;
            description.Text = I18n.GetFormattedText(Strings.ABTestUnlock_9, data.needCondition - data.currentConditoin);
            process.Value = data.needCondition > 0 ? (float)data.currentConditoin / data.needCondition : 0;
            process.Text.Text = $"{data.currentConditoin}/{data.needCondition}";
        }
        base.ShowWindow(contextData);
        After(ShowWindowDuration, Close);
    }

    public override void EnterAnimation(Action? onComplete) => Container.MoveYTo(Resting, 0.4f).Then(() => onComplete?.Invoke());
    public override void QuitAnimation(Action? onComplete) => Container.MoveYTo(Hidden, 0.3f).Then(() => onComplete?.Invoke());
}
