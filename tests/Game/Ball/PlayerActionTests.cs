/*
 * Checks that the motions of pitcher and batter follow each other correctly and raise their play
 * events at the right moment. The constructor gives both players a figure, puts the batter in his
 * waiting motion and makes a pitch, so that Calculator holds a curve. A typical test starts an
 * action, lets the inherited Play advance the game by some seconds, and then reads the last motion
 * and the shared Events list. The rest cover animation ids, placing, turning and a body without a
 * figure.
 */
namespace Longball.Game.Tests;

/// <summary>The actions of pitcher and batter, and the events they raise.</summary>
public sealed class PlayerActionTests : FieldTest
{
    public PlayerActionTests()
    {
        Pitcher.CreateObject(PITCHER_HAND.ePH_RP_OVER);
        Pitcher.SetPosition(new Vector3(0, 0, BBMath.MoundDistance));
        Batter.CreateObject(PITCHER_HAND.ePH_RP_OVER);
        Batter.PlayAnimationForce(PLAYER_MOTION_TYPE.ePMT_B_WAIT);
        // The throw position is worked out before Throw builds the curve; the wind-up test
        // compares the start of that curve with the hand.
        Pitcher.CalcPitcherThrowPos(PLAYER_MOTION_TYPE.ePMT_P_THROW_1);
        Throw();
    }

    /// <summary>
    /// In each row at most one of the two ids differs from 0, and 0 stands for no animation.
    /// ePMT_NONE and ePMT_MAX have none for either team.
    /// </summary>
    [Theory]
    [InlineData(PLAYER_MOTION_TYPE.ePMT_NONE, 0, 0)]
    [InlineData(PLAYER_MOTION_TYPE.ePMT_B_READY, 200001, 0)]
    [InlineData(PLAYER_MOTION_TYPE.ePMT_B_GESTURE_DANCE, 5000008, 0)]
    [InlineData(PLAYER_MOTION_TYPE.ePMT_B_SWING_MISS_3, 200035, 0)]
    [InlineData(PLAYER_MOTION_TYPE.ePMT_R_HOMEIN_3D, 800036, 0)]
    [InlineData(PLAYER_MOTION_TYPE.ePMT_C_THROW_RETURN, 0, 300005)]
    [InlineData(PLAYER_MOTION_TYPE.ePMT_P_RETURN1, 0, 400000)]
    [InlineData(PLAYER_MOTION_TYPE.ePMT_P_RETURN_1, 0, 400015)]
    [InlineData(PLAYER_MOTION_TYPE.ePMT_DC_SLIDINGCATCH_R_READY, 0, 500024)]
    [InlineData(PLAYER_MOTION_TYPE.ePMT_DC_GESTURE_BAD, 0, 5000011)]
    [InlineData(PLAYER_MOTION_TYPE.ePMT_DI_BASECATCH_TAGR_END, 0, 600025)]
    [InlineData(PLAYER_MOTION_TYPE.ePMT_GESTURE_STANDIDLE_2, 0, 900001)]
    [InlineData(PLAYER_MOTION_TYPE.ePMT_MAX, 0, 0)]
    public void NoMotionHasAnAnimationForBothTheBattingAndTheFieldingTeam(PLAYER_MOTION_TYPE type, int batting, int fielding) =>
        Assert.Equal((batting, fielding), ((int)MOTION_CONVERT.ATTACKER_R_MOTION(type), (int)Pitcher.GetMotionData(type)));

    [Fact]
    public void ThePitchLeavesTheHandAtTheEndOfTheWindUp()
    {
        float windUp = MOTION_CONVERT.GetMotionTime(Pitcher, PLAYER_MOTION_TYPE.ePMT_P_THROW_1);
        Assert.InRange(windUp, 0.8f, 2.5f);

        Pitcher.PitcherThrowStart(PLAYER_MOTION_TYPE.ePMT_P_THROW_1);
        // Stops 0.04 s before the end of the wind-up, when the ball must still be in the hand. The
        // later 0.1 s passes the end by 0.06 s.
        Play(windUp - 0.04f);
        Assert.Empty(Events);
        Assert.Same(Pitcher, Balls.ATTACH_BALL?.AttachedPlayer);

        // Puts the figure in the last pose of the wind-up, so that the hand is where it lets go of
        // the ball.
        Pitcher.POBJECT!.LastSample(PLAYER_MOTION_TYPE.ePMT_P_THROW_1);
        // The figure stands at y 0 in this test, but the curve starts from a hand on the mound,
        // hence the added 0.3.
        Vector3 handOnMound = Balls.ATTACH_BALL!.Transform.Position + new Vector3(0, 0.3f, 0);
        Near.Equal(handOnMound, Calculator.SPLINE!.FindPosition(0), 0.35f);

        Play(0.1f);
        Assert.Equal(PLAY_EVENT.ePE_TBA_PITCHER_THROW, Assert.Single(Events).Event);
        Assert.Equal(PLAYER_MOTION_TYPE.ePMT_P_THROW_END1, Pitcher.LAST_MOTION);
    }

    [Theory]
    [InlineData(0.1, PLAYER_MOTION_TYPE.ePMT_B_WAIT)]
    [InlineData(1.95, PLAYER_MOTION_TYPE.ePMT_B_READY)]
    public void ASwingIsJudgedOnlyInTheFrameOfTheTap(float tap, PLAYER_MOTION_TYPE stance)
    {
        Batter.BatterReady(2);
        Play(tap);
        Assert.Equal(stance, Batter.LAST_MOTION);

        Batter.BatterSwingStart(new Vector3(0, 0.75f, 0));
        // One fixed update is enough to raise the event, and three more seconds must not raise a
        // second one.
        Batter.FixedUpdatePlayer();
        Assert.Equal(PLAY_EVENT.ePE_TBA_BATTER_HIT_START, Assert.Single(Events).Event);

        Play(3);
        Assert.Single(Events);
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void OnlyAForcedMotionCancelsTheThrowInProgress(bool forced, int events)
    {
        Pitcher.PitcherThrowStart(PLAYER_MOTION_TYPE.ePMT_P_THROW_1);
        Pitcher.PlayerMotionStatus(PLAYER_MOTION_TYPE.ePMT_P_RETURN1, forced);

        // Four seconds outlast the wind-up, which is at most 2.5 s, so a missing event means a
        // cancelled throw and not a late one.
        Play(4);

        Assert.Equal(events, Events.Count);
    }

    [Fact]
    public void EndingAnActionEarlyStillTriggersItsFollowUp()
    {
        Pitcher.PitcherThrowStart(PLAYER_MOTION_TYPE.ePMT_P_THROW_1);
        Play(0.1f);
        // Only 0.1 s of a wind-up of at least 0.8 s has passed, so the event that follows comes
        // from the clearing and not from the normal end.
        Pitcher.ForceClearStatus();
        Play(0.1f);
        Assert.Equal(PLAY_EVENT.ePE_TBA_PITCHER_THROW, Assert.Single(Events).Event);

        Batter.Batter4BallThrowReady();
        Play(0.1f);
        Assert.Equal(PLAYER_MOTION_TYPE.ePMT_B_READY, Batter.LAST_MOTION);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ADerbyBatterStepsBackOnlyAfterAFairHit(bool foul)
    {
        Batter.DBY_BatterHitWait(false, foul);

        Play(4);

        Assert.Equal(!foul, Batter.LAST_MOTION == PLAYER_MOTION_TYPE.ePMT_B_STEPBACK);
    }

    [Fact]
    public void ReplacingAPlayersFigureAlsoRemovesTheBallInItsHand()
    {
        Pitcher.PlayAnimationForce(PLAYER_MOTION_TYPE.ePMT_P_WAIT_1);
        // Kept now because GetBaseObject returns the new figure after CreateObject.
        SceneObject old = Pitcher.GetBaseObject()!;

        Pitcher.CreateObject(PITCHER_HAND.ePH_RP_OVER);
        Play(0.1f);
        Assert.True(old.IsDestroyed);
        Assert.False(Pitcher.IsBallAttached);
        Assert.Null(Balls.GetBallObject());

        // The same waiting motion puts a ball in the new figure's hand, and that ball must belong
        // to the new figure's part of the scene.
        Pitcher.PlayAnimationForce(PLAYER_MOTION_TYPE.ePMT_P_WAIT_1);
        Assert.True(Balls.ATTACH_BALL?.Owner.IsWithin(Pitcher.GetBaseObject()!));
    }

    [Fact]
    public void APlayerIsPlacedOnTheMoundsSurfaceOrOnTheGround()
    {
        // The box is centred on the origin, so its top is at 0.25 and it reaches z 30. Both
        // players stand over it; the pitcher is lifted to 0.25, while the batter goes to y 0 even
        // from 0.5.
        new SceneObject("Mound") { Layer = (int)SCENE_LAYER.eSL_MOUND }.Add(new BoxCollider { Size = new(60, 0.5f, 60) });

        Pitcher.SetPosition(new Vector3(0, 0, 18));
        Batter.SetPosition(new Vector3(0, 0.5f, 10));

        Near.Equal(new(0, 0.25f, 18), Pitcher.GetPosition());
        Near.Equal(new(0, 0, 10), Batter.GetPosition());
    }

    [Fact]
    public void AFigureCanTurnItsBodyAndHeadAndMoveItsShadow()
    {
        TBAEObject body = Batter.POBJECT!;
        Batter.SetPosition(Vector3.Zero);
        Batter.LookAt(new Vector3(5, 3, 0));
        Assert.Equal(90, body.GetRotationAngle().Y, 0.01f);

        Batter.PlayAnimationForce(PLAYER_MOTION_TYPE.ePMT_B_READY);
        Vector3 sight = new(5, 1, 5);
        Transform head = body.OFINDER!.FindObject("Bip001 Head")!.Transform;
        float aside = Maths.Angle(head.Forward, sight - head.Position);
        Batter.SetPlayerLookIK(sight, bHead: true, 5);
        Play(1);
        // After a second the head must have turned at least half of the way towards the target.
        Assert.InRange(Maths.Angle(head.Forward, sight - head.Position), 0, aside / 2);

        body.SetDummyPosition(DUMMY_TYPE.eDT_SHADOW, new(1, 0, 2));
        Near.Equal(new(1, 0, 2), body.GetDummyPosition(DUMMY_TYPE.eDT_SHADOW, false));
    }

    [Fact]
    public void APlayerWithoutAFigureStillHasAPositionHeadingAndHand()
    {
        var body = new TBAEAIObject();
        body.Initialize(Pitcher);
        body.SetPosition(new(3, 0.5f, 10));
        // Without a figure or a throwing motion, the hand is taken to be 1 m above the position.
        Near.Equal(new(3, 1.5f, 10), body.GetDummyPosition(DUMMY_TYPE.eDT_THROW, false));

        // The target is higher than the body, but the heading stays level and points along +X.
        body.LookAt(new Vector3(9, 2, 10), bSmooth: true);
        Near.Equal(Vector3.UnitX, body.GetForward());
        Assert.Equal(90, body.GetRotationAngle().Y, 0.01f);
        Near.Equal(Vector3.UnitZ, body.VectorInvRotate(Vector3.UnitX));
        // The step is in the body's own directions: facing +X, 2 forward moves x from 3 to 5. The
        // height also drops from 0.5 to 0.
        body.ApplyReposition(new(0, 0, 2));
        Near.Equal(new(5, 0, 10), body.GetPosition());
        body.LookAtBack(new(9, 0, 10), bSmooth: false);
        Near.Equal(-Vector3.UnitX, body.GetForward());
        // Looking at its own position gives no direction, and the heading falls back to +Z.
        body.LookAt(body.GetPosition(), bSmooth: false);
        Near.Equal(Vector3.UnitZ, body.GetForward());

        // After a throwing motion, the hand is where that motion releases the ball.
        body.PlayAnimationForce(PLAYER_MOTION_TYPE.ePMT_P_THROW_1, 1, 0);
        Assert.True(KOV.TBL.Get<SI2ThrowCatchTBL>().FindFromTBL(Pitcher.GetMotionData(body.LAST_MOTION), out var release));
        Near.Equal(body.GetPosition() + release.v3RPos, body.GetDummyPosition(DUMMY_TYPE.eDT_THROW, false));
    }
}
