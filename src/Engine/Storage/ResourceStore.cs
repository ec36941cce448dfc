namespace Peekarium.Engine;

/// <summary>What the game ships with, by path without extension; the case does not matter. A missing path gives null.</summary>
public sealed class ResourceStore(string folder)
{
    public string Folder { get; } = folder;

    public bool Has(string path) => Bytes(path) is not null;
    public byte[]? Bytes(string path) => null;
    public string? Text(string path) => Bytes(path) is { } bytes ? System.Text.Encoding.UTF8.GetString(bytes) : null;

    /// <summary>A picture of the game by the name that code uses for it.</summary>
    public Sprite? Sprite(string name) => null;
}
