namespace Peekarium;

public static class StringExtension
{
    /// <summary>The text before the first '_': what a level is known by, whatever version its bundle has.</summary>
    public static string Head(this string str) => str.IndexOf('_') is >= 0 and var end ? str[..end] : str;

    /// <summary>Both texts have the same head.</summary>
    public static bool EqualsFirst(this string str, string target, char separator = '_') =>
        First(str, separator).SequenceEqual(First(target, separator));

    static ReadOnlySpan<char> First(string text, char separator) =>
        text.IndexOf(separator) is >= 0 and var end ? text.AsSpan(0, end) : text;

    /// <summary>What is in the first list and not in the second.</summary>
    public static List<int> Filter(this IEnumerable<int> list1, ICollection<int> list2) => [.. list1.Where(one => !list2.Contains(one))];
}
