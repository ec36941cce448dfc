using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Xml;
using Peekarium.Engine;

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

    /// <summary>Files of this program.</summary>
    public IEnumerable<Source> Code(params string[] names) => names.Select(name => this[$"src/Content/{name}.cs"]);

    /// <summary>What decides how a drawing looks, beside the drawing itself.</summary>
    public IEnumerable<Source> DrawingCode => [.. In("src/Engine/Drawing", "Drawing*.cs"), this["src/Engine/Drawing/Palette.cs"], .. Code("WebP")];

    /// <summary>Where the drawing lies that a scene names: its own beside it, all others among the kit's.</summary>
    public static string Place(Source scene, string drawing) =>
        drawing.EndsWith(".svg", StringComparison.Ordinal) ? $"{scene.Path[..scene.Path.LastIndexOf('/')]}/{drawing}" : $"content/art/{drawing}.svg";

    public Drawing Drawing(Source scene, string name) => Place(scene, name) is var path && Has(path) ? this[path].Drawing : throw scene.Wrong(scene.LineOf(name.Replace(".svg", "")), $"There is no drawing '{path}'.");

    /// <summary>All files below a folder that match, in the order of their names.</summary>
    public IEnumerable<Source> In(string folder, string pattern = "*") => !Directory.Exists(Path.Combine(Root, folder)) ? [] :
        Directory.EnumerateFiles(Path.Combine(Root, folder), pattern, SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(Root, file).Replace('\\', '/')).Order(StringComparer.Ordinal).Select(path => this[path]);
}

sealed class Source(string file, string path)
{
    readonly Lazy<byte[]> bytes = new(() => File.ReadAllBytes(Known(file, path)));
    readonly Lazy<string[]> lines = new(() => File.ReadAllLines(Known(file, path)));
    readonly Lazy<Riddle> riddle = new(() => Riddle.Read(File.ReadAllText(Known(file, path))));
    Drawing? drawing;

    /// <summary>From the root of the sources, with forward slashes.</summary>
    public string Path { get; } = path;
    public string Name { get; } = System.IO.Path.GetFileNameWithoutExtension(path);
    public byte[] Bytes => bytes.Value;
    public string Text => Encoding.UTF8.GetString(Bytes).TrimStart('\uFEFF');
    public string[] Lines => lines.Value;
    public JsonNode Json => Read(() => JsonNode.Parse(Text)!);
    public Riddle Riddle => riddle.Value;
    public Drawing Drawing => drawing ??= Read(() =>
    {
        var parsed = Drawing.Parse(Text);
        // What can't be drawn is said here, where the file is known.
        parsed.Picture().Dispose();
        return parsed;
    });

    static string Known(string file, string path) =>
        File.Exists(file) ? file : throw new SourceException($"{file}: error CONTENT: There is no {path}; its neighbours show what belongs in it.");

    public byte[] Hash => SHA256.HashData(Bytes);

    /// <summary>Makes something of the file. A mistake that shows meanwhile is the file's, in its line where that is known.</summary>
    public T Read<T>(Func<T> make)
    {
        try { return make(); }
        catch (Exception e) when (e is not SourceException)
        {
            throw Wrong(e switch { XmlException xml => xml.LineNumber, JsonException json => (int)(json.LineNumber ?? -1) + 1, _ => 0 }, e.Message);
        }
    }

    /// <summary>The first line with these words; 0 where there is none.</summary>
    public int LineOf(string words) => Array.FindIndex(Lines, line => line.Contains(words)) + 1;

    /// <summary>Something that can wait.</summary>
    public void Warn(string message) => Console.WriteLine($"{Path}: warning CONTENT: {message}");

    /// <summary>What to throw about this file; the first line is 1, 0 means the whole file.</summary>
    public SourceException Wrong(int line, string message) => new(line > 0 ? $"{file}({line}): error CONTENT: {message}" : $"{file}: error CONTENT: {message}");
}

/// <summary>Something that an author must mend, in the form in which a build shows file and line.</summary>
sealed class SourceException(string message) : Exception(message);
