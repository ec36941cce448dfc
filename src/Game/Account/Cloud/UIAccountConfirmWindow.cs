namespace Peekarium;

/// <summary>1 asks whether to load the progress from the cloud, 2 whether to save it there, 3 whether to save it over something damaged.</summary>
public sealed record AccountConfirmWindowContextData(int type, Action? confirmAction) : BaseWindowContextData;

/// <summary>Either way something is replaced: the player is asked first.</summary>
public sealed class UIAccountConfirmWindow : PopupWindow<AccountConfirmWindowContextData>
{
    readonly Label m_DesText, m_Des2Text;
    readonly MainButton m_ConfirmBtn;

    public UIAccountConfirmWindow()
    {
        PageType = 3;
        sortID += 5;
        Add(Container = new PopupFrame("m_ContainerRect", 900, 720)
        {
            Children =
            [
                new Title("m_TitleText", Strings.Hint, 700),
                m_DesText = new Label("m_DesText") { Look = TextLook.Bold, FontSize = 50, SmallestSize = 32, Size = new(760, 190) },
                m_Des2Text = new Label("m_Des2Text", Strings.Account_28) { FontSize = 42, SmallestSize = 30, Size = new(760, 110), Y = -10 },
                m_ConfirmBtn = new MainButton("m_ConfirmBtn") { Y = -194, Clicked = () => Close(Given.confirmAction) },
                new CloseButton("m_CloseBtn") { Clicked = Close },
            ],
        });
    }

    protected override void Take(AccountConfirmWindowContextData given)
    {
        var saves = given.type != 1;
        (m_Des2Text.Active, m_DesText.Y) = (saves, saves ? 150 : 110);
        (m_DesText.Key, m_ConfirmBtn.Text.Key) = saves ? (Strings.Account_26, Strings.Account_27) : (Strings.Account_24, Strings.Account_25);
        if (given.type == 3) m_DesText.Text = $"{I18n.GetText(Strings.Account_Damaged)}\n{m_DesText.Text}";
    }
}
