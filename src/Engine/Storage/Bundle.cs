using System.IO.Compression;
using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Peekarium.Engine;

/// <summary>
/// What a level brings with it, in one file: a zip whose "order.json" lists its parts. A part at the top is a text asset (or the bytes of a picture),
/// one under "sprites/" a ready picture, one under "sounds/" a sound; "edges" tells of the pictures at the top. Nothing in it is trusted: it may come from the web.
/// </summary>
public sealed class Bundle
{
    const string Order = "order.json", EdgeList = "edges", SpriteFolder = "sprites/", SoundFolder = "sounds/";
    const int MostParts = 4000;
    const long LargestWhole = 256 << 20;

    static readonly DateTimeOffset zipTime = new(1980, 1, 1, 0, 0, 0, TimeSpan.Zero);   // the same parts make the same bytes

    readonly List<(string Name, byte[] Data)> texts = [];
    readonly List<Sprite> sprites = [];
    readonly List<SoundClip> sounds = [];
    Dictionary<string, int> edges = [];

    Bundle() { }

    /// <summary>Text assets in their order: configurations, and pictures that are still to be decoded.</summary>
    public IReadOnlyList<(string Name, byte[] Data)> Texts => texts;
    public IReadOnlyList<Sprite> Sprites => sprites;
    public IReadOnlyList<SoundClip> Sounds => sounds;

    public string? Text(string name) => texts.Find(text => text.Name == name).Data is { } data ? Encoding.UTF8.GetString(data) : null;

    /// <summary>How many pixels of a picture that is still to be decoded lie all round beyond what it fills.</summary>
    public int Edge(string name) => edges.GetValueOrDefault(name);

    public Sprite? Sprite(string name) => sprites.Find(sprite => sprite.Name == name);

    /// <summary>The bundle in a file's bytes; InvalidDataException where there is none. Takes its time: not for the game's thread.</summary>
    public static Bundle Read(byte[] file)
    {
        using var zip = new ZipArchive(new MemoryStream(file));
        var left = LargestWhole;
        var bundle = new Bundle();
        foreach (var part in Parts(Unpack(Order)))
        {
            var data = Unpack(part);
            if (part.StartsWith(SpriteFolder, StringComparison.Ordinal))
            {
                var name = part[SpriteFolder.Length..];
                bundle.sprites.Add(new(name, Picture.Decode(data)));
            }
            else if (part.StartsWith(SoundFolder, StringComparison.Ordinal))
            {
                bundle.sounds.Add(SoundClip.Read(part[SoundFolder.Length..], data) ?? throw new InvalidDataException($"'{part}' is no sound."));
            }
            else if (part == EdgeList)
            {
                bundle.edges = Parsed(part, () => JsonSerializer.Deserialize(data, BundleJson.Default.DictionaryStringInt32)) ?? [];
            }
            else
            {
                bundle.texts.Add((part, data));
            }
        }
        return bundle;

        byte[] Unpack(string part)
        {
            var entry = zip.GetEntry(part) ?? throw new InvalidDataException($"'{part}' is missing.");
            if (entry.Length > left) throw new InvalidDataException("It is too large.");
            left -= entry.Length;
            var data = new byte[entry.Length];
            using var stream = entry.Open();
            stream.ReadExactly(data);
            return data;
        }
    }

    static List<string> Parts(byte[] order) => Parsed(Order, () =>
    {
        using var json = JsonDocument.Parse(order);
        if (json.RootElement.GetArrayLength() > MostParts) throw new InvalidDataException("It has too many parts.");
        return json.RootElement.EnumerateArray().Select(static part => part.GetString() ?? "").ToList();
    });

    static T Parsed<T>(string part, Func<T> parse)
    {
        try { return parse(); }
        catch (Exception e) when (e is JsonException or InvalidOperationException) { throw new InvalidDataException($"'{part}' is no list: {e.Message}", e); }
    }

    /// <summary>The part that says how far pictures reach beyond what they fill.</summary>
    public static (string Name, byte[] Data) Edges(Dictionary<string, int> edges) => (EdgeList, JsonSerializer.SerializeToUtf8Bytes(edges, BundleJson.Default.DictionaryStringInt32));

    /// <summary>The file that <see cref="Read"/> takes, of parts named as it says.</summary>
    public static byte[] Write(IReadOnlyCollection<(string Name, byte[] Data)> parts)
    {
        using var stream = new MemoryStream();
        using (var zip = new ZipArchive(stream, ZipArchiveMode.Create))
        {
            Pack(Order, JsonSerializer.SerializeToUtf8Bytes([.. parts.Select(static part => part.Name)], BundleJson.Default.StringArray));
            foreach (var (name, data) in parts) Pack(name, data);

            void Pack(string name, byte[] data)
            {
                // Pictures are packed already.
                var text = data.Length > 0 && data[0] is (byte)'{' or (byte)'[';
                var entry = zip.CreateEntry(name, text ? CompressionLevel.Optimal : CompressionLevel.NoCompression);
                entry.LastWriteTime = zipTime;
                using var to = entry.Open();
                to.Write(data);
            }
        }
        return stream.ToArray();
    }
}

[JsonSerializable(typeof(string[]))]
[JsonSerializable(typeof(Dictionary<string, int>))]
sealed partial class BundleJson : JsonSerializerContext;
