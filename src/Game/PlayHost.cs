using System.Text;

namespace Peekarium;

/// <summary>A host that answers in the next frame and remembers what it was told.</summary>
public sealed class PlayHost : IHost
{
    Deliver deliver = static (_, _, _, _) => { };

    public string FilesDir => "files";
    public string CacheDir => "cache";

    /// <summary>All messages and calls of the game in their order, those aside that only ask whether an ad is ready.</summary>
    public List<Message> Told { get; } = [];

    /// <summary>The same in words: "key state text" for a message, "call key" for a call.</summary>
    public List<string> Heard { get; } = [];

    // Who plays many levels in a row is not asked for a rating in between.
    public HostAnswers Answers { get; } = new() { [SystemDefine.ShowComment] = new() };

    public bool VideoReady { get => Answers.Videos; set => Answers.Videos = value; }

    /// <summary>Off, a request for an interstitial is never answered.</summary>
    public bool AnswersAds { get; set; } = true;

    /// <summary>Off, a video ends when the test says so.</summary>
    public bool EndsVideos { get; set; } = true;

    /// <summary>The request for the last video.</summary>
    public string? LastVideo { get; private set; }

    /// <summary>Whether the player watches a video to its end, and buys what he asks for.</summary>
    public bool Watches { get; set; } = true;
    public bool Buys { get; set; } = true;

    public ReturnState? Returned { get; private set; }

    /// <summary>Tells the game something of the host's own accord.</summary>
    public void Tell(int key, int state, string? text = null) =>
        deliver(key, state, text is null ? null : Encoding.UTF8.GetBytes(text), text is null ? Message.TypeNothing : Message.TypeString);

    void IHost.Started(Deliver deliver) => this.deliver = deliver;

    void IHost.Post(int key, int state, byte[]? data, byte type)
    {
        var message = new Message(key, state, type, data);
        Told.Add(message);
        Heard.Add($"{key} {state} {message.Text}".TrimEnd());
        if (key == SystemDefine.PurchaseCode)
        {
            if (Buys && HostAnswers.Product(message.Text) is { Length: > 0 } product) Tell(key, 0, product);
        }
        else if (Answers.To(key, message.Text) is { } answer)
        {
            Tell(key, answer.state, answer.Text);
        }
    }

    byte[]? IHost.Call(int key, byte[]? data)
    {
        if (key == KelboAgent.VideoReady) return NativeDataWriter.Pack(new BoolNativeData(VideoReady));
        Told.Add(new(key, 0, Message.TypeNativeData, data));
        Heard.Add($"call {key}");
        if (key == KelboAgent.ShowInterstitialKey && AnswersAds) Tell(SystemDefine.TableADCallback, 0);
        if (key == SystemDefine.IncentiveVideo)
        {
            LastVideo = new NativeDataReader(data).ReadString();
            if (EndsVideos) EndVideo();
        }
        return null;
    }

    void IHost.TrackEvents(string key, string values) => Heard.Add($"{key} {values}");

    public void EndVideo() => Tell(SystemDefine.IncentiveVideo, Watches ? 1 : 0, LastVideo);

    void IHost.Return(ReturnState state, long code) => Returned = state;
}
