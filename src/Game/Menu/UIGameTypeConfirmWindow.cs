namespace Peekarium;

public sealed record GameTypeConfirmWindowContextData(int gameType) : BaseWindowContextData;

/// <summary>Asks once more before a mode is begun with; "no" leads back to the choice.</summary>
public sealed class UIGameTypeConfirmWindow : PopupWindow<GameTypeConfirmWindowContextData>
{
    public UIGameTypeConfirmWindow()
    {
        sortID += 999;
        PageType = 1;
        Add(Container = new PopupFrame("m_Container", 940, 700)
        {
            Children =
            [
                new Title("m_TitleText", Strings.Hint),
                new Label("m_DesText", Strings.ABTestUnlock_15) { Look = TextLook.Heading, FontSize = 54, SmallestSize = 32, Size = new(800, 160), Y = 120 },
                new MainButton("m_ConfirmBtn", Strings.Confirm) { Y = -70, Clicked = () => Close(Confirmed) },
                new QuietButton("m_CancelBtn", Strings.Cancel) { Y = -230, Clicked = BackToChoice },
                new CloseButton("m_CloseBtn") { Clicked = BackToChoice },
            ],
        });
    }

    void Confirmed() => UIGameTypeSelectWindow.Choose(Given?.gameType switch { 1 => true, 2 => false, _ => null });
    void BackToChoice() => Close(static () => UICenterMasterManager.I.ShowWindow(WindowID_GameTypeSelectWindow));
}
