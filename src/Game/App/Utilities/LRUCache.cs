namespace Peekarium;

/// <summary>Keeps so many entries: for a new one the entry goes that was used longest ago.</summary>
public sealed class LRUCache<K, V>(int maxCapacity) where K : notnull
{
    // The last used comes first.
    readonly LinkedList<(K Key, V Data)> order = [];
    readonly Dictionary<K, LinkedListNode<(K Key, V Data)>> entries = [];

    public int Size() => entries.Count;

    /// <summary>A key that is there gets the new value.</summary>
    public void Insert(K key, V value)
    {
        if (entries.Remove(key, out var old)) order.Remove(old);
        else if (entries.Count >= maxCapacity && order.Last is { } oldest)
        {
            order.RemoveLast();
            entries.Remove(oldest.Value.Key);
        }
        entries[key] = order.AddFirst((key, value));
    }

    public bool GetItem(K key, [MaybeNullWhen(false)] out V value)
    {
        value = default;
        if (!entries.TryGetValue(key, out var entry)) return false;
        order.Remove(entry);
        order.AddFirst(entry);
        value = entry.Value.Data;
        return true;
    }

    /// <summary>All values, the last used first.</summary>
    public string CacheFeed() => string.Join(",", order.Select(static entry => $"[V: {entry.Data}]"));
}
