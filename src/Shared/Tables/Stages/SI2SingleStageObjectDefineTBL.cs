namespace Longball.Game.Tables;

/// <summary>A target above the outfield, and what hitting it gives.</summary>
public sealed class SI_DERBY_OBJECT : ITableRow
{
    public ushort m_usID;
    public E_DERBY_POINT_TYPE m_btType;

    /// <summary>Size in tenths of the normal size.</summary>
    public byte m_btScale;
    public ushort m_usValue;
    public byte m_btColor1;
    public byte m_btColor2;

    public float GetScale() => m_btScale * 0.1f;

    public void Define(Columns c)
    {
        c.Add("id", ref m_usID);
        c.ByteEnum("kind", ref m_btType);
        c.Add("scale", ref m_btScale, min: 1);
        c.Add("value", ref m_usValue);
        c.Add("text_colour", ref m_btColor1);
        c.Add("outline_colour", ref m_btColor2);
    }
}

/// <summary>The derby targets.</summary>
public sealed class SI2SingleStageObjectDefineTBL() : KeyedTable<SI_DERBY_OBJECT>(row => row.m_usID)
{
    public SI_DERBY_OBJECT? GetDerbyObject(ushort usID) => Find(usID);
}
