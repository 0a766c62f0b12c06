namespace Longball.Game.Actions;

// Whether a runner tries for the next base, and how he ends a run: through the base, into a slide, or pulling up on it.
public sealed partial class TBAE_BBPlayer
{
    // Distances to the base in metres.
    private const float StartsLooking = 9.3f;
    private const float SlidesFrom = 6.2f;
    private const float SlidesUntil = 4;
    private const float RunsThroughFrom = 3;
    private const float PullsUpFrom = 1.7f;

    private bool IsOut => m_tPlayer.PLAYER_ROLE == SIPLAYER_ROLE.eSR_OUTER;

    private static TBAETeam DefenseTeam => KOV.TMATCH_MANAGER.GetCurrMatchPlayInfo()!.DEFENSE_TEAM;

    /// <summary>Decides whether the runner tries for the next base.</summary>
    public void CalcRunnerAdvance()
    {
        if (CalcAIRunnerAdvance())
        {
            ActiveActionAdvance();
        }
        else
        {
            StopActionAdvance();
        }
    }

    public void ActiveActionAdvance()
    {
        m_tPlayer.NCommand = NOTIFY_COMMAND.eNC_ACTIVE_ADVANCE;
        m_tPlayer.R_ADVANCE = RUNNER_ADVANCE_TYPE.eRAT_ADVANCE;
        if (KOV.TMATCH_MANAGER.GetCurrMatchPlayInfo()!.MY_TEAM == m_PlayerTeam)
        {
            Raise(PLAY_EVENT.ePE_TBA_RUNNER_ACTIVE_ADVANCE, m_tPlayer);
        }
    }

    public void StopActionAdvance()
    {
        m_tPlayer.NCommand = NOTIFY_COMMAND.eNC_ACTIVE_ADVANCE_STOP;
        m_tPlayer.R_ADVANCE = RUNNER_ADVANCE_TYPE.eRAT_NONE;
    }

    /// <summary>Whether the runner should try for the next base, judging by the ball and the runner ahead.</summary>
    public bool CalcAIRunnerAdvance()
    {
        TBAETeam fielding = DefenseTeam;
        if (IsOut)
        {
            return false;
        }

        TBAEPlayer? ahead = m_PlayerTeam.ATTACK_RUNNER.FindNextBaseRunner(m_tPlayer);
        float untilCatch = fielding.BallCatchTime - KOV.FIXED_TIME;
        bool beatsCatch = m_tPlayer.CalcBallCatchProcess(fielding.CatchPlayer, untilCatch) == RUNNER_ADVANCE_TYPE.eRAT_ADVANCE;
        if (untilCatch > 0)
        {
            return beatsCatch && !m_PlayerTeam.ATTACK_RUNNER.IsHeldUp(m_tPlayer);
        }

        TBAEPlayer? thrower = fielding.LAST_THROWPLAYER;
        TBAEPlayer? receiver = fielding.LAST_RECVPLAYER;
        bool inTheAir = KOV.BALL_MANAGER.THROW_BALL is not null;
        if (ahead is null)
        {
            return fielding.CatchPlayer is { IsBallAttached: true } holder
                ? BeatsOutfielder(holder)
                : thrower is not null && inTheAir && BeatsThrow(receiver, fromAfar: true);
        }

        if (inTheAir)
        {
            return BeatsThrow(receiver, fromAfar: false);
        }

        if (ahead.R_ADVANCE != RUNNER_ADVANCE_TYPE.eRAT_ADVANCE)
        {
            return false;
        }

        if (thrower is null || (!thrower.IsBallAttached && receiver is null))
        {
            return beatsCatch;
        }

        return (thrower.IsBallAttached ? thrower : receiver) is { IsBallAttached: true } withBall
            ? !withBall.IS_INFIELDER && m_tPlayer.RUN_STATE == RUNNER_STATE.eRRE_TO_3B
            : BeatsThrow(receiver, fromAfar: false);
    }

    /// <summary>
    /// Decides by running and throwing times whether the foremost runner tries for the next base on an outfielder's ball.
    /// </summary>
    public void CalcNoneNextRunnerAdvanceByOutfielder()
    {
        const float caution = 1.5f;
        TBAETeam fielding = DefenseTeam;
        bool stands = !m_tPlayer.RUN_STATE.IsRunning();
        bool mayTry = !stands || fielding.BallResult is not (BALL_RESULT.eBR_FLY_RESULT or BALL_RESULT.eBR_FLY_CATCH_RESULT);
        float run = m_tPlayer.CalcNextBaseReachTime(out BASE_ROLE next) + m_tPlayer.CalcRunnerBaseReachTIme();
        if (mayTry && next != BASE_ROLE.eBR_NONE && fielding.CatchPlayer is { } catcher
            && (!catcher.CalcThrowTime2BaseFromOutFielderBeforeCatch(catcher.GetPosition(), next, out float seconds)
                || caution * (fielding.BallCatchTime - KOV.FIXED_TIME + seconds) - run > (stands ? 0.5f : 0)))
        {
            ActiveActionAdvance();
        }
        else
        {
            StopActionAdvance();
        }
    }

    /// <summary>Whether the runner has to slide into the base. Also true for a batter who is on his way to first base.</summary>
    public bool CheckNeedSliding()
    {
        TBAETeam fielding = DefenseTeam;
        RUNNER_STATE state = m_tPlayer.RUN_STATE;
        if (state == RUNNER_STATE.eRRE_TO_1B)
        {
            return true;
        }

        if (IsOut)
        {
            return state != RUNNER_STATE.eRRE_OUT_T_1B;
        }

        if (!state.IsRunning())
        {
            return false;
        }

        bool infieldPlay = fielding.CatchPlayer is { IS_INFIELDER: true } || fielding.LAST_RECVPLAYER is { IS_INFIELDER: true };
        return (state == RUNNER_STATE.eRRE_TO_2B && infieldPlay)
            || (fielding.BASE_MANAGER.GetBasePlayer(state.Goal()) is { } cover
                && (cover.IsBallAttached || cover == fielding.LAST_RECVPLAYER));
    }

    /// <summary>Decides, near the end of a run, whether the runner slides, overruns the base or pulls up.</summary>
    private void CalcRunnerSliding(float fRate, Vector3 v3Pos)
    {
        var (start, end, _) = m_TBAStaus!.D.moveData;
        if (Vector3.Distance(start, end) * (1 - fRate) >= StartsLooking)
        {
            return;
        }

        float left = Vector3.Distance(v3Pos, end);
        bool inSlideRange = left is > SlidesUntil and < SlidesFrom;
        RUNNER_STATE state = m_tPlayer.RUN_STATE;
        switch (m_tPlayer.NCommand)
        {
            case NOTIFY_COMMAND.eNC_ACTIVE_ADVANCE:
                break;
            case NOTIFY_COMMAND.eNC_RUNNER_OUT when state == RUNNER_STATE.eRRE_OUT_T_1B && left < RunsThroughFrom:
                Arrive(TBA_STATUS.eTBA_RUNNER_OUT_BASE_SLIDING, PLAYER_MOTION_TYPE.ePMT_R_FINISH, 0, end);
                break;
            case NOTIFY_COMMAND.eNC_RUNNER_OUT
                when inSlideRange && state is RUNNER_STATE.eRRE_OUT_T_2B or RUNNER_STATE.eRRE_OUT_T_3B:
                Arrive(TBA_STATUS.eTBA_RUNNER_OUT_BASE_SLIDING, PLAYER_MOTION_TYPE.ePMT_R_SLIDING_2, 1, end);
                break;
            case NOTIFY_COMMAND.eNC_RUNNER_OUT:
                break;
            case NOTIFY_COMMAND.eNC_RUNNER_SLIDING1_ACTION:
                if (left < SlidesFrom)
                {
                    SlideFeetFirst(end);
                }

                break;
            case NOTIFY_COMMAND.eNC_RUNNER_SLIDING2_ACTION:
                if (left < SlidesFrom)
                {
                    Arrive(TBA_STATUS.eTBA_BASE_SLIDING, PLAYER_MOTION_TYPE.ePMT_R_SLIDING_2, 0.98f, end);
                    m_tPlayer.NCommand = NOTIFY_COMMAND.eNC_RUNNER_SLIDING2;
                }

                break;
            case NOTIFY_COMMAND.eNC_ACTIVE_ADVANCE_STOP or NOTIFY_COMMAND.eNC_RUNNER_REOUTCH:
                StopAtBase(left, inSlideRange, end);
                break;
            default:
                m_tPlayer.CalcRunnerAdvance();
                break;
        }
    }

    /// <summary>Whether the runner can advance because an outfielder holds the ball far from home plate.</summary>
    private bool BeatsOutfielder(TBAEPlayer holder)
    {
        const float tooFar = 100;
        return !holder.IS_INFIELDER && holder.GetPosition().Length() > tooFar
            && m_tPlayer.RUN_STATE.Goal() != BASE_ROLE.eBR_HOME_BASE;
    }

    /// <summary>Whether the runner reaches the next base before a relay man can throw the ball there.</summary>
    private bool BeatsThrow(TBAEPlayer? receiver, bool fromAfar)
    {
        const float margin = 1.1f;
        const float farFromBall = 30;
        BASE_ROLE next = m_tPlayer.RUN_STATE.NextBase();
        if (receiver is not { IsBasePlayer: false } relay || next == BASE_ROLE.eBR_NONE)
        {
            return false;
        }

        var place = relay.GetPosition();
        return relay.CheckDirectThrow2Base(place, next)
            ? relay.CheckDirectThrowTime(place, next, out float flight)
                && flight / m_tPlayer.CalcRunnerOverRunTime(next - 1) > margin
            : !fromAfar || Vector3.Distance(place, KOV.BALL_MANAGER.THROW_BALL!.GetPosition()) > farFromBall;
    }

    private void StopAtBase(float left, bool inSlideRange, Vector3 end)
    {
        bool toFirst = m_tPlayer.RUN_STATE == RUNNER_STATE.eRRE_TO_1B;
        bool slides = CheckNeedSliding();
        if (slides && toFirst && DefenseTeam.CatchPlayer is { IS_INFIELDER: true })
        {
            if (left < RunsThroughFrom)
            {
                Arrive(TBA_STATUS.eTBA_BASE_SLIDING, PLAYER_MOTION_TYPE.ePMT_R_FINISH, 0.09f, end);
                m_tPlayer.NCommand = NOTIFY_COMMAND.eNC_RUNNER_1B_FINISH;
            }
        }
        else if (slides && !toFirst && inSlideRange)
        {
            SlideFeetFirst(end);
        }
        else if (left < PullsUpFrom)
        {
            Arrive(TBA_STATUS.eTBA_BASE_SLIDING, PLAYER_MOTION_TYPE.ePMT_R_BASE_STOP_R, 0.16f, end);
            m_tPlayer.NCommand = NOTIFY_COMMAND.eNC_RUNNER_BASE_STOP;
        }
    }

    private void SlideFeetFirst(Vector3 end)
    {
        m_tPlayer.LookAt(end);
        Arrive(TBA_STATUS.eTBA_BASE_SLIDING, PLAYER_MOTION_TYPE.ePMT_R_SLIDING_1, 0.58f, end);
        m_tPlayer.NCommand = NOTIFY_COMMAND.eNC_RUNNER_SLIDING1;
    }

    /// <summary>Puts the runner on the base with a motion. The action ends after this share of the motion.</summary>
    private void Arrive(TBA_STATUS action, PLAYER_MOTION_TYPE motion, float share, Vector3 end)
    {
        PushStatus(action, share * TimeOf(motion)).Carry(new TBE_REPOSITION(motion, end));
        m_tPlayer.SetPosition(end);
        m_tPlayer.PlayAnimationForce(motion);
    }
}
