namespace Peekarium;

/// <summary>A text field that offers to paste when it is pressed long.</summary>
public class InputFieldCustom : TextField
{
    const float LongPress = 1;

    readonly Button pasteBtn;
    bool touched, pressed;
    float time;

    public InputFieldCustom(string name) : base(name)
    {
        Placeholder = I18n.GetText(Strings.Cdk_holder) + "..";
        pasteBtn = Add(new BlueButton("pasteBtn", Strings.Paste_btn)
        {
            Size = new(240, 96),
            Anchor = new(0.5f, 1),
            AnchoredPosition = new(0, 60),
            Active = false,
            Clicked = PasteBtnOnClick,
        });
        TextChanged += _ => InputValueChanged();
    }

    public override void PointerDown(Pointer p)
    {
        if (!touched) Text = "";
        touched = pressed = true;
    }

    public override void PointerUp(Pointer p) => pressed = false;

    public override void Step(float seconds)
    {
        base.Step(seconds);
        if (!pressed) time = 0;
        if (!pressed || pasteBtn.Active || (time += seconds) <= LongPress) return;
        if (Stage!.Platform.Clipboard.Length > 0) pasteBtn.Active = true;
        else time = 0;
    }

    public void PasteBtnOnClick()
    {
        Text += Stage!.Platform.Clipboard;
        ClosePasteBtn();
    }

    public void ClosePasteBtn() => pasteBtn.Active = false;
    public void InputValueChanged() => ClosePasteBtn();
}
