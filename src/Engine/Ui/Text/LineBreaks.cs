namespace Longball.Engine;

/// <summary>How a line break at a position affects the text, from worst to best.</summary>
internal enum LineBreak
{
    Forbidden,
    SplitsWord,
    SplitsPhrase,
    Good,
}

/// <summary>
/// Rates line breaks, also in Asian scripts without spaces. Most Japanese phrases begin with kanji or katakana and end in
/// hiragana, so a good break is where hiragana stops. In Chinese, particles and conjunctions show where a phrase ends.
/// </summary>
internal static class LineBreaks
{
    public const int FirstAsian = 0x2E80;

    private const string Openings = "（「『【《〈〔“‘([";
    private const string Stops = "、。，．！？：；）」』】》〉〕”’…—・,.!?:;)]%％";
    private const string NeverFirst = Stops + "～〜ー々ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ";

    /// <summary>Between two kanji, these letters count as part of a single verb, as in 取り消す.</summary>
    private const string VerbStems = "いきぎしちびみりえけげせてねべめれ";

    /// <summary>Japanese word endings and set phrases. A line break inside one of them splits a word.</summary>
    private const string Endings = "ください ました ません でした です します して できる ありがとう もう一度 ことが から まで わせ";

    private const string ChineseEndings = "的了吗嗎吧呢们們着著过過个個";
    private const string ChineseConjunctions = "和与與或并並";

    public static LineBreak Between(ReadOnlySpan<Letter> before, ReadOnlySpan<Letter> after, bool chinese)
    {
        (int last, int next) = (before[^1].Code, after[0].Code);
        if (last == ' ' || (last == '-' && !IsDigit(next)))
        {
            return LineBreak.Good;
        }

        if (!(IsAsian(last) || IsAsian(next)) || IsOneOf(NeverFirst, next) || IsOneOf(Openings, last))
        {
            return LineBreak.Forbidden;
        }

        bool isQuoted = last is '」' or '』' && IsHiragana(next);
        if ((IsOneOf(Stops, last) && !isQuoted) || IsOneOf(Openings, next))
        {
            return LineBreak.Good;
        }

        // Avoids starting a line with a single letter and a punctuation mark.
        return after is [_, var second, ..] && IsOneOf(Stops, second.Code) ? LineBreak.SplitsWord
            : chinese ? InChinese(last, next)
            : InJapanese(before is [.., var secondLast, _] ? secondLast.Code : 0, last, next);
    }

    public static bool IsDigit(int code) => code is >= '0' and <= '9';

    private static LineBreak InChinese(int last, int next) =>
        IsOneOf(ChineseEndings, next) || IsDigit(last) ? LineBreak.SplitsWord
        : last is '的' or '了' || IsOneOf(ChineseConjunctions, next) ? LineBreak.Good
        : LineBreak.SplitsPhrase;

    private static LineBreak InJapanese(int secondLast, int last, int next)
    {
        bool inVerb = IsKanji(secondLast) && IsOneOf(VerbStems, last) && IsKanji(next);
        bool inWord = inVerb || last is 'お' or 'ご' || Endings.AsSpan().IndexOf([(char)last, (char)next]) >= 0;
        return inWord ? LineBreak.SplitsWord
            : last == 'を' ? LineBreak.Good
            : IsHiragana(last) ? IsHiragana(next) ? LineBreak.SplitsPhrase : LineBreak.Good
            : (IsKanji(last) && !IsHiragana(next)) || (IsKanji(next) && !IsDigit(last)) ? LineBreak.SplitsPhrase
            : LineBreak.SplitsWord;
    }

    private static bool IsOneOf(string letters, int code) => letters.Contains((char)code, StringComparison.Ordinal);

    private static bool IsAsian(int code) => code is (>= FirstAsian and <= 0x9FFF) or (>= 0xFF00 and <= 0xFFEF);

    private static bool IsHiragana(int code) => code is >= 0x3041 and <= 0x309F;

    private static bool IsKanji(int code) => code is >= 0x4E00 and <= 0x9FFF;
}
