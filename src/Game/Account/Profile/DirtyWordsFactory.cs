using System.Text;

namespace Peekarium;

/// <summary>Filters of words that have no place in a player's name, from lists with a word a line.</summary>
public static class DirtyWordsFactory
{
    /// <summary>The game's own list, read when it is first needed.</summary>
    public static IDirtyWords CreateDefault() => Stage.Now.One<Memory>()._sDWords ??= CreateFromSet(Lines(Resources.Text("DirtyWords/china")));

    public static IDirtyWords CreateFromFile(string filePath) => CreateFromSet(Lines(Encoding.UTF8.GetString(Files.Read(filePath) ?? [])));

    public static IDirtyWords CreateFromSet(IReadOnlySet<string> words) => new DirtyWordsImpl1(words);

    static HashSet<string> Lines(string? text) => [.. (text ?? "").ReplaceLineEndings("\n").Split('\n')];

    sealed class Memory { public IDirtyWords? _sDWords; }
}
