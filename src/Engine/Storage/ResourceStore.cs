using System.Text;

namespace Peekarium.Engine;

/// <summary>What the game ships with, by path without extension; the case does not matter. A missing path gives null.</summary>
public sealed class ResourceStore(string folder)
{
    readonly Shipped shipped = Shipped.In(folder);

    /// <summary>Where the shipped files lie, for those that are read as files.</summary>
    public string Folder => shipped.Folder;

    public bool Has(string path) => shipped.Files.ContainsKey(path);
    public byte[]? Bytes(string path) => shipped.Files.TryGetValue(path, out var file) ? File.ReadAllBytes(file) : null;
    public string? Text(string path) => Bytes(path) is { } bytes ? Encoding.UTF8.GetString(bytes) : null;

    /// <summary>A sound by name. Music has some megabytes: better asked for away from the game's thread.</summary>
    public SoundClip? Sound(string name) => shipped.Sound(name);

    /// <summary>A picture by the name that code uses for it; one of an atlas by "atlas/name". It is decoded beside the game.</summary>
    public Sprite? Sprite(string name) => shipped.Sprites.GetValueOrDefault(name)?.Value;

    /// <summary>The names of an atlas's pictures in their order; none where there is no such atlas.</summary>
    public IReadOnlyList<string> Atlas(string path) => shipped.Atlases.TryGetValue(path, out var names) ? names : [];
}
