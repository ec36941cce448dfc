/*
 * Offers a spell of fame, either for a video or, in the tutorial, for a plain click. Take picks
 * the button: ShowOffer for the video, or tutBtn with a pointing hand. Both ways end in the
 * context's callback with true, while a plain close answers false through hideAction.
 */
namespace Peekarium;

/// <summary>A famous guest offers to make the museum famous, too. The first one does it without a video.</summary>
public sealed class UIMuseumStarEventWindow : EventWindow<MuseumEventConfigContextData>
{
    readonly Label redText;
    readonly PushButton tutBtn;
    readonly PointingHand tutHand;

    public UIMuseumStarEventWindow() : base(1236)
    {
        Photo("photo",
            new Image("curtain", "museum_curtain") { Size = new(1000, 1040), Y = -150 },
            new Image("glow") { Surface = new GlowSurface(Palette.Yellow), Size = new(760, 620), Y = 10 },
            new Image("podium", "podium_2") { Size = new(520, 164), Y = -190 },
            new Standing("star", "figure_star", 420) { Y = -190 },
            new Standing("fan", "figure_tourist", 280) { AnchoredPosition = new(-290, -262) },
            new Standing("fan", "figure_child", 270, flip: true) { AnchoredPosition = new(290, -262) });
        Context.Key = Strings.FoundStar;
        redText = Marked("redText");
        Offer("getBtn", Strings.Accept, SystemDefine.AD_MuseumStarEvent, OnMessageReceived);
        tutBtn = Put(new MainButton("tutBtn", Strings.Accept) { Active = false, Clicked = Accept }, 1084);
        tutHand = Add(new PointingHand("tutHand") { Active = false });
    }

    /// <summary>
    /// Shared with the window that announces the running buff, so both promise the same. The row
    /// needs two values: 200 and 600 put 10 and 2 into the text, time first.
    /// </summary>
    internal static string Buff(MuseumEventConfig row) => I18n.GetFormattedText(Strings.IncreaseRevenueInTime, row.event_value[1] / 60, row.event_value[0] / 100);

    protected override void Take(MuseumEventConfigContextData given)
    {
        hideAction = () => given.callBack?.Invoke(false);
        redText.Text = Buff(Row);
        // Missing data counts as no tutorial too, so a context without it gets the video offer.
        if (given.data is not { isTutorial: true })
        {
            ShowOffer();
            return;
        }
        // Built inactive and switched on just for the lesson, where ShowOffer isn't called.
        tutBtn.Active = true;
        tutHand.PointAt(tutBtn, new(120, 0));
    }

    void Accept()
    {
        // Stands in for the Report of the video path, as no video is watched here.
        AdjustHelper.SendMuseumDepthReport(AdjustHelper.MUM_NOOB_GUIDE, null, "5-4", null, 0, 0, null, null);
        CloseWith(() => Given.callBack?.Invoke(true));
    }

    void OnMessageReceived()
    {
        Report(coins: false);
        CloseWith(() => Given.callBack?.Invoke(true));
    }
}
