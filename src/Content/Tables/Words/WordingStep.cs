using System.Text.RegularExpressions;

namespace Longball.Content;

/// <summary>
/// Checks that texts use one term for each thing, and write both forms of a Korean particle after a placeholder.
/// </summary>
public sealed partial class WordingStep : ContentStep
{
    private static readonly string[] s_languages = ["kr", "en", "jp", "esp", "cn1", "cn2"];

    public override IEnumerable<string> Inputs => ["assets/Design", "assets/TBL", "src/Content/Tables"];

    public override Stage Stage => Stage.Check;

    public override void Run(ContentBuild build)
    {
        List<SheetRow> terms = Sheet.Load("Design/Terms");
        string[] sheets =
        [
            "Design/Phrases", .. Assets.List("TBL/NMStringTBL", ".csv"), .. Assets.List("TBL/SISystemStringTBL", ".csv"),
        ];
        foreach (Fault fault in sheets.SelectMany(Sheet.Load).SelectMany(text => Faults(text, terms)))
        {
            build.Report(fault);
        }
    }

    /// <param name="terms">The words that texts must not use in a language, and their replacements.</param>
    public static IEnumerable<Fault> Faults(SheetRow text, IEnumerable<SheetRow> terms)
    {
        foreach (string language in s_languages)
        {
            foreach (SheetRow term in terms.Where(term => term["language"] == language && Says(text[language], term["never"])))
            {
                yield return new(
                    text.File, text.Line, $"{language} says \"{term["never"]}\"; the game's word is \"{term["use"]}\"");
            }
        }

        foreach (Match particle in LoneParticle().Matches(text["kr"]))
        {
            yield return new(
                text.File, text.Line, $"\"{particle.Value}\" fits only some words: write both forms, as in {{0}}을(를)");
        }
    }

    /// <summary>A word that begins with an ASCII character must match as a whole; others also match inside words.</summary>
    private static bool Says(string text, string word) =>
        Regex.IsMatch(text, char.IsAscii(word[0]) ? $@"\b{Regex.Escape(word)}\b" : Regex.Escape(word), RegexOptions.IgnoreCase);

    [GeneratedRegex(@"\}(</color>)?(이|가|은|는|을|를|과|와|로|으로)(?=[\s.,!?]|$)")]
    private static partial Regex LoneParticle();
}
