namespace Longball.Game.Actions;

// How a fielder runs to a batted ball so that his glove is there when it is.
public sealed partial class TBAE_BBPlayer
{
    /// <summary>Cross-fades between standing motions, in seconds.</summary>
    private const float Settling = 0.2f;

    private const float AtHand = 2.2f;

    /// <summary>Seconds until the ball is in the glove; less than 0 when it should be already.</summary>
    private float UntilCatch => m_PlayerTeam.BallCatchTime - KOV.FIXED_TIME;

    /// <summary>The ball leaves the field, and he only follows it.</summary>
    private bool IsBallLost => m_PlayerTeam.DR_RESULT is DTEAM_RESULT.eDR_HOME_RUN or DTEAM_RESULT.eDR_2BASE;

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
            case AI_COMMAND.eAC_MID_GROUND_CATCH_RUN or AI_COMMAND.eAC_MID_GROUND_CATCH_SLIDING:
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

    /// <summary>Gets under the ball and waits for it.</summary>
    private void CatchPlayerFlyCatchStand()
    {
        var motion = m_PlayerTeam.AICOMMAND == AI_COMMAND.eAC_MID_FLY_CATCH_JUMP
            ? PLAYER_MOTION_TYPE.ePMT_DC_JUMPCATCH_READY
            : PLAYER_MOTION_TYPE.ePMT_DC_FLYBALLCATCH_READY;
        var target = CatchTarget;
        var behind = target + m_tPlayer.CalcMotionMoveStartDist(motion) * target.Normalized();
        BuildOTFSplineMove(behind, 0, motion, MathF.Max(m_PlayerTeam.PLAYER_REACHTIME - KOV.FIXED_TIME, 0));
        m_tPlayer.LookAt(target);
        m_tPlayer.PlayAnimation(PLAYER_MOTION_TYPE.ePMT_DC_RUN);
    }

    /// <summary>Takes the ball on the run.</summary>
    private void CatchPlayerFlyCatchRun()
    {
        var target = CatchTarget;
        var motion = m_tPlayer.DEFCalcGroundRunCatchReadyMotion(target, m_PlayerTeam.BALL_CATCH_Y);
        float start = m_tPlayer.CalcMotionMoveStartDist(motion);
        if (start < Vector3.Distance(Place, target))
        {
            BuildOTFSplineMove(target, start, motion, WaitBefore(motion, UntilCatch));
            RunAfter(target);
        }
        else
        {
            RunIntoMotion(target, motion, WaitBefore(motion, UntilCatch));
        }
    }

    private void CatchPlayerMidGroundCatchRun()
    {
        var target = CatchTarget;
        if (IsBallLost)
        {
            Follow(target);
            return;
        }

        if (m_tPlayer.IS_INFIELDER && Vector3.Distance(Place, target) <= AtHand)
        {
            TakeAtHand(target);
            return;
        }

        var motion = m_tPlayer.DEFCalcGroundRunCatchReadyMotion(target, m_PlayerTeam.BALL_CATCH_Y);
        if (m_tPlayer.IS_INFIELDER)
        {
            RunIntoMotion(target, motion, WaitBefore(motion, UntilCatch));
        }
        else
        {
            BuildOTFSplineMove(target, m_tPlayer.CalcMotionMoveStartDist(motion), motion, WaitBefore(motion, UntilCatch));
            RunAfter(target);
        }
    }

    /// <summary>The ball comes almost to him: he only has to get down to it.</summary>
    private void TakeAtHand(Vector3 target)
    {
        if (m_tPlayer.PLAYER_ROLE == SIPLAYER_ROLE.eSR_PITCHER)
        {
            const PLAYER_MOTION_TYPE ready = PLAYER_MOTION_TYPE.ePMT_DI_CATCH_NORMAL_READY;
            PushStatus(TBA_STATUS.eTBA_DEF_CATCH_WAIT, WaitBefore(ready, UntilCatch)).Carry(new TBE_MOTION_MOVE
            {
                v3Start = Place, v3End = Place, v3Target = Place, ePMotion = ready,
                eAICommand = AI_COMMAND.eAC_MID_GROUND_CATCH_STAND,
            });
            return;
        }

        var motion = m_tPlayer.CalcLineDriveCatchReadyMotion(target);
        if (UntilCatch > TimeOf(motion))
        {
            PushStatus(TBA_STATUS.eTBA_DEF_LINEDRIVE_CATCH_WAIT, WaitBefore(motion, UntilCatch))
                .Carry(new TBE_TARGET { ePMotion = motion });
        }
        else
        {
            PushStatus(TBA_STATUS.eTBA_DEF_CATCH_START_MOTION);
            m_tPlayer.PlayAnimation(motion);
        }
    }

    /// <summary>Goes after a ball that nobody cuts off.</summary>
    private void CatchPlayerGroundTrace()
    {
        const PLAYER_MOTION_TYPE motion = PLAYER_MOTION_TYPE.ePMT_DC_GROUNDCATCH_READY;
        var target = CatchTarget;
        bool waits = m_PlayerTeam.BallCatchTime - m_PlayerTeam.PLAYER_REACHTIME > 0.3f;
        if (IsBallLost || waits)
        {
            Follow(target);
        }
        else
        {
            RunIntoMotion(target, motion, m_tPlayer.CalcRunTime(m_tPlayer.CalcMotionMovePosition(target, motion, out _)));
        }
    }

    /// <summary>Is there when he said he would be.</summary>
    private void Follow(Vector3 target) =>
        RunTo(target, TBA_STATUS.eTBA_DEF_MOVE, MathF.Max(m_PlayerTeam.PLAYER_REACHTIME - KOV.FIXED_TIME, 0));

    /// <summary>A straight run to where the motion picks him up.</summary>
    private void RunIntoMotion(Vector3 target, PLAYER_MOTION_TYPE motion, float seconds)
    {
        var end = m_tPlayer.CalcMotionMovePosition(target, motion, out _);
        PushStatus(TBA_STATUS.eTBA_DEF_CATCH_MOTION_MOVE, seconds)
            .Carry(new TBE_MOTION_MOVE(Place, end, target, m_tPlayer.PR_ROLE, motion, m_PlayerTeam.AICOMMAND));
        RunAfter(target);
    }

    /// <summary>The same on a curve, which he follows to a point short of its end.</summary>
    private void BuildOTFSplineMove(Vector3 target, float stopShort, PLAYER_MOTION_TYPE motion, float seconds)
    {
        var (bend, left) = CalcBend(target);
        var way = B4Spline.Bowed(Place, target, 0, bend, left, stopShort);
        m_tPlayer.B4SPLINE = way;
        PushStatus(TBA_STATUS.eTBA_DEF_OTF_CATCH_MOTION_MOVE, seconds)
            .Carry(new TBE_MOTION_MOVE(Place, way.P3, target, m_tPlayer.PR_ROLE, motion, m_PlayerTeam.AICOMMAND));
    }

    private void RunAfter(Vector3 target)
    {
        m_tPlayer.LookAt(target);
        if (Vector3.Distance(Place, target) > 1)
        {
            m_tPlayer.PlayAnimation(PLAYER_MOTION_TYPE.ePMT_DC_RUN);
        }
    }

    /// <summary>An infielder tries to cut the ball off although another one has the better chance.</summary>
    private void CalcCatchTry()
    {
        var ball = KOV.BALL_MANAGER.HIT_BALL!;
        BBMath.GetNearestPosition(ball.BBall, Place, out var nearest, out float time);
        if (m_PlayerTeam.BallResult == BALL_RESULT.eBR_FOUL_RESULT && PLAYER_AI.CalcFenceInterSection(Place, nearest))
        {
            // He gives up in front of the stands.
            var stop = PLAYER_AI.CalcFenceAdjustPositionDistance(Place, nearest, -4);
            RunTo(stop, TBA_STATUS.eTBA_DEF_CATCHTRY_MOVE, m_tPlayer.CalcRunTime(stop));
            return;
        }

        bool bounces = ball.GetFirstImpactPosition().Length() < nearest.Length();
        float left = MathF.Max(time - ball.BActionTime, 0);
        bool passesHim = left < UntilCatch;
        if (!bounces)
        {
            RunTo(CalcReachable(nearest, left), TBA_STATUS.eTBA_DEF_CATCHTRY_MOVE, left);
            return;
        }

        bool toTheLeft = BBMath.CalcRelativePositionLR(m_tPlayer.GetForward(), nearest - Place) == TARGET_POS_TYPE.eTPT_LEFT;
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
        else if (UntilCatch > m_tPlayer.CalcRunTime(nearest))
        {
            Ease(TBA_STATUS.eTBA_DEF_CATCHTRY_MOVE_WAIT, nearest, m_tPlayer.CalcRunTime(nearest), rest: 0.3f);
        }
        else
        {
            RunTo(nearest, TBA_STATUS.eTBA_DEF_CATCHTRY_MOVE, m_tPlayer.CalcRunTime(nearest));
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

    /// <summary>How far towards a point he gets in that time.</summary>
    private Vector3 CalcReachable(Vector3 target, float seconds) =>
        Vector3.Lerp(Place, target, Maths.Clamp01(seconds / m_tPlayer.CalcRunTime(target)));
}
