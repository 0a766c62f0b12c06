namespace Longball.Game.Tables;

/// <summary>The contents of a pack. The arrays are indexed by grade - 1.</summary>
public sealed class NM_DP_PACK_INFO : ITableRow
{
    public const int Grades = 6;

    public uint m_UID;
    public byte m_btSHowBannerType;
    public uint m_Gold;
    public uint m_GemMin;
    public uint m_GemMax;
    public int m_TotalCount;
    public byte[] m_isRate = new byte[Grades];

    /// <summary>Number of cards of each grade that are certain to be in the pack.</summary>
    public byte[] m_Count = new byte[Grades];
    public byte[] m_GradeObtainable = new byte[Grades];

    /// <summary>Odds in tenths of a percent.</summary>
    public float[] m_GradeShowRate = new float[Grades];

    public void Define(Columns c)
    {
        c.ItemId("item", ref m_UID);
        c.Add("banner", ref m_btSHowBannerType);
        c.Add("gold", ref m_Gold);
        c.Add("min_gems", ref m_GemMin);
        c.Add("max_gems", ref m_GemMax);
        c.Add("cards", ref m_TotalCount);
        for (int i = 0; i < Grades; i++)
        {
            c.Add($"by_chance{i + 1}", ref m_isRate[i]);
            c.Add($"certain{i + 1}", ref m_Count[i]);
        }

        c.Each("obtainable", m_GradeObtainable);
        c.Each("odds", m_GradeShowRate);
    }
}

/// <summary>The contents of packs by item id.</summary>
public sealed class SI2DPPackageInfoTBL() : KeyedTable<NM_DP_PACK_INFO>(row => row.m_UID)
{
    public NM_DP_PACK_INFO? FindPackInfo(uint itemID) => Find(itemID);
}
