/*
 * Passes reads on to the wrapped files and drops changes silently, so a read after a write still
 * gives the old content.
 */
namespace Peekarium.Engine;

/// <summary>Files that can be read, and take no change.</summary>
sealed class SealedFiles(IFiles files) : IFiles
{
    public byte[]? Read(string path) => files.Read(path);
    public bool Exists(string path) => files.Exists(path);
    public IReadOnlyList<string> List(string start) => files.List(start);
    public void Flush() => files.Flush();

    public void Write(string path, byte[] data) { }
    public void Delete(string path) { }
    /// <summary>
    /// Takes the caller's bytes in memory, where they end.
    /// </summary>
    public Stream Create(string path) => new MemoryStream();
    public void Move(string from, string to) { }
}
