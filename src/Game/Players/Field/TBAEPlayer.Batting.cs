namespace Longball.Game.Players;

// Bunts, and calculations for aimed pitches, planned swings and the direction of hits.
public sealed partial class TBAEPlayer
{
    public void Batter4BallThrowReady() => TBA_PLAYER?.Batter4BallThrowReady();

    /// <summary>Starts a full swing from the bunt stance.</summary>
    public void BatterSlahSwingStart(Vector3 v3ContactPos) => TBA_PLAYER?.BatterSlashSwingStart(v3ContactPos);

    public void BatterBuntStart() => TBA_PLAYER?.BatterBuntStart();

    public void BatterBuntHit() => TBA_PLAYER?.BatterBuntHit();

    public void BatterBuntCancel() => TBA_PLAYER?.BatterBuntCancel();

    public void BatterBuntCancelWithTIme() => TBA_PLAYER?.BatterBuntModeCancelWithTime();

    public void BatterBuntCancelWait(float fDur) => TBA_PLAYER?.BatterBuntCancelWait(fDur);

    public void BuntCancel() => TBA_PLAYER?.BuntCancel();

    /// <summary>Whether to aim a pitch inside its zone cell or just past it. For eCTM_AUTO the count sets the odds.</summary>
    public static PITCHER_THROWPOS_TYPE CalcPitcherThrowPosType(int StrikeCount, int BallCount, CALC_THROW_METHOD eThrowMethod)
    {
        bool inside = eThrowMethod == CALC_THROW_METHOD.eCTM_AUTO
            ? BBMath.CalcRandomPer100(PlayRules.Of((StrikeCount, BallCount) switch
            {
                (0, 2) => SIPITCHER_RULE.eSPR_INSIDE_0S2B_RATE,
                (0, 3) => SIPITCHER_RULE.eSPR_INSIDE_0S3B_RATE,
                (1, 3) => SIPITCHER_RULE.eSPR_INSIDE_1S3B_RATE,
                (2, 3) => SIPITCHER_RULE.eSPR_INSIDE_2S3B_RATE,
                _ => SIPITCHER_RULE.eSPR_INSIDE_DEFAULT_RATE,
            }))
            : eThrowMethod != CALC_THROW_METHOD.eCTM_BALL;
        return inside ? PITCHER_THROWPOS_TYPE.ePTT_INSIDE : PITCHER_THROWPOS_TYPE.ePTT_OUTSIDE;
    }

    /// <summary>
    /// The direction of a ball hit this far in front of the plate (+) or behind it (−): early hits are pulled, late ones pushed.
    /// </summary>
    public float CalcPushPullAngleFromHitRange(float fBallZ, out float fEForceX)
    {
        float share = fBallZ > 0
            ? fBallZ / PlayRules.Of(SI_RULE_DEFINE.eSRD_HZONE_START)
            : -fBallZ / PlayRules.Of(SI_RULE_DEFINE.eSRD_HZONE_END);
        float pulled = PLAYER_CARD.IS_LEFTHITTER ? 1 : -1;
        return WithSideForce(pulled * share * PlayRules.Of(SI_RULE_DEFINE.eSRD_PUSHPULL_ANGLE_LRMAX), out fEForceX);
    }

    /// <summary>A random direction for a foul, 43 to 60 degrees to either side.</summary>
    public static float CalcPushPullAngleFromFoulRangeAI(out float fEForceX) =>
        WithSideForce(BBMath.CalcRandomPer100(50) ? Rng.Range(43f, 60f) : Rng.Range(-60f, -43f), out fEForceX);

    /// <summary>Plans when the batter swings: at random, with poor contact sometimes too early. Bunts begin early.</summary>
    public void CalcBatterHitTimming()
    {
        if (TBA_PLAYER is null)
        {
            return;
        }

        TBParameter pitch = KOV.TB_PARAM;
        float earliest = 2 * pitch.ZTIME - pitch.SPEED;
        float haste = BBMath.Lerp(0.1f, 0, PLAYER_CARD.GetPhysicsStatRate(NMPLAYER_STAT.E_CONTACT));
        TBA_PLAYER.BatterHitTimming = LAST_MOTION == PLAYER_MOTION_TYPE.ePMT_B_BUNT_START
            ? earliest
            : Rng.Range(earliest - haste, pitch.SPEED);
    }

    /// <summary>A random error in where the batter expects a pitch: small with good contact, 0 at an fAdaptRate of 1.</summary>
    public Vector2 AdjustBatterPredictPosition(float fAdaptRate)
    {
        float widest = BBMath.Lerp(
            PlayRules.Of(SI_RULE_DEFINE.eSRD_BATTER_PREDICT_BY_CONTACT_MIN),
            PlayRules.Of(SI_RULE_DEFINE.eSRD_BATTER_PREDICT_BY_CONTACT_MAX),
            PLAYER_CARD.GetPhysicsStatRate(NMPLAYER_STAT.E_CONTACT));
        return BBMath.CalcRandomPosition(Vector2.Zero, Rng.Range(0, widest * (1 - fAdaptRate)));
    }

    /// <summary>Where a computer batter expects the pitch: high or low, over the middle of the plate.</summary>
    public static Vector2 CalcAIHitPredictPosition()
    {
        var zone = PlateArea.StrikeZone;
        return new Vector2(0, zone.Min.Y + (BBMath.CalcRandomPer100(50) ? 0.7f : 0.3f) * zone.Size.Y);
    }

    /// <summary>How fast the batter moves the bat towards a ball. A pitcher with better control slows him down.</summary>
    public float BatterContactMoveSpeed(TBAEPlayer tPitcher) => PLAYER_CARD.GetStat2Rate(
        NMPLAYER_STAT.E_CONTACT, tPitcher.PLAYER_CARD.GetStat(NMPLAYER_STAT.E_CONTROL),
        PlayRules.Of(SI_RULE_DEFINE.eSRD_CONTACT_MOVESPEED_MIN), PlayRules.Of(SI_RULE_DEFINE.eSRD_CONTACT_MOVESPEED_MAX), false);

    /// <summary>Grades how far a pitch passes inside (towards the batter) or outside.</summary>
    public E_THROWBALL_BATTERSIDE CalcBallSide(float fBallX)
    {
        float inwards = PLAYER_CARD.IS_LEFTHITTER ? fBallX : -fBallX;
        float near = PlayRules.Of(BATTER_RULE.eDR_BATTER_DODGEBALL_INSIDE_1);
        float atHim = PlayRules.Of(BATTER_RULE.eDR_BATTER_DODGEBALL_INSIDE_2);
        return inwards > atHim ? E_THROWBALL_BATTERSIDE.E_TB_IN_2
            : inwards > near ? E_THROWBALL_BATTERSIDE.E_TB_IN_1
            : inwards > -near ? E_THROWBALL_BATTERSIDE.E_TB_NORMAL
            : inwards > -atHim ? E_THROWBALL_BATTERSIDE.E_TB_OUT_1
            : E_THROWBALL_BATTERSIDE.E_TB_OUT_2;
    }

    private static float WithSideForce(float angle, out float force)
    {
        force = MathF.Sign(angle) * SwingRules.Loaded.CalcEForceFromHitAngle(angle);
        return angle;
    }
}
