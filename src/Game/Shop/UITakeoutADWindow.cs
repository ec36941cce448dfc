namespace Peekarium;

public sealed record TakeoutADWContextData(Action? closeAction, Action? purchaseAction, float bannerHeight) : BaseWindowContextData;

/// <summary>Sells the game without ads between its levels. It stays until the store has delivered.</summary>
public sealed class UITakeoutADWindow : PopupWindow<TakeoutADWContextData>, IMessageCallback
{
    public UITakeoutADWindow()
    {
        sortID += 999;
        Add(Container = new FriendFrame("containerRect", "hedgehog", 940, 960, Strings.New_noads_des1, ribbon: 860)
        {
            TitleName = "m_DesText",
            CloseName = "m_CloseBtn",
            Y = -70,
            Close = { Clicked = CloseBtnOnClick },
            Children =
            [
                Row("m_Info1Text", "no-ads", Strings.New_noads_des2, 220),
                Row("m_Info2Text", "video", Strings.New_noads_des3, -24),
                new MainButton("m_PurchaseBtn", Strings.New_noads_des4, hue: Palette.Pink) { Y = -306, Clicked = static () => PurchaseManager.Buy(SystemDefine.sku_takeoutad, new() { channel = 4 }) },
            ],
        });
    }

    static Card Row(string name, string icon, string text, float y) => new(name, Palette.Cream, 860, 220)
    {
        Y = y,
        Children =
        [
            new Image("icon", icon) { Size = new(150), X = -320, Hits = false },
            new Label("Text", text) { Look = TextLook.Heading, FontSize = 48, SmallestSize = 30, Align = Align.Left, Size = new(600, 170), X = 90 },
        ],
    };

    protected override void InitWindowOnAwake() => PurchaseManager.ReportOffer(SystemDefine.sku_takeoutad);
    protected override void OnEnable() => MessageFlow.Register(SystemDefine.PurchaseCode, this);
    protected override void OnDisable() => MessageFlow.UnRegister(this);

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        base.ShowWindow(contextData);
        // Only its closing is reported.
        PageType = 3;
    }

    protected override bool OnBack()
    {
        CloseBtnOnClick();
        return true;
    }

    void CloseBtnOnClick()
    {
        Given?.closeAction?.Invoke();
        Close();
    }

    public void OnMessageReceived(Message message)
    {
        if (message.Text != SystemDefine.sku_takeoutad) return;
        Given?.purchaseAction?.Invoke();
        Close();
    }
}

/// <summary>Says for a moment what a game without ads is.</summary>
public sealed class TakeoutADTip : TooltipBubble
{
    const float showTime = 3, Seconds = 0.2f;

    public TakeoutADTip() : base("TakeoutADTip", Strings.New_noads, 420) => Active = false;

    public void Show()
    {
        if (!Active) Appear(showTime - Seconds, Seconds, leaves: Seconds);
    }

    public void Hide(bool force) => Leave(force ? 0 : Seconds);
}
