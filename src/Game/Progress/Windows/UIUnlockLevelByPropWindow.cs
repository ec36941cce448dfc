namespace Peekarium;

/// <summary>Opens a level for a magnifier. The first action does it; the second runs when the player gives up.</summary>
public sealed record UnlockLevelByPropWContextData(Action? unlockAction, Action? closeAction, int type) : BaseWindowContextData
{
    public Action? unlockAction = unlockAction, closeAction = closeAction;
}

public sealed class UIUnlockLevelByPropWindow : PopupWindow<UnlockLevelByPropWContextData>
{
    readonly Label tip;
    readonly CountPill m_PropNumText;
    readonly PushButton m_ADUnlockBtn, m_ShopBtn;

    public UIUnlockLevelByPropWindow()
    {
        (sortID, PageType) = (5, 3);
        Mask.Add(m_PropNumText = new CountPill("m_PropNumText", "Sprites/Atlas/PropIconAtlas/magnifier") { Anchor = new(0, 1), AnchoredPosition = new(180, -76) });
        m_PropNumText.Add(new IconButton("m_GetPropBtn", "plus", Palette.Green) { Size = new(76), Anchor = new(1, 0.5f), Clicked = Once(OpenShop) });
        Add(Container = new PopupFrame("Container", 900, 760)
        {
            Children =
            [
                new Title("title", Strings.Unlock_tips_1, 740),
                new Image("picture") { Sprite = SpriteManager.I.GetPropDisplay("magnifier"), Size = new(240), Y = 164 },
                tip = new Label("m_TipText") { FontSize = 46, SmallestSize = 28, Size = new(770, 130), Y = -40 },
                m_ADUnlockBtn = new VideoOffer("m_ADUnlockBtn", Strings.Unlock_tips_3, SystemDefine.AD_UnlockLevel_GlassWindow, AdjustHelper.AD_UNLOCK_LEVEL_AD_PROP, Unlock),
                m_ShopBtn = new OrangeButton("m_ShopBtn", Strings.Unlock_tips_6, "shop") { Clicked = Once(OpenShop) },
                new BlueButton("m_PropUnlockBtn", Strings.Unlock_tips_4, "Sprites/Atlas/PropIconAtlas/magnifier") { Size = new(380, 150), AnchoredPosition = new(204, -226), Clicked = Once(UseGlass) },
                new CloseButton { Clicked = Once(() => Close(Given.closeAction)) },
            ],
        });
        foreach (var button in (PushButton[])[m_ADUnlockBtn, m_ShopBtn]) (button.Size, button.AnchoredPosition) = (new(380, 150), new(-204, -226));
    }

    protected override void InitWindowOnAwake() => On<PropChangeEvent>(_ => RefreshText());
    public override bool HoldsBack => true;

    bool OffersShop => ABTest_012.ContainOptimizedNoAds2() && Given.type == 1;

    protected override void Take(UnlockLevelByPropWContextData given)
    {
        (m_ADUnlockBtn.Active, m_ShopBtn.Active) = (!OffersShop, OffersShop);
        RefreshText();
    }

    public override void RefreshText()
    {
        tip.Key = OffersShop ? Strings.Unlock_tips_5 : Strings.Unlock_tips_2;
        m_PropNumText.Text.Text = $"{PropsHelper.GetProp_Glass()}";
    }

    static void OpenShop() => GameCenterController.I.ShowShopWindow();

    void UseGlass()
    {
        if (PropsHelper.GetProp_Glass() < 1)
        {
            OpenShop();
            return;
        }
        Unlock();
        PropsHelper.ChangeProp_Glass(-1);
    }

    // Once: a video may end while the window is already on its way out.
    void Unlock()
    {
        var unlock = Given.unlockAction;
        Given.unlockAction = null;
        unlock?.Invoke();
        Close();
    }
}
