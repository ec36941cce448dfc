using System.Collections.Concurrent;
using System.Text;

namespace Peekarium;

/// <summary>Hands the host's messages to those who registered for their key, in the order in which they did. A node that is destroyed hears nothing more.</summary>
public static class MessageFlow
{
    const int MostInOneFrame = 3;

    public static void Register(int key, IMessageCallback callback)
    {
        if (callback is null) throw new ArgumentException($"CallBack is null. key: {key}");
        var receivers = Stage.Now.One<Memory>().Receivers;
        if (!receivers.TryGetValue(key, out var list)) receivers[key] = list = [];
        list.RemoveAll(Gone);
        if (!list.Contains(callback)) list.Add(callback);
    }

    /// <summary>Takes a receiver from all keys.</summary>
    public static void UnRegister(IMessageCallback? callback)
    {
        if (callback is null) return;
        foreach (var list in Stage.Now.One<Memory>().Receivers.Values) list.Remove(callback);
    }

    static bool Gone(IMessageCallback receiver) => receiver is Node { Destroyed: true };

    /// <summary>A message of the game to itself. It is heard inside this call.</summary>
    public static void SendMessage(int key, int state) => SendMessage(key, state, Message.TypeNothing, null);
    public static void SendMessage(int key, int state, string? text) => SendMessage(key, state, Message.TypeString, text is null ? null : Encoding.UTF8.GetBytes(text));

    public static void SendMessage(int key, int state, byte type, byte[]? data)
    {
        var message = new Message(key, state, type, data);
        foreach (var receiver in Stage.Now.One<Memory>().For(key)) receiver.OnMessageReceived(message);
    }

    /// <summary>The entry for the host: a message from there waits for the start of a frame.</summary>
    internal static Deliver Entry => Stage.Now.One<Memory>().Arrive;

    sealed class Memory
    {
        public readonly Dictionary<int, List<IMessageCallback>> Receivers = [];
        readonly ConcurrentQueue<Message> arrived = [];
        readonly Stage stage = Stage.Now;

        public Memory() => stage.FrameStart += HandOut;

        public void Arrive(int key, int state, byte[]? data, byte type) => arrived.Enqueue(new(key, state, type, data));

        // A copy, since receivers come and go while they are called.
        public IEnumerable<IMessageCallback> For(int key) =>
            Receivers.TryGetValue(key, out var list) ? list.ToArray().Where(static receiver => !Gone(receiver)) : [];

        void HandOut()
        {
            for (var left = MostInOneFrame; left > 0 && arrived.TryDequeue(out var message); left--) Give(message);
        }

        void Give(Message message)
        {
            foreach (var receiver in For(message.Key)) stage.Guard(() => receiver.OnMessageReceived(message));
        }
    }
}
