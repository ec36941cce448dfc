namespace Peekarium;

/// <summary>Keeps nodes for another use. What comes out is neither shown nor placed.</summary>
public sealed class ObjPools<T>(Func<T> make, int poolMax) where T : Node
{
    readonly Queue<T> queue = [];

    public T PopOne()
    {
        while (queue.TryDequeue(out var idle))
            if (idle.Alive()) return idle;
        return Stage.Now.Spawn(make());
    }

    /// <summary>Keeps one more than the greatest number, and destroys the rest.</summary>
    public void PushOne(T item)
    {
        if (queue.Count > poolMax) item.Destroy();
        else queue.Enqueue(item);
    }

    public void ClearAll()
    {
        foreach (var item in queue) item.Destroy();
        queue.Clear();
    }
}
