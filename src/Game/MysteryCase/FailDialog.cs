using static Peekarium.LangTextKey;
using static Peekarium.LangTextManager;

namespace Peekarium;

/// <summary>That wasn't it: shows the hearts that are left, and leads to a hint.</summary>
public sealed class FailDialog : BaseDialog
{
    protected override string show_clip => "doubt";

    public FailDialog(int hearCount, Action tipCallback) : base("fail_dialog", "_fail_dialog")
    {
        Add(animationObj = new FriendFrame("animationObj", "dog", 940, 1040)
        {
            Children =
            [
                new HeartRow("heartObj", 170) { Hearts = hearCount, Y = 280 },
                new Label("content") { Text = GetText(ui_vix_dsc), FontSize = 46, SmallestSize = 30, Size = new(800, 210), Y = 60 },
                Says(new MainButton("btn_continue") { Y = -150, Clicked = Hide }, ui_continue_mrl),
                Says(new BlueButton("btn_tip", icon: "Sprites/Atlas/PropIconAtlas/magnifier") { Size = new(620, 148), Y = -350, Clicked = () => OnDismiss(tipCallback) }, ui_look_tip),
            ],
            Title = { Text = GetText(ui_fail) },
            Close = { Clicked = Hide },
        });
    }
}
