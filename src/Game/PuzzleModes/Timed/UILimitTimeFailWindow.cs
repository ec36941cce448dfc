namespace Peekarium;

/// <summary>So close: try again, or take a magnifier for a video first.</summary>
public sealed class UILimitTimeFailWindow : PopupWindow
{
    public UILimitTimeFailWindow()
    {
        windowData.navigationMode = UIWindowNavigationMode.IgnoreNavigation;
        (PageType, Greeting) = (3, AudioName.SecondFail);
        Add(Container = new Node("m_ContainerRect")
        {
            Size = new(920, 1020),
            Y = -100,
            Children =
            [
                new Friend("friend", "frog", 330) { Anchor = new(0.5f, 1), Y = 52 },
                new PopupFrame("frame", 920, 1020),
                new Title("m_TitleText", Strings.LimitTime_ChallengeFail, 760),
                new Well("offer", 800, 360)
                {
                    Y = 208,
                    Children =
                    [
                        new Image("magnifier") { Sprite = SpriteManager.I.GetPropDisplay("magnifier"), Size = new(270), AnchoredPosition = new(-236, 10) },
                        new Label("m_TipText", Strings.LimitTime_UseGlass) { Look = TextLook.Bold, FontSize = 42, SmallestSize = 30, Size = new(420, 170), AnchoredPosition = new(144, 74) },
                        // The magnifier comes by itself when the video was watched.
                        new VideoOffer("m_GetGlassButton", Strings.Free, SystemDefine.AD_LimitTimeFailGetGlass, AdjustHelper.AD_LIMIT_TIME_FAIL_GLASS, static () => { }) { Size = new(400, 116), AnchoredPosition = new(144, -92), Report = GetVideoAdjust },
                    ],
                },
                new MainButton("m_RestartButton", Strings.Restart, "restart") { Y = -130, Clicked = () => Close(static () => Level?.RestartLevel_action()) },
                new BlueButton("m_ReturnButton", Strings.Home, "home") { Size = new(480, 112), Y = -306, Clicked = Leave },
                new CloseButton { Clicked = Leave },
            ],
        });
    }

    /// <summary>The level that was lost.</summary>
    static LimitTimeGameWindow? Level => GameCenterController.I.InGameWindow as LimitTimeGameWindow;

    static void Leave() => Level?.LeaveAfterFailed();

    static string GetVideoAdjust(string result) =>
        new AdjustHelper.ADEvent_Old { result = result, stage_type = 7, channel = 4, reward_type = 1, type = 1, type_sub = 3 }.ToJson();
}
