namespace Peekarium;

/// <summary>Offers something for a video: grey while there is none. It gives once for each video that was watched, also when its window is gone by then.</summary>
public sealed class VideoOffer(string name, string? key, int video, string offer, Action give) : PushButton(name, Palette.Yellow, key, "video")
{
    bool asked;
    int toldIn = -1;

    /// <summary>Its number, and what reports call the offer. What a window offers may only be known when it opens.</summary>
    public int Video { get; set; } = video;
    public string Offer { get; set; } = offer;

    /// <summary>The offer's older report with this result, where it has one.</summary>
    public Func<string, string>? Report { get; set; }

    /// <summary>What the offer is about, where its reports name it.</summary>
    public string Layer { get; set; } = "0";

    /// <summary>What the host is told of the offer besides its name.</summary>
    public string[] Contexts { get; set; } = [];

    /// <summary>The host only hears of its presses.</summary>
    public bool Quiet { get; set; }

    /// <summary>Asked before a video is: true where something else has happened instead.</summary>
    public Func<bool>? Instead { get; set; }

    /// <summary>Told when a video is asked for, and whether there was one.</summary>
    public Action? Asked { get; set; }
    public Action<bool>? Answered { get; set; }

    /// <summary>Told when a video is on its way, and when it is over.</summary>
    public Action<bool>? Awaited { get; set; }

    protected override void OnEnable()
    {
        (asked, Clicked) = (false, Watch);
        Hue = KelboAgent.HasIncentiveVideo() ? Palette.Yellow : Palette.Metal;
        // What its window hides while it opens was never in sight.
        After(0, () =>
        {
            if (ActiveInTree) TellShown();
        });
    }

    /// <summary>Reports that the offer is there, once for each showing of its window.</summary>
    public void TellShown()
    {
        var showing = Above<UIWindowBase>()?.Showings ?? toldIn + 1;
        if (Quiet || showing == toldIn) return;
        toldIn = showing;
        AdjustHelper.SendADEvent(Report?.Invoke(AdjustHelper.Property_buttonShow));
        GameUtility.OfferVideo(Offer);
    }

    void Watch()
    {
        if (asked || Instead?.Invoke() is true) return;
        Asked?.Invoke();
        Above<UIWindowBase>()?.WatchAD = true;
        asked = GameUtility.WatchVideo(Video, Offer, Over, Report, Layer, Contexts);
        if (asked) Awaited?.Invoke(true);
        Answered?.Invoke(asked);
    }

    void Over(bool watched)
    {
        asked = false;
        Awaited?.Invoke(false);
        if (watched) give();
    }
}
