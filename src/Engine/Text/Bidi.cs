using System.Globalization;

namespace Peekarium.Engine;

/// <summary>Which way each sign runs: even levels to the right, odd ones to the left, higher ones inside lower ones.</summary>
static class Bidi
{
    enum Kind : byte { Left, Right, Number, ArabicNumber, Separator, Sign, Mark, Neutral }

    public static bool Needed(string text)
    {
        foreach (var sign in text)
            if (IsRight(sign)) return true;
        return false;
    }

    /// <param name="toLeft">Whether the language runs to the left; else the first letter decides.</param>
    public static byte[] Levels(string text, bool toLeft)
    {
        var kinds = new Kind[text.Length];
        for (var i = 0; i < kinds.Length; i++) kinds[i] = Of(text, i);
        var first = Array.Find(kinds, static kind => kind is Kind.Left or Kind.Right);
        var level = (byte)(toLeft || first == Kind.Right ? 1 : 0);
        var outer = level == 1 ? Kind.Right : Kind.Left;
        Settle(kinds, outer);
        Pair(text, kinds, outer);
        Join(kinds, outer);

        var levels = new byte[text.Length];
        for (var i = 0; i < levels.Length; i++)
        {
            levels[i] = kinds[i] switch
            {
                Kind.Left => (byte)(level == 1 ? 2 : 0),
                Kind.Right => 1,
                _ => 2,
            };
            // Digits in a text that runs to the right are part of it.
            if (kinds[i] == Kind.Number && level == 0 && Before(kinds, i, outer) == Kind.Left) levels[i] = 0;
        }
        return levels;
    }

    static void Settle(Kind[] kinds, Kind outer)
    {
        for (var i = 0; i < kinds.Length; i++)
        {
            var (before, after) = (i > 0 ? kinds[i - 1] : outer, i + 1 < kinds.Length ? kinds[i + 1] : outer);
            if (kinds[i] == Kind.Mark) kinds[i] = before;
            if (kinds[i] == Kind.Separator && before is Kind.Number or Kind.ArabicNumber && before == after) kinds[i] = before;
            if (kinds[i] == Kind.Sign && (before == Kind.Number || after == Kind.Number)) kinds[i] = Kind.Number;
        }
    }

    // Brackets run with what surrounds them, unless all they hold and what stands before them runs the other way.
    static void Pair(string text, Kind[] kinds, Kind outer)
    {
        var open = new Stack<int>();
        for (var i = 0; i < kinds.Length; i++)
        {
            if (text[i] is '(' or '[' or '{') open.Push(i);
            if (text[i] is not (')' or ']' or '}') || !open.TryPop(out var from)) continue;
            var held = kinds.AsSpan(from, i - from);
            if (!held.ContainsAny(Kind.Left, Kind.Right)) continue;
            kinds[from] = kinds[i] = held.Contains(outer) ? outer : Before(kinds, from, outer);
        }
    }

    // What has no direction takes that of both its sides where they agree; numbers count as running to the left.
    static void Join(Kind[] kinds, Kind outer)
    {
        for (var i = 0; i < kinds.Length; i++)
        {
            if (kinds[i] < Kind.Separator) continue;
            var end = i;
            while (end < kinds.Length && kinds[end] >= Kind.Separator) end++;
            var (before, after) = (Side(i > 0 ? i - 1 : -1), Side(end < kinds.Length ? end : -1));
            kinds.AsSpan(i, end - i).Fill(before == after ? before : outer);
            i = end;
        }

        Kind Side(int at)
        {
            if (at < 0) return outer;
            if (kinds[at] is Kind.Left or Kind.Right) return kinds[at];
            return kinds[at] == Kind.Number && Before(kinds, at, outer) == Kind.Left ? Kind.Left : Kind.Right;
        }
    }

    // The letter that stands before a number.
    static Kind Before(Kind[] kinds, int at, Kind outer)
    {
        while (at >= 0 && kinds[at] is not (Kind.Left or Kind.Right)) at--;
        return at < 0 ? outer : kinds[at];
    }

    static bool IsRight(char sign) => sign is >= '\u0590' and < '\u0900' or >= '\uFB1D' and < '\uFE00' or >= '\uFE70' and < '\uFF00' or '\u200F';

    static Kind Of(string text, int at)
    {
        var sign = text[at];
        if (sign is >= '0' and <= '9' or >= '\u06F0' and <= '\u06F9') return Kind.Number;
        if (sign is >= '\u0660' and <= '\u0669') return Kind.ArabicNumber;
        if (sign is ',' or '.' or ':' or '/' or '\u00A0') return Kind.Separator;
        if (sign is '+' or '-' or '%' or '#' or '°' or '$' or '€' or '£' or '¥') return Kind.Sign;
        return char.GetUnicodeCategory(sign) switch
        {
            UnicodeCategory.NonSpacingMark => Kind.Mark,
            UnicodeCategory.Surrogate => Kind.Neutral,
            UnicodeCategory.UppercaseLetter or UnicodeCategory.LowercaseLetter or UnicodeCategory.TitlecaseLetter or UnicodeCategory.ModifierLetter
                or UnicodeCategory.OtherLetter or UnicodeCategory.SpacingCombiningMark or UnicodeCategory.LetterNumber => IsRight(sign) ? Kind.Right : Kind.Left,
            _ => Kind.Neutral,
        };
    }
}
