namespace Peekarium;

/// <summary>Asks whether the player wants to go. All that he has reached goes with him, and the game ends.</summary>
public sealed class UILogoutWindow : PopupWindow
{
    protected override Node Container { get; }

    public UILogoutWindow()
    {
        var props = ConfigurationManager.I.props;
        Portrait head;
        Children =
        [
            Container = new PopupFrame("Container", 900, 940)
            {
                Children =
                [
                    new Title("title", Strings.ExitGame, 760),
                    head = new Portrait("head", 260, Palette.Yellow) { Y = 230, Interactable = false },
                    new Label("name") { Text = props.currentName, Tags = false, Look = TextLook.Heading, FontSize = 50, SmallestSize = 28, Size = new(760, 70), Y = 56 },
                    new Row("lost")
                    {
                        Size = new(780, 190), Y = -90, Spacing = 30,
                        Children = [Lost("star"), Lost("trophy"), Lost("museum"), Lost("Sprites/Atlas/PropIconAtlas/magnifier")],
                    },
                    new MainButton("confirm", Strings.Confirm, hue: Palette.Red) { Y = -310, Clicked = OnConfirmButtonClick },
                    new CloseButton { Clicked = Close },
                ],
            },
        ];
        head.Show(props.currentHeadIndex);
    }

    static Card Lost(string icon) => new("lost", Palette.Cream, 160, 160)
    {
        Children = [new Image("icon", icon) { Size = new(120) }, new Image("cross", "cross") { Size = new(70), AnchoredPosition = new(52, -52) }],
    };

    static void OnConfirmButtonClick()
    {
        ConfigurationManager.I.DeleteAllSavedInfo();
        Store.DeleteAll();
        Stage.Now.Seal();
        KelboAgent.SendMessage(SystemDefine.Logout, 0);
        KelboAgent.Return(ReturnState.Exit, 0);
    }
}
