namespace Longball.Game.Actions;

// Where fielders run to, and how long a run takes.
public static partial class PLAYER_AI
{
    private const float Beyond = 8;
    private const float BehindBase = 6;
    private const float FarthestBackup = 90;
    private const float ShareOfWayToFence = 0.8f;

    /// <summary>Seconds for a run, at a pace given in seconds per 100 m.</summary>
    public static float CalcRunTime(Vector3 v3StartPos, Vector3 v3TargetPos, float fSpeedTime) =>
        Vector3.Distance(v3StartPos, v3TargetPos) * 0.01f * fSpeedTime;

    public static float CalcRunTime(TBAEPlayer tPlayer, Vector3 v3StartPos, Vector3 v3TargetPos) =>
        CalcRunTime(v3StartPos, v3TargetPos, tPlayer.GetAIStat(SI_PLAYER_AI_STAT.E_MOVESPEED_TIME));

    /// <summary>Seconds for a player's run, with his skills as a runner if he runs to first, second or third base.</summary>
    public static float CalcRunTime_Skill(TBAEPlayer tPlayer, Vector3 v3StartPos, Vector3 v3TargetPos) =>
        tPlayer.RUN_STATE is RUNNER_STATE.eRRE_TO_1B or RUNNER_STATE.eRRE_TO_2B or RUNNER_STATE.eRRE_TO_3B
            ? CalcRunTime(v3StartPos, v3TargetPos, tPlayer.GetRunnerSpeed(tPlayer.RUN_STATE, tPlayer.PSTATUS))
            : CalcRunTime(tPlayer, v3StartPos, v3TargetPos);

    /// <summary>The target or, if a fence is in the way, a point at this share of the way to the fence.</summary>
    public static Vector3 CalcFenceAdjustPositionRate(Vector3 v3StartPos, Vector3 v3TargetPos, float fDelta) =>
        FenceBetween(v3StartPos, v3TargetPos) is { } fence
            ? BBMath.Flat(Vector3.Lerp(v3StartPos, fence.Point, Maths.Clamp01(fDelta)))
            : v3TargetPos;

    /// <summary>The target or, if a fence is in the way, a point this far behind the fence (in front if negative).</summary>
    public static Vector3 CalcFenceAdjustPositionDistance(Vector3 v3StartPos, Vector3 v3TargetPos, float fDelta) =>
        FenceBetween(v3StartPos, v3TargetPos) is { } fence
            ? BBMath.Flat(BBMath.CalcTVectorAdjustDistance(
                v3StartPos, fence.Point, Vector3.Distance(v3StartPos, fence.Point) + fDelta))
            : v3TargetPos;

    public static bool CalcFenceInterSection(Vector3 v3StartPos, Vector3 v3TargetPos) =>
        FenceBetween(v3StartPos, v3TargetPos) is { Type: MESH_TYPE.eMT_FENCE };

    /// <summary>Finds where a fielder's job takes him. False for a pitcher whose only job is to dodge the ball.</summary>
    public static bool DefenceMoveStartPos(TBAEPlayer defPlayer, TBAETeam DTEAM, out Vector3 v3TargetPos)
    {
        bool dodges = defPlayer.PR_ROLE == PROCESS_ROLE.ePR_DEF_DODGE_CALC;
        var role = dodges ? defPlayer.PR_NEXT_ROLE : defPlayer.PR_ROLE;
        bool hasTarget = !dodges || role is >= PROCESS_ROLE.ePR_DEF_COVER_1B and <= PROCESS_ROLE.ePR_DEF_COVER_HOME;
        v3TargetPos = hasTarget ? FindTarget(role, defPlayer.GetPosition(), DTEAM) : Vector3.Zero;
        if (hasTarget && role != PROCESS_ROLE.ePR_CATCH_PLAYER)
        {
            const float besideFence = -1;
            v3TargetPos = CalcFenceAdjustPositionDistance(defPlayer.GetPosition(), v3TargetPos, besideFence);
        }

        if (role == PROCESS_ROLE.ePR_RELAY && DTEAM.USE_TBE)
        {
            // In a turn that is computed in advance, the relay man stops early enough to stand still when the outfielder gets the
            // ball.
            float stop = MOTION_CONVERT.GetMotionTime(defPlayer, PLAYER_MOTION_TYPE.ePMT_DC_RUNSTOP);
            v3TargetPos = defPlayer.CalcRunnerPosition2TargetByTime(
                v3TargetPos, MathF.Max(DTEAM.BallCatchTime - DTEAM.NOW - stop, 0));
        }

        return hasTarget;
    }

    /// <summary>Where a fielder waits for a throw from the outfield after he has tried for the ball himself.</summary>
    public static Vector3 CalcRelayPlace(PROCESS_ROLE role, TBAETeam team)
    {
        var from = role switch
        {
            PROCESS_ROLE.ePR_IF_CATCHTRY_RELAY_1B => BASE_ROLE.eBR_1BASE,
            PROCESS_ROLE.ePR_IF_CATCHTRY_RELAY_3B => BASE_ROLE.eBR_3BASE,
            PROCESS_ROLE.ePR_IF_CATCHTRY_RELAY_HOME => BASE_ROLE.eBR_HOME_BASE,
            _ => BASE_ROLE.eBR_2BASE,
        };
        float share = role == PROCESS_ROLE.ePR_IF_CATCHTRY_RELAY_2B_CF_SHORT ? 0.7f : Rng.Range(0.4f, 0.6f);
        return Vector3.Lerp(PlayRules.Of(from), team.CatchPosition, share);
    }

    private static Vector3 FindTarget(PROCESS_ROLE role, Vector3 place, TBAETeam team)
    {
        var caught = BBMath.Flat(team.CatchPosition);
        switch (role)
        {
            case >= PROCESS_ROLE.ePR_BASE1 and <= PROCESS_ROLE.ePR_BASE_HOME:
                return BesideBase(BASE_ROLE.eBR_1BASE + (role - PROCESS_ROLE.ePR_BASE1), team);
            case PROCESS_ROLE.ePR_RELAY:
                return team.CatchPlayer is { IS_INFIELDER: false } ? TowardsCatch(BASE_ROLE.eBR_2BASE, 0.5f) : Vector3.Zero;
            case PROCESS_ROLE.ePR_RELAY_1B:
                return TowardsCatch(BASE_ROLE.eBR_1BASE, Rng.Range(0.4f, 0.6f));
            case PROCESS_ROLE.ePR_RELAY_2B:
                return TowardsCatch(BASE_ROLE.eBR_2BASE, Rng.Range(0.4f, 0.6f));
            case PROCESS_ROLE.ePR_RELAY_2B_SHORT:
                return TowardsCatch(BASE_ROLE.eBR_2BASE, 0.3f);
            case PROCESS_ROLE.ePR_RELAY_3B:
                return TowardsCatch(BASE_ROLE.eBR_3BASE, Rng.Range(0.4f, 0.6f));
            case PROCESS_ROLE.ePR_RELAY_HOME:
                return TowardsCatch(BASE_ROLE.eBR_HOME_BASE, 0.4f);
            case >= PROCESS_ROLE.ePR_SUB_RELAY_1B and <= PROCESS_ROLE.ePR_SUB_RELAY_HOME:
                return TowardsCatch(BASE_ROLE.eBR_1BASE + (role - PROCESS_ROLE.ePR_SUB_RELAY_1B), 0.3f);
            case PROCESS_ROLE.ePR_INFIELDER_BACKUP:
                return caught + Beyond * caught.Normalized();
            case PROCESS_ROLE.ePR_IF_CATCH_BACKUP:
                return Vector3.Lerp(place, caught, 0.7f);
            case >= PROCESS_ROLE.ePR_IF_CATCHTRY_BASE_1B and <= PROCESS_ROLE.ePR_IF_CATCHTRY_RELAY_HOME:
                return BBMath.GetPositionFromZero(place, caught);
            case >= PROCESS_ROLE.ePR_BACKUP_L and <= PROCESS_ROLE.ePR_BACKUP_OTF_2INF_R:
                return BehindTheBall(place, BBMath.Flat(caught - team.HitPos));
            case PROCESS_ROLE.ePR_CATCH_PLAYER:
                return team.DR_RESULT is DTEAM_RESULT.eDR_HOME_RUN or DTEAM_RESULT.eDR_2BASE
                    ? CalcFenceAdjustPositionRate(place, team.CatchPosition, ShareOfWayToFence)
                    : team.CatchPosition;
            case >= PROCESS_ROLE.ePR_DEF_COVER_1B and <= PROCESS_ROLE.ePR_DEF_COVER_HOME:
                var covered = PlayRules.Of(BASE_ROLE.eBR_1BASE + (role - PROCESS_ROLE.ePR_DEF_COVER_1B));
                // Puts the target to one side, so that the fielder does not run into the man at the base.
                const float aside = 2;
                Vector3 behind = (covered - caught).Normalized();
                return covered + (BehindBase * behind) + (aside * new Vector3(-behind.Z, 0, behind.X));
            case PROCESS_ROLE.ePR_DEF_COVER_HOME_TOP:
                return Rng.Range(8f, 12f) * caught.Normalized();
            case PROCESS_ROLE.ePR_BACKUP:
                return caught - Beyond * (caught - place).Normalized();
            default:
                return Vector3.Zero;
        }

        // Moves a point near second base further towards the catch, because a runner may stand on the base.
        Vector3 TowardsCatch(BASE_ROLE from, float share)
        {
            const float clear = 1.5f;
            Vector3 spot = Vector3.Lerp(PlayRules.Of(from), caught, share);
            bool onSecond = Vector3.Distance(spot, PlayRules.Of(BASE_ROLE.eBR_2BASE)) < clear;
            return onSecond ? spot + clear * (caught - spot).Normalized() : spot;
        }
    }

    private static Vector3 BehindTheBall(Vector3 place, Vector3 flight)
    {
        const float behind = 10;
        var target = (flight.Length() + behind) * flight.Normalized();
        return target.Length() > FarthestBackup ? CalcFenceAdjustPositionRate(place, target, ShareOfWayToFence) : target;
    }

    private static FieldHit? FenceBetween(Vector3 start, Vector3 target) =>
        BBMath.CalcJustFenceInterSection(start, target, BallField.AnkleHeight);
}
