namespace Longball.Game.Players;

// How a fielder throws after a catch, and how long the ball takes from there.
public sealed partial class TBAEPlayer
{
    private const float LongThrow = 38;

    private float ThrowPower =>
        GetAIStat(IS_INFIELDER ? SI_PLAYER_AI_STAT.E_IF_THROW_POWER : SI_PLAYER_AI_STAT.E_OF_THROW_POWER);

    private float SteepestThrow => PlayRules.Of(
        IS_INFIELDER ? DEFENSE_RULE.eDR_DEF_INF_THROW_ANGLE_LIMIT : DEFENSE_RULE.eDR_DEF_OTF_THROW_ANGLE_LIMIT);

    /// <summary>Seconds until the fielder reaches the base that he covers; 0 if he covers none.</summary>
    public float CalcRunTime2MyBase() => IsBasePlayer
        ? ACTIONS?.CalcTimeToMove(Vector3.Distance(GetPosition(), PlayRules.Of(BaseRole))) ?? 0
        : 0;

    /// <summary>The throwing motion that fits the fielder's last motion and the target.</summary>
    public PLAYER_MOTION_TYPE CalcThrowMotion(BASE_ROLE toBase, Vector3 target, float distance)
    {
        bool near = distance < BBMath.cfINFTossDist;
        var side = BBMath.CalcRelativePositionMaxFBMinLR(GetForward(), target - GetPosition());
        bool back = side == TARGET_POS_TYPE.eTPT_BACKWARD;
        bool ahead = side == TARGET_POS_TYPE.eTPT_FORWARD;
        bool acrossToFirst = toBase == BASE_ROLE.eBR_1BASE && !PLAYER_CARD.IS_LEFT_DEFENDER
            && PLAYER_ROLE is SIPLAYER_ROLE.eSR_TBMAN or SIPLAYER_ROLE.eSR_SSMAN;
        switch (LAST_MOTION)
        {
            case PLAYER_MOTION_TYPE.ePMT_DC_GROUNDCATCH_READY when !IS_INFIELDER && GetForward().Z > 0:
                return PLAYER_MOTION_TYPE.ePMT_DC_GROUNDCATCH_BACKTHROW;
            case PLAYER_MOTION_TYPE.ePMT_DC_SLIDINGCATCH_END or PLAYER_MOTION_TYPE.ePMT_DC_RELAYCATCH:
                return PLAYER_MOTION_TYPE.ePMT_DC_RELAYCATCH_THROW;
            case PLAYER_MOTION_TYPE.ePMT_DI_DOUBLEPLAY_END:
                return PLAYER_MOTION_TYPE.ePMT_DI_DOUBLEPLAY_THROW;
            case PLAYER_MOTION_TYPE.ePMT_DI_2B_DOUBLEPLAY_CATCH:
                return PLAYER_MOTION_TYPE.ePMT_DI_2B_DOUBLEPLAY_THROW;
            case PLAYER_MOTION_TYPE.ePMT_DI_SS_DOUBLEPLAY_CATCH:
                return PLAYER_MOTION_TYPE.ePMT_DI_SS_DOUBLEPLAY_THROW;
            case PLAYER_MOTION_TYPE.ePMT_DO_RUNCATCH1L_END or PLAYER_MOTION_TYPE.ePMT_DO_RUNCATCH1R_END
                or PLAYER_MOTION_TYPE.ePMT_DO_RUNCATCH1_END or PLAYER_MOTION_TYPE.ePMT_DO_RUNCATCH2_END
                or PLAYER_MOTION_TYPE.ePMT_DO_RUNCATCH3_END or PLAYER_MOTION_TYPE.ePMT_DO_RUNCATCH4_END
                or PLAYER_MOTION_TYPE.ePMT_DO_RUNCATCH2L_END or PLAYER_MOTION_TYPE.ePMT_DO_RUNCATCH2R_END
                or PLAYER_MOTION_TYPE.ePMT_DO_RUNCATCH3L_END or PLAYER_MOTION_TYPE.ePMT_DO_RUNCATCH3R_END:
                // In PLAYER_MOTION_TYPE, the throw after each of these catches comes two members later.
                return LAST_MOTION + 2;
        }

        if (near)
        {
            return PLAYER_MOTION_TYPE.ePMT_DI_THROW_TOSS;
        }

        return LAST_MOTION switch
        {
            PLAYER_MOTION_TYPE.ePMT_DI_RUNCATCH1L_END or PLAYER_MOTION_TYPE.ePMT_DI_RUNCATCH2L_END when back =>
                PLAYER_MOTION_TYPE.ePMT_DI_RUNCATCH1L_BACKTHROW,
            PLAYER_MOTION_TYPE.ePMT_DI_RUNCATCH1L_END => PLAYER_MOTION_TYPE.ePMT_DI_RUNCATCH1L_THROW,
            PLAYER_MOTION_TYPE.ePMT_DI_RUNCATCH2L_END => PLAYER_MOTION_TYPE.ePMT_DI_RUNCATCH2L_THROW,
            PLAYER_MOTION_TYPE.ePMT_DI_RUNCATCH3L_END => back
                ? PLAYER_MOTION_TYPE.ePMT_DI_RUNCATCH3L_BACKTHROW
                : PLAYER_MOTION_TYPE.ePMT_DI_RUNCATCH3L_THROW,
            PLAYER_MOTION_TYPE.ePMT_DI_RUNCATCH1R_END => ahead
                ? PLAYER_MOTION_TYPE.ePMT_DI_RUNCATCH1R_THROW
                : PLAYER_MOTION_TYPE.ePMT_DI_RUNCATCH1R_BACKTHROW,
            PLAYER_MOTION_TYPE.ePMT_DI_RUNCATCH2R_END => ahead
                ? PLAYER_MOTION_TYPE.ePMT_DI_RUNCATCH2R_THROW
                : PLAYER_MOTION_TYPE.ePMT_DI_RUNCATCH2R_BACKTHROW,
            PLAYER_MOTION_TYPE.ePMT_DI_RUNCATCH3R_END => ahead
                ? PLAYER_MOTION_TYPE.ePMT_DI_RUNCATCH3R_THROW
                : PLAYER_MOTION_TYPE.ePMT_DI_RUNCATCH3R_BACKTHROW,
            PLAYER_MOTION_TYPE.ePMT_DI_RUNCATCH1_END => Straight(
                PLAYER_MOTION_TYPE.ePMT_DI_RUNCATCH1R_BACKTHROW,
                PLAYER_MOTION_TYPE.ePMT_DI_RUNCATCH1_THROW, PLAYER_MOTION_TYPE.ePMT_DI_RUNCATCH1R_THROW),
            PLAYER_MOTION_TYPE.ePMT_DI_RUNCATCH2_END => Straight(
                PLAYER_MOTION_TYPE.ePMT_DI_RUNCATCH2R_BACKTHROW,
                PLAYER_MOTION_TYPE.ePMT_DI_RUNCATCH2_THROW, PLAYER_MOTION_TYPE.ePMT_DI_RUNCATCH2R_THROW),
            PLAYER_MOTION_TYPE.ePMT_DI_RUNCATCH3_END => Straight(
                PLAYER_MOTION_TYPE.ePMT_DI_RUNCATCH3R_BACKTHROW,
                PLAYER_MOTION_TYPE.ePMT_DI_RUNCATCH3_THROW, PLAYER_MOTION_TYPE.ePMT_DI_RUNCATCH3R_THROW),
            _ => distance < LongThrow ? PLAYER_MOTION_TYPE.ePMT_DC_THROW_NORMAL : PLAYER_MOTION_TYPE.ePMT_DO_THROW_NORMAL,
        };

        PLAYER_MOTION_TYPE Straight(PLAYER_MOTION_TYPE behind, PLAYER_MOTION_TYPE acrossTheField, PLAYER_MOTION_TYPE otherwise) =>
            back ? behind : acrossToFirst ? acrossTheField : otherwise;
    }

    public float CalcThrowDist2Base(BASE_ROLE toBase, out Vector3 target)
    {
        target = BBMath.Flat(PlayRules.Of(toBase));
        return BBMath.Flat(target - GetPosition()).Length();
    }

    /// <summary>Finds how long a throw to a base takes, plus a tag if needed. Returns false if the throw falls short.</summary>
    public bool CalcThrowTime2Base(BASE_ROLE toBase, out PLAYER_MOTION_TYPE motion, out float seconds) => CalcThrowTime2Base(
        toBase,
        Runners.CalcforceOutBase(toBase) ? BASE_REACH_RESULT.eBR_FORCE_OUT : BASE_REACH_RESULT.eBR_TAG_OUT,
        Runners.IS_ACTIVE_STEALBASE, out motion, out seconds);

    /// <summary>
    /// As <see cref="CalcThrowTime2Base(BASE_ROLE, out PLAYER_MOTION_TYPE, out float)"/>, but for a given kind of out. With
    /// <c>atThief</c>, a catcher throws harder to stop a steal.
    /// </summary>
    public bool CalcThrowTime2Base(
        BASE_ROLE toBase, BASE_REACH_RESULT outKind, bool atThief, out PLAYER_MOTION_TYPE motion, out float seconds)
    {
        float distance = CalcThrowDist2Base(toBase, out var target);
        motion = CalcThrowMotion(toBase, target, distance);
        float power = atThief && PLAYER_ROLE == SIPLAYER_ROLE.eSR_CATCHER
            ? TBD_PLAYER.AI_STAT.CalcCatcherSTBThrowStat()
            : ThrowPower;
        if (!CalcThrowFlight(GetPosition(), target, distance, power, SteepestThrow, out seconds))
        {
            return false;
        }

        seconds += BBMath.cfThrowMotionTimeAdjust * MOTION_CONVERT.GetMotionTime(this, motion);
        if (outKind == BASE_REACH_RESULT.eBR_TAG_OUT)
        {
            seconds += MOTION_CONVERT.GetMotionTime(this, PLAYER_MOTION_TYPE.ePMT_DI_BASECATCH_TAGL);
        }

        return true;
    }

    /// <summary>Finds how long a throw with this motion takes to a base, without a tag. False if it falls short.</summary>
    public bool CalcBallReach2Player(BASE_ROLE toBase, PLAYER_MOTION_TYPE motion, out float seconds)
    {
        float distance = CalcThrowDist2Base(toBase, out var target);
        bool reaches = CalcThrowFlight(GetPosition(), target, distance, ThrowPower, SteepestThrow, out seconds);
        seconds += MOTION_CONVERT.GetMotionTime(this, motion);
        return reaches;
    }

    /// <summary>Seconds that an infielder's throw flies to a base; 0 when it falls short.</summary>
    public float CalcThrowTime2BaseINF(BASE_ROLE toBase)
    {
        float distance = CalcThrowDist2Base(toBase, out var target);
        float steepest = PlayRules.Of(DEFENSE_RULE.eDR_DEF_INF_THROW_ANGLE_LIMIT);
        CalcThrowFlight(
            GetPosition(), target, distance, GetAIStat(SI_PLAYER_AI_STAT.E_IF_THROW_POWER), steepest, out float seconds);
        return seconds;
    }

    /// <summary>Seconds to hold the ball, so that it leaves the hand only when the man who covers the base is there.</summary>
    public float CalcThrowWaitTIme2Base(BASE_ROLE toBase, out PLAYER_MOTION_TYPE motion)
    {
        motion = PLAYER_MOTION_TYPE.ePMT_NONE;
        if (PLAYER_TEAM.BASE_MANAGER.GetBasePlayer(toBase) is not { } cover)
        {
            return 0;
        }

        var target = PlayRules.Of(cover.BaseRole);
        motion = CalcThrowMotion(toBase, target, Vector3.Distance(GetPosition(), target));
        return MathF.Max(cover.CalcRunTime2MyBase() - MOTION_CONVERT.GetMotionTime(this, motion), 0);
    }

    /// <summary>Seconds until the ball leaves the fielder's hand in a throw to a team-mate.</summary>
    public float CalcThrowWaitTime2Player(DEFENSE_ROLE role, out PLAYER_MOTION_TYPE motion)
    {
        var receiver = PLAYER_TEAM.GetDefenceLineup(role);
        var target = receiver.GetPosition();
        motion = CalcThrowMotion(receiver.BaseRole, target, Vector3.Distance(GetPosition(), target));
        return MOTION_CONVERT.GetMotionTime(this, motion);
    }

    /// <summary>Whether the fielder can take a throw and relay it to first base before the batter arrives, or nearly.</summary>
    public bool CalcPossibleDoublePlay1B(
        float ballReachTime, PLAYER_MOTION_TYPE catches, PLAYER_MOTION_TYPE throws, float runnerRemainTime)
    {
        float seconds = ballReachTime + MOTION_CONVERT.GetMotionTime(this, catches) + MOTION_CONVERT.GetMotionTime(this, throws)
            + CalcThrowTime2BaseINF(BASE_ROLE.eBR_1BASE);
        return seconds - runnerRemainTime < PlayRules.Of(DEFENSE_RULE.eDR_DEF_RUNNER_THROW_DELTA_BMAN_2_1B);
    }

    /// <summary>Finds the flight time of a throw from one point to another. Returns false, and 0, if it falls short.</summary>
    private static bool CalcThrowFlight(
        Vector3 start, Vector3 target, float distance, float power, float steepest, out float seconds)
    {
        float force = BBMath.ConvertForce(power);
        return KOV.BALL_MANAGER.CalcTBallReachTime2(
            (target - start).Normalized(), start, BBMath.CalcThrowAngle(start, target, force, steepest), force, distance,
            out seconds);
    }
}
