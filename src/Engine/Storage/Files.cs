using System.Collections.Concurrent;

namespace Peekarium.Engine;

/// <summary>The game's own files, by paths with forward slashes below its data folder.</summary>
public interface IFiles
{
    byte[]? Read(string path);
    /// <summary>True for every reader at once; it reaches the disk whole or not at all.</summary>
    void Write(string path, byte[] data);
    void Delete(string path);
    bool Exists(string path);
    /// <summary>The paths of the files that begin with this text.</summary>
    IReadOnlyList<string> List(string start);
    /// <summary>Waits until everything is on the disk.</summary>
    void Flush();
}

public sealed class MemoryFiles : IFiles
{
    readonly ConcurrentDictionary<string, byte[]> files = new();

    public byte[]? Read(string path) => files.GetValueOrDefault(path);
    public void Write(string path, byte[] data) => files[path] = data;
    public void Delete(string path) => files.TryRemove(path, out _);
    public bool Exists(string path) => files.ContainsKey(path);
    public IReadOnlyList<string> List(string start) => [.. files.Keys.Where(path => path.StartsWith(start, StringComparison.Ordinal)).Order(StringComparer.Ordinal)];
    public void Flush() { }
}
