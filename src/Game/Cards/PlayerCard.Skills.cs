namespace Longball.Game.Cards;

// Skill bonuses are kept in two layers: a permanent one, and one for the present situation.
public sealed partial class PlayerCard
{
    public readonly PlayerSkillData m_PlayerSkillData = new();

    /// <summary>Skills besides the card's three talents; 0 is an empty slot.</summary>
    public readonly uint[] m_PositionSkillList = new uint[8];
    public readonly byte[] m_PositionSkillUsedPointList = new byte[8];

    public PlayerSkillData SkillData => m_PlayerSkillData;

    public void SetSkill_ID(int index, uint skillID) => m_PlayerSkillData.SetSkill_ID(index, skillID);

    /// <param name="bSkill">True for one of the card's talents, false for one of its other skills.</param>
    /// <param name="index">The slot.</param>
    public uint GetSkillID(bool bSkill, int index) => bSkill ? m_PlayerSkillData.GetSkillID(index) : m_PositionSkillList[index];

    public float GetSkillStat(NMPLAYER_SKILL_STAT type) => m_SkillStat[(int)type];

    public float GetSkillTempStat(NMPLAYER_SKILL_STAT type) => m_SkillTempStat[(int)type];

    public float GetAllSkillStat(NMPLAYER_SKILL_STAT type) => GetSkillStat(type) + GetSkillTempStat(type);

    /// <summary>Adds a skill's permanent bonuses. Drops their fractions, except for those that raise the derby score.</summary>
    public void ApplyStatSkill(NMLatentData data)
    {
        foreach (var effect in Effects(data))
        {
            var stat = effect.LatentType.StatOf();
            if (stat != NMPLAYER_SKILL_STAT.E_MAX)
            {
                m_SkillStat[(int)stat] += stat >= NMPLAYER_SKILL_STAT.E_HOMERUN_JUMSU_2 ? effect.Value : (int)effect.Value;
            }
        }
    }

    /// <summary>Adds a skill's temporary bonuses. <see cref="ClearSkillTempStat"/> removes them.</summary>
    public void ApplySkillTemp(NMLatentData data)
    {
        foreach (var effect in Effects(data))
        {
            var stat = effect.LatentType.StatOf();
            if (stat == NMPLAYER_SKILL_STAT.E_MAX)
            {
                Log.Error($" ApplySkillTemp {effect.LatentType}");
                continue;
            }

            m_SkillTempStat[(int)stat] += (int)effect.Value;
        }
    }

    /// <summary>Adds what the batter's skills give him against this kind of pitch.</summary>
    public void Apply_Batter_Skill(PLAYER_PITCH ball_type)
    {
        var (contact, power) = GameUtil.IsFastBall(ball_type)
            ? (SKILL_VALUE_TYPE.E_BATTER_LINE_BALL_CONTACK, SKILL_VALUE_TYPE.E_BATTER_HITTING_A_FASTBALL)
            : (SKILL_VALUE_TYPE.E_BATTER_CHANGE_BALL_PITCH, SKILL_VALUE_TYPE.E_BATTER_HITTING_A_CHANGE_BALL);
        m_SkillTempStat[(int)NMPLAYER_SKILL_STAT.E_CONTACT] += m_PlayerSkillData.GetApplySkill_Value(contact);
        m_SkillTempStat[(int)NMPLAYER_SKILL_STAT.E_POWER] += m_PlayerSkillData.GetApplySkill_Value(power);
    }

    public void ClearSkillTempStat()
    {
        Array.Clear(m_SkillTempStat);
        m_PlayerSkillData.ClearApplySkill();
    }

    public void ClearSkillStatAll() => Array.Clear(m_SkillStat);

    private static IEnumerable<NMLatentUnitData> Effects(NMLatentData data) =>
        data.m_LatentList.TakeWhile(effect => effect.LatentType != SKILL_VALUE_TYPE.E_NONE);

    private void CopySkills(PlayerCard card)
    {
        m_PlayerSkillData.CopyFrom(card.m_PlayerSkillData);
        card.m_PositionSkillList.CopyTo(m_PositionSkillList, 0);
        card.m_PositionSkillUsedPointList.CopyTo(m_PositionSkillUsedPointList, 0);
    }
}
