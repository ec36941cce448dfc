namespace Peekarium;

/// <summary>Two cards that bring magnifiers for a week: a large one to buy, a small one for a video.</summary>
public sealed class UIWeekCardWindow : PopupWindow
{
    const int Bought = 5, Free = 1;

    readonly PriceButton m_PurchaseBuyBtn = new("m_PurchaseBuyBtn", SystemDefine.sku_weekcard);
    readonly PushButton m_PurchaseGetBtn = new GreenButton("m_PurchaseGetBtn", Strings.Get);
    readonly VideoOffer m_FreeBuyBtn = new("m_FreeBuyBtn", Strings.Free, SystemDefine.AD_WeekCard, AdjustHelper.AD_WEEKCARD, WeekCardHelper.ActivateFree);
    readonly PushButton m_FreeGetBtn = new GreenButton("m_FreeGetBtn", Strings.Get);
    readonly Node m_PurchaseGetBtnRedDot, m_FreeGetBtnRedDot;
    readonly PopupFrame frame;
    readonly WeekCard m_PurchaseWeekCard, m_FreeWeekCard;

    public UIWeekCardWindow()
    {
        PageType = 3;
        sortID += 10;
        m_PurchaseGetBtnRedDot = m_PurchaseGetBtn.Add(new RedDot("m_PurchaseGetBtnRedDot", 44));
        m_FreeGetBtnRedDot = m_FreeGetBtn.Add(new RedDot("m_FreeGetBtnRedDot", 44));
        Add(Container = new Node("containerRect")
        {
            Size = new(980, 1120),
            Y = -80,
            Children =
            [
                new Friend("friend", "bunny", 320) { Anchor = new(0.5f, 1), Y = 50 },
                frame = new PopupFrame("bg", 980, 1120),
                new Title("m_TitleText", Strings.WeeklyCard_1),
                m_PurchaseWeekCard = new WeekCard("m_PurchaseWeekCard", Palette.Purple, Bought, Strings.WeeklyCard_2, Strings.WeeklyCard_3) { Y = 212, Children = [m_PurchaseBuyBtn, m_PurchaseGetBtn] },
                m_FreeWeekCard = new WeekCard("m_FreeWeekCard", Palette.Teal, Free, Strings.WeeklyCard_4, Strings.WeeklyCard_5) { Y = -262, Active = false, Children = [m_FreeBuyBtn, m_FreeGetBtn] },
                new CloseButton("m_CloseBtn") { Clicked = Close },
            ],
        });
        foreach (var button in (PushButton[])[m_PurchaseBuyBtn, m_PurchaseGetBtn, m_FreeBuyBtn, m_FreeGetBtn])
            (button.Size, button.AnchoredPosition, button.Text.FontSize) = (new(480, 140), new(142, -112), 58);
        m_PurchaseBuyBtn.Clicked = static () => PurchaseManager.Buy(SystemDefine.sku_weekcard, new() { channel = 2 });
        m_PurchaseGetBtn.Clicked = static () => Give(WeekCardHelper.Due, WeekCardHelper.Collect, Bought, AdjustHelper.Prop_DepthReport_Key_1, SystemDefine.sku_weekcard);
        m_FreeGetBtn.Clicked = static () => Give(WeekCardHelper.FreeDue, WeekCardHelper.CollectFree, Free, AdjustHelper.Prop_DepthReport_Key_5, AdjustHelper.AD_WEEKCARD);
    }

    protected override void InitWindowOnAwake() => On<RedDotHelper.RedDotEvent>(told =>
    {
        if (told.RedDotType == RedDotHelper.WeekCard && isShown) Refresh();
    });

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        WeekCardHelper.CheckOver();
        KelboAgent.SendMessage(SystemDefine.GetPriceCode, 0);
        Refresh();
        if (!WeekCardHelper.Bought) PurchaseManager.ReportOffer(SystemDefine.sku_weekcard);
        base.ShowWindow(contextData);
        // Also where the last free card is gone.
        if (!WeekCardHelper.FreeHeld) m_FreeBuyBtn.TellShown();
    }

    /// <summary>Without a free card the window has room for one only.</summary>
    void RefreshShow()
    {
        m_FreeWeekCard.Active = WeekCardHelper.FreeHeld || (WeekCardHelper.FreeOffered && ABTest_008.ContainVedioWeekCard());
        if (m_FreeWeekCard.Active) return;
        Container.Height = frame.Height = 640;
        m_PurchaseWeekCard.Y = -30;
    }

    // The last free card may end while the window is open.
    void Refresh()
    {
        RefreshShow();
        (m_PurchaseBuyBtn.Active, m_PurchaseGetBtn.Active) = (!WeekCardHelper.Bought, WeekCardHelper.Bought);
        (m_FreeBuyBtn.Active, m_FreeGetBtn.Active) = (!WeekCardHelper.FreeHeld, WeekCardHelper.FreeHeld);
        Look(m_PurchaseGetBtn, m_PurchaseGetBtnRedDot, WeekCardHelper.Due);
        Look(m_FreeGetBtn, m_FreeGetBtnRedDot, WeekCardHelper.FreeDue);

        static void Look(PushButton button, Node dot, bool due) => (button.Off, dot.Active, button.Text.Key) = (!due, due, due ? Strings.Get : Strings.Got);
    }

    // The day may have been taken meanwhile.
    static void Give(bool due, Action collect, int count, string key, string sub)
    {
        if (due)
        {
            collect();
            PropsHelper.AcquireProp(count);
            PropsHelper.ReportGain(PropsHelper.PropID_Glass, count, key, sub);
            ZQReportHelper.ResGetReport(ZQReportHelper.RGID_Weekly_card, $"{PropsHelper.PropID_Glass}", count);
        }
        WeekCardHelper.Tell();
    }
}

/// <summary>What a day brings, on the stub to tear off; what the card is, beside it.</summary>
public sealed class WeekCard : Image
{
    public WeekCard(string name, Hue hue, int count, string title, string text) : base(name)
    {
        (Size, Surface) = (new(880, 440), new TicketSurface(hue));
        Children =
        [
            new Bunch("gift", "magnifier", count, count > 1 ? 152 : 230) { AnchoredPosition = new(-292, 40) },
            new Heading("num", fontSize: 84) { Text = $"x{count}", Size = new(200, 100), AnchoredPosition = new(-292, -130) },
            new Heading("title", title, 52) { Size = new(540, 76), AnchoredPosition = new(142, 146) },
            new Heading("text", text, 42) { Size = new(500, 120), AnchoredPosition = new(142, 40) },
        ];
    }
}

/// <summary>A second way to the week cards. It hides itself, since the menu's upper bar has the first.</summary>
public sealed class WeekCard_Menu : IconButton
{
    public WeekCard_Menu(string name) : base(name, "week", Palette.Purple) => Clicked = static () => UICenterMasterManager.I.ShowWindow(WindowID_WeekCardWindow);

    protected override void OnCreate() => Active = false;
}
