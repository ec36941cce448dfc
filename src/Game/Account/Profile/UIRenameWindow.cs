/*
 * Lets the player edit the name kept in props and saves it once the host agrees. ShowWindow fills
 * the field, and OnComfirmButtonClick filters the text locally before sending it under
 * CheckDirtyWord. OnMessageReceived then either stores the name or has Refuse empty the field. The
 * confirm button stays off while an answer is outstanding.
 */
namespace Peekarium;

/// <summary>A new name, on the player's name tag. The host has a word in it.</summary>
public sealed class UIRenameWindow : OverProfileWindow, IMessageCallback
{
    /// <summary>
    /// Shortest is measured after trimming, Longest is the field's Limit: " a " counts as 1 and is
    /// refused.
    /// </summary>
    const int Shortest = 2, Longest = 16;

    readonly Portrait head;
    readonly TextField m_InputField;
    readonly PushButton m_ConfirmBtn;
    /// <summary>
    /// The text under check. The answer's State decides about this copy, so edits made while
    /// waiting don't get stored.
    /// </summary>
    string sent = "";

    public UIRenameWindow()
    {
        PageType = 3;
        sortID++;
        Add(Container = new Node("m_ContainerRect")
        {
            Size = new(900, 640),
            Y = -20,
            Children =
            [
                head = new Portrait("head", 310, Palette.Yellow) { Anchor = new(0.5f, 1), Y = 178, Interactable = false },
                new PopupFrame("frame", 900, 640),
                new Title("m_TipText", Strings.Personal_Rename, 800),
                m_InputField = new TextField("m_InputField") { Size = new(740, 150), Y = 90, Limit = Longest, Submitted = _ => OnComfirmButtonClick() },
                m_ConfirmBtn = new MainButton("m_ConfirmBtn", Strings.Confirm) { Y = -140, Clicked = OnComfirmButtonClick },
                new CloseButton { Clicked = Close },
            ],
        });
        (m_InputField.Label.Look, m_InputField.Label.FontSize, m_InputField.Label.Align) = (TextLook.Heading, 72, Align.Center);
    }

    protected override void OnEnable() => MessageFlow.Register(SystemDefine.CheckDirtyWord, this);
    protected override void OnDisable() => MessageFlow.UnRegister(this);

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        base.ShowWindow(contextData);
        var props = ConfigurationManager.I.props;
        head.Show(props.currentHeadIndex);
        m_InputField.Text = props.currentName;
        m_InputField.Focus();
    }

    void OnComfirmButtonClick()
    {
        // The field's Submitted also leads here, past the button, so the button's state is tested
        // by hand to keep a second request from going out.
        if (m_ConfirmBtn.Off) return;
        sent = m_InputField.Text;
        if (sent.Trim().Length < Shortest || DirtyWordsFactory.CreateDefault().Contains(sent, DirtyWordsMatchMode.Min, trimSpaceMode: false))
        {
            Refuse();
            return;
        }
        m_ConfirmBtn.Off = true;
        KelboAgent.SendMessage(SystemDefine.CheckDirtyWord, 0, sent);
    }

    void Refuse()
    {
        m_InputField.Text = "";
        m_InputField.Focus();
    }

    public void OnMessageReceived(Message message)
    {
        // Switched on before the branch, so that a refused player can try again.
        m_ConfirmBtn.Off = false;
        if (message.State is not 1)
        {
            Refuse();
            return;
        }
        ConfigurationManager.I.props.currentName = sent;
        ConfigurationManager.I.WriteProps();
        RefreshPlayer();
        Close();
    }
}
