/*
 * Offers the coins a balloon has brought in exchange for a video. Take works out the sum and keeps
 * it in num, and OnMessageReceived pays it after the video. Taking the coins and refusing them
 * both reset the event.
 */
namespace Peekarium;

/// <summary>What a balloon has brought. Closed, it goes on waiting.</summary>
public sealed class UIMuseumGiftWindow : EventWindow<MuseumEventConfigContextData>
{
    readonly Label profitText;
    BigNum num;

    public UIMuseumGiftWindow() : base(1316)
    {
        Photo("photo",
            Diorama.Hall("floor_1", 1, 540, 330),
            new Image("glow") { Surface = new GlowSurface(Palette.Yellow), Size = new(700, 560) },
            new Image("balloon", "figure_balloon") { Size = new(460), AnchoredPosition = new(0, 16) },
            new Sparkle(70, -210, 120),
            new Sparkle(50, 220, 60));
        Context.Key = Strings.Windfall;
        profitText = Coins();
        Offer("adBtn", Strings.GetItNow2, SystemDefine.AD_MuseumGiftEvent, OnMessageReceived);
        Put(new QuietButton("refuseBtn", Strings.DoNotWant) { Clicked = () => CloseWith(MuseumEventManager.ResetGiftEvent) }, 1230);
    }

    protected override void Take(MuseumEventConfigContextData given)
    {
        // Worked out once for each Take: the sum paid later is the one shown here, even if income
        // changes while the video runs.
        num = ProfitManager.I.AllFloorsProfitWithTime(Row.event_value[0]);
        profitText.Text = $"{num}";
        ShowOffer();
    }

    void OnMessageReceived()
    {
        Report(coins: true);
        Pay(num);
        MuseumEventManager.ResetGiftEvent();
        Leave();
    }
}
