namespace Longball.Game.MatchState;

/// <summary>
/// The fielders to consider for a ball that comes down in an area. From the highest to the lowest, the bits stand for the right,
/// centre and left fielders, the shortstop, the third, second and first basemen, the pitcher and the catcher.
/// </summary>
[Flags]
public enum FIND_AREA_GROUP
{
    eFAG_NONE,
    eFAG_IN_CATCHER = 0b_000_0000_01,
    eFAG_IN_LEFT = 0b_000_1110_00,
    eFAG_IN_RIGHT = 0b_000_1011_00,
    eFAG_INC_LEFT = 0b_000_1110_11,
    eFAG_INC_RIGHT = 0b_000_1011_11,
    eFAG_INA_LEFT = 0b_011_1110_11,
    eFAG_INA_RIGHT = 0b_110_1011_11,
    eFAG_OUT_LEFT = 0b_011_0000_00,
    eFAG_OUT_RIGHT = 0b_110_0000_00,
    eFAG_OUTA_LEFT = 0b_011_1100_00,
    eFAG_OUTA_RIGHT = 0b_110_0011_00,
    eFAG_MID_IN_LEFT = 0b_000_1100_10,
    eFAG_MID_IN_RIGHT = 0b_000_0011_10,
    eFAG_MID_OUT_LEFT = 0b_011_1100_10,
    eFAG_MID_OUT_RIGHT = 0b_110_0011_10,
}

// Finds the fielder of a batted ball, and decides whether it is a fly, a foul or a home run.
public sealed partial class TBAETeam
{
    private const float BehindThePlate = -2;
    private const float PopUp = 50;

    private static float DistanceToFirst => PlayRules.Of(BASE_ROLE.eBR_1BASE).Length();

    private static float DistanceToSecond => PlayRules.Of(BASE_ROLE.eBR_2BASE).Length();

    // Metres from the plate at which the outfield begins.
    private static float OutfieldLine => DistanceToSecond + 1.5f * (DistanceToSecond - DistanceToFirst);

    /// <summary>Chooses the fielder who goes for the ball, and sets the ball's result.</summary>
    public void BuildCatchPlayer(BBHitBall hitBall)
    {
        bool foul = CalcFoulBall(hitBall);
        FElement found = foul ? FindCatchBallPlayer4Foul(hitBall) : FindCatchBallPlayer(hitBall);
        CalcResult = found with
        {
            v3HitPos = hitBall.BHitPos,
            fPlayerReachTime = found.fPlayerReachTime + NOW,
            fBallReachTime = found.fBallReachTime + NOW,
        };
        BallResult = AICOMMAND switch
        {
            >= AI_COMMAND.eAC_MID_FLY_CATCH_STAND and <= AI_COMMAND.eAC_FLY_CATCH_RUN => BALL_RESULT.eBR_FLY_RESULT,
            AI_COMMAND.eAC_NONE or AI_COMMAND.eAC_MID_GROUND_CATCH_SLIDING or AI_COMMAND.eAC_POSITION_TRACE => BallResult,
            _ => foul ? BALL_RESULT.eBR_FOUL_RESULT : BALL_RESULT.eBR_GROUND_RESULT,
        };
        CatchPlayer?.SetAction(PROCESS_ROLE.ePR_CATCH_PLAYER, PLAYER_STATUS.ePS_CALC_DEF_MOVE_WAIT);
        BuildTeamResult(hitBall);
        CATCH_RTYPE = CalcCatchRange(CatchPlayer);
        if (USE_TBE)
        {
            AnnounceCatch(hitBall);
        }
    }

    /// <summary>
    /// Finds the fielder of a fair ball. Home runs are only followed, as are balls that bounce out of the field uncaught.
    /// </summary>
    public FElement FindCatchBallPlayer(BBHitBall hitBall)
    {
        if (BBMath.CheckHomeRun(hitBall))
        {
            return FindPickBall(hitBall, bFoul: false);
        }

        var passing = CheckPossible2MiddleFlyBall(hitBall)
            ? FindPlayer(hitBall, CalcMiddleFlyBallArea(hitBall), static (fielder, ball) => fielder.CheckMiddleFlyCatching(ball))
            : new();
        if (passing.tPlayer is { IS_INFIELDER: true } && hitBall.BLHDegree <= PopUp)
        {
            return passing;
        }

        var found = FindPlayer(hitBall, CalcFlyBallArea(hitBall), static (fielder, ball) => fielder.CheckFlyCatching(ball));
        if (found.tPlayer is null)
        {
            found = passing;
        }

        if (found.tPlayer is null && !BBMath.Check2BaseRun(hitBall))
        {
            var area = CalcGroundBallArea(hitBall);
            found = FindPlayer(hitBall, area, static (fielder, ball) => fielder.CalcMiddleCatchingBoundBall(ball));
            if (found.tPlayer is null)
            {
                found = FindPlayer(hitBall, area, static (fielder, ball) => fielder.CalcMiddleCatchingRolllBall(ball));
            }
        }

        return found.tPlayer is null ? FindPickBall(hitBall, bFoul: false) : found;
    }

    public FElement FindCatchBallPlayer4Foul(BBHitBall hitBall)
    {
        var found = FindPlayer(hitBall, CalcFlyBallArea(hitBall), static (fielder, ball) => fielder.CheckFlyCatching(ball));
        return found.tPlayer is null ? FindPickBall(hitBall, bFoul: true) : found;
    }

    /// <summary>Finds the fielder who is first where an uncaught ball stops or, if it leaves the field, near the fence.</summary>
    public FElement FindPickBall(BBHitBall hitBall, bool bFoul)
    {
        bool leaves = bFoul || BBMath.CheckHomeRun(hitBall) || BBMath.Check2BaseRun(hitBall);
        return FindPlayer(hitBall, CalcGroundBallArea(hitBall), leaves
            ? static (fielder, ball) => PickUp(
                fielder, ball, PLAYER_AI.CalcFenceAdjustPositionRate(fielder.GetPosition(), ball.GetLastPosition(), 0.8f))
            : static (fielder, ball) => PickUp(fielder, ball, ball.GetLastPosition()));
    }

    /// <summary>Whether a fielder might catch the ball as it passes him, judging by the distance of its first impact.</summary>
    public static bool CheckPossible2MiddleFlyBall(BBHitBall hitBall) =>
        hitBall.GetFirstImpactPosition().Length() is >= 10 and <= 110;

    public static bool CheckAreaPlayer(TBAEPlayer tdPlayer, FIND_AREA_GROUP eFAGroup) =>
        ((int)eFAGroup >> (int)tdPlayer.PLAYER_ROLE & 1) != 0;

    public static FIND_AREA_GROUP CalcFlyBallArea(BBHitBall hitBall)
    {
        var landing = hitBall.GetFirstImpactPosition();
        float distance = landing.Length();
        if (landing.Z <= BehindThePlate)
        {
            return FIND_AREA_GROUP.eFAG_IN_CATCHER;
        }

        if (distance >= OutfieldLine)
        {
            return Side(hitBall, FIND_AREA_GROUP.eFAG_OUT_LEFT, FIND_AREA_GROUP.eFAG_OUT_RIGHT);
        }

        return distance >= DistanceToFirst || (hitBall.BLHDegree > PopUp && distance >= 24)
            ? Side(hitBall, FIND_AREA_GROUP.eFAG_IN_LEFT, FIND_AREA_GROUP.eFAG_IN_RIGHT)
            : Side(hitBall, FIND_AREA_GROUP.eFAG_INC_LEFT, FIND_AREA_GROUP.eFAG_INC_RIGHT);
    }

    public static FIND_AREA_GROUP CalcMiddleFlyBallArea(BBHitBall hitBall)
    {
        var landing = hitBall.GetFirstImpactPosition();
        if (landing.Z <= BehindThePlate)
        {
            return FIND_AREA_GROUP.eFAG_IN_CATCHER;
        }

        return landing.Length() >= OutfieldLine
            ? Side(hitBall, FIND_AREA_GROUP.eFAG_MID_OUT_LEFT, FIND_AREA_GROUP.eFAG_MID_OUT_RIGHT)
            : Side(hitBall, FIND_AREA_GROUP.eFAG_MID_IN_LEFT, FIND_AREA_GROUP.eFAG_MID_IN_RIGHT);
    }

    public static FIND_AREA_GROUP CalcGroundBallArea(BBHitBall hitBall)
    {
        const float deep = 50;
        var landing = hitBall.GetFirstImpactPosition();
        if (landing.Z <= BehindThePlate)
        {
            return FIND_AREA_GROUP.eFAG_IN_CATCHER;
        }

        return landing.Length() switch
        {
            <= BBMath.MoundDistance => Side(hitBall, FIND_AREA_GROUP.eFAG_INA_LEFT, FIND_AREA_GROUP.eFAG_INA_RIGHT),
            <= deep => Side(hitBall, FIND_AREA_GROUP.eFAG_OUTA_LEFT, FIND_AREA_GROUP.eFAG_OUTA_RIGHT),
            _ => Side(hitBall, FIND_AREA_GROUP.eFAG_OUT_LEFT, FIND_AREA_GROUP.eFAG_OUT_RIGHT),
        };
    }

    /// <summary>How deep the ball will be fielded.</summary>
    public CATCH_RANGE_TYPE CalcCatchRange(TBAEPlayer? tCatchPlayer) => tCatchPlayer is not { IS_INFIELDER: false }
        ? CATCH_RANGE_TYPE.eCRT_INFIELDER
        : CatchPosition.Length() switch
        {
            < 70 => CATCH_RANGE_TYPE.eCRT_OUT_SHORT,
            < 90 => CATCH_RANGE_TYPE.eCRT_OUT_MIDDLE,
            _ => CATCH_RANGE_TYPE.eCRT_OUT_LONG,
        };

    public static bool CalcFoulBall(BBHitBall hitBall) => BBMath.CalcFoulBall2(hitBall, PlayRules.Of(BASE_ROLE.eBR_1BASE));

    /// <summary>Whether fielders have to play the ball: it is fair and stays in the field.</summary>
    public static bool CalcSIMHIT(BBHitBall hitBall) =>
        !CalcFoulBall(hitBall) && !BBMath.CheckHomeRun(hitBall) && !BBMath.Check2BaseRun(hitBall);

    /// <summary>Whether a hit gets a visual effect: a home run, a ground-rule double or a hard hit at 28 to 45 degrees.</summary>
    public bool CalcHitBallEffect(BBHitBallObject hitBall) =>
        DR_RESULT is DTEAM_RESULT.eDR_HOME_RUN or DTEAM_RESULT.eDR_2BASE
            || hitBall is { BLHDegree: >= 28 and < 45, BForce: >= 300 };

    private static FIND_AREA_GROUP Side(BBHitBall ball, FIND_AREA_GROUP left, FIND_AREA_GROUP right) =>
        ball.BLRDegree < 0 ? left : right;

    private static FElement PickUp(TBAEPlayer fielder, BBHitBall ball, Vector3 target)
    {
        if (!fielder.CalcPitcherCatchRoll(ball, target))
        {
            return new();
        }

        target.Y = target.Y < 0.2f ? 0 : target.Y;
        return new()
        {
            tPlayer = fielder,
            fPlayerReachTime = fielder.PreCalcReachTime(target),
            fBallReachTime = ball.BLiveTime,
            eAICommand = AI_COMMAND.eAC_GROUND_TRACE,
            v3ResultPos = target,
            v3BallPos = target,
        };
    }

    /// <summary>Of the fielders in the area who pass the check, the one who gets to the ball first.</summary>
    private FElement FindPlayer(BBHitBall ball, FIND_AREA_GROUP area, Func<TBAEPlayer, BBHitBall, FElement> check)
    {
        var best = new FElement();
        foreach (var fielder in m_DefenderLineupList)
        {
            if (CheckAreaPlayer(fielder, area) && check(fielder, ball) is { eAICommand: not AI_COMMAND.eAC_NONE } found
                && (best.tPlayer is null || found.fPlayerReachTime < best.fPlayerReachTime))
            {
                best = found;
            }
        }

        return best;
    }

    /// <summary>Sets the kind of play. Has the umpire call an uncaught foul, home run or ground-rule double.</summary>
    private void BuildTeamResult(BBHitBall ball)
    {
        bool flies = BallResult == BALL_RESULT.eBR_FLY_RESULT;
        (DR_RESULT, PLAY_EVENT call) = (CalcFoulBall(ball), BBMath.CheckHomeRun(ball), BBMath.Check2BaseRun(ball)) switch
        {
            (true, _, _) when flies => (DTEAM_RESULT.eDR_FOUL_FLY_BALL, default),
            (true, _, _) => (DTEAM_RESULT.eDR_FOUL_BALL, PLAY_EVENT.ePE_UPIRE_CALL_FOULBALL),
            (_, true, _) when !flies => (DTEAM_RESULT.eDR_HOME_RUN, PLAY_EVENT.ePE_UPIRE_CALL_HOME_RUN),
            (_, false, true) when !flies => (DTEAM_RESULT.eDR_2BASE, PLAY_EVENT.ePE_UPIRE_CALL_2BASE_RUN),
            _ => (DTEAM_RESULT.eDR_NORMAL, default),
        };
        if (call != default)
        {
            KOV.TPLAY_MANAGER?.OnPlayEvent(call, null);
        }
    }
}
