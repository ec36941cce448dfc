namespace Peekarium;

/// <param name="type">1 for interstitials, 2 for rewarded videos.</param>
public sealed record ADShortTermGoalWindowContextData(int type) : BaseWindowContextData;

/// <summary>Shows for a moment how far it is to the next magnifier: each fifth ad brings one.</summary>
public sealed class UIADShortTermGoalWindow : PopupWindow<ADShortTermGoalWindowContextData>
{
    const float autoCloseTime = 3;
    const int Max = 5;

    readonly ProgressBar processSlider;
    readonly Label tipText;
    readonly FriendFrame frame;
    int restTime = Max;
    bool showReward;

    public UIADShortTermGoalWindow()
    {
        (windowData.navigationMode, PageType, sortID) = (UIWindowNavigationMode.IgnoreNavigation, 3, sortID + 100);
        Add(Container = frame = new FriendFrame("containerRect", "hedgehog", 920, 760, ribbon: 860)
        {
            TitleName = "titleText",
            CloseName = "closeBtn",
            Y = -70,
            Close = { Clicked = Close },
            Children =
            [
                new Label("exText", Strings.ABTestTarget_1) { Look = TextLook.Heading, FontSize = 54, SmallestSize = 30, Size = new(820, 80), Y = 200 },
                new Image("prize") { Sprite = SpriteManager.I.GetPropDisplay("magnifier"), Size = new(190), AnchoredPosition = new(322, 50), Hits = false },
                processSlider = new ProgressBar("processSlider", 620, 84) { AnchoredPosition = new(-90, 50), Hue = Palette.Yellow },
                tipText = new Label("tipText") { FontSize = 42, SmallestSize = 28, Size = new(820, 110), Y = -110 },
                new QuietButton("closeBtnText", width: 620) { Y = -270, Text = { Tint = Label.Ink, Text = I18n.GetFormattedText(Strings.ABTestTarget_4, autoCloseTime) }, Clicked = Close },
            ],
        });
    }

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        base.ShowWindow(contextData);
        After(autoCloseTime, () =>
        {
            if (!showReward) Close();
        });
    }

    protected override void Take(ADShortTermGoalWindowContextData given)
    {
        var key = given.type == 1 ? SystemDefine.AD_SHORTGOAL_INTERSTITIAL : SystemDefine.AD_SHORTGOAL_INSPIRING;
        var count = Store.GetInt(key);
        processSlider.Show(count, Max);
        restTime = Math.Max(Max - count, 0);
        showReward = restTime == 0;
        RefreshText();
        if (!showReward) return;
        Store.SetInt(key, count - Max);
        PropsHelper.AcquireProp(1, closeCallback: Close);
    }

    public override void RefreshText()
    {
        frame.Title.Text = I18n.GetFormattedText(Given.type == 1 ? Strings.ABTestTarget_2 : Strings.ABTestTarget_5, restTime, I18n.GetText(Strings.M_41) + "x1");
        tipText.Text = I18n.GetText(Given.type == 1 ? Strings.ABTestTarget_3 : Strings.ABTestTarget_6);
    }
}
