using System.Text;

namespace Peekarium;

/// <summary>The editors' files, below the folder where the program keeps its own.</summary>
public static class EditorFiles
{
    /// <summary>Whether a typed name stays within its folder.</summary>
    public static bool IsName(string name) => name.Length > 0 && !name.Contains("..") && !name.AsSpan().ContainsAny("/\\:*?\"<>|") && !name.Any(char.IsControl);

    public static string? Read(string path) => Files.Read(path) is { } file ? Encoding.UTF8.GetString(file) : null;

    /// <summary>The old file stays until the new one is whole.</summary>
    public static void Write(string path, string text) => Files.Write(path, Encoding.UTF8.GetBytes(text));
}
