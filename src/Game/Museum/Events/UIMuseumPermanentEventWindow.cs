/*
 * Sells a spell of higher income for a video, and shows how much of it is left. Take fills in the
 * text and the clock from the row and the event manager; after the video, OnMessageReceived lets
 * the manager apply the raise and closes the window.
 */
namespace Peekarium;

/// <summary>Raises all income for a while for each video.</summary>
public sealed class UIMuseumPermanentEventWindow : EventWindow<MuseumPermanentConfigContextData>
{
    readonly Countdown timeText;
    readonly VideoOffer freeBtn;

    public UIMuseumPermanentEventWindow() : base(1236, Strings.DoubleIncome)
    {
        Photo("photo",
            Diorama.Hall("floor_1", 1, 540, 720),
            new Image("glow") { Surface = new GlowSurface(Palette.Yellow), Size = new(820, 540), Y = -20 },
            new Image("coins", "Museum/coin-pile") { Size = new(300), AnchoredPosition = new(-250, -150) },
            new Image("coins", "Museum/coin-pile") { Size = new(400), AnchoredPosition = new(10, -110) },
            new Image("coins", "Museum/coin-pile") { Size = new(300), AnchoredPosition = new(270, -150) },
            new Image("more", "arrow-up") { Size = new(190), AnchoredPosition = new(10, 130) });
        timeText = Put(new Countdown("timeText", 90) { Size = new(520, 116) }, 910);
        freeBtn = Offer("freeBtn", Strings.FreeGet, SystemDefine.AD_MuseumLiveEvent, OnMessageReceived);
        freeBtn.Report = MuseumVideos.Report(5, 9, 2);
        freeBtn.Asked = static () => AdjustHelper.SendToken(SystemDefine.Adjust_MuseumLiveEvent);
    }

    protected override void Take(MuseumPermanentConfigContextData given)
    {
        // The text wants the time first and the factor second, the reverse of their order in the
        // row: the values 200 and 1800 give 30 and 2.
        Context.Text = I18n.GetFormattedText(Strings.WatchVideoRevenue, Row.event_value[1] / 60, Row.event_value[0] / 100);
        timeText.Left = MuseumEventManager.PermanentLeft;
        // Switched on whatever time is left, so a raise that is still running doesn't hide the
        // offer.
        freeBtn.Active = true;
    }

    void OnMessageReceived()
    {
        // The clock isn't set again here, as the window closes at once; the next Take reads
        // PermanentLeft afresh.
        MuseumEventManager.I.PermanentEvent();
        Report(coins: false);
        Close();
    }
}
