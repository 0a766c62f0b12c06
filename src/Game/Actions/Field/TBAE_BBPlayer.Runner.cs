namespace Longball.Game.Actions;

// The batter's run after a hit, and the runs between the bases.
public sealed partial class TBAE_BBPlayer
{
    /// <summary>Starts the action that the play has planned for a batter or runner.</summary>
    private void BuildRunnerAction()
    {
        switch (m_tPlayer.PSTATUS)
        {
            case PLAYER_STATUS.ePS_HIT_WAIT or PLAYER_STATUS.ePS_HIT_POWER_WAIT or PLAYER_STATUS.ePS_BUNT_WAIT:
                ATKHitWait(m_tPlayer.PSTATUS);
                break;
            case PLAYER_STATUS.ePS_FOUL_HIT_WAIT:
                ATKFoulHitWait();
                break;
            case PLAYER_STATUS.ePS_RUNNER_BASE_RUN_START:
                BaseRunStart();
                break;
            case PLAYER_STATUS.ePS_RUNNER_BACK_BASE_RUN_START:
                BackBaseStart();
                break;
            case PLAYER_STATUS.ePS_RUNNER_FLYBALL_LEAD:
                m_tPlayer.ProcessAdvance();
                BaseRunFlyLead();
                break;
            case PLAYER_STATUS.ePS_RUNNER_LEAD_RETURN or PLAYER_STATUS.ePS_RUNNER_LEAD_RETURN_FLYBALL_BOUND:
                BaseLeadReturnStart();
                break;
        }
    }

    /// <summary>Plays the swing or bunt that has met the ball. The batter runs when it is over.</summary>
    public void ATKHitWait(PLAYER_STATUS pStatus)
    {
        var motion = pStatus switch
        {
            PLAYER_STATUS.ePS_HIT_POWER_WAIT => PLAYER_MOTION_TYPE.ePMT_B_POWERSWING,
            PLAYER_STATUS.ePS_BUNT_WAIT => PLAYER_MOTION_TYPE.ePMT_B_BUNT_SWING,
            _ => PLAYER_MOTION_TYPE.ePMT_B_SWING,
        };
        var shown = motion;
        if (motion == PLAYER_MOTION_TYPE.ePMT_B_SWING)
        {
            shown = PLAYER_MOTION_TYPE.ePMT_B_SWING_BLEND;
            m_tPlayer.AimSwing(KOV.TB_PARAM.FIN_POS.AsVector2());
        }

        m_tPlayer.PlayAnimationForce(shown);
        PushStatus(TBA_STATUS.eTBA_HIT_SWING, TimeOf(motion)).Carry(new TBE_MOTION_MOVE
        {
            v3Start = Place,
            v3End = m_tPlayer.GetAnimationReposition(motion),
            ePMotion = shown,
        });
        m_tPlayer.RUN_STATE = RUNNER_STATE.eRRE_TO_1B;
    }

    public void ATKFoulHitWait()
    {
        PerformAtOnce(TBA_STATUS.eTBA_HIT_FOUL_SWING, ChooseFoulSwing());
        m_tPlayer.RUN_STATE = RUNNER_STATE.eRRE_TO_1B;
    }

    /// <summary>Starts the run to the next base, from the base or the lead.</summary>
    public void BaseRunStart()
    {
        m_tPlayer.LeaveBase();
        Start(TBA_STATUS.eTBA_BASE_RUN_CAST, PLAYER_MOTION_TYPE.ePMT_R_RUN_CAST_R);
    }

    /// <summary>As <see cref="BaseRunStart"/>, but after a caught fly, and only for a runner who has been told to try.</summary>
    public void RetouchStart()
    {
        if (m_tPlayer.R_ADVANCE == RUNNER_ADVANCE_TYPE.eRAT_RETOUCH)
        {
            BaseRunStart();
            m_tPlayer.NCommand = NOTIFY_COMMAND.eNC_RUNNER_REOUTCH;
        }
    }

    /// <summary>Turns the runner round, in a run or at its end.</summary>
    public void BackBaseStart()
    {
        if (m_tPlayer.RUN_STATE.IsForward() && m_tPlayer.RUN_STATE != RUNNER_STATE.eRRE_TO_1B)
        {
            m_tPlayer.RUN_STATE = RunnerWays.GoingBackTo(m_tPlayer.RUN_STATE.Goal() - 1);
        }

        m_tPlayer.NCommand = NOTIFY_COMMAND.eNC_BACK_BASE;
        Start(TBA_STATUS.eTBA_BASE_RUN_CAST, PLAYER_MOTION_TYPE.ePMT_R_TURN_BACK);
    }

    /// <summary>Runs part of the way to the next base while a fly is in the air, or all the way back to the last base.</summary>
    public void BaseRunFlyLead()
    {
        const float share = 0.3f;
        var goal = PlayRules.Of(m_tPlayer.RUN_STATE.Goal());
        if (m_tPlayer.RUN_STATE.IsForward())
        {
            Run(TBA_STATUS.eTBA_BASE_RUN_FLY_LEAD, Vector3.Lerp(Place, goal, share));
        }
        else
        {
            Run(TBA_STATUS.eTBA_BASE_RUN, goal);
        }
    }

    /// <summary>Runs to the next base, or back to the previous one.</summary>
    public void BaseRunAdvance()
    {
        var goal = PlayRules.Of(m_tPlayer.RUN_STATE.Goal());
        bool deep = KOV.TMATCH_MANAGER.GetCurrMatchPlayInfo()!.DEFENSE_TEAM.CatchPlayer is { IS_INFIELDER: false };
        if (deep && m_tPlayer.RUN_STATE.IsForward())
        {
            BaseRunRound(goal);
        }
        else
        {
            Run(TBA_STATUS.eTBA_BASE_RUN, goal);
        }
    }

    /// <summary>Runs to a base on a curve. After rounding another base the whole curve is wide, otherwise only its end.</summary>
    public void BaseRunRound(Vector3 v3TargetPos)
    {
        var legs = m_tPlayer.RUN_STATE.Goal() - BASE_ROLE.eBR_1BASE - (m_tPlayer.PLAYER_ROLE - SIPLAYER_ROLE.eSR_BATTER);
        PushStatus(TBA_STATUS.eTBA_BUILD_MOVE_SPLINE).Carry(legs > 0 ? Bow(v3TargetPos, 4, 4) : Bow(v3TargetPos, -0.5f, 5));
        Run(TBA_STATUS.eTBA_BASE_RUN_ROUND, v3TargetPos);
    }

    /// <summary>Makes the batter run to first base: straight, or on a curve when he may go on to second.</summary>
    public void BatterBaseRun(Vector3 v3StartPos, Vector3 v3TargetPos, bool bRound)
    {
        m_tPlayer.SetPosition(v3StartPos);
        var status = Run(bRound ? TBA_STATUS.eTBA_BATTER_ROUND_BASERUN : TBA_STATUS.eTBA_BATTER_BASERUN, v3TargetPos);
        if (bRound)
        {
            status.Carry(Bow(v3TargetPos, -0.5f, 5));
        }

        if (KOV.BALL_MANAGER.HIT_BALL is { } fly && Runners.GetExistReachRunner(BASE_ROLE.eBR_1BASE) is not null)
        {
            // Another runner holds the base until the ball's first impact, so the batter slows down.
            const float afterBound = 0.5f;
            status.SetDuration(MathF.Max(status.DURATION, fly.BBall.GetFirstImpactTime() - fly.BActionTime + afterBound));
        }
    }

    /// <summary>Jogs to a point, in place of any other action.</summary>
    public void RunnerSlowRun(Vector3 v3TargetPos) =>
        Jog(TBA_STATUS.eTBA_SLOW_RUN, v3TargetPos, PLAYER_MOTION_TYPE.ePMT_R_RUN_SLOW, TBA_STATUS_APPLY_TYPE.eTSAT_REPLACE);

    /// <summary>Plays one leg of a home-run trot. With <c>bNewAction</c> the runner celebrates.</summary>
    public void BatterHomeRunAdvance(TBA_STATUS eStatus, Vector3 v3StartPos, Vector3 v3TargetPos, bool bNewAction)
    {
        m_tPlayer.SetPosition(v3StartPos);
        Jog(eStatus, v3TargetPos, !bNewAction ? PLAYER_MOTION_TYPE.ePMT_R_RUN_SLOW
            : BBMath.CalcRandomPer100(50) ? PLAYER_MOTION_TYPE.ePMT_R_RUN_HOMERUN1
            : PLAYER_MOTION_TYPE.ePMT_R_RUN_HOMERUN2);
    }

    /// <summary>Plays the runner's motion at the plate after the trot.</summary>
    public void RunnerHomeRunEnd(TBA_STATUS eStatus, PLAYER_MOTION_TYPE eMotion)
    {
        m_tPlayer.PlayAnimationForce(eMotion);
        PushStatus(eStatus, TimeOf(eMotion), TBA_STATUS_APPLY_TYPE.eTSAT_REPLACE);
    }

    /// <summary>After a run, keeps the runner at home plate for a moment before he leaves the field.</summary>
    public void RunnerBasewWait(float fDur, PLAYER_MOTION_TYPE eMotion) =>
        PushStatus(TBA_STATUS.eTBA_RUNNER_WAIT, fDur).Carry(new TBE_REPOSITION { ePMotion = eMotion });

    /// <summary>Ends the current action of a runner who has come home.</summary>
    public void RunnerHomeReach() => PushStatus(TBA_STATUS.eTBA_RUNNER_HOME_REACH);

    /// <summary>Places the runner for a cut scene.</summary>
    public void RunnerSetPosition(Vector3 v3Pos, PLAYER_MOTION_TYPE eMotion) =>
        Interrupt(TBA_STATUS.eTBA_DIRECTOR_SET_POSITION).Carry(new TBE_REPOSITION(eMotion, v3Pos));

    /// <summary>Makes the player react to being out, at once or at the end of his run.</summary>
    public void ProcessOutMotion()
    {
        const PLAYER_MOTION_TYPE motion = PLAYER_MOTION_TYPE.ePMT_R_FINISH_OUT;
        switch (CURR_STATUS)
        {
            case TBA_STATUS.eTBA_HIT_SWING:
                Interrupt(TBA_STATUS.eTBA_RUNNER_OUT_MOTION).Carry(new TBE_REPOSITION { ePMotion = motion });
                Perform(TBA_STATUS.eTBA_RUNNER_OUT, motion).Carry(new TBE_REPOSITION { ePMotion = motion });
                m_tPlayer.NCommand = NOTIFY_COMMAND.eNC_RUNNER_OUT;
                break;
            case TBA_STATUS.eTBA_BATTER_ROUND_BASERUN:
            case TBA_STATUS.eTBA_NONE
                when m_tPlayer.LAST_MOTION
                    is PLAYER_MOTION_TYPE.ePMT_R_BASE_STOP_R or PLAYER_MOTION_TYPE.ePMT_R_FLYBALL_RUNSTOP_R:
                RunToDugout();
                break;
            case TBA_STATUS.eTBA_BATTER_BASERUN or TBA_STATUS.eTBA_BASE_RUN:
                m_tPlayer.NCommand = NOTIFY_COMMAND.eNC_RUNNER_OUT;
                break;
        }
    }

    /// <summary>Starts a new action. Skips what would have followed the current one.</summary>
    private TBAStatus Start(TBA_STATUS action, PLAYER_MOTION_TYPE motion)
    {
        m_tPlayer.PlayAnimation(motion);
        TBAStatus status = PushStatus(action, TimeOf(motion), TBA_STATUS_APPLY_TYPE.eTSAT_REPLACE);
        status.Carry(new TBE_TARGET { ePMotion = motion, v3Target = Place });
        return status;
    }

    private TBAStatus Run(TBA_STATUS action, Vector3 target)
    {
        var status = PushStatus(action, PLAYER_AI.CalcRunTime(m_tPlayer, Place, target));
        status.Carry(new TBE_MOVE(Place, target, m_tPlayer.PR_ROLE));
        m_tPlayer.LookAt(target);
        m_tPlayer.PlayAnimation(PLAYER_MOTION_TYPE.ePMT_R_RUN);
        return status;
    }

    private void Jog(
        TBA_STATUS action, Vector3 target, PLAYER_MOTION_TYPE motion,
        TBA_STATUS_APPLY_TYPE applyType = TBA_STATUS_APPLY_TYPE.eTSAT_NORMAL)
    {
        float seconds = TBAEPlayer.CalcSlowRunTime(Vector3.Distance(Place, target));
        PushStatus(action, seconds, applyType).Carry(new TBE_MOVE(Place, target, m_tPlayer.PR_ROLE));
        m_tPlayer.LookAt(target, bSmooth: action == TBA_STATUS.eTBA_SLOW_RUN);
        m_tPlayer.PlayAnimation(motion);
    }

    private TBE_ROUND_MOVE Bow(Vector3 target, float first, float second) => new(Place, target, first, second, bLeft: false);
}
