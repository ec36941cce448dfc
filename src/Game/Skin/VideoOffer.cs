namespace Peekarium;

/// <summary>Offers something for a video: grey while there is none. It gives once for each video that was watched, also when its window is gone by then.</summary>
public sealed class VideoOffer(string name, string key, int video, string offer, Action give) : PushButton(name, Palette.Yellow, key, "video")
{
    bool asked;

    /// <summary>The offer's older report with this result, where it has one.</summary>
    public Func<string, string>? Report { get; set; }

    /// <summary>What the offer is about, where its reports name it.</summary>
    public string Layer { get; set; } = "0";

    /// <summary>What the host is told of the offer besides its name.</summary>
    public string[] Contexts { get; init; } = [];

    /// <summary>Told when a video is asked for.</summary>
    public Action? Asked { get; set; }

    /// <summary>Told when a video is on its way, and when it is over.</summary>
    public Action<bool>? Awaited { get; set; }

    protected override void OnEnable()
    {
        AdjustHelper.SendADEvent(Report?.Invoke(AdjustHelper.Property_buttonShow));
        Hue = GameUtility.OfferVideo(offer) ? Palette.Yellow : Palette.Metal;
        Clicked = Watch;
    }

    void Watch()
    {
        if (asked) return;
        Asked?.Invoke();
        var answer = new Answer(this);
        MessageFlow.Register(SystemDefine.IncentiveVideo, answer);
        asked = GameUtility.WatchVideo(video, offer, Report, Layer, Contexts);
        if (asked) Awaited?.Invoke(true);
        else MessageFlow.UnRegister(answer);
    }

    // Not the button itself: once destroyed it would hear nothing any more.
    sealed class Answer(VideoOffer offer) : IMessageCallback
    {
        public void OnMessageReceived(Message message)
        {
            MessageFlow.UnRegister(this);
            offer.asked = false;
            offer.Awaited?.Invoke(false);
            if (message.Watched?.VideoName == offer.Video) offer.Give();
        }
    }

    int Video => video;
    void Give() => give();
}
