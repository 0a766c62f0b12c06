/*
 * Turns the state at the end of a play into today's records for the pitcher, the batter and the
 * runners who scored. RecordPlay counts outs and runs, then calls RecordRuns for the scorers and
 * RecordTurn once the batter has left the plate. All of it is read from the runners' current
 * states, so it must run before they are moved on.
 */
using static Longball.Game.Cards.PLAYER_RECORD_TYPE;

namespace Longball.Game.Match;

// What a play adds to the records of the players.
public sealed partial class NinePlayerMatch
{
    private SI_RESULT m_TurnAtBat;
    /// <summary>
    /// The out count before the play. With 1 here and 3 now, the pitcher is credited with 2 outs.
    /// </summary>
    private int m_OutsBefore;

    private static PlayerRecordManager Records => P12_GLOBAL.PLAYER_RECORD_MANAGER;

    /// <summary>Before the runners leave the places that they have reached.</summary>
    private void RecordPlay()
    {
        PlayerCard pitcher = TPLAY_INFO.DEFENSE_TEAM.CURR_PITCHER_PLAYER_CARD;
        // When CheckRunnerClearPoint returns true, no run counts, even for runners who are home.
        int runs = Runners.CheckRunnerClearPoint(TPLAY_INFO) ? 0 : Runners.CountRunnerState(RUNNER_STATE.eRRE_HOME);
        Records.AddPitcherTodayRecord(pitcher, ePRT_P_OUTS, TPLAY_INFO.OUT_COUNT - m_OutsBefore);
        Records.AddPitcherTodayRecord(pitcher, ePRT_P_RUNS, runs);
        if (runs > 0)
        {
            RecordRuns();
        }

        // A batter still in the batter state has not finished his turn, so nothing is recorded for
        // him.
        if (Runners.GetRunner(RUNNER_TYPE.eRT_BATTER) is { RUN_STATE: not RUNNER_STATE.eRRE_BATTER } batter)
        {
            RecordTurn(batter, pitcher, runs);
        }
    }

    private void RecordRuns()
    {
        foreach (TBAEPlayer? runner in Runners.RUNNER_LIST)
        {
            if (runner?.RUN_STATE == RUNNER_STATE.eRRE_HOME)
            {
                Records.AddBatterTodayRecord(runner.PLAYER_CARD, ePRT_B_RUNS, 1);
            }
        }
    }

    private void RecordTurn(TBAEPlayer batter, PlayerCard pitcher, int runs)
    {
        PlayerCard card = batter.PLAYER_CARD;
        Records.AddBatterTodayRecord(card, ePRT_B_BATS, 1);
        Records.AddBatterTodayRecord(card, ePRT_B_RBI, runs);
        var (ofBatter, ofPitcher) = m_TurnAtBat switch
        {
            SI_RESULT.eSI_BASE_ON_BALLS => (ePRT_B_BALLS, ePRT_P_BALLS),
            SI_RESULT.eSI_HUTSWING_OUT => (ePRT_B_STRIKEOUTS, ePRT_P_STRIKEOUTS),
            _ => (HitOf(batter), ePRT_P_HITS),
        };
        // Without a hit to credit, the turn and the runs batted in added above still stand, but
        // neither side gets a result.
        if (ofBatter is not { } record)
        {
            return;
        }

        Records.AddBatterTodayRecord(card, record, 1);
        Records.AddPitcherTodayRecord(pitcher, ofPitcher, 1);
        if (record == ePRT_B_HOMERUN)
        {
            // A home run counts twice for the pitcher, as a hit above and as a home run here.
            Records.AddPitcherTodayRecord(pitcher, ePRT_P_HOMERUN, 1);
        }
    }

    /// <summary>The hit that brought him to his base. None when a man before him was put out instead.</summary>
    private PLAYER_RECORD_TYPE? HitOf(TBAEPlayer batter) => batter.RUN_STATE switch
    {
        _ when TPLAY_INFO.OUT_COUNT > m_OutsBefore => null,
        RUNNER_STATE.eRRE_1B => ePRT_B_HIT1,
        RUNNER_STATE.eRRE_2B => ePRT_B_HIT2,
        RUNNER_STATE.eRRE_3B => ePRT_B_HIT3,
        RUNNER_STATE.eRRE_HOME => ePRT_B_HOMERUN,
        _ => null,
    };
}
