namespace Peekarium.Engine;

/// <summary>Hands a message to those who listen for its type, on the publisher's stack. An error of one of them stops there.</summary>
sealed class EventBus(Stage stage)
{
    readonly Dictionary<Type, List<(Node Node, Delegate Handler)>> listeners = [];

    public void Listen<T>(Node node, Action<T> handler)
    {
        if (!listeners.TryGetValue(typeof(T), out var list)) listeners[typeof(T)] = list = [];
        list.Add((node, handler));
    }

    public void Forget(Node node)
    {
        foreach (var list in listeners.Values) list.RemoveAll(entry => entry.Node == node);
    }

    public void Publish<T>(T message, Node? within = null)
    {
        if (!listeners.TryGetValue(typeof(T), out var list)) return;
        foreach (var (node, handler) in list.ToArray())
        {
            if (!node.ActiveInTree || (within is not null && node != within && !node.IsBelow(within))) continue;
            try { ((Action<T>)handler)(message); }
            catch (Exception e) { stage.Fail(e); }
        }
    }
}
