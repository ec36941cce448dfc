namespace Peekarium;

/// <summary>So many things of a kind that are to be found.</summary>
public sealed class GameTask(int key, int count)
{
    public int key { get; } = key;
    public int count { get; private set; } = count;

    public bool Finished => count < 1;
    public void Minus(int n) => count -= n;
    public bool Contain(int[] tags) => tags.Contains(key);
    public string GetTaskName() => ConfigurationManager.I.GetSpriteName(key) is { Length: > 0 } name ? name : "Unkown";
    public string GetTaskCountStr() => Finished ? "" : $"{GetTaskName()}x{count}";
}
