/*
 * Announces that the famous guest's buff is running, and counts down what is left of it. Take sets
 * the text, the clock and the closing action. The button and the end of the countdown both lead to
 * Close, so the opener gets true through the callback either way.
 */
namespace Peekarium;

/// <summary>Everybody talks about the museum, for a while.</summary>
public sealed class UIMuseumStarRequiteWindow : EventWindow<MuseumEventConfigContextData>
{
    readonly Label redText;
    readonly Countdown timeText;

    public UIMuseumStarRequiteWindow() : base(1340)
    {
        Photo("tipImg",
            new Image("curtain", "museum_curtain") { Size = new(1000, 1040), Y = -150 },
            new Image("glow") { Surface = new GlowSurface(Palette.Yellow), Size = new(820, 620), Y = 10 },
            new Standing("star", "figure_star", 390) { Y = -150 },
            new Standing("fan", "figure_tourist", 300) { AnchoredPosition = new(-300, -262) },
            new Standing("fan", "figure_elder", 280) { AnchoredPosition = new(-130, -290) },
            new Standing("fan", "figure_student", 290, flip: true) { AnchoredPosition = new(140, -290) },
            new Standing("fan", "figure_child", 290, flip: true) { AnchoredPosition = new(310, -262) });
        Context.Key = Strings.SuperstarPropaganda;
        redText = Marked("redText");
        // Over closes the window by itself when the time is up, so it doesn't go on praising a
        // buff that has ended.
        timeText = Put(new Countdown("timeText", 76) { Size = new(460, 96), Over = Close }, 1024);
        Put(new MainButton("confirmBtn", Strings.Confirm) { Clicked = Close }, 1190);
    }

    protected override void Take(MuseumEventConfigContextData given)
    {
        hideAction = () => given.callBack?.Invoke(true);
        redText.Text = UIMuseumStarEventWindow.Buff(Row);
        // A context may come without data, and Left is then given an empty one. The length is the
        // same event_value[1] that Buff puts into the text.
        timeText.Left = MuseumEventManager.Left(given.data ?? new(), Row.event_value[1]);
    }
}
