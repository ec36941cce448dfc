namespace Peekarium;

/// <summary>Where players of the game meet: a group whose number is copied, and an account that is found by its code.</summary>
public sealed class UICommunityWindow : PopupWindow
{
    readonly Node m_WeiXinQRCode;

    public UICommunityWindow()
    {
        (PageType, sortID) = (3, sortID + 10);
        var both = Store.GetInt(PlayerPrefsUtils.COMMUNITY_WECHET_SHOW) == 1;
        Add(Container = new FriendFrame("containerRect", "parrot", 900, 760, Strings.ABTestTarget_12, 780)
        {
            Close = { Clicked = Close },
            Y = -60,
            Children =
            [
                new Image("heart", "heart") { Size = new(both ? 190 : 250), Y = both ? 160 : 120 },
                Channel("m_QQBtn", $"QQ {Group}".TrimEnd(), Palette.Blue, both ? -50 : -150, FirebaseTapper.COMMUNITY_QQ, SystemDefine.COMMUNITY_QQ_CLICKED, CopyGroup),
                Channel("m_WeiXinBtn", "WeChat", Palette.Green, -230, FirebaseTapper.COMMUNITY_WECHAT, SystemDefine.COMMUNITY_WEIXIN_CLICKED, () => ShowCode(true), both),
                m_WeiXinQRCode = new Card("m_WeiXinQRCode", Palette.White, 700, 620)
                {
                    Active = false,
                    Children =
                    [
                        new Image("account", "account") { Size = new(300), Y = 60 },
                        new Label("number") { Text = Deployment.Value("CommunityAccount"), Look = TextLook.Bold, FontSize = 50, SmallestSize = 26, Size = new(600, 80), Y = -180 },
                        new CloseButton("QRCloseBtn") { Clicked = () => ShowCode(false) },
                    ],
                },
            ],
        });
    }

    static PushButton Channel(string name, string title, Hue hue, float y, string report, string clicked, Action then, bool shown = true)
    {
        var dot = new RedDot("dot", 44) { Active = Store.GetInt(clicked) == 0 };
        var button = new MainButton(name, icon: "account", hue: hue) { Y = y, Active = shown, Children = [dot] };
        button.Text.Text = title;
        button.Clicked = () =>
        {
            FirebaseTapper.FireBaseReport(FirebaseTapper.SETTING_COMMUNITY, "2", report);
            Store.SetInt(clicked, 1);
            dot.Active = false;
            then();
        };
        FirebaseTapper.FireBaseReport(FirebaseTapper.SETTING_COMMUNITY, "1", report);
        return button;
    }

    /// <summary>The group that the publisher has named last, or the one that the game came with.</summary>
    public static string Group => OnlineParaManager.I.QQqun is { Length: > 0 } named ? named : Deployment.Value("CommunityGroup");

    void CopyGroup()
    {
        Stage!.Platform.Clipboard = Group;
        UICenterMasterManager.I.ShowWindow(WindowID_Tooltip, new TooltipContextData("QQ群号码已复制", Container));
    }

    void ShowCode(bool shown) => m_WeiXinQRCode.Active = shown;
}
