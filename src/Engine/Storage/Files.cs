using System.Collections.Concurrent;

namespace Peekarium.Engine;

/// <summary>The game's own files, by paths with forward slashes below its data folder. Safe to use from any thread.</summary>
public interface IFiles
{
    byte[]? Read(string path);
    /// <summary>True for every reader at once; it reaches the disk whole or not at all. The bytes are the file's from then on.</summary>
    void Write(string path, byte[] data);
    void Delete(string path);
    bool Exists(string path);
    /// <summary>The paths of the files that begin with this text.</summary>
    IReadOnlyList<string> List(string start);
    /// <summary>A file that is filled piece by piece, like a download. It grows in sight of every reader.</summary>
    Stream Create(string path);
    /// <summary>Gives a file another path and replaces what stood there.</summary>
    void Move(string from, string to);
    /// <summary>Makes a folder that others may look for before the first file is in it.</summary>
    void MakeFolder(string path) { }
    /// <summary>Waits until everything is on the disk.</summary>
    void Flush();
}

public static class FilesExtensions
{
    /// <summary>Renames a file that makes no sense, so that it is neither read again nor overwritten. Gives its new path.</summary>
    public static string SetAside(this IFiles files, string path)
    {
        var aside = Aside(path, files.Exists);
        files.Move(path, aside);
        return aside;
    }

    internal static string Aside(string path, Func<string, bool> exists)
    {
        var aside = $"{path}.bad";
        for (var n = 2; exists(aside); n++) aside = $"{path}.bad{n}";
        return aside;
    }
}

public sealed class MemoryFiles : IFiles
{
    readonly ConcurrentDictionary<string, byte[]> files = new();

    public byte[]? Read(string path) => files.GetValueOrDefault(path);
    public void Write(string path, byte[] data) => files[path] = data;
    public void Delete(string path) => files.TryRemove(path, out _);
    public bool Exists(string path) => files.ContainsKey(path);
    public IReadOnlyList<string> List(string start) => [.. files.Keys.Where(path => path.StartsWith(start, StringComparison.Ordinal)).Order(StringComparer.Ordinal)];
    public Stream Create(string path) => new Growing(this, path);
    public void Flush() { }

    public void Move(string from, string to)
    {
        if (files.TryRemove(from, out var data)) files[to] = data;
    }

    sealed class Growing : MemoryStream
    {
        readonly MemoryFiles files;
        readonly string path;

        public Growing(MemoryFiles files, string path)
        {
            (this.files, this.path) = (files, path);
            files.Write(path, []);
        }

        protected override void Dispose(bool disposing)
        {
            if (disposing && CanWrite) files.Write(path, ToArray());
            base.Dispose(disposing);
        }
    }
}
