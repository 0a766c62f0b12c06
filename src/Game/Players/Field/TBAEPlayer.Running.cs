namespace Longball.Game.Players;

// How long a runner needs between the bases, and whether he tries for the next one.
public sealed partial class TBAEPlayer
{
    /// <summary>Where the player is after running towards a point for this many seconds.</summary>
    public Vector3 CalcRunnerPosition2TargetByTime(Vector3 target, float seconds)
    {
        var place = GetPosition();
        float reach = CalcRunDistByTime(seconds);
        return Vector3.Distance(place, target) <= reach ? target : BBMath.CalcTVectorAdjustDistance(place, target, reach);
    }

    public float CalcRunnerReachDist(BASE_ROLE eBRole) => Vector3.Distance(GetPosition(), PlayRules.Of(eBRole));

    /// <summary>Total seconds to run to a base and on to the next one.</summary>
    public float CalcRunnerOverRunTime(BASE_ROLE eBRole) => CalcRunTime(CalcRunnerReachDist(eBRole) + BBMath.cfBaseDist);

    /// <summary>Seconds until the runner reaches the base that he runs to; 0 when he stands.</summary>
    public float CalcRunnerBaseReachTIme() => RUN_STATE.IsRunning() ? CalcRunTime(PlayRules.Of(RUN_STATE.Goal())) : 0;

    /// <summary>
    /// Seconds between the base that the runner holds or advances to and the one after it; 10 if there is none.
    /// </summary>
    public float CalcNextBaseReachTime(out BASE_ROLE eNextBase)
    {
        eNextBase = RUN_STATE.NextBase();
        return eNextBase == BASE_ROLE.eBR_NONE
            ? 10
            : CalcRunTime(Vector3.Distance(PlayRules.Of(eNextBase - 1), PlayRules.Of(eNextBase)));
    }

    /// <summary>1.1 times the runner's time for a distance, divided by the time until <c>BallCatchTime</c>.</summary>
    public float CalcRunnerReachRateByBallCatch(float fDist)
    {
        const float caution = 1.1f;
        float untilCatch = PlayInfo.DEFENSE_TEAM.BallCatchTime - NOW;
        return untilCatch > 0 ? CalcRunTime(fDist) * caution / untilCatch : float.PositiveInfinity;
    }

    /// <summary>
    /// Whether a fielder who faces home tags this runner to the left. For a standing runner, <c>ePrevState</c> decides.
    /// </summary>
    public bool IsTagLeft(RUNNER_STATE ePrevState) => (RUN_STATE.IsRunning() ? RUN_STATE : ePrevState)
        is RUNNER_STATE.eRRE_TO_1B or RUNNER_STATE.eRRE_TO_2B or RUNNER_STATE.eRRE_TO_3B;

    /// <summary>Whether the runner tries for the next base, judged by how deep the outfielder gets the ball.</summary>
    public RUNNER_ADVANCE_TYPE CalcNextRunnerAdvanceByOutFielder(TBAEPlayer tCatchPlayer)
    {
        var caught = tCatchPlayer.PLAYER_TEAM.CatchPosition;
        float depth = caught.Length();
        bool left = tCatchPlayer.PLAYER_ROLE == SIPLAYER_ROLE.eSR_LFMAN;
        bool centre = tCatchPlayer.PLAYER_ROLE == SIPLAYER_ROLE.eSR_CFMAN;
        bool right = tCatchPlayer.PLAYER_ROLE == SIPLAYER_ROLE.eSR_RFMAN;
        return Decide(RUN_STATE.NextBase() switch
        {
            BASE_ROLE.eBR_2BASE => depth > 95 || (depth > 90 && (left || right)),
            BASE_ROLE.eBR_3BASE => depth > 95 || (depth > 85 && (right || (centre && caught.X > 15)))
                || (depth > 75 && right && caught.X > 19),
            BASE_ROLE.eBR_HOME_BASE => depth > 85 || (depth > 75 && right),
            _ => false,
        });
    }

    /// <summary>
    /// As <see cref="CalcNextRunnerAdvanceByOutFielder"/>, but judged by how long the ball will take to the next base.
    /// </summary>
    /// <param name="fDelta">Seconds until the fielder has the ball.</param>
    /// <param name="bPlayerPos">Whether the fielder throws from where he stands, not from where he will catch the ball.</param>
    public RUNNER_ADVANCE_TYPE CalcNextRunnerAdvanceByOutFielder2(TBAEPlayer tCatchPlayer, float fDelta, bool bPlayerPos)
    {
        const float directMargin = 0.8f;
        const float relayMargin = 0.9f;
        BASE_ROLE next = RUN_STATE.NextBase();
        if (next == BASE_ROLE.eBR_NONE)
        {
            return RUNNER_ADVANCE_TYPE.eRAT_STOP;
        }

        var from = bPlayerPos ? tCatchPlayer.GetPosition() : tCatchPlayer.PLAYER_TEAM.CatchPosition;
        float run = CalcRunnerOverRunTime(next - 1);
        return Decide(tCatchPlayer.CheckDirectThrow2Base(from, next)
            ? tCatchPlayer.CheckDirectThrowTime(from, next, out float direct) && (direct + fDelta) / run > directMargin
            : !tCatchPlayer.CalcThrowTime2BaseFromOutFielderBeforeCatch(from, next, out float relayed)
                || (relayed + fDelta) / run > relayMargin);
    }

    /// <summary>
    /// As <see cref="CalcNextRunnerAdvanceByOutFielder2"/>, but the runner stops if an infielder gets the ball.
    /// </summary>
    public RUNNER_ADVANCE_TYPE CalcBallCatchProcess(TBAEPlayer? tCatchPlayer, float fDeltaTime) =>
        tCatchPlayer is { IS_INFIELDER: false } && RUN_STATE != RUNNER_STATE.eRRE_TO_HOME
            ? CalcNextRunnerAdvanceByOutFielder2(tCatchPlayer, fDeltaTime, bPlayerPos: false)
            : RUNNER_ADVANCE_TYPE.eRAT_STOP;

    /// <summary>Puts the runner on the base he runs to. False while a fielder blocks it or another runner holds it.</summary>
    public bool ProcessReach()
    {
        if (!RUN_STATE.IsRunning())
        {
            return RUN_STATE is RUNNER_STATE.eRRE_1B or RUNNER_STATE.eRRE_2B or RUNNER_STATE.eRRE_3B or RUNNER_STATE.eRRE_HOME;
        }

        BASE_ROLE goal = RUN_STATE.Goal();
        bool blocked = PlayInfo.DEFENSE_TEAM.BASE_MANAGER.GetBasePlayer(goal) is { NCommand: NOTIFY_COMMAND.eNC_TAG_BLOCK };
        if (blocked || (goal != BASE_ROLE.eBR_HOME_BASE && !Runners.RegistBaseRunner(this, (RUNNER_TYPE)(goal + 1))))
        {
            return false;
        }

        RUN_STATE = RunnerWays.StandingOn(goal);
        return true;
    }

    /// <summary>Whether another runner stands on the base that this one advances to. Home plate always counts as free.</summary>
    public bool IsGoalTaken => RUN_STATE.IsForward() && RUN_STATE != RUNNER_STATE.eRRE_TO_HOME
        && Runners.GetExistReachRunner(RUN_STATE.Goal()) is not null;

    /// <summary>For showing a computed turn: puts the runner on the base he runs to, even if another runner holds it.</summary>
    public void ProcessReachForce4SimPlayer()
    {
        if (!RUN_STATE.IsRunning())
        {
            return;
        }

        BASE_ROLE goal = RUN_STATE.Goal();
        if (goal != BASE_ROLE.eBR_HOME_BASE)
        {
            Runners.ForceRegistBaseRunner(this, (RUNNER_TYPE)(goal + 1));
        }

        RUN_STATE = RunnerWays.StandingOn(goal);
    }

    /// <summary>Makes the runner decide whether he tries for the next base.</summary>
    public void CalcRunnerAdvance() => TBA_PLAYER?.CalcRunnerAdvance();

    public void BaseRunStart()
    {
        R_ADVANCE = RUNNER_ADVANCE_TYPE.eRAT_NONE;
        ForgetCaughtFly();
        ACTIONS?.BaseRunStart();
    }

    /// <summary>Starts the run of a runner who has touched his base again after a caught fly.</summary>
    public void RetouchStart()
    {
        ForgetCaughtFly();
        ACTIONS?.RetouchStart();
    }

    public void AdvanceNextBase() => R_ADVANCE = RUNNER_ADVANCE_TYPE.eRAT_ADVANCE;

    public void ReturnToMyBase() => R_ADVANCE = RUNNER_ADVANCE_TYPE.eRAT_RETURN;

    public void RunnerSetPosition(Vector3 v3Pos, PLAYER_MOTION_TYPE eMotion) => TBA_PLAYER?.RunnerSetPosition(v3Pos, eMotion);

    public void RunnerReturn2Dugout(Vector3 v3Pos) => TBA_PLAYER?.RunnerSlowRun(v3Pos);

    public void RunnerHomeReach() => TBA_PLAYER?.RunnerHomeReach();

    /// <summary>After a foul, lets the runner jog on to the base he was running to.</summary>
    public void FoulSlowRun()
    {
        if (LAST_MOTION == PLAYER_MOTION_TYPE.ePMT_R_RUN)
        {
            TBA_PLAYER?.RunnerSlowRun(PlayRules.Of(RUN_STATE.Goal()));
        }
    }

    /// <summary>Plays one leg of a home-run trot from 30 % of the way, where the camera cuts to it.</summary>
    public void RunnerHomeRunAdvance(TBA_STATUS eStatus, BASE_ROLE eStart, BASE_ROLE eEnd, bool bNewAction)
    {
        const float shareBeforeCut = 0.3f;
        var end = PlayRules.Of(eEnd);
        TBA_PLAYER?.BatterHomeRunAdvance(
            eStatus, BBMath.CalcRatePosition(PlayRules.Of(eStart), end, shareBeforeCut), end, bNewAction);
    }

    public void RunnerHomeRunEndSolo() =>
        ComeHome(TBA_STATUS.eTBA_BATTER_HOMERUN_RUN_END, PLAYER_MOTION_TYPE.ePMT_R_HOMEIN_1);

    /// <summary>Plays the arriving runner's motion when two runners celebrate a home run at the plate.</summary>
    public void RunnerHomeRunEndBoth_1() =>
        ComeHome(TBA_STATUS.eTBA_BATTER_HOMERUN_RUN_END, PLAYER_MOTION_TYPE.ePMT_R_HR_HOMEIN_2P_1);

    /// <summary>As <see cref="RunnerHomeRunEndBoth_1"/>, but for the runner who has waited at the plate.</summary>
    public void RunnerHomeRunEndBoth_2() =>
        ComeHome(TBA_STATUS.eTBA_BATTER_HOMERUN_RUN_SUPPORT, PLAYER_MOTION_TYPE.ePMT_R_HR_HOMEIN_2P_2);

    private static RUNNER_ADVANCE_TYPE Decide(bool goes) =>
        goes ? RUNNER_ADVANCE_TYPE.eRAT_ADVANCE : RUNNER_ADVANCE_TYPE.eRAT_STOP;

    private void ForgetCaughtFly()
    {
        if (PlayInfo.DEFENSE_TEAM.BallResult == BALL_RESULT.eBR_FLY_CATCH_RESULT)
        {
            RRCASE = RUNNER_RETURN_CASE.eRRC_NORMAL;
        }
    }

    // The runner turns his back to third base, from where he came.
    private void ComeHome(TBA_STATUS status, PLAYER_MOTION_TYPE motion)
    {
        SetPosition(Vector3.Zero);
        LookAtBack(PlayRules.Of(BASE_ROLE.eBR_3BASE));
        TBA_PLAYER?.RunnerHomeRunEnd(status, motion);
    }
}
