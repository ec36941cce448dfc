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
        return Thai(a) && Thai(b) && ThaiSyllable(text, at);
    }

    /// <summary>Where such a line ends best: after a comma or a stop, and in Japanese after an object or where hiragana end.</summary>
    public static bool BeforePhrase(string text, int at)
    {
        var (a, b) = (text[at - 1], text[at]);
        return " ，、。！？：；」）を".Contains(a) || Hiragana(a) && !Hiragana(b) && a is not ('お' or 'ご');

        static bool Hiragana(char sign) => sign is >= '\u3041' and < '\u30A0';
    }

    // Han and kana: each sign stands by itself. Korean words are kept whole.
    public static bool Stands(char sign) =>
        sign is >= '\u2E80' and < '\u3130' or >= '\u3190' and < '\uA000' or >= '\uF900' and < '\uFB00' or >= '\uFF00' and < '\uFFF0'
        || char.IsSurrogate(sign) && sign is >= '\uD840' and < '\uD880';

    static bool Thai(char sign) => sign is >= '\u0E00' and < '\u0E80';

    // Thai writes no spaces, and its words can't be told without a dictionary; but a line that ends with a syllable reads well.
    static bool ThaiSyllable(string text, int at)
    {
        var (before, a, b, next) = (at > 1 ? text[at - 2] : ' ', text[at - 1], text[at], at + 1 < text.Length ? text[at + 1] : ' ');
        if (IsFirst(a)) return false;
        if (IsFirst(b)) return true;
        if (!IsConsonant(b)) return false;
        if (a is 'ะ' or 'ำ' or 'ๆ' or '์') return true;
        if (!IsVowel(next) && !IsTone(next)) return false;
        if (IsConsonant(a)) return (IsVowel(before) || IsTone(before)) && !Blends(a, b);
        return IsTone(a) ? IsOpen(before) : IsOpen(a);

        static bool IsFirst(char sign) => sign is >= 'เ' and <= 'ไ';
        static bool IsConsonant(char sign) => sign is >= 'ก' and <= 'ฮ';
        static bool IsTone(char sign) => sign is >= '่' and <= '๋';
        static bool IsVowel(char sign) => sign is >= 'ะ' and <= 'ู' or '็';
        // Vowels after which nothing need follow.
        static bool IsOpen(char sign) => sign is 'า' or 'ิ' or 'ี' or 'ึ' or 'ุ' or 'ู';
        static bool Blends(char a, char b) => a is 'ห' or 'อ' or 'ส' || b is 'ร' or 'ล' or 'ว' && a is 'ก' or 'ข' or 'ค' or 'ต' or 'ป' or 'ผ' or 'พ';
    }
}
