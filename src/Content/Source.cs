using System.Security.Cryptography;
using System.Text;

namespace Peekarium.Content;

/// <summary>The files that the content is made of, each read once.</summary>
sealed class Sources(string root)
{
    readonly Dictionary<string, Source> known = [];

    public string Root { get; } = root;

    public bool Has(string path) => File.Exists(Path.Combine(Root, path));

    public Source this[string path]
    {
        get
        {
            lock (known) return known.TryGetValue(path, out var source) ? source : known[path] = new(Path.Combine(Root, path), path);
        }
    }

    /// <summary>All files below a folder that match, in the order of their names.</summary>
    public IEnumerable<Source> In(string folder, string pattern = "*") => !Directory.Exists(Path.Combine(Root, folder)) ? [] :
        Directory.EnumerateFiles(Path.Combine(Root, folder), pattern, SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(Root, file).Replace('\\', '/')).Order(StringComparer.Ordinal).Select(path => this[path]);
}

sealed class Source(string file, string path)
{
    readonly Lazy<byte[]> bytes = new(() => File.ReadAllBytes(file));
    readonly Lazy<string[]> lines = new(() => File.ReadAllLines(file));

    /// <summary>From the root of the sources, with forward slashes.</summary>
    public string Path { get; } = path;
    public string Name { get; } = System.IO.Path.GetFileNameWithoutExtension(path);
    public byte[] Bytes => bytes.Value;
    public string Text => Encoding.UTF8.GetString(Bytes);
    public string[] Lines => lines.Value;

    public byte[] Hash => SHA256.HashData(Bytes);

    /// <summary>What to throw about this file; the first line is 1, 0 means the whole file.</summary>
    public SourceException Wrong(int line, string message) => new(line > 0 ? $"{file}({line}): error CONTENT: {message}" : $"{file}: error CONTENT: {message}");
}

/// <summary>Something that an author must mend, in the form in which a build shows file and line.</summary>
sealed class SourceException(string message) : Exception(message);
