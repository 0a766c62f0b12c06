using System.Globalization;

namespace Longball.Content;

/// <summary>A text in all six languages, possibly with placeholders such as {0}.</summary>
public sealed class Phrase(Func<SI_LANGUAGE_TYPE, string> text)
{
    private static readonly string[] s_languageColumns = ["kr", "en", "jp", "esp", "cn1", "cn2"];

    private static readonly Lazy<Dictionary<string, Phrase>> s_book = new(ReadBook);

    public string English => this[SI_LANGUAGE_TYPE.E_EN];

    public string this[SI_LANGUAGE_TYPE language] => text(language);

    /// <summary>A phrase of <c>Design/Phrases</c> by its key, or a text of <c>TBL/NMStringTBL</c> by its number.</summary>
    public static Phrase Of(string key) => s_book.Value.GetValueOrDefault(key)
        ?? throw new SourceException(new Fault("assets/Design/Phrases.csv", 0, $"there is no phrase {key}"));

    public static Phrase From(SheetRow line) => new(language => line[s_languageColumns[(int)language]]);

    /// <summary>Fills in the placeholders. A value that is a phrase is inserted in the same language.</summary>
    public Phrase Fill(params object[] values) => new(language => string.Format(
        CultureInfo.InvariantCulture,
        this[language],
        [.. values.Select(value => value is Phrase phrase ? phrase[language] : value)]));

    public LANG_PACK ToRow(uint id) => new()
    {
        m_ID = id,
        m_stringKR = this[SI_LANGUAGE_TYPE.E_KR],
        m_stringEN = this[SI_LANGUAGE_TYPE.E_EN],
        m_stringJP = this[SI_LANGUAGE_TYPE.E_JP],
        m_stringESP = this[SI_LANGUAGE_TYPE.E_ESP],
        m_stringCN1 = this[SI_LANGUAGE_TYPE.E_CN1],
        m_stringCN2 = this[SI_LANGUAGE_TYPE.E_CN2],
    };

    private static Dictionary<string, Phrase> ReadBook()
    {
        Dictionary<string, Phrase> book = [];
        foreach (var line in Sheet.Load("Design/Phrases").Concat(Assets.List("TBL/NMStringTBL", ".csv").SelectMany(Sheet.Load)))
        {
            if (!book.TryAdd(line["id"], From(line)))
            {
                throw line.Fail($"phrase {line["id"]} occurs twice");
            }
        }

        return book;
    }
}
