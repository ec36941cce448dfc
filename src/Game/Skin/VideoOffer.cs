namespace Peekarium;

/// <summary>Offers something for a video: grey while there is none, and it gives once for each video.</summary>
public sealed class VideoOffer(string name, string key, int video, string report, Action give) : PushButton(name, Palette.Yellow, key, "video"), IMessageCallback
{
    protected override void OnEnable()
    {
        Hue = GameUtility.OfferVideo(report) ? Palette.Yellow : Palette.Metal;
        Clicked = () => GameUtility.WatchVideo(video, report);
        MessageFlow.Register(SystemDefine.IncentiveVideo, this);
    }

    protected override void OnDisable() => MessageFlow.UnRegister(this);

    public void OnMessageReceived(Message message)
    {
        if (message.Watched?.VideoName == video) give();
    }
}
