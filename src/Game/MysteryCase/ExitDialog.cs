using static Peekarium.LangTextKey;
using static Peekarium.LangTextManager;

namespace Peekarium;

/// <summary>Asks before a case is left.</summary>
public sealed class ExitDialog : BaseDialog
{
    public ExitDialog(Action callback) : base("exit_dialog", "_exit_dialog")
    {
        Add(animationObj = new PopupFrame("animationObj", 860, 620)
        {
            Children =
            [
                new Label("content") { Text = GetText(ui_exit_tip), FontSize = 60, SmallestSize = 36, Look = TextLook.Heading, Size = new(740, 200), Y = 170 },
                Says(new GreenButton("exitText") { Size = new(560, 148), Y = -10, Clicked = () => OnDismiss(callback) }, ui_level_ok),
                Says(new BlueButton("closeText") { Size = new(560, 120), Y = -180, Clicked = Hide }, ui_exit_cancel),
            ],
        });
    }
}
