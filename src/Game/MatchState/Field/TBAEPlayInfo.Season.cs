/*
 * Credits a finished game to both teams' standings and to the season records of their players.
 * RecordGame runs last in EndGameReady, once the scores are filled in, and handles the away team
 * and then the home team. For each, CreditPitchers works out a credit per pitcher, corrects the
 * list with Decide so that wins and losses match the final score, and writes the credits to
 * today's records. Only then are those records added to the season, so anything credited later
 * would be missing from it. The steps add to running totals, so a second call would count the game
 * twice.
 */
using static Longball.Game.Cards.PLAYER_RECORD_TYPE;
using static Longball.Game.MatchState.PITCHER_GAME_RESULT_TYPE;

namespace Longball.Game.MatchState;

// Adds a finished game to the records of the season.
public sealed partial class TBAEPlayInfo
{
    /// <summary>Adds the game to the standings, and each player's record of today to his record of the season.</summary>
    private void RecordGame(SD_MATCH_RESULT_INFO result)
    {
        // The latest lead belongs to the winner only if the score did not end level; after a draw
        // m_WinningBatter may still hold a batter whose lead was lost.
        if (!IS_SAME_SCORE && m_WinningBatter is { } hero)
        {
            Records.AddBatterTodayRecord(hero, ePRT_B_WINNING_HIT, 1);
        }

        foreach ((TBAETeam team, TBAETeam other) in new[] { (AWAY_TEAM, HOME_TEAM), (HOME_TEAM, AWAY_TEAM) })
        {
            int lead = team.TOTAL_SCORE - other.TOTAL_SCORE;
            P12_GLOBAL.TEAM_RECORD_MANAGER.AddTeamRecord(TeamRecordData.OfGame(team.TeamDBKey, team.TEAM_NAME, lead));
            CreditPitchers(team, lead, result);
            Records.CalcTodayPlayPoint(team.TeamDBKey);
            Records.GetTodayRecord(team.TeamDBKey, bPitcher: false).ForEach(Records.AddBatterRecord);
            Records.GetTodayRecord(team.TeamDBKey, bPitcher: true).ForEach(Records.AddPitcherRecord);
        }

        // The ranking waits until both teams' results are in.
        P12_GLOBAL.TEAM_RECORD_MANAGER.CalcTeamRank();
        // By now MATCH_INFO holds the scores and the IDs of the credited pitchers.
        P12_GLOBAL.SEASON.TOTAL_RECORD_INFO.AddMatch(MATCH_INFO, MY_TEAM.TeamDBKey);
        P12_GLOBAL.RECORD_MANAGER.QuickMatchHistory.Add(new(
            (int)OTHER_TEAM.TeamDBKey, OTHER_TEAM.TEAM_NAME, MATCH_INFO.GetTeamInfo(OTHER_TEAM.TEAM_TYPE).m_CountryCode,
            OTHER_TEAM.TEAM_LOGO, m_Seconds_past_time: 0, result.m_nMy_score, result.m_nTarget_score, m_nRankPoint: 0,
            result.m_nMy_score.CompareTo(result.m_nTarget_score) switch
            {
                > 0 => GAME_RESULT_TYPE.eGRT_WIN,
                0 => GAME_RESULT_TYPE.eGRT_DRAW,
                _ => GAME_RESULT_TYPE.eGRT_LOSE,
            },
            PLAY_END_TYPE.E_PET_LOCAL, btQuickMatch: true, GAME_ACCOUNT_TYPE.ACCOUNT_GUEST, m_nHeartCount: 0));
    }

    /// <summary>
    /// Writes each pitcher's credit to his record of today, and the winning, losing and saving
    /// pitchers to the match result as well. A hold goes to the record only.
    /// </summary>
    private void CreditPitchers(TBAETeam team, int lead, SD_MATCH_RESULT_INFO result)
    {
        List<PlayerRecordData> pitchers = Records.GetTodayRecord(team.TeamDBKey, bPitcher: true);
        PITCHER_GAME_RESULT_TYPE[] credits = CalcPitcherRecord(team, pitchers);
        // Changes credits in place. In a draw the decision is E_NONE, which removes all wins and
        // losses but leaves saves and holds.
        Decide(lead > 0 ? E_WIN : lead < 0 ? E_LOSE : E_NONE, pitchers, credits);
        foreach ((PlayerRecordData pitcher, PITCHER_GAME_RESULT_TYPE credit) in pitchers.Zip(credits))
        {
            SD_CALC_PLAYER_BASE player = pitcher.PLAYER_BASE;
            switch (credit)
            {
                case E_WIN:
                    pitcher.AddRecord(ePRT_P_WIN, 1);
                    (MATCH_INFO.m_WinPitcherID, result.m_WinPitcher) = (player.m_TblCardID, player.m_playerName);
                    break;
                case E_LOSE:
                    pitcher.AddRecord(ePRT_P_LOSE, 1);
                    (MATCH_INFO.m_LosePitcherID, result.m_LosePitcher) = (player.m_TblCardID, player.m_playerName);
                    break;
                case E_SAVE:
                    pitcher.AddRecord(ePRT_P_SAVE, 1);
                    (MATCH_INFO.m_SavePitcherID, result.m_SavePitcher) = (player.m_TblCardID, player.m_playerName);
                    break;
                case E_HOLD:
                    pitcher.AddRecord(ePRT_P_HOLD, 1);
                    break;
            }
        }

        if (pitchers.FirstOrDefault() is { } starter)
        {
            CreditStart(starter, wonAlone: pitchers.Count == 1 && lead > 0);
        }
    }

    /// <summary>The win, loss, save or hold of each pitcher of a team, in the order in which they pitched.</summary>
    private PITCHER_GAME_RESULT_TYPE[] CalcPitcherRecord(TBAETeam team, List<PlayerRecordData> pitchers)
    {
        var credits = new PITCHER_GAME_RESULT_TYPE[pitchers.Count];
        int runsBefore = 0;
        int outsSoFar = 0;
        for (int i = 0; i < credits.Length; i++)
        {
            PlayerCard card = team.TEAM_DATA.FindPlayerCard(pitchers[i].PLAYER_BASE.m_TblCardID)!;
            var (runs, outs) = (pitchers[i].GetRecord(ePRT_P_RUNS), pitchers[i].GetRecord(ePRT_P_OUTS));
            bool finishes = i == credits.Length - 1;
            // The pitcher who finishes was not replaced, so the current half inning stands in for
            // the one in which he left.
            int left = finishes ? CURR_INNING : card.m_PitcherEndInning;
            // Added before the call because the outs must include his own: 18 outs in half inning
            // 10 give 18 / 3 = 10 / 2 + 1, so that half has ended, while 17 do not.
            outsSoFar += outs;
            credits[i] = i == 0
                ? CalcPitcherRecord_SP(left, team.TEAM_TYPE, runs, outs, outsSoFar)
                : CalcPitcherRecord_RP(
                    team.TEAM_TYPE, card.m_PitcherStartInning, left, card.m_PitcherSaveConditionOutCount, runs, outs, runsBefore,
                    outsSoFar, finishes, hasWinner: credits.Contains(E_WIN), hasLoser: credits.Contains(E_LOSE));
            // Added after the call, since a reliever's lead is reckoned from the runs allowed
            // before him.
            runsBefore += runs;
        }

        return credits;
    }

    /// <summary>
    /// Gives a team's win or loss to exactly one pitcher. If nobody has earned it, a win goes to the second pitcher, or to the
    /// first if he pitched alone; a loss goes to the last pitcher who allowed a run.
    /// </summary>
    private static void Decide(
        PITCHER_GAME_RESULT_TYPE decision, List<PlayerRecordData> pitchers, PITCHER_GAME_RESULT_TYPE[] credits)
    {
        for (int i = 0; i < credits.Length; i++)
        {
            // Drops credits that contradict the decision, and repeats after the first: for a win,
            // lose, win, win becomes none, win, none.
            bool wrong = credits[i] is E_WIN or E_LOSE && (credits[i] != decision || Array.IndexOf(credits, decision) < i);
            credits[i] = wrong ? E_NONE : credits[i];
        }

        if (decision != E_NONE && credits.Length > 0 && !credits.Contains(decision))
        {
            // FindLastIndex gives -1 if nobody allowed a run, and Max turns that into the first
            // pitcher. The decision replaces any hold or save that the chosen pitcher had.
            int whose = decision == E_WIN
                ? Math.Min(1, credits.Length - 1)
                : Math.Max(pitchers.FindLastIndex(static pitcher => pitcher.GetRecord(ePRT_P_RUNS) > 0), 0);
            credits[whose] = decision;
        }
    }

    /// <summary>
    /// Adds the starter's complete game, shutout and quality start. A lone winner who allowed no
    /// runs gets all three; one who allowed 4 gets only the complete game. Any other starter can
    /// get just the quality start, for instance with 3 runs and 18 outs.
    /// </summary>
    private static void CreditStart(PlayerRecordData starter, bool wonAlone)
    {
        var start = CalcPitcherPersnalRecord_SP(starter.GetRecord(ePRT_P_RUNS), starter.GetRecord(ePRT_P_OUTS), wonAlone);
        starter.AddRecord(ePRT_P_CG, wonAlone ? 1 : 0);
        starter.AddRecord(ePRT_P_SHO, start == E_SHO ? 1 : 0);
        starter.AddRecord(ePRT_P_QS, start is E_QS or E_CG_QS or E_SHO ? 1 : 0);
    }
}
