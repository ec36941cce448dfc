/*
 * Carries the game's side of the talk with its host. SendMessage posts without an answer, while
 * the other requests go through IHost.Call and are answered at once, with typed values packed to
 * bytes and read back from them. Connect has to run first, because the Host property throws until
 * a host is stored. Messages from the host don't come through here but through MessageFlow, whose
 * entry Connect hands over.
 */
using System.Text;

namespace Peekarium;

/// <summary>How the game speaks to its host.</summary>
public static class KelboAgent
{
    // Keys with these bits belong to the agent itself.
    const int Reserved = 0x0F000000;
    /// <summary>
    /// The agent passes these straight to the host, since Checked would refuse them.
    /// </summary>
    public const int InterstitialReady = 0x0F000002, ShowInterstitialKey = 0x0F000003, VideoReady = 0x0F000004, BannerHeight = 0x0F000006, ShowBannerKey = 0x0F000008;

    public static IHost Host => Stage.Now.One<Memory>().Host ?? throw new InvalidOperationException("No host is connected.");

    /// <summary>Binds the running game to its host and tells the host that the game's code is there. Comes before the first scene.</summary>
    public static void Connect(IHost host)
    {
        // Stored before Started runs, so that code called from there can already reach the host.
        // If Started throws, that is only logged and the host stays connected.
        Stage.Now.One<Memory>().Host = host;
        try { host.Started(MessageFlow.Entry); }
        catch (Exception e) { Stage.Now.Log(LogKind.Warning, e.ToString()); }
    }

    public static void SendMessage(int key, int state) => Host.Post(key, state, null, Message.TypeNothing);
    /// <summary>
    /// A null text still goes out as TypeString, but without data; Message.Text then reads it as an
    /// empty text.
    /// </summary>
    public static void SendMessage(int key, int state, string? text) => Host.Post(key, state, text is null ? null : Encoding.UTF8.GetBytes(text), Message.TypeString);
    public static void SendMessage(int key, int state, INativeData? payload) => Host.Post(key, state, Pack(payload), Message.TypeNativeData);

    public static void CallNative(int key, INativeData? value = null) => Host.Call(Checked(key), Pack(value));
    public static T? CallNativeReturn<T>(int key) where T : class, INativeData, new() => Ask<T>(Checked(key));

    /// <summary>
    /// No answer counts as not ready.
    /// </summary>
    public static bool HasInterstitial() => Ask<BoolNativeData>(InterstitialReady)?.Data ?? false;
    public static bool HasIncentiveVideo() => Ask<BoolNativeData>(VideoReady)?.Data ?? false;
    public static void ShowInterstitial(string? text = null) => Host.Call(ShowInterstitialKey, text is null ? null : Pack(new StringNativeData(text)));
    public static void ShowBanner(string? text = null) => Host.Call(ShowBannerKey, text is null ? null : Pack(new StringNativeData(text)));
    public static float GetBannerHeight(bool ratio) => Ask<FloatNativeData>(BannerHeight, new BoolNativeData(ratio))?.Data ?? 0;

    /// <summary>Hands control back to the host.</summary>
    public static void Return(ReturnState state, long code) => Host.Return(state, code);

    /// <summary>The time of a server in milliseconds since 1970, or 0 with a line in the log. Asked in the background.</summary>
    public static Task<long> RequestTimestampFromNtp(string server, int sendTimeout, int receiveTimeout, string trouble = "")
    {
        // Taken before the work begins, so that a failure is logged on the stage that asked.
        var stage = Stage.Now;
        return stage.Work(() =>
        {
            try { return NetTimestampUtils.RequestTimestampFromNtpThrowException(server, sendTimeout, receiveTimeout); }
            catch (Exception e)
            {
                stage.Log(LogKind.Error, trouble + e.Message, e.ToString());
                return 0;
            }
        });
    }

    static byte[]? Pack(INativeData? value) => value is null ? null : NativeDataWriter.Pack(value);

    static T? Ask<T>(int key, INativeData? value = null) where T : class, INativeData, new()
    {
        // Null means that the host gave no answer, and callers choose their own fallback, such as
        // false or 0.
        if (Host.Call(key, Pack(value)) is not { } answer) return null;
        var record = new T();
        // An empty answer is not read at all, so the record keeps the values it was created with.
        if (answer.Length > 0) record.Reader(new(answer));
        return record;
    }

    /// <summary>
    /// Refuses a key only when all four reserved bits are set: 0x0F000001 and 0x1F000001 throw,
    /// while 0x0E000001 passes.
    /// </summary>
    static int Checked(int key) => (key & Reserved) != Reserved ? key
        : throw new ArgumentException($"Key is bad. Do not use system reserved key. Key is: {key}");

    /// <summary>
    /// Held by the stage, not in a static field, so the host belongs to the running game.
    /// </summary>
    sealed class Memory { public IHost? Host; }
}
