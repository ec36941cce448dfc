namespace Peekarium;

public sealed record CertificationContextData(Action? closeCallback) : BaseWindowContextData;

/// <summary>Asks minors and everybody else to say who they are. The host does the rest.</summary>
public sealed class UICertificationWindow : PopupWindow
{
    /// <summary>What it is about. The law that asks for it is Chinese, and so are its words in every language.</summary>
    public const string Subject = "实名认证";

    readonly CloseButton close;
    Action? closeAciton;

    public UICertificationWindow()
    {
        (windowData.navigationMode, PageType) = (UIWindowNavigationMode.IgnoreNavigation, 3);
        Add(Container = new PopupFrame("Container", 920, 900)
        {
            Children =
            [
                new Title("title") { Text = Subject },
                new Image("shield", "shield") { Size = new(230), Y = 240 },
                new Label("contentText") { Text = "根据未成年人防沉迷游戏要求，请进行实名认证避免被限制游戏时长。我们承诺将严格保护您的个人信息安全。", FontSize = 42, SmallestSize = 28, Size = new(780, 250), Y = -10 },
                new MainButton("submitButton", Strings.Confirm) { Y = -290, Clicked = static () => KelboAgent.SendMessage(SystemDefine.Certification, 0) },
                close = new CloseButton { Clicked = OnCloseButtonClick },
            ],
        });
    }

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        base.ShowWindow(contextData);
        close.Active = Store.GetInt(PlayerPrefsUtils.HIDE_CERTIFICATION_CLOSEBTN) != 1;
        closeAciton = (contextData as CertificationContextData)?.closeCallback;
        ZQReportHelper.WindowShowReport(ZQReportHelper.WID_CertificationWindow);
    }

    void OnCloseButtonClick()
    {
        ZQReportHelper.BtnClickReport(ZQReportHelper.BID_CertificationCloseBtn);
        Close();
    }

    public override bool HoldsBack => true;
    protected override void AfterSlideOut() => closeAciton?.Invoke();
}
