/*
 * Lets the player tick one reason why a hint was wrong and add a few words. Each switch of a
 * choice runs Look, which turns the submit button on only while something is ticked; the press
 * then makes a reason code from the choice's position and hands it to the base class through
 * Submit.
 */
namespace Peekarium;

/// <summary>What is wrong with a hint: a tick is enough, a word is welcome.</summary>
public sealed class UITipsFeedBack2Window : TipsFeedBackWindow
{
    /// <summary>
    /// The position in this array becomes the number in the reason code, so reordering the texts
    /// changes what a code means.
    /// </summary>
    static readonly string[] reasons = [Strings.Feedback_tips_3, Strings.Feedback_tips_4, Strings.Feedback_tips_5, Strings.Feedback_tips_6, Strings.Feedback_tips_7, Strings.Feedback_tips_12];

    readonly Choice[] m_OptionList;
    readonly TextField m_OtherInput;
    readonly PushButton m_SubmitBtn;

    public UITipsFeedBack2Window()
    {
        // Only one reason is reported.
        var one = new ToggleGroup { MayBeEmpty = true };
        Add(Container = new FriendFrame("m_Container", "parrot", 940, 1400, Strings.Feedback_tips_1, 720)
        {
            Close = { Clicked = Close },
            Y = -130,
            Children =
            [
                new Label("m_SelectText", Strings.Feedback_tips_2) { Look = TextLook.Heading, FontSize = 50, SmallestSize = 32, Size = new(820, 70), Y = 574 },
                .. m_OptionList = [.. reasons.Select((reason, i) => new Choice($"{i + 1}", reason, 840) { Group = one, Y = 470 - i * 120, Switched = _ => Look() })],
                new Label("m_OtherText", Strings.Feedback_tips_8) { Look = TextLook.Heading, FontSize = 44, SmallestSize = 28, Size = new(820, 60), Y = -256 },
                m_OtherInput = new TextField("m_OtherInput") { Size = new(840, 150), Y = -366, ManyLines = true, Limit = 300, Placeholder = I18n.GetText(Strings.Feedback_tips_9) },
                m_SubmitBtn = new MainButton("m_SubmitBtn", Strings.Feedback_tips_10) { Y = -560, Off = true, Clicked = SubmitBtnOnClick },
            ],
        });
    }

    void Look() => m_SubmitBtn.Off = !m_OptionList.Any(static option => option.On);

    void SubmitBtnOnClick()
    {
        // The index is -1 when nothing is ticked, and then nothing is submitted.
        var last = Array.FindLastIndex(m_OptionList, static option => option.On);
        if (last < 0) return;
        // Positions count from 0 and codes from 1, with two digits: the fourth choice has index 3
        // and gives "feedback_04".
        var reason = $"feedback_{last + 1:D2}";
        Debuger.Log($"Kelbo关卡提示反馈：问题ID：{reason}  其他：{m_OtherInput.Text}");
        Submit(reason);
    }
}
