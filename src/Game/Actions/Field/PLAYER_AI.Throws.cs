namespace Longball.Game.Actions;

// A fielder's throw to a team-mate or to a base.
public static partial class PLAYER_AI
{
    private const float NearThrow = 8;
    private const float MediumThrow = 20;
    private const float InfieldThrow = 27;

    /// <summary>Metres from the target at which a throw is caught. A toss is caught nearer to the target.</summary>
    private const float ReachForThrow = 1.3f;

    public static THROW_BALL_SPEED_TYPE CalcThrowTypeByDist(THROW_BALL_SPEED_TYPE eTBSType, float fDist) => eTBSType switch
    {
        not THROW_BALL_SPEED_TYPE.eTBS_NORMAL => eTBSType,
        _ when fDist < NearThrow => THROW_BALL_SPEED_TYPE.eTBS_NEAR_SPEED,
        _ when fDist < MediumThrow => THROW_BALL_SPEED_TYPE.eTBS_MEDIUM_SPEED,
        _ => THROW_BALL_SPEED_TYPE.eTBS_MAX_SPEED,
    };

    /// <summary>Sets the force and the steepest angle of a toss. A longer toss gets more force and a smaller angle.</summary>
    public static void CalcTossAnglePowerByDist(TBAEPlayer throwPlayer, float fDist, out float fAngle, out float fPower)
    {
        float share = Maths.Clamp01(fDist / NearThrow);
        fAngle = BBMath.Lerp(20, 10, share);
        fPower = BBMath.Lerp(0.3f, 0.35f, share) * BBMath.ConvertForce(throwPlayer.GetAIStat(SI_PLAYER_AI_STAT.E_IF_THROW_POWER));
    }

    /// <summary>Builds the throw and returns how many metres it flies until the receiver catches it.</summary>
    public static float BuildThrowBall(
        BBThrowBall throwBall, TBAEPlayer ThrowPlayer, THROW_TYPE eTType, TBAEPlayer RecvPlayer, THROW_BALL_SPEED_TYPE eTBSType)
    {
        bool toPitcher = eTType is THROW_TYPE.eTT_CATCHER_2_PITCHER_SHOW or THROW_TYPE.eTT_CATCHER_2_PITCHER_HIDE;
        var start = ThrowPlayer.GetThrowHandPosition();
        if (eTType == THROW_TYPE.eTT_CATCHER_2_PITCHER_HIDE)
        {
            start.Y = HiddenThrowHeight;
        }

        var target = toPitcher || eTType == THROW_TYPE.eTT_PLAYER ? RecvPlayer.GetPosition() : PlayRules.Of(RecvPlayer.BaseRole);
        float distance = Vector3.Distance(start, target);
        if (MOTION_CONVERT.IsPickOff(ThrowPlayer.LAST_MOTION))
        {
            target.Y = Rng.Range(0.5f, 1);
        }
        else
        {
            target.Y = ChooseHeight(ThrowPlayer, RecvPlayer, distance);
            distance = Vector3.Distance(start, target);
        }

        ThrowPlayer.IsBallAttached = false;
        var speed = ThrowPlayer.IS_INFIELDER ? CalcThrowTypeByDist(eTBSType, distance) : eTBSType;
        if (speed == THROW_BALL_SPEED_TYPE.eTBS_NEAR_SPEED && ThrowPlayer.LAST_MOTION == PLAYER_MOTION_TYPE.ePMT_DI_THROW_TOSS)
        {
            CalcTossAnglePowerByDist(ThrowPlayer, distance, out float steepest, out float power);
            Vector3 way = BBMath.Flat(target - start);
            if (way.Length() < ReachForThrow)
            {
                // Aims past the target, because a toss over so short a distance could go straight up.
                target = start + (ReachForThrow * way.Normalized());
            }

            Launch(throwBall, start, target with { Y = 1.5f }, power, steepest);
            return MathF.Max(distance - 1, 1);
        }

        var (force, limit) = ChooseForce(ThrowPlayer, speed, toPitcher);
        Launch(throwBall, start, target, BBMath.ConvertForce(force), limit);
        return distance - ReachForThrow;
    }

    private static float ChooseHeight(TBAEPlayer thrower, TBAEPlayer receiver, float distance)
    {
        bool toFirstBase = receiver.BaseRole == BASE_ROLE.eBR_1BASE;
        if (!thrower.IS_INFIELDER)
        {
            return thrower.LAST_MOTION == PLAYER_MOTION_TYPE.ePMT_DC_THROW_SLOW
                ? 1.5f
                : Rng.Range(receiver.IsBasePlayer ? 0.4f : 1, 1.6f);
        }

        if (thrower.IsBasePlayer && receiver.IsBasePlayer)
        {
            return toFirstBase ? Rng.Range(0.2f, 1) : Rng.Range(1, 1.5f);
        }

        if (distance >= InfieldThrow)
        {
            return Rng.Range(-0.5f, 1.8f);
        }

        if (thrower.LAST_MOTION == PLAYER_MOTION_TYPE.ePMT_DI_THROW_TOSS)
        {
            return 1.5f;
        }

        return toFirstBase && distance > MediumThrow ? Rng.Range(0.2f, 1) : Rng.Range(1, 1.5f);
    }

    /// <summary>The force, in the unit of the rule tables, and the steepest launch in degrees.</summary>
    private static (float Force, float Steepest) ChooseForce(TBAEPlayer thrower, THROW_BALL_SPEED_TYPE speed, bool toPitcher)
    {
        const float relaxed = 30;
        float outfieldLimit = PlayRules.Of(DEFENSE_RULE.eDR_DEF_OTF_THROW_ANGLE_LIMIT);
        if (!thrower.IS_INFIELDER)
        {
            bool hard = speed is not (>= THROW_BALL_SPEED_TYPE.eTBS_CATCHBALL and <= THROW_BALL_SPEED_TYPE.eTBS_MEDIUM_SPEED);
            return (thrower.GetAIStat(SI_PLAYER_AI_STAT.E_OF_THROW_POWER), hard ? outfieldLimit : relaxed);
        }

        float force = thrower.GetAIStat(SI_PLAYER_AI_STAT.E_IF_THROW_POWER);
        if (speed != THROW_BALL_SPEED_TYPE.eTBS_MAX_SPEED)
        {
            return toPitcher ? (MathF.Max(force / 2, ReturnForce), SteepestLob) : (force, outfieldLimit);
        }

        bool atThief = thrower.PLAYER_ROLE == SIPLAYER_ROLE.eSR_CATCHER
            && KOV.TMATCH_MANAGER.GetCurrMatchPlayInfo()?.ATTACK_TEAM.ATTACK_RUNNER.IS_ACTIVE_STEALBASE == true;
        return (atThief ? thrower.TBD_PLAYER.AI_STAT.CalcCatcherSTBThrowStat() : force,
            PlayRules.Of(DEFENSE_RULE.eDR_DEF_INF_THROW_ANGLE_LIMIT));
    }
}
