/*
 * Filters a batter's skill ids down to the table rows that apply at this moment of the match. Each
 * row must first suit a batter in his main position, then have its condition met by the lineup or
 * by the current scores, grades and derby counters. Nothing is remembered between calls except the
 * list that carries the result, so callers ask again when the situation changes.
 */
namespace Longball.Game.Inventory;

/// <summary>Tells the panels which of a batter's skills work right now. Its answer is valid until the next one.</summary>
public sealed class HBuffSkillManager
{
    // A row's apply types: a stat skill that depends on the lineup, and one that a derby applies once, at its start.
    private const int LineupSkill = 1;
    private const int DerbySkill = 5;

    /// <summary>
    /// The same instance is returned by each call and refilled by the next, so a caller that keeps
    /// the result must copy it.
    /// </summary>
    private readonly List<NMLatentData> m_temp_apply_skill_list = [];

    /// <summary>Without a pitcher, no condition on the pitcher's grade holds.</summary>
    public List<NMLatentData> GetBatterSkill(PlayerCard pCard, PlayerCard? pPitcherCard)
    {
        m_temp_apply_skill_list.Clear();
        // With no match in progress the result is empty, not null.
        if (KOV.TMATCH_MANAGER.GetCurrMatchPlayInfo() is not { } play)
        {
            return m_temp_apply_skill_list;
        }

        foreach (uint skillID in pCard.m_PlayerSkillData.m_SkillID)
        {
            // Ids without a table row are skipped.
            if (KOV.TBL.Get<SI2LatentTBL>()[skillID] is { } skill
                && IsForBatter(skill, pCard) && Holds(skill, play, pCard, pPitcherCard))
            {
                m_temp_apply_skill_list.Add(skill);
            }
        }

        return m_temp_apply_skill_list;
    }

    private static bool IsForBatter(NMLatentData skill, PlayerCard card)
    {
        // Relies on the enum order from catcher to SSMAN. A main position outside that range
        // counts as outfield below.
        bool infielder = card.m_BaseInfo.m_MainPosition is >= DEF_POSITION.ePDP_CATCHER and <= DEF_POSITION.ePDP_SSMAN;
        return skill.m_ApplyType != DerbySkill && skill.m_InvocationType switch
        {
            SKILL_INVOCATION_TYPE.E_PITCHER or SKILL_INVOCATION_TYPE.E_DEFENCE_MODE => false,
            SKILL_INVOCATION_TYPE.E_EQUIP_OUT_FILED => !infielder,
            SKILL_INVOCATION_TYPE.E_EQUIP_IN_FILED => infielder,
            _ => true,
        };
    }

    private static bool Holds(NMLatentData skill, TBAEPlayInfo play, PlayerCard batter, PlayerCard? pitcher)
    {
        var condition = skill.m_ConditionValue;
        // Lineup skills are decided here, before the condition flag or the pitcher is looked at.
        if (skill.m_ApplyType == LineupSkill)
        {
            return LineupMeets(condition, play.ATTACK_TEAM);
        }

        // Comes before the flag test, so these running conditions rule out a skill on the batter
        // himself even if its flag is 0.
        if (skill.m_TargetType == SKILL_TARGET_TYPE.E_MINE
            && condition is >= SKILL_CONDITION_TYPE.STEALING and <= SKILL_CONDITION_TYPE.RUNNING_TO_3_BASE)
        {
            return false;
        }

        if (skill.m_HaveCondition == 0)
        {
            return true;
        }

        // Must precede the situation below, where a missing pitcher gets grade 0 and could pass
        // for a low-grade one.
        if (pitcher is null
            && condition is SKILL_CONDITION_TYPE.UNDER_EPIC_PITCHER or SKILL_CONDITION_TYPE.EPIC_OR_HIGHER_PITCHER)
        {
            return false;
        }

        HHomerunDerbyManager derby = KOV.DERBY_MANAGER;
        var situation = new SkillSituation(
            play.ATTACK_TEAM.TOTAL_SCORE, play.DEFENSE_TEAM.TOTAL_SCORE, batter.m_BaseInfo.m_Grade,
            pitcher?.m_BaseInfo.m_Grade ?? 0, derby.ComboCnt, derby.RemainBallCount,
            derby.PREV_BALL_RESULT == E_PREV_BALL_RESULT.ePBR_NOT_HIT);
        return situation.Holds(condition, batting: true);
    }

    /// <summary>
    /// Conditions not named here count as met, except IAM_PICTHER, which a batter cannot meet.
    /// </summary>
    private static bool LineupMeets(SKILL_CONDITION_TYPE condition, TBAETeam team) => condition switch
    {
        SKILL_CONDITION_TYPE.IF_ALL_STARTERS_ARE_OF_THE_SAME_GRADE => team.IsLineup_All_SameGrade(true),
        SKILL_CONDITION_TYPE.ALL_STARTING_HITTERS_CONTACT_ARE_HIGHER_THAN_THE_FORCE =>
            team.IsBatterLineup_CheckStatHigh(NMPLAYER_STAT.E_CONTACT, NMPLAYER_STAT.E_POWER),
        SKILL_CONDITION_TYPE.ALL_STRENGTH_LEVELS_ARE_HIGHER_THAN_CONTACT_LEVELS =>
            team.IsBatterLineup_CheckStatHigh(NMPLAYER_STAT.E_POWER, NMPLAYER_STAT.E_CONTACT),
        _ => condition != SKILL_CONDITION_TYPE.IAM_PICTHER,
    };
}
