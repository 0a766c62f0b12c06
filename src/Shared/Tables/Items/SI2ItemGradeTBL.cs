namespace Longball.Game.Tables;

/// <summary>An item grade's upgrade cost, and a percentage that scales the experience gained from such an item.</summary>
public struct SI_ITEM_GRADE_INFO : ITableRow
{
    public byte m_ExchangeRate;
    public uint m_UpgradeCost;

    public void Define(Columns c)
    {
        c.Ordinal("grade", first: 1);
        c.Add("exchange_percent", ref m_ExchangeRate, max: 100);
        c.Add("upgrade_cost", ref m_UpgradeCost);
    }
}

/// <summary>Item grades from 1. All values of a grade without a table row are 0.</summary>
public sealed class SI2ItemGradeTBL : RowTable<SI_ITEM_GRADE_INFO>
{
    public float GetExchangeRate(int grade) => At(grade - 1).m_ExchangeRate * 0.01f;

    public uint GetUpgradeCost(int grade) => At(grade - 1).m_UpgradeCost;
}
