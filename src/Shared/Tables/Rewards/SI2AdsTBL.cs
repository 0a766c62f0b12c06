/*
 * Reads ad reward ladders, each with seven kind and value pairs and one cool-down, and finds a
 * ladder by its id.
 */
namespace Longball.Game.Tables;

/// <summary>A ladder of seven rewards, one for each ad watched.</summary>
public sealed class SI_ADS_REWARD_DATA : ITableRow
{
    public const int Steps = 7;

    public byte m_UID;
    public REWARD_TYPE[] m_RewardType = new REWARD_TYPE[Steps];
    public uint[] m_RewardValue = new uint[Steps];
    public uint m_CoolTimeSec;

    public void Define(Columns c)
    {
        c.Add("id", ref m_UID);
        // Passes over a column that no field keeps; without this, reward1 would be read from it.
        c.Skip();
        for (int i = 0; i < Steps; i++)
        {
            c.Reward($"reward{i + 1}", ref m_RewardType[i], ref m_RewardValue[i]);
        }

        c.Add("cool_down", ref m_CoolTimeSec);
    }
}

/// <summary>The rewards for watching ads.</summary>
public sealed class SI2AdsTBL : RowTable<SI_ADS_REWARD_DATA>
{
    /// <summary>
    /// Scans the rows in order, so the first match wins.
    /// </summary>
    public SI_ADS_REWARD_DATA? FindDate(byte UID) => FirstWhere(row => row.m_UID == UID);
}
