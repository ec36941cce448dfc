namespace Peekarium;

/// <summary>The same, and all levels can be bought at once.</summary>
public sealed class UIUnlockLevelWindow : UIUnlockLevelWindow_headline
{
    public UIUnlockLevelWindow()
    {
        sortID = 1;
        adUnlock.Y = -236;
        adUnlock.Height = 130;
        // Without a video there is another way, so the offer is none of videos.
        adUnlock.Quiet = ABTest_012.ContainOptimizedNoAds();
        var price = PurchaseManager.GetPrice(SystemDefine.sku_vip);
        var buy = Container.Add(new PushButton("vipUnlock", Palette.Pink, icon: "shop") { Size = new(560, 130), Y = -392, Clicked = Buy });
        buy.Text.Text = price + I18n.GetText(Strings.UnlockAll);
        PurchaseManager.ReportOffer(SystemDefine.sku_vip);
    }

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        base.ShowWindow(contextData);
        if (adUnlock.Quiet) AdjustHelper.SendADEvent(GetVideoAdjust(AdjustHelper.Property_buttonShow));
    }

    protected override void Requested() { }

    protected override bool WatchElsewhere()
    {
        if (KelboAgent.HasIncentiveVideo() || !ABTest_012.ContainOptimizedNoAds() || Given.unlockAction is not { } unlock) return false;
        var offer = new UnlockLevelByPropWContextData(() => { unlock(); Close(); }, () => EnterAnimation(null), 0);
        QuitAnimation(() => UICenterMasterManager.I.ShowWindow(WindowID_UnlockLevelByPropWindow, offer));
        return true;
    }

    void Buy()
    {
        PurchaseManager.Buy(SystemDefine.sku_vip, new() { channel = 2 });
        Close();
    }
}
