/*
 * Shows a final notice whose quitBtn hands ReturnState.Exit to the host, with a sortID raised by
 * 1000.
 */
namespace Peekarium;

/// <summary>Nothing is left but to leave.</summary>
public sealed class UIForceQuitWindow : PopupWindow
{
    public UIForceQuitWindow()
    {
        (windowData.showMode, windowData.navigationMode, PageType, sortID) = (UIWindowShowMode.HideOtherWindow, UIWindowNavigationMode.IgnoreNavigation, 3, sortID + 1000);
        // The frame's own Close is switched off, which leaves quitBtn as the one button set up
        // here.
        Add(Container = new FriendFrame("containerRect", "frog", 900, 700, Strings.Clearance)
        {
            Close = { Active = false },
            Y = -60,
            Children =
            [
                new Image("clock", "timer") { Size = new(260), Y = 100 },
                new MainButton("quitBtn", Strings.Confirm) { Y = -180, Clicked = static () => KelboAgent.Return(ReturnState.Exit, 0) },
            ],
        });
    }

    public override bool HoldsBack => true;
}
