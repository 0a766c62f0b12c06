namespace Longball.Content;

/// <summary>Adds the texts of generated rows to the string table and returns their ids.</summary>
public static class GeneratedTexts
{
    private const uint FirstName = 1_000_000_000;
    private const uint FirstDescription = 1_100_000_000;

    /// <summary>Adds a name to the string table. The id is that of the named player, item, talent or goal.</summary>
    public static uint AddName(this TableSet tables, uint id, Phrase name) => tables.AddText(FirstName + id, name);

    public static uint AddDescription(this TableSet tables, uint id, Phrase text) => tables.AddText(FirstDescription + id, text);

    private static uint AddText(this TableSet tables, uint textId, Phrase text)
    {
        tables.Add<SI2StringTBL>(text.ToRow(textId));
        return textId;
    }
}
