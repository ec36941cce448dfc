using System.Collections.Concurrent;
using System.Globalization;

namespace Peekarium.Engine;

/// <summary>The compiled content of one folder: found once and shared by all stages.</summary>
sealed class Shipped
{
    static readonly ConcurrentDictionary<string, Shipped> known = new();

    readonly ConcurrentDictionary<string, SoundClip?> sounds = new(StringComparer.OrdinalIgnoreCase);

    Shipped(string folder)
    {
        // A build leaves the content where it was made and puts a note with its path beside the program.
        Folder = Path.GetFullPath(File.Exists(folder) ? File.ReadAllText(folder).Trim() : folder);
        if (!Directory.Exists(Folder)) return;
        foreach (var file in Directory.EnumerateFiles(Folder, "*", SearchOption.AllDirectories))
            Files.TryAdd(Path.ChangeExtension(Path.GetRelativePath(Folder, file), null).Replace('\\', '/'), file);
        if (Directory.Exists(Path.Combine(Folder, "Pictures")))
            foreach (var list in Directory.EnumerateFiles(Path.Combine(Folder, "Pictures"), "*.tsv")) ReadSheet(list);
    }

    public static Shipped In(string folder) => known.GetOrAdd(folder, path => new Shipped(path));

    /// <summary>A sound by name, or null. The first to ask waits for its file.</summary>
    public SoundClip? Sound(string name) =>
        sounds.GetOrAdd(name, name => Files.TryGetValue($"AudioClip/{name}", out var file) ? SoundClip.Read(name, File.ReadAllBytes(file)) : null);

    public string Folder { get; }
    public Dictionary<string, string> Files { get; } = new(StringComparer.OrdinalIgnoreCase);
    public Dictionary<string, Lazy<Sprite>> Sprites { get; } = new(StringComparer.OrdinalIgnoreCase);
    public Dictionary<string, List<string>> Atlases { get; } = new(StringComparer.OrdinalIgnoreCase);

    // A line a picture: name; x, y, width, height in the sheet beside the list; width and height on the screen.
    void ReadSheet(string list)
    {
        var sheet = new Lazy<Task<SKImage>>(() => Task.Run(() => Decode(Path.ChangeExtension(list, ".png"))));
        foreach (var line in File.ReadLines(list))
        {
            var cells = line.Split('\t');
            var slash = cells[0].LastIndexOf('/');
            var name = cells[0][(slash + 1)..];
            Sprites[cells[0]] = new(() => new Sprite(name, sheet.Value, SKRectI.Create((int)Number(1), (int)Number(2), (int)Number(3), (int)Number(4))) { Size = new(Number(5), Number(6)) });
            if (slash < 0) continue;
            if (!Atlases.TryGetValue(cells[0][..slash], out var names)) Atlases[cells[0][..slash]] = names = [];
            names.Add(name);

            float Number(int cell) => float.Parse(cells[cell], CultureInfo.InvariantCulture);
        }
    }

    static SKImage Decode(string file)
    {
        using var encoded = SKImage.FromEncodedData(file) ?? throw new InvalidDataException($"{file} is no picture.");
        return encoded.ToRasterImage(true);
    }
}
