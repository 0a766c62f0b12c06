/*
 * Compares each language of the table's texts and of the separately loaded system messages with
 * the English text, which itself can only fail by being empty.
 */
using System.Text.RegularExpressions;

namespace Longball.Content;

/// <summary>Every text exists in all languages, with the same placeholders in each.</summary>
public sealed partial class LanguageCheck : TableCheck
{
    public override IEnumerable<string> Problems(TBLManager2 tables)
    {
        var messages = new SISystemStringTBL();
        messages.Load(new TableFiles());
        return from text in tables.Get<SI2StringTBL>().Rows.Concat(messages.Rows)
               from language in Enum.GetValues<SI_LANGUAGE_TYPE>().Where(each => each != SI_LANGUAGE_TYPE.E_MAX)
               where text[language].Length == 0 || !Holes(text[language]).SetEquals(Holes(text.m_stringEN))
               select $"text {text.m_ID} is empty in {language}, or has other holes than in English";
    }

    /// <summary>
    /// Order and repetition do not matter in a set. The pattern stops after the digits, so {0} and
    /// {0:N0} count as the same hole.
    /// </summary>
    private static HashSet<string> Holes(string text) => [.. Hole().Matches(text).Select(hole => hole.Value)];

    [GeneratedRegex(@"\{\d+")]
    private static partial Regex Hole();
}
