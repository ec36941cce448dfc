namespace Peekarium;

public sealed record ConfirmContextData(Action? closeCallback, Action? confirmCallback, string context) : BaseWindowContextData;

/// <summary>Asks a question that is answered by yes or no.</summary>
public sealed class UIConfirmWindow : PopupWindow<ConfirmContextData>
{
    readonly Label question;

    public UIConfirmWindow()
    {
        PageType = 3;
        Add(Container = new PopupFrame("Container", 880, 620)
        {
            Children =
            [
                new Node("title") { Anchor = new(0.5f, 1), Children = [new Title("Text", Strings.Hint)] },
                question = new Label("Context") { FontSize = 46, SmallestSize = 28, Size = new(740, 260), Y = 56 },
                new RedButton("cancel", Strings.Cancel) { Width = 350, AnchoredPosition = new(-190, -188), Clicked = () => Answer(Given.closeCallback) },
                new GreenButton("confirm", Strings.Confirm) { Width = 350, AnchoredPosition = new(190, -188), Clicked = () => Answer(Given.confirmCallback) },
                new CloseButton { Clicked = () => Answer(Given.closeCallback) },
            ],
        });
    }

    protected override void Take(ConfirmContextData given) => question.Text = given.context;

    void Answer(Action? then)
    {
        then?.Invoke();
        Close();
    }
}
