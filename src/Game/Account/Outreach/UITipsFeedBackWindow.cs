/*
 * Repeats a hint to the player and takes the answer that it did not help. Take fills in the text
 * from the context data, and the button reports the hint's message before it submits.
 */
namespace Peekarium;

/// <summary>The hint once more, and a button that says it was no help.</summary>
public sealed class UITipsFeedBackWindow : TipsFeedBackWindow
{
    readonly Label m_TipText;

    public UITipsFeedBackWindow() => Children =
    [
        Container = new FriendFrame("m_ContainerRect", "parrot", 900, 760, Strings.Hint)
        {
            Close = { Clicked = Close }, Y = -60,
            Children =
            [
                new Card("paper", Palette.Cream, 780, 320) { Y = 100, Children = [m_TipText = new Label("m_TipText") { FontSize = 44, SmallestSize = 28, Size = new(700, 270) }] },
                new MainButton("m_SubmitBtn", Strings.Tip_no) { Y = -210, Clicked = SubmitBtnOnClick },
            ],
        },
    ];

    protected override void Take(TipsFeedBackContextData given) => m_TipText.Text = given.tips;

    void SubmitBtnOnClick()
    {
        // The message goes out as JSON. Submit gets an empty reason, since this window offers none
        // to choose.
        FirebaseTapper.FirebaseReport("tip_feedback", "key", Json.Write(Given.msg, ProgressJson.Of<TipsFeedBackMsg>()));
        Submit("");
    }
}
