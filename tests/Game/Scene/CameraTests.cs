/*
 * Drives the game camera through its public calls, lets time pass with Step and compares the
 * camera's type, place, direction or field of view with the camera table or with a target in the
 * scene. Tests of a single camera mode write that mode into the table row of the Follow view and
 * then activate it; Watch does this together with a flying ball. The last tests cover taking,
 * caching and saving pictures and need no match.
 */
namespace Longball.Game.Tests;

/// <summary>The game camera's blends and views, and the camera that takes pictures.</summary>
public sealed class CameraTests : DerbyTest
{
    /// <summary>
    /// The view whose table row the tests rewrite to try out a camera mode.
    /// </summary>
    private const E_CAMERA_TYPE2 Follow = E_CAMERA_TYPE2.eCT_HDERBY_PLAY_C;

    private static HGameCameraManager Camera => KOV.GAME_CAMERA;

    private static Vector3 Place => Camera.MAIN_TRANSFORM.Position;

    [Fact]
    public void ABlendTurnsTheCameraTheShortWay()
    {
        Camera.ActiveCamera(E_CAMERA_TYPE2.eCT_BATTER_R_HIT_L);
        Camera.ActiveCamera(E_CAMERA_TYPE2.eCT_BATTER_R, CAMERA_ACTION.eCA_LERP, 1);
        Step(0.5f);
        // A forward Z above 0.95 means that the camera is within about 18 degrees of the Z axis
        // halfway through the blend. A turn the long way round would point it elsewhere by then.
        Assert.True(Camera.MAIN_TRANSFORM.Forward.Z > 0.95f, "the camera turns the long way");
    }

    [Fact]
    public void ADelayedSwitchKeepsTheOldViewUntilItsTime()
    {
        Camera.ActiveCamera(E_CAMERA_TYPE2.eCT_BATTER_R);
        Camera.ActiveCamera(E_CAMERA_TYPE2.eCT_PAPP, CAMERA_ACTION.eCA_DELAY, 0.5f);
        Step(0.4f);
        Assert.Equal(E_CAMERA_TYPE2.eCT_BATTER_R, Camera.CAMERA_TYPE);
        Step(0.2f);
        Assert.Equal(E_CAMERA_TYPE2.eCT_PAPP, Camera.CAMERA_TYPE);
    }

    [Theory]
    [InlineData(CAMERA_ACTION.eCA_LERP)]
    [InlineData(CAMERA_ACTION.eCA_DELAY)]
    [InlineData(CAMERA_ACTION.eCA_CLEAR)]
    public void BlendingDelayingOrClearingDoesNotMoveTheCameraAtOnce(CAMERA_ACTION action)
    {
        Camera.ActiveCamera(E_CAMERA_TYPE2.eCT_HDERBY_OPENNING);
        Step(2);
        // No time passes between this reading and the check, so a jump made by the call itself
        // would show.
        Vector3 before = Place;

        Camera.ActiveCamera(E_CAMERA_TYPE2.eCT_BATTER_R, action, 1);

        Near.Equal(before, Place);
    }

    [Fact]
    public void ABlendOfZeroSecondsReachesItsViewAtOnce()
    {
        Camera.ActiveCamera(E_CAMERA_TYPE2.eCT_BATTER_R, CAMERA_ACTION.eCA_LERP);

        Near.Equal(RowOf(E_CAMERA_TYPE2.eCT_BATTER_R).m_v3Position, Place);
    }

    [Fact]
    public void AShakenCameraReturnsToItsPlace()
    {
        Camera.ActiveCamera(E_CAMERA_TYPE2.eCT_BATTER_R);
        Vector3 still = Place;
        Camera.CameraPowerShake();
        Step(0.15f);
        // The lower bound proves that the camera moves at all; without it, a shake that does
        // nothing would pass the test.
        Assert.InRange(Vector3.Distance(still, Place), 0.001f, 0.101f);

        Step(0.15f);
        Near.Equal(still, Place);
    }

    [Fact]
    public void TheChaseCameraStopsFarFromHomePlateAndStaysActiveIfTheBallIsHidden()
    {
        BBHitBallObject ball = Watch(new() { m_eParam = eCAMERA_PARAM.eCT_HDERBY_CHILD, v3DeltaPos1 = new(50, 999, 0) });
        // While it chases, the camera keeps its offset from the ball to within a metre. By the end
        // it must have fallen at least 10 behind the ball along Z, which shows that it has stopped
        // following.
        Vector3 behind = Place - ball.Transform.Position;
        Step(1);
        Assert.InRange(Vector3.Distance(behind, Place - ball.Transform.Position), 0, 1);
        Assert.True(Place.Z > 20);

        // If the camera hung below the ball in the scene, hiding the ball would switch off the
        // picture as well.
        ball.Owner.SetActive(false);
        Assert.True(Camera.MAIN_CAMERA.Owner.ActiveInHierarchy);
        ball.Owner.SetActive(true);
        Step(3);
        Assert.InRange(Place.Z, 80, ball.Transform.Position.Z - 10);
    }

    [Fact]
    public void TheZoomKeepsTheBallInTheMiddleAndStopsAtItsLimit()
    {
        // The limit lies only 3 degrees below the view's normal field of view, so two seconds are
        // enough to reach it.
        float narrowest = RowOf(Follow).m_fFOV - 3;
        BBHitBallObject ball = Watch(new() { m_eParam = eCAMERA_PARAM.eCT_HDERBY_FOV, fFOVEnd = narrowest });
        Step(2);

        Assert.Equal(narrowest, Camera.MAIN_CAMERA.FieldOfView, 0.1f);
        AssertLooksAt(ball.Owner);
    }

    [Fact]
    public void TheCameraFollowsTheBallFromTheBatWithoutJerks()
    {
        const float Frame = 1 / 60f;
        Watch(RowOf(Follow).m_PData);
        Assert.InRange(Pitch(), -5, 10);
        for (int frame = 0; frame < 30; frame++)
        {
            float before = Pitch();
            Step(Frame);
            Assert.InRange(Pitch() - before, -1, 3.3f);
        }

        // Euler angles wrap at 360. Taking the difference to 0 turns 350 and 10 into values 20
        // apart instead of 340, so a camera that passes the horizon does not look like a jerk.
        static float Pitch() => Maths.DeltaAngle(Camera.MAIN_TRANSFORM.EulerAngles.X, 0);
    }

    [Theory]
    [InlineData(eCAMERA_PARAM.eCP_LOOKAT_DELTA, SIPLAYER_ROLE.eSR_PITCHER, BBMath.MoundDistance)]
    [InlineData(eCAMERA_PARAM.eCP_LOOK_ANIMATION, SIPLAYER_ROLE.eSR_BATTER, 0)]
    public void AViewLooksAtThePlayerGivenInItsTableRow(eCAMERA_PARAM mode, SIPLAYER_ROLE role, float depth)
    {
        Start(1, 1);
        // The pitcher and the batter have to be on the field before the view is activated and
        // looks for its target.
        PlayUntil(TMATCHPLAYER_STATE.eTPS_QRZ7_HDERBY_BATTING_READY);
        RowOf(Follow).m_PData = new() { m_eParam = mode, eLookPlayer = role, targetName = "Bip001 Head", clipName = "Closer" };

        Camera.ActiveCamera(Follow);

        AssertLooksAt(Camera.LOOK_AT.TARGET_OBJ!);
        Assert.Equal(depth, Camera.LOOK_AT.TARGET_OBJ!.Transform.Position.Z, 1f);
    }

    [Fact]
    public void AViewLooksAtTheScoreboardIfItsTableRowSaysSo()
    {
        const E_GROUND_OBJECT_TYPE board = E_GROUND_OBJECT_TYPE.eGOT_SCORE_BOARD;
        // The scoreboard belongs to the park, so a park has to be open before the view can find
        // it.
        KOV.GROUND_MANAGER.InitializeFromHomeTeamUID2(
            10101, HGroundManager.E_HGROUND_TYPE.eGRT_HDERBY, HGroundManager.enumLightType.day);
        RowOf(Follow).m_PData = new() { m_eParam = eCAMERA_PARAM.eCP_LOOKAT_OBJECT, iValue1 = (int)board };

        Camera.ActiveCamera(Follow);

        AssertLooksAt(KOV.GROUND_MANAGER.GetGroundObject(board)!);
    }

    [Theory]
    [InlineData(E_CAMERA_TYPE2.eCT_BATTER_L_HIT_LH, SIPLAYER_ROLE.eSR_SSMAN, 60, E_CAMERA_TYPE2.eCT_PLAY_L)]
    [InlineData(E_CAMERA_TYPE2.eCT_BATTER_R_HIT_R, SIPLAYER_ROLE.eSR_RFMAN, 51, E_CAMERA_TYPE2.eCT_OTF_PLAY_R_H)]
    [InlineData(E_CAMERA_TYPE2.eCT_BATTER_R, SIPLAYER_ROLE.eSR_CFMAN, 50, E_CAMERA_TYPE2.eCT_OTF_PLAY_C)]
    public void TheViewAfterAHitDependsOnTheSideAndLaunchAngleOfTheHitAndOnTheFielder(
        E_CAMERA_TYPE2 hitView, SIPLAYER_ROLE fielder, float elevation, E_CAMERA_TYPE2 expected)
    {
        BBHitBallObject ball = Watch(default);
        // Replaces the launch angle that the ball got from the hit in Watch, so each row can set
        // its own.
        ball.BBall.BLHDegree = elevation;
        // The side of the hit is taken from the view that is active now, so this must come before
        // the choice of the next view. The angle alone does not decide: at 60 degrees the
        // shortstop still gets the plain left view.
        Camera.ActiveCamera(hitView);

        Camera.ProcessNextPlayCamera(new TBAEPlayer { PLAYER_ROLE = fielder }, ball.BBall);

        Assert.Equal(expected, Camera.CAMERA_TYPE);
    }

    [Fact]
    public void AfterAPanTheCameraLooksAtTheEndPointNotTheBall()
    {
        BBHitBallObject ball = Watch(default);
        Camera.ActiveCamera(E_CAMERA_TYPE2.eCT_PLAY_C);
        Step(0.5f);
        Assert.True(Vector3.Dot(Camera.MAIN_TRANSFORM.Forward, (ball.Transform.Position - Place).Normalized()) > 0.95f);

        // The pan takes one second from the first point to the second. After 0.1 seconds the
        // camera still looks towards negative X, near the start at -15; after 2.1 seconds it looks
        // 2 above the end point and no longer at the ball.
        Camera.ChangeDynamicCameraParam(1, new(-15, 0, 30), new(20, 0, 20));
        Step(0.1f);
        Assert.True(Camera.MAIN_TRANSFORM.Forward.X < -0.1f);
        Step(2);
        Assert.InRange(Maths.Angle(Camera.MAIN_TRANSFORM.Forward, new Vector3(20, 2, 20) - Place), 0, 0.5f);
        Assert.InRange(Camera.MAIN_CAMERA.FieldOfView, 20, 42);

        // The lens is set for the point on the ground, although the camera looks above it.
        float distance = Vector3.Distance(Place, new(20, 0, 20));
        Assert.Equal(Camera.FOVLerpDist(distance), Camera.MAIN_CAMERA.FieldOfView, 0.001f);
    }

    [Fact]
    public void QueuedViewsFollowEachOtherAndSendTheirEvents()
    {
        var listener = new Listener();
        KOV.TPLAY_MANAGER = listener;
        Camera.SetCameraSystem(CAMERA_SYSTEM.eCS_PUSH);
        // The first event is sent when a view starts and the second when its time is up. At 0.9
        // seconds nothing has been sent; at 1.1 the end of the left view and the start of the
        // right one have each sent theirs, in that order.
        Camera.PushCamera(E_CAMERA_TYPE2.eCT_PLAY_L, 1, PLAY_EVENT.ePE_NONE, PLAY_EVENT.ePE_CAMERA_LERP_COMPLETE);
        Camera.PushCamera(E_CAMERA_TYPE2.eCT_PLAY_R, 1, PLAY_EVENT.ePE_HDERBY_HOMERUN, PLAY_EVENT.ePE_NONE);
        Assert.True(Camera.NextPushCamera());
        Step(0.9f);
        Assert.Equal((E_CAMERA_TYPE2.eCT_PLAY_L, 0), (Camera.CAMERA_TYPE, listener.Heard.Count));
        Step(0.2f);
        Assert.Equal(E_CAMERA_TYPE2.eCT_PLAY_R, Camera.CAMERA_TYPE);
        Assert.Equal([PLAY_EVENT.ePE_CAMERA_LERP_COMPLETE, PLAY_EVENT.ePE_HDERBY_HOMERUN], listener.Heard);

        // Going back to the normal system must drop the waiting view, or it would appear during
        // the next two seconds.
        Camera.PushCamera(E_CAMERA_TYPE2.eCT_PAPP, 1, PLAY_EVENT.ePE_NONE, PLAY_EVENT.ePE_NONE);
        Camera.SetCameraSystem(CAMERA_SYSTEM.eCS_NORMAL);
        Step(2);
        Assert.Equal(E_CAMERA_TYPE2.eCT_PLAY_R, Camera.CAMERA_TYPE);
    }

    [Fact]
    public void ARememberedCameraViewIsAppliedOnlyOnce()
    {
        Camera.PushCamera(E_CAMERA_TYPE2.eCT_PAPP);
        Camera.ProcessPushedCamra();
        Assert.Equal(E_CAMERA_TYPE2.eCT_PAPP, Camera.CAMERA_TYPE);
        // Another view is chosen in between, so a second use of the remembered one would be
        // noticed.
        Camera.ActiveCamera(E_CAMERA_TYPE2.eCT_BATTER_R);
        Camera.ProcessPushedCamra();
        Assert.Equal(E_CAMERA_TYPE2.eCT_BATTER_R, Camera.CAMERA_TYPE);
    }

    [Fact]
    public void TheCameraZoomsUntilThePlayerFillsTheGivenShareOfThePicture()
    {
        Start(1, 1);
        PlayUntil(TMATCHPLAYER_STATE.eTPS_QRZ7_HDERBY_BATTING_READY);
        SICameraData row = RowOf(Follow);
        row.m_v3Position = new Vector3(0, 1.5f, 0);
        row.m_PData = new()
        {
            m_eParam = eCAMERA_PARAM.eCP_LAST_PLAYER, eLookPlayer = SIPLAYER_ROLE.eSR_PITCHER, targetName = "Bip001 Head",
            fTargetRate = 0.5f, fStartFOV = 60, fFOVAnimDur = 1,
        };
        // With the play manager switched off, the derby does not move on and choose another view
        // during the zoom.
        KOV.TPLAY_MANAGER.Enabled = false;
        Camera.ActiveCamera(Follow);
        Step(0.5f);
        // The zoom starts at 60 degrees, so a value of at most 59 shows that it is under way. At
        // the end the player may fill slightly less than the requested half, but not more.
        Assert.InRange(Camera.MAIN_CAMERA.FieldOfView, 20, 59);
        Step(0.6f);
        Assert.InRange(Camera.MAIN_CAMERA.Owner.Get<CameraFov>()!.CalcRate(), 0.4f, 0.5f);
    }

    [Fact]
    public void ACameraThatFollowsAPlayerKeepsItsHeightAndTheGivenDistance()
    {
        Start(1, 1);
        PlayUntil(TMATCHPLAYER_STATE.eTPS_QRZ7_HDERBY_BATTING_READY);
        // Only the height of this place should survive: Y stays 7, while Z becomes the pitcher's
        // distance minus 5.
        Camera.MAIN_TRANSFORM.Position = new Vector3(50, 7, 50);
        RowOf(Follow).m_PData = new()
        {
            m_eParam = eCAMERA_PARAM.eCP_PLAYER_DIST_CAMERA, eLookPlayer = SIPLAYER_ROLE.eSR_PITCHER, targetName = "Bip001 Head",
            v3DeltaPos1 = new Vector3(0, 0, -5),
        };
        Camera.ActiveCamera(Follow);
        // A direct call updates the camera once without moving the match on, so the pitcher stays
        // where he is.
        Camera.Update();
        Assert.Equal(7, Place.Y);
        Assert.Equal(BBMath.MoundDistance - 5, Place.Z, 1f);
    }

    [Fact]
    public void TheCameraCanBeTurnedToAPoint()
    {
        Camera.ActiveCamera(E_CAMERA_TYPE2.eCT_PLAY_L);
        Camera.LOOK_AT.Watch(new Vector3(0, 1, 18));
        // Moving the camera after Watch shows that the point is followed on each update and not
        // just looked at once.
        Camera.MAIN_TRANSFORM.Position += Vector3.UnitX * 3;
        World.Step(0.01f);
        Near.Equal((new Vector3(0, 1, 18) - Place).Normalized(), Camera.MAIN_TRANSFORM.Forward);

        Camera.LOOK_AT.Clear();
        Camera.MainCameraLookat(Place + Vector3.UnitZ);
        Near.Equal(Vector3.UnitZ, Camera.MAIN_TRANSFORM.Forward);
    }

    [Fact]
    public void AViewCanAlsoBeAppliedToAnotherCamera()
    {
        Camera other = new SceneObject("Other").Add<Camera>();
        HGameCameraManager.UpdateCameraData2Camera(other, E_CAMERA_TYPE2.eCT_BATTER_L);
        Near.Equal(RowOf(E_CAMERA_TYPE2.eCT_BATTER_L).m_v3Position, other.Transform.Position);
    }

    [Fact]
    public void TheCamerasPositionIsLoggedWithTheNameOfItsView()
    {
        Camera.ActiveCamera(E_CAMERA_TYPE2.eCT_PLAY_L);
        Assert.Equal(RowOf(E_CAMERA_TYPE2.eCT_PLAY_L).m_CameraIndex, Camera.GetCameraIndex());
        Camera.LogMainCamera("camera.txt");
        // The line end is trimmed first, as it would otherwise stick to the last field.
        string[] fields = File.ReadAllText(DataFiles.PathOf("camera.txt")).TrimEnd().Split(TextColumnReader.Separator);
        Assert.Equal(["25", "0", "eCT_PLAY_L", "9"], fields[..4]);
        Assert.Equal(14, fields.Length);
    }

    [Fact]
    public void ATextureCameraTakesOnePicturePerRequest()
    {
        TextureCamera photographer = new SceneObject("Photographer").Add(new TextureCamera { ACTIVE = true });
        photographer.m_CamPos = new SceneObject("Subject");
        // Without a camera on its object the request cannot be met. It is not lost, though: the
        // picture is taken in the first step after a camera has been added, and only then does
        // ACTIVE go back to false.
        World.Step(0.01f);
        Assert.Null(photographer.PICTURE);

        photographer.Owner.Add<Camera>().Target = new RenderTexture(8, 4);
        World.Step(0.01f);
        Texture picture = photographer.PICTURE!;
        Assert.Equal((8, 4, false), (picture.Width, picture.Height, photographer.ACTIVE));
        World.Step(0.01f);
        Assert.Same(picture, photographer.PICTURE);
        photographer.Clear2DTexture();
        Assert.Null(photographer.PICTURE);
    }

    [Fact]
    public void ANewPictureReplacesTheCachedOneOfTheSameName()
    {
        var picture = new Texture(1, 1);
        var album = new TextureCache();
        album.SetTexture(new Texture(1, 1), "ace");
        album.SetTexture(picture, "ace");
        Assert.Same(picture, album.GetTexture("ace"));
        Assert.False(album.ExistTexture("nobody"));
    }

    [Fact]
    public void APictureIsSavedAsAPngInTheDataFolder()
    {
        // The folder part of the name is dropped, so "../ace" ends up as ace.png inside the Temp
        // folder.
        Assert.True(TextureCache.SaveTextureToPNG(new Texture(8, 4), "../ace"));
        Assert.Equal(8, Texture.FromPng(File.ReadAllBytes(Path.Combine(App.DataFolder, "Temp", "ace.png")))!.Width);
    }

    /// <summary>
    /// A dot product above 0.999 allows an error of about 2.5 degrees.
    /// </summary>
    private static void AssertLooksAt(SceneObject target) =>
        Assert.True(Vector3.Dot(Camera.MAIN_TRANSFORM.Forward, (target.Transform.Position - Place).Normalized()) > 0.999f);

    /// <summary>
    /// Returns the table's own row and not a copy, so what a test writes to it is what the camera
    /// reads. A view without a row throws.
    /// </summary>
    private static SICameraData RowOf(E_CAMERA_TYPE2 view) =>
        KOV.TBL.Get<SI2CameraDataTBL>().Rows.First(row => row.m_eCameraType == view);

    /// <summary>
    /// Hits a ball from above home plate and lets the Follow view watch it in the given mode. The
    /// mode is written to the row before the view is activated, because the view takes it from
    /// there.
    /// </summary>
    private static BBHitBallObject Watch(CAMERA_DATA mode)
    {
        TBParameter hit = KOV.TB_PARAM;
        hit.HIT_POWER = 400;
        hit.HIT_LHVALUE = 35;
        hit.HIT_POS = new Vector3(0, 0.8f, 0);
        BBHitBallObject ball = KOV.BALL_MANAGER.CreateDerbyHitBall();
        ball.BuildBall(hit, BALL_UPDATE_TYPE.e_BUT_NORMAL);
        RowOf(Follow).m_PData = mode;
        Camera.ActiveCamera(Follow);
        return ball;
    }

    /// <summary>
    /// Takes the place of the play manager and records the events it hears in their order.
    /// </summary>
    private sealed class Listener : VornBehaviourExt
    {
        public List<PLAY_EVENT> Heard { get; } = [];

        public override void OnPlayEvent(PLAY_EVENT ePlayEvent, object? tbeObj) => Heard.Add(ePlayEvent);
    }
}
