/*
 * Gives a card one speed skill, lets the game apply it, and compares the speed with the value read
 * beforehand. Give writes the skill, and a new situation, a prepared pitch or a direct check then
 * makes it count. The last test instead asks the team whether its whole batting lineup meets a
 * condition.
 */
using static Longball.Game.Tables.SKILL_CONDITION_TYPE;

namespace Longball.Game.Tests;

/// <summary>When skills work, and whom they help.</summary>
public sealed class SkillTests : NinePlayerTest
{
    private const int Bonus = 7;

    [Theory]
    [InlineData(WHEN_THERE_IS_A_RUNNER, "3", true)]
    [InlineData(WHEN_THERE_IS_A_RUNNER, "", false)]
    [InlineData(RUNNER_WAS_ON_1_BASE, "23", false)]
    [InlineData(RUNNER_WAS_ON_1_BASE, "13", true)]
    [InlineData(RUNNER_WAS_ON_2_OR_3_BASE, "1", false)]
    [InlineData(RUNNER_WAS_ON_2_OR_3_BASE, "12", true)]
    [InlineData(REMAIN_VEXIL_COMBO_6_HIGH, "", true)] // always holds outside a derby
    public void ASkillWorksOnlyWithTheRunnersItRequires(SKILL_CONDITION_TYPE condition, string bases, bool works)
    {
        PlayerCard batter = Info.ATTACK_TEAM.CURR_BATTER!.PLAYER_CARD;
        Match.SetSituation(0);
        // Read with the bases empty and before the skill is given, so the only expected difference
        // is the bonus.
        int plain = batter.GetStat(NMPLAYER_STAT.E_SPEED);
        Give(batter, SKILL_INVOCATION_TYPE.E_BATTER, condition, SKILL_TARGET_TYPE.E_MINE);

        // Each digit names an occupied base: "13" puts runners on first and third, and an empty
        // string leaves the bases empty.
        Match.SetSituation(0, [.. bases.Select(place => (RUNNER_TYPE)(place - '0'))]);

        Assert.Equal(works ? plain + Bonus : plain, batter.GetStat(NMPLAYER_STAT.E_SPEED));
    }

    [Theory]
    [InlineData(SKILL_TARGET_TYPE.E_INFIELDERS, "FBMAN SBMAN TBMAN SSMAN")]
    [InlineData(SKILL_TARGET_TYPE.E_OUTFIELDERS, "LFMAN CFMAN RFMAN")]
    public void APitchersSkillCanSpeedUpHisFielders(SKILL_TARGET_TYPE target, string helped)
    {
        Match.SetSituation(0);
        int[] plain = Speeds();
        Give(Info.DEFENSE_TEAM.CURR_PITCHER_PLAYER_CARD, SKILL_INVOCATION_TYPE.E_PITCHER, NONE, target);

        Match.PreparePitch();
        // The second pitch shows that the bonus does not pile up: the speed must be exactly 7
        // higher, and 14 would drop the fielder from the list.
        Match.PreparePitch();

        // The position in the lineup is read as the fielder's role, so the lineup has to be in the
        // order of SIPLAYER_ROLE.
        var faster = Speeds().Zip(plain).Index().Where(pair => pair.Item.First == pair.Item.Second + Bonus)
            .Select(pair => ((SIPLAYER_ROLE)pair.Index).ToString()["eSR_".Length..]);
        Assert.Equal(helped, string.Join(' ', faster));
    }

    /// <summary>
    /// Apply type 1 works in both modes, 5 only in the derby and 0 in neither. A skill aimed at the
    /// infielders gives the batter nothing.
    /// </summary>
    [Theory]
    [InlineData(1, SKILL_TARGET_TYPE.E_MINE, true, true)]
    [InlineData(5, SKILL_TARGET_TYPE.E_MINE, true, false)]
    [InlineData(5, SKILL_TARGET_TYPE.E_INFIELDERS, false, false)]
    [InlineData(0, SKILL_TARGET_TYPE.E_MINE, false, false)]
    public void CheckDerbyUseSkillAndCheckPracticeSkillApplyOnlySkillsForThePlayersOwnStats(
        int applyType, SKILL_TARGET_TYPE target, bool inDerby, bool inPractice)
    {
        PlayerCard batter = Info.ATTACK_TEAM.CURR_BATTER!.PLAYER_CARD;
        int plain = batter.GetStat(NMPLAYER_STAT.E_SPEED);
        Give(batter, SKILL_INVOCATION_TYPE.E_BATTER, NONE, target);
        batter.m_PlayerSkillData.m_SkillConditionInfo[0]!.m_ApplyType = (byte)applyType;

        TBAETeam.CheckDerbyUseSkill(batter);
        Assert.Equal(inDerby ? plain + Bonus : plain, batter.GetStat(NMPLAYER_STAT.E_SPEED));
        // Runs on the card the derby check has just changed. With type 5 the speed must fall back
        // to plain, and with type 1 it must stay at 7 extra, so earlier bonuses may not remain.
        TBAETeam.CheckPracticeSkill(batter);
        Assert.Equal(inPractice ? plain + Bonus : plain, batter.GetStat(NMPLAYER_STAT.E_SPEED));
    }

    [Fact]
    public void OneBatterWhoDoesNotQualifyCanPreventALineupSkill()
    {
        TBAETeam team = Info.ATTACK_TEAM;
        List<PlayerCard> batters = team.GetNextBatterLineupALL();
        batters.ForEach(card => SetGrade(card, 3));
        batters.ForEach(card => card.AddBuffStat(NMPLAYER_SKILL_STAT.E_CONTACT, 100));
        Assert.True(team.IsLineup_All_SameGrade(bBatterLineup: true) && ContactLeads());

        SetGrade(batters[5], 4);
        batters[5].AddBuffStat(NMPLAYER_SKILL_STAT.E_POWER, 100);
        // One batter with another grade and more power than contact makes both checks false; the
        // "or" fails the test if either still holds.
        Assert.False(team.IsLineup_All_SameGrade(bBatterLineup: true) || ContactLeads());

        static void SetGrade(PlayerCard card, byte grade)
        {
            // The grade is changed on a copy, so other users of the card's base row keep theirs.
            var row = new NM_PLAYER_CARD_BASE();
            row.CopyFrom(card.m_BaseInfo);
            row.m_Grade = grade;
            card.SetBaseInfo(row);
        }

        bool ContactLeads() => team.IsBatterLineup_CheckStatHigh(NMPLAYER_STAT.E_CONTACT, NMPLAYER_STAT.E_POWER);
    }

    private static void Give(
        PlayerCard card, SKILL_INVOCATION_TYPE invocation, SKILL_CONDITION_TYPE condition, SKILL_TARGET_TYPE target)
    {
        var skill = new NMLatentData
        {
            m_InvocationType = invocation,
            m_HaveCondition = 1,
            m_ConditionValue = condition,
            m_TargetType = target,
        };
        skill.m_LatentList[0] = new() { LatentType = SKILL_VALUE_TYPE.E_SPEED_STAT, Value = Bonus };
        // Slot 0 is overwritten, so a card has one skill from here at a time.
        card.m_PlayerSkillData.m_SkillConditionInfo[0] = skill;
    }

    private int[] Speeds() =>
        [.. Info.DEFENSE_TEAM.GetCurrentDefenseLineup().Select(card => card.GetStat(NMPLAYER_STAT.E_SPEED))];
}
