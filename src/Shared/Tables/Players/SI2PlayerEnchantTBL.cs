using System.Diagnostics.CodeAnalysis;

namespace Longball.Game.Tables;

/// <summary>
/// The gains per level of a card of one growth type: seven stats, then eight pitches. The value for control only marks
/// pitchers.
/// </summary>
public sealed class NM_PLAYER_ENCHANT_DATA : ITableRow
{
    public uint m_UID;
    public uint m_StringID;
    public byte[] m_EnchantData = new byte[15];

    /// <summary>Returns a batter's gain in a stat, or 0 if that is his smallest gain. Returns 0 for pitchers.</summary>
    public byte GetBatterHighStat(int type)
    {
        bool isPitcher = m_EnchantData[(int)NMPLAYER_STAT.E_CONTROL] != 0;
        byte gain = m_EnchantData.ElementAtOrDefault(type);
        return !isPitcher && m_EnchantData.Any(other => other != 0 && other < gain) ? gain : (byte)0;
    }

    public void Define(Columns c)
    {
        c.Add("id", ref m_UID);
        c.StringId("name_text", ref m_StringID);
        c.Each("gain", m_EnchantData);
    }
}

/// <summary>The growth types of cards.</summary>
public sealed class SI2PlayerEnchantTBL() : KeyedTable<NM_PLAYER_ENCHANT_DATA>(row => row.m_UID)
{
    public bool FindFromTBL(uint enchantType, [NotNullWhen(true)] out NM_PLAYER_ENCHANT_DATA? row) => Find(enchantType, out row);
}
