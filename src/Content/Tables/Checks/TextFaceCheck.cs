namespace Longball.Content;

/// <summary>The game's font has every character of the texts, with the glyphs of each language.</summary>
public sealed class TextFaceCheck : TableCheck
{
    public override IEnumerable<string> Problems(TBLManager2 tables)
    {
        var messages = new SISystemStringTBL();
        messages.Load(new TableFiles());
        return from text in tables.Get<SI2StringTBL>().Rows.Concat(messages.Rows)
               from language in Enum.GetValues<SI_LANGUAGE_TYPE>().Where(each => each != SI_LANGUAGE_TYPE.E_MAX)
               let missing = Fonts.FindMissing(text[language], GAME_OPTION_MANAGER.FontLanguageOf(language))
               where missing is not null
               select $"the text face lacks {missing} of text {text.m_ID} in {language}; run scripts/text-face";
    }
}
