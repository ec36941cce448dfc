using System.Collections.Concurrent;
using System.Globalization;
using System.Text;

namespace Peekarium.Engine;

/// <summary>What the game ships with, by path without extension; the case does not matter. A missing path gives null. Found once and shared by all stages.</summary>
public sealed class ResourceStore
{
    static readonly ConcurrentDictionary<string, ResourceStore> known = new();

    readonly Dictionary<string, string> files = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, Lazy<Sprite>> sprites = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, List<string>> atlases = new(StringComparer.OrdinalIgnoreCase);
    readonly List<Sheet> sheets = [];
    readonly ConcurrentDictionary<string, SoundClip?> sounds = new(StringComparer.OrdinalIgnoreCase);
    readonly ConcurrentDictionary<string, Skeleton?> figures = new(StringComparer.OrdinalIgnoreCase);

    ResourceStore(string folder)
    {
        // A build leaves the content where it was made and puts a note with its path beside the program.
        Folder = Path.GetFullPath(File.Exists(folder) ? File.ReadAllText(folder).Trim() : folder);
        if (!Directory.Exists(Folder)) return;
        foreach (var file in Directory.EnumerateFiles(Folder, "*", SearchOption.AllDirectories))
            files.TryAdd(Path.ChangeExtension(Path.GetRelativePath(Folder, file), null).Replace('\\', '/'), file);
        if (Directory.Exists(Path.Combine(Folder, "Pictures")))
            foreach (var list in Directory.EnumerateFiles(Path.Combine(Folder, "Pictures"), "*.tsv")) ReadSheet(list);
    }

    internal static ResourceStore In(string folder) => known.GetOrAdd(folder, path => new ResourceStore(path));

    /// <summary>Where the shipped files lie, for those that are read as files.</summary>
    public string Folder { get; }

    public bool Has(string path) => files.ContainsKey(path);
    public byte[]? Bytes(string path) => files.TryGetValue(path, out var file) ? File.ReadAllBytes(file) : null;
    public string? Text(string path) => Bytes(path) is { } bytes ? Encoding.UTF8.GetString(bytes) : null;

    /// <summary>A sound by name. The first to ask waits for its file, and music has some megabytes: better asked for away from the game's thread.</summary>
    public SoundClip? Sound(string name) => sounds.GetOrAdd(name, name => Bytes($"AudioClip/{name}") is { } file ? SoundClip.Read(name, file) : null);

    /// <summary>A picture by the name that code uses for it; one of an atlas by "atlas/name". It is decoded beside the game.</summary>
    public Sprite? Sprite(string name)
    {
        if (sprites.GetValueOrDefault(name)?.Value is not { } sprite) return null;
        sprite.Decode();
        return sprite;
    }

    /// <summary>A jointed figure by name.</summary>
    public Skeleton? Figure(string name) => figures.GetOrAdd($"Figures/{name}", path => Skeleton.Read(Text(path + "_ske"), Text(path + "_tex"), Sprite(path + "_tex")));

    /// <summary>Lets go of the pictures on sheets whose files begin so, and of all that was cut from figures. What is drawn again is read again.</summary>
    public void Free(params ReadOnlySpan<string> starts)
    {
        foreach (var start in starts)
            foreach (var sheet in sheets)
                if (Path.GetFileName(sheet.File).StartsWith(start, StringComparison.OrdinalIgnoreCase)) sheet.Free();
        foreach (var figure in figures.Values) figure?.Poses.Free();
    }

    /// <summary>The names of an atlas's pictures in their order; none where there is no such atlas.</summary>
    public IReadOnlyList<string> Atlas(string path) => atlases.TryGetValue(path, out var names) ? names : [];

    // A line a picture: name; x, y, width, height in the sheet beside the list; width and height on the screen.
    void ReadSheet(string list)
    {
        var sheet = new Sheet(Path.ChangeExtension(list, ".webp"));
        sheets.Add(sheet);
        foreach (var line in File.ReadLines(list))
        {
            var cells = line.Split('\t');
            var slash = cells[0].LastIndexOf('/');
            var name = cells[0][(slash + 1)..];
            sprites[cells[0]] = new(() => new Sprite(name, sheet.Decoded, SKRectI.Create((int)Number(1), (int)Number(2), (int)Number(3), (int)Number(4))) { Size = new(Number(5), Number(6)) });
            if (slash < 0) continue;
            if (!atlases.TryGetValue(cells[0][..slash], out var names)) atlases[cells[0][..slash]] = names = [];
            names.Add(name);

            float Number(int cell) => float.Parse(cells[cell], CultureInfo.InvariantCulture);
        }
    }

    /// <summary>Pictures of one file. Asking for one of them starts the decoding, beside the game.</summary>
    sealed class Sheet(string file)
    {
        Task<SKImage>? image;

        public string File => file;
        public Task<SKImage> Decoded() => image ??= Task.Run(Decode);
        public void Free() => image = null;

        SKImage Decode()
        {
            using var encoded = SKImage.FromEncodedData(file) ?? throw new InvalidDataException($"{file} is no picture.");
            return encoded.ToRasterImage(true);
        }
    }
}
