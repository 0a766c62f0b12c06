namespace Longball.Game.Tables;

/// <summary>The price of filling a talent slot, and of changing its talent.</summary>
public sealed class NMLatentCostData : ITableRow
{
    public int m_Index;
    public E_ITEM_ID_TYPE m_CostType;
    public int m_CostValue;
    public E_ITEM_ID_TYPE m_Refresh_Cost_Type;
    public int m_Refresh_CostValue;

    public void Define(Columns c)
    {
        c.Add("slot", ref m_Index, min: 1);
        c.ByteEnum("open_currency", ref m_CostType);
        c.Add("open_price", ref m_CostValue);
        c.ByteEnum("change_currency", ref m_Refresh_Cost_Type);
        c.Add("change_price", ref m_Refresh_CostValue);
    }
}

/// <summary>Talent prices by slot number, from 1.</summary>
public sealed class SI2LatentCostTBL() : KeyedTable<NMLatentCostData>(row => row.m_Index)
{
    public NMLatentCostData? this[int index] => Find(index);
}
