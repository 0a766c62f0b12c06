/*
 * Keeps a team's lettering as one byte per setting, with the enum's value as the index, so
 * reordering the members changes which byte each one reads.
 */
namespace Longball.Game.Inventory;

/// <summary>The settings of a team's lettering.</summary>
public enum TEAM_CUSTOMIZING_VALUE
{
    E_UNIFORM_FONT,
    E_UNIFORM_SIZE,
    E_UNIFORM_POSITION,
    E_UNIFORM_SPACE,
    E_UNIFORM_CURVE,
    E_UNIFORM_FRONT_NUM,
    E_UNIFORM_BACK_NAME,
    E_CAP_FONT,
    E_CAP_SIZE,
    /// <summary>
    /// Value 9, the last index of the 10-byte array; another member needs a longer array, or
    /// GetTCData throws for it.
    /// </summary>
    E_CAP_POSITION,
}

/// <summary>A team's own lettering.</summary>
public sealed class CompactTeamCustomizingData
{
    public ushort m_ChangedCount;
    public bool m_UsedCustomizing;

    /// <summary>Indexed by <see cref="TEAM_CUSTOMIZING_VALUE"/>.</summary>
    public readonly byte[] m_TCDataList = new byte[10];

    public byte GetTCData(TEAM_CUSTOMIZING_VALUE index) => m_TCDataList[(int)index];

    public void Clear()
    {
        m_ChangedCount = 0;
        m_UsedCustomizing = false;
        Array.Clear(m_TCDataList);
    }

    public void DefaultSetting()
    {
        // Zeroes everything first, so only the two settings below end up as 1.
        Clear();
        m_TCDataList[(int)TEAM_CUSTOMIZING_VALUE.E_UNIFORM_FRONT_NUM] = 1;
        m_TCDataList[(int)TEAM_CUSTOMIZING_VALUE.E_UNIFORM_BACK_NAME] = 1;
    }

    /// <summary>
    /// Leaves m_ChangedCount as it was; the bytes are copied, so the two objects share no array.
    /// </summary>
    public void CopyData(CompactTeamCustomizingData source)
    {
        m_UsedCustomizing = source.m_UsedCustomizing;
        source.m_TCDataList.CopyTo(m_TCDataList, 0);
    }
}
