namespace Peekarium;

public sealed record MuseumTipContextData(Action? onCloseCallback) : BaseWindowContextData;

/// <summary>Invites the player to the museum.</summary>
public sealed class UIMuseumTipWindow : PopupWindow
{
    Action? onCloseCallback;

    public UIMuseumTipWindow()
    {
        sortID += 999;
        PageType = 3;
        Add(Container = new PopupFrame("Container", 940, 1100)
        {
            Children =
            [
                new Diorama("scene", 844, 480)
                {
                    Y = 236,
                    Children =
                    [
                        Diorama.Hall("floor_1", 0.9f, 540, 640),
                        new Standing("fan", "figure_elder", 290) { AnchoredPosition = new(-210, -206) },
                        new Standing("fan", "figure_child", 280, flip: true) { AnchoredPosition = new(210, -210) },
                    ],
                },
                new Label("guideText", Strings.Museum_tip_guide) { FontSize = 44, SmallestSize = 30, Look = TextLook.Bold, Size = new(820, 150), Y = -96 },
                new MainButton("GotoBtn", Strings.Goto) { Y = -262, Clicked = OnGotoButtonClick },
                new QuietButton("LaterBtn", Strings.Museum_tip_cancel) { Y = -424, Clicked = OnCloseButtonClick },
                new Title("title", Strings.StoryMode),
            ],
        });
    }

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        onCloseCallback = (contextData as MuseumTipContextData)?.onCloseCallback;
        base.ShowWindow(contextData);
    }

    void Leave(string report)
    {
        AdjustHelper.SendMuseumBtnDepthReport(report);
        var told = onCloseCallback;
        onCloseCallback = null;
        told?.Invoke();
    }

    void OnCloseButtonClick()
    {
        Leave(AdjustHelper.MUM_BTN_ART_GUIDE_LATER);
        Close();
    }

    void OnGotoButtonClick()
    {
        Leave(AdjustHelper.MUM_BTN_ART_GUIDE_GO);
        GameCenterController.I.ReturnToMenuWindow();
        UIMenuWindow.I?.GotoTargetPanel(MenuPanel.Museum, true, false);
    }
}
