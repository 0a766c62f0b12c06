using System.Diagnostics.CodeAnalysis;

namespace Longball.Game.Tables;

/// <summary>A pitcher's aim adjustment for each pitch kind, for his two throwing motions.</summary>
public sealed class SI_PITCHER_THROW_ADJUST : ITableRow
{
    public uint m_PlayerID;
    public Vector2[] m_v2Adjust1 = new Vector2[(int)PLAYER_PITCH.eP_MAX];
    public Vector2[] m_v2Adjust2 = new Vector2[(int)PLAYER_PITCH.eP_MAX];

    /// <summary>
    /// The throwing motion of a text row: 1 means the first, any other number the second. A binary row has both motions.
    /// </summary>
    public byte m_btMotion;

    public void Define(Columns c)
    {
        c.Link("player", ref m_PlayerID, TBL2.eTBL_SIPLAYER_BASE_TBL);
        if (c.IsText)
        {
            c.Add("motion", ref m_btMotion);
            DefineAims(c, m_btMotion == 1 ? m_v2Adjust1 : m_v2Adjust2);
        }
        else
        {
            DefineAims(c, m_v2Adjust1);
            DefineAims(c, m_v2Adjust2);
        }
    }

    private static void DefineAims(Columns c, Vector2[] aims)
    {
        for (int i = 0; i < aims.Length; i++)
        {
            c.Skip();
            c.Add($"pitch{i + 1}_x", ref aims[i].X);
            c.Add($"pitch{i + 1}_y", ref aims[i].Y);
        }
    }
}

/// <summary>Aim adjustments by pitcher.</summary>
public sealed class SI2PitcherThrowAdjustTBL() : KeyedTable<SI_PITCHER_THROW_ADJUST>(row => row.m_PlayerID)
{
    public bool FindFromTBL(uint playerID, [NotNullWhen(true)] out SI_PITCHER_THROW_ADJUST? pData) => Find(playerID, out pData);

    protected override void Add(SI_PITCHER_THROW_ADJUST row)
    {
        if (ReadsBinary || Find(row.m_PlayerID) is not { } known)
        {
            base.Add(row);
        }
        else if (row.m_btMotion == 1)
        {
            known.m_v2Adjust1 = row.m_v2Adjust1;
        }
        else
        {
            known.m_v2Adjust2 = row.m_v2Adjust2;
        }
    }
}
