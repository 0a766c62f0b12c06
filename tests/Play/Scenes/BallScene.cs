/*
 * Sets up the table, ball, marker and camera managers without starting a match, and photographs a
 * ball with them. A still ball from the template comes first, then a hit ball at three points of
 * its flight, and last the marker at the predicted landing point.
 */
namespace Longball.Play;

/// <summary>The ball from close by, and in flight with its trail and the marker where it will land.</summary>
internal sealed class BallScene : TestScene
{
    protected override void Run()
    {
        KOV.TBL = new TBLManager2();
        KOV.TBL.Initilaize(false, new HDataManager());
        KOV.IKLOOK = new LookIKManager();
        KOV.BALL_MANAGER = new BBBallManager();
        KOV.BALL_MANAGER.Initilaize();
        var markers = new GObjectManager();
        markers.Initilaize();

        MeshRenderer grass = new SceneObject("Grass").Add<MeshRenderer>();
        grass.Mesh = Shapes.Plane;
        grass.Color = new Color(0.3f, 0.62f, 0.27f);
        grass.Transform.LocalScale = new Vector3(400);
        Camera camera = new SceneObject("Camera").Add<Camera>();
        camera.ClearColor = new Color(0.42f, 0.66f, 0.93f);
        camera.FieldOfView = 45;
        KOV.GAME_CAMERA = new HGameCameraManager(camera);

        SceneObject held = Template.Load("Ball/ATBall")!;
        held.Transform.Position = new Vector3(0, 1, 0);
        // The camera has not been turned yet, so it only has to stand in line with the ball, at
        // the same height.
        camera.Transform.Position = new Vector3(0, 1, -0.32f);
        Shot("ball-close");
        held.Destroy();

        BBHitBallObject ball = KOV.BALL_MANAGER.CreateDerbyHitBall();
        var hit = new TBParameter { HIT_POWER = 240, HIT_LHVALUE = 30, HIT_LRVALUE = 6, HIT_POS = new Vector3(0, 0.8f, 0) };
        ball.BuildBall(hit, BALL_UPDATE_TYPE.e_BUT_NORMAL);
        ball.ShowTrailRender(true);
        markers.SetActive(GOB.Mark, true);
        markers.SetObjectPosition(GOB.Mark, ball.GetFirstImpactPosition());
        camera.Transform.Position = new Vector3(-2.5f, 4.2f, -6);
        foreach (float share in new[] { 0.12f, 0.45f, 0.85f })
        {
            // The wait ends at the first pass at or beyond the share, so the shares have to be
            // listed in rising order.
            Until("the ball has covered its next share of the way", () => ball.CalcImpactRate() >= share);
            // The marker's size depends on the ball's height, so it is set again for each picture.
            markers.SetMarkerSize(markers.CalcMarkerSize(ball.GetPosition().Y));
            // Aims at 55 % of the ball's height: for a ball at height 20, the camera looks at
            // height 11.
            camera.Transform.LookAt(ball.GetPosition() * new Vector3(1, 0.55f, 1));
            Shot($"ball-flight-{share * 100:0}");
        }

        camera.Transform.Position = markers.GetObjectPosition(GOB.Mark) + new Vector3(0, 9, -9);
        camera.Transform.LookAt(markers.GetObjectPosition(GOB.Mark));
        Shot("ball-mark");
        Until("the ball comes to rest", () => !ball.IsActive);
    }
}
