namespace Longball.Game.MatchState;

// The skills and boosters of the one player a side fields in a derby: its batter or its pitcher.
public sealed partial class TBAETeam
{
    private readonly int[] m_BoosterIDs = new int[3];

    private TBAEPlayer? FieldedPlayer => IS_ATTACK_TEAM ? CURR_DERBY_BATTER : CURR_PITCHER;

    public int GetBoosterItemID(int slot) => m_BoosterIDs[slot is 0 or 1 ? slot : 2];

    /// <summary>Adds the boosters' stats to the derby batter's card. An id of 0 or less is an empty slot.</summary>
    public void ApplyBooster(int itemID1, int itemID2, int itemID3)
    {
        m_BoosterIDs[0] = itemID1;
        m_BoosterIDs[1] = itemID2;
        m_BoosterIDs[2] = itemID3;
        foreach (int itemID in m_BoosterIDs)
        {
            if (itemID > 0 && CURR_DERBY_BATTER is { } batter && KOV.TBL.Get<SI2ItemTBL>().GetItem((uint)itemID) is { } item
                && KOV.TBL.Get<SI2BuffTBL>().GetData((int)item.m_EffectCondition) is { } buff)
            {
                ApplyBuff(buff, batter.PLAYER_CARD);
            }
        }
    }

    /// <summary>Looks up the card's skills and applies those that last the whole game.</summary>
    public void CheckVexilStartSkill()
    {
        if (FieldedPlayer is not { PLAYER_CARD: var card } player)
        {
            return;
        }

        card.ClearSkillStatAll();
        card.ClearSkillTempStat();
        PlayerSkillData skills = card.m_PlayerSkillData;
        for (int slot = 0; slot < skills.m_SkillConditionInfo.Length; slot++)
        {
            NMLatentData? skill = KOV.TBL.Get<SI2LatentTBL>()[skills.m_SkillID[slot]];
            skills.m_SkillConditionInfo[slot] = skill;
            if (skill is not null && IsStatSkill(skill) && HoldsAtStart(skill.m_ConditionValue, player.PLAYER_ROLE))
            {
                card.ApplyStatSkill(skill);
            }
        }
    }

    public void ClearVexilSkillTempStat() => FieldedPlayer?.PLAYER_CARD.ClearSkillTempStat();

    /// <summary>Applies, for the coming pitch, the skills whose situation has arisen.</summary>
    public void CheckVexilTurnSkill(SkillSituation situation, PlayerCard opponent)
    {
        if (FieldedPlayer is not { PLAYER_CARD: var card })
        {
            return;
        }

        foreach (NMLatentData? skill in card.m_PlayerSkillData.m_SkillConditionInfo)
        {
            if (skill is not null && !IsStatSkill(skill) && IsInvoked(skill.m_InvocationType, card)
                && (skill.m_HaveCondition == 0 || situation.Holds(skill.m_ConditionValue, IS_ATTACK_TEAM)))
            {
                ApplyTurnSkill(skill, card, opponent);
            }
        }
    }

    /// <summary>The first card sets the grade; after it, the user's own player is exempt.</summary>
    public bool IsLineup_All_SameGrade(bool bBatterLineup)
    {
        TBAEPlayer[] lineup = bBatterLineup ? m_BatterLineupList : m_DefenderLineupList;
        int grade = lineup[0].PLAYER_CARD.m_BaseInfo.m_Grade;
        return lineup.All(player => player.PLAYER_CARD.IS_ACE_PLAYER || player.PLAYER_CARD.m_BaseInfo.m_Grade == grade);
    }

    public bool IsBatterLineup_CheckStatHigh(NMPLAYER_STAT high, NMPLAYER_STAT low) => m_BatterLineupList
        .Select(player => player.PLAYER_CARD)
        .All(card => card.IS_ACE_PLAYER || card.GetStat(low) < card.GetStat(high));

    private static bool IsStatSkill(NMLatentData skill) => skill.m_ApplyType is 1 or 5;

    private static void ApplyBuff(NMBuffData buff, PlayerCard card)
    {
        card.AddBuffStat(NMPLAYER_SKILL_STAT.E_POWER, (int)buff.m_Power);
        card.AddBuffStat(NMPLAYER_SKILL_STAT.E_CONTACT, (int)buff.m_Contact);
        card.AddBuffStat(NMPLAYER_SKILL_STAT.E_SPEED, (int)buff.m_Speed);
        card.AddBuffStat(NMPLAYER_SKILL_STAT.E_MENTAL, (int)buff.m_Strength);
        card.AddBuffStat(NMPLAYER_SKILL_STAT.E_DEFENSE, (int)buff.m_Defence);
        card.AddBuffStat(NMPLAYER_SKILL_STAT.E_THROW, (int)buff.m_Throwing);
        card.AddBuffStat(NMPLAYER_SKILL_STAT.E_CONTROL, (int)buff.m_Control);
    }

    /// <summary>A skill with one of these conditions waits on the card, under this key, for the pitch or the run.</summary>
    private static SKILL_VALUE_TYPE? SituationKey(SKILL_CONDITION_TYPE condition) => condition switch
    {
        SKILL_CONDITION_TYPE.STEALING => SKILL_VALUE_TYPE.E_STEALING_RUN,
        SKILL_CONDITION_TYPE.RUNNING_TO_1_BASE => SKILL_VALUE_TYPE.E_1_RUNNER_RUN,
        SKILL_CONDITION_TYPE.RUNNING_TO_2_BASE => SKILL_VALUE_TYPE.E_2_RUNNER_RUN,
        SKILL_CONDITION_TYPE.RUNNING_TO_3_BASE => SKILL_VALUE_TYPE.E_3_RUNNER_RUN,
        SKILL_CONDITION_TYPE.FASTBALL_PITCH => SKILL_VALUE_TYPE.E_BATTER_LINE_BALL_CONTACK,
        SKILL_CONDITION_TYPE.CHANGE_BALL_PITCH => SKILL_VALUE_TYPE.E_BATTER_CHANGE_BALL_PITCH,
        SKILL_CONDITION_TYPE.WHEN_HITTING_A_FASTBALL => SKILL_VALUE_TYPE.E_BATTER_HITTING_A_FASTBALL,
        SKILL_CONDITION_TYPE.WHEN_HITTING_A_CHANGE_BALL => SKILL_VALUE_TYPE.E_BATTER_HITTING_A_CHANGE_BALL,
        _ => null,
    };

    private bool HoldsAtStart(SKILL_CONDITION_TYPE condition, SIPLAYER_ROLE role) => condition switch
    {
        SKILL_CONDITION_TYPE.IF_ALL_STARTERS_ARE_OF_THE_SAME_GRADE => IsLineup_All_SameGrade(IS_ATTACK_TEAM),
        SKILL_CONDITION_TYPE.ALL_STARTING_HITTERS_CONTACT_ARE_HIGHER_THAN_THE_FORCE =>
            IS_ATTACK_TEAM && IsBatterLineup_CheckStatHigh(NMPLAYER_STAT.E_CONTACT, NMPLAYER_STAT.E_POWER),
        SKILL_CONDITION_TYPE.ALL_STRENGTH_LEVELS_ARE_HIGHER_THAN_CONTACT_LEVELS =>
            IS_ATTACK_TEAM && IsBatterLineup_CheckStatHigh(NMPLAYER_STAT.E_POWER, NMPLAYER_STAT.E_CONTACT),
        SKILL_CONDITION_TYPE.OUT_DEFENSE or SKILL_CONDITION_TYPE.IN_DEFENSE => false,
        SKILL_CONDITION_TYPE.IAM_PICTHER => role == SIPLAYER_ROLE.eSR_PITCHER,
        _ => true,
    };

    private bool IsInvoked(SKILL_INVOCATION_TYPE invocation, PlayerCard card)
    {
        bool infielder = card.m_BaseInfo.m_MainPosition is >= DEF_POSITION.ePDP_CATCHER and <= DEF_POSITION.ePDP_SSMAN;
        return invocation switch
        {
            SKILL_INVOCATION_TYPE.E_PITCHER or SKILL_INVOCATION_TYPE.E_DEFENCE_MODE => IS_DEFENSE_TEAM,
            SKILL_INVOCATION_TYPE.E_BATTER => IS_ATTACK_TEAM,
            SKILL_INVOCATION_TYPE.E_RUNNER => false,
            SKILL_INVOCATION_TYPE.E_EQUIP_OUT_FILED => !infielder,
            SKILL_INVOCATION_TYPE.E_EQUIP_IN_FILED => infielder,
            _ => true,
        };
    }

    // Skills aimed at the infield or the outfield find nobody there in a derby.
    private void ApplyTurnSkill(NMLatentData skill, PlayerCard card, PlayerCard opponent)
    {
        if (skill.m_TargetType == (IS_ATTACK_TEAM ? SKILL_TARGET_TYPE.E_OTHER_PITCHER : SKILL_TARGET_TYPE.E_OTHER_BATTER))
        {
            opponent.ApplySkillTemp(skill);
        }
        else if (skill.m_TargetType == SKILL_TARGET_TYPE.E_MINE)
        {
            ApplyOwnSkill(skill, card);
        }
    }

    private void ApplyOwnSkill(NMLatentData skill, PlayerCard card)
    {
        if (IS_ATTACK_TEAM && SituationKey(skill.m_ConditionValue) is { } key)
        {
            card.m_PlayerSkillData.AddApplySkill(key, skill);
        }
        else
        {
            card.ApplySkillTemp(skill);
        }
    }
}
