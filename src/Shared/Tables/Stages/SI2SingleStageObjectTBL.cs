namespace Longball.Game.Tables;

/// <summary>A layout of derby targets: a template, and the target in each of its slots (0 = empty).</summary>
public sealed class SI_DERBY_POINT : ITableRow
{
    public const int ciMaxPoint = 20;

    public ushort m_usID;
    public string m_strObjectFileName = "";
    public ushort[] m_DerbyPointIDList = new ushort[ciMaxPoint];

    public void Define(Columns c)
    {
        c.Add("id", ref m_usID);
        c.Add("template", ref m_strObjectFileName);
        c.Each("slot", m_DerbyPointIDList, keysOf: TBL2.eTBL_SISINGLE_STAGE_OBJECT_DEFINE_TBL);
    }
}

/// <summary>The target layouts that stages and versus leagues refer to.</summary>
public sealed class SI2SingleStageObjectTBL() : KeyedTable<SI_DERBY_POINT>(row => row.m_usID)
{
    public SI_DERBY_POINT? GetDerbyPoint(ushort usID) => Find(usID);
}
