using System.Collections.Concurrent;
using System.Globalization;

namespace Peekarium.Engine;

/// <summary>The compiled content of one folder: found once and shared by all stages.</summary>
sealed class Shipped
{
    static readonly ConcurrentDictionary<string, Shipped> known = new();

    Shipped(string folder)
    {
        // A build leaves the content where it was made and puts a note with its path beside the program.
        Folder = Path.GetFullPath(File.Exists(folder) ? File.ReadAllText(folder).Trim() : folder);
        if (!Directory.Exists(Folder)) return;
        foreach (var file in Directory.EnumerateFiles(Folder, "*", SearchOption.AllDirectories))
            Files.TryAdd(Path.ChangeExtension(Path.GetRelativePath(Folder, file), null).Replace('\\', '/'), file);
        if (Files.TryGetValue("pictures", out var list)) ReadPictures(list);
    }

    public static Shipped In(string folder) => known.GetOrAdd(folder, path => new Shipped(path));

    public string Folder { get; }
    public Dictionary<string, string> Files { get; } = new(StringComparer.OrdinalIgnoreCase);
    public Dictionary<string, Lazy<Sprite>> Sprites { get; } = new(StringComparer.OrdinalIgnoreCase);
    public Dictionary<string, List<string>> Atlases { get; } = new(StringComparer.OrdinalIgnoreCase);

    // A line a picture: name, sheet; x, y, width, height there; width and height on the screen; left, top, right and bottom border.
    void ReadPictures(string list)
    {
        var sheets = new Dictionary<string, Lazy<Task<SKImage>>>();
        foreach (var line in File.ReadLines(list))
        {
            var cells = line.Split('\t');
            if (!sheets.TryGetValue(cells[1], out var sheet))
            {
                var file = Path.Combine(Folder, cells[1]);
                sheets[cells[1]] = sheet = new(() => Task.Run(() => Decode(file)));
            }
            var slash = cells[0].LastIndexOf('/');
            var name = cells[0][(slash + 1)..];
            Sprites[cells[0]] = new(() => new Sprite(name, sheet.Value, SKRectI.Create(Int(2), Int(3), Int(4), Int(5)))
            {
                Size = new(Real(6), Real(7)),
                Borders = new(Int(8), Int(9), Int(10), Int(11)),
            });
            if (slash < 0) continue;
            if (!Atlases.TryGetValue(cells[0][..slash], out var names)) Atlases[cells[0][..slash]] = names = [];
            names.Add(name);

            int Int(int cell) => int.Parse(cells[cell], CultureInfo.InvariantCulture);
            float Real(int cell) => float.Parse(cells[cell], CultureInfo.InvariantCulture);
        }
    }

    static SKImage Decode(string file)
    {
        using var encoded = SKImage.FromEncodedData(file) ?? throw new InvalidDataException($"{file} is no picture.");
        return encoded.ToRasterImage(true);
    }
}
