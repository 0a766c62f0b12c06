namespace Longball.Game.Tables;

/// <summary>The terms for opening the package in a slot.</summary>
public sealed class NM_PACKAGE_OPEN_DATA : ITableRow
{
    public uint m_UID;
    public PACKAGE_SLOT_TYPE m_Type;
    public byte m_Level;
    public PACKAGE_SLOT_CONDITION m_Condition;

    /// <summary>Seconds or a count, depending on the condition.</summary>
    public uint m_ConditionValue;

    /// <summary>Skipping the whole wait costs this many gems plus 1. For the ticket slot: how many tickets it gives.</summary>
    public uint m_OpenGem;
    public byte m_AdsViewCount;

    public void Define(Columns c)
    {
        c.Add("id", ref m_UID);
        c.ByteEnum("slot", ref m_Type);
        c.Add("level", ref m_Level);
        c.ByteEnum("condition", ref m_Condition);
        c.Add("value", ref m_ConditionValue);
        c.Add("gems", ref m_OpenGem);
        c.Add("ads", ref m_AdsViewCount);
    }
}

/// <summary>How the lobby's package slots open.</summary>
public sealed class SI2PackageOpenTBL : RowTable<NM_PACKAGE_OPEN_DATA>
{
    public NM_PACKAGE_OPEN_DATA? FindData(PACKAGE_SLOT_TYPE type, int Level, int leagueLevel) =>
        FirstWhere(row => row.m_Type == type && row.m_Level == (type == PACKAGE_SLOT_TYPE.E_LEAGUE_REWARD ? leagueLevel : Level));
}
