namespace Peekarium;

/// <summary>A code that becomes a gift. The host knows the codes; the router pays what they bring.</summary>
public sealed class UIConversionWindow : PopupWindow, IMessageCallback
{
    const int LongestCode = 8;

    readonly InputFieldCustom inputField;
    readonly Node messageRoot;

    public UIConversionWindow()
    {
        PageType = 3;
        Mask.Clicked = () => inputField!.ClosePasteBtn();
        Add(Container = new FriendFrame("Container", "mouse", 920, 740, Strings.Cdk_holder)
        {
            TitleName = "label",
            CloseName = "close",
            Y = -70,
            Close = { Clicked = Close },
            Children =
            [
                new Image("ticket")
                {
                    Surface = new TicketSurface(Palette.Purple, 0.26f), Size = new(800, 250), Y = 130,
                    Children =
                    [
                        new Image("gift", "gift") { Size = new(170), X = -298 },
                        inputField = new InputFieldCustom("inputField") { Size = new(520, 140), X = 104, Label = { Look = TextLook.Heading, FontSize = 72, Align = Align.Center }, Hint = { Align = Align.Center } },
                    ],
                },
                new MainButton("confirm", Strings.Cdk_btn) { Y = -180, Clicked = ConfirmBtnOnClick },
                messageRoot = new Node("messageRoot") { Y = -460 },
            ],
        });
    }

    protected override void OnEnable() => MessageFlow.Register(SystemDefine.ConversionCode, this);
    protected override void OnDisable() => MessageFlow.UnRegister(this);

    void ConfirmBtnOnClick()
    {
        inputField.Text = inputField.Text.Replace(" ", "");
        if (inputField.Text.Length > LongestCode) Say(Strings.Cdk_fail_1);
        else KelboAgent.SendMessage(SystemDefine.ConversionCode, 0, inputField.Text);
    }

    public void OnMessageReceived(Message message)
    {
        if (message.State switch { 1 => Strings.Cdk_rewardGuide, 2 => Strings.Cdk_fail_1, -1 => Strings.Cdk_fail_2, _ => null } is { } answer) Say(answer);
    }

    void Say(string key) => UICenterMasterManager.I.ShowWindow(WindowID_Tooltip, new TooltipContextData(I18n.GetText(key), messageRoot, type: 0, duration: 2));
}
