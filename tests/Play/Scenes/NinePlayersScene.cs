using Longball.Game.Tools;

namespace Longball.Play;

/// <summary>
/// Half an inning of nine against nine, pitch by pitch, and film strips of a double play, a sacrifice fly and a relay home.
/// <c>./scene NinePlayers 12 -20 260 1 13</c> plays one ball, with its elevation, direction and force, one man out and men on
/// first and third, and saves two pictures a second. With <c>close</c> at the end the ball is pitched first, and the game's own
/// cameras follow the play.
/// </summary>
internal sealed class NinePlayersScene : TestScene
{
    private const uint Park = 10101;
    // A home run takes the longest: the batter trots round the bases.
    private const float LongestPlay = 40;
    private const string Close = "close";

    // A single, a foul, a double, a fly, a home run and grounders.
    private static readonly (float Elevation, float Direction, float Force)[] s_inning =
        [(12, -5, 300), (10, 70, 200), (20, -16, 345), (50, -10, 285), (35, 0, 430), (-10, -12, 260), (-10, 12, 260)];

    private NinePlayerMatch _match = null!;

    private IEnumerable<SceneObject> Fielders =>
        _match.TPLAY_INFO.DEFENSE_TEAM.Fielders.Select(fielder => fielder.GetBaseObject()!);

    private static Camera Camera => KOV.GAME_CAMERA.MAIN_CAMERA;

    protected override void Run()
    {
        HPlayManager.Boot();
        KOV.TPLAY_MANAGER.Owner.Find("Canvas")!.SetActive(false);
        DressTeam();
        _match = NinePlayerMatch.Start(10000101, 10000102, Park);
        string[] numbers = [.. Arguments.Where(word => word != Close)];
        float[] ball = [.. numbers.Take(3).Select(float.Parse)];
        int outs = numbers.Length > 3 ? int.Parse(numbers[3]) : 0;
        string bases = numbers.Length > 4 ? numbers[4] : "";
        _match.SetSituation(outs, [.. bases.Select(letter => (RUNNER_TYPE)(letter - '0'))]);
        LookFromAbove();
        LookDown();
        Frames();
        Shot("nine-field");
        if (ball is [var elevation, var direction, var force])
        {
            Play(elevation, direction, force);
            return;
        }

        Film("nine-relay-home", 20, -16, 345, 0, RUNNER_TYPE.eRT_1ST_BASE);
        Film("nine-sacrifice-fly", 50, -10, 285, 1, RUNNER_TYPE.eRT_3ST_BASE);
        Check("the fly is caught", _match.Calls.Exists(call => call.Event == PLAY_EVENT.ePE_TBA_FLYBALL_CATCH));
        Film("nine-double-play", -12, -17, 340, 0, RUNNER_TYPE.eRT_1ST_BASE);
        PlayInning();
    }

    /// <summary>Plays from the first pitch to the third out, with the game's own cameras.</summary>
    private void PlayInning()
    {
        _match.SetSituation(0);
        TBAETeam batting = _match.TPLAY_INFO.ATTACK_TEAM;
        for (int pitch = 0; batting == _match.TPLAY_INFO.ATTACK_TEAM; pitch++)
        {
            Check("the inning ends within two rounds of the listed hits", pitch < 2 * s_inning.Length);
            var (elevation, direction, force) = s_inning[pitch % s_inning.Length];
            Seconds(1);
            _match.Pitch(elevation, direction, force);
            Until("the batter meets the pitch", () => _match.IsLive, limit: 10);
            Until("the play ends", () => !_match.IsLive, limit: 60);
            Tell($"{elevation} {direction} {force}");
        }

        Shot("nine-score");
    }

    /// <summary>Saves two film strips of a play: one follows the ball, the other the runner.</summary>
    private void Film(string name, float elevation, float direction, float force, int outs, RUNNER_TYPE onBase)
    {
        _match.SetSituation(outs, onBase);
        var film = new PlayFilm(_match);
        var runner = new PlayFilm(_match, followed: _match.TPLAY_INFO.ATTACK_TEAM.ATTACK_RUNNER.GetRunner(onBase));
        _match.Hit(elevation, direction, force);
        while (_match.IsLive)
        {
            film.Watch();
            runner.Watch();
            Frames();
        }

        film.Save(name);
        runner.Save($"{name}-runner");
        Tell(name);
    }

    private void Tell(string what)
    {
        var calls = _match.Calls.Select(call => $"{call.Event} {call.Player?.PLAYER_ROLE}");
        Console.WriteLine($"{what}: {_match.Result}: {string.Join(", ", calls)}");
    }

    /// <summary>Takes a picture of all fielders from above.</summary>
    private void LookFromAbove()
    {
        KOV.GAME_CAMERA.ClearCameraType();
        Camera.Transform.EulerAngles = new(90, 0, 0);
        FovControl framing = Camera.Owner.Add(new FovControl { padding = 6, targets = [.. Fielders] });
        Frames(2);
        Shot("nine-above");
        Check(
            "all fielders are in the picture",
            Fielders.All(fielder => IsInPicture(Camera.WorldToViewport(fielder.Transform.Position))));
        framing.Remove();

        static bool IsInPicture(Vector3 point) => point is { X: > 0 and < 1, Y: > 0 and < 1 };
    }

    private static void LookDown()
    {
        KOV.GAME_CAMERA.ClearCameraType();
        Camera.Transform.Position = new(0, 70, -48);
        Camera.Transform.LookAt(new(0, 0, 34));
        Camera.FieldOfView = 50;
    }

    private void Play(float elevation, float direction, float force)
    {
        if (Arguments.Contains(Close))
        {
            _match.Pitch(elevation, direction, force);
            Until("the batter meets the pitch", () => _match.IsLive);
        }
        else
        {
            _match.Hit(elevation, direction, force);
            LookDown();
        }

        for (int i = 1; _match.IsLive && i <= LongestPlay * 2; i++)
        {
            Seconds(0.5f);
            Shot($"nine-play-{i:D2}");
        }

        Check("the play ends", !_match.IsLive);
        Tell(string.Join(' ', Arguments));
    }
}
