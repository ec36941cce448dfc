/*
 * Shows whether the cloud holds a save and from when, and starts the transfers in both directions.
 * Each showing requests the listing, and GetSaveInfoCallBack turns its state into texts and
 * buttons. Upload and download first ask through the confirm window, then stop any running
 * request, start the process panel and hand a callback to the account manager. The callbacks end
 * the panel, which shows the result once it has finished. A successful upload requests the listing
 * again; a successful download refreshes the menu, the profiles and the player.
 */
using static Peekarium.AccountManager;

namespace Peekarium;

/// <summary>What lies in the cloud, and the two ways between it and here.</summary>
public sealed class UIAccountWindow : AccountPopup
{
    readonly Chip account;
    readonly WaitingLabel m_SaveDesText;
    readonly Label m_SaveDateText;
    readonly Image acorn;
    readonly PushButton m_ReloadBtn, m_UpLoadBtn, m_DownLoadBtn;
    readonly ProcessPanel m_ProcessPanel;

    public UIAccountWindow()
    {
        PageType = 3;
        sortID++;
        // The process panel comes last among the children, so that it lies over the frame while a
        // transfer runs.
        Children =
        [
            Container = new FriendFrame("m_ContainerRect", "squirrel", 940, 1200, Strings.Account_10, 700)
            {
                Close = { Clicked = Close }, Y = -110,
                Children =
                [
                    account = new Chip("m_AccountTypeText", "account", 560, 92) { Y = 476 },
                    new Diorama("sky", 820, 440)
                    {
                        Y = 190,
                        Children =
                        [
                            new Image("air") { Surface = new MatSurface(Palette.Blue), Size = new(820, 440) },
                            new Image("cloud", "cloud") { Size = new(240), AnchoredPosition = new(-300, 110), Alpha = 0.7f },
                            new Image("cloud", "cloud") { Size = new(200), AnchoredPosition = new(320, 130), Alpha = 0.7f },
                            acorn = new Image("acorn", "acorn") { Size = new(220), Y = 96 },
                            new Image("cloud", "cloud") { Size = new(470), Y = -84 },
                        ],
                    },
                    m_SaveDesText = new WaitingLabel("m_SaveDesText", 0.5f) { Look = TextLook.Heading, FontSize = 46, SmallestSize = 30, Size = new(820, 66), Y = -64 },
                    m_SaveDateText = new Label("m_SaveDateText") { FontSize = 40, SmallestSize = 26, Size = new(820, 54), Y = -124 },
                    m_UpLoadBtn = new GreenButton("m_UpLoadBtn", Strings.Account_11, "arrow-up") { Size = new(408, 160), AnchoredPosition = new(-212, -262), Clicked = UpLoadBtnOnClick },
                    m_DownLoadBtn = new BlueButton("m_DownLoadBtn", Strings.Account_12, "arrow-down") { Size = new(408, 160), AnchoredPosition = new(212, -262), Clicked = DownLoadBtnOnClick },
                    m_ReloadBtn = new GreenButton("m_ReloadBtn", Strings.Account_15, "restart") { Size = new(620, 160), Y = -262, Clicked = () => GetOnlineSaveInfo(false) },
                    // Hidden: nobody should lose his progress by a tap.
                    new IconButton("m_DeleteBtn", "cross", Palette.Metal) { AnchoredPosition = new(380, 476), Active = false, Clicked = DeleteBtnOnClick },
                    new QuietButton("m_UnbindBtn", Strings.Account_35) { Y = -450, Clicked = UnbindBtnOnClick },
                ],
            },
            m_ProcessPanel = new ProcessPanel(),
        ];
    }

    public override bool HoldsBack => m_ProcessPanel.Active;

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        // Without account info the type is null and falls through to the icon and text of type 1.
        // That doesn't show, as the chip is active only for a player who is logged in.
        var type = Account.GetAccountInfo()?.accountType;
        (account.Active, account.Icon.Sprite) = (Account.IsLoggedIn(), Resources.Sprite(type is 2 ? "mail" : "account"));
        account.Text.Text = type is 3 ? Apple : I18n.GetText(type is 2 ? Strings.Account_34 : Strings.Account_33);
        GetOnlineSaveInfo(false);
        base.ShowWindow(contextData);
    }

    /// <param name="setLoaclSha">What is there now is what the player has here.</param>
    void GetOnlineSaveInfo(bool setLoaclSha)
    {
        m_SaveDesText.Wait(Strings.Account_6);
        (m_SaveDateText.Active, acorn.Active) = (false, false);
        // Both transfers stay off until the listing has answered. The reload button goes away as
        // well, so a second listing can't be started from it meanwhile.
        Offer(save: false, load: false);
        Account.GetAllSaveInfo(GetSaveInfoCallBack, setLoaclSha);
    }

    // Where the cloud can't be reached there is only one thing to do.
    void Offer(bool save, bool load, bool again = false)
    {
        (m_UpLoadBtn.Off, m_DownLoadBtn.Off) = (!save, !load);
        (m_UpLoadBtn.Active, m_DownLoadBtn.Active, m_ReloadBtn.Active) = (!again, !again, again);
    }

    void GetSaveInfoCallBack(HttpRequestState state)
    {
        // HasSaveFile allows both directions, NoSaveFile only the upload, and Failed swaps both
        // buttons for the reload button. Any other state gets the text for failure but keeps the
        // upload.
        var there = state is HttpRequestState.HasSaveFile;
        m_SaveDesText.Say(there ? Strings.Account_7 : state is HttpRequestState.NoSaveFile ? Strings.Account_9 : Strings.Account_14);
        Offer(save: true, load: there, again: state is HttpRequestState.Failed);
        (m_SaveDateText.Active, acorn.Active) = (there, there);
        // Read in every state, even without a save; the label is hidden then, so the date isn't
        // seen.
        var at = Account.GetUpdatedTime();
        m_SaveDateText.Text = I18n.GetFormattedText(Strings.Account_8, at.Year, at.Month, at.Day, at.Hour, at.Minute);
    }

    void UpLoadBtnOnClick()
    {
        // Checked before the question, so that nobody confirms an upload that is then refused.
        if (CheckCanUpLoad()) Ask(2, () => UpLoad(replaces: false));
        else Say(Strings.Account_29);
    }

    void DownLoadBtnOnClick() => Ask(1, DownLoad);

    /// <summary>
    /// The action runs only through the main button of the confirm window. Its close button drops
    /// the action, and nothing is transferred.
    /// </summary>
    static void Ask(int type, Action confirmed) => UICenterMasterManager.I.ShowWindow(WindowID_AccountConfirmWindow, new AccountConfirmWindowContextData(type, confirmed));

    /// <summary>
    /// The first try passes false. Only after the answer NoSave and a second confirmation is it
    /// repeated with true, so damaged data in the cloud isn't replaced unasked.
    /// </summary>
    void UpLoad(bool replaces)
    {
        Account.StopCurrentHttpRequest();
        m_ProcessPanel.Begin(1);
        Account.UploadSave(UploadCallBack, replaces);
    }

    void UploadCallBack(HttpRequestState state)
    {
        if (state is HttpRequestState.NoSave)
        {
            // The question is handed to End and not asked here, so it appears once the panel has
            // gone. The bar doesn't run to its end, as nothing was saved.
            m_ProcessPanel.End(fills: false, () => Ask(3, () => UpLoad(replaces: true)));
            return;
        }
        var key = state switch { HttpRequestState.Success => Strings.Account_17, HttpRequestState.IllegalVersion => Strings.Account_19, _ => Strings.Account_18 };
        // Whatever isn't Failed lets the bar run full before the message. At 0.6 a second, a bar
        // at 0.4 needs one more second; the new listing below doesn't wait for that.
        m_ProcessPanel.End(fills: state is not HttpRequestState.Failed, () => Say(key));
        if (state is HttpRequestState.Success) GetOnlineSaveInfo(true);
    }

    void DownLoad()
    {
        Account.StopCurrentHttpRequest();
        // Has to precede the callback below: Begin resets what End has set, so in the other order
        // the panel would stay open.
        m_ProcessPanel.Begin(2);
        if (UIMenuWindow.I is not { } menu)
        {
            // Without a menu the download isn't started. Going through the callback ends the panel
            // and tells the player of the failure as usual.
            DownLoadCallBack(HttpRequestState.Failed);
            return;
        }
        // The pages that show the progress give way while it is replaced.
        menu.GotoTargetPanel(MenuPanel.Decode, true, false);
        Account.DownLoadSave(DownLoadCallBack, true);
    }

    void DownLoadCallBack(HttpRequestState state)
    {
        var key = state switch
        {
            HttpRequestState.Success => Strings.Account_21,
            HttpRequestState.SameVersion => Strings.Account_23,
            HttpRequestState.NoSave => Strings.Account_Damaged,
            _ => Strings.Account_22,
        };
        // Only a success fills the bar here, whereas an upload also fills it for a refused
        // version.
        m_ProcessPanel.End(fills: state is HttpRequestState.Success, () => Say(key));
        if (state is not HttpRequestState.Success) return;
        // The progress has been replaced beneath the open pages, so what they show has to be read
        // again. This happens at once, while the bar may still be running to its end.
        UIMenuWindow.I?.RefreshProgress();
        foreach (var profile in ProfileWindow.All) profile.RefreshAchievements();
        RefreshPlayer();
    }

    void DeleteBtnOnClick()
    {
        Account.StopCurrentHttpRequest();
        m_ProcessPanel.Begin(3);
        // Shares the callback of the upload. The panel doesn't run the action given to End for
        // type 3, so no message about an upload appears, but a success still requests the listing
        // again.
        Account.DeleteSave(UploadCallBack);
    }

    void UnbindBtnOnClick()
    {
        Unbind();
        Close();
    }

    protected override void AfterSlideOut()
    {
        base.AfterSlideOut();
        // A listing may still be on its way when the window closes; its answer would change labels
        // and buttons that are no longer shown.
        Account.StopCurrentHttpRequest();
    }
}
