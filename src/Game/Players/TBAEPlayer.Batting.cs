namespace Longball.Game.Players;

public sealed partial class TBAEPlayer
{
    // The swing timing recorded when there is no ball to measure it by.
    private const float MissingBallTiming = -1.5f;

    public void BatterWait() => TBA_PLAYER?.BatterWait();

    public void BatterReady(float fBallTime) => TBA_PLAYER?.BatterReady(fBallTime);

    public void BatterSwingStart(Vector3 v3ContactPos) => TBA_PLAYER?.BatterSwingStart(v3ContactPos);

    /// <summary>Plays the swing at the speed that brings the bat over the plate after this many seconds.</summary>
    public void SwingThrough(float seconds)
    {
        const PLAYER_MOTION_TYPE Swing = PLAYER_MOTION_TYPE.ePMT_B_HIT_BLEND;
        if (MOTION_CONVERT.FindClip(GetMotionData(Swing)) is { } clip)
        {
            PlayAnimationRate(Swing, clip.StartRate * clip.Length / seconds);
        }
    }

    public void DBY_BatterHitWait(bool bBunt, bool bFoul) => TBA_PLAYER?.DBY_BatterHitWait(bBunt, bFoul);

    public void Apply_Batter_Skill(PLAYER_PITCH BALL_TYPE) => PLAYER_CARD.Apply_Batter_Skill(BALL_TYPE);

    /// <summary>Where the batter stands at the plate.</summary>
    public Vector3 BattersBox =>
        PlayRules.Of(PLAYER_CARD.IS_LEFTHITTER ? OBJECT_POSITION.eOP_BATTER_POS_L : OBJECT_POSITION.eOP_BATTER_POS_R);

    public void DerbyBatterResetPosition() => SetPosition(BattersBox);

    /// <summary>Aims the figure's swings at a point. Returns the two values that blend the swing animations.</summary>
    public Vector2 AimSwing(Vector2 contact)
    {
        Vector2 blend = BBMath.CalcSZoneRate(contact);
        POBJECT?.AnimatorParam("BLR", blend.X);
        POBJECT?.AnimatorParam("BLH", blend.Y);
        return blend;
    }

    /// <summary>Early, late or on time for a swing made while the ball is this far in front of the plate.</summary>
    public static BATTER_SWING_JUDGMENT JudgeTiming(float ballZ)
    {
        if (ballZ > PlayRules.Of(SI_RULE_DEFINE.eSRD_HZONE_START))
        {
            return BATTER_SWING_JUDGMENT.eBSJ_FAST;
        }

        return ballZ < PlayRules.Of(SI_RULE_DEFINE.eSRD_HZONE_END)
            ? BATTER_SWING_JUDGMENT.eBSJ_LATE
            : BATTER_SWING_JUDGMENT.eBSJ_GOOD;
    }

    /// <summary>Records the timing of a swing made now. Returns false only if there is a ball and the timing is bad.</summary>
    public bool CheckBatterHitFromHitRange(TBAEPlayInfo TPLAY_INFO, BBPithcerThrowBall? pThrowBall)
    {
        TPLAY_INFO.SWING_TIMING_VALUE = pThrowBall?.GetPosition().Z ?? MissingBallTiming;
        TPLAY_INFO.BSWING_JUDGE = pThrowBall is null
            ? BATTER_SWING_JUDGMENT.eBSJ_LATE
            : JudgeTiming(TPLAY_INFO.SWING_TIMING_VALUE);
        return pThrowBall is null || TPLAY_INFO.BSWING_JUDGE == BATTER_SWING_JUDGMENT.eBSJ_GOOD;
    }

    /// <summary>The area in which the bat hits the ball. A higher contact stat makes the area larger.</summary>
    public ContactRings CalcContactRings(float fScale, bool bApplayStrength) =>
        SwingRules.Loaded.Rings(PLAYER_CARD.GetPhysicsStatRate(NMPLAYER_STAT.E_CONTACT, bApplayStrength), fScale);

    public bool CalcContactInside(Vector2 v2ContactPos, Vector2 v2BallPos, float fScale, bool bApplayStrength) =>
        CalcContactRings(fScale, bApplayStrength).Contains(v2ContactPos, v2BallPos);

    /// <summary>A random direction in the left (index below 34), middle or right (above 66) third of the field.</summary>
    public float CalcPushPullAngleFromHitIndex3(int hitIndex, out float fEForceX)
    {
        var (from, to) = hitIndex switch
        {
            < 34 => (-1f, -0.334f),
            <= 66 => (-0.334f, 0.332f),
            _ => (0.332f, 1f),
        };
        float angle = Rng.Range(from, to) * PlayRules.Of(SI_RULE_DEFINE.eSRD_PUSHPULL_ANGLE_LRMAX);
        fEForceX = SwingRules.Loaded.CalcEForceFromHitAngle(angle);
        return angle;
    }

    /// <summary>
    /// A random direction for a computer batter's hit. A hit planned as fair stays farther from the foul lines and, if it is
    /// high, curves less.
    /// </summary>
    public float CalcPushPullAngleFromHitRangeAI(float fLHValue, AI_DERBY_BATTER_CALC_RESULT eAIResult, out float fEForceX)
    {
        bool fair = eAIResult
            is AI_DERBY_BATTER_CALC_RESULT.eABCR_HIGH_BALL_RESULT_NOT_FOUL
            or AI_DERBY_BATTER_CALC_RESULT.eABCR_MID_BALL_RESULT_NOT_FOUL
            or AI_DERBY_BATTER_CALC_RESULT.eABCR_PERFECT_BALL_RESULT_NOT_FOUL
            or AI_DERBY_BATTER_CALC_RESULT.eABCR_LOW_BALL_RESULT_NOT_FOUL;
        float widest = fair ? 35 : 42;
        float angle = Rng.Range(-widest, widest);
        float tail = fair ? 1 - Maths.InverseLerp(30, 60, fLHValue) : 1;
        fEForceX = MathF.Sign(angle) * SwingRules.Loaded.CalcEForceFromHitAngle(angle, widest) * tail;
        return angle;
    }
}
