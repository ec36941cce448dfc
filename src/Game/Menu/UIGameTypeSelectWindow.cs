namespace Peekarium;

/// <summary>Asks a new player what to begin with. The other mode opens a little later.</summary>
public sealed class UIGameTypeSelectWindow : PopupWindow
{
    const string Opening = "<color=yellow>3</color>";

    readonly Label m_DesText;

    public UIGameTypeSelectWindow()
    {
        (windowData.showMode, windowData.forceClearNavigation) = (UIWindowShowMode.HideOtherWindow, true);
        sortID += 999;
        PageType = 1;
        Children =
        [
            new Backdrop(new WallSurface()),
            Container = new FriendFrame("m_Container", "parrot", 1000, 1240, Strings.ABTestUnlock_16, ribbon: 860)
            {
                Y = -110,
                Children =
                [
                    Mode("m_DecodeMode", -234, Strings.ABTestUnlock_10, Strings.ABTestUnlock_11, "tab-tap", decodeFirst: true),
                    Mode("m_FindHideMode", 234, Strings.ABTestUnlock_12, Strings.ABTestUnlock_13, "tab-hidden", decodeFirst: false),
                    m_DesText = new Heading("m_DesText", fontSize: 42) { SmallestSize = 28, Size = new(860, 130), Y = -470 },
                ],
            },
        ];
        // One of the two it must be.
        ((FriendFrame)Container).Close.Active = false;
    }

    Card Mode(string name, float x, string title, string button, string icon, bool decodeFirst) => new(name, Palette.Cream, 440, 820)
    {
        AnchoredPosition = new(x, 40),
        Children =
        [
            new Image("picture", icon) { Size = new(330), Y = 150 },
            new Label("title", title) { Look = TextLook.Heading, FontSize = 50, SmallestSize = 30, Size = new(390, 110), Y = -100 },
            new GreenButton("button", button) { Size = new(380, 150), Y = -290, Clicked = () => Close(() => Choose(decodeFirst)) },
        ],
    };

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        base.ShowWindow(contextData);
        m_DesText.Text = I18n.GetFormattedText(Strings.ABTestUnlock_14, Opening);
    }

    /// <summary>It stands there at once.</summary>
    public override void EnterAnimation(Action? onComplete) => onComplete?.Invoke();

    // It never waits behind another: the next to ask gets a new one.
    protected override bool ShownOnce => true;

    /// <summary>Keeps what the menu begins with, and shows it.</summary>
    /// <param name="decodeFirst">Without an answer it stays as it was.</param>
    internal static void Choose(bool? decodeFirst)
    {
        if (decodeFirst is { } first) ABTest_007.FromDecodeStart = first;
        Store.SetInt("ABTest_007_ConfirmPlayModeKey", 0);
        GameCenterController.I.needRecheck = true;
        UICenterMasterManager.I.ShowWindow(WindowID_Menu);
    }
}
