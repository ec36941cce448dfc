/*
 * Asks the player five questions in two steps. The constructor builds both pages, the letter and
 * the hidden question list, and TakePart swaps them when the letter's button is pressed. Each
 * question gets OptionOnClick as its callback, which counts the complete questions and keeps the
 * submit button off until none is missing. Submit then reports the chosen options, raises the
 * questionnaire's red dot event and closes the window.
 */
namespace Peekarium;

/// <summary>A letter that invites to a few questions, and the questions.</summary>
public sealed class UIQuestionnaireWindow : PopupWindow
{
    readonly Node letter, questions;
    /// <summary>
    /// Children of the list, total of the counter and source of the report, so a question added
    /// here reaches all three.
    /// </summary>
    readonly Question[] questionList;
    readonly PushButton submitBtn;

    public UIQuestionnaireWindow()
    {
        // sortID goes up from the value it already has, so this window keeps its distance if that
        // value changes.
        windowData.navigationMode = UIWindowNavigationMode.IgnoreNavigation;
        (PageType, sortID) = (3, sortID + 1);
        // The second arguments run on across the questions: each is the one before plus that
        // question's count of options, as in 1 + 5 = 6, 6 + 5 = 11, 11 + 3 = 14 and 14 + 6 = 20.
        // An option added in the middle moves the numbers of the questions after it. The array
        // must be filled before the tree below takes it as children.
        questionList =
        [
            new(Strings.Survey_2, 1, 1, OptionOnClick, Strings.Survey_3, Strings.Survey_4, Strings.Survey_5, Strings.Survey_6, Strings.Survey_7),
            new(Strings.Survey_8, 6, 1, OptionOnClick, Strings.Survey_9, Strings.Survey_10, Strings.Survey_11, Strings.Survey_12, Strings.Survey_13),
            new(Strings.Survey_14, 11, 1, OptionOnClick, Strings.Survey_15, Strings.Survey_16, Strings.Survey_17),
            new(Strings.Survey_18, 14, 2, OptionOnClick, Strings.Survey_19, Strings.Survey_20, Strings.Survey_21, Strings.Survey_22, Strings.Survey_23, Strings.Survey_35),
            new(Strings.Survey_24, 20, 1, OptionOnClick, Strings.Survey_25, Strings.Survey_26),
        ];
        Add(Container = new FriendFrame("containerRect", "parrot", 940, 1400, Strings.Survey_1)
        {
            TitleName = "QuestionTitleText",
            CloseName = "closeBtn",
            Close = { Clicked = Close },
            Y = -130,
            Children =
            [
                letter = new Node("Title")
                {
                    Children =
                    [
                        new Image("paper")
                        {
                            Surface = new SheetSurface(), Size = new(800, 850), Y = 130, Rotation = new(0, 0, 1.5f),
                            Children =
                            [
                                new Image("stamp", "friend-parrot") { Size = new(150), AnchoredPosition = new(290, 320), Rotation = new(0, 0, -8) },
                                new Label("titleStartText", Strings.Survey_27) { Look = TextLook.Heading, FontSize = 60, SmallestSize = 32, Align = Align.Left, Size = new(480, 90), AnchoredPosition = new(-100, 284) },
                                new Label("titleContentText")
                                {
                                    Look = TextLook.Heading, FontSize = 56, SmallestSize = 34, LineSpacing = 1.2f, Align = Align.Left, Size = new(660, 330), AnchoredPosition = new(-10, 20),
                                    Text = I18n.GetFormattedText(Strings.Survey_28, I18n.GetText(Strings.Survey_32), $"<color=#D23C36>{I18n.GetText(Strings.Survey_33)}</color>"),
                                },
                                new Label("titleEndText", Strings.Survey_29) { Look = TextLook.Heading, FontSize = 60, SmallestSize = 32, Align = Align.Right, Size = new(520, 90), AnchoredPosition = new(60, -300) },
                            ],
                        },
                        new MainButton("attendBtn", Strings.Survey_30) { Y = -500, Clicked = TakePart },
                    ],
                },
                questions = new Node("Question")
                {
                    Active = false,
                    Children =
                    [
                        new KWScrollRect("list")
                        {
                            Size = new(890, 1080), Y = 90,
                            Content = new ScrollColumn("questionList", 870) { Spacing = 22, Padding = new(0, 20), Children = questionList },
                        },
                        submitBtn = new MainButton("submitBtn") { Y = -570, Clicked = Submit },
                    ],
                },
            ],
        });
    }

    void TakePart()
    {
        (letter.Active, questions.Active) = (false, true);
        // The submit button was made without a text, so one count here writes it and sets its
        // state before an option is pressed.
        OptionOnClick();
    }

    void OptionOnClick()
    {
        var answered = questionList.Count(static question => question.Complete);
        submitBtn.Off = answered < questionList.Length;
        // With three of five complete the text ends in "(3/5)"; with all five the counter is left
        // out.
        submitBtn.Text.Text = I18n.GetText(Strings.SUBMIT) + (submitBtn.Off ? $"({answered}/{questionList.Length})" : "");
    }

    void Submit()
    {
        // A false result ends the method before the report, the red dot event and Close.
        if (!Flag.First(SystemDefine.QUESTIONNAIRE_HAS_SUBMIT)) return;
        submitBtn.Off = true;
        // The options of all questions become one flat list in question order, so 2 and 7 would go
        // out as "[2,7]".
        GameUtility.UmengAdjust("Questionnaire", "data", $"[{string.Join(',', questionList.SelectMany(static question => question.GetSelectedOptions()))}]");
        RedDotHelper.RedDotEvent.Trigger(RedDotHelper.Questionnaire);
        Close();
    }
}
