using System.Text;

namespace Peekarium;

/// <summary>A host that answers from a table, in the next frame, and remembers what it was told.</summary>
public sealed class PlayHost : IHost
{
    const int ShowInterstitial = 0x0F000003, HasVideo = 0x0F000004;

    Deliver deliver = static (_, _, _, _) => { };

    public string FilesDir => "files";
    public string CacheDir => "cache";

    /// <summary>"key state text" for a message, "call key" for a call.</summary>
    public List<string> Heard { get; } = [];

    /// <summary>What follows on a message with this key; the rest gets no answer.</summary>
    public Dictionary<int, (int State, string? Text)> Answers { get; } = new()
    {
        [SystemDefine.GetCertification] = (1, null),
        [SystemDefine.Certification] = (1, null),
        [SystemDefine.ReturnSwitch] = (0, null),
    };

    public bool VideoReady { get; set; } = true;
    public ReturnState? Returned { get; private set; }

    /// <summary>Tells the game something of the host's own accord.</summary>
    public void Tell(int key, int state, string? text = null) =>
        deliver(key, state, text is null ? null : Encoding.UTF8.GetBytes(text), text is null ? Message.TypeNothing : Message.TypeString);

    void IHost.Started(Deliver deliver) => this.deliver = deliver;

    void IHost.Post(int key, int state, byte[]? data, byte type)
    {
        Heard.Add($"{key} {state} {(type == Message.TypeString && data is not null ? Encoding.UTF8.GetString(data) : "")}".TrimEnd());
        if (Answers.TryGetValue(key, out var answer)) Tell(key, answer.State, answer.Text);
    }

    byte[]? IHost.Call(int key, byte[]? data)
    {
        Heard.Add($"call {key}");
        switch (key)
        {
            case HasVideo: return NativeDataWriter.Pack(new BoolNativeData(VideoReady));
            case ShowInterstitial: Tell(SystemDefine.TableADCallback, 0); break;
            case SystemDefine.IncentiveVideo: Tell(key, 1, new NativeDataReader(data).ReadString()); break;
        }
        return null;
    }

    void IHost.Return(ReturnState state, long code) => Returned = state;
}
