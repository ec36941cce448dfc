/*
 * Stands in the way of the duel when the chances are used up and offers two ways out. A timer runs
 * PlayOn, which goes back to the same picture; the home button leaves for the menu. Only PlayOn
 * invokes the given callback, so the fail time saved before this window opened stays in force for
 * whoever goes home.
 */
namespace Peekarium;

/// <summary>All chances are gone: a timer brings them back, or the duel is over.</summary>
public sealed class UIPVPErrorFailWindow : PopupWindow<PromotionContextData>
{
    public UIPVPErrorFailWindow()
    {
        (windowData.navigationMode, windowData.fixedWindow, PageType) = (UIWindowNavigationMode.IgnoreNavigation, true, 3);
        PropOffer playOn;
        Add(Container = new PopupFrame("Container", 900, 700)
        {
            Y = -80,
            Children =
            [
                new Friend("friend", "bear", 330) { Anchor = new(0.5f, 1), Y = 52 },
                new Title("title", Strings.Hint),
                new Label("tipText", Strings.Warning_Tip) { Look = TextLook.Heading, FontSize = 50, SmallestSize = 30, Size = new(780, 200), Y = 150 },
                playOn = new PropOffer("timerSkipBtn", Strings.Common_Playon, PropsHelper.PropID_Timer, PlayOn)
                {
                    Size = new(620, 172), Y = -60, Shop = new(null, SystemDefine.CurrentGameType, "nil", null, ZQ_AREA_ID.PVP),
                },
                new OrangeButton("ReturnBtn", Strings.Home, "home") { Size = new(480, 116), Y = -236, Clicked = Once(static () => GameCenterController.I.ReturnToMenuWindow()) },
            ],
        });
        playOn.Text.FontSize = 64;
    }

    public override bool HoldsBack => true;

    void PlayOn()
    {
        // The callback refills the chances and clears the fail time, so it runs before the player
        // gets the pictures back.
        Given.OnCloseCallback?.Invoke();
        Close();
        CoolDownWindow.SendTimerReport();
    }
}
