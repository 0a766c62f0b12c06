using static Longball.Game.MatchState.PITCHER_GAME_RESULT_TYPE;

namespace Longball.Game.MatchState;

/// <summary>The result that a pitcher is credited with after a game.</summary>
public enum PITCHER_GAME_RESULT_TYPE
{
    E_NONE,
    E_WIN,
    E_LOSE,
    E_HOLD,
    E_SAVE,
    E_BLOWN_SAVE,
    E_QS,
    E_CG,
    E_SHO,
    E_CG_QS,
}

// The line score, and which pitchers get the win, the loss and the save. Half innings are counted from 0.
public sealed partial class TBAEPlayInfo
{
    private const int LongStart = 15;
    private const int QualityStart = 18;
    private const int FifthInningOver = 10;
    private const int SeventhTop = 12;
    private const int EighthTop = 14;
    private const int NinthTop = 16;

    /// <summary>A starter's quality start, complete game or shutout.</summary>
    public static PITCHER_GAME_RESULT_TYPE CalcPitcherPersnalRecord_SP(int runs, int outs, bool pitchPullWinner) => runs switch
    {
        _ when !pitchPullWinner => runs <= 3 && outs >= QualityStart ? E_QS : E_NONE,
        0 => E_SHO,
        <= 3 => E_CG_QS,
        _ => E_CG,
    };

    /// <summary>Fills in the result of a finished game, and adds the game to the season.</summary>
    public void EndGameReady(SD_MATCH_RESULT_INFO result)
    {
        MATCH_INFO.m_IsGameEnd = true;
        result.Initialize();
        result.m_bGameEnd = true;
        result.m_Winner = HOME_TEAM.TOTAL_SCORE >= AWAY_TEAM.TOTAL_SCORE ? TEAM_TYPE.eTM_HOME : TEAM_TYPE.eTM_AWAY;
        result.m_ResultType = IS_SAME_SCORE
            ? E_MATCH_RESULT_TYPE.eMRT_DRAW
            : E_MATCH_RESULT_TYPE.eMRT_AWAY_WIN + (int)result.m_Winner;
        result.m_nTargetTeamIndex = GetGameScore(out result.m_nMy_score, out result.m_nTarget_score);
        foreach (TBAETeam team in (TBAETeam[])[AWAY_TEAM, HOME_TEAM])
        {
            MATCH_INFO.GetTeamInfo(team.TEAM_TYPE).m_Score = (byte)team.TOTAL_SCORE;
            WriteLineScore(team, result.m_TeamMatchResult[(int)team.TEAM_TYPE]);
        }

        RecordGame(result);
    }

    /// <summary>Returns the other team's database key.</summary>
    public uint GetGameScore(out int myScore, out int targetScore)
    {
        myScore = MY_TEAM.TOTAL_SCORE;
        targetScore = OTHER_TEAM.TOTAL_SCORE;
        return OTHER_TEAM.TeamDBKey;
    }

    /// <summary>A team's runs through this inning. For the home team, this inning counts only if bEndInning is true.</summary>
    public int CalcInningScore(TEAM_TYPE teamType, int inning, bool bEndInning)
    {
        int batted = teamType == TEAM_TYPE.eTM_HOME && !bEndInning ? inning - 1 : inning;
        return GetTeam(teamType).TEAM_DATA.GetPlayedInningScore(1, batted);
    }

    /// <summary>Whether a starter who left in this half inning gets the win or the loss.</summary>
    /// <param name="prevAllOuts">The outs that his side's pitchers had made when he left.</param>
    public PITCHER_GAME_RESULT_TYPE CalcPitcherRecord_SP(int inning, TEAM_TYPE myTeamType, int runs, int outs, int prevAllOuts)
    {
        int scored = CalcInningScore(myTeamType, inning / 2 + 1, HasEnded(inning, prevAllOuts));
        if (scored == runs || (scored > runs && outs < LongStart) || !StaysAhead(inning, myTeamType, scored > runs))
        {
            return E_NONE;
        }

        return scored > runs ? E_WIN : E_LOSE;
    }

    /// <summary>As <see cref="CalcPitcherRecord_SP"/>, but for a relief pitcher, who may also get a save or a hold.</summary>
    /// <param name="myTeamType">The pitcher's side.</param>
    /// <param name="startInning">The half inning in which he came into the game.</param>
    /// <param name="endInning">The half inning in which he left.</param>
    /// <param name="saveConditionOutCount">The outs that he had to make for a save; 0 when none was possible.</param>
    /// <param name="runs">The runs that he allowed.</param>
    /// <param name="outs">The outs that he made.</param>
    /// <param name="prevAllPRuns">The runs that the pitchers before him allowed.</param>
    /// <param name="prevAllOuts">The outs that his side's pitchers had made when he left.</param>
    /// <param name="isCP">Whether he finished the game.</param>
    /// <param name="hasWinner">Whether an earlier pitcher has the win.</param>
    /// <param name="hasLoser">Whether an earlier pitcher has the loss.</param>
    public PITCHER_GAME_RESULT_TYPE CalcPitcherRecord_RP(
        TEAM_TYPE myTeamType, int startInning, int endInning, int saveConditionOutCount, int runs, int outs, int prevAllPRuns,
        int prevAllOuts, bool isCP, bool hasWinner, bool hasLoser)
    {
        int leadBefore = CalcInningScore(myTeamType, startInning / 2 + 1, false) - prevAllPRuns;
        int lead = CalcInningScore(myTeamType, endInning / 2 + 1, HasEnded(endInning, prevAllOuts)) - prevAllPRuns - runs;
        bool saved = leadBefore > 0 && lead > 0 && saveConditionOutCount > 0 && outs >= saveConditionOutCount;
        if (saved)
        {
            return isCP ? E_SAVE : E_HOLD;
        }

        var result = lead switch
        {
            0 => E_NONE,
            > 0 when leadBefore > 0 => hasWinner ? E_NONE : E_WIN,
            > 0 => endInning < FifthInningOver ? E_NONE : E_WIN,
            _ => leadBefore < 0 && hasLoser ? E_NONE : E_LOSE,
        };
        return isCP || StaysAhead(endInning, myTeamType, lead > 0) ? result : E_NONE;
    }

    /// <summary>The outs that a pitcher who comes in now has to make for a save; 0 when there is nothing to save.</summary>
    public int GetPitcherSaveConditionInning()
    {
        int lead = DEFENSE_TEAM.TOTAL_SCORE - ATTACK_TEAM.TOTAL_SCORE;
        int onBase = ATTACK_TEAM.ATTACK_RUNNER.CalcRunnerCountExceptBatter();
        if (lead <= 0)
        {
            return 0;
        }

        return lead - onBase < 3 ? 1 : lead == 3 ? 3 : 9;
    }

    /// <summary>
    /// Whether the closer should replace the current pitcher: from the ninth inning on, with a lead of 1 to 4 runs, if the
    /// pitcher came in before the ninth.
    /// </summary>
    public bool IsPitcherSaveCondition()
    {
        const int closer = 10;
        PlayerCard pitcher = DEFENSE_TEAM.CURR_PITCHER_PLAYER_CARD;
        return DEFENSE_TEAM.TOTAL_SCORE - ATTACK_TEAM.TOTAL_SCORE is >= 1 and <= 4 && CURR_INNING >= NinthTop
            && pitcher.m_PitcherStartInning < NinthTop && pitcher.m_BattingOrder != closer;
    }

    /// <summary>Whether to replace a starter: from the seventh inning on with 3 runs allowed, from the eighth with 2.</summary>
    public bool IsPitcherSPCondition()
    {
        int allowed = CURR_INNING >= EighthTop ? 1 : 2;
        return DEFENSE_TEAM.CURR_PITCHER_PLAYER_CARD.m_BattingOrder is >= 0 and <= 2 && CURR_INNING >= SeventhTop
            && ATTACK_TEAM.TOTAL_SCORE > allowed;
    }

    /// <summary>Announces that a fielder holds the ball and will not throw it any more.</summary>
    public void CalcTurnEndMessage(TBAEPlayer tbPlayer)
    {
        if (USE_TBE)
        {
            KOV.TMATCH_MANAGER.OnPlayEvent(PLAY_EVENT.ePE_TBE_CALC_TURNEND, tbPlayer);
        }
        else
        {
            KOV.TPLAY_MANAGER?.OnPlayEvent(PLAY_EVENT.ePE_TBA_TURN_END, tbPlayer);
        }
    }

    private static bool HasEnded(int halfInning, int outs) => outs / 3 == halfInning / 2 + 1;

    private void WriteLineScore(TBAETeam team, SD_TEAM_MATCH_RESULT line)
    {
        line.m_UserIndex = team.TeamDBKey;
        line.m_TeamTableUID = team.TEAM_TABLE_ID;
        line.m_TeamLogo = team.TEAM_LOGO;
        line.m_TeamName = team.TEAM_NAME;
        line.m_PlayInningCnt = CURR_INNING;
        line.m_TotalScore = team.TOTAL_SCORE;
        for (int inning = 0; inning < line.m_InningScore.Length; inning++)
        {
            line.m_InningScore[inning] = team.TEAM_DATA.GetInningScore()[inning];
        }

        line.m_HitsCount = Records.GetTodayHitsCount(team.TeamDBKey);
        line.m_BallsCount = Records.GetTodayBallsCount(team.TeamDBKey);
        foreach (PlayerRecordData batter in Records.GetTodayRecord(team.TeamDBKey, bPitcher: false))
        {
            line.m_StealCount += batter.GetRecord(PLAYER_RECORD_TYPE.ePRT_B_STEAL_SUCCESS);
            line.m_StrikeOutCount += batter.GetRecord(PLAYER_RECORD_TYPE.ePRT_B_STRIKEOUTS);
            line.m_HomerunCount += batter.GetRecord(PLAYER_RECORD_TYPE.ePRT_B_HOMERUN);
        }
    }

    /// <summary>Whether the side that led when a pitcher left was ahead after each inning from then on.</summary>
    private bool StaysAhead(int halfInning, TEAM_TYPE myTeamType, bool mineLeads)
    {
        bool homeLeads = mineLeads == (myTeamType == TEAM_TYPE.eTM_HOME);
        TBDTeam leader = (homeLeads ? HOME_TEAM : AWAY_TEAM).TEAM_DATA;
        TBDTeam other = (homeLeads ? AWAY_TEAM : HOME_TEAM).TEAM_DATA;
        for (int inning = halfInning / 2 + 1; inning <= leader.GetInningScore().Count; inning++)
        {
            if (leader.GetPlayedInningScore(1, inning) <= other.GetPlayedInningScore(1, inning))
            {
                return false;
            }
        }

        return true;
    }
}
