namespace Longball.Play;

/// <summary>
/// Fielders from close by, with the ball in the glove. <c>./scene Catches 30 0 300</c> films one catch, of a ball with that
/// elevation, direction and force.
/// </summary>
internal sealed class CatchesScene : TestScene
{
    private static readonly (float Elevation, float Direction, float Force)[] s_balls =
        [(30, 0, 300), (28, 18, 270), (5, -10, 200), (2, 12, 220), (12, -30, 230)];

    protected override void Run()
    {
        HPlayManager.Boot();
        KOV.TPLAY_MANAGER.Owner.Find("Canvas")!.SetActive(false);
        DressTeam();
        var match = NinePlayerMatch.Start(10000101, 10000102, 10101);
        var balls = Arguments.Length == 3
            ? [(float.Parse(Arguments[0]), float.Parse(Arguments[1]), float.Parse(Arguments[2]))]
            : s_balls;
        for (int i = 0; i < balls.Length; i++)
        {
            match.SetSituation(0);
            match.Hit(balls[i].Elevation, balls[i].Direction, balls[i].Force);
            Film($"catch-{i}", match.TPLAY_INFO.DEFENSE_TEAM);
            match.EndPlay();
        }
    }

    private void Film(string name, TBAETeam side)
    {
        var fielder = side.CatchPlayer!;
        Console.WriteLine($"{name}: {side.AICOMMAND} by {fielder.PLAYER_ROLE}, ball at {side.BALL_CATCH_Y:F1} m");
        Until(
            "the ball comes near the fielder",
            () => KOV.FIXED_TIME > MathF.Max(side.BallCatchTime, side.PLAYER_REACHTIME) - 0.7f);
        KOV.GAME_CAMERA.ClearCameraType();
        var camera = KOV.GAME_CAMERA.MAIN_CAMERA;
        var spot = BBMath.Flat(side.CatchPosition);
        camera.Transform.Position = spot + Vector3.Transform(-spot.Normalized() * 6, BBMath.Yaw(55)) + 1.5f * Vector3.UnitY;
        camera.Transform.LookAt(spot + Vector3.UnitY);
        camera.FieldOfView = 50;
        const int caught = 10;
        for (int i = 0; i < 16; i++)
        {
            if (i == caught || Arguments.Length > 0)
            {
                Shot($"{name}-{i:D2}");
            }

            Frames(5);
        }

        Check("the fielder has the ball", fielder.IsBallAttached);
    }
}
