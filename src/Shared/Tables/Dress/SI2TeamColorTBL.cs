using System.Diagnostics.CodeAnalysis;

namespace Longball.Game.Tables;

/// <summary>A colour of numbers and names on uniforms.</summary>
public sealed class SI_TEAM_COLOR_INFO : ITableRow
{
    public uint m_UID;
    public float m_RValue = 1;
    public float m_GValue = 1;
    public float m_BValue = 1;

    public void Define(Columns c)
    {
        c.Add("id", ref m_UID);
        c.Add("r", ref m_RValue, 0, 1);
        c.Add("g", ref m_GValue, 0, 1);
        c.Add("b", ref m_BValue, 0, 1);
    }
}

/// <summary>The colours of the lettering on uniforms; white for an unknown id.</summary>
public sealed class SI2TeamColorTBL() : KeyedTable<SI_TEAM_COLOR_INFO>(row => row.m_UID)
{
    public bool FindFromTBL(uint playerID, [NotNullWhen(true)] out SI_TEAM_COLOR_INFO? row) => Find(playerID, out row);

    public Color GetColor(uint colorID) =>
        Find(colorID) is { } row ? new Color(row.m_RValue, row.m_GValue, row.m_BValue, 1) : Color.White;
}
