namespace Peekarium;

/// <summary>The parrot takes a letter to the makers.</summary>
public sealed class UIFeedbackWindow : PopupWindow
{
    public UIFeedbackWindow()
    {
        PageType = 3;
        Add(Container = new FriendFrame("Container", "parrot", 900, 720, Strings.Feedback)
        {
            TitleName = "titleImg/Text",
            CloseName = "close",
            Close = { Clicked = Close },
            Y = -60,
            Children =
            [
                new Image("letter", "mail") { Size = new(230), Y = 150 },
                new Label("label", Strings.ImproveGame) { Look = TextLook.Bold, FontSize = 46, SmallestSize = 32, Size = new(760, 130), Y = -30 },
                new MainButton("feedbackbutton", Strings.Feedback) { Y = -208, Clicked = static () => KelboAgent.SendMessage(SystemDefine.FeedbakCode, 0) },
            ],
        });
    }
}
