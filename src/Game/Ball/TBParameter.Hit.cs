namespace Longball.Game.Ball;

// All methods that build a hit return false, and change nothing, if the ball is outside the bat's contact rings.
public sealed partial class TBParameter
{
    /// <summary>Stick position from left (0) to right (100). It steers the user's hits, unless he aims his swing.</summary>
    public int HIT_INDEX { get; set; }

    public float HIT_LHVALUE { get; set; }

    public float HIT_LRVALUE { get; set; }

    public float HIT_POWER { get; set; }

    public Vector3 HIT_POS { get; set; }

    public Vector3 HIT_EFORCE { get; set; }

    /// <summary>Builds the hit of the user's swing, or of a computer swing without a planned outcome.</summary>
    public bool BuildHitParameter(
        TBAEPlayer BATTER, TBAEPlayInfo TPLAY_INFO, Vector3 v3BallPos, Vector2 v2ContactPos, BATTER_HIT_DEFINE eBDefine,
        bool bUseBatterReduce)
    {
        var swing = Describe(BATTER, TPLAY_INFO, v3BallPos, v2ContactPos, bUseBatterReduce);
        if (eBDefine == BATTER_HIT_DEFINE.eBHD_NORMAL)
        {
            return BuildHitParameter_Auto(swing);
        }

        return TPLAY_INFO.MY_TEAM.IS_ATTACK_TEAM
            ? BuildHitParameter_Manual(swing)
            : BuildHitParameter_Auto(swing with { Contact = v3BallPos.AsVector2() });
    }

    /// <summary>The computer batter's swing, whose outcome has been decided beforehand.</summary>
    public bool BuildHitParameterAI(
        TBAEPlayer BATTER, TBAEPlayInfo TPLAY_INFO, Vector3 v3BallPos, Vector2 v2ContactPos,
        AI_DERBY_BATTER_CALC_RESULT eAIResult, bool bUseBatterReduce) =>
        BuildHitParameter_AI_Auto(Describe(BATTER, TPLAY_INFO, v3BallPos, v2ContactPos, bUseBatterReduce), eAIResult);

    /// <summary>An aimed swing: the same swing at the same pitch always gives the same flight.</summary>
    public bool BuildHitParameter_Manual(in Swing swing)
    {
        float angle = m_Swing.BuildLRValue_BatPos(swing.Ball.X - swing.Contact.X);
        return BuildAimedHit(swing, angle, m_Swing.CalcEForceFromHitAngle(angle));
    }

    /// <summary>
    /// Builds the hit of an aimed swing. The direction depends on where the ball meets the bat's <see cref="ContactRings"/>, and
    /// the sideways curve of the flight on the timing.
    /// </summary>
    public bool BuildHitParameter_Manual_LRDist(in Swing swing)
    {
        float sideForce = 0;
        if (KOV.BALL_MANAGER.PTHROW_BALL is { } pitched)
        {
            swing.Batter.CalcPushPullAngleFromHitRange(pitched.GetPosition().Z, out sideForce);
        }

        float angle = m_Swing.BuildLRValue(CalcRings(swing, swing.ApplyStrength), swing.Ball.X - swing.Contact.X, swing.IsBunt);
        return BuildAimedHit(swing with { PowerMode = false }, angle, sideForce);
    }

    /// <summary>Builds the flight of the last hit.</summary>
    public void BuildPhysicParameter(BBHitBall hitBall)
    {
        hitBall.BLHDegree = HIT_LHVALUE;
        hitBall.BLRDegree = HIT_LRVALUE;
        hitBall.BHitPos = HIT_POS;
        hitBall.BForce = HIT_POWER;
        hitBall.BEForce = HIT_EFORCE;
        hitBall.BuildBall();
    }

    /// <summary>Whether the pitch has come within reach of a swing. Stays true behind the plate until the pitch ends.</summary>
    public bool CheckHitRange(BBPithcerThrowBall? pThrowBall) =>
        pThrowBall?.GetPosition().Z <= PlayRules.Of(SI_RULE_DEFINE.eSRD_HZONE_START);

    public float CalcContactScaleByPitcherRelease(PITCHER_RELEASE epRelese) =>
        PlayRules.RowOffset(epRelese) is { } offset ? PlayRules.Of(BATTER_RULE.eBT_CONTACT_SCALE_BY_RELEASE_PERFECT + offset) : 1;

    private static Swing Describe(TBAEPlayer batter, TBAEPlayInfo info, Vector3 ball, Vector2 contact, bool applyStrength) =>
        new(batter, info.DEFENSE_TEAM.CURR_PITCHER, ball, contact)
        {
            Match = info.MATCH_INFO.m_eMatchPlayerType,
            Mode = info.BSWING_MODE,
            Type = info.BSWING_TYPE,
            ApplyStrength = applyStrength,
            PowerMode = KOV.DERBY_MANAGER.IS_POWER_MODE,
        };

    private static (float Min, float Max) ForceRange =>
        (PlayRules.Of(SI_RULE_DEFINE.eSRD_BATTER_MIN_FORCE), PlayRules.Of(SI_RULE_DEFINE.eSRD_BATTER_MAX_FORCE));

    private static float CalcPower(in Swing swing) =>
        swing.Batter.PLAYER_CARD.GetStat2Rate(NMPLAYER_STAT.E_POWER, ForceRange.Min, ForceRange.Max, swing.ApplyStrength);

    private static float CalcExtraPower(in Swing swing) =>
        swing is { IsSoloDerby: true, PowerMode: true }
            ? swing.Batter.PLAYER_CARD.GetPowerStat2Rate2(ForceRange.Min, ForceRange.Max, swing.ApplyStrength)
            : swing.Batter.PLAYER_CARD.GetPowerStat2Rate(ForceRange.Min, ForceRange.Max, swing.ApplyStrength);

    private float CalcContactScale(in Swing swing) =>
        CalcContactScaleByPitcherRelease(PITCH_RELEASE) * m_Swing.ModeScale(swing.Mode);

    private ContactRings CalcRings(in Swing swing, bool applyStrength) =>
        swing.Batter.CalcContactRings(CalcContactScale(swing), applyStrength);

    private bool BuildAimedHit(in Swing swing, float angle, float sideForce)
    {
        var rings = CalcRings(swing, swing.ApplyStrength);
        if (!rings.Contains(swing.Contact, swing.Ball.AsVector2()))
        {
            return false;
        }

        HIT_LHVALUE = m_Swing.BuildLHValue(rings, swing.Ball.Y - swing.Contact.Y, swing.IsBunt);
        HIT_LRVALUE = angle;
        bool punishesBadRelease = PITCH_RELEASE == PITCHER_RELEASE.ePR_BAD && swing.Distance <= rings.Inner;
        float power = swing.IsSoloDerby || punishesBadRelease ? CalcExtraPower(swing) : CalcPower(swing);
        Launch(swing, m_Swing.BuildHitForce(rings, swing.Distance, power, m_fKmPerHour, QUALITY), sideForce);
        return true;
    }

    private void Launch(in Swing swing, float fullSwingForce, float sideForce)
    {
        HIT_POWER = swing.Type switch
        {
            BATTER_SWING_TYPE.eBST_SWING or BATTER_SWING_TYPE.eBST_SLASH_SWING => fullSwingForce,
            BATTER_SWING_TYPE.eBST_FULL_AUTO_SWING or BATTER_SWING_TYPE.eBST_MANUAL_AUTO_SWING => HIT_POWER,
            _ => m_Swing.BuildBuntForce(CalcRings(swing, applyStrength: false), swing.Distance),
        };
        HIT_POS = swing.Ball with { X = swing.Contact.X + (swing.Ball.X - swing.Contact.X) / BBMath.cfEllipseRate };
        HIT_EFORCE = new Vector3(sideForce, 0, 0);
    }
}
