/*
 * Turns an ability's effects into display text: GetEffectDesc finds the row, skips the slots of
 * type 0 and joins what Describe returns for the rest, in slot order.
 */
namespace Longball.Game.Tables;

/// <summary>One effect of an ability; type 0 marks an unused one.</summary>
public struct ABILITY_EFFECT_INFO
{
    public int m_Type;
    public VALUE_UP_TYPE m_ValueUptype;
    public int m_Value;

    /// <summary>
    /// Zero is shown like a gain, with a plus, while a negative number brings its own minus. A
    /// value of 5 in percent gives [308E07]  +5%[-].
    /// </summary>
    public readonly string Describe() =>
        (m_Value < 0 ? $"[B20B0B]  {m_Value}" : $"[308E07]  +{m_Value}") +
        (m_ValueUptype == VALUE_UP_TYPE.E_PERCENT ? "%[-]" : "[-]");
}

/// <summary>Up to three effects of an ability.</summary>
public sealed class SIPLAYER_ABILITY_EFFECT : ITableRow
{
    public uint m_UID;
    public int m_TargetType;
    public ABILITY_EFFECT_INFO[] m_EffectInfo = new ABILITY_EFFECT_INFO[3];

    public void Define(Columns c)
    {
        c.Add("id", ref m_UID);
        c.Stored<int, byte>("target", ref m_TargetType);
        for (int i = 0; i < m_EffectInfo.Length; i++)
        {
            c.Stored<int, byte>($"type{i + 1}", ref m_EffectInfo[i].m_Type);
            c.ByteEnum($"unit{i + 1}", ref m_EffectInfo[i].m_ValueUptype);
            c.Add($"value{i + 1}", ref m_EffectInfo[i].m_Value);
        }
    }
}

public sealed class SI2PlayerAbilityEffectTBL() : KeyedTable<SIPLAYER_ABILITY_EFFECT>(row => row.m_UID)
{
    public SIPLAYER_ABILITY_EFFECT? GetData(uint effectID) => Find(effectID);

    /// <summary>
    /// An unknown id gives an empty string, as does a row whose slots are all unused.
    /// </summary>
    public string GetEffectDesc(uint effectID) =>
        string.Concat(Find(effectID)?.m_EffectInfo.Where(effect => effect.m_Type != 0).Select(effect => effect.Describe()) ?? []);
}
