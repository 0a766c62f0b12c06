/*
 * Stages short plays in one nine-player match and films a single runner in each, with a console
 * line about his state beside every picture. Run builds the match once and lists the plays by
 * name; Film sets up the bases, starts the play through the action it is given and follows the
 * runner. Because the plays share the match, Film first ends one that is still live. An argument
 * that matches no name films nothing.
 */
namespace Longball.Play;

/// <summary>
/// Films one runner on the bases from close by, in one kind of play after another. <c>./scene BaseRuns steal</c> shows only the
/// steal. The pictures are a quarter of a second apart.
/// </summary>
internal sealed class BaseRunsScene : TestScene
{
    private const uint Park = 10101;
    private const float Beat = 0.25f;

    private NinePlayerMatch _match = null!;

    private static Camera Camera => KOV.GAME_CAMERA.MAIN_CAMERA;

    private TBAERunnerManager Runners => _match.TPLAY_INFO.ATTACK_TEAM.ATTACK_RUNNER;

    protected override void Run()
    {
        HPlayManager.Boot();
        KOV.TPLAY_MANAGER.Owner.Find("Canvas")!.SetActive(false);
        DressTeam();
        _match = NinePlayerMatch.Start(10000101, 10000102, Park);
        // Follow aims the camera itself, so the game's own look-at must not turn it as well.
        KOV.GAME_CAMERA.LOOK_AT.Enabled = false;
        (string Name, Action Show)[] ways =
        [
            ("grounder", () => Film("grounder", RUNNER_TYPE.eRT_BATTER, 8, () => _match.Hit(-10, -20, 200))),
            ("single", () => Film("single", RUNNER_TYPE.eRT_1ST_BASE, 9, () => _match.Hit(14, 36, 290))),
            ("double", () => Film("double", RUNNER_TYPE.eRT_BATTER, 10, () => _match.Hit(22, -38, 350))),
            ("tagup", () => Film("tagup", RUNNER_TYPE.eRT_3ST_BASE, 10, () => _match.Hit(45, 12, 267))),
            ("out", () => Film("out", RUNNER_TYPE.eRT_BATTER, 8, () => _match.Hit(-10, -20, 200), outAfter: 3.8f)),
            ("forced", () => Film("forced", RUNNER_TYPE.eRT_1ST_BASE, 7, () => _match.Hit(-10, -20, 200), outAfter: 2.6f)),
            ("bunt", () => Film("bunt", RUNNER_TYPE.eRT_BATTER, 7, Bunt)),
            ("steal", () => Film("steal", RUNNER_TYPE.eRT_1ST_BASE, 7, Steal)),
            ("pickoff", () => Film("pickoff", RUNNER_TYPE.eRT_1ST_BASE, 4, PickOff)),
            ("trot", () => Film("trot", RUNNER_TYPE.eRT_BATTER, 40, () => _match.Hit(35, 0, 430))),
            ("pair", () => Film("pair", RUNNER_TYPE.eRT_1ST_BASE, 40, () => _match.Hit(35, 0, 430))),
        ];
        foreach (var (name, show) in ways)
        {
            if (Arguments.Length == 0 || Arguments[0] == name)
            {
                show();
            }
        }
    }

    /// <summary>
    /// The time in outAfter counts in seconds from the first picture. The default of -1 is never
    /// within half a beat of a picture, so the runner is then not called out.
    /// </summary>
    private void Film(string name, RUNNER_TYPE who, float seconds, Action start, float outAfter = -1)
    {
        if (_match.IsLive)
        {
            _match.EndPlay();
        }

        // The batter stands on no base, so the bases stay empty for him; any other runner is
        // placed on his own.
        _match.SetSituation(0, who == RUNNER_TYPE.eRT_BATTER ? [] : [who]);
        TBAEPlayer runner = Runners.GetRunner(who)!;
        Follow(runner);
        Seconds(2);
        start();
        // Eight seconds give at most 32 pictures. The loop stops early when the runner's object is
        // gone, because Follow needs it.
        for (int i = 0; i < seconds / Beat && runner.POBJECT is not null; i++)
        {
            Follow(runner);
            Shot($"runner-{name}-{i:D3}");
            Console.WriteLine(
                $"{name} {i:D3}: {runner.RUN_STATE} {runner.TBA_PLAYER?.CURR_STATUS} "
                + $"{runner.NCommand} {runner.LAST_MOTION} {runner.GetPosition():F1}");
            Seconds(Beat);
            // Picks the beat nearest to outAfter. For 3.8, picture 15 is at 3.75 and matches,
            // while picture 16 at 4.0 is 0.2 away, more than half a beat.
            if (MathF.Abs(i * Beat - outAfter) < Beat / 2)
            {
                runner.ProcessOut(PLAYER_OUT_TYPE.ePOT_BASE);
            }
        }
    }

    private static void Follow(TBAEPlayer runner)
    {
        // The height is fixed at 1, so the camera does not bob with the runner's body.
        var body = runner.POBJECT!.OBJECT!.FindDeep("Bip001 Pelvis")!.Transform.Position with { Y = 1 };
        Camera.Transform.Position = body + new Vector3(0, 2.5f, -9);
        Camera.Transform.LookAt(body);
        Camera.FieldOfView = 40;
    }

    /// <summary>
    /// Starts the steal directly on the runners and the defence, without a hit.
    /// </summary>
    private void Steal()
    {
        Runners.SetStealBaseOnOff(RUNNER_TYPE.eRT_1ST_BASE, true);
        Runners.ActiveStealBase(_match.TPLAY_INFO.DEFENSE_TEAM.CURR_PITCHER);
        _match.TPLAY_INFO.DEFENSE_TEAM.LAST_RECVPLAYER = _match.TPLAY_INFO.GetPlayer(SIPLAYER_ROLE.eSR_SBMAN);
    }

    private void Bunt()
    {
        // The swing type has to be in place before the hit, which is what makes this play a bunt.
        _match.TPLAY_INFO.BSWING_TYPE = BATTER_SWING_TYPE.eBST_BUNT_SWING;
        _match.Hit(-30, -25, 70);
    }

    private void PickOff()
    {
        _match.TPLAY_INFO.DEFENSE_TEAM.DR_RESULT = DTEAM_RESULT.eDR_PICK_OFF_1B;
        Runners.PickOffLeadReturnWait();
    }
}
