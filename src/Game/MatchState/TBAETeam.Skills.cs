namespace Longball.Game.MatchState;

// Skills and boosters. In a derby a side has one player on the field, its batter or its pitcher.
public sealed partial class TBAETeam
{
    private readonly int[] m_BoosterIDs = new int[3];

    /// <summary>The players who bat, run or field now.</summary>
    private IEnumerable<TBAEPlayer> FieldedPlayers => !IS_ATTACK_TEAM
        ? m_DefenderLineupList.Where(fielder => fielder.PLAYER_ROLE != SIPLAYER_ROLE.eSR_NONE)
        : CURR_DERBY_BATTER is { } batter ? [batter] : ATTACK_RUNNER.RUNNER_LIST.OfType<TBAEPlayer>();

    public int GetBoosterItemID(int slot) => m_BoosterIDs[slot is 0 or 1 ? slot : 2];

    /// <summary>
    /// Adds the boosters' stats to the derby batter's card. Without a derby batter, adds them to the cards of all batters and the
    /// pitcher. An id of 0 or less is an empty slot.
    /// </summary>
    public void ApplyBooster(int itemID1, int itemID2, int itemID3)
    {
        m_BoosterIDs[0] = itemID1;
        m_BoosterIDs[1] = itemID2;
        m_BoosterIDs[2] = itemID3;
        TBAEPlayer[] boosted = CURR_DERBY_BATTER is { } batter ? [batter] : [.. m_BatterLineupList, CURR_PITCHER];
        foreach (int itemID in m_BoosterIDs)
        {
            if (itemID > 0 && KOV.TBL.Get<SI2ItemTBL>().GetItem((uint)itemID) is { } item
                && KOV.TBL.Get<SI2BuffTBL>().GetData((int)item.m_EffectCondition) is { } buff)
            {
                Array.ForEach(boosted, player => ApplyBuff(buff, player.PLAYER_CARD));
            }
        }
    }

    /// <summary>Looks up the players' skills. If the conditions hold, applies the skills not checked at every pitch.</summary>
    public void CheckVexilStartSkill()
    {
        IEnumerable<TBAEPlayer> starters = IS_ATTACK_TEAM && CURR_DERBY_BATTER is null ? m_BatterLineupList : FieldedPlayers;
        foreach (TBAEPlayer player in starters)
        {
            ApplyStatSkill(player);
        }
    }

    /// <summary>
    /// Applies a derby batter's skills that raise his own stats from the start. Does not check their conditions. The card must
    /// already hold the skills' table rows.
    /// </summary>
    public static void CheckDerbyUseSkill(PlayerCard card) =>
        ApplyOwnStatSkills(card, NMLatentData.LineupSkill, NMLatentData.DerbySkill);

    /// <summary>As <see cref="CheckDerbyUseSkill"/>, but for a practice, without the skills meant for derbies.</summary>
    public static void CheckPracticeSkill(PlayerCard card) => ApplyOwnStatSkills(card, NMLatentData.LineupSkill);

    public void ClearVexilSkillTempStat()
    {
        foreach (TBAEPlayer player in FieldedPlayers)
        {
            player.PLAYER_CARD.ClearSkillTempStat();
        }
    }

    /// <summary>Applies the skills whose conditions hold for the coming pitch.</summary>
    public void CheckVexilTurnSkill(SkillSituation situation, PlayerCard opponent, TBAETeam fieldingTeam)
    {
        foreach (TBAEPlayer player in FieldedPlayers)
        {
            foreach (NMLatentData? skill in player.PLAYER_CARD.m_PlayerSkillData.m_SkillConditionInfo)
            {
                if (skill is not null && !IsStatSkill(skill) && IsInvoked(skill.m_InvocationType, player)
                    && situation.Allows(skill, IS_ATTACK_TEAM))
                {
                    ApplyTurnSkill(skill, player.PLAYER_CARD, opponent, fieldingTeam);
                }
            }
        }
    }

    /// <summary>Whether all cards have the first one's grade. The user's own player may differ, unless he is first.</summary>
    public bool IsLineup_All_SameGrade(bool bBatterLineup)
    {
        TBAEPlayer[] lineup = bBatterLineup ? m_BatterLineupList : m_DefenderLineupList;
        int grade = lineup[0].PLAYER_CARD.m_BaseInfo.m_Grade;
        return lineup.All(player => player.PLAYER_CARD.IS_ACE_PLAYER || player.PLAYER_CARD.m_BaseInfo.m_Grade == grade);
    }

    public bool IsBatterLineup_CheckStatHigh(NMPLAYER_STAT high, NMPLAYER_STAT low) =>
        GetNextBatterLineupALL().TrueForAll(card => card.IS_ACE_PLAYER || card.GetStat(low) < card.GetStat(high));

    private static bool IsInfield(SIPLAYER_ROLE role) => role is >= SIPLAYER_ROLE.eSR_FBMAN and <= SIPLAYER_ROLE.eSR_SSMAN;

    private static bool IsOutfield(SIPLAYER_ROLE role) => role is >= SIPLAYER_ROLE.eSR_LFMAN and <= SIPLAYER_ROLE.eSR_RFMAN;

    private static bool IsStatSkill(NMLatentData skill) =>
        skill.m_ApplyType is NMLatentData.LineupSkill or NMLatentData.DerbySkill;

    private static void ApplyOwnStatSkills(PlayerCard card, params ReadOnlySpan<int> applyTypes)
    {
        card.ClearSkillStatAll();
        foreach (NMLatentData? skill in card.m_PlayerSkillData.m_SkillConditionInfo)
        {
            if (skill is { m_TargetType: SKILL_TARGET_TYPE.E_MINE } && applyTypes.Contains(skill.m_ApplyType))
            {
                card.ApplyStatSkill(skill);
            }
        }
    }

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

    /// <summary>The key for storing a skill that works only on a steal, a run or one kind of pitch; otherwise null.</summary>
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

    private void ApplyStatSkill(TBAEPlayer player)
    {
        PlayerCard card = player.PLAYER_CARD;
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

    private bool HoldsAtStart(SKILL_CONDITION_TYPE condition, SIPLAYER_ROLE role) => condition switch
    {
        SKILL_CONDITION_TYPE.IF_ALL_STARTERS_ARE_OF_THE_SAME_GRADE => IsLineup_All_SameGrade(IS_ATTACK_TEAM),
        SKILL_CONDITION_TYPE.ALL_STARTING_HITTERS_CONTACT_ARE_HIGHER_THAN_THE_FORCE =>
            IS_ATTACK_TEAM && IsBatterLineup_CheckStatHigh(NMPLAYER_STAT.E_CONTACT, NMPLAYER_STAT.E_POWER),
        SKILL_CONDITION_TYPE.ALL_STRENGTH_LEVELS_ARE_HIGHER_THAN_CONTACT_LEVELS =>
            IS_ATTACK_TEAM && IsBatterLineup_CheckStatHigh(NMPLAYER_STAT.E_POWER, NMPLAYER_STAT.E_CONTACT),
        SKILL_CONDITION_TYPE.OUT_DEFENSE => IsOutfield(role),
        SKILL_CONDITION_TYPE.IN_DEFENSE => role == SIPLAYER_ROLE.eSR_CATCHER || IsInfield(role),
        SKILL_CONDITION_TYPE.IAM_PICTHER => role == SIPLAYER_ROLE.eSR_PITCHER,
        _ => true,
    };

    private bool IsInvoked(SKILL_INVOCATION_TYPE invocation, TBAEPlayer player)
    {
        DEF_POSITION position = player.PLAYER_CARD.m_BaseInfo.m_MainPosition;
        bool infielder = position is >= DEF_POSITION.ePDP_CATCHER and <= DEF_POSITION.ePDP_SSMAN;
        return invocation switch
        {
            SKILL_INVOCATION_TYPE.E_PITCHER => player.PLAYER_ROLE == SIPLAYER_ROLE.eSR_PITCHER,
            SKILL_INVOCATION_TYPE.E_DEFENCE_MODE => IS_DEFENSE_TEAM,
            SKILL_INVOCATION_TYPE.E_BATTER => player.IsBatting,
            SKILL_INVOCATION_TYPE.E_RUNNER =>
                player.PLAYER_ROLE is >= SIPLAYER_ROLE.eSR_1ST_RUNNER and <= SIPLAYER_ROLE.eSR_3ST_RUNNER,
            SKILL_INVOCATION_TYPE.E_EQUIP_OUT_FILED => !infielder,
            SKILL_INVOCATION_TYPE.E_EQUIP_IN_FILED => infielder,
            _ => true,
        };
    }

    private void ApplyTurnSkill(NMLatentData skill, PlayerCard card, PlayerCard opponent, TBAETeam fieldingTeam)
    {
        switch (skill.m_TargetType)
        {
            case SKILL_TARGET_TYPE.E_MINE:
                ApplyOwnSkill(skill, card);
                break;
            case SKILL_TARGET_TYPE.E_OTHER_PITCHER when IS_ATTACK_TEAM:
            case SKILL_TARGET_TYPE.E_OTHER_BATTER when IS_DEFENSE_TEAM:
                opponent.ApplySkillTemp(skill);
                break;
            case SKILL_TARGET_TYPE.E_INFIELDERS:
                fieldingTeam.ApplySkillEffect(skill, IsInfield);
                break;
            case SKILL_TARGET_TYPE.E_OUTFIELDERS:
                fieldingTeam.ApplySkillEffect(skill, IsOutfield);
                break;
        }
    }

    private void ApplySkillEffect(NMLatentData skill, Func<SIPLAYER_ROLE, bool> isMeant)
    {
        foreach (TBAEPlayer fielder in FieldedPlayers.Where(fielder => isMeant(fielder.PLAYER_ROLE)))
        {
            fielder.PLAYER_CARD.ApplySkillTemp(skill);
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
