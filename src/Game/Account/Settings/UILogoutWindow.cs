/*
 * Shows the player's portrait and name beside crossed-out icons of what will be lost, and on
 * confirmation wipes the saved data and leaves. The portrait and name are read from props in the
 * constructor, so they show the state at the time the window was built.
 */
namespace Peekarium;

/// <summary>Asks whether the player wants to go. All that he has reached goes with him, and the game ends.</summary>
public sealed class UILogoutWindow : PopupWindow
{
    public UILogoutWindow()
    {
        var props = ConfigurationManager.I.props;
        Portrait head;
        Add(Container = new PopupFrame("Container", 900, 1060)
        {
            Children =
            [
                new Title("title", Strings.Logout),
                head = new Portrait("head", 260, Palette.Yellow) { Y = 290, Interactable = false },
                new Label("name") { Text = props.currentName, Tags = false, Look = TextLook.Heading, FontSize = 50, SmallestSize = 28, Size = new(760, 70), Y = 116 },
                new Row("lost")
                {
                    Size = new(780, 190), Y = -24, Spacing = 30,
                    Children = [Lost("star"), Lost("trophy"), Lost("museum"), Lost("Sprites/Atlas/PropIconAtlas/magnifier")],
                },
                new Label("tip", Strings.Logout_tip) { Look = TextLook.Bold, FontSize = 42, SmallestSize = 30, Size = new(780, 130), Y = -186 },
                new MainButton("confirm", Strings.Confirm, hue: Palette.Red) { Y = -370, Clicked = OnConfirmButtonClick },
                new CloseButton { Clicked = Close },
            ],
        });
        head.Show(props.currentHeadIndex);
    }

    /// <summary>
    /// The cross sits 52 right of and 52 below the icon's place, so that the icon stays readable
    /// under it.
    /// </summary>
    static Card Lost(string icon) => new("lost", Palette.Cream, 160, 160)
    {
        Children = [new Image("icon", icon) { Size = new(120) }, new Image("cross", "cross") { Size = new(70), AnchoredPosition = new(52, -52) }],
    };

    static void OnConfirmButtonClick()
    {
        // The login state is read as the argument, before anything is wiped. The deletions precede
        // the messages to the host because Exit comes last, and later work couldn't be relied on.
        ConfigurationManager.I.DeleteAllSavedInfo(AccountManager.I.IsLoggedIn());
        Store.DeleteAll();
        Stage.Now.Seal();
        KelboAgent.SendMessage(SystemDefine.Logout, 0);
        KelboAgent.Return(ReturnState.Exit, 0);
    }
}
