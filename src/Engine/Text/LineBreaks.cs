namespace Peekarium.Engine;

/// <summary>Where a line of text may end.</summary>
static class LineBreaks
{
    const string NeverFirst = ")]}!,.:;?%、。，．・：；？！…‥ー々〜～ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ」』）】》〉〕”’°℃％";
    const string NeverLast = "([{「『（【《〈〔“‘$¥￥";

    /// <summary>Whether a line may end between the sign at a place and the one before it.</summary>
    public static bool Before(string text, int at)
    {
        var (a, b) = (text[at - 1], text[at]);
        if (b is ' ' or '\u200B' || char.IsLowSurrogate(b)) return false;
        if (a is ' ' or '\u200B') return true;
        if (a < 0x300 && b < 0x300) return (a is '-' or '/') && char.IsLetter(b) && at > 1 && char.IsLetter(text[at - 2]);
        if (a is '—' or '–') return true;
        if (Stands(a) || Stands(b)) return !NeverFirst.Contains(b) && !NeverLast.Contains(a) && b != '\u00A0' && a != '\u00A0';
        return Thai(a) && Thai(b) && ThaiSyllable(a, b);
    }

    // Han and kana: each sign stands by itself. Korean words are kept whole.
    static bool Stands(char sign) =>
        sign is >= '\u2E80' and < '\u3130' or >= '\u3190' and < '\uA000' or >= '\uF900' and < '\uFB00' or >= '\uFF00' and < '\uFFF0'
        || char.IsSurrogate(sign) && sign is >= '\uD840' and < '\uD880';

    static bool Thai(char sign) => sign is >= '\u0E00' and < '\u0E80';

    // Thai writes no spaces. Some vowels stand before all else of their syllable, some end it; words are longer, but a syllable reads well.
    static bool ThaiSyllable(char a, char b)
    {
        var begins = b is >= '\u0E40' and <= '\u0E44';
        var consonant = b is >= '\u0E01' and <= '\u0E2E';
        if (a is >= '\u0E40' and <= '\u0E44') return false;
        return begins || consonant && a is '\u0E30' or '\u0E33' or '\u0E46';
    }
}
