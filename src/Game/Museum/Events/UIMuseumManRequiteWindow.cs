/*
 * Shows the sum that a rich guest has given, read from the event manager when the window takes its
 * context, and reports it. Neither opening nor confirming pays anything here.
 */
namespace Peekarium;

/// <summary>A rich guest has gone. What he gave lies in the hall.</summary>
public sealed class UIMuseumManRequiteWindow : EventWindow<MuseumEventConfigContextData>
{
    readonly Label goldText;

    public UIMuseumManRequiteWindow() : base(1236)
    {
        Photo("tipImg",
            Diorama.Hall("floor_1", 1, 540, 720),
            new Image("glow") { Surface = new GlowSurface(Palette.Yellow), Size = new(820, 540), Y = -30 },
            new Image("coins", "Museum/coin-pile") { Size = new(270), AnchoredPosition = new(-260, -160) },
            new Image("coins", "Museum/coin-pile") { Size = new(320), AnchoredPosition = new(240, -140) },
            new Standing("rich", "figure_rich", 430) { Y = -226 });
        Context.Key = Strings.RichGiveGold;
        goldText = Coins();
        Put(new MainButton("confirmBtn", Strings.Confirm) { Clicked = Close }, 1084);
    }

    protected override void Take(MuseumEventConfigContextData given)
    {
        // The sum belongs to the manager's current event, not to the context, so this window has
        // to open while that event is still the current one.
        goldText.Text = $"x{MuseumEventManager.I.CurEventProfit}";
        Report(coins: true);
    }
}
