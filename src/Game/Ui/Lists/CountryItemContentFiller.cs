namespace Longball.Game.Ui;

/// <summary>Countries to choose from, of which the account's own is chosen first.</summary>
public sealed class CountryItemContentFiller : ListFiller<SICountryData, CountryItem>
{
    private int m_Selected = -1;

    /// <summary>None while the account's country is not in the list.</summary>
    public SICountryData? SELECTED => ITEM_LIST.ElementAtOrDefault(m_Selected);

    public override void SetDataList(IEnumerable<SICountryData> records)
    {
        base.SetDataList(records);
        int own = ITEM_LIST.ToList().FindIndex(country => country.m_CodeID == KOV.ACCOUNT.m_AccountInfo.m_CountryCode);
        OnClickItem(own >= 0 ? own : m_Selected);
        GoToListItem(m_Selected);
    }

    /// <summary>Chooses the country at that place.</summary>
    public void OnClickItem(int index)
    {
        m_Selected = index;
        RefreshItems();
    }

    protected override void Fill(CountryItem row, int index, SICountryData record)
    {
        row.InitItem(index, record);
        row.SetSelect(index == m_Selected);
    }
}
