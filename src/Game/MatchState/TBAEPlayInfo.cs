namespace Longball.Game.MatchState;

/// <summary>The state of one match on the field: teams, inning, counts and current swing. The away side bats first.</summary>
public sealed partial class TBAEPlayInfo
{
    private TBAEPlayInfo(MATCH_INFO matchInfo, TBAETeam away, TBAETeam home)
    {
        MATCH_INFO = matchInfo;
        AWAY_TEAM = away;
        HOME_TEAM = home;
        away.IS_ATTACK_TEAM = true;
    }

    public MATCH_INFO MATCH_INFO { get; }

    public TBAETeam AWAY_TEAM { get; }

    public TBAETeam HOME_TEAM { get; }

    public TBAETeam ATTACK_TEAM => AWAY_TEAM.IS_ATTACK_TEAM ? AWAY_TEAM : HOME_TEAM;

    public TBAETeam DEFENSE_TEAM => AWAY_TEAM.IS_ATTACK_TEAM ? HOME_TEAM : AWAY_TEAM;

    public TBAETeam MY_TEAM => GetTeam(MATCH_INFO.GetMyTeamType());

    public TBAETeam OTHER_TEAM => GetTeam(MATCH_INFO.GetOtherTeamType());

    /// <summary>The current half inning, counted from 0. The away side bats in the even ones.</summary>
    public int CURR_INNING { get; private set; }

    /// <summary>Metres from the plate to the ball at the swing; negative if the ball was past the plate or gone.</summary>
    public float SWING_TIMING_VALUE { get; set; }

    public BATTER_SWING_TYPE BSWING_TYPE { get; set; }

    public BATTER_SWING_MODE BSWING_MODE { get; set; }

    public BATTER_SWING_JUDGMENT BSWING_JUDGE { get; set; }

    public BATTER_HIT_DEFINE BHIT_DEFINE { get; set; }

    public BATTER_HIT_DEFINE PREV_BHIT_DEFINE { get; set; }

    /// <summary>Creates both teams from their rosters. Returns null if a roster is incomplete.</summary>
    public static TBAEPlayInfo? Create(MATCH_INFO matchInfo, TBDGameInfo gameInfo)
    {
        TBAETeam? away = TBAETeam.Create(gameInfo.AWAY_TEAM);
        TBAETeam? home = TBAETeam.Create(gameInfo.HOME_TEAM);
        if (away is not null && home is not null)
        {
            return new TBAEPlayInfo(matchInfo, away, home);
        }

        away?.Destroy();
        home?.Destroy();
        return null;
    }

    public TBAETeam GetTeam(TEAM_TYPE eType) => eType == TEAM_TYPE.eTM_AWAY ? AWAY_TEAM : HOME_TEAM;

    /// <summary>The fielder, batter or runner with a role. In a derby, null for the batter and the runners.</summary>
    public TBAEPlayer? GetPlayer(SIPLAYER_ROLE eRole) => eRole switch
    {
        SIPLAYER_ROLE.eSR_CATCHER when DEFENSE_TEAM.CURR_PRACTICE_CATCHER is { } catcher => catcher,
        SIPLAYER_ROLE.eSR_PITCHER when DEFENSE_TEAM.CURR_PRACTICE_PITCHER is { } pitcher => pitcher,
        >= SIPLAYER_ROLE.eSR_CATCHER and <= SIPLAYER_ROLE.eSR_RFMAN => DEFENSE_TEAM.GetDefenceLineup((DEFENSE_ROLE)eRole),
        _ => ATTACK_TEAM.ATTACK_RUNNER.GetRunner(eRole),
    };

    /// <summary>Puts the pitcher on the mound, and creates the derby batter from the given card.</summary>
    public TBAEPlayer InitializeDerby(PlayerCard batter)
    {
        DEFENSE_TEAM.Initialize4DerbyDefense();
        return ATTACK_TEAM.InitializeDerbyBatter(batter);
    }

    /// <summary>Puts this pitcher and the home team's catcher on the field, for a practice. The batter is not shown.</summary>
    public void InitializePracticePitcher(PlayerCard batter, PlayerCard pitcher)
    {
        HOME_TEAM.InitializePracticePitcherWithCatcher(pitcher);
        AWAY_TEAM.InitializeDerbyBatter(batter);
    }

    public void ChangePracticePitcher(PlayerCard pitcher) => HOME_TEAM.InitializePracticePitcher(pitcher);

    /// <summary>Clears the field and changes sides.</summary>
    public void ChangeInning()
    {
        if (!USE_TBE)
        {
            KOV.BALL_MANAGER.DestroyAllBall();
        }

        ATTACK_TEAM.ClearAttackers();
        DEFENSE_TEAM.ClearDefenders();
        SetCurrInning(CURR_INNING + 1);
        SetOutCount(0);
        ClearBatterCount();
    }

    public void UpdateAction(E_TEAM_UPDATE_TYPE eUpdateType = E_TEAM_UPDATE_TYPE.eTUT_DERBY)
    {
        DEFENSE_TEAM.UpdateDefenceAction(eUpdateType);
        ATTACK_TEAM.UpdateAttackAction(eUpdateType);
    }

    /// <summary>Gives the user's team the boosters whose use the server has confirmed.</summary>
    public void ApplyBooster()
    {
        int[] items = KOV.BOOSTER.m_UseItemList_For_Play;
        MY_TEAM.ApplyBooster(items[0], items[1], items[2]);
    }

    /// <summary>Gives the side that bats now the boosters that it has brought to a versus match.</summary>
    public void ApplyVSPlayBooster()
    {
        if (MY_TEAM.IS_ATTACK_TEAM)
        {
            ApplyBooster();
        }
        else
        {
            VEXIL_TEAM_INFO opponent = KOV.VSPLAY.VSTEAM_INFO;
            OTHER_TEAM.ApplyBooster(opponent.m_BoosterItemID1, opponent.m_BoosterItemID2, opponent.m_BoosterItemID3);
        }
    }

    public void CheckVexilStartSkill()
    {
        ATTACK_TEAM.CheckVexilStartSkill();
        DEFENSE_TEAM.CheckVexilStartSkill();
    }

    /// <summary>The state that decides which skills work for the coming pitch.</summary>
    public SkillSituation SituationFor(PlayerCard batter, HHomerunDerbyManager? derby) =>
        SkillSituation.Of(this, batter.CUR_GRADE, DEFENSE_TEAM.CURR_PITCHER_PLAYER_CARD.m_BaseInfo.m_Grade, derby);

    /// <summary>Drops the last pitch's situational skills and applies those of the coming one.</summary>
    /// <param name="derby">The derby's counters; null when two full teams play.</param>
    public void CheckAllPlayerSkill(HHomerunDerbyManager? derby)
    {
        if ((ATTACK_TEAM.CURR_DERBY_BATTER ?? ATTACK_TEAM.CURR_BATTER)?.PLAYER_CARD is not { } batter)
        {
            return;
        }

        PlayerCard pitcher = DEFENSE_TEAM.CURR_PITCHER_PLAYER_CARD;
        SkillSituation situation = SituationFor(batter, derby);
        ATTACK_TEAM.ClearVexilSkillTempStat();
        DEFENSE_TEAM.ClearVexilSkillTempStat();
        ATTACK_TEAM.CheckVexilTurnSkill(situation, pitcher, DEFENSE_TEAM);
        DEFENSE_TEAM.CheckVexilTurnSkill(situation, batter, DEFENSE_TEAM);
    }

    public void Release()
    {
        AWAY_TEAM.Destroy();
        HOME_TEAM.Destroy();
    }
}
