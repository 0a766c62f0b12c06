using System.Globalization;
using System.Text;

namespace Longball.Game.Account;

/// <summary>
/// Normalises names that players type for teams, shirts and accounts, so that most names that look the same are equal.
/// </summary>
public static class TypedName
{
    /// <summary>
    /// Each row holds a combining mark, then pairs: a letter, and that letter with the mark. <c>string.Normalize</c> needs
    /// libraries that the game does without.
    /// </summary>
    private static readonly string[] s_marked =
    [
        "\u0300AÀEÈIÌOÒUÙaàeèiìoòuùÂẦâầĂẰăằÊỀêềÔỒôồƠỜơờƯỪưừYỲyỳЕЀИЍеѐиѝ",
        "\u0301AÁEÉIÍOÓUÚYÝaáeéiíoóuúyýCĆcćLĹlĺNŃnńRŔrŕSŚsśZŹzźÂẤâấĂẮăắÊẾêếÔỐôốƠỚơớƯỨưứГЃКЌгѓкќ",
        "\u0302AÂEÊIÎOÔUÛaâeêiîoôuûCĈcĉGĜgĝHĤhĥJĴjĵSŜsŝWŴwŵYŶyŷẠẬạậẸỆẹệỌỘọộ",
        "\u0303AÃNÑOÕaãnñoõIĨiĩUŨuũÂẪâẫĂẴăẵEẼeẽÊỄêễÔỖôỗƠỠơỡƯỮưữYỸyỹ",
        "\u0304AĀaāEĒeēIĪiīOŌoōUŪuūИӢиӣУӮуӯ",
        "\u0306AĂaăEĔeĕGĞgğIĬiĭOŎoŏUŬuŭẠẶạặУЎИЙийуўЖӁжӂАӐаӑЕӖеӗ",
        "\u0307CĊcċEĖeėGĠgġIİZŻzż",
        "\u0308AÄEËIÏOÖUÜaäeëiïoöuüyÿYŸЕЁІЇеёіїАӒаӓӘӚәӛЖӜжӝЗӞзӟИӤиӥОӦоӧӨӪөӫЭӬэӭУӰуӱЧӴчӵЫӸыӹ",
        "\u0309AẢaảÂẨâẩĂẲăẳEẺeẻÊỂêểIỈiỉOỎoỏÔỔôổƠỞơởUỦuủƯỬưửYỶyỷ",
        "\u030AAÅaåUŮuů",
        "\u030BOŐoőUŰuűУӲуӳ",
        "\u030CCČcčDĎdďEĚeěLĽlľNŇnňRŘrřSŠsšTŤtťZŽzž",
        "\u031BOƠoơUƯuư",
        "\u0323AẠaạEẸeẹIỊiịOỌoọƠỢơợUỤuụƯỰưựYỴyỵ",
        "\u0326SȘsșTȚtț",
        "\u0327CÇcçGĢgģKĶkķLĻlļNŅnņRŖrŗSŞsşTŢtţ",
        "\u0328AĄaąEĘeęIĮiįUŲuų",
        "\u3099かがきぎくぐけげこごさざしじすずせぜそぞただちぢつづてでとどはばひびふぶへべほぼうゔゝゞカガキギクグケゲコゴサザシジスズセゼソゾタダチヂツヅテデトドハバヒビフブヘベホボウヴワヷヰヸヱヹヲヺヽヾ",
        "\u309Aはぱひぴふぷへぺほぽハパヒピフプヘペホポ",
    ];

    private static readonly Dictionary<(char Letter, char Mark), char> s_composed = (
        from marked in s_marked
        from pair in marked[1..].Chunk(2)
        select ((pair[0], marked[0]), pair[1])).ToDictionary();

    /// <summary>
    /// Returns a name as it is stored: without invisible characters, with one blank between words and none around them. Keeps
    /// control characters, which the server refuses.
    /// </summary>
    public static string Tidy(string typed)
    {
        var seen = new StringBuilder();
        foreach (Rune letter in typed.EnumerateRunes().Where(letter => !IsInvisible(letter)))
        {
            string next = IsBlank(letter) ? " " : letter.ToString();
            if (next != " " || (seen.Length > 0 && seen[^1] != ' '))
            {
                Append(seen, next);
            }
        }

        return seen.ToString().TrimEnd(' ');
    }

    /// <summary>Returns a key that is equal for names that differ only in case or in invisible characters.</summary>
    public static string KeyOf(string name) => Tidy(name).ToUpperInvariant().ToLowerInvariant();

    private static void Append(StringBuilder seen, string next)
    {
        if (seen.Length > 0 && next.Length == 1 && Join(seen[^1], next[0]) is { } both)
        {
            seen[^1] = both;
        }
        else
        {
            seen.Append(next);
        }
    }

    /// <summary>
    /// Combines two characters into one, or returns null. Korean syllables are numbered by their consonant, vowel and ending.
    /// </summary>
    private static char? Join(char letter, char next)
    {
        const int Vowels = 21, Endings = 28;
        (int consonant, int vowel, int ending, int syllable) =
            (letter - '\u1100', next - '\u1161', next - '\u11A7', letter - '가');
        return (uint)consonant <= '\u1112' - '\u1100' && (uint)vowel < Vowels
                ? (char)('가' + (((consonant * Vowels) + vowel) * Endings))
            : (uint)syllable <= '힣' - '가' && syllable % Endings == 0 && ending is > 0 and < Endings ? (char)(letter + ending)
            : s_composed.TryGetValue((letter, next), out char both) ? both
            : null;
    }

    private static bool IsBlank(Rune letter) =>
        Rune.GetUnicodeCategory(letter) is UnicodeCategory.SpaceSeparator or UnicodeCategory.LineSeparator
            or UnicodeCategory.ParagraphSeparator
        || letter.Value is 0x115F or 0x1160 or 0x2800 or 0x3164 or 0xFFA0;

    /// <summary>Whether a character is invisible. Also true for variation selectors, which change the letter before.</summary>
    private static bool IsInvisible(Rune letter) =>
        Rune.GetUnicodeCategory(letter) == UnicodeCategory.Format
        || letter.Value is 0x034F or 0x17B4 or 0x17B5 or (>= 0x180B and <= 0x180F) or (>= 0xFE00 and <= 0xFE0F)
            or (>= 0xE0000 and <= 0xE0FFF);
}
