namespace Peekarium;

/// <param name="state">Goes to the host with the wish to rate.</param>
public sealed record CommentWindowContextData(int state, Action? closeAction) : BaseWindowContextData;

/// <summary>A few kind words, or some that help. It can do without a record.</summary>
public sealed class UICommentWindow : PopupWindow<CommentWindowContextData>
{
    public UICommentWindow()
    {
        PageType = 3;
        Add(Container = new FriendFrame("Container", "parrot", 900, 900, Strings.Comment)
        {
            TitleName = "titleImg/Text",
            CloseName = "close",
            Close = { Clicked = Close },
            Y = -80,
            Children =
            [
                new StarRow("stars", 5, 150) { Stars = 5, Y = 240 },
                new Label("label") { Look = TextLook.Bold, FontSize = 46, SmallestSize = 30, Text = I18n.GetFormattedText(Strings.LoveSupport, "Peekarium"), Size = new(780, 170), Y = 66 },
                new MainButton("commentButton", Strings.Comment, "star") { Y = -120, Clicked = Rate },
                new BlueButton("feedbackButton", Strings.Feedback, "mail") { Size = new(480, 112), Y = -296, Clicked = Once(static () => KelboAgent.SendMessage(SystemDefine.FeedbakCode, 0)) },
            ],
        });
    }

    void Rate()
    {
        AdjustHelper.SendToken(SystemDefine.Adjust_Comment);
        KelboAgent.SendMessage(SystemDefine.GradeCode, Given?.state ?? 0);
        AdjustHelper.SendToken(SystemDefine.adjust_adfifstar);
    }

    protected override void AfterSlideOut() => Given?.closeAction?.Invoke();
}
