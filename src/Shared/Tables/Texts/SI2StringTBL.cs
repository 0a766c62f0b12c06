namespace Longball.Game.Tables;

/// <summary>One text in six languages, with line breaks still written as \n.</summary>
public sealed class LANG_PACK : ITableRow
{
    public uint m_ID;
    public string m_stringKR = "";
    public string m_stringEN = "";
    public string m_stringJP = "";
    public string m_stringESP = "";
    public string m_stringCN1 = "";
    public string m_stringCN2 = "";

    public string this[SI_LANGUAGE_TYPE language] => language switch
    {
        SI_LANGUAGE_TYPE.E_KR => m_stringKR,
        SI_LANGUAGE_TYPE.E_JP => m_stringJP,
        SI_LANGUAGE_TYPE.E_ESP => m_stringESP,
        SI_LANGUAGE_TYPE.E_CN1 => m_stringCN1,
        SI_LANGUAGE_TYPE.E_CN2 => m_stringCN2,
        _ => m_stringEN,
    };

    public void Define(Columns c)
    {
        c.Add("id", ref m_ID);
        c.Add("kr", ref m_stringKR);
        c.Add("en", ref m_stringEN);
        c.Add("jp", ref m_stringJP);
        c.Add("esp", ref m_stringESP);
        c.Add("cn1", ref m_stringCN1);
        c.Add("cn2", ref m_stringCN2);
    }
}

/// <summary>
/// Texts by id. An unknown id is logged, and its number is shown instead; there is no fall-back between languages.
/// </summary>
public abstract class StringTable() : KeyedTable<LANG_PACK>(row => row.m_ID)
{
    public bool IsHaveString(uint id) => HasKey(id);

    public string FindString(uint id, SI_LANGUAGE_TYPE language)
    {
        if (Find(id) is { } text)
        {
            return text[language].Replace("\\n", "\n", StringComparison.Ordinal);
        }

        Log.Error($"{GetType().Name} has no text {id}");
        return $"{id}";
    }
}

/// <summary>The texts of the game.</summary>
public sealed class SI2StringTBL : StringTable;
