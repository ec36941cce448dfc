using static Peekarium.LangTextKey;
using static Peekarium.LangTextManager;

namespace Peekarium;

/// <summary>The truth behind a question that was answered right.</summary>
public sealed class TurlyDialog : BaseDialog
{
    protected override Node animationObj { get; }
    protected override string show_clip => "truth";

    public TurlyDialog(string content) : base("turly_dialog", "_turly_dialog")
    {
        Add(animationObj = new FriendFrame("animationObj", "dog", 940, 1080)
        {
            Children =
            [
                new Stamp("flag", GetText(ui_truly), 560, 130) { Y = 330 },
                new Label("content") { Text = content, FontSize = 48, SmallestSize = 30, Size = new(800, 440), Y = 0 },
                Says(new MainButton("btn") { Y = -380, Clicked = Hide }, ui_continue_mrl),
            ],
            Title = { Text = GetText(ui_doubts_turly) },
            Close = { Clicked = Hide },
            Friend = { Glad = true },
        });
    }
}
