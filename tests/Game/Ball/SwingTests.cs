/*
 * Checks the elevation, direction and force that a swing gives the ball, and the timing verdict.
 * The constructor pins the rules and then throws a pitch, so Calculator is ready for every test.
 * SwingAt places the ball relative to the bat, a BuildHitParameter method turns that swing into
 * the HIT values of Calculator, and the test compares these with numbers worked out from the
 * pinned rules.
 */
namespace Longball.Game.Tests;

/// <summary>The launch that a swing gives the ball, and whether the swing is on time.</summary>
public sealed class SwingTests : FieldTest
{
    private static readonly Vector2 s_bat = new(0, 0.75f);

    // Sets the vertical radii of the bat's three contact areas to 4, 10 and 20 cm, and every batter's force to 300. The pitch
    // adds no force unless a test changes that.
    public SwingTests()
    {
        Pin(SI_RULE_DEFINE.eSRD_MID_CONTACT_MAX, 0.08f, 0.08f, 0.2f, 0.2f, 0.4f, 0.4f, 0.2f);
        Pin(SI_RULE_DEFINE.eSRD_MID_CONTACT_ANGLE_MAX, 30, 60, 80, 20, 8, -12);
        Pin(SI_RULE_DEFINE.eSRD_CONTACT_BAT_SIZE_ANGLE_MID, 40, 60);
        Pin(SI_RULE_DEFINE.eSRD_BATTER_MAX_FORCE, 300, 300, 0, 0.5f, 0, 0, 0.7f, 0.5f);
        Pin(SI_RULE_DEFINE.eSRD_HFORCE2_EXT_UP_ANGLE, 60, 40, 30, 20, 10, -10);
        Pin(SI_RULE_DEFINE.eSRD_HFORCE2_REDUCE_BY_U_HITPOS2, 0.5f, 0.8f, 1, 0.9f, 0.6f);
        Pin(KOV.TBL.Get<SI2BatterRuleTBL>(), (int)BATTER_RULE.eBT_CONTACT_SCALE_BY_RELEASE_PERFECT, 1);
        Throw();
    }

    /// <summary>
    /// Values run evenly between the edges of an outer contact area. An offset of 0.07 is halfway
    /// between the radii 0.04 and 0.10, so the elevation is halfway between 30 and 60, 45, and the
    /// force is 300 × 0.85 = 255, halfway between factors 1 and 0.7.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 20, 0, 300)]
    [InlineData(0, 0.02, 27.5, 0, 300)]
    [InlineData(0, -0.02, 21, 0, 300)]
    [InlineData(0, 0.07, 45, 0, 255)]
    [InlineData(0, -0.07, 14, 0, 255)]
    [InlineData(0, 0.15, 70, 0, 180)]
    [InlineData(0, -0.15, -2, 0, 180)]
    [InlineData(0.05, 0, 20, 20, 300)]
    [InlineData(-0.126, 0, 20, -45.2, 255)]
    [InlineData(0.27, 0, 20, 60, 180)]
    public void WhereTheBallMeetsTheBatDecidesTheLaunch(float right, float up, float elevation, float direction, float force)
    {
        Assert.True(Calculator.BuildHitParameter_Manual(SwingAt(right, up)));

        Near.Equal(new(elevation, direction, force), new(Calculator.HIT_LHVALUE, Calculator.HIT_LRVALUE, Calculator.HIT_POWER));
        // The areas are 1.8 times as wide as they are high, so the sideways offset is divided by
        // 1.8 and the height is kept.
        Near.Equal(new(right / 1.8f, 0.75f + up, 0), Calculator.HIT_POS, 0.0001f);
    }

    // The rings reach 7.2, 18 and 36 cm to each side.
    [Theory]
    [InlineData(-0.072, -10)]
    [InlineData(-0.126, -20)]
    [InlineData(0.036, 5)]
    [InlineData(0.09, 15)]
    [InlineData(0.27, 45)]
    public void TheContactRingThatTheBallHitsCanDecideItsDirection(float right, float direction)
    {
        // The first three angles are for the left and the last three for the right. At 0.09 the
        // ball is a sixth of the way from 0.072 to 0.18, so the direction is 10 + 30 / 6 = 15.
        Pin(SI_RULE_DEFINE.eSRD_MID_CONTACT_ANGLE_L, -10, -30, -50, 10, 40, 50);

        Assert.True(Calculator.BuildHitParameter_Manual_LRDist(SwingAt(right, 0)));

        Assert.Equal(direction, Calculator.HIT_LRVALUE, 0.01f);
    }

    /// <summary>
    /// The areas are ellipses. The last row is within 0.36 sideways and 0.2 vertically, but 0.75² +
    /// 0.75² = 1.125 is more than 1, so it misses.
    /// </summary>
    [Theory]
    [InlineData(0, 0.202)]
    [InlineData(0.365, 0)]
    [InlineData(0.27, -0.15)]
    public void AMissDoesNotChangeTheLastHit(float right, float up)
    {
        Calculator.BuildHitParameter_Manual(SwingAt(0, 0));

        Assert.False(Calculator.BuildHitParameter_Manual(SwingAt(right, up)));
        Assert.False(Calculator.BuildHitParameter_Auto(SwingAt(right, up)));
        Assert.False(Calculator.BuildHitParameter_AI_Auto(SwingAt(right, up), AI_DERBY_BATTER_CALC_RESULT.eABCR_MID_BALL_RESULT));
        Assert.Equal(300, Calculator.HIT_POWER);
    }

    [Fact]
    public void ThePitchSpeedAddsTheSameForceIfItIsShownInMiles()
    {
        Pin(SI_RULE_DEFINE.eSRD_PITCHER_BALLSPPED_FORCE_MAX, 160, 0.5f, 20, 0);
        GAME_OPTION_MANAGER.METRIC_SYSTEM = true;
        // This second pitch is needed because the one from the constructor was thrown with the
        // option off. It leaves miles in BALLSPEED_KM.
        Throw();
        GAME_OPTION_MANAGER.METRIC_SYSTEM = false;

        Calculator.BuildHitParameter_Manual(SwingAt(0, 0));

        Assert.Equal(0.5f, Calculator.QUALITY, 0.001f);
        Assert.InRange(Calculator.BALLSPEED_KM, 75, 105);
        // The force still counts kilometres: a shown 90 is 144.84, which gives 300 + 0.5 × 134.84
        // = 367.42.
        Assert.Equal(300 + 0.5f * (Calculator.BALLSPEED_KM * 1.609344f - 10), Calculator.HIT_POWER, 0.01f);
    }

    /// <summary>
    /// Between the pinned angles the factor changes evenly: 55 is a quarter of the way from 60 to
    /// 40, so 0.5 + 0.25 × 0.3 = 0.575. At -30, below the last angle, it stays 0.6.
    /// </summary>
    [Theory]
    [InlineData(70, 0.5)]
    [InlineData(60, 1)]
    [InlineData(55, 0.575)]
    [InlineData(32, 0.96)]
    [InlineData(25, 1)]
    [InlineData(12, 0.92)]
    [InlineData(5, 0.825)]
    [InlineData(-30, 0.6)]
    public void TheForceOfAnUnaimedHitDependsOnItsElevation(float elevation, float factor) =>
        Assert.Equal(100 * factor, SwingRules.Loaded.BuildHitForce2(elevation, 100), 0.01f);

    [Theory]
    [InlineData(AI_DERBY_BATTER_CALC_RESULT.eABCR_PERFECT_BALL_RESULT_NOT_FOUL, 27.5, 30, 35)]
    [InlineData(AI_DERBY_BATTER_CALC_RESULT.eABCR_HIGH_BALL_RESULT, 60, 60, 42)]
    [InlineData(AI_DERBY_BATTER_CALC_RESULT.eABCR_LOW_BALL_RESULT, 8, 8, 42)]
    public void ComputerSwingsGiveThePlannedKindOfHit(AI_DERBY_BATTER_CALC_RESULT plan, float lowest, float highest, float widest)
    {
        // The results may vary from call to call, so the limits are checked over many swings.
        for (int i = 0; i < 200; i++)
        {
            Assert.True(Calculator.BuildHitParameter_AI_Auto(SwingAt(0, 0), plan));
            Assert.InRange(Calculator.HIT_LHVALUE, lowest - 0.01f, highest + 0.01f);
            Assert.InRange(Calculator.HIT_LRVALUE, -widest, widest);
        }
    }

    /// <summary>
    /// Both ends of the zone count as on time. The ball flies towards smaller z, so above 1.5 the
    /// swing is early and below -0.9 it is late.
    /// </summary>
    [Theory]
    [InlineData(1.51, BATTER_SWING_JUDGMENT.eBSJ_FAST)]
    [InlineData(1.5, BATTER_SWING_JUDGMENT.eBSJ_GOOD)]
    [InlineData(-0.9, BATTER_SWING_JUDGMENT.eBSJ_GOOD)]
    [InlineData(-0.91, BATTER_SWING_JUDGMENT.eBSJ_LATE)]
    public void ASwingAtEitherEndOfTheHitZoneIsOnTime(float ballZ, BATTER_SWING_JUDGMENT verdict)
    {
        Pin(SI_RULE_DEFINE.eSRD_HZONE_START, 1.5f, -0.9f);

        Assert.Equal(verdict, TBAEPlayer.JudgeTiming(ballZ));
    }

    private Swing SwingAt(float right, float up) => new(Batter, Pitcher, new Vector3(s_bat.X + right, s_bat.Y + up, 0), s_bat);
}
