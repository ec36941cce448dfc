/*
 * Builds the settings popup shared by its subclasses, which supply the layout, the cell size, the
 * visibility of some entries and the wording of the version. The constructor makes each entry
 * once; afterwards entries are only switched on or off. ShowWindow asks the host for its version,
 * then RefreshOtherSetting applies settingState, lets ShowRows decide the rest and fits the frame
 * to what remains. Host answers come in through OnMessageReceived, and a confirmed certification
 * runs the refresh again.
 */
namespace Peekarium;

/// <summary>Sound, language, and the ways to the player's account and to the publisher. The host says which of them there are.</summary>
public abstract class SettingWindow : UIWindowBase, IMessageCallback
{
    /// <summary>
    /// Switches is the height above the entries, Foot the height below them, and Free the part of
    /// the screen's height that the window leaves clear.
    /// </summary>
    const float Switches = 390, Foot = 120, Free = 180;

    readonly Layout otherSetting;
    readonly Vector2 cell;
    readonly PopupFrame Container;
    readonly Image m_CommunityRedDot;

    /// <summary>
    /// Kept so that a refresh can switch them. The language entry has no field because its
    /// visibility isn't touched after it is made.
    /// </summary>
    protected readonly PushButton comment, feedback, share, policy, service, certification, oppo, resetPurchase, conversion, logout, m_CommunityBtn, m_MoreGameBtn;
    protected readonly Label m_VersionText;

    /// <param name="otherSetting">Arranges the entries.</param>
    /// <param name="cell">The size of one.</param>
    protected SettingWindow(Layout otherSetting, Vector2 cell)
    {
        PageType = 3;
        (this.otherSetting, this.cell) = (otherSetting, cell);
        (otherSetting.AnchorMin, otherSetting.AnchorMax, otherSetting.Pivot, otherSetting.Y) = (new(0.5f, 1), new(0.5f, 1), new(0.5f, 1), -Switches);
        // The layout goes into the frame still empty; the Row calls below fill it.
        Children =
        [
            new Blocker("MaskBG") { Tint = Label.Ink.Fade(0.72f) },
            Container = new PopupFrame("Container", 920, 1300)
            {
                Children =
                [
                    new Title("title", Strings.Setting),
                    new Node("musicSetting") { Anchor = new(0.5f, 1), Y = -240, Children = AudioSwitch.All(256, 0) },
                    otherSetting,
                    m_VersionText = new Label("m_VersionText") { FontSize = 28, SmallestSize = 18, Size = new(800, 40), Anchor = new(0.5f, 0), Y = 48, Alpha = 0.6f },
                    new CloseButton { Clicked = Close },
                ],
            },
        ];
        Row("language", Strings.Language, "language", static () => Open(WindowID_SelectLang), Palette.Green);
        comment = Row("comment", Strings.Comment, "star", static () => UICenterMasterManager.I.ShowWindow(WindowID_Comment, new CommentWindowContextData(0, null)));
        feedback = Row("feedback", Strings.Feedback, "mail", Once(static () => Open(WindowID_Feedback)));
        share = Row("share", Strings.Share, "gift", static () => Tell(SystemDefine.ShowShare));
        m_CommunityBtn = Row("m_CommunityBtn", Strings.ABTestTarget_12, "heart", Community);
        // The dot is a child of the button, so it is hidden along with it. The stored value is
        // read here only, when the window is built.
        m_CommunityRedDot = m_CommunityBtn.Add(new RedDot("m_CommunityRedDot") { Active = Store.GetInt(SystemDefine.COMMUNITY_CLICKED) == 0 });
        m_MoreGameBtn = Row("m_MoreGameBtn", Strings.Ads_moregame, "next", static () => Tell(SystemDefine.MoreGame));
        // The shop sells the first, and the community window leads to the second.
        Row("m_TakeoutADBtn", Strings.ABTestUnlock_19, "no-ads", TakeoutAD).Active = false;
        Row("m_FacebookBtn", Strings.ABTestTarget_12, "account", Facebook).Active = false;
        policy = Row("policy", Strings.Policy, "shield", static () => Tell(SystemDefine.PolicyCode));
        service = Row("service", Strings.Service, "tasks", static () => Tell(SystemDefine.ServiceyCode));
        certification = Row("certification", null, "badge", static () => Open(WindowID_Certification));
        // The row gets no string key, since its text is a constant and not looked up by language.
        certification.Text.Text = UICertificationWindow.Subject;
        oppo = Row("oppo", null, "next", static () => Tell(SystemDefine.Oppo));
        resetPurchase = Row("resetPurchase", Strings.Setting_Restore, "restart", static () => Tell(SystemDefine.Restore));
        conversion = Row("conversion", Strings.Cdk_menu, "ticket", static () => Open(WindowID_Conversion));
        logout = Row("logout", Strings.Logout, "back", static () => Open(WindowID_Logout), Palette.Red);
    }

    /// <summary>
    /// Adds the new button to otherSetting at the size of cell, so both fields must be set before
    /// the first call.
    /// </summary>
    PushButton Row(string name, string? key, string icon, Action clicked, Hue? hue = null) =>
        otherSetting.Add(new PushButton(name, hue ?? Palette.Blue, key, icon) { Size = cell, Clicked = clicked });

    static void Tell(int key) => KelboAgent.SendMessage(key, 0);
    static void Open(WindowID window) => UICenterMasterManager.I.ShowWindow(window);

    protected override void OnEnable()
    {
        // Both keys end in the same OnMessageReceived, which tells them apart by Key. A further
        // key registered here would fall into its certification branch unless that is changed too.
        foreach (var key in (int[])[SystemDefine.GetCurrentVersion, SystemDefine.Certification]) MessageFlow.Register(key, this);
    }

    protected override void OnDisable() => MessageFlow.UnRegister(this);

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        base.ShowWindow(contextData);
        // Only asks. The label is filled when the answer reaches OnMessageReceived.
        Tell(SystemDefine.GetCurrentVersion);
        RefreshOtherSetting();
        AudioManager.I.PlaySound("open");
        Container.Scale = new(0.85f, 0.85f, 1);
        // Shrinks a frame that is too tall but doesn't enlarge a short one. With a screen height
        // of 1500 and a frame of 1650, the scale is (1500 - 180) / 1650 = 0.8. The height must be
        // final by now, so RefreshOtherSetting runs earlier.
        Container.ScaleTo(MathF.Min(1, (Stage!.Screen.Y - Free) / Container.Height), 0.35f).Ease(Curves.WindowEnterCurve);
    }

    void RefreshOtherSetting()
    {
        // Sent on each refresh, so a confirmed certification reports it again while the window is
        // open.
        FirebaseTapper.FireBaseReport(FirebaseTapper.SETTING_COMMUNITY, "1", FirebaseTapper.COMMUNITY_COMMUNITY);
        var state = GameCenterController.I.settingState;
        (share.Active, policy.Active, service.Active, oppo.Active, resetPurchase.Active) = (state.share, state.policy, state.service, state.oppo, state.restore);
        (conversion.Active, logout.Active) = (state.conversion, state.logout);
        // Visibility has to be settled before LayoutNow, and the layout done before its height is
        // read. Entries that come to 576 give a frame of 390 + 576 + 120 = 1086.
        ShowRows(state);
        otherSetting.LayoutNow();
        Container.Height = Switches + otherSetting.Height + Foot;
    }

    /// <summary>The entries on which the two settings differ.</summary>
    protected abstract void ShowRows(SettingState state);

    /// <summary>
    /// Turns the version text sent by the host into what the label shows. It is called when that
    /// answer arrives, not when the window opens.
    /// </summary>
    protected abstract string Version(string host);

    void Community()
    {
        // The stored 1 keeps the dot away when the window is next built; the line after it clears
        // the dot on the present one.
        Store.SetInt(SystemDefine.COMMUNITY_CLICKED, 1);
        m_CommunityRedDot.Active = false;
        FirebaseTapper.FireBaseReport(FirebaseTapper.SETTING_COMMUNITY, "2", FirebaseTapper.COMMUNITY_COMMUNITY);
        Open(WindowID_CommunityWindow);
    }

    void TakeoutAD()
    {
        // Without ContainTakeoutAD the click goes straight to the purchase. Otherwise the offer
        // window opens and is handed RefreshOtherSetting as a callback.
        if (!ABTest_009.ContainTakeoutAD())
        {
            PurchaseManager.Buy(SystemDefine.sku_takeoutad, new() { channel = 4 });
            return;
        }
        CheckInUtils.SaveGetDailyBonusDay(CheckInUtils.SETTING_TAKEOUTAD_REDDOT);
        RedDotHelper.RedDotEvent.Trigger(RedDotHelper.MenuSetting);
        UICenterMasterManager.I.ShowWindow(WindowID_TakeoutADWindow, new TakeoutADWContextData(null, RefreshOtherSetting, 0));
        FirebaseTapper.SendTakeoutADBtnTapper(new() { result = 2, button = 3 });
    }

    static void Facebook()
    {
        Store.SetInt(SystemDefine.FACEBOOK_CLICKED, 1);
        KelboAgent.SendMessage(SystemDefine.OpenUrl, 0, SystemDefine.CommunityPage);
        FirebaseTapper.FireBaseReport(FirebaseTapper.SETTING_COMMUNITY, "2", FirebaseTapper.COMMUNITY_FACEBOOK);
    }

    public void OnMessageReceived(Message message)
    {
        // Whatever isn't the version counts as the certification answer. A State other than 1
        // changes nothing, so the entry stays as it was.
        if (message.Key == SystemDefine.GetCurrentVersion)
        {
            m_VersionText.Text = Version(message.Text);
        }
        else if (message.State == 1)
        {
            // Set before the refresh, because ShowRows looks for Prefs_certification when it
            // decides on the entry.
            Flag.Set(SystemDefine.Prefs_certification);
            RefreshOtherSetting();
        }
    }

    protected override bool ShownOnce => true;
}
