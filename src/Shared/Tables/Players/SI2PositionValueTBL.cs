namespace Longball.Game.Tables;

/// <summary>A position at which a batter has an overall rating. The weights of his five stats have no effect yet.</summary>
public sealed class NM_POSITION_VALUE_DATA : ITableRow
{
    public DEF_POSITION m_PositionID;
    public byte[] m_ValueList = new byte[5];
    public byte m_TotalValue;

    public void Define(Columns c)
    {
        c.ByteEnum("position", ref m_PositionID);
        c.Each("weight", m_ValueList);
        c.Add("total", ref m_TotalValue);
    }
}

/// <summary>The positions at which a batter has an overall rating.</summary>
public sealed class SI2PositionValueTBL : RowTable<NM_POSITION_VALUE_DATA>
{
    public NM_POSITION_VALUE_DATA? GetData(DEF_POSITION positionID) => FirstWhere(row => row.m_PositionID == positionID);
}
