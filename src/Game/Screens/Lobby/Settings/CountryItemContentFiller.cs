namespace Longball.Game.Screens.Lobby;

public sealed class CountryItemContentFiller : ListFiller<SICountryData, CountryItem>
{
    /// <summary>The numeric code of the chosen country.</summary>
    public ushort Selected { get; private set; }

    /// <summary>Shows the countries sorted by their three-letter codes, scrolled to the chosen one.</summary>
    public void SetDataList(IEnumerable<SICountryData> countries, ushort chosen)
    {
        Selected = chosen;
        List<SICountryData> sorted = [.. countries.OrderBy(country => country.m_Iso3Name, StringComparer.Ordinal)];
        SetDataList(sorted);
        GoToListItem(Math.Max(0, sorted.FindIndex(country => country.m_CodeID == chosen)));
    }

    public void Select(ushort country)
    {
        Selected = country;
        foreach (CountryItem row in RowsInSight)
        {
            row.SetSelect(row.m_Code == country);
        }
    }

    protected override void Fill(CountryItem row, int index, SICountryData record)
    {
        row.Initialize(record);
        row.SetSelect(record.m_CodeID == Selected);
    }
}
