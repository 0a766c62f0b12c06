namespace Longball.Game.Tests;

/// <summary>The computer's pitcher and batter of a full match.</summary>
public sealed class BatteryTests : NinePlayerTest
{
    private static TBParameter Pitch => KOV.TB_PARAM;

    private TBAEPlayer Pitcher => Info.DEFENSE_TEAM.CURR_PITCHER;

    private TBAEPlayer Batter => Info.GetPlayer(SIPLAYER_ROLE.eSR_BATTER)!;

    [Theory]
    [InlineData(CALC_THROW_METHOD.eCTM_STRIKE, 100)]
    [InlineData(CALC_THROW_METHOD.eCTM_DBALL, 0)]
    public void AComputerPitchersStrikeHitsTheZoneAndAPitchAtTheBatterMissesIt(CALC_THROW_METHOD wanted, int strikes)
    {
        int thrown = 0;
        for (int i = 0; i < 100; i++)
        {
            PreparePitch();
            Pitch.CalcThrow(Info, new Vector2(2, 2), bUseCornerRandom: true, wanted);
            thrown += BBMath.CalcInSideStrikeZoneByScale(1.1f, Pitch.FIN_POS.AsVector2()) ? 1 : 0;
        }

        Assert.Equal(strikes, thrown);
        Assert.Equal(100, Enum.GetValues<PLAYER_PITCH>().Where(kind => kind < PLAYER_PITCH.eP_MAX)
            .Sum(kind => Info.ATTACK_TEAM.CURR_BATTER!.PLAYER_CARD.GetPitchAdaptationCount(kind)));
    }

    [Fact]
    public void LeaguePitchersThrowTheirOwnPitchesForStrikes()
    {
        PreparePitch();
        for (int i = 0; i < 100; i++)
        {
            Vector2 aim = Pitch.RTPlayAICalcThrowPos(Info, leagueLV: 3, PITCHER_RELEASE.ePR_PERFECT);
            Assert.Contains(Pitch.BALL_TYPE_ID, Pitcher.PLAYER_CARD.PITCHING_STYLE.m_Pitch);
            Assert.True(BBMath.CalcInSideStrikeZoneByScale(1, Pitch.PITCH_POS) && BBMath.CalcInSideStrikeZoneByScale(1.1f, aim));
        }
    }

    [Fact]
    public void APitchAtTheBatterPassesThroughItsTarget()
    {
        PreparePitch();
        Pitch.CalcThrow(Info, new Vector2(0.6f, 1), bUseCornerRandom: true, CALC_THROW_METHOD.eCTM_DBALL);
        Near.Equal(new Vector3(0.6f, 1, 0), Pitch.FIN_POS, 0.05f);
    }

    [Fact]
    public void ARecordedPitchCanBeRepeated()
    {
        PreparePitch();
        Pitch.BuildAIThrowParam2(Info);
        Assert.Equal(PITCHER_RELEASE.ePR_BAD, Pitch.PITCH_RELEASE);
        Pitch.CalcThrow(Info, Pitch.ADJ_PITCH_POS, bUseCornerRandom: false, CALC_THROW_METHOD.eCTM_AUTO);
        var replay = new TBParameter();

        replay.CalcThrowFromMsg(Pitcher, Pitch.BuildTBParam());

        Assert.Equal(Pitch.ZTIME, replay.ZTIME);
        Assert.InRange(replay.CalcPitcherFirstRateTime(), 0, replay.ZTIME);
        Assert.Equal(Pitch.BALLSPEED_KM, replay.BALLSPEED_KM, 0.1f);
        Near.Equal(Pitch.FIN_POS, replay.FIN_POS, 0.1f);
        replay.RebuildThrow(Pitcher);
        Near.Equal(Pitch.FIN_POS, replay.FIN_POS, 0.001f);
    }

    [Fact]
    public void OnlyAComputerPitchersReleaseIsGradedInAdvance()
    {
        Assert.Equal(PITCHER_RELEASE.ePR_BAD, TBParameter.UpdatePitherRelease(Info));
        (Info.AWAY_TEAM.IS_ATTACK_TEAM, Info.HOME_TEAM.IS_ATTACK_TEAM) = (false, true);
        Assert.Equal(PITCHER_RELEASE.ePR_NONE, TBParameter.UpdatePitherRelease(Info));
    }

    [Theory]
    [InlineData(3, 1, STRIKE_BALL_TYPE.eSBT_2S1B)]
    [InlineData(0, 2, STRIKE_BALL_TYPE.eSBT_2B)]
    [InlineData(1, 4, STRIKE_BALL_TYPE.eSBT_NONE)]
    [InlineData(-1, 1, STRIKE_BALL_TYPE.eSBT_NONE)]
    public void AStrikeAndBallCountMapsToItsEnumValue(int strikes, int balls, STRIKE_BALL_TYPE count) =>
        Assert.Equal(count, QRZ7_AI.CalcBatterStrikeZone(strikes, balls));

    [Fact]
    public void TheComputerOrdersALeadOnlyWithARunnerOnBase()
    {
        Match.SetSituation(0);
        Assert.False(QRZ7_AI.BuildAIRunnerLead(Info.ATTACK_TEAM));
        Match.SetSituation(0, RUNNER_TYPE.eRT_1ST_BASE);
        Assert.True(QRZ7_AI.BuildAIRunnerLead(Info.ATTACK_TEAM));
    }

    [Fact]
    public void AnEarlySwingPullsAndALateOnePushes()
    {
        float pulled = Batter.PLAYER_CARD.IS_LEFTHITTER ? 42 : -42;

        Assert.Equal(pulled, Batter.CalcPushPullAngleFromHitRange(PlayRules.Of(SI_RULE_DEFINE.eSRD_HZONE_START), out _), 0.01f);
        Assert.Equal(-pulled, Batter.CalcPushPullAngleFromHitRange(PlayRules.Of(SI_RULE_DEFINE.eSRD_HZONE_END), out _), 0.01f);
        Assert.All(Enumerable.Range(0, 50), _ =>
            Assert.InRange(MathF.Abs(TBAEPlayer.CalcPushPullAngleFromFoulRangeAI(out float _)), 43, 60));
        Assert.Equal(E_THROWBALL_BATTERSIDE.E_TB_IN_2, Batter.CalcBallSide(pulled > 0 ? 0.5f : -0.5f));
        Assert.Equal(E_THROWBALL_BATTERSIDE.E_TB_OUT_1, Batter.CalcBallSide(pulled > 0 ? -0.35f : 0.35f));
    }

    [Fact]
    public void ASwingIsPlannedNearTheMomentWhenTheBallCrossesThePlate()
    {
        PreparePitch();
        Pitch.CalcThrow(Info, new Vector2(0, 0.75f), bUseCornerRandom: false, CALC_THROW_METHOD.eCTM_AUTO);
        for (int i = 0; i < 50; i++)
        {
            Batter.CalcBatterHitTimming();
            Assert.InRange(Batter.TBA_PLAYER!.BatterHitTimming, 2 * Pitch.ZTIME - Pitch.SPEED - 0.1f, Pitch.SPEED);
        }
    }

    [Fact]
    public void AComputerBatterExpectsAStrikeAndMisjudgesItsPositionOnlySlightly()
    {
        for (int i = 0; i < 50; i++)
        {
            Assert.InRange(Batter.AdjustBatterPredictPosition(0).Length(), 0, 0.15f);
            Assert.True(BBMath.CalcInSideStrikeZone(new(TBAEPlayer.CalcAIHitPredictPosition(), 0)));
        }

        Assert.Equal(Vector2.Zero, Batter.AdjustBatterPredictPosition(1));
        Assert.InRange(
            Batter.BatterContactMoveSpeed(Pitcher), PlayRules.Of(SI_RULE_DEFINE.eSRD_CONTACT_MOVESPEED_MIN),
            PlayRules.Of(SI_RULE_DEFINE.eSRD_CONTACT_MOVESPEED_MAX));
    }

    [Fact]
    public void ABuntComesToRestNearThePlate()
    {
        Info.BSWING_MODE = BATTER_SWING_MODE.eBST_BUNT_SWING;
        Info.BSWING_TYPE = BATTER_SWING_TYPE.eBST_BUNT_SWING;
        Vector3 met = new(0, 0.75f, 0.3f);
        foreach (float above in new[] { 0, 0.03f, 0.06f })
        {
            Assert.True(Pitch.BuildHitParameter(
                Batter, Info, met, new Vector2(0, met.Y + above), BATTER_HIT_DEFINE.eBHD_BUNT, bUseBatterReduce: false));
            var ball = new BBHitBall();
            Pitch.BuildPhysicParameter(ball);
            Assert.InRange(BBMath.Flat(ball.GetLastPosition()).Length(), 2, 20);
        }
    }

    [Fact]
    public void ABatterCanSquareToBuntAndCallItOff()
    {
        Batter.BatterBuntStart();
        Assert.Equal(PLAYER_MOTION_TYPE.ePMT_B_BUNT_START, Batter.LAST_MOTION);
        Batter.BuntCancel();
        Assert.Equal(PLAYER_MOTION_TYPE.ePMT_B_BUNT_CANCEL, Batter.LAST_MOTION);
        Batter.BatterBuntStart();
        Batter.BatterBuntCancel();
        Assert.Equal(PLAYER_MOTION_TYPE.ePMT_B_BUNT_CANCEL, Batter.LAST_MOTION);

        Batter.BatterBuntStart();
        Info.BSWING_MODE = BATTER_SWING_MODE.eBST_BUNT_SWING;
        BBPithcerThrowBall ball = KOV.BALL_MANAGER.CreatePitcherThrowBall();
        Pitch.CalcThrow(Info, new Vector2(0, 0.75f), bUseCornerRandom: false, CALC_THROW_METHOD.eCTM_AUTO);
        ball.Initialize(Pitch, BALL_UPDATE_TYPE.e_BUT_OUTSIDE);
        Batter.CalcBatterHitTimming();
        for (float time = 0; time < Pitch.ZTIME && Batter.LAST_MOTION != PLAYER_MOTION_TYPE.ePMT_B_BUNT_HIT; time += 0.01f)
        {
            ball.ForceUpdate(0.01f);
            Batter.TBA_PLAYER!.UpdateBatterSwingTiming(Info, ball);
        }

        Assert.Equal(Info.MY_TEAM.IS_ATTACK_TEAM, Batter.LAST_MOTION == PLAYER_MOTION_TYPE.ePMT_B_BUNT_HIT);
        Batter.BatterReady(1);
        Wait(0.02f);
        Batter.BatterBuntCancelWithTIme();
        Wait(0.02f);
        Assert.Equal(PLAYER_MOTION_TYPE.ePMT_B_BUNT_CANCEL, Batter.LAST_MOTION);

        Batter.BatterBuntHit();
        Assert.Equal(PLAYER_MOTION_TYPE.ePMT_B_BUNT_HIT, Batter.LAST_MOTION);
        Batter.BatterBuntCancelWait(0.2f);
        Wait(0.15f);
        Assert.Equal(PLAYER_MOTION_TYPE.ePMT_B_BUNT_HIT, Batter.LAST_MOTION);
        Wait(0.1f);
        Assert.Equal(PLAYER_MOTION_TYPE.ePMT_B_BUNT_CANCEL, Batter.LAST_MOTION);

        void Wait(float seconds)
        {
            for (float time = 0; time < seconds; time += 0.01f)
            {
                World.Step(0.01f);
            }
        }
    }

    [Fact]
    public void PitchingDrillsThrowTheRequestedPitches()
    {
        int fastball = Pitcher.GetPitcherPitchType(Pitcher.PLAYER_CARD.PITCHING_STYLE.GetPitchByOrder(0));
        Vector3 machine = new(0, 1.5f, BBMath.MoundDistance - 1);

        Assert.False(Pitch.CalcThrowForPitchingMachine(machine, 0, 77, 90, Vector2.Zero));
        Assert.True(Pitch.CalcThrowForPitchingMachine(machine, 0, fastball, 40, new Vector2(0, 0.75f)));
        float slow = Pitch.BALLSPEED_KM;
        Pitch.CalcThrowForPitchingMachine(machine, 0, fastball, 140, new Vector2(0, 0.75f));
        Assert.InRange(Pitch.BALLSPEED_KM, slow + 5, slow + 60);
        float Seconds(PITCHER_RELEASE release) => TBParameter.CalcBallSpeed(0, Pitch.BALL_DATA!, release, 1, out _);
        Assert.Equal(Pitch.SPEED, Seconds(PITCHER_RELEASE.ePR_PERFECT));
        Assert.True(Seconds(PITCHER_RELEASE.ePR_BAD) > Seconds(PITCHER_RELEASE.ePR_GOOD));

        Pitch.BuildDefaultBallType(Pitcher, 1);
        Assert.Equal(fastball, Pitch.BALL_TYPE_ID);
        Pitch.ClearData();
        Pitch.BuildDefaultBallType(Pitcher, 1);
        Assert.Equal(Pitcher.GetPitcherPitchType(Pitcher.PLAYER_CARD.PITCHING_STYLE.GetPitchByOrder(1)), Pitch.BALL_TYPE_ID);

        Pitch.CalcThrowForOnlyTutorial(Pitcher, 1);
        Assert.Equal(new(0.13f, 0.55f, 0), Pitch.FIN_POS);
        Pitch.PITCH_RELEASE = PITCHER_RELEASE.ePR_BAD;
        Pitch.CalcThrowForTutorial(Info, Vector2.Zero);
        Assert.Equal(new(0, 0.75f), Pitch.PITCH_POS);
        Pitch.CalcPracticeThrow(Pitcher);
        Assert.Equal((fastball, PITCHER_RELEASE.ePR_BAD), (Pitch.BALL_TYPE_ID, Pitch.PITCH_RELEASE));

        SIBallData ball = TBParameter.CalcDerbyBallType(Pitcher, PLAYER_PITCH.eP_PITCH1_4SEAM)!;
        float own = TBParameter.CalcDerbyBallSpeed(ball, DB_SPEED.eDBS_FAST, bMyTeamBats: true, out float fast);
        float others = TBParameter.CalcDerbyBallSpeed(ball, DB_SPEED.eDBS_SLOW, bMyTeamBats: false, out float easy);
        Assert.True(fast > easy && own > others);
        Assert.InRange(TBParameter.CalcDerbyBallQuality(DB_SPEED.eDBS_SLOW), 0.2f, 0.5f);
    }

    private void PreparePitch()
    {
        Pitch.ClearData();
        Pitch.PITCH_RELEASE = PITCHER_RELEASE.ePR_PERFECT;
        Pitcher.CalcPitcherThrowPos(PLAYER_MOTION_TYPE.ePMT_P_THROW_1);
    }
}
