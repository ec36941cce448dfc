using System.Text;

namespace Peekarium;

/// <summary>Whether a match ends at the first whole word, or runs on as far as the words go.</summary>
public enum DirtyWordsMatchMode { Min, Max }

/// <summary>Finds banned words, and masks them. Signs are compared as they are.</summary>
public interface IDirtyWords
{
    /// <param name="trimSpaceMode">Spaces, asterisks and hyphens between the letters hide nothing.</param>
    bool Contains(string? text, DirtyWordsMatchMode mode, bool trimSpaceMode);
    /// <summary>Whether a word begins in this part of the text; it may end behind it.</summary>
    bool Contains(string text, DirtyWordsMatchMode mode, int beginIndex, int length);
    string? Replace(string? text, DirtyWordsMatchMode mode);
    /// <summary>The part of the text with one mask for each word.</summary>
    string? Replace(string? text, DirtyWordsMatchMode mode, char mask, int beginIndex, int length);
}

/// <summary>A tree of letters. Words of one letter are never found.</summary>
public sealed class DirtyWordsImpl1 : IDirtyWords
{
    readonly Dfa _root;

    public DirtyWordsImpl1(IReadOnlySet<string> words)
    {
        ArgumentNullException.ThrowIfNull(words);
        _root = new(Dfa.StateHead, new(words.Count * 3 / 4));
        foreach (var word in words)
        {
            var now = _root;
            for (var i = 0; i < word.Length; i++)
            {
                var state = GetState(_root, now, i, word.Length);
                if (!now.NextOrAdd().TryGetValue(word[i], out var next)) now.NextOrAdd()[word[i]] = next = new(0, null);
                next.State |= state;
                now = next;
            }
        }
    }

    static int GetState(Dfa root, Dfa now, int index, int length) => now == root ? Dfa.StateHead : index == length - 1 ? Dfa.StateEnd : Dfa.StateBody;

    public bool Contains(string? text, DirtyWordsMatchMode mode, bool trimSpaceMode)
    {
        if (string.IsNullOrEmpty(text)) return false;
        if (trimSpaceMode) text = string.Concat(text.Where(static sign => sign is not (' ' or '*' or '-' or '\u3000')));
        return Contains(text, mode, 0, text.Length);
    }

    public bool Contains(string text, DirtyWordsMatchMode mode, int beginIndex, int length)
    {
        for (var i = beginIndex; i < End(text, beginIndex, length); i++)
            if (Check(text, mode, i) > 0) return true;
        return false;
    }

    public string? Replace(string? text, DirtyWordsMatchMode mode) => Replace(text, mode, '*', 0, text?.Length ?? 0);

    public string? Replace(string? text, DirtyWordsMatchMode mode, char mask, int beginIndex, int length)
    {
        if (string.IsNullOrEmpty(text)) return null;
        var clean = new StringBuilder();
        for (var i = beginIndex; i < End(text, beginIndex, length);)
        {
            var found = Check(text, mode, i);
            clean.Append(found > 0 ? mask : text[i]);
            i += Math.Max(found, 1);
        }
        return clean.ToString();
    }

    static int End(string text, int beginIndex, int length) => beginIndex + Math.Min(length, text.Length - beginIndex);

    /// <summary>The length of the match that begins here, or 0.</summary>
    public int Check(string text, DirtyWordsMatchMode mode, int index) => mode switch
    {
        DirtyWordsMatchMode.Min => Walk(text, index, toFirstWord: true),
        DirtyWordsMatchMode.Max => Walk(text, index, toFirstWord: false),
        _ => throw new ArgumentOutOfRangeException(nameof(mode), mode, null),
    };

    int Walk(string text, int index, bool toFirstWord)
    {
        var (now, word, at) = (_root, false, index);
        while (at < text.Length && now.Next is { } next && next.TryGetValue(text[at], out var letter))
        {
            (now, word, at) = (letter, word || (letter.State & Dfa.StateEnd) != 0, at + 1);
            if (word && toFirstWord) break;
        }
        return word ? at - index : 0;
    }

    public override string ToString() => _root.ToString(null);
}

/// <summary>A letter of the tree, and what it is in the words that go through it.</summary>
sealed class Dfa(int state, Dictionary<char, Dfa>? next)
{
    public const int StateHead = 1, StateEnd = 2, StateBody = 4;

    public int State = state;
    public Dictionary<char, Dfa>? Next = next;

    public Dictionary<char, Dfa> NextOrAdd() => Next ??= [];

    public string ToString(char? key)
    {
        string[] states = [.. from flag in ((int, string)[])[(StateHead, "head"), (StateEnd, "end"), (StateBody, "body")] where (State & flag.Item1) != 0 select $"\"{flag.Item2}\""];
        var next = Next is null ? "" : $", \"next\": [{string.Join(',', Next.Select(static letter => letter.Value.ToString(letter.Key)))}]";
        return $"{{ {(key is null ? "" : $"\"key\": \"{key}\",  ")}\"state\": [{string.Join(", ", states)}]{next}}}";
    }
}
