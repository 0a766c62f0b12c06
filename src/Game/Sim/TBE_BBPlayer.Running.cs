/*
 * Carries a runner from his first step to his arrival, as a chain of messages. The end of the step
 * out or of a swing starts a run, and the run schedules a notice shortly before the base.
 * EndOrGoOn answers that notice, stores the decision in Advance and has eTMSG_BASE_RUN_END sent,
 * which leads to Arrive. Arrive settles whether the base is reached, then uses up Advance to run
 * on, or sends the runner off after he has come home. Code that breaks into a run updates the
 * position and drops the player's pending messages first, or the old chain would go on beside the
 * new one.
 */
using static Longball.Game.Players.RUNNER_STATE;
using static Longball.Game.Sim.TBE_MSG;

namespace Longball.Game.Sim;

// The runs from base to base, and the decisions at their end.
public sealed partial class TBE_BBPlayer
{
    /// <summary>Metres before a base at which the runner decides whether to stop there.</summary>
    private const float SlideLength = 6.2f;

    private bool IsOut => m_tPlayer.PLAYER_ROLE == SIPLAYER_ROLE.eSR_OUTER;

    /// <summary>Whether an outfielder has to get the ball.</summary>
    private static bool IsDeep => DefenseTeam.CatchPlayer is { IS_INFIELDER: false };

    /// <summary>Whether the runner can take the next base, judging by the ball and the runner ahead.</summary>
    public bool CalcRunnerAdvance2(int tLine)
    {
        // Works through the play in time order: no fielder for the ball, ball not yet caught, then
        // ball held or thrown.
        TBAETeam side = DefenseTeam;
        // During a pickoff or steal the runner does not go beyond the base he is running to.
        if (side.DR_RESULT is >= DTEAM_RESULT.eDR_PICK_OFF_1B and <= DTEAM_RESULT.eDR_STEAL_BASE)
        {
            return false;
        }

        PlayInfo.UpdateAllPositions(tLine);
        if (side.CatchPlayer is not { } catcher)
        {
            return true;
        }

        // BallCatchTime is in seconds and tLine in milliseconds: with 4.5 and 3000, 1.5 seconds
        // are left. Zero or less means that the catch time has passed.
        float untilCatch = side.BallCatchTime - tLine * 0.001f;
        bool beatsCatch = m_tPlayer.CalcBallCatchProcess(catcher, untilCatch) == RUNNER_ADVANCE_TYPE.eRAT_ADVANCE;
        bool isHeldUp = Runners.IsHeldUp(m_tPlayer);
        if (untilCatch > 0)
        {
            return beatsCatch && !isHeldUp;
        }

        // With no such runner, he goes on only while an outfielder still holds the ball more than
        // 100 from the field's origin.
        if (Runners.FindNextBaseRunner(m_tPlayer) is null)
        {
            const float tooFar = 100;
            return catcher is { IsBallAttached: true, IS_INFIELDER: false } && catcher.GetPosition().Length() > tooFar;
        }

        if (isHeldUp)
        {
            return false;
        }

        // EndOrGoOn asks before the base is reached, so this is a runner who nears third and may
        // go on home.
        bool toThird = m_tPlayer.RUN_STATE == eRRE_TO_3B;
        TBAEPlayer? receiver = side.LAST_RECVPLAYER;
        bool inTheAir = Match.CURR_MATCH!.RetriveParameter(IPARAM_TYPE.eIPT_TBE_THROWBALL_EXIST) == 1;
        // With a throw in the air, he goes only when nearing third, if the receiver covers no base
        // and the ball is still far from him. If nobody has thrown yet, the race against the catch
        // decides. If the last thrower has the ball again, he must be an outfielder and the runner
        // near third. Otherwise the runner goes unless the receiver holds the ball, and even then
        // if he nears third and the receiver is an outfielder.
        return inTheAir ? receiver is { IsBasePlayer: false } && toThird && IsThrowFarFrom(receiver, tLine)
            : side.LAST_THROWPLAYER is not { } thrower ? beatsCatch
            : thrower.IsBallAttached ? !thrower.IS_INFIELDER && toThird
            : receiver is not { IsBallAttached: true } || (toThird && !receiver.IS_INFIELDER);
    }

    public bool CalcAIRunnerAdvance() => CalcRunnerAdvance2(Now);

    /// <summary>
    /// Withdraws a decision to run on, so that Arrive leaves the runner at the base.
    /// </summary>
    public void ClearAdvance() => Advance = false;

    /// <summary>Stops the runner after the third out.</summary>
    public void RunnerInningEnd()
    {
        bool runs = m_NowMessage.eTMsg is eTMSG_BASE_RUN or eTMSG_BASE_SLOW_RUN or eTMSG_BATTER_ROUND_RUN or eTMSG_BASE_ROUND_RUN;
        UpdatePosition(Now);
        Recorder.RemoveAllMessage(ROLE_INDEX);
        if (runs)
        {
            Perform(eTMSG_BASE_RUN_STOP, Now, PLAYER_MOTION_TYPE.ePMT_R_FINISH_OUT);
        }
    }

    /// <summary>Makes the batter run to first instead of jogging, because the fly ball has landed uncaught.</summary>
    public void ReRunStart()
    {
        m_tPlayer.PSTATUS = PLAYER_STATUS.ePS_RUNNER_BASE_RUN;
        UpdatePosition(Now);
        // Also drops the jog's pending decision notice, which was timed for the slower run.
        Recorder.RemoveAllMessage(ROLE_INDEX);
        BaseRun(PlayRules.Of(BASE_ROLE.eBR_1BASE));
    }

    public void BaseRun(Vector3 v3TargetPos) => Run(eTMSG_BASE_RUN, v3TargetPos);

    private void BaseRunStart(int tLine, bool bSteelBase)
    {
        if (bSteelBase)
        {
            // Set before StepOut, which copies PR_ROLE into its message. The offset assumes a base
            // runner, not the batter.
            m_tPlayer.PR_ROLE = PROCESS_ROLE.ePR_STEELBASE_1 + (m_tPlayer.PLAYER_ROLE - SIPLAYER_ROLE.eSR_1ST_RUNNER);
        }

        StepOut(eTMSG_BASE_RUN_CAST, tLine);
    }

    private void OnEnterRunner(TBEMessage tMsg)
    {
        switch (tMsg.eTMsg)
        {
            case eTMSG_RUN_STEALBASE_WAIT:
                // Handled when the wait begins, so the step out is dated to the end of the wait.
                BaseRunStart(tMsg.End, bSteelBase: true);
                break;
            case eTMSG_HIT_SWING_END or eTMSG_BUNT_SWING_END:
                m_tPlayer.SetPosition(tMsg.D.moveData.v3End);
                RunToFirstBase(bunted: tMsg.eTMsg == eTMSG_BUNT_SWING_END);
                break;
            case eTMSG_BASE_RUN_CAST_END:
                m_tPlayer.SetPosition(tMsg.D.moveData.v3End);
                m_tPlayer.NCommand = NOTIFY_COMMAND.eNC_NONE;
                m_tPlayer.PSTATUS = PLAYER_STATUS.ePS_RUNNER_BASE_RUN;
                BaseRunAdvance();
                break;
            case eTMSG_BASE_RUN or eTMSG_BASE_SLOW_RUN or eTMSG_BATTER_ROUND_RUN or eTMSG_BASE_ROUND_RUN:
                var (start, end, _) = tMsg.D.moveData;
                // Share of the run after which he decides: over 31 metres it is 1 - 6.2 / 31 =
                // 0.8, so 3.2 seconds into a run of 4. A run shorter than SlideLength, or of no
                // length, gives 0 and he decides at once.
                float share = MathF.Max(1 - SlideLength / Vector3.Distance(start, end), 0);
                Send(eTMSG_NOTIFY_BRUN_CALC, tMsg.After(share * tMsg.fDur)).Carry(tMsg.eDType, tMsg.D);
                break;
            // For a runner who is out, this message falls to OnFlyLead, which ignores it.
            case eTMSG_BASE_RUN_END when !IsOut:
                m_tPlayer.SetPosition(tMsg.D.moveData.v3End);
                Arrive();
                break;
            case eTMSG_RUNNER_BASE_WIAT:
                // v3Start.X holds a pause in seconds here, not a coordinate.
                Send(eTMSG_RUNNER_BASE_WIAT_END, tMsg.After(tMsg.D.moveData.v3Start.X));
                break;
            case eTMSG_RUNNER_BASE_WIAT_END:
                RunnerSlowRun(m_tPlayer.PLAYER_TEAM.Dugout);
                break;
            case eTMSG_FLYLEAD_TURN_END:
                BaseRun(PlayRules.Of(m_tPlayer.RUN_STATE.Goal()));
                break;
            default:
                OnFlyLead(tMsg);
                break;
        }
    }

    private static bool IsThrowFarFrom(TBAEPlayer receiver, int tLine)
    {
        const float far = 30;
        return Match.CURR_MATCH!.RetriveParameterObject(IPARAM_TYPE.eIPT_TBE_THROWBALL) is BBThrowBall ball
            && Vector3.Distance(ball.GetPositionAtTick(tLine), receiver.GetPosition()) > far;
    }

    /// <summary>Sends the batter to first after a swing or bunt. On a high fly with a runner on first, the batter jogs.</summary>
    private void RunToFirstBase(bool bunted)
    {
        // Without a HitBall the comparison is false, and the batter runs at full speed.
        if (HitBall?.GetFirstImpactTime() > PlayRules.Of(BATTER_RULE.eDR_RUNNER_FLYBALL_JUDGE_TIME)
            && Runners.IsExistRunner(RUNNER_TYPE.eRT_1ST_BASE))
        {
            m_tPlayer.PSTATUS = PLAYER_STATUS.ePS_RUNNER_BASE_RUN_SLOW_START;
            Run(eTMSG_BASE_SLOW_RUN, PlayRules.Of(BASE_ROLE.eBR_1BASE), pace: 3);
            return;
        }

        bool rounds = !bunted && IsDeep && DefenseTeam.CatchPosition.Length() > 90;
        Run(rounds ? eTMSG_BATTER_ROUND_RUN : eTMSG_BASE_RUN, PlayRules.Of(BASE_ROLE.eBR_1BASE));
    }

    /// <summary>
    /// The pace multiplies the time, not the speed: a run of 4 seconds takes 12 at pace 3.
    /// </summary>
    private void Run(TBE_MSG way, Vector3 goal, float pace = 1) =>
        Send(way, Now, pace * PLAYER_AI.CalcRunTime_Skill(m_tPlayer, Place, goal))
            .Carry(new TBE_MOVE(Place, goal, m_tPlayer.PR_ROLE));

    /// <summary>Runs to the next base, on a curve if an outfielder has to get the ball.</summary>
    public void BaseRunAdvance()
    {
        Vector3 goal = PlayRules.Of(m_tPlayer.RUN_STATE.Goal());
        if (IsDeep && m_tPlayer.RUN_STATE.IsForward())
        {
            BaseRunRound(goal);
        }
        else
        {
            BaseRun(goal);
        }
    }

    private void BaseRunRound(Vector3 goal)
    {
        // A runner who has already rounded a base runs on in a wide curve.
        int legs = m_tPlayer.RUN_STATE.Goal() - BASE_ROLE.eBR_1BASE - (ROLE_INDEX - (int)SIPLAYER_ROLE.eSR_BATTER);
        // A batter bound for second has 1 - 0 = 1 leg and gets the wide curve. The player one
        // index after him, bound for the same base, has 0.
        var (near, far) = legs > 0 ? (4f, 4f) : (-0.5f, 5f);
        Send(eTMSG_BUILD_MOVE_SPLINE, Now).Carry(new TBE_ROUND_MOVE(Place, goal, near, far, false));
        // The time is worked out from the same two points as for a straight run, so the curve does
        // not lengthen it.
        Run(eTMSG_BASE_ROUND_RUN, goal);
    }

    private void RunnerSlowRun(Vector3 goal) =>
        Send(eTMSG_RUNNER_SLOW_RUN, Now, TBAEPlayer.CalcSlowRunTime(Vector3.Distance(Place, goal)))
            .Carry(new TBE_MOVE { v3End = goal });

    private void Arrive()
    {
        if (DefenseTeam.DR_RESULT is DTEAM_RESULT.eDR_FOUL_BALL or DTEAM_RESULT.eDR_CALL_FOUL_BALL)
        {
            return;
        }

        // Kept from before Reach, so the baseman looked up below is the one at the base just run
        // to, whatever ProcessReach does to the state.
        BASE_ROLE goal = m_tPlayer.RUN_STATE.Goal();
        if (!Reach())
        {
            return;
        }

        // A baseman who already has the ball and a completed tag beats the runner, even though he
        // has reached the base.
        if (DefenseTeam.BASE_MANAGER.GetBasePlayer(goal)
            is { NCommand: NOTIFY_COMMAND.eNC_TAG_COMPLETE, IsBallAttached: true } baseman)
        {
            m_tPlayer.ProcessOut(PLAYER_OUT_TYPE.ePOT_BASE, eCatcherRole: baseman.PLAYER_ROLE);
            return;
        }

        // The way ahead is checked again, since it may have been blocked after the decision.
        // ProcessAdvance stands last because it must not act for a runner who stays.
        if (m_tPlayer.RUN_STATE == eRRE_HOME)
        {
            NotifyHomeIn();
        }
        else if (Advance && !Runners.IsHeldUp(m_tPlayer) && m_tPlayer.ProcessAdvance())
        {
            BaseRunAdvance();
            Runners.RunnerRunStartEvent(m_tPlayer);
        }

        Advance = false;
    }

    /// <summary>
    /// Handles the runner's arrival. If another runner holds the base, turns back; if a fielder blocks it, has the tag judged.
    /// Returns false in both cases.
    /// </summary>
    private bool Reach()
    {
        bool reached = m_tPlayer.ProcessReach();
        if (!reached && m_tPlayer.IsGoalTaken)
        {
            BackBaseTurn();
        }
        else if (!reached
            && DefenseTeam.BASE_MANAGER.GetBasePlayer(m_tPlayer.RUN_STATE.Goal())
                is { NCommand: NOTIFY_COMMAND.eNC_TAG_BLOCK } blocking)
        {
            blocking.TBE_PLAYER!.ProcessTagResult();
        }

        // Also false, with nothing else done, when ProcessReach fails for another reason. Arrive
        // then stops at once.
        return reached;
    }

    /// <summary>Announces that the runner is home. He stays at the plate for a moment before he leaves.</summary>
    private void NotifyHomeIn()
    {
        const float pause = 2.5f;
        KOV.TPLAY_MANAGER?.OnPlayEvent(PLAY_EVENT.ePE_TBE_HOME_IN, m_tPlayer);
        Send(eTMSG_NOTIFY_RUNNER_HOME_IN, Now);
        Send(eTMSG_RUNNER_BASE_WIAT, Now).Carry(new TBE_MOVE { v3Start = new(pause, 0, 0) });
    }
}
