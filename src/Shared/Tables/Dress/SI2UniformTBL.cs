/*
 * Holds the number and name styles of each uniform with four colour ids, found by the row's id.
 * The colour ids are keys of the team colour table, so a caller needs a second lookup to get a
 * colour.
 */
using System.Diagnostics.CodeAnalysis;

namespace Longball.Game.Tables;

/// <summary>The colours of a uniform's numbers and back name.</summary>
public sealed class SI_UNIFORM_INFO : ITableRow
{
    public uint m_UID;
    public int m_NameIdx;
    public int m_FRNumerIdx;
    public int m_FLNumerIdx;
    public uint[] m_ColorID = new uint[4];

    /// <summary>
    /// The enum value is the array index: eDC_NAME is 2 and reads the column colour3.
    /// </summary>
    public uint GetColor(DEF_COLOR slot) => m_ColorID[(int)slot];

    public void Define(Columns c)
    {
        c.Add("id", ref m_UID);
        c.Add("name_style", ref m_NameIdx);
        c.Add("right_number_style", ref m_FRNumerIdx);
        c.Add("left_number_style", ref m_FLNumerIdx);
        c.Each("colour", m_ColorID, keysOf: TBL2.eTBL_SITEAM_COLOR);
    }
}

/// <summary>The lettering of uniforms.</summary>
public sealed class SI2UniformTBL() : KeyedTable<SI_UNIFORM_INFO>(row => row.m_UID)
{
    public bool FindFromTBL(uint findID, [NotNullWhen(true)] out SI_UNIFORM_INFO? row) => Find(findID, out row);
}
