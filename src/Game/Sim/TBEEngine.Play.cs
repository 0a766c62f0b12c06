/*
 * Turns a hit into a flight, plans for fielders and runners, and messages on the recorder's time
 * line, and ends the play when the ball decides it. PlayerHit does the planning, and BuildHitBall
 * schedules the impact message that fits the flight. EndByBall and DropFoulFly take such an
 * impact, check it against what the defence has worked out, cancel pending plans and schedule the
 * turn's end. The status of HitBall and ThrowBall tells whether either is live, until BuildResult
 * clears both.
 */
using static Longball.Game.Players.PLAYER_MOTION_TYPE;
using static Longball.Game.Sim.TBE_MSG;

namespace Longball.Game.Sim;

// The ball in play.
public sealed partial class TBEEngine
{
    public bool CheckThrowBallExist() => ThrowBall.BSTATUS == BBALL_STATUS.eBBS_SIMUL_LIVEUSE;

    public bool CheckHitBallExist() => HitBall.BSTATUS == BBALL_STATUS.eBBS_SIMUL_LIVEUSE;

    public void CreateThrowBall() => ThrowBall.BSTATUS = BBALL_STATUS.eBBS_SIMUL_LIVEUSE;

    public void DestroyAllBall() => HitBall.BSTATUS = ThrowBall.BSTATUS = BBALL_STATUS.eBBS_SIMUL_UNUSE;

    /// <summary>
    /// The order matters: the flight must exist before fielders are chosen for it, and the runners'
    /// plan takes the BallResult of the defence. BuildMessage comes last, when everybody has a
    /// plan.
    /// </summary>
    private void PlayerHit(int tLine, bool bBunt)
    {
        BuildHitBall();
        Runners.IS_ACTIVE_STEALBASE = false;
        // Seconds left of the pitcher's follow-through. With a release at 1000 ms, contact at 1400
        // ms and a motion of 0.75 s, 0.35 s remain.
        Pitcher.THROW_REMAIN = TimeOf(ePMT_P_THROW_END1) + (KOV.TB_PARAM.THROW_TIME - tLine) * 0.001f;
        TPLAY_INFO.UpdateAllPositions(tLine);
        Batter!.SetAction(PROCESS_ROLE.ePR_TO_1B, bBunt ? PLAYER_STATUS.ePS_BUNT_WAIT : PLAYER_STATUS.ePS_HIT_WAIT);
        Pitcher.LookAt(Vector3.Zero);
        Pitcher.ApplyAnimationReposition(ePMT_P_THROW_END1);
        Defenders.BuildCatchPlayer(HitBall);
        Defenders.BuildDefenceAction(HitBall);
        Runners.BuildAction(HitBall, Defenders.BallResult);
        TPLAY_INFO.BuildMessage(tLine);
    }

    private float TimeOf(PLAYER_MOTION_TYPE motion) => MOTION_CONVERT.GetMotionTime(Pitcher, motion);

    private void BuildHitBall()
    {
        KOV.TB_PARAM.BuildPhysicParameter(HitBall);
        HitBall.BSTATUS = BBALL_STATUS.eBBS_SIMUL_LIVEUSE;
        HitBall.CREATE_TIME_4SIMUL = Now;
        Recorder.Send(eTMSG_HITBALL_CREATE, Now, TBEMessage.Nobody).Carry(new TBE_BALL(
            TMSG_BALL_TTYPE.eTBT_NORMAL, HitBall.BLHDegree, HitBall.BLRDegree, HitBall.BForce, HitBall.BHitPos, HitBall.BEForce));
        // The home run is tested first, then the ground-rule double, so a flight gets exactly one
        // impact message. With Now at 1400 and a first impact after 2.5 s, it is due at 3900 ms.
        var (impact, seconds) = BBMath.CheckHomeRun(HitBall) ? (eTMSG_HITBALL_HOMERUN_IMPACT, HitBall.BLiveTime)
            : BBMath.Check2BaseRun(HitBall) ? (eTMSG_HITBALL_2BASE_IMPACT, HitBall.GetImpactTime(1))
            : (eTMSG_HITBALL_IMPACT, HitBall.GetFirstImpactTime());
        Recorder.Send(impact, Now + Milliseconds(seconds), TBEMessage.Nobody);
    }

    /// <summary>Ends the play if <c>DR_RESULT</c> is the given verdict: a home run, a ground-rule double or a foul.</summary>
    private void EndByBall(TBEMessage impact, DTEAM_RESULT verdict, TBE_MSG notice)
    {
        if (Defenders.DR_RESULT != verdict)
        {
            return;
        }

        DropPlans();
        Defenders.DEFOutFielderStop(null);
        switch (verdict)
        {
            case DTEAM_RESULT.eDR_HOME_RUN:
                Runners.UpdateRunnersFromHomeRun();
                break;
            case DTEAM_RESULT.eDR_2BASE:
                Log.Warning("인정2루타턴엔드보냄~~~~~~!");
                Runners.UpdateRunnersFrom2Base();
                break;
            default:
                Defenders.DEFInfielerStop();
                // The foul is counted before STRIKE_COUNT is read below, so the runners' reset
                // sees the count including this foul.
                TPLAY_INFO.AddFoulCount(TPLAY_INFO.IsBuntSwing());
                Runners.RunnerFoulReset(TPLAY_INFO.STRIKE_COUNT >= 3);
                break;
        }

        // Sent last, because stopping a player drops his pending messages.
        Recorder.Send(notice, impact.tLine, Catcher);
        CalcTurnEndMessage(Pitcher);
    }

    /// <summary>Calls a foul when a foul fly hits the ground before anybody could catch it.</summary>
    private void DropFoulFly(TBEMessage impact)
    {
        if (Defenders.BallResult != BALL_RESULT.eBR_FLY_CATCH_RESULT)
        {
            // EndByBall returns at once unless DR_RESULT already equals the verdict, so it is set
            // first.
            Defenders.DR_RESULT = DTEAM_RESULT.eDR_FOUL_BALL;
            EndByBall(impact, DTEAM_RESULT.eDR_FOUL_BALL, eTMSG_NOTIFY_FOUL_BALL);
        }
    }

    /// <summary>Drops the pending messages of the runners and of the fielder in <c>CatchPlayer</c>.</summary>
    private void DropPlans()
    {
        Array.ForEach(Runners.RUNNER_LIST, Drop);
        Drop(Defenders.CatchPlayer);
    }

    /// <summary>Stops all runners after the third out.</summary>
    private void EndInning()
    {
        Array.ForEach(Runners.RUNNER_LIST, static runner => runner?.TBE_PLAYER?.RunnerInningEnd());
        Drop(Defenders.CatchPlayer);
    }

    private static void Drop(TBAEPlayer? player)
    {
        // A null player is skipped. Only pending messages go; those already delivered stay in the
        // turn.
        if (player?.TBE_PLAYER is { } mind)
        {
            Recorder.RemoveAllMessage(mind.ROLE_INDEX);
        }
    }
}
