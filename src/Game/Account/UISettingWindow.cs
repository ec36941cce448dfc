/*
 * Builds a settings popup with one column of entries and shows those that the host's settingState,
 * the window table and the stored flags allow. The constructor creates the whole tree; ShowWindow
 * requests the version, calls RefreshOtherSetting to set visibility and height, and then plays the
 * opening scale. Answers from the host arrive in OnMessageReceived while the window is enabled.
 * One fills the version label, the other records the certification and refreshes the entries.
 */
namespace Peekarium;

/// <summary>Sound, language, and the ways to the player's account and to the publisher. The host says which of them there are.</summary>
public sealed class UISettingWindow : UIWindowBase, IMessageCallback
{
    /// <summary>
    /// RowHeight is a row together with the gap after it: Row takes off 14 for a button of 104, and
    /// the column's Spacing of 14 puts it back. Change these together.
    /// </summary>
    const float RowHeight = 118, Top = 700;

    readonly Column otherSetting;
    /// <summary>
    /// Held because RefreshOtherSetting switches them. The language entry needs no field, as it
    /// isn't switched.
    /// </summary>
    readonly PushButton comment, feedback, share, certification, oppo, resetPurchase, conversion, logout, m_CommunityBtn, policy, service;
    readonly Label m_VersionText;
    readonly Image m_CommunityRedDot;
    readonly Node Container;

    public UISettingWindow()
    {
        PageType = 3;
        Children =
        [
            new Blocker("MaskBG") { Tint = Label.Ink.Fade(0.6f) },
            Container = new PopupFrame("Container", 920, 1300)
            {
                Children =
                [
                    new Title("title", Strings.Setting),
                    new Node("musicSetting") { Anchor = new(0.5f, 1), Y = -240, Children = AudioSwitch.All(256, 0) },
                    otherSetting = new Column("otherSetting")
                    {
                        Anchor = new(0.5f, 1), Pivot = new(0.5f, 1), Y = -390, Width = 800, Fits = true, Spacing = 14,
                        Children =
                        [
                            Row("language", Strings.Language, "language", static () => Open(WindowID_SelectLang), Palette.Green),
                            comment = Row("comment", Strings.Comment, "star", static () => UICenterMasterManager.I.ShowWindow(WindowID_Comment)),
                            feedback = Row("feedback", Strings.Feedback, "mail", Once(static () => Open(WindowID_Feedback))),
                            share = Row("share", Strings.Share, "gift", static () => Tell(SystemDefine.ShowShare)),
                            m_CommunityBtn = Row("m_CommunityBtn", null, "account", Community),
                            policy = Row("policy", Strings.Policy, "shield", static () => Tell(SystemDefine.PolicyCode)),
                            service = Row("service", Strings.Service, "tasks", static () => Tell(SystemDefine.ServiceyCode)),
                            certification = Row("certification", null, "badge", static () => Open(WindowID_Certification)),
                            oppo = Row("oppo", null, "next", static () => Tell(SystemDefine.Oppo)),
                            resetPurchase = Row("resetPurchase", Strings.Setting_Restore, "restart", static () => Tell(SystemDefine.Restore)),
                            conversion = Row("conversion", Strings.Cdk_menu, "ticket", static () => Open(WindowID_Conversion)),
                            logout = Row("logout", null, "back", static () => Open(WindowID_Logout), Palette.Red),
                        ],
                    },
                    m_VersionText = new Label("m_VersionText") { FontSize = 28, Size = new(800, 40), Anchor = new(0.5f, 0), Y = 48, Alpha = 0.6f },
                    new CloseButton { Clicked = Close },
                ],
            },
        ];
        // Added after the tree, since the button it hangs on exists only then.
        m_CommunityRedDot = m_CommunityBtn.Add(new RedDot("m_CommunityRedDot"));
        m_CommunityRedDot.Active = Store.GetInt(SystemDefine.COMMUNITY_CLICKED) == 0;
    }

    /// <summary>
    /// Only creates the button; its place in the Children list puts it in the column.
    /// </summary>
    static PushButton Row(string name, string? key, string icon, Action clicked, Hue? hue = null) => new(name, hue ?? Palette.Blue, key, icon) { Size = new(640, RowHeight - 14), Clicked = clicked };

    /// <summary>
    /// For messages that carry nothing but their key. A reply, where one is expected, comes through
    /// OnMessageReceived.
    /// </summary>
    static void Tell(int key) => KelboAgent.SendMessage(key, 0);
    static void Open(WindowID window) => UICenterMasterManager.I.ShowWindow(window);
    /// <summary>
    /// Asks the table whether it has this window. Entries that open a window are tied to this, so
    /// that a click doesn't ask for one the table lacks.
    /// </summary>
    static bool Has(WindowID window) => Stage.Now.One<WindowTable>().Has(window);

    protected override void OnEnable()
    {
        // The two keys share one handler, whose last branch takes anything that isn't the version
        // to be about certification.
        foreach (var key in (int[])[SystemDefine.GetCurrentVersion, SystemDefine.Certification]) MessageFlow.Register(key, this);
    }

    protected override void OnDisable() => MessageFlow.UnRegister(this);

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        base.ShowWindow(contextData);
        // The version label isn't filled here but when the host's answer arrives.
        Tell(SystemDefine.GetCurrentVersion);
        // Sets the frame's height before the animation starts, so the popup doesn't change size
        // while it grows from 0.85 to 1.
        RefreshOtherSetting();
        Container.Scale = new(0.85f, 0.85f, 1);
        Container.ScaleTo(1, 0.35f).Ease(Curves.WindowEnterCurve);
    }

    public void RefreshOtherSetting()
    {
        var state = GameCenterController.I.settingState;
        // Four conditions must hold together. If the host allows the entry but
        // Prefs_Certification_NoShow is stored, it stays hidden.
        certification.Active = Has(WindowID_Certification) && state.certification && !Store.Has(SystemDefine.Prefs_certification) && !Store.Has(SystemDefine.Prefs_Certification_NoShow);
        FirebaseTapper.FireBaseReport(FirebaseTapper.SETTING_COMMUNITY, "1", FirebaseTapper.COMMUNITY_COMMUNITY);
        m_CommunityBtn.Active = Has(WindowID_CommunityWindow) && state.community;
        feedback.Active = Has(WindowID_Feedback) && state.feedback;
        // Depends on a stored value, not on settingState like its neighbours: anything but 1 under
        // ShowCommentKey hides it.
        comment.Active = Has(WindowID_Comment) && Store.GetInt(SystemDefine.ShowCommentKey) == 1;
        (share.Active, policy.Active, service.Active, oppo.Active, resetPurchase.Active) = (state.share, state.policy, state.service, state.oppo, state.restore);
        conversion.Active = Has(WindowID_Conversion) && state.conversion;
        logout.Active = Has(WindowID_Logout) && state.logout;
        // Must follow the last change of visibility and precede the reading of Height, or the
        // frame would be fitted to the earlier set of entries.
        otherSetting.LayoutNow();
        // Top - 190 is 510: the 390 above the column and 120 below it. Four visible rows take 4 *
        // 104 + 3 * 14 = 458, which makes the frame 968 high.
        Container.Height = otherSetting.Height + Top - 190;
    }

    void Community()
    {
        // Stored for the next time the window is built, as the constructor is what reads it; the
        // dot on this one is cleared separately.
        Store.SetInt(SystemDefine.COMMUNITY_CLICKED, 1);
        m_CommunityRedDot.Active = false;
        FirebaseTapper.FireBaseReport(FirebaseTapper.SETTING_COMMUNITY, "2", FirebaseTapper.COMMUNITY_COMMUNITY);
        Open(WindowID_CommunityWindow);
    }

    public void OnMessageReceived(Message message)
    {
        // The version is the host's text with GameVersion in brackets, and the test option
        // directly behind when a test is present.
        if (message.Key == SystemDefine.GetCurrentVersion)
        {
            m_VersionText.Text = $"{message.Text}({GameCenterController.I.GameVersion}){(ABTestManager.I.HasTest() ? ABTestManager.I.GetCurrentTestOption() : "")}";
        }
        else if (message.State == 1)
        {
            // Comes before the refresh, which checks for this key and so takes the certification
            // entry away. A State other than 1 leaves everything unchanged.
            Flag.Set(SystemDefine.Prefs_certification);
            RefreshOtherSetting();
        }
    }

    protected override bool ShownOnce => true;
}
