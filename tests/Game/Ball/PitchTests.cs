/*
 * Checks how a pitch gets its curve, its speed and its aimed or scattered point at the plate. Some
 * tests call the calculations directly; others use the inherited Throw to fill the shared
 * Calculator, from which a ball can be initialized and moved. Rule values are pinned before the
 * calculation that reads them, because the expected numbers depend on them. Random aims go through
 * AssertSpread, which compares the extremes of many draws with an expected rectangle.
 */
namespace Longball.Game.Tests;

/// <summary>A pitch's curve, speed and scatter.</summary>
public sealed class PitchTests : FieldTest
{
    /// <summary>
    /// The expected numbers rest on this zone: x from -0.3 to 0.3, y from 0.45 to 1.05, centre (0,
    /// 0.75), and nine cells 0.2 square.
    /// </summary>
    public PitchTests() => Pin(SI_RULE_DEFINE.eSRD_SZONE_WIDTH, 0.6f, 0.6f, 0.45f);

    [Fact]
    public void TheStartOfAPitchCurveIsMovedToTheHand()
    {
        var pitch = new SIBallData();
        pitch.SetPointList1([.. Enumerable.Range(0, 7).Select(i => new Vector3(0.1f * i * i, 1, 3 * i))]);
        pitch.SetPointList2([.. Enumerable.Range(0, 7).Select(i => new Vector3(0, 1, 3 * i))]);

        BBSpline curve = BBMath.BuildRealSpline(KOV.TBL.Get<SI2SplineTBL>(), new Vector3(1, 2, 17), pitch, 0.5f);

        // Mixed half and half, the table curve has x = 0.05 i², so 0, 0.05, 0.2, 0.45, 0.8. The
        // hand moves the start by (-1, +1), its x with the sign turned. That shift counts in full
        // at point 0, then 0.6, 0.2 and nothing: point 1 is 0.05 - 0.6 = -0.55 across and 1 + 0.6
        // = 1.6 high. The z values stay those of the table.
        Vector3[] points = [new(-1, 2, 0), new(-0.55f, 1.6f, 3), new(0, 1.2f, 6), new(0.45f, 1, 9), new(0.8f, 1, 12)];
        Assert.All(points, (point, i) => Near.Equal(point, curve.FindPosition(i / 6f), 0.001f));
        // A parameter past 1 gives the last point and does not extrapolate: x = 0.05 × 36 = 1.8 at
        // z 18.
        Near.Equal(new(1.8f, 1, 18), curve.FindPosition(1.5f), 0.001f);
        BBSpline asInTheTable = BBMath.BuildPreSpline(KOV.TBL.Get<SI2SplineTBL>(), pitch, 0.5f);
        Near.Equal(new(0.05f, 1, 3), asInTheTable.FindPosition(1 / 6f), 0.001f);
    }

    [Theory]
    [InlineData(0, 0.75)]
    [InlineData(0.25, 0.5)]
    [InlineData(-0.2, 1.05)]
    public void APitchWithoutBreakCrossesThePlateWhereItIsAimed(float x, float y)
    {
        Assert.True(KOV.TBL.Get<SI2BallDataTBL>().FindFromTBL(1010001, out var straight));
        // Seven points 3.3 apart with constant x and y make a straight line. Point 5 falls on z
        // 18.44, and 5/6 is its share of the curve.
        straight.SetPointList1([.. Enumerable.Range(0, 7).Select(i => new Vector3(0, 0.75f, 18.44f + 3.3f * (i - 5)))]);
        // With two equal lists, the line stays the same however they are mixed.
        straight.SetPointList2(straight.POINT_LIST1);
        straight.m_fCenterRate = 5 / 6f;
        straight.m_fEndRate = 0.9f;
        Throw(x: x, y: y);
        BBPithcerThrowBall ball = Balls.CreatePitcherThrowBall();
        ball.Initialize(Calculator, BALL_UPDATE_TYPE.e_BUT_OUTSIDE);

        // The curve tilts about a point below the pitcher, so it may reach the aimed point up to 2 cm before or behind the plate.
        Near.Equal(new(x, y, 0), Calculator.FIN_POS with { Z = 0 }, 0.001f);
        Assert.Equal(0, Calculator.FIN_POS.Z, 0.02f);
        Assert.Equal(-0.4f, ball.Transform.Position.X, 0.03f);
        // A step of ZTIME brings the ball to FIN_POS and still returns true. The next step runs
        // past the end, so it returns false and sets CUR_TIME back to 0.
        Assert.True(ball.ForceUpdate(Calculator.ZTIME));
        Near.Equal(Calculator.FIN_POS, ball.Transform.Position, 0.001f);
        Assert.False(ball.ForceUpdate(Calculator.SPEED));
        Assert.Equal(0, ball.CUR_TIME);
    }

    [Fact]
    public void PitchSpeedDependsOnThePitchersStatAndTheRelease()
    {
        Pin(SI_RULE_DEFINE.eSRD_BALLSPEED_REDUCE_BYSTR1, 0, 0, 0, 0, 1, 2, 10);
        // With no random range, the speeds can be compared exactly: a perfect release gives 145,
        // the middle of 140 and 150, and a bad one 0.9 of that, 130.5.
        Pin(KOV.TBL.Get<SI2PitcherRuleTBL>(), (int)SIPITCHER_RULE.eSPR_P_BALLSPPED_RANDOM_RANGE_VALUE, 0);
        var pitch = new SIBallData { m_UID = 1010001, m_fMinSpeed = 140, m_fMaxSpeed = 150 };
        // The middle of the two rates scales the flight time only; the reported speed stays 145.
        float slowing = (PlayRules.Of(ADJUST_RULE.eAR_FASTBALL_SPEED_RATE_MIN)
            + PlayRules.Of(ADJUST_RULE.eAR_FASTBALL_SPEED_RATE_MAX)) / 2;

        float seconds = Pitcher.CalcBallSpeed(
            PLAYER_PITCH.eP_PITCH1_4SEAM, pitch, PITCHER_RELEASE.ePR_PERFECT, out float perfect);
        Pitcher.CalcBallSpeed(PLAYER_PITCH.eP_PITCH1_4SEAM, pitch, PITCHER_RELEASE.ePR_BAD, out float bad);

        Assert.Equal(0.4543f * slowing, seconds, 0.001f);
        Assert.Equal(145, perfect, 0.001f);
        Assert.Equal(130.5f, bad, 0.001f);
        Assert.Equal(seconds, TBAEPlayer.CalcDerbyBallSpeed(PLAYER_PITCH.eP_PITCH1_4SEAM, pitch, 90, out float derby), 0.001f);
        // The derby calculation accepts a null pitch and reports 110.
        TBAEPlayer.CalcDerbyBallSpeed(PLAYER_PITCH.eP_PITCH1_4SEAM, null, 90, out float lob);
        Assert.Equal((145, 110), (derby, lob));
    }

    [Fact]
    public void APitcherThrowsHisFirstPitchTypeInPlaceOfOneHeLacks()
    {
        Pitcher.PLAYER_CARD.SetPracticePitchingStyle(PITCHER_HAND.ePH_LP_OVER, false, PLAYER_PITCH.eP_PITCH4_CURVE, 90);

        Throw(PLAYER_PITCH.eP_PITCH3_SLIDER);

        Assert.Equal((PLAYER_PITCH.eP_PITCH4_CURVE, 2010004), (Calculator.BALL_TYPE, Calculator.BALL_TYPE_ID));
        Assert.True(Calculator.SPEED > 0);
    }

    /// <summary>
    /// An inside aim stays in its own cell, and an outside aim starts at the zone's edge and goes
    /// outwards. For eTC_R these are x 0.17 to 0.3 and 0.3 to 0.43. The centre cell gives one exact
    /// point.
    /// </summary>
    [Theory]
    [InlineData(THROW_COURSE.eTC_C, true, 0, 0.75, 0, 0.75)]
    [InlineData(THROW_COURSE.eTC_U, true, -0.1, 0.85, 0.1, 0.92)]
    [InlineData(THROW_COURSE.eTC_U, false, -0.1, 1.05, 0.1, 1.18)]
    [InlineData(THROW_COURSE.eTC_D, true, -0.1, 0.45, 0.1, 0.58)]
    [InlineData(THROW_COURSE.eTC_D, false, -0.1, 0.32, 0.1, 0.45)]
    [InlineData(THROW_COURSE.eTC_L, true, -0.3, 0.65, -0.17, 0.85)]
    [InlineData(THROW_COURSE.eTC_L, false, -0.43, 0.65, -0.3, 0.85)]
    [InlineData(THROW_COURSE.eTC_R, true, 0.17, 0.65, 0.3, 0.85)]
    [InlineData(THROW_COURSE.eTC_R, false, 0.3, 0.65, 0.43, 0.85)]
    [InlineData(THROW_COURSE.eTC_RD, false, 0.1, 0.32, 0.43, 0.65)]
    public void PitchersAimAtTheCentreOfTheStrikeZoneOrNearAnEdgeOfAnOuterCell(
        THROW_COURSE course, bool inside, float left, float low, float right, float high)
    {
        var type = inside ? PITCHER_THROWPOS_TYPE.ePTT_INSIDE : PITCHER_THROWPOS_TYPE.ePTT_OUTSIDE;

        AssertSpread(new(new(left, low), new(right, high)), () =>
            Pitcher.CalcPitchingPositionByConner2(course, 4, PITCHER_RELEASE.ePR_PERFECT, type));
    }

    [Fact]
    public void AnAimPointMapsBackToItsZoneCell()
    {
        // Cells are numbered row by row, so the remainder by 3 is the column, with 0 on the left.
        for (var course = THROW_COURSE.eTC_LU; course < THROW_COURSE.eTC_MAX; course++)
        {
            Vector2 point = TBAEPlayer.CalcPitchingPositionByPractice(course);
            Assert.Equal((course, (int)course % 3), (TBAEPlayer.GetThrowCourse(point), TBAEPlayer.GetThrowPosX(point)));
        }

        // The point lies below the zone, and eTC_MAX is the answer for no cell.
        Assert.Equal(THROW_COURSE.eTC_MAX, TBAEPlayer.GetThrowCourse(new(0.2f, 0.2f)));
        // The column depends on x alone, so a point below the zone still has column 2, while x 0.4
        // is past the right edge and gives 3.
        Assert.Equal((2, 3), (TBAEPlayer.GetThrowPosX(new(0.2f, 0.2f)), TBAEPlayer.GetThrowPosX(new(0.4f, 0.75f))));
        Assert.Equal(THROW_COURSE.eTC_C, TBAEPlayer.GetThrowCourse(TBAEPlayer.CalcPitchingPositionByPatchPractice()));
        Assert.Equal(THROW_COURSE.eTC_LD, TBAEPlayer.GetThrowCourse(PlateArea.StrikeZone.Min));
        // This box reaches 0.225 to each side of the eTC_L cell's centre (-0.2, 0.75), so a draw
        // may leave its cell.
        var around = new PlateArea(new(-0.425f, 0.525f), new(0.025f, 0.975f));
        Assert.All(Enumerable.Range(0, 500), _ => Assert.True(around.Contains(Pitcher.CalcPitchingPosition(THROW_COURSE.eTC_L))));
    }

    [Fact]
    public void RandomStrikeZoneCellsCanBeLimitedToTheCornersOrTheCentre()
    {
        // With 500 even draws from nine cells, a given cell is missed with a chance of (8/9)^500,
        // so a gap in the list means that the cell cannot be drawn.
        static string Drawn(Func<THROW_COURSE> draw) =>
            string.Join(' ', Enumerable.Range(0, 500).Select(_ => (int)draw()).Distinct().Order());

        Assert.Equal("0 1 2 3 4 5 6 7 8", Drawn(() => TBAEPlayer.CalcHDerbyThrowCourse()));
        Assert.Equal("0 2 6 8", Drawn(() => TBAEPlayer.CalcHDerbyThrowCourse(DB_TPOS_TYPE.eDTT_CORNER)));
        Assert.Equal("4", Drawn(() => TBAEPlayer.CalcHDerbyThrowCourse(DB_TPOS_TYPE.eDTT_CENTER)));
        Assert.Equal("0 1 2 3 4 5 6 7", Drawn(() => TBAEPlayer.CalcPitcherThrowCourse(CALC_THROW_METHOD.eCTM_BALL)));
        Assert.Equal("4", Drawn(() => TBAEPlayer.CalcPitcherThrowCourse(CALC_THROW_METHOD.eCTM_POUT)));
    }

    [Fact]
    public void PitchesAimedIntoTheStrikeZoneScatterInsideIt()
    {
        var corner = new Vector2(0.29f, 1.03f);
        float reach = Pitcher.CalcPitcherControlError() * Pitcher.CalcPitcherReleaseWidth(PITCHER_RELEASE.ePR_NICE);

        // A reach below 0.02 would hardly stand out from the tolerance of AssertSpread.
        Assert.InRange(reach, 0.02f, 0.4f);
        AssertSpread(new(corner - new Vector2(reach), corner), () =>
            Pitcher.AdjustPitchPosition(PITCHER_RELEASE.ePR_NICE, corner));
    }

    [Fact]
    public void APitchWithABadReleaseGoesDownTheMiddle() => Assert.Equal(
        new Vector2(0, 0.75f), Pitcher.AdjustPitchPosition(PITCHER_RELEASE.ePR_BAD, new Vector2(0.29f, 1.03f)));

    /// <summary>
    /// The strip starts at the zone's right edge, 0.3, and ends at 0.3 + 0.05 in the middle row.
    /// </summary>
    [Fact]
    public void PitchersCanAimAtAStripOfGivenWidthOutsideTheZone() => AssertSpread(new(new(0.3f, 0.65f), new(0.35f, 0.85f)), () =>
        TBAEPlayer.CalcPitchingPositionByConner(THROW_COURSE.eTC_R, 0.05f, PITCHER_THROWPOS_TYPE.ePTT_OUTSIDE));

    [Fact]
    public void TheReleaseRingClosesFasterWithPoorControlOrFatigueOrRunnersOnBase()
    {
        PlayerCard card = Pitcher.PLAYER_CARD;
        // Strength stays at 100 while control changes, so that control alone explains the first
        // differences. A smaller result means a faster ring.
        card.m_Strength = 100;
        card.SetHomerunDerbyStat(NMPLAYER_STAT.E_CONTROL, 40);
        Vector3 poor = Pitcher.CalcPitcherReleaseRate();
        float hasty = Pitcher.CalcPitcherReleaseSpeed(0);
        card.SetHomerunDerbyStat(NMPLAYER_STAT.E_CONTROL, 140);
        Vector3 fine = Pitcher.CalcPitcherReleaseRate();
        float calm = Pitcher.CalcPitcherReleaseSpeed(0);
        Assert.True(poor.X > 0 && poor.X < poor.Y && poor.Y < poor.Z && poor.X < fine.X, $"{poor} {fine}");
        Assert.True(hasty < calm, $"{hasty} {calm}");
        Assert.True(Pitcher.CalcPitcherReleaseSpeed(3) < calm);
        // Control is still 140 here, so only the lost strength separates this result from the calm
        // one.
        card.m_Strength = 0;
        Assert.True(Pitcher.CalcPitcherReleaseSpeed(0) < calm);
    }

    /// <summary>
    /// Takes the smallest and largest x and y separately, so the draws must both stay inside the
    /// rectangle and reach its sides. The lower corner may be off by 0.015, the upper by only
    /// 0.002.
    /// </summary>
    private static void AssertSpread(PlateArea expected, Func<Vector2> draw)
    {
        Vector2[] points = [.. Enumerable.Range(0, 5000).Select(_ => draw())];
        Near.Equal(new(expected.Min, 0), new(points.Aggregate(Vector2.Min), 0), 0.015f);
        Near.Equal(new(expected.Max, 0), new(points.Aggregate(Vector2.Max), 0), 0.002f);
    }
}
