namespace Longball.Game.Tables;

/// <summary>Four effects of a piece of gear, each a kind and a value.</summary>
public sealed class SI_EQUIP_EFFECT_INFO : ITableRow
{
    public uint m_UID;
    public byte[] m_Type = new byte[4];
    public byte[] m_Value = new byte[4];

    public void Define(Columns c)
    {
        c.Add("id", ref m_UID);
        for (int i = 0; i < m_Type.Length; i++)
        {
            c.Add($"type{i + 1}", ref m_Type[i]);
            c.Add($"value{i + 1}", ref m_Value[i]);
        }
    }
}

/// <summary>The effects of gear.</summary>
public sealed class SI2EquipEffectTBL() : KeyedTable<SI_EQUIP_EFFECT_INFO>(row => row.m_UID)
{
    public SI_EQUIP_EFFECT_INFO? GetEquipEffectData(uint effectID) => Find(effectID);
}
