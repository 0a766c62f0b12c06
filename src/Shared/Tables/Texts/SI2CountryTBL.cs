namespace Longball.Game.Tables;

/// <summary>A country and the sprite of its flag.</summary>
public sealed class SICountryData : ITableRow
{
    private const uint FirstName = 933000;

    public ushort m_CodeID;
    public string m_Iso3Name = "";
    public string m_IsoFullName = "";
    public string m_FileName = "";

    public TextId Name => new(FirstName + m_CodeID);

    public void Define(Columns c)
    {
        c.Add("code", ref m_CodeID);
        c.Add("iso3", ref m_Iso3Name);
        c.Add("name", ref m_IsoFullName);
        c.Add("flag", ref m_FileName);
    }
}

/// <summary>The countries a team can play for.</summary>
public sealed class SI2CountryTBL : RowTable<SICountryData>
{
    public int GetCountryCount() => Rows.Count;

    public SICountryData? GetCountryInfo(uint code) => FirstWhere(row => row.m_CodeID == code);

    public string GetFlagFilename(uint code) => GetCountryInfo(code)?.m_FileName ?? "world";

    public SICountryData? GetCountryInfoByIndex(int index) => At(index);

    public IReadOnlyList<SICountryData> GetCountryDataList() => Rows;

    public SICountryData? GetRandomNation() => AtRandom();

    /// <summary>
    /// Chooses a new team's flag: by the desktop's country, else by its language, or at random for English and Spanish.
    /// </summary>
    /// <param name="country">Two letters, or empty.</param>
    public ushort GetRandomCountryCode(SI_LANGUAGE_TYPE device, string country = "") =>
        FirstWhere(row => row.m_FileName.Equals(country, StringComparison.OrdinalIgnoreCase))?.m_CodeID ?? device switch
        {
            SI_LANGUAGE_TYPE.E_JP => 392,
            SI_LANGUAGE_TYPE.E_KR => 410,
            SI_LANGUAGE_TYPE.E_CN1 => 156,
            SI_LANGUAGE_TYPE.E_CN2 => 158,
            _ => GetRandomNation()?.m_CodeID ?? 0,
        };
}
