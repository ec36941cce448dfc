namespace Peekarium;

/// <param name="confirmAction">Runs when the window is gone, if the player wants to join.</param>
public sealed record IOSTestflightWindowContextData(Action? confirmAction) : BaseWindowContextData;

/// <summary>Invites the player to the group that plays new levels first.</summary>
public sealed class UIIOSTestflightWindow : PopupWindow<IOSTestflightWindowContextData>
{
    public UIIOSTestflightWindow()
    {
        (PageType, sortID) = (3, sortID + 5);
        Add(Container = new FriendFrame("m_ContainerRect", "parrot", 940, 860, Strings.Testflight_1, 860)
        {
            Close = { Clicked = Close },
            Y = -60,
            Children =
            [
                new Image("picture", "badge") { Size = new(240), Y = 190 },
                new Label("m_DesText", Strings.Testflight_2) { Look = TextLook.Bold, FontSize = 46, SmallestSize = 30, Size = new(800, 190), Y = -40 },
                new MainButton("m_ConfirmBtn", Strings.Testflight_3) { Y = -270, Clicked = Confirm },
            ],
        });
    }

    public override void ShowWindow(BaseWindowContextData? contextData)
    {
        base.ShowWindow(contextData);
        ZQReportHelper.WindowShowReport("testflight");
    }

    void Confirm()
    {
        ZQReportHelper.BtnClickReport(ZQReportHelper.BID_Testflight);
        Close(Given.confirmAction);
    }
}
