/*
 * Chooses what a player does first once a ball is in play. BuildAction reads PSTATUS, which must
 * be set before the call, and leaves all that is not a fielder's or pitcher's case to
 * BuildRunnerAction. The fielding methods start a motion and push a status with a duration, and
 * the end of that status leads to the next action. The methods for fouls and throws look at the
 * current status or the last motion first, so that they change only players in a fitting state.
 */
namespace Longball.Game.Actions;

// The first action of every player when a ball is hit, and how he reacts to a throw or a foul.
public sealed partial class TBAE_BBPlayer
{
    /// <summary>Starts the action that the play has planned for this player.</summary>
    public void BuildAction()
    {
        switch (m_tPlayer.PSTATUS)
        {
            case PLAYER_STATUS.ePS_CALC_DEF_MOVE_WAIT:
                DEFWaitForReaction();
                break;
            case PLAYER_STATUS.ePS_PITCHER_DODGE_CALC:
                DEFPithcerDodgeCalc();
                break;
            // A pitcher with nothing planned only fades into his waiting pose. No status is
            // pushed, so he stays free for other actions.
            case PLAYER_STATUS.ePS_NONE when m_tPlayer.PLAYER_ROLE == SIPLAYER_ROLE.eSR_PITCHER:
                m_tPlayer.CrossFade(PLAYER_MOTION_TYPE.ePMT_P_DEFENSE_WAIT, 0.1f);
                break;
            default:
                BuildRunnerAction();
                break;
        }
    }

    /// <summary>Waits for the fielder's reaction time, in which he sees where the ball goes.</summary>
    public void DEFWaitForReaction()
    {
        if (m_tPlayer.PLAYER_ROLE == SIPLAYER_ROLE.eSR_CATCHER)
        {
            m_tPlayer.PlayAnimation(PLAYER_MOTION_TYPE.ePMT_C_STAND);
        }

        if (m_tPlayer.LAST_MOTION == PLAYER_MOTION_TYPE.ePMT_DC_RUN)
        {
            // A fielder still in his running motion is stopped and faces the origin of the field,
            // the point from which the dodge check also measures its distances.
            m_tPlayer.LookAt(Vector3.Zero);
            m_tPlayer.PlayAnimation(PLAYER_MOTION_TYPE.ePMT_DI_DEFENSE_READY);
        }

        PushStatus(TBA_STATUS.eTBA_DEF_MOVE_WAIT, m_tPlayer.CalcDEFWaitTime(), TBA_STATUS_APPLY_TYPE.eTSAT_REPLACE);
    }

    /// <summary>Makes the pitcher dodge when the ball comes back at him.</summary>
    public void DEFPithcerDodgeCalc()
    {
        const float tooNear = 2;
        const float overhead = 2.5f;
        float distance = Place.Length();
        // Distances are from the origin. A ball that is already as far out as the pitcher has gone
        // by, so he need not dodge.
        if (KOV.BALL_MANAGER.HIT_BALL is { } ball && ball.GetPosition().Length() < distance)
        {
            var passing = BBMath.GetFirstNearestPosition(ball.BBall, Place, out float time);
            float height = ball.BBall.GetPositionFromDistance(distance).Y;
            // The nearest point must lie ahead in time, less than 2 from him, and the ball no
            // higher than 2.5 at his distance. A ball passing 1.5 away at height 1.8 makes him
            // dodge; at height 3 it goes over him.
            if (time > 0 && Vector3.Distance(passing, Place) < tooNear && height <= overhead)
            {
                PitcherDodge(ball.BBall.GetReachTime(distance), height);
                return;
            }
        }

        // Without a dodge the pitcher reacts like any other fielder.
        DEFWaitForReaction();
    }

    public void PitcherDodge(float fTime, float fY)
    {
        // A height of exactly 1 still counts as low.
        var motion = fY > 1 ? PLAYER_MOTION_TYPE.ePMT_P_DODGE_HIGHBALL : PLAYER_MOTION_TYPE.ePMT_P_DODGE_LOWBALL;
        // If the ball arrives before the motion could finish, there is no time to spare and the
        // dodge starts now. Otherwise he waits first, and the status carries the chosen motion,
        // because the height it depends on is not kept.
        if (fTime < TimeOf(motion))
        {
            PerformAtOnce(TBA_STATUS.eTBA_PIT_DODGE, motion);
        }
        else
        {
            PushStatus(TBA_STATUS.eTBA_PIT_DODGE_WAIT, WaitBefore(motion, fTime)).Carry(new TBE_TARGET { ePMotion = motion });
        }
    }

    /// <summary>Makes the catcher get up, and then go to his post.</summary>
    public void CatcherStand() => Perform(TBA_STATUS.eTBA_CAT_STAND, PLAYER_MOTION_TYPE.ePMT_C_STAND);

    /// <summary>Stops the fielder's run, or his wait before it, after a foul.</summary>
    public void ExecuteFoulballAction()
    {
        // Between two actions the first one in the queue counts, so a fielder whose wait or run is
        // pushed but not yet begun is stopped too. Statuses not listed below go on unchanged.
        var status = CURR_STATUS == TBA_STATUS.eTBA_NONE && m_TBAStatusList.TryPeek(out var first)
            ? first.m_eStatus
            : CURR_STATUS;
        switch (status)
        {
            case TBA_STATUS.eTBA_DEF_MOVE_WAIT:
                PlayerMotionStatus(PLAYER_MOTION_TYPE.ePMT_DI_DEFENSE_END, bForce: true);
                break;
            case TBA_STATUS.eTBA_DEF_CATCH_LASTMOTION:
                PlayerMotionStatus(PLAYER_MOTION_TYPE.ePMT_DC_WAIT_00, bForce: true);
                break;
            case TBA_STATUS.eTBA_DEF_MOVE or TBA_STATUS.eTBA_DEF_CATCH_MOTION_MOVE or TBA_STATUS.eTBA_DEF_OTF_CATCH_MOTION_MOVE
                or TBA_STATUS.eTBA_DEF_BLEND_RUN or TBA_STATUS.eTBA_DEF_BLEND_SPLINE_RUN:
                DEFMoveStop();
                break;
        }
    }

    /// <summary>Turns an idle fielder towards the receiver of a throw.</summary>
    public void DefenderTHrowBallEvent(TBAEPlayer tRecvPlayer)
    {
        // Only these standing and turning motions may be interrupted. A fielder who is running or
        // catching keeps his direction.
        if (m_tPlayer.LAST_MOTION is PLAYER_MOTION_TYPE.ePMT_DC_WAIT_00 or PLAYER_MOTION_TYPE.ePMT_DC_WAIT_01
            or PLAYER_MOTION_TYPE.ePMT_DC_WAIT_00_C or PLAYER_MOTION_TYPE.ePMT_DC_WAIT_01_C
            or PLAYER_MOTION_TYPE.ePMT_DC_TURN_L or PLAYER_MOTION_TYPE.ePMT_DC_TURN_R
            or PLAYER_MOTION_TYPE.ePMT_DI_DEFENSE_END or PLAYER_MOTION_TYPE.ePMT_DO_DEFENSE_END)
        {
            m_tPlayer.LookPlayer(tRecvPlayer);
        }
    }

    /// <summary>Jogs if the way is longer than <c>fDist</c>, and walks otherwise.</summary>
    public void DefenderRunnerSlowRun(Vector3 v3TargetPos, float fDist)
    {
        // A way of exactly this length is walked: with a limit of 5, he jogs 6 but walks 5.
        if (Vector3.Distance(Place, v3TargetPos) > fDist)
        {
            DefenderSlowRun(v3TargetPos);
        }
        else
        {
            DefenderWalk(v3TargetPos);
        }
    }

    public void DefenderSlowRun(Vector3 v3TargetPos) => Stroll(
        TBA_STATUS.eTBA_SLOW_RUN, v3TargetPos, TBAEPlayer.CalcSlowRunTime(Vector3.Distance(Place, v3TargetPos)),
        PLAYER_MOTION_TYPE.ePMT_DC_RUN_SLOW);

    public void DefenderWalk(Vector3 v3TargetPos) => Stroll(
        TBA_STATUS.eTBA_WALK, v3TargetPos, TBAEPlayer.CalcWalkTime(Vector3.Distance(Place, v3TargetPos)),
        BBMath.CalcRandomPer100(50) ? PLAYER_MOTION_TYPE.ePMT_DC_WALK_1 : PLAYER_MOTION_TYPE.ePMT_DC_WALK_2);

    /// <summary>
    /// The duration must come from the distance between Place and the target, as both callers work
    /// it out, or the speed will not suit the motion.
    /// </summary>
    private void Stroll(TBA_STATUS action, Vector3 target, float seconds, PLAYER_MOTION_TYPE motion)
    {
        PushStatus(action, seconds).Carry(new TBE_MOVE(Place, target, m_tPlayer.PR_ROLE));
        m_tPlayer.LookAt(target);
        m_tPlayer.PlayAnimationForceRandom(motion);
    }
}
