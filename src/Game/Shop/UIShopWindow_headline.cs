namespace Peekarium;

/// <summary>The shop that the game opens: a magnifier, a timer and a scanner, each for watching videos. The router pays them out.</summary>
public sealed class UIShopWindow_headline : PopupWindow, IMessageCallback, IStep
{
    const float AskAgain = 3;
    const int ScannerVideos = 2;

    readonly PushButton m_GlassBtn, m_TimerBtn, m_ScannerBtn;
    readonly Node m_Scanner;
    ShopContextData data = new();
    string GlassADID = "";
    bool _hasAD;
    float timer;

    static string Adjust_FreeGlass_Click => Deployment.Token();
    static string Adjust_FreeGlass_Noads => Deployment.Token();
    static string Adjust_FreeGlass_Watched => Deployment.Token();
    static string Adjust_FreeTimer_Click => Deployment.Token();
    static string Adjust_FreeTimer_Noads => Deployment.Token();
    static string Adjust_FreeTimer_Watched => Deployment.Token();

    protected override Node Container { get; }

    public UIShopWindow_headline()
    {
        sortID++;
        PageType = 3;
        Children =
        [
            Container = new PopupFrame("Container", 900, 960)
            {
                Children =
                [
                    new Title("title", Strings.Shop),
                    Offer("glass", PropsHelper.PropID_Glass, Strings.Propname_43002, Strings.GuideFind_06, 226, m_GlassBtn = Free(GlassPurchase_1Click)),
                    Offer("timer", PropsHelper.PropID_Timer, Strings.Propname_43001, Strings.GuideFind_07, -34, m_TimerBtn = Free(TimerPurchase_1Click)),
                    m_Scanner = Offer("m_Scanner", PropsHelper.PropID_Scanner, Strings.Propname_43025, Strings.GuideFind_08, -294, m_ScannerBtn = Free(FreePropsScannerBtnOnClick)),
                    new CloseButton { Clicked = Close },
                ],
            },
        ];
    }

    static VideoButton Free(Action clicked) => new("free", Strings.Free) { Size = new(262, 126), X = 232, Clicked = clicked };

    // What it is, what it does, and how many the player has.
    static Card Offer(string name, int prop, string key, string use, float y, PushButton button) => new(name, Palette.Cream, 780, 230)
    {
        Y = y,
        Children =
        [
            new Image("icon", $"Sprites/Atlas/PropIconAtlas/{PropsHelper.GetPropConfig(prop)?.propIcon}") { Size = new(140), X = -300, Children = [new PropBadge("num", prop, Palette.Blue)] },
            new Label("Text", key) { FontSize = 44, SmallestSize = 24, Look = TextLook.Heading, Size = new(310, 60), AnchoredPosition = new(-62, 62) },
            new Label("use", use) { FontSize = 32, SmallestSize = 20, Size = new(310, 124), AnchoredPosition = new(-62, -34) },
            button,
        ],
    };

    protected override void OnEnable() => MessageFlow.Register(SystemDefine.IncentiveVideo, this);
    protected override void OnDisable() => MessageFlow.UnRegister(this);

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        data = contextData as ShopContextData ?? new() { area_id = data.area_id };
        GlassADID = ZQReportHelper.GetGlassADIDByAreaID(data.area_id);
        KelboAgent.SendMessage(SystemDefine.GetPriceCode, 0);
        ShowReady(KelboAgent.HasIncentiveVideo());
        m_Scanner.Active = ABTest_005.HaveScanFunction();
        RefreshScannerBtnText();
        base.ShowWindow(contextData);
        foreach (var reward in (int[])[1, 2]) AdjustHelper.SendADEvent(GetVideoAdjust(reward, AdjustHelper.Property_buttonShow));
        ReportOffers(_hasAD ? 1 : 4, m_Scanner.Active);
    }

    void ShowReady(bool ready)
    {
        _hasAD = ready;
        foreach (var button in (PushButton[])[m_GlassBtn, m_TimerBtn, m_ScannerBtn]) button.Hue = ready ? Palette.Yellow : Palette.Metal;
    }

    void ReportOffers(int state, bool scanner)
    {
        foreach (var offer in (string[])[AdjustHelper.AD_SHOP_TIMER, GlassADID]) AdjustHelper.SendADEventNew(offer, state, "0");
        if (scanner) AdjustHelper.SendADEventNew(AdjustHelper.AD_SCANNER, state, "0");
    }

    public override void RefreshText() => RefreshScannerBtnText();

    /// <summary>How many of the videos for the next scanner are watched.</summary>
    public void RefreshScannerBtnText()
    {
        if (ABTest_005.GetADForScannerTime() <= 1) m_ScannerBtn.Text.Key = Strings.Free;
        else m_ScannerBtn.Text.Text = $"{Store.GetInt(MessageManager.Scan_Watch_AD)}/{ScannerVideos}";
    }

    /// <param name="reward_type">1 for a magnifier, 2 for anything else.</param>
    public string GetVideoAdjust(int reward_type, string result)
    {
        var ad = data.ADEvent ??= new() { type = 1, type_sub = 1, channel = 3 };
        (ad.reward_type, ad.reward_num, ad.result) = (reward_type, 1, result);
        return ad.ToJson();
    }

    bool Watch(int video, string offer, int reward)
    {
        WatchAD = true;
        return GameUtility.WatchVideo(video, offer, result => GetVideoAdjust(reward, result));
    }

    public void GlassPurchase_1Click()
    {
        AdjustHelper.SendToken(Adjust_FreeGlass_Click);
        if (!Watch(SystemDefine.AD_ShopGlass, GlassADID, 1)) AdjustHelper.SendToken(Adjust_FreeGlass_Noads);
    }

    public void TimerPurchase_1Click()
    {
        AdjustHelper.SendToken(Adjust_FreeTimer_Click);
        if (!Watch(SystemDefine.AD_ShopTimer, AdjustHelper.AD_SHOP_TIMER, 2)) AdjustHelper.SendToken(Adjust_FreeTimer_Noads);
    }

    public void FreePropsScannerBtnOnClick() => Watch(SystemDefine.AD_Scanner, AdjustHelper.AD_SCANNER, 2);

    public void OnMessageReceived(Message message)
    {
        switch (message.Watched?.VideoName)
        {
            case SystemDefine.AD_ShopGlass:
                AdjustHelper.SendToken(Adjust_FreeGlass_Watched);
                AdjustHelper.SendToken(SystemDefine.adjust_adglass);
                break;
            case SystemDefine.AD_ShopTimer:
                AdjustHelper.SendToken(Adjust_FreeTimer_Watched);
                AdjustHelper.SendToken(SystemDefine.adjust_adtimer);
                break;
            case SystemDefine.AD_Scanner:
                RefreshScannerBtnText();
                break;
        }
    }

    /// <summary>Without a video, the shop asks for one now and then.</summary>
    public void Step(float seconds)
    {
        if (_hasAD || (timer += seconds) <= AskAgain) return;
        timer = 0;
        if (!KelboAgent.HasIncentiveVideo()) return;
        ShowReady(true);
        ReportOffers(1, scanner: true);
    }

    protected override void BeforeSlideOut() => data.CloseCallback?.Invoke();
}
