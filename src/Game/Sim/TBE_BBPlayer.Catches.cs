/*
 * Takes a fielder from his run for the batted ball to the moment he has it, or has missed it, as a
 * chain of timed messages. DefMoveStartCatchPlayer picks a run from the team's command; the end of
 * the run comes back to OnEnterCatch, which starts the catching motion, then TakeBall and EndCatch
 * hand over to DecideThrow. An infielder without the best chance goes through DefCatchTry instead
 * and ends in DefCalcNextAI, which gives him a new job. Points on the timeline are in
 * milliseconds, durations in seconds, and the catch is timed against the team's BallCatchTime.
 */
using static Longball.Game.Players.PLAYER_MOTION_TYPE;
using static Longball.Game.Players.PROCESS_ROLE;
using static Longball.Game.Sim.TBE_MSG;

namespace Longball.Game.Sim;

// How a fielder gets the batted ball.
public sealed partial class TBE_BBPlayer
{
    /// <summary>
    /// Moves the catch on by one step for each message that comes due. A step passes its data on
    /// with the next message, so the motion and the target chosen at the start of the run are still
    /// there at the catch.
    /// </summary>
    private void OnEnterCatch(TBEMessage tMsg)
    {
        // This holds for messages that carry motion-move data. The line drive and the closing
        // motion carry other data, so their branches read the motion from D again.
        PLAYER_MOTION_TYPE motion = tMsg.D.motionMoveSimData.ePMotion;
        switch (tMsg.eTMsg)
        {
            case eTMSG_DEF_CATCH_MOTION_MOVE_END or eTMSG_DEF_OTF_CATCH_MOTION_MOVE_END:
                ReachForBall(tMsg, motion);
                break;
            // ReachForBall cut the wait to the time left less the motion's length, so a motion
            // begun now ends as the ball arrives. With 2 s left and a motion of 0.5 s, he waits
            // 1.5 s and the catch takes the last 0.5 s.
            case eTMSG_DEF_CATCH_WAIT_END:
                m_tPlayer.PlayAnimationAI(motion);
                Send(eTMSG_DEF_CATCH, tMsg.tLine, TimeOf(motion)).Carry(tMsg.eDType, tMsg.D);
                break;
            // There was no time to wait. The motion starts as this message begins, and the message
            // itself lasts until the ball arrives.
            case eTMSG_DEF_CATCH_IMT_STAND or eTMSG_DEF_CATCH_IMT:
                m_tPlayer.SetPosition(tMsg.D.motionMoveSimData.v3Target);
                m_tPlayer.PlayAnimationAI(motion);
                break;
            case eTMSG_DEF_CATCH_RUN_END:
                m_tPlayer.SetPosition(tMsg.D.motionMoveSimData.v3Target);
                m_tPlayer.PlayAnimationAI(motion);
                Send(eTMSG_DEF_CATCH, tMsg.tLine).Carry(tMsg.eDType, tMsg.D);
                break;
            // The time to the ball has run out already, so the catch follows without a duration of
            // its own.
            case eTMSG_DEF_CATCH_IMT_STAND_END or eTMSG_DEF_CATCH_IMT_END:
                Send(eTMSG_DEF_CATCH, tMsg.tLine).Carry(tMsg.eDType, tMsg.D);
                break;
            // The ball is made his before EndCatch, which may decide on the throw right away.
            case eTMSG_DEF_CATCH_END:
                TakeBall();
                EndCatch(tMsg.tLine);
                break;
            // The place where the closing motion leaves him is worked out now, but he is put there
            // when the motion ends.
            case eTMSG_DEF_CATCH_END_MOTION:
                m_tPlayer.PlayAnimationAI(tMsg.D.repos.ePMotion);
                Send(eTMSG_DEF_CATCH_END_MOTION_END, tMsg.End)
                    .Carry(new TBE_TARGET { v3Target = m_tPlayer.GetAnimationReposition(tMsg.D.repos.ePMotion) });
                break;
            // He is moved to the end of the motion first, so that DecideThrow works from his new
            // place. If it returns false, he goes into a wait with the ball.
            case eTMSG_DEF_CATCH_END_MOTION_END:
                m_tPlayer.SetPosition(tMsg.D.targetData.v3Target);
                if (!DecideThrow())
                {
                    Send(eTMSG_DEF_CATCH_END_WAIT, tMsg.tLine).Carry(new TBE_TARGET());
                }

                break;
            // Here v3End is where the run stops and v3Target is where the stopping motion leaves
            // him. His place is set to the first, so that the new way begins there and leads to
            // the second.
            case eTMSG_DEF_CATCHTRY_MOVE_END:
                m_tPlayer.SetPosition(tMsg.D.motionMoveSimData.v3End);
                Vector3 stop = tMsg.D.motionMoveSimData.v3Target;
                Perform(eTMSG_DEF_CATCHTRY_MOTION_MOVE, tMsg.tLine, motion).Carry(Way(stop, stop, motion));
                break;
            case eTMSG_DEF_CATCHTRY_MOTION_MOVE_END:
                m_tPlayer.SetPosition(tMsg.D.motionMoveSimData.v3Target);
                DefCalcNextAI();
                break;
            // His place is set to the far end of the lunge or slide before the motion is started,
            // and GetUp later counts on from there.
            case eTMSG_DEF_CATCHTRY_GROUND_MOVE_END:
                m_tPlayer.SetPosition(tMsg.D.motionMoveSimData.v3Target);
                Perform(eTMSG_DEF_CATCHTRY_GROUND_MOTION_MOVE, tMsg.tLine, motion).Carry(tMsg.eDType, tMsg.D);
                break;
            case eTMSG_DEF_CATCHTRY_GROUND_MOTION_MOVE_END:
                GetUp(tMsg.tLine);
                break;
            case eTMSG_DEF_CATCHTRY_GROUND_MOTION_MOVE_FIN_END:
                DefCalcNextAI();
                break;
            // The wait is over, and what is left until the catch is about the length of the
            // motion, or less if he was late from the start.
            case eTMSG_DEF_LINEDRIVE_CATCH_WAIT_END:
                m_tPlayer.PlayAnimationAI(tMsg.D.targetData.ePMotion);
                Send(eTMSG_DEF_CATCH_START_MOTION, tMsg.tLine, UntilCatch(tMsg.tLine)).Carry(tMsg.eDType, tMsg.D);
                break;
            // A line drive has no separate catch message: the end of the motion is the catch.
            case eTMSG_DEF_CATCH_START_MOTION_END:
                TakeBall();
                EndCatch(tMsg.tLine);
                break;
        }
    }

    /// <summary>Seconds until the ball is where the fielder will get it; never negative.</summary>
    private static float UntilCatch(int tLine) => MathF.Max(DefenseTeam.BallCatchTime - tLine * 0.001f, 0);

    /// <summary>Whether the ball goes out of play before anybody can pick it up.</summary>
    private static bool OnlyFollows => DefenseTeam.IsBallLost
        || DefenseTeam is { AICOMMAND: AI_COMMAND.eAC_GROUND_TRACE, DR_RESULT: DTEAM_RESULT.eDR_FOUL_BALL };

    /// <summary>
    /// Without a target from PLAYER_AI, Target is his own place, and the run has no length.
    /// </summary>
    private void DefMoveStartCatchPlayer(int tLine)
    {
        Vector3 target = Target;
        switch (DefenseTeam.AICOMMAND)
        {
            case AI_COMMAND.eAC_NONE or AI_COMMAND.eAC_POSITION_TRACE:
            // This must come before the ground trace, which would otherwise claim a foul ball on
            // the ground. The run is a plain move that ends in ReachPost, and that makes no catch
            // while OnlyFollows holds.
            case var _ when OnlyFollows:
                Vector3 stop = EndOfRun(target, ePMT_DC_GROUNDCATCH_READY, float.MaxValue);
                Run(eTMSG_DEF_MOVE, tLine, stop, m_tPlayer.CalcRunTime(stop));
                break;
            // A ball on the ground can be picked up late, so the run has no time limit.
            case AI_COMMAND.eAC_GROUND_TRACE:
                RunIntoMotion(tLine, target, ePMT_DC_GROUNDCATCH_READY, float.MaxValue);
                break;
            case >= AI_COMMAND.eAC_MID_GROUND_CATCH_STAND and <= AI_COMMAND.eAC_MID_GROUND_CATCH_SLIDING:
                CatchPlayerMidGroundCatchRun(tLine, target);
                break;
            // Within a distance of 1 he does not run to the fly, but falls through to the standing
            // catch below.
            case AI_COMMAND.eAC_MID_FLY_CATCH_RUN or AI_COMMAND.eAC_FLY_CATCH_RUN when Vector3.Distance(Place, target) > 1:
                RunToCatch(tLine, target, m_tPlayer.DEFCalcGroundRunCatchReadyMotion(target, DefenseTeam.BALL_CATCH_Y));
                break;
            default:
                PLAYER_MOTION_TYPE motion = m_tPlayer.CalcStandingCatchReadyMotion();
                RunIntoMotion(tLine, target, motion, BeforeCatch(tLine, motion));
                break;
        }
    }

    /// <summary>
    /// Goes for a ball on the ground, or for one that comes straight to an infielder. An outfielder runs to it on a curve.
    /// </summary>
    private void CatchPlayerMidGroundCatchRun(int tLine, Vector3 target)
    {
        const float atHand = 2.2f;
        const float kneeHeight = 0.45f;
        TBAETeam side = DefenseTeam;
        // All three must hold: a ball 1.5 away at a height of 1.2 is taken standing, while one at
        // 0.3 is played as a ground ball. If no line drive motion fits, ePMT_NONE leads on to the
        // ground run as well.
        bool drive = m_tPlayer.IS_INFIELDER && Vector3.Distance(Place, target) < atHand && side.BALL_CATCH_Y > kneeHeight;
        PLAYER_MOTION_TYPE motion = drive ? m_tPlayer.CalcLineDriveCatchReadyMotion(target) : ePMT_NONE;
        if (motion != ePMT_NONE)
        {
            // He does not run here. The wait lasts until the motion has to begin.
            Send(eTMSG_DEF_LINEDRIVE_CATCH_WAIT, tLine, BeforeCatch(tLine, motion)).Carry(new TBE_TARGET { ePMotion = motion });
            return;
        }

        motion = m_tPlayer.DEFCalcGroundRunCatchReadyMotion(target, side.BALL_CATCH_Y);
        if (m_tPlayer.IS_INFIELDER)
        {
            RunToCatch(tLine, target, motion);
        }
        else
        {
            BuildOTFSplineMove(tLine, target, motion);
        }
    }

    /// <summary>Seconds until the fielder has to begin a motion that ends with the ball in his glove.</summary>
    private float BeforeCatch(int tLine, PLAYER_MOTION_TYPE motion) => MathF.Max(UntilCatch(tLine) - TimeOf(motion), 0);

    /// <summary>Runs so that the fielder catches the ball without stopping.</summary>
    private void RunToCatch(int tLine, Vector3 target, PLAYER_MOTION_TYPE motion)
    {
        // The run is stretched to fill the time, whatever his full speed is. If the ball arrives
        // in 3 s and the motion takes 0.6 s, he runs for 2.4 s and goes straight into the motion.
        float seconds = BeforeCatch(tLine, motion);
        RunTo(eTMSG_DEF_CATCH_MOTION_MOVE, tLine, seconds, EndOfRun(target, motion, seconds), target, motion);
    }

    /// <summary>As <see cref="RunToCatch"/>, but on a curve, since an outfielder does not turn on the spot.</summary>
    private void BuildOTFSplineMove(int tLine, Vector3 target, PLAYER_MOTION_TYPE motion)
    {
        float seconds = BeforeCatch(tLine, motion);
        Vector3 end = EndOfRun(target, motion, seconds);
        var (bend, left) = m_tPlayer.CalcBend(end);
        // The curve is announced at the same time as the run but sent first. It is bent towards
        // the end of the run, not towards the ball.
        Send(eTMSG_BUILD_MOVE_SPLINE, tLine).Carry(new TBE_ROUND_MOVE(Place, end, 0, bend, left));
        RunTo(eTMSG_DEF_OTF_CATCH_MOTION_MOVE, tLine, seconds, end, target, motion);
    }

    /// <summary>Runs at full speed, and waits at the end if there is time.</summary>
    private void RunIntoMotion(int tLine, Vector3 target, PLAYER_MOTION_TYPE motion, float latest)
    {
        // The run takes the time that the distance needs, and ReachForBall turns what is left over
        // into a wait.
        Vector3 end = EndOfRun(target, motion, latest);
        RunTo(eTMSG_DEF_CATCH_MOTION_MOVE, tLine, m_tPlayer.CalcRunTime(end), end, target, motion);
    }

    /// <summary>
    /// He faces the target, not the end of the run, because the catching motion covers the rest of
    /// the way.
    /// </summary>
    private void RunTo(TBE_MSG kind, int tLine, float seconds, Vector3 end, Vector3 target, PLAYER_MOTION_TYPE motion)
    {
        Send(kind, tLine, seconds).Carry(Way(end, target, motion));
        m_tPlayer.LookAt(target);
        m_tPlayer.PlayAnimationAI(ePMT_DC_RUN);
    }

    /// <summary>Where the run ends and the catching motion begins, or as far towards it as the fielder gets in time.</summary>
    private Vector3 EndOfRun(Vector3 target, PLAYER_MOTION_TYPE motion, float seconds)
    {
        // The motion itself covers the distance start. If that is 1.5 and the ball will be 1 away,
        // he stays where he is and begins the motion there.
        Vector3 end = m_tPlayer.CalcMotionMovePosition(target, motion, out float start);
        return Vector3.Distance(Place, target) > start ? m_tPlayer.CalcRunnerPosition2TargetByTime(end, seconds) : Place;
    }

    /// <summary>Starts the catching motion, at once or after a wait, so that the glove is there when the ball arrives.</summary>
    private void ReachForBall(TBEMessage tMsg, PLAYER_MOTION_TYPE motion)
    {
        const float noWait = 0.001f;
        float left = UntilCatch(tMsg.tLine);
        float length = TimeOf(motion);
        m_tPlayer.SetPosition(tMsg.D.motionMoveSimData.v3Target);
        // A rolling ball waits for him, so the motion is played in full even if the ball is there
        // sooner: with 0.2 s left and a motion of 0.6 s, the catch comes after 0.6 s.
        if (DefenseTeam.AICOMMAND == AI_COMMAND.eAC_GROUND_TRACE)
        {
            m_tPlayer.PlayAnimationAI(motion);
            Send(eTMSG_DEF_CATCH, tMsg.tLine, MathF.Max(left, length)).Carry(tMsg.eDType, tMsg.D);
        }
        else if (left - length > noWait)
        {
            Send(eTMSG_DEF_CATCH_WAIT, tMsg.tLine, left - length).Carry(tMsg.eDType, tMsg.D);
        }
        else
        {
            // The ball arrives before the motion would be over, so the message lasts for the time
            // left: 0.4 s, say, of a motion of 0.6 s.
            bool stands = DefenseTeam.AICOMMAND is AI_COMMAND.eAC_MID_FLY_CATCH_STAND or AI_COMMAND.eAC_MID_FLY_CATCH_JUMP
                or AI_COMMAND.eAC_FLY_CATCH_STAND;
            Send(stands ? eTMSG_DEF_CATCH_IMT_STAND : eTMSG_DEF_CATCH_IMT, tMsg.tLine, left).Carry(tMsg.eDType, tMsg.D);
        }
    }

    /// <summary>
    /// The catcher is registered with his team before the match is told. Then the positions are
    /// brought up to the present, before the fly ball out is worked out and the outfielders are
    /// stopped.
    /// </summary>
    private void TakeBall()
    {
        m_tPlayer.IsBallAttached = true;
        DefenseTeam.SetCatchPlayer(m_tPlayer);
        TellMatch(PLAY_EVENT.ePE_TBE_DESTROY_ALL_ABALL, m_tPlayer);
        PlayInfo.UpdateAllPositions(Now);
        m_tPlayer.CalcFlyBallOut();
        DefenseTeam.DEFOutFielderStop(m_tPlayer);
    }

    /// <summary>After a catch, has the fielder decide what to do with the ball, at once or after a closing motion.</summary>
    private void EndCatch(int tLine)
    {
        PLAYER_MOTION_TYPE motion = m_tPlayer.CalcNextMotion();
        // After picking up a ground ball, or without a closing motion, he decides now. Otherwise
        // the decision waits for the end of the motion.
        if (m_tPlayer.LAST_MOTION == ePMT_DC_GROUNDCATCH_READY || motion == ePMT_NONE)
        {
            DecideThrow();
        }
        else
        {
            Send(eTMSG_DEF_CATCH_END_MOTION, tLine, TimeOf(motion)).Carry(new TBE_REPOSITION(motion, Place));
        }
    }

    /// <summary>
    /// Sends an infielder to where the ball passes, although another fielder has the better chance. He lunges or slides for a
    /// ball on the ground that he misses by little.
    /// </summary>
    private void DefCatchTry(int tLine)
    {
        // Without a ball in play nothing is sent, and he stays where he is.
        if (HitBall is not { } ball)
        {
            return;
        }

        BBMath.GetNearestPosition(ball, Place, out Vector3 nearest, out float time);
        nearest = BBMath.Flat(nearest);
        // The time counts from the hit, so the part that has passed is taken off. A ball that has
        // already gone by leaves 0.
        float left = MathF.Max(time - ball.CalcActionTime(tLine), 0);
        TARGET_POS_TYPE side = m_tPlayer.MotionSide(BBMath.CalcRelativePositionLR(m_tPlayer.GetForward(), nearest - Place));
        bool toTheLeft = side == TARGET_POS_TYPE.eTPT_LEFT;
        PLAYER_MOTION_TYPE lunge = toTheLeft ? ePMT_DI_RUNCATCHL_MISS_READY : ePMT_DI_RUNCATCHR_MISS_READY;
        // This is how far he would still be from the ball's path if he ran until the lunge had to
        // begin.
        float missing = Vector3.Distance(EndBefore(lunge, out _), nearest);
        // The ball is on the ground if it first lands nearer to the origin than the point where it
        // passes him: landing at 20 and passing at 30 counts. It must also pass before the other
        // fielder is due to have it.
        bool onTheGround = ball.GetFirstImpactPosition().Length() < nearest.Length() && left < UntilCatch(tLine);
        m_tPlayer.LookAt(nearest);
        m_tPlayer.PlayAnimationAI(ePMT_DC_RUN);
        if (onTheGround && missing < BBMath.cfINFCatchTrySligingDist)
        {
            // A small miss gets a lunge, a larger one a slide. Beyond the sliding distance he just
            // runs and stops, as in the branch below.
            PLAYER_MOTION_TYPE motion = missing < BBMath.cfINFCatchTryDist ? lunge
                : toTheLeft ? ePMT_DC_SLIDINGCATCH_L_READY
                : ePMT_DC_SLIDINGCATCH_R_READY;
            // The end is worked out again, since a slide may take another time than the lunge it
            // was measured with.
            Vector3 end = EndBefore(motion, out float seconds);
            Try(eTMSG_DEF_CATCHTRY_GROUND_MOVE, seconds, end, m_tPlayer.CalcMotionMoveStartDist(motion), motion);
        }
        else
        {
            Vector3 end = m_tPlayer.CalcRunnerPosition2TargetByTime(nearest, left);
            // He stops running when the ball passes, or sooner if he reaches the point before it.
            float seconds = MathF.Min(left, m_tPlayer.CalcRunTime(end));
            Try(eTMSG_DEF_CATCHTRY_MOVE, seconds, end, m_tPlayer.CalcMotionMoveEndDist(ePMT_DC_RUNSTOP), ePMT_DC_RUNSTOP);
        }

        Vector3 EndBefore(PLAYER_MOTION_TYPE motion, out float seconds)
        {
            // With 1.2 s left and a motion of 0.5 s he may run for 0.7 s; a motion longer than the
            // time left gives no run.
            seconds = MathF.Max(left - TimeOf(motion), 0);
            return m_tPlayer.CalcRunnerPosition2TargetByTime(nearest, seconds);
        }

        // The target lies beyond the end of the run, in the same direction, by the distance that
        // the motion carries him.
        void Try(TBE_MSG kind, float seconds, Vector3 end, float further, PLAYER_MOTION_TYPE motion) =>
            Send(kind, tLine, seconds).Carry(Way(end, end + further * (nearest - Place).Normalized(), motion));
    }

    private void GetUp(int tLine)
    {
        PLAYER_MOTION_TYPE motion = m_tPlayer.CalcNextMotion();
        // He is moved by the length of the motion before the message is made, so the Place it
        // carries is the one where he will stand.
        m_tPlayer.SetPosition(m_tPlayer.SetAdjustPosition(m_tPlayer.CalcMotionMoveEndDist(motion)));
        Perform(eTMSG_DEF_CATCHTRY_GROUND_MOTION_MOVE_FIN, tLine, motion)
            .Carry(new TBE_TARGET { ePMotion = motion, v3Target = Place });
    }

    /// <summary>Sends an infielder who has missed the ball to cover a base or to relay a throw.</summary>
    private void DefCalcNextAI()
    {
        PROCESS_ROLE role = m_tPlayer.PR_ROLE;
        switch (role)
        {
            // If no base is empty, this case does not apply. The move is sent before his role
            // changes, so it still carries the backup role, and he is entered as the base's player
            // afterwards.
            case ePR_INFIELDER_BACKUP when DefenseTeam.BASE_MANAGER.GetEmptyBase() is var open and not BASE_ROLE.eBR_NONE:
                DefenderSlowMove(eTMSG_DEF_SLOW_MOVE, Now, PlayRules.Of(open));
                DefenseTeam.BASE_MANAGER.INF_BACKUP = null;
                DefenseTeam.BASE_MANAGER.RegistBasePlayer(open, m_tPlayer);
                m_tPlayer.PR_ROLE = ePR_BASE1 + (int)open;
                break;
            case >= ePR_IF_CATCHTRY_BASE_1B and <= ePR_IF_CATCHTRY_BASE_3B when m_tPlayer.IsBasePlayer:
                // The distance from the first role of the range picks the base, so the two sets of
                // roles must keep the same order: ePR_IF_CATCHTRY_BASE_1B becomes ePR_BASE1. The
                // role is set before the run so that the message carries the new one.
                m_tPlayer.PR_ROLE = ePR_BASE1 + (role - ePR_IF_CATCHTRY_BASE_1B);
                DefenderBlendMove(eTMSG_DEF_BLEND_MOVE, Now, Target);
                break;
            // He no longer holds the base, so CheckAndChangeBasemanForTag settles who covers it,
            // and no run is sent here.
            case >= ePR_IF_CATCHTRY_BASE_1B and <= ePR_IF_CATCHTRY_BASE_3B:
                m_tPlayer.CheckAndChangeBasemanForTag(BASE_ROLE.eBR_1BASE + (role - ePR_IF_CATCHTRY_BASE_1B));
                break;
            case >= ePR_IF_CATCHTRY_RELAY_1B and <= ePR_IF_CATCHTRY_RELAY_HOME:
                DefenderSlowMove(eTMSG_DEF_SLOW_MOVE, Now, PLAYER_AI.CalcRelayPlace(role, DefenseTeam));
                break;
        }
    }
}
