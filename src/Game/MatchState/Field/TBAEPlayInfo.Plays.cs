using static Longball.Game.Cards.PLAYER_RECORD_TYPE;

namespace Longball.Game.MatchState;

// What a play adds to the records of the players.
public sealed partial class TBAEPlayInfo
{
    private int m_OutsBefore;

    private static PlayerRecordManager Records => P12_GLOBAL.PLAYER_RECORD_MANAGER;

    private TBAERunnerManager Runners => ATTACK_TEAM.ATTACK_RUNNER;

    /// <summary>Call it before the runners leave the places that they have reached.</summary>
    /// <param name="turnAtBat">The walk or strikeout that has ended the batter's turn, if he did not hit the ball.</param>
    public void RecordPlay(SI_RESULT turnAtBat)
    {
        PlayerCard pitcher = DEFENSE_TEAM.CURR_PITCHER_PLAYER_CARD;
        int runs = Runners.CheckRunnerClearPoint(this) ? 0 : Runners.CountRunnerState(RUNNER_STATE.eRRE_HOME);
        Records.AddPitcherTodayRecord(pitcher, ePRT_P_OUTS, OUT_COUNT - m_OutsBefore);
        Records.AddPitcherTodayRecord(pitcher, ePRT_P_RUNS, runs);
        if (runs > 0)
        {
            RecordRuns();
        }

        if (Runners.GetRunner(RUNNER_TYPE.eRT_BATTER) is { RUN_STATE: not RUNNER_STATE.eRRE_BATTER } batter)
        {
            RecordTurn(batter, pitcher, runs, turnAtBat);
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

    private void RecordTurn(TBAEPlayer batter, PlayerCard pitcher, int runs, SI_RESULT turnAtBat)
    {
        PlayerCard card = batter.PLAYER_CARD;
        Records.AddBatterTodayRecord(card, ePRT_B_BATS, 1);
        Records.AddBatterTodayRecord(card, ePRT_B_RBI, runs);
        var (ofBatter, ofPitcher) = turnAtBat switch
        {
            SI_RESULT.eSI_BASE_ON_BALLS or SI_RESULT.eSI_DEAD_BALL => (ePRT_B_BALLS, ePRT_P_BALLS),
            SI_RESULT.eSI_HUTSWING_OUT or SI_RESULT.eSI_LOOKING_OUT => (ePRT_B_STRIKEOUTS, ePRT_P_STRIKEOUTS),
            _ => (HitOf(batter), ePRT_P_HITS),
        };
        if (ofBatter is not { } record)
        {
            Records.AddBatterTodayRecord(card, ePRT_B_DOUBLE_PLAY, OUT_COUNT - m_OutsBefore >= 2 ? 1 : 0);
            return;
        }

        Records.AddBatterTodayRecord(card, record, 1);
        Records.AddPitcherTodayRecord(pitcher, ofPitcher, 1);
        if (record == ePRT_B_HOMERUN)
        {
            Records.AddPitcherTodayRecord(pitcher, ePRT_P_HOMERUN, 1);
        }
    }

    /// <summary>The hit that brought him to his base. None when a man before him was put out instead.</summary>
    private PLAYER_RECORD_TYPE? HitOf(TBAEPlayer batter) => batter.RUN_STATE switch
    {
        _ when OUT_COUNT > m_OutsBefore => null,
        RUNNER_STATE.eRRE_1B => ePRT_B_HIT1,
        RUNNER_STATE.eRRE_2B => ePRT_B_HIT2,
        RUNNER_STATE.eRRE_3B => ePRT_B_HIT3,
        RUNNER_STATE.eRRE_HOME => ePRT_B_HOMERUN,
        _ => null,
    };
}
