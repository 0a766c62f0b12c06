using static Longball.Game.Players.PLAYER_MOTION_TYPE;

namespace Longball.Game.Players;

// The motions in which a fielder throws and receives, and how he starts a throw.
public sealed partial class TBAEPlayer
{
    /// <summary>Whether the fielder relays throws between the outfield and the bases.</summary>
    public bool IsRelayPlayer => PR_ROLE is >= PROCESS_ROLE.ePR_RELAY and <= PROCESS_ROLE.ePR_RELAY_HOME;

    /// <summary>Where throws to this fielder go: to the base that he covers, or else to where he stands.</summary>
    public Vector3 ReceivingPlace => IsBasePlayer ? PlayRules.Of(BaseRole) : GetPosition();

    /// <summary>Whether the fielder steps on his base for a force-out.</summary>
    public bool StepsOnBase => LAST_MOTION is ePMT_DI_FORCEOUT or ePMT_DI_FORCEPLAY_READY or ePMT_DI_FORCEOUT_SLOW;

    /// <summary>Whether the catcher is standing already, after a pitch-out.</summary>
    public bool IsUpForThrow => LAST_MOTION is ePMT_C_PITCHOUT_L_CATCH or ePMT_C_PITCHOUT_R_CATCH or ePMT_C_PITCHOUT_END;

    /// <summary>Playback speed of the motion in which a catcher gets up to throw a runner out.</summary>
    public float CalcStandUpRate()
    {
        const float quickest = 2.5f;
        float slowness = Maths.InverseLerp(
            PlayRules.Of(DEFENSE_RULE.eDR_DEF_ACTIONSPEED_MAX),
            PlayRules.Of(DEFENSE_RULE.eDR_DEF_ACTIONSPEED_MIN),
            GetAIStat(SI_PLAYER_AI_STAT.E_DEF_WAIT_TIME));
        return quickest - Maths.Clamp01(slowness);
    }

    /// <summary>The follow-through of the fielder's last throw.</summary>
    public PLAYER_MOTION_TYPE ThrowFinMotion() => MOTION_CONVERT.GetThrowEnd(LAST_MOTION);

    /// <summary>
    /// As <see cref="ThrowFinMotion"/>, but only for pick-off, soft and long throws. Others get the standard follow-through.
    /// </summary>
    public PLAYER_MOTION_TYPE CalcFinMotion() =>
        MOTION_CONVERT.IsPickOff(LAST_MOTION) || LAST_MOTION is ePMT_DC_THROW_SLOW or ePMT_DO_THROW_NORMAL
            ? ThrowFinMotion()
            : ePMT_DC_THROW_NORMAL_END;

    /// <summary>Whether a follow-through is played on the run and must not be cut short.</summary>
    public static bool ThrowEndReduce(PLAYER_MOTION_TYPE motion) => motion
        is ePMT_DI_RUNCATCH1L_TURNTHROW_END or ePMT_DI_RUNCATCH1R_TURNTHROW_END or ePMT_DI_RUNCATCH1_THROW_END
        or ePMT_DI_RUNCATCH2L_TURNTHROW_END or ePMT_DI_RUNCATCH2R_TURNTHROW_END or ePMT_DI_RUNCATCH2_THROW_END
        or ePMT_DI_RUNCATCH3_THROW_END;

    /// <summary>Turns the fielder so that the throw goes to the target. Some motions include all or part of this turn.</summary>
    public void ThrowMotionLookAt(Vector3 target, PLAYER_MOTION_TYPE motion)
    {
        if (MOTION_CONVERT.IsPickOff(motion)
            || motion is ePMT_DI_RUNCATCH1_THROW or ePMT_DI_RUNCATCH2_THROW or ePMT_DI_RUNCATCH3_THROW)
        {
            return;
        }

        if (IsBackThrow(motion)
            || motion is ePMT_DC_RELAYCATCH_THROW or ePMT_DI_RUNCATCH1R_TURNTHROW or ePMT_DI_RUNCATCH2R_TURNTHROW)
        {
            LookAtBack(target, bSmooth: true);
        }
        else
        {
            LookAtTurn(target, 0.5f * MOTION_CONVERT.GetMotionTime(this, motion), PLAYER_CARD.IS_LEFT_DEFENDER);
        }
    }

    /// <summary>Turns the fielder for the follow-through of a backward throw, or of ePMT_DI_RUNCATCH2R_TURNTHROW.</summary>
    public void ThrowMotionLookAtEnd(Vector3 target, PLAYER_MOTION_TYPE motion)
    {
        if (IsBackThrow(motion))
        {
            LookAt(target);
        }
        else if (motion == ePMT_DI_RUNCATCH2R_TURNTHROW)
        {
            LookAtBack(target);
        }
    }

    /// <summary>Turns a fielder to the plate after he has caught a ball beside him, or a fly that ends the play.</summary>
    public void CatchMotionLookAtEnd(PLAYER_MOTION_TYPE motion)
    {
        if (motion is ePMT_DI_CATCH_NORMALR_END or ePMT_DI_CATCH_NORMALL_END or ePMT_DC_FLYBALLCATCH_CATCH_INNINGCHANGE)
        {
            LookAt(Vector3.Zero);
        }
    }

    /// <summary>The motion in which the fielder takes a throw that comes at this height.</summary>
    public PLAYER_MOTION_TYPE CalcRecvMotion(float height)
    {
        if (!IsBasePlayer)
        {
            bool relays = IsRelayPlayer
                || PR_ROLE is >= PROCESS_ROLE.ePR_IF_CATCHTRY_RELAY_1B and <= PROCESS_ROLE.ePR_IF_CATCHTRY_RELAY_HOME;
            return relays ? ePMT_DC_RELAYCATCH_READY : ePMT_DI_BASECATCH_READY_1;
        }

        bool pivots = BaseRole == BASE_ROLE.eBR_2BASE && PlayInfo.OUT_COUNT <= 1
            && Runners.IsExistRunner(RUNNER_STATE.eRRE_TO_1B) && Runners.IsExistRunner(RUNNER_STATE.eRRE_TO_2B);
        return pivots ? PivotMotion : ReadyMotion(height);
    }

    /// <summary>
    /// As <see cref="CalcRecvMotion(float)"/>, but for this job. At second, the double-play motion if somebody runs to first.
    /// </summary>
    public PLAYER_MOTION_TYPE CalcRecvMotion(float height, PROCESS_ROLE ePRole) => ePRole switch
    {
        PROCESS_ROLE.ePR_RELAY => ePMT_DC_RELAYCATCH_READY,
        PROCESS_ROLE.ePR_BASE2 when Runners.IsExistRunner(RUNNER_STATE.eRRE_TO_1B) => PivotMotion,
        >= PROCESS_ROLE.ePR_BASE1 and <= PROCESS_ROLE.ePR_BASE_HOME => ReadyMotion(height),
        _ => ePMT_DI_BASECATCH_READY_1,
    };

    public PLAYER_MOTION_TYPE CalcThrowMotion2Base(BASE_ROLE role)
    {
        float distance = CalcThrowDist2Base(role, out var target);
        return CalcThrowMotion(role, target, distance);
    }

    /// <summary>
    /// Throws to a base, at once or after a wait, but never so early that the ball is there before the man who covers it. False
    /// when no other fielder covers it.
    /// </summary>
    public bool InitThrow(BASE_ROLE eTRole, float fWaitTime, PLAYER_MOTION_TYPE ePMotion)
    {
        if (ACTIONS is not { } actions || PLAYER_TEAM.BASE_MANAGER.GetBasePlayer(eTRole) is not { } cover || cover == this)
        {
            return false;
        }

        CalcBallReach2Player(eTRole, ePMotion, out float arrival);
        float wait = MathF.Max(fWaitTime, cover.CalcRunTime2MyBase() - arrival);
        if (wait > 0)
        {
            actions.ThrowWaitMessage(cover, ePMotion, wait);
        }
        else
        {
            actions.ThrowStartMessage(cover, ePMotion);
        }

        return true;
    }

    /// <summary>Tosses the ball to the man who covers a base, after the fielder has run towards that base.</summary>
    public void InitThrow2BaseWithToss(BASE_ROLE eBRole)
    {
        NCommand = NOTIFY_COMMAND.eNC_NONE;
        if (PLAYER_TEAM.BASE_MANAGER.GetBasePlayer(eBRole) is { } cover && cover != this)
        {
            ACTIONS?.InitThrow2Infielder(cover, ePMT_NONE, THROW_BALL_SPEED_TYPE.eTBS_NEAR_SPEED);
        }
    }

    /// <summary>The hardest throw for a pick-off or against a steal, else a normal one.</summary>
    public static THROW_BALL_SPEED_TYPE CalcThrowSpeed(PLAYER_MOTION_TYPE motion) =>
        MOTION_CONVERT.IsPickOff(motion) || Runners.IS_ACTIVE_STEALBASE
            ? THROW_BALL_SPEED_TYPE.eTBS_MAX_SPEED
            : THROW_BALL_SPEED_TYPE.eTBS_NORMAL;

    /// <summary>The motion of a throw to a team-mate.</summary>
    public PLAYER_MOTION_TYPE CalcThrowMotion(TBAEPlayer receiver)
    {
        Vector3 target = receiver.ReceivingPlace;
        return CalcThrowMotion(receiver.BaseRole, target, Vector3.Distance(GetPosition(), target));
    }

    /// <summary>
    /// Sends the fielder to cover a base after his throw, if he can beat its baseman there. Not if he threw to that baseman, or
    /// will get the ball back.
    /// </summary>
    public void CoverNearestBase()
    {
        BASE_ROLE place = CalcNearestBase();
        if (PLAYER_TEAM.LAST_RECVPLAYER is { } receiver && receiver != this && receiver.BaseRole != place)
        {
            CheckAndChangeBasemanForTag(place);
        }
    }

    /// <summary>Throws to a team-mate, on or off a base.</summary>
    public void InitThrow2Player(TBAEPlayer receiver) =>
        ACTIONS?.InitThrow2Infielder(receiver, ePMT_NONE, THROW_BALL_SPEED_TYPE.eTBS_NORMAL);

    /// <summary>Tosses the ball to the nearest team-mate other than the catcher.</summary>
    public void SlowThrow2NearPlayer()
    {
        if (PLAYER_TEAM.FindNearPlayer(PLAYER_ROLE) is { } near)
        {
            ACTIONS?.InitThrow2Infielder(near, ePMT_DC_THROW_SLOW, THROW_BALL_SPEED_TYPE.eTBS_NEAR_SPEED);
        }
    }

    private PLAYER_MOTION_TYPE PivotMotion => PLAYER_ROLE switch
    {
        SIPLAYER_ROLE.eSR_SBMAN => ePMT_DI_2B_DOUBLEPLAY_READY,
        SIPLAYER_ROLE.eSR_SSMAN => ePMT_DI_SS_DOUBLEPLAY_READY,
        _ => ePMT_DI_DOUBLEPLAY_READY,
    };

    private static PLAYER_MOTION_TYPE ReadyMotion(float height) => height switch
    {
        > 2 => ePMT_DI_BASECATCH_READY_3,
        > 1.3f => ePMT_DI_BASECATCH_READY_1,
        _ => ePMT_DI_BASECATCH_READY_2,
    };

    private static bool IsBackThrow(PLAYER_MOTION_TYPE motion) => motion
        is ePMT_DC_GROUNDCATCH_BACKTHROW or ePMT_DI_RUNCATCH1L_BACKTHROW or ePMT_DI_RUNCATCH1R_BACKTHROW
        or ePMT_DI_RUNCATCH2L_BACKTHROW or ePMT_DI_RUNCATCH2R_BACKTHROW or ePMT_DI_RUNCATCH3L_BACKTHROW
        or ePMT_DI_RUNCATCH3R_BACKTHROW;
}
