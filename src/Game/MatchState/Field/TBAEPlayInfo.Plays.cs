using static Longball.Game.Cards.PLAYER_RECORD_TYPE;
using static Longball.Game.Players.RUNNER_STATE;

namespace Longball.Game.MatchState;

// Adds the results of a play to the players' records.
public sealed partial class TBAEPlayInfo
{
    private int m_OutsBefore;

    // The batter whose turn at bat brought the latest lead.
    private PlayerCard? m_WinningBatter;

    private static PlayerRecordManager Records => P12_GLOBAL.PLAYER_RECORD_MANAGER;

    private TBAERunnerManager Runners => ATTACK_TEAM.ATTACK_RUNNER;

    /// <summary>Records a play. Call this before the runners are moved to the bases they have reached.</summary>
    /// <param name="turnAtBat">The result of the pitch.</param>
    public void RecordPlay(SI_RESULT turnAtBat)
    {
        PlayerCard pitcher = DEFENSE_TEAM.CURR_PITCHER_PLAYER_CARD;
        int runs = Runners.CheckRunnerClearPoint(this) ? 0 : Runners.CountRunnerState(eRRE_HOME);
        TBAEPlayer? batter = Runners.GetRunner(RUNNER_TYPE.eRT_BATTER);
        bool ended = batter is { RUN_STATE: not eRRE_BATTER };
        Records.AddPitcherTodayRecord(pitcher, ePRT_P_GAMES, 1);
        Records.AddPitcherTodayRecord(pitcher, ePRT_P_OUTS, OUT_COUNT - m_OutsBefore);
        Records.AddPitcherTodayRecord(pitcher, ePRT_P_RUNS, runs);
        if (runs > 0)
        {
            RecordRuns();
            int behind = DEFENSE_TEAM.TOTAL_SCORE - ATTACK_TEAM.TOTAL_SCORE;
            if (behind >= 0 && runs > behind)
            {
                m_WinningBatter = ended ? batter!.PLAYER_CARD : null;
            }
        }

        if (ended)
        {
            RecordTurn(batter!, pitcher, runs, turnAtBat);
        }

        if (Runners.IS_ACTIVE_STEALBASE && (!ended || IsStrikeout(turnAtBat)))
        {
            RecordSteals();
        }
    }

    private static bool IsStrikeout(SI_RESULT turnAtBat) => turnAtBat is SI_RESULT.eSI_HUTSWING_OUT or SI_RESULT.eSI_LOOKING_OUT;

    /// <summary>Adds to a batter's record of today. The first entry also counts a game played.</summary>
    private static void Count(PlayerCard batter, PLAYER_RECORD_TYPE type, int count)
    {
        if (Records.GetBatterTodayRecord(batter) is null)
        {
            Records.AddBatterTodayRecord(batter, ePRT_B_GAMES, 1);
        }

        Records.AddBatterTodayRecord(batter, type, count);
    }

    private void RecordRuns()
    {
        foreach (TBAEPlayer? runner in Runners.RUNNER_LIST)
        {
            if (runner?.RUN_STATE == eRRE_HOME)
            {
                Count(runner.PLAYER_CARD, ePRT_B_RUNS, 1);
            }
        }
    }

    private void RecordSteals()
    {
        for (var type = RUNNER_TYPE.eRT_1ST_BASE; type < RUNNER_TYPE.eRT_MAX; type++)
        {
            if (Runners.HasAdvanced(type))
            {
                Count(Runners.GetRunner(type)!.PLAYER_CARD, ePRT_B_STEAL_SUCCESS, 1);
            }
        }
    }

    /// <summary>Whether the play's only out was a sacrifice: a bunt that moved a runner on, or a fly that scored one.</summary>
    private bool IsSacrifice(int runs) => OUT_COUNT == m_OutsBefore + 1 && OUT_COUNT < 3 && (IsBuntSwing()
        ? Runners.HasAdvanced(RUNNER_TYPE.eRT_1ST_BASE) || Runners.HasAdvanced(RUNNER_TYPE.eRT_2ST_BASE)
            || Runners.HasAdvanced(RUNNER_TYPE.eRT_3ST_BASE)
        : runs > 0 && DEFENSE_TEAM.BallResult == BALL_RESULT.eBR_FLY_CATCH_RESULT);

    private void RecordTurn(TBAEPlayer batter, PlayerCard pitcher, int runs, SI_RESULT turnAtBat)
    {
        PlayerCard card = batter.PLAYER_CARD;
        Count(card, ePRT_B_BATS, 1);
        Count(card, ePRT_B_RBI, runs);
        bool walked = turnAtBat is SI_RESULT.eSI_BASE_ON_BALLS or SI_RESULT.eSI_DEAD_BALL;
        // The third strike may have been a bunt that went foul.
        bool struckOut = IsStrikeout(turnAtBat) || STRIKE_COUNT >= 3;
        int pitches = Math.Max(GetBallCount(BALL_COUNT_TYPE.E_PITCHING_1TURN) + (walked || struckOut ? 0 : 1), 1);
        Count(card, ePRT_B_BALL_COUNT, pitches);
        Records.AddPitcherTodayRecord(pitcher, ePRT_P_BALL_COUNT, pitches);
        var (ofBatter, ofPitcher) = walked ? (ePRT_B_BALLS, ePRT_P_BALLS)
            : struckOut ? (ePRT_B_STRIKEOUTS, ePRT_P_STRIKEOUTS)
            : (HitOf(batter), ePRT_P_HITS);
        if (ofBatter is not { } record)
        {
            Count(card, ePRT_B_DOUBLE_PLAY, OUT_COUNT - m_OutsBefore >= 2 ? 1 : 0);
            Count(card, ePRT_B_SACRIFICE_HIT, IsSacrifice(runs) ? 1 : 0);
            return;
        }

        Count(card, record, 1);
        Records.AddPitcherTodayRecord(pitcher, ofPitcher, 1);
        if (record == ePRT_B_HOMERUN)
        {
            Records.AddPitcherTodayRecord(pitcher, ePRT_P_HOMERUN, 1);
        }
    }

    /// <summary>
    /// The batter's hit, by the last base that he touched; null if he made none. A fielder's choice is no hit: another runner was
    /// put out, either by force or after an infielder had fielded the ball.
    /// </summary>
    private PLAYER_RECORD_TYPE? HitOf(TBAEPlayer batter)
    {
        bool othersOut = OUT_COUNT - m_OutsBefore > (batter.PLAYER_ROLE == SIPLAYER_ROLE.eSR_OUTER ? 1 : 0);
        bool wasChoice = othersOut && (Runners.HasForceOut || DEFENSE_TEAM.CatchPlayer is null or { IS_INFIELDER: true });
        return batter.RUN_STATE switch
        {
            _ when wasChoice || DEFENSE_TEAM.BallResult == BALL_RESULT.eBR_FLY_CATCH_RESULT => null,
            eRRE_1B or eRRE_BACK_TO_1B or eRRE_TO_2B or eRRE_OUT_B_1B or eRRE_OUT_T_2B => ePRT_B_HIT1,
            eRRE_2B or eRRE_BACK_TO_2B or eRRE_TO_3B or eRRE_OUT_B_2B or eRRE_OUT_T_3B => ePRT_B_HIT2,
            eRRE_3B or eRRE_BACK_TO_3B or eRRE_TO_HOME or eRRE_OUT_B_3B or eRRE_OUT_HOME => ePRT_B_HIT3,
            eRRE_HOME => ePRT_B_HOMERUN,
            _ => null,
        };
    }
}
