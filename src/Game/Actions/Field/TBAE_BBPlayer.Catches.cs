namespace Longball.Game.Actions;

// How a fielder runs to a batted ball so that his glove is there in time.
public sealed partial class TBAE_BBPlayer
{
    /// <summary>Seconds of the cross-fade when a fielder comes to rest.</summary>
    private const float Settling = 0.2f;

    private const float AtHand = 2.2f;
    private const float KneeHeight = 0.45f;

    /// <summary>The largest share of a catching motion that is skipped because the fielder is already near the target.</summary>
    private const float RunIn = 0.45f;

    /// <summary>Seconds until the ball is due in the glove; negative afterwards.</summary>
    private float UntilCatch => m_PlayerTeam.BallCatchTime - KOV.FIXED_TIME;

    private Vector3 CatchTarget =>
        PLAYER_AI.DefenceMoveStartPos(m_tPlayer, m_PlayerTeam, out var target) ? BBMath.Flat(target) : Place;

    private void DefMoveStartCatchPlayer()
    {
        if (!m_tPlayer.IS_INFIELDER)
        {
            m_tPlayer.SetPlayerLookIK(KOV.BALL_MANAGER.HIT_BALL?.Transform, bHead: true);
        }

        switch (m_PlayerTeam.AICOMMAND)
        {
            case AI_COMMAND.eAC_MID_FLY_CATCH_STAND or AI_COMMAND.eAC_MID_FLY_CATCH_JUMP or AI_COMMAND.eAC_FLY_CATCH_STAND:
                CatchPlayerFlyCatchStand();
                break;
            case AI_COMMAND.eAC_MID_FLY_CATCH_RUN or AI_COMMAND.eAC_FLY_CATCH_RUN:
                CatchPlayerFlyCatchRun();
                break;
            case >= AI_COMMAND.eAC_MID_GROUND_CATCH_STAND and <= AI_COMMAND.eAC_MID_GROUND_CATCH_SLIDING:
                CatchPlayerMidGroundCatchRun();
                break;
            case AI_COMMAND.eAC_GROUND_TRACE:
                CatchPlayerGroundTrace();
                break;
            default:
                DefenderMove(CatchTarget);
                break;
        }
    }

    /// <summary>Runs to where the fly is caught, and waits for it.</summary>
    private void CatchPlayerFlyCatchStand()
    {
        var target = CatchTarget;
        var motion = m_tPlayer.CalcStandingCatchReadyMotion();
        float latest = WaitBefore(motion, UntilCatch);
        if (!BuildOTFSplineMove(target, 0, motion, latest, waits: true))
        {
            RunIntoMotion(target, motion, MathF.Min(m_tPlayer.CalcRunTime(target), latest));
        }
    }

    private void CatchPlayerFlyCatchRun()
    {
        var target = CatchTarget;
        RunToCatch(target, m_tPlayer.DEFCalcGroundRunCatchReadyMotion(target, m_PlayerTeam.BALL_CATCH_Y), curved: true);
    }

    private void CatchPlayerMidGroundCatchRun()
    {
        var target = CatchTarget;
        if (m_PlayerTeam.IsBallLost)
        {
            Follow(target);
        }
        else if (m_tPlayer.IS_INFIELDER && Vector3.Distance(Place, target) <= AtHand)
        {
            TakeAtHand(target);
        }
        else
        {
            var motion = m_tPlayer.DEFCalcGroundRunCatchReadyMotion(target, m_PlayerTeam.BALL_CATCH_Y);
            RunToCatch(target, motion, curved: !m_tPlayer.IS_INFIELDER);
        }
    }

    /// <summary>Waits for a ball that comes almost straight to the fielder, instead of running to it.</summary>
    private void TakeAtHand(Vector3 target)
    {
        var drive = m_PlayerTeam.BALL_CATCH_Y > KneeHeight
            ? m_tPlayer.CalcLineDriveCatchReadyMotion(target)
            : PLAYER_MOTION_TYPE.ePMT_NONE;
        bool grounder = drive == PLAYER_MOTION_TYPE.ePMT_NONE;
        var motion = grounder ? m_tPlayer.DEFCalcGroundRunCatchReadyMotion(target, 0) : drive;
        WaitToReach(
            grounder ? TBA_STATUS.eTBA_DEF_CATCH_WAIT : TBA_STATUS.eTBA_DEF_LINEDRIVE_CATCH_WAIT,
            new(Place, Place, target, m_tPlayer.PR_ROLE, motion, m_PlayerTeam.AICOMMAND));
    }

    /// <summary>Runs after a ball that nobody cuts off.</summary>
    private void CatchPlayerGroundTrace()
    {
        const PLAYER_MOTION_TYPE motion = PLAYER_MOTION_TYPE.ePMT_DC_GROUNDCATCH_READY;
        var target = CatchTarget;
        bool waits = m_PlayerTeam.BallCatchTime - m_PlayerTeam.PLAYER_REACHTIME > 0.3f;
        if (m_PlayerTeam.IsBallLost || waits)
        {
            Follow(target);
        }
        else
        {
            RunIntoMotion(target, motion, m_tPlayer.CalcRunTime(m_tPlayer.CalcMotionMovePosition(target, motion, out _)));
        }
    }

    /// <summary>Runs to a point, and arrives at the planned time.</summary>
    private void Follow(Vector3 target) =>
        RunTo(target, TBA_STATUS.eTBA_DEF_MOVE, MathF.Max(m_PlayerTeam.PLAYER_REACHTIME - KOV.FIXED_TIME, 0));

    /// <summary>Runs to where the catching motion starts. Curved runs are only used if there is time for them.</summary>
    private void RunToCatch(Vector3 target, PLAYER_MOTION_TYPE motion, bool curved)
    {
        float seconds = WaitBefore(motion, UntilCatch);
        if (!curved || !BuildOTFSplineMove(target, m_tPlayer.CalcMotionMoveStartDist(motion), motion, seconds))
        {
            RunIntoMotion(target, motion, seconds);
        }
    }

    /// <summary>Runs straight towards the catch for this many seconds. The catching motion starts where the run ends.</summary>
    private void RunIntoMotion(Vector3 target, PLAYER_MOTION_TYPE motion, float seconds)
    {
        var goal = m_tPlayer.CalcMotionMovePosition(target, motion, out float start);
        var end = Vector3.Distance(Place, target) > start ? CalcReachable(goal, seconds) : Place;
        PushStatus(TBA_STATUS.eTBA_DEF_CATCH_MOTION_MOVE, seconds)
            .Carry(new TBE_MOTION_MOVE(Place, end, target, m_tPlayer.PR_ROLE, motion, m_PlayerTeam.AICOMMAND));
        m_tPlayer.LookAt(target);
        if (Vector3.Distance(Place, end) > Noticeable)
        {
            m_tPlayer.PlayAnimation(PLAYER_MOTION_TYPE.ePMT_DC_RUN);
        }
    }

    /// <summary>Runs in a curve to where the catching motion starts. False if there is no time or no room for that.</summary>
    private bool BuildOTFSplineMove(Vector3 target, float stopShort, PLAYER_MOTION_TYPE motion, float seconds, bool waits = false)
    {
        var (bend, left) = m_tPlayer.CalcBend(target);
        var way = B4Spline.Bowed(Place, target, 0, bend, left, stopShort);
        float needed = m_tPlayer.CalcRunTime(way.GetLength());
        if (needed > seconds || stopShort > Vector3.Distance(Place, target))
        {
            return false;
        }

        m_tPlayer.B4SPLINE = way;
        if (Recorder is not null)
        {
            Record(TBA_STATUS.eTBA_BUILD_MOVE_SPLINE).Carry(new TBE_ROUND_MOVE(Place, way.P3, 0, bend, left));
        }

        PushStatus(TBA_STATUS.eTBA_DEF_OTF_CATCH_MOTION_MOVE, waits ? needed : seconds)
            .Carry(new TBE_MOTION_MOVE(Place, way.P3, target, m_tPlayer.PR_ROLE, motion, m_PlayerTeam.AICOMMAND));
        m_tPlayer.LookAt(target);
        m_tPlayer.PlayAnimation(PLAYER_MOTION_TYPE.ePMT_DC_RUN);
        return true;
    }

    /// <summary>Makes an infielder try to cut the ball off, although a team-mate has the better chance.</summary>
    private void CalcCatchTry()
    {
        var ball = KOV.BALL_MANAGER.HIT_BALL!;
        BBMath.GetNearestPosition(ball.BBall, Place, out var nearest, out float time);
        if (m_PlayerTeam.BallResult == BALL_RESULT.eBR_FOUL_RESULT && PLAYER_AI.CalcFenceInterSection(Place, nearest))
        {
            // Stop in front of the stands.
            var stop = PLAYER_AI.CalcFenceAdjustPositionDistance(Place, nearest, -4);
            RunTo(stop, TBA_STATUS.eTBA_DEF_CATCHTRY_MOVE, m_tPlayer.CalcRunTime(stop));
            return;
        }

        const float worthwhile = 8;
        bool bounces = ball.GetFirstImpactPosition().Length() < nearest.Length();
        float left = MathF.Max(time - ball.BActionTime, 0);
        bool passesHim = left < UntilCatch;
        if (!bounces)
        {
            RunUntilItPasses();
            return;
        }

        TARGET_POS_TYPE side = m_tPlayer.MotionSide(BBMath.CalcRelativePositionLR(m_tPlayer.GetForward(), nearest - Place));
        bool toTheLeft = side == TARGET_POS_TYPE.eTPT_LEFT;
        var lunge = toTheLeft ? PLAYER_MOTION_TYPE.ePMT_DI_RUNCATCHL_MISS_READY : PLAYER_MOTION_TYPE.ePMT_DI_RUNCATCHR_MISS_READY;
        float missing = Vector3.Distance(CalcReachable(nearest, WaitBefore(lunge, left)), nearest);
        if (passesHim && missing < BBMath.cfINFCatchTryDist)
        {
            Lunge(TBA_STATUS.eTBA_DEF_CATCHTRY_GROUND_MOVE, lunge);
        }
        else if (passesHim && missing < BBMath.cfINFCatchTrySligingDist)
        {
            Lunge(
                TBA_STATUS.eTBA_DEF_CATCHTRY_SLIDING_MOVE,
                toTheLeft ? PLAYER_MOTION_TYPE.ePMT_DC_SLIDINGCATCH_L_READY : PLAYER_MOTION_TYPE.ePMT_DC_SLIDINGCATCH_R_READY);
        }
        else if (missing < worthwhile && UntilCatch > m_tPlayer.CalcRunTime(nearest))
        {
            Ease(TBA_STATUS.eTBA_DEF_CATCHTRY_MOVE_WAIT, nearest, m_tPlayer.CalcRunTime(nearest), rest: 0.3f);
        }
        else
        {
            RunUntilItPasses();
        }

        void RunUntilItPasses()
        {
            // A team-mate catches the ball: stop beside him.
            const float beside = 1.2f;
            var end = CalcReachable(nearest, left);
            var catchPlace = BBMath.Flat(m_PlayerTeam.CatchPosition);
            bool meets = Vector3.Distance(end, catchPlace) < beside;
            RunTo(
                meets ? BBMath.CalcTVectorAdjustDistance(catchPlace, Place, beside) : end,
                TBA_STATUS.eTBA_DEF_CATCHTRY_MOVE, left);
        }

        void Lunge(TBA_STATUS action, PLAYER_MOTION_TYPE motion)
        {
            float seconds = WaitBefore(motion, left);
            var end = CalcReachable(nearest, seconds);
            var target = end + m_tPlayer.CalcMotionMoveStartDist(motion) * (nearest - Place).Normalized();
            PushStatus(action, seconds).Carry(
                new TBE_MOTION_MOVE { v3Start = Place, v3End = end, v3Target = target, ePMotion = motion });
            m_tPlayer.LookAt(nearest);
            if (seconds > Noticeable)
            {
                m_tPlayer.PlayAnimation(PLAYER_MOTION_TYPE.ePMT_DC_RUN);
            }
        }
    }

    /// <summary>The point that the fielder reaches in these seconds on his way to a target.</summary>
    private Vector3 CalcReachable(Vector3 target, float seconds) =>
        Vector3.Lerp(Place, target, Maths.Clamp01(seconds / m_tPlayer.CalcRunTime(target)));

    /// <summary>The share of a catching motion that is skipped because the fielder is near enough already.</summary>
    private float CalcSkipped(PLAYER_MOTION_TYPE motion, Vector3 target)
    {
        float start = m_tPlayer.CalcMotionMoveStartDist(motion);
        float end = m_tPlayer.CalcMotionMoveEndDist(motion);
        return start > end ? RunIn * Maths.Clamp01((start - Vector3.Distance(Place, target)) / (start - end)) : 0;
    }

    /// <summary>Waits until it is time to reach for the ball.</summary>
    private void WaitToReach(TBA_STATUS action, TBE_MOTION_MOVE way)
    {
        float needed = (1 - CalcSkipped(way.ePMotion, way.v3Target)) * TimeOf(way.ePMotion);
        PushStatus(action, MathF.Max(UntilCatch - needed, 0)).Carry(way);
    }

    /// <summary>
    /// Plays the last motion before the catch. It begins where the fielder is, however near, and ends at the target.
    /// </summary>
    private void Reach(TBA_STATUS action, TBE_MOTION_MOVE way, float seconds)
    {
        float length = TimeOf(way.ePMotion);
        float skipped = MathF.Max(CalcSkipped(way.ePMotion, way.v3Target), length > 0 ? 1 - seconds / length : 0);
        m_tPlayer.CatchReadyMotionLookAt(way.v3Target, way.ePMotion);
        float start = m_tPlayer.CalcMotionMoveStartDist(way.ePMotion);
        float end = m_tPlayer.CalcMotionMoveEndDist(way.ePMotion);
        way.v3Start = m_tPlayer.SetAdjustPosition(start > end ? float.Lerp(start, end, Maths.Clamp01(skipped / RunIn)) : 0);
        way.v3End = way.v3Target;
        m_tPlayer.SetPosition(way.v3Start);
        m_tPlayer.POBJECT?.SetIKCatchPos(new(0, m_PlayerTeam.BALL_CATCH_Y));
        m_tPlayer.PlayAnimationForce(way.ePMotion, skipped);
        PushStatus(action, seconds).Carry(way);
    }
}
