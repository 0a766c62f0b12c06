namespace Longball.Game.Cards;

/// <summary>
/// A card's three talents, which a match calls skills, and the bonuses that they give only on certain pitches or runs.
/// </summary>
public sealed class PlayerSkillData
{
    public const int SlotCount = 3;
    private const int MaxAppliedEffects = 20;

    /// <summary>Keys of <see cref="SI2LatentTBL"/>; 0 is an empty slot.</summary>
    public readonly uint[] m_SkillID = new uint[SlotCount];

    /// <summary>The table rows of the three skills; null for an empty slot, and until the rows are looked up.</summary>
    public readonly NMLatentData?[] m_SkillConditionInfo = new NMLatentData?[SlotCount];
    public readonly bool[] m_SkillSuccess = new bool[SlotCount];

    private readonly List<(SKILL_VALUE_TYPE Key, int Value)> m_ApplySkillList = [];

    /// <summary>Clears everything, so that a reused card shows none of its former skills.</summary>
    public void Init()
    {
        Array.Clear(m_SkillID);
        Array.Clear(m_SkillConditionInfo);
        Array.Clear(m_SkillSuccess);
        ClearApplySkill();
    }

    public void SetSkill_ID(int slot, uint nSkillID)
    {
        if (slot is >= 0 and < SlotCount)
        {
            m_SkillID[slot] = nSkillID;
        }
    }

    public uint GetSkillID(int slot) => slot is >= 0 and < SlotCount ? m_SkillID[slot] : 0;

    public bool IsLearnSkill(uint skillID) => m_SkillID.Contains(skillID);

    /// <summary>Looks up the table rows of the three skills.</summary>
    public void SetSkill_PlayInfo()
    {
        for (int slot = 0; slot < SlotCount; slot++)
        {
            m_SkillConditionInfo[slot] = KOV.TBL.Get<SI2LatentTBL>()[m_SkillID[slot]];
        }
    }

    /// <summary>Copies the skills, not the recorded effects.</summary>
    public void CopyFrom(PlayerSkillData target)
    {
        target.m_SkillID.CopyTo(m_SkillID, 0);
        target.m_SkillConditionInfo.CopyTo(m_SkillConditionInfo, 0);
        target.m_SkillSuccess.CopyTo(m_SkillSuccess, 0);
    }

    public void ClearApplySkill() => m_ApplySkillList.Clear();

    /// <summary>Stores the first of the skill's values that is not 0, with the given type as its key.</summary>
    public void AddApplySkill(SKILL_VALUE_TYPE type, NMLatentData data)
    {
        int first = Array.FindIndex(data.m_LatentList, effect => effect.Value != 0);
        if (first < 0 || data.m_LatentList[first].LatentType == SKILL_VALUE_TYPE.E_NONE)
        {
            return;
        }

        var effect = data.m_LatentList[first];
        if (effect.LatentType.StatOf() == NMPLAYER_SKILL_STAT.E_MAX)
        {
            Log.Error($" AddApplySkill {effect.LatentType}");
        }

        if (m_ApplySkillList.Count < MaxAppliedEffects)
        {
            m_ApplySkillList.Add((type, (int)effect.Value));
        }
    }

    /// <summary>The first value recorded under the key; 0 if there is none.</summary>
    public int GetApplySkill_Value(SKILL_VALUE_TYPE skill_type)
    {
        foreach (var (key, value) in m_ApplySkillList)
        {
            if (key == skill_type)
            {
                return value;
            }
        }

        return 0;
    }
}
