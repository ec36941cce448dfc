using static Peekarium.LangTextKey;
using static Peekarium.LangTextManager;

namespace Peekarium;

/// <summary>The truth behind a question that was answered right.</summary>
public sealed class TurlyDialog : BaseDialog
{
    protected override string show_clip => "truth";

    /// <param name="last">It was the case's last question: the button leads out.</param>
    public TurlyDialog(string content, Lens evidence, bool last) : base("turly_dialog", "_turly_dialog")
    {
        (evidence.AnchoredPosition, evidence.Scale) = (new(-40, 262), new(0, 0, 1));
        Add(animationObj = new FriendFrame("animationObj", "dog", 940, 1240)
        {
            Y = -66,
            Children =
            [
                evidence,
                new Stamp("flag", GetText(ui_truly), 500, 120) { AnchoredPosition = new(-150, 454) },
                new Label("content") { Text = content, FontSize = 48, SmallestSize = 30, Size = new(820, 320), Y = -204 },
                Says(new MainButton("btn") { Y = -490, Clicked = Hide }, last ? ui_submit_clue : ui_continue_mrl),
            ],
            Title = { Text = GetText(ui_doubts_turly) },
            Close = { Clicked = Hide },
            Friend = { Glad = true },
        });
        evidence.ScaleTo(0.85f, 0.5f).Ease(Curves.ElasticityCurve).Delay(Seconds);
    }
}
